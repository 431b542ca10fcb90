#pragma once

#include <QColor>
#include <QFont>
#include <QStringList>

class QWidget;

// The dialogs for colours and fonts are values beside a form: they keep what was chosen last, and options
// read it there. execute() asks the user; false when they cancelled, and then nothing has changed.

struct ColorDialog
{
    QColor color = Qt::black;

    bool execute(QWidget *parent);
};

struct FontDialog
{
    QFont font;
    QColor color = Qt::black;

    /// Asks for the font; the colour has its own dialog.
    bool execute(QWidget *parent);
};

/// The files that a dialog lists first.
struct FileKind
{
    QString caption;
    QString patterns; ///< "*.bmp *.jpg"
};
inline const FileKind textFiles{QStringLiteral("テキスト"), QStringLiteral("*.txt")};

// The path of the file that the user chose; empty when they cancelled. The name stands there to begin with,
// in the folder of the last file. A name without an ending gets that of the kind.

QString fileToOpen(QWidget *parent, const QString &name, const FileKind &kind = textFiles);
QString fileToSave(QWidget *parent, const QString &name, const FileKind &kind = textFiles);

/// Writes the file that the user chose, and tells them when it can't be written. False also without a path.
bool saveOrTell(const QString &path, const QStringList &lines);

/// While one exists, the dialogs above are answered at once instead of being shown: tests hold one.
/// An empty answer leaves the dialog's own value, as if the user had only confirmed it.
class DialogAnswers
{
public:
    explicit DialogAnswers(bool confirm = true);
    ~DialogAnswers();
    Q_DISABLE_COPY_MOVE(DialogAnswers)

    bool confirm;
    QColor color;
    QFont font;
    QString fileName;

private:
    DialogAnswers *previous;
};
