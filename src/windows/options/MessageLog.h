#pragma once

#include <QString>

/// Tells the operator something: a notice, a warning, an explanation of an option or a communication
/// error. It joins the message log with the time, and the log shows itself unless the operator said no.
void AddMessageLog(const QString &text);

/// A bare line for those who look for trouble, without a time and without showing the log.
void addTroubleLine(const QString &line);

/// "警告、操作説明ﾒｯｾｰｼﾞを表示する。"
bool showsNotices();
