#pragma once

#include <QObject>
#include <QStringList>
#include <QTextDocument>

#include <array>
#include <memory>

class InputBox;
class LineView;
class QLabel;
class QLineEdit;

/// A prepared text of the manuscript pre-roll. Its current line stands in a box, ready to be changed and
/// sent; the others can be read above and below.
class ManuscriptRoll : public QObject
{
    Q_OBJECT

public:
    struct Controls
    {
        QWidget *panel;
        QLabel *label;
        QLineEdit *number;
        InputBox *box;
        LineView *before;
        LineView *after;
    };

    explicit ManuscriptRoll(const Controls &controls);

    /// The roll then stands on its first line.
    void setLines(const QStringList &newLines);
    const QStringList &lines() const { return text; }
    int lineCount() const { return static_cast<int>(text.size()); }
    /// The lines with their numbers, as they stand above and below.
    QStringList numberedLines() const;

    /// The current line, from 1; 0 while the roll is empty.
    int line() const { return current; }
    bool isAtEnd() const { return current >= lineCount(); }
    /// Puts a line into the box; the nearest when there is no such line.
    void goTo(int line);
    /// The current line has gone: the next one comes. The last leaves an empty box.
    void finishLine();
    /// Brings the lines around the current one back to their places.
    void refresh();
    /// Goes to the next place where the words stand, if there is one.
    void find(const QString &words, QTextDocument::FindFlags how);
    void forgetFound() { found = {}; }

    const Controls controls;

signals:
    void lineChanged(int line);

private:
    QStringList text;
    int current = 0;
    struct
    {
        int begin = 0;
        int end = 0;
    } found;
};

/// Rolls A, B and C. A is the one that flows by itself; the others can go along with it.
using ManuscriptRolls = std::array<std::unique_ptr<ManuscriptRoll>, 3>;
