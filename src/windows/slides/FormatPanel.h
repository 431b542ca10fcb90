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
class UpDown;

/// The controls that give a page and one of its lines their look, the same in both slide windows. Whatever
/// the operator chooses is in the page at once; a page that is shown here changes by nothing else.
class FormatPanel : public QObject
{
    Q_OBJECT

public:
    /// The window's form has them by these names.
    template<class Window>
    explicit FormatPanel(Window &window);

    /// Shows the page and its line of that number, from 0; the last one when there is none.
    virtual void show(const SlidePage &page, int line = 0);
    const SlidePage &page() const { return shown; }
    int line() const { return lineNumber; }

    // By the operator, somewhere else than in these controls.
    void change(const SlidePage &page, int line);
    void change(PageField field, const QString &text) { changeField(true, int(field), text); }
    void change(LineField field, const QString &text) { changeField(false, int(field), text); }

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
    void followSteps(QLineEdit *box, const std::vector<UpDown *> &upDowns);
    void storeField(bool ofPage, int field, const QString &text);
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

    void follow(Row &row);
    void followColourButton(QPushButton *button, QLineEdit *box);
    void followBackgroundButton(QPushButton *button);
    void followFontButton(QPushButton *button);

    void choose(Row &row, int choice);
    void use(const QLineEdit *box);
    void store(const Row &row);
    void changeField(bool ofPage, int field, const QString &text);
    void load(Row &row);
    static void emptyBoxes(const Row &row);
    QString &specOf(bool ofPage);

    SlidePage shown;
    int lineNumber = 0;
    std::deque<Row> rows;
};

template<class Window>
FormatPanel::FormatPanel(Window &w) : pauseNotices{w.Label53}
{
    using enum PageField;
    using enum LineField;
    offer(EraseMode, {{w.RadioButton39, ""},
                      {w.RadioButton15, "stay"},
                      {w.RadioButton16, "clWhite"},
                      {w.RadioButton17, "clBlack"},
                      {w.RadioButton38, "", {{w.Edit18, "0"}}}});
    offer(BackgroundPicture,
          {{w.RadioButton18, ""}, {w.RadioButton19, "同じ"}, {w.RadioButton20, "", {{w.Edit9}}}});
    offer(WindowLeft, {{w.RadioButton24, ""}, {w.RadioButton25, "", {{w.Edit12, "0"}}}}, std::nullopt);
    offer(WindowTop, {{w.RadioButton26, ""}, {w.RadioButton27, "", {{w.Edit13, "0"}}}}, std::nullopt);
    offer(WindowWidth, {{w.RadioButton28, ""}, {w.RadioButton29, "", {{w.Edit14, "640"}}}}, std::nullopt);
    offer(WindowHeight, {{w.RadioButton30, ""}, {w.RadioButton31, "", {{w.Edit15, "480"}}}}, std::nullopt);

    offer(LineX, {{w.RadioButton1, ""},
                  {w.RadioButton2, "c"},
                  {w.RadioButton48, "r", {{w.Edit2, "1"}}},
                  {w.RadioButton46, "o", {{w.Edit2, "0"}}},
                  {w.RadioButton3, "", {{w.Edit2, "0"}}}});
    offer(LineY, {{w.RadioButton4, ""},
                  {w.RadioButton64, "c"},
                  {w.RadioButton5, "r", {{w.Edit3, "1"}}},
                  {w.RadioButton40, "o", {{w.Edit3, "0"}}},
                  {w.RadioButton6, "", {{w.Edit3, "0"}}}});
    offer(FontSize, {{w.RadioButton7, ""}, {w.RadioButton8, "", {{w.Edit4, "36"}}}});
    offer(FontColor, {{w.RadioButton9, ""},
                      {w.RadioButton11, "clBlack"},
                      {w.RadioButton12, "clRed"},
                      {w.RadioButton13, "clYellow"},
                      {w.RadioButton14, "clBlue"},
                      {w.RadioButton41, "clWhite"},
                      {w.RadioButton10, "", {{w.Edit6, "0"}}}});
    offer(OutlineColor,
          {{w.RadioButton22, ""},
           {w.RadioButton21, "c"},
           {w.RadioButton23, "", {{w.Edit10, "0"}, {w.Edit11, "1"}}}},
          2);
    offer(Rotation,
          {{w.RadioButton32, ""}, {w.RadioButton59, "j"}, {w.RadioButton33, "", {{w.Edit16, "0"}}}});
    offer(FontName, {{w.RadioButton36, ""}, {w.RadioButton37, "", {{w.Edit17, "ＭＳ Ｐゴシック"}}}});

    followSteps(w.Edit29, {w.UpDown6, w.UpDown7, w.UpDown8, w.UpDown9});
    followSteps(w.Edit26, {w.UpDown2});
    followSteps(w.Edit27, {w.UpDown3});
    followSteps(w.Edit30, {w.UpDown10});
    followColourButton(w.Button24, w.Edit18);
    followColourButton(w.Button5, w.Edit6);
    followColourButton(w.Button21, w.Edit10);
    followBackgroundButton(w.Button19);
    followFontButton(w.Button23);
}
