/*
 * Asks the user for colours, fonts and files, and turns what the dialogs return into the values
 * that forms and files use. The execute() methods and chooseFile() look first at the current
 * DialogAnswers; while one is set, no dialog is shown. A cancelled question leaves the stored
 * colour or font as it was and gives an empty path.
 */
#include "controls/Dialogs.h"

#include "controls/Messages.h"
#include "controls/NumberBoxes.h"
#include "platform/Fonts.h"
#include "platform/ProgramFolder.h"
#include "text/TextFile.h"

#include <QColorDialog>
#include <QDir>
#include <QFileDialog>
#include <QFileIconProvider>
#include <QFontDialog>
#include <QMimeDatabase>

namespace {

// The newest living DialogAnswers, or null when dialogs are really shown.
DialogAnswers *answers = nullptr;

/// Knows files by their names alone. Qt's own looks into them, and a file that doesn't answer, on a network
/// drive that is gone, would stop the captions.
class NameIcons : public QFileIconProvider
{
public:
    QIcon icon(const QFileInfo &file) const override
    {
        return QFileIconProvider::icon(file.isDir() ? Folder : File);
    }
    QString type(const QFileInfo &file) const override
    {
        return QMimeDatabase().mimeTypeForFile(file, QMimeDatabase::MatchExtension).comment();
    }
};

QString askForFile(QWidget *parent, const QString &name, const FileKind &kind, bool save)
{
    // Opening and saving share this folder, and a cancelled dialog leaves it alone.
    static QString folder = ProgramFolder();
    NameIcons icons; // outlives the dialog
    QFileDialog dialog(parent, {}, QDir(folder).filePath(name),
                       QStringLiteral("%1 (%2);;全てのファイル (*)").arg(kind.caption, kind.patterns));
    dialog.setIconProvider(&icons);
    dialog.setAcceptMode(save ? QFileDialog::AcceptSave : QFileDialog::AcceptOpen);
    dialog.setFileMode(save ? QFileDialog::AnyFile : QFileDialog::ExistingFile);
    if (dialog.exec() != QDialog::Accepted)
        return {};
    QString chosen = dialog.selectedFiles().value(0);
    folder = QFileInfo(chosen).path();
    return chosen;
}

QString chooseFile(QWidget *parent, const QString &name, const FileKind &kind, bool save)
{
    QString chosen = name;
    if (!answers)
        chosen = askForFile(parent, name, kind, save);
    else if (!answers->confirm)
        return {};
    else if (!answers->fileName.isEmpty())
        chosen = answers->fileName;
    // "talk" with the pattern "*.txt" becomes "talk.txt"; of several patterns the first counts. An
    // empty path stays empty, else a cancelled dialog would return ".txt".
    const bool hasEnding = chosen.isEmpty() || !QFileInfo(chosen).suffix().isEmpty();
    return hasEnding ? chosen : chosen + kind.patterns.section(u' ', 0, 0).remove(u'*');
}

/// The dialog lists what the system has. A font that stands in for another goes on under the other's name,
/// which is what files and other PCs know.
QFont askForFont(const QFont &font, bool &confirmed, QWidget *parent)
{
    // QFontInfo tells the family that really draws the text, which can differ from the one asked
    // for.
    const QString drawnBy = QFontInfo(font).family();
    QFont listed = font;
    listed.setFamily(drawnBy);
    QFontDialog dialog(listed, parent);
    takeWideDigits(dialog);
    confirmed = dialog.exec() == QDialog::Accepted;
    QFont chosen = dialog.selectedFont();
    chosen.setStyleName({}); // weight and slant say it too
    // The family wasn't changed in the dialog, so the name that was asked for comes back.
    if (chosen.family() == drawnBy)
        chosen.setFamily(font.family());
    // A font whose size was set in points has the pixel size -1.
    if (chosen.pixelSize() < 0)
        chosen.setPixelSize(pixelsOfPoints(chosen.pointSize()));
    return chosen;
}

} // namespace

bool ColorDialog::execute(QWidget *parent)
{
    // The dialog returns an invalid colour when it is cancelled. A prepared answer without a valid
    // colour stands for the present one, and confirm decides below.
    const QColor chosen =
        answers ? (answers->color.isValid() ? answers->color : color) : QColorDialog::getColor(color, parent);
    if (!chosen.isValid() || (answers && !answers->confirm))
        return false;
    color = chosen;
    return true;
}

bool FontDialog::execute(QWidget *parent)
{
    bool confirmed = false;
    QFont chosen;
    if (answers) {
        confirmed = answers->confirm;
        // A default QFont means that no answer was given, so a prepared font equal to it can't be
        // told from none.
        chosen = answers->font == QFont() ? font : answers->font;
    } else {
        chosen = askForFont(font, confirmed, parent);
    }
    if (confirmed)
        font = chosen;
    return confirmed;
}

QString fileToOpen(QWidget *parent, const QString &name, const FileKind &kind)
{
    return chooseFile(parent, name, kind, false);
}

QString fileToSave(QWidget *parent, const QString &name, const FileKind &kind)
{
    return chooseFile(parent, name, kind, true);
}

bool saveOrTell(const QString &path, const QStringList &lines)
{
    // The path is empty after a cancelled dialog, which needs no message.
    if (path.isEmpty())
        return false;
    const bool isSaved = saveLines(path, lines);
    if (!isSaved)
        showMessage(QStringLiteral("保存できませんでした。\n") + path);
    return isSaved;
}

DialogAnswers::DialogAnswers(bool confirm) : confirm(confirm), previous(answers)
{
    // The earlier one is kept in previous and returns in the destructor, so nested objects have to
    // end in reverse order.
    answers = this;
}

DialogAnswers::~DialogAnswers()
{
    answers = previous;
}
