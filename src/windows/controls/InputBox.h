#pragma once

#include <QInputMethodEvent>
#include <QPlainTextEdit>
#include <QTextBlock>

#include <functional>

/// A box in which captions are typed. It keeps what the input method is still converting apart from
/// what the operator has committed.
///
/// While a conversion runs, all keys belong to the input method: the box reports none of them.
class InputBox : public QPlainTextEdit
{
    Q_OBJECT

public:
    explicit InputBox(QWidget *parent = nullptr);

    /// Committed text alone, lines parted by "\n".
    QString text() const { return toPlainText(); }
    /// The text as the operator sees it, with what is being converted at the caret.
    QString textWithConversion() const;
    bool isConverting() const { return !conversion.isEmpty(); }
    QString firstLine() const { return document()->firstBlock().text(); }

    // None of these can be undone with Ctrl+Z, and none disturbs a conversion that goes on.

    /// The caret goes to the end.
    void setText(const QString &text);
    void removeFirst(qsizetype count) { replace(0, count, {}); }
    /// The caret stays where it was in the text.
    void replace(qsizetype position, qsizetype count, const QString &text);
    /// Whoever writes in the box goes on in front of it.
    void addAtEnd(const QString &text);

    void setCaret(qsizetype position);

    /// What is being converted is lost: somebody else writes here now.
    void dropConversion();
    /// How the word was typed that the input method committed last.
    struct Reading
    {
        QString text;     ///< empty when nobody knows
        QTextCursor word; ///< where the word begins
    };
    /// Gives it once, and no longer after the program has changed the text.
    Reading takeReading() { return std::exchange(reading, {}); }

    /// Of the part that is being converted, in all boxes; an invalid colour leaves it to the input method.
    struct ConversionColours
    {
        QColor text;
        QColor background;
    };
    static inline ConversionColours conversionColours;

signals:
    /// Before the box itself acts on the key.
    void keyPressed(int key, Qt::KeyboardModifiers modifiers);
    void keyReleased(int key);
    /// Enter alone; Ctrl+Enter breaks the line.
    void entered();
    /// After a key, a commit, a paste or a program has changed the text, once for each.
    void edited();
    void conversionChanged();

protected:
    bool event(QEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;
    void keyReleaseEvent(QKeyEvent *event) override;
    void inputMethodEvent(QInputMethodEvent *event) override;
    void insertFromMimeData(const QMimeData *source) override;

private:
    void noteChange();
    void finishEvent();
    void noteReading(const QString &committed);
    void editAroundConversion(const std::function<void()> &edit);

    QString conversion;
    QList<QInputMethodEvent::Attribute> conversionLook;
    QString typedForConversion;
    Reading reading;
    /// Events being handled; a change is reported after the outermost, when the box is at rest.
    int events = 0;
    bool changed = false;
};
