#pragma once

#include "slides/SlidePage.h"

#include <QObject>

#include <deque>
#include <optional>
#include <vector>

class QAbstractButton;
class QLabel;
class QLineEdit;
class QPushButton;
class LineChoices;
class PageChoices;
class UpDown;

/// The controls that give a page and one of its lines their look, the same in both slide windows. Whatever
/// the operator chooses is in the page at once; a page that is shown here changes by nothing else.
class FormatPanel : public QObject
{
    Q_OBJECT

public:
    /// The notice says that nothing else of a page takes effect.
    FormatPanel(const LineChoices &line, const PageChoices &page, QLabel *pauseNotice);

    /// Shows the page and its line of that number, from 0; the last one when there is none.
    virtual void show(const SlidePage &page, int line = 0);
    const SlidePage &page() const { return shown; }
    int line() const { return lineNumber; }

    // By the operator, somewhere else than in these controls.
    void change(const SlidePage &page, int line);
    void change(PageField field, const QString &text);
    void change(LineField field, const QString &text);

signals:
    void edited();

protected:
    struct Box
    {
        QLineEdit *edit;
        QString start = {}; ///< what the box holds when it comes into use
    };
    /// A button says how the text of a field begins, its boxes have the rest.
    struct Choice
    {
        QAbstractButton *button;
        QString text;
        std::vector<Box> boxes = {};

        bool fits(const QString &fieldText) const;
        bool has(const QLineEdit *edit) const;
    };

    /// Choices with two boxes fill the next field too.
    void offer(LineField field, std::vector<Choice> choices, int fields = 1);
    void offer(PageField field, std::vector<Choice> choices, std::optional<QString> idle = QString());
    void followSteps(QLineEdit *box, const std::vector<UpDown *> &upDowns,
                     const QAbstractButton *countsLines = nullptr);
    void storeField(PageField field, const QString &text);
    void storeField(LineField field, const QString &text);
    /// What a window shows of the page beside the choices.
    virtual void showRest();

    std::vector<QLabel *> pauseNotices;

private:
    /// The choices for a field.
    struct Row
    {
        bool ofPage;
        int field;
        int fields;
        std::vector<Choice> choices;
        /// What the boxes hold while none of them is in use; nothing when they keep their text.
        std::optional<QString> idle = QString();
        int chosen = 0;
    };

    void offerPage(const PageChoices &page);
    void offerLine(const LineChoices &line);
    void follow(Row &row);
    void followColourButton(QPushButton *button, QLineEdit *box);
    void followBackgroundButton(QPushButton *button);
    void followFontButton(QPushButton *button);

    void choose(Row &row, int choice);
    void use(const QLineEdit *box);
    void store(const Row &row);
    /// What stands in one of the row's fields, from 0.
    QString textOf(const Row &row, int field) const;
    void load(Row &row);
    static void emptyBoxes(const Row &row);

    SlidePage shown;
    int lineNumber = 0;
    std::deque<Row> rows;
};
