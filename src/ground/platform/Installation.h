#pragma once

#include <QString>

// What whoever installs the program for a team may choose, in "installation.ini" in the program folder:
//
//     [team]
//     password=海辺の小径を歩く白い猫達
//     fallbackPassword=鍵
//     [records]
//     displayPassword=鶴亀
//     viewerPassword=青い灯台の合図符
//     emptyPassword=Qorzem
//     [phones]
//     port=80
//     [links]
//     kitHost=www.example.org
//     toolHost=tools.example.org
//     [plugIns]
//     accessCode=oak

/// The password of the cipher until the operator types another. PCs that keep it understand one another.
QString defaultPassword();
/// Stands in for an emptied password box.
QString fallbackPassword();

/// The password of enciphered display logs, and that of the log viewer, until somebody types another.
QString displayLogPassword();
QString viewerPassword();
/// Stands in for an empty password box wherever a log is enciphered or read.
QString emptyLogPassword();

/// Where browsers find the captions.
quint16 phonePort();

/// Lifts the limits of some plug-ins. As shipped it is empty: then nothing lifts them.
QString accessCode();

/// The sites from which the speech recogniser's kits and tools can be had. None as shipped.
QString kitHost();
QString toolHost();
