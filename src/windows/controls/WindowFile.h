#pragma once

#include "controls/Dialogs.h"

#include <functional>
#include <optional>

class QLabel;

/// A text that a window keeps in a file of the operator's choice. A label shows the name of the file that was
/// last loaded or saved; the operator is told when that fails.
class WindowFile
{
public:
    /// Says whether the lines are of the right kind, and tells the operator when they are not.
    using Check = std::function<bool(const QStringList &)>;

    /// Without a label the name is shown nowhere.
    WindowFile(QWidget *window, QLabel *label, const QString &usualName, const FileKind &kind = textFiles);

    /// Nothing when the operator cancels, or when the file can't be read or doesn't pass.
    std::optional<QStringList> open(const Check &passes = {});
    /// The same for a prepared text, which must not be too large.
    std::optional<QStringList> openRoll(const Check &passes = {});
    /// The lines are asked for once the file is chosen: captions go on while the dialog stands.
    bool save(const std::function<QStringList()> &lines);

    // Without a dialog.
    std::optional<QStringList> load(const QString &path, const Check &passes = {});
    bool saveAs(const QString &path, const QStringList &lines);

    /// Of the file that was tried last.
    const QString &path() const { return lastPath; }

private:
    std::optional<QStringList> take(std::optional<QStringList> lines, const Check &passes) const;
    void showName() const;

    QWidget *window;
    QLabel *label;
    QString usualName;
    FileKind kind;
    QString lastPath;
};

/// Reads the file that the operator chose, and tells them when it can't be read. Nothing also without a path.
std::optional<QStringList> loadOrTell(const QString &path);
/// The same for a prepared text; it is refused, too, when a roll couldn't show it.
std::optional<QStringList> loadRollLines(const QString &path);
/// PCs of old had trouble with long ones.
void tellSizeOfLongRoll(const QStringList &lines);
