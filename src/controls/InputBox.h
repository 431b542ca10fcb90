#pragma once

#include <QPlainTextEdit>
#include <QTextBlock>

/// A box in which captions are typed. It keeps what the input method is still converting apart from
/// what the operator has committed, and holds only characters that every PC of the team can show.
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

    /// Forgets what Ctrl+Z could bring back; the caret goes to the end.
    void setText(const QString &text);
    void setCaret(int position);
    void removeFirst(int count);

signals:
    /// Before the box itself acts on the key.
    void keyPressed(int key, Qt::KeyboardModifiers modifiers);
    void keyReleased(int key);
    /// Enter alone; Ctrl+Enter breaks the line.
    void entered();
    /// After a key, a commit, a paste or a program has changed the text, once for each.
    void edited();
    void conversionChanged();
    /// What typed or pasted text had to become: "😀→〓".
    void charactersReplaced(const QStringList &changes);

protected:
    bool event(QEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;
    void keyReleaseEvent(QKeyEvent *event) override;
    void inputMethodEvent(QInputMethodEvent *event) override;
    void insertFromMimeData(const QMimeData *source) override;

private:
    QString clean(const QString &typed);
    void noteChange();

    QString conversion;
    /// Events being handled; a change is reported after the outermost, when the box is at rest.
    int events = 0;
    bool changed = false;
};
