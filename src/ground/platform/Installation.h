#pragma once

#include <QString>

// What whoever installs the program for a team may choose, in "installation.ini" in the program folder:
//
//     [team]
//     password=海辺の小径を歩く白い猫達

/// The password of the cipher until the operator types another. PCs that keep it understand one another.
QString defaultPassword();
/// Stands in for an emptied password box.
QString fallbackPassword();
