#pragma once

#include "platform/Timer.h"
#include "records/DisplayLog.h"
#include "records/DraftFile.h"

/// The text of the display as it goes into a file, enciphered if the user wants that.
DisplayLog displayLog();
/// The same with what stands at the end of a day. No lines when nothing was ever shown.
DisplayLog finalLog();

/// "Varnel終了時に自動保存する。" for a program that doesn't live to its end: about once a minute its log is
/// kept as if it ended now. The log that is saved in the end takes the place of that file.
class LogDraft : public QObject
{
    Q_OBJECT

public:
    LogDraft();

    /// What it holds stands in another file now.
    void drop();

    Timer nextSave{nullptr, 60000};

private:
    void save();

    bool isOld = true; ///< the display has changed since
    DraftFile file{QStringLiteral("表示文")};
};
