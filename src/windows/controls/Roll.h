#pragma once

#include <QPlainTextEdit>

#include <functional>
#include <optional>
#include <vector>

/// Prepared lines that are edited like any text and sent with keys. Lines count from 0. What is sent changes
/// and colours them; the text itself is plain.
class Roll : public QPlainTextEdit
{
    Q_OBJECT

public:
    explicit Roll(QWidget *parent = nullptr);

    int lineOfCaret() const { return textCursor().blockNumber(); }
    /// Empty where there is no such line.
    QString lineAt(int line) const;

    QStringList lines() const;
    void setLines(const QStringList &lines);
    /// At the end. Whoever reads or types elsewhere in the roll is not disturbed.
    void addLines(const QStringList &lines);

    /// What the function does to caret and text is shown; the text around the caret stays where it was on the
    /// screen.
    void moveCaret(const std::function<void(QTextCursor &)> &move);
    void scrollLines(int lines);
    /// The caret goes to the line, which then stands where one can read on: a third down the view.
    void showLine(int line);
    /// The caret's line with its end.
    void selectLine();

    /// The line that the operator is changing: until the caret leaves it, or the keys the roll.
    std::optional<int> lineInHand() const { return inHand; }
    /// An input method works in the roll. All keys belong to it.
    bool isConverting() const { return converting; }

    /// Asked in turn before the roll itself acts on a key; true when the key was taken.
    using Keys = std::function<bool(int key, Qt::KeyboardModifiers modifiers)>;
    void addKeys(Keys keys) { allKeys.push_back(std::move(keys)); }

signals:
    void keyReleased(int key);
    void conversionEnded();

protected:
    void keyPressEvent(QKeyEvent *event) override;
    void keyReleaseEvent(QKeyEvent *event) override;
    void inputMethodEvent(QInputMethodEvent *event) override;
    void insertFromMimeData(const QMimeData *source) override;
    void focusOutEvent(QFocusEvent *event) override;

private:
    void editByHand(const std::function<void()> &edit);

    std::vector<Keys> allKeys;
    bool converting = false;
    std::optional<int> inHand;
};

/// The colour of the selected text; an invalid one is that of the roll.
void colourSelection(QTextCursor selection, const QColor &colour);
/// The line without its end.
QTextCursor selectedLine(const QTextCursor &caret);
