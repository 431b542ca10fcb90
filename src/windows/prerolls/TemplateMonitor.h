#pragma once

#include "network/Services.h"

#include <QStringList>

/// The template monitor shows a few lines above the caret of a roll, and those from it on.
enum class MonitorPart { Upper, Lower };

constexpr Service serviceOf(MonitorPart part)
{
    return part == MonitorPart::Upper ? Service::TemplateMonitorUpper : Service::TemplateMonitorLower;
}

/// From other PCs a part comes line by line, after this word.
inline constexpr QStringView monitorPartBegins = u"$消去$";

/// Shows what the team sends from now on, whether the window is open or not.
void receiveMonitorLines();
/// In the place of those that stood there.
void showInMonitor(MonitorPart part, const QStringList &lines);
