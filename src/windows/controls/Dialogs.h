#pragma once

#include <QColor>
#include <QFont>
#include <QString>

class QWidget;

// The dialogs of a window are values beside its form: they keep what was chosen last, and options read
// it there. execute() asks the user; false when they cancelled, and then nothing has changed.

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

/// What the two file dialogs share.
struct FileDialog
{
    QString fileName = {};
    /// Captions and patterns in turn: "テキスト(*.txt)|*.txt|全てのファイル(*.*)|*.*".
    QString filter = {};
    /// Given to a chosen name that has none.
    QString extension = {};
    QString initialFolder = {};
};

struct OpenDialog : FileDialog
{
    bool execute(QWidget *parent);
};

struct SaveDialog : FileDialog
{
    bool execute(QWidget *parent);
};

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
