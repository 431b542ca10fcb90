#include "controls/Dialogs.h"

#include "controls/NumberBoxes.h"
#include "platform/Fonts.h"

#include <QColorDialog>
#include <QDir>
#include <QFileDialog>
#include <QFileIconProvider>
#include <QFontDialog>
#include <QMimeDatabase>

namespace {

DialogAnswers *answers = nullptr;

/// "テキスト(*.txt)|*.txt|…" as Qt wants it: "テキスト (*.txt);;…".
QString qtFilter(const QString &filter)
{
    const QStringList parts = filter.split(u'|');
    QStringList filters;
    for (qsizetype i = 0; i + 1 < parts.size(); i += 2) {
        QString patterns = parts[i + 1];
        patterns.replace(u';', u' ').replace(QLatin1StringView("*.*"), QLatin1StringView("*"));
        filters += parts[i].section(u'(', 0, 0) + QLatin1StringView(" (") + patterns + u')';
    }
    return filters.join(QLatin1StringView(";;"));
}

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

QString askForFile(const QString &start, const QString &filter, QWidget *parent, bool save)
{
    NameIcons icons; // outlives the dialog
    QFileDialog dialog(parent, {}, start, filter);
    dialog.setIconProvider(&icons);
    dialog.setAcceptMode(save ? QFileDialog::AcceptSave : QFileDialog::AcceptOpen);
    dialog.setFileMode(save ? QFileDialog::AnyFile : QFileDialog::ExistingFile);
    return dialog.exec() == QDialog::Accepted ? dialog.selectedFiles().value(0) : QString();
}

bool chooseFile(FileDialog &dialog, QWidget *parent, bool save)
{
    QString chosen = dialog.fileName;
    if (answers) {
        if (!answers->confirm)
            return false;
        if (!answers->fileName.isEmpty())
            chosen = answers->fileName;
    } else {
        const QString start = QDir(dialog.initialFolder).filePath(dialog.fileName);
        chosen = askForFile(start, qtFilter(dialog.filter), parent, save);
    }
    if (chosen.isEmpty())
        return false;
    if (!dialog.extension.isEmpty() && QFileInfo(chosen).suffix().isEmpty())
        chosen += u'.' + dialog.extension;
    dialog.fileName = chosen;
    return true;
}

/// The dialog lists what the system has. A font that stands in for another goes on under the other's name,
/// which is what files and other PCs know.
QFont askForFont(const QFont &font, bool &confirmed, QWidget *parent)
{
    const QString drawnBy = QFontInfo(font).family();
    QFont listed = font;
    listed.setFamily(drawnBy);
    QFontDialog dialog(listed, parent);
    takeWideDigits(dialog);
    confirmed = dialog.exec() == QDialog::Accepted;
    QFont chosen = dialog.selectedFont();
    chosen.setStyleName({}); // weight and slant say it too
    if (chosen.family() == drawnBy)
        chosen.setFamily(font.family());
    if (chosen.pixelSize() < 0)
        chosen.setPixelSize(pixelsOfPoints(chosen.pointSize()));
    return chosen;
}

} // namespace

bool ColorDialog::execute(QWidget *parent)
{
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
        chosen = answers->font == QFont() ? font : answers->font;
    } else {
        chosen = askForFont(font, confirmed, parent);
    }
    if (confirmed)
        font = chosen;
    return confirmed;
}

bool OpenDialog::execute(QWidget *parent)
{
    return chooseFile(*this, parent, false);
}

bool SaveDialog::execute(QWidget *parent)
{
    return chooseFile(*this, parent, true);
}

DialogAnswers::DialogAnswers(bool confirm) : confirm(confirm), previous(answers)
{
    answers = this;
}

DialogAnswers::~DialogAnswers()
{
    answers = previous;
}
