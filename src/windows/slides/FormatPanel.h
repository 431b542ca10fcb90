#pragma once

#include "slides/SlidePage.h"

#include <QObject>

#include <optional>
#include <vector>

class Canvas;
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
    void show(const SlidePage &page, int line = 0);
    const SlidePage &page() const { return shown; }
    int line() const { return lineNumber; }

    // By the operator, somewhere else than in these controls.
    void change(const SlidePage &page, int line);
    void change(PageField field, const QString &text) { changeField(true, int(field), text); }
    void change(LineField field, const QString &text) { changeField(false, int(field), text); }

signals:
    void edited();

private:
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
    };
    /// The choices for a field; one with two boxes fills the next field too.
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

    void followRows();
    void followTexts();
    void followSteps(QLineEdit *box, const std::vector<UpDown *> &upDowns);
    void followColourButton(QPushButton *button, QLineEdit *box);
    void followFileButtons(QPushButton *background, QPushButton *picture, QPushButton *film);
    void followFontButton(QPushButton *button);

    void choose(Row &row, int choice);
    void use(const QLineEdit *box);
    void store(const Row &row);
    void storeField(bool ofPage, int field, const QString &text);
    void changeField(bool ofPage, int field, const QString &text);
    void load(Row &row);
    static void emptyBoxes(const Row &row);
    QString &specOf(bool ofPage);
    void showPicture();
    void showPause();

    SlidePage shown;
    int lineNumber = 0;
    std::vector<Row> rows;

    QLineEdit *titleBox, *textBox;
    Canvas *preview;
    std::vector<QLabel *> pauseNotices;
};

template<class Window>
FormatPanel::FormatPanel(Window &w)
    : titleBox(w.Edit8), textBox(w.Edit5), preview(w.Image2), pauseNotices{w.Label53, w.Label54, w.Label55}
{
    using enum PageField;
    using enum LineField;
    const auto page = [this](PageField field, std::vector<Choice> choices,
                             std::optional<QString> idle = QString()) {
        rows.push_back({true, int(field), 1, std::move(choices), std::move(idle)});
    };
    const auto line = [this](LineField field, std::vector<Choice> choices, int fields = 1) {
        rows.push_back({false, int(field), fields, std::move(choices)});
    };
    page(EraseMode, {{w.RadioButton39, ""},
                     {w.RadioButton15, "stay"},
                     {w.RadioButton16, "clWhite"},
                     {w.RadioButton17, "clBlack"},
                     {w.RadioButton38, "", {{w.Edit18, "0"}}}});
    page(BackgroundPicture,
         {{w.RadioButton18, ""}, {w.RadioButton19, "同じ"}, {w.RadioButton20, "", {{w.Edit9}}}});
    page(WindowLeft, {{w.RadioButton24, ""}, {w.RadioButton25, "", {{w.Edit12, "0"}}}}, std::nullopt);
    page(WindowTop, {{w.RadioButton26, ""}, {w.RadioButton27, "", {{w.Edit13, "0"}}}}, std::nullopt);
    page(WindowWidth, {{w.RadioButton28, ""}, {w.RadioButton29, "", {{w.Edit14, "640"}}}}, std::nullopt);
    page(WindowHeight, {{w.RadioButton30, ""}, {w.RadioButton31, "", {{w.Edit15, "480"}}}}, std::nullopt);
    page(MovieFile, {{w.RadioButton50, ""}, {w.RadioButton51, "", {{w.Edit32}}}});
    page(MovieAction, {{w.RadioButton52, ""},
                       {w.RadioButton42, "play"},
                       {w.RadioButton44, "stop"},
                       {w.RadioButton43, "pause"},
                       {w.RadioButton45, "prev"}});
    page(MovieLeft, {{w.RadioButton53, ""}, {w.RadioButton54, "", {{w.Edit33, "0"}}}}, std::nullopt);
    page(MovieTop, {{w.RadioButton55, ""}, {w.RadioButton56, "", {{w.Edit34, "0"}}}}, std::nullopt);
    page(MovieHeight, {{w.RadioButton57, ""}, {w.RadioButton47, "", {{w.Edit35, "0"}}}}, std::nullopt);
    page(MovieWidth, {{w.RadioButton58, ""}, {w.RadioButton49, "", {{w.Edit36, "0"}}}}, std::nullopt);
    page(PageTime, {{w.RadioButton60, ""}, {w.RadioButton62, "", {{w.Edit31, "00:00:00:000"}}}},
         "00:00:00:000");

    line(LineX, {{w.RadioButton1, ""},
                 {w.RadioButton2, "c"},
                 {w.RadioButton48, "r", {{w.Edit2, "1"}}},
                 {w.RadioButton46, "o", {{w.Edit2, "0"}}},
                 {w.RadioButton3, "", {{w.Edit2, "0"}}}});
    line(LineY, {{w.RadioButton4, ""},
                 {w.RadioButton64, "c"},
                 {w.RadioButton5, "r", {{w.Edit3, "1"}}},
                 {w.RadioButton40, "o", {{w.Edit3, "0"}}},
                 {w.RadioButton6, "", {{w.Edit3, "0"}}}});
    line(FontSize, {{w.RadioButton7, ""}, {w.RadioButton8, "", {{w.Edit4, "36"}}}});
    line(FontColor, {{w.RadioButton9, ""},
                     {w.RadioButton11, "clBlack"},
                     {w.RadioButton12, "clRed"},
                     {w.RadioButton13, "clYellow"},
                     {w.RadioButton14, "clBlue"},
                     {w.RadioButton41, "clWhite"},
                     {w.RadioButton10, "", {{w.Edit6, "0"}}}});
    line(OutlineColor,
         {{w.RadioButton22, ""},
          {w.RadioButton21, "c"},
          {w.RadioButton23, "", {{w.Edit10, "0"}, {w.Edit11, "1"}}}},
         2);
    line(Rotation, {{w.RadioButton32, ""}, {w.RadioButton59, "j"}, {w.RadioButton33, "", {{w.Edit16, "0"}}}});
    line(PictureWidth, {{w.RadioButton35, ""}, {w.RadioButton34, "", {{w.Edit20, "100"}, {w.Edit21, "100"}}}},
         2);
    line(FontName, {{w.RadioButton36, ""}, {w.RadioButton37, "", {{w.Edit17, "ＭＳ Ｐゴシック"}}}});
    followRows();

    followTexts();
    followSteps(w.Edit29, {w.UpDown6, w.UpDown7, w.UpDown8, w.UpDown9});
    followSteps(w.Edit37, {w.UpDown19, w.UpDown20, w.UpDown21, w.UpDown22});
    followSteps(w.Edit26, {w.UpDown2});
    followSteps(w.Edit27, {w.UpDown3});
    followSteps(w.Edit28, {w.UpDown13, w.UpDown14});
    followSteps(w.Edit30, {w.UpDown10});
    followColourButton(w.Button24, w.Edit18);
    followColourButton(w.Button5, w.Edit6);
    followColourButton(w.Button21, w.Edit10);
    followFileButtons(w.Button19, w.Button22, w.Button28);
    followFontButton(w.Button23);
}
