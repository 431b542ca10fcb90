#include "slides/FormatPanel.h"

#include "controls/Appearance.h"
#include "controls/Dialogs.h"
#include "controls/NumberBoxes.h"
#include "controls/UpDown.h"
#include "options/MessageLog.h"
#include "slides/FormatChoices.h"
#include "slides/TextPages.h"
#include "stage/PictureFiles.h"
#include "text/Colours.h"
#include "typing/CleanText.h"

#include <QAbstractButton>
#include <QLabel>
#include <QLineEdit>
#include <QPushButton>

#include <algorithm>

namespace {

/// A comma would begin the next one.
QString asField(const QString &text)
{
    return cleanText(text).text.replace(u',', u'，');
}

} // namespace

FormatPanel::FormatPanel(const LineChoices &line, const PageChoices &page, QLabel *pauseNotice)
    : pauseNotices{pauseNotice}
{
    offerPage(page);
    offerLine(line);
    followSteps(page.Edit29, {page.UpDown6, page.UpDown7, page.UpDown8, page.UpDown9});
    followSteps(line.Edit26, {line.UpDown2}, line.RadioButton48);
    followSteps(line.Edit27, {line.UpDown3}, line.RadioButton5);
    followSteps(line.Edit30, {line.UpDown10});
    followColourButton(page.Button24, page.Edit18);
    followColourButton(line.Button5, line.Edit6);
    followColourButton(line.Button21, line.Edit10);
    followBackgroundButton(page.Button19);
    followFontButton(line.Button23);
}

void FormatPanel::offerPage(const PageChoices &page)
{
    using enum PageField;
    offer(EraseMode, {{page.RadioButton39, ""},
                      {page.RadioButton15, "stay"},
                      {page.RadioButton16, "clWhite"},
                      {page.RadioButton17, "clBlack"},
                      {page.RadioButton38, "", {{page.Edit18, "0"}}}});
    offer(BackgroundPicture,
          {{page.RadioButton18, ""}, {page.RadioButton19, "同じ"}, {page.RadioButton20, "", {{page.Edit9}}}});
    offer(WindowLeft, {{page.RadioButton24, ""}, {page.RadioButton25, "", {{page.Edit12, "0"}}}},
          std::nullopt);
    offer(WindowTop, {{page.RadioButton26, ""}, {page.RadioButton27, "", {{page.Edit13, "0"}}}},
          std::nullopt);
    offer(WindowWidth, {{page.RadioButton28, ""}, {page.RadioButton29, "", {{page.Edit14, "640"}}}},
          std::nullopt);
    offer(WindowHeight, {{page.RadioButton30, ""}, {page.RadioButton31, "", {{page.Edit15, "480"}}}},
          std::nullopt);
}

void FormatPanel::offerLine(const LineChoices &line)
{
    using enum LineField;
    offer(LineX, {{line.RadioButton1, ""},
                  {line.RadioButton2, "c"},
                  {line.RadioButton48, "r", {{line.Edit2, "1"}}},
                  {line.RadioButton46, "o", {{line.Edit2, "0"}}},
                  {line.RadioButton3, "", {{line.Edit2, "0"}}}});
    offer(LineY, {{line.RadioButton4, ""},
                  {line.RadioButton64, "c"},
                  {line.RadioButton5, "r", {{line.Edit3, "1"}}},
                  {line.RadioButton40, "o", {{line.Edit3, "0"}}},
                  {line.RadioButton6, "", {{line.Edit3, "0"}}}});
    offer(FontSize, {{line.RadioButton7, ""}, {line.RadioButton8, "", {{line.Edit4, "36"}}}});
    offer(FontColor, {{line.RadioButton9, ""},
                      {line.RadioButton11, "clBlack"},
                      {line.RadioButton12, "clRed"},
                      {line.RadioButton13, "clYellow"},
                      {line.RadioButton14, "clBlue"},
                      {line.RadioButton41, "clWhite"},
                      {line.RadioButton10, "", {{line.Edit6, "0"}}}});
    offer(OutlineColor,
          {{line.RadioButton22, ""},
           {line.RadioButton21, "c"},
           {line.RadioButton23, "", {{line.Edit10, "0"}, {line.Edit11, "1"}}}},
          2);
    offer(Rotation, {{line.RadioButton32, ""},
                     {line.RadioButton59, "j"},
                     {line.RadioButton33, "", {{line.Edit16, "0"}}}});
    offer(FontName, {{line.RadioButton36, ""}, {line.RadioButton37, "", {{line.Edit17, "ＭＳ Ｐゴシック"}}}});
}

bool FormatPanel::Choice::fits(const QString &fieldText) const
{
    return text.isEmpty() ? fieldText.isEmpty() == boxes.empty() : fieldText.startsWith(text);
}

bool FormatPanel::Choice::has(const QLineEdit *edit) const
{
    return std::any_of(boxes.begin(), boxes.end(), [edit](const Box &box) { return box.edit == edit; });
}

void FormatPanel::offer(LineField field, std::vector<Choice> choices, int fields)
{
    follow(rows.emplace_back(Row{false, int(field), fields, std::move(choices)}));
}

void FormatPanel::offer(PageField field, std::vector<Choice> choices, std::optional<QString> idle)
{
    follow(rows.emplace_back(Row{true, int(field), 1, std::move(choices), std::move(idle)}));
}

void FormatPanel::follow(Row &row)
{
    for (int i = 0; i < int(row.choices.size()); ++i) {
        const Choice &choice = row.choices[i];
        connect(choice.button, &QAbstractButton::clicked, this, [this, &row, i] { choose(row, i); });
        for (const Box &box : choice.boxes) {
            // Only one of the choices that share a box has to follow it.
            const auto first = std::find_if(row.choices.begin(), row.choices.end(),
                                            [&box](const Choice &other) { return other.has(box.edit); });
            if (first != row.choices.begin() + i)
                continue;
            connect(box.edit, &QLineEdit::editingFinished, this, [this, edit = box.edit] {
                if (edit->isModified())
                    use(edit);
                edit->setModified(false);
            });
            for (const UpDown *arrows :
                 box.edit->parentWidget()->findChildren<UpDown *>(QString(), Qt::FindDirectChildrenOnly))
                if (arrows->buddyName() == box.edit->objectName())
                    connect(arrows, &UpDown::stepped, this, [this, edit = box.edit] { use(edit); });
        }
    }
}

/// "増分" is for dots. Lines go one by one: ten of them would leave the page.
void FormatPanel::followSteps(QLineEdit *box, const std::vector<UpDown *> &upDowns,
                              const QAbstractButton *countsLines)
{
    const auto follow = [box, upDowns, countsLines] {
        const bool byLines = countsLines && countsLines->isChecked();
        box->setEnabled(!byLines);
        for (UpDown *arrows : upDowns)
            arrows->setIncrement(byLines ? 1 : std::max(1, numberIn(box).value_or(arrows->increment())));
    };
    connect(box, &QLineEdit::textChanged, this, follow);
    if (countsLines)
        connect(countsLines, &QAbstractButton::toggled, this, follow);
    follow();
}

void FormatPanel::followColourButton(QPushButton *button, QLineEdit *box)
{
    connect(button, &QPushButton::clicked, this, [this, button, box] {
        ColorDialog dialog{.color = colourFromNumber(numberIn(box).value_or(0))};
        if (!dialog.execute(button->window()))
            return;
        box->setText(QString::number(numberFromColour(dialog.color)));
        use(box);
    });
    connect(box, &QLineEdit::textChanged, this,
            [box] { showInColour(box, colourFromNumber(numberIn(box).value_or(0))); });
}

void FormatPanel::followBackgroundButton(QPushButton *button)
{
    connect(button, &QPushButton::clicked, this, [this, button] {
        const std::optional<ChosenPicture> chosen = choosePictureFile(button->window());
        if (!chosen)
            return;
        if (!namedPicture(chosen->name))
            AddMessageLog(pictureFolderGuide);
        change(PageField::BackgroundPicture, chosen->name);
    });
}

void FormatPanel::followFontButton(QPushButton *button)
{
    connect(button, &QPushButton::clicked, this, [this, button] {
        FontDialog dialog;
        if (dialog.execute(button->window()))
            change(LineField::FontName, dialog.font.family());
    });
}

void FormatPanel::show(const SlidePage &page, int line)
{
    shown = page;
    if (shown.spec.isEmpty()) // there is no page yet
        shown.spec = u'-';
    lineNumber = std::clamp(line, 0, std::max(0, int(shown.lines.size()) - 1));
    for (Row &row : rows)
        load(row);
    showRest();
}

void FormatPanel::change(const SlidePage &page, int line)
{
    show(page, line);
    emit edited();
}

void FormatPanel::change(PageField field, const QString &text)
{
    storeField(field, text);
    change(shown, lineNumber);
}

void FormatPanel::change(LineField field, const QString &text)
{
    storeField(field, text);
    change(shown, lineNumber);
}

QString FormatPanel::textOf(const Row &row, int field) const
{
    return row.ofPage ? SlideFields<PageField>(shown.spec)[PageField(row.field + field)]
                      : SlideFields<LineField>(shown.lines.value(lineNumber))[LineField(row.field + field)];
}

void FormatPanel::load(Row &row)
{
    const QString text = textOf(row, 0);
    const auto chosen = std::find_if(row.choices.begin(), row.choices.end(),
                                     [&text](const Choice &choice) { return choice.fits(text); });
    row.chosen = chosen == row.choices.end() ? 0 : int(chosen - row.choices.begin());
    const Choice &choice = row.choices[row.chosen];
    choice.button->setChecked(true);
    if (choice.boxes.empty())
        return emptyBoxes(row);
    for (int i = 0; i < int(choice.boxes.size()); ++i)
        choice.boxes[i].edit->setText(i == 0 ? text.sliced(choice.text.size()) : textOf(row, i));
}

void FormatPanel::emptyBoxes(const Row &row)
{
    if (!row.idle)
        return;
    for (const Choice &choice : row.choices) {
        for (const Box &box : choice.boxes)
            box.edit->setText(*row.idle);
    }
}

/// The operator clicked it.
void FormatPanel::choose(Row &row, int number)
{
    if (number == std::exchange(row.chosen, number))
        return;
    const Choice &choice = row.choices[number];
    if (choice.boxes.empty())
        emptyBoxes(row);
    for (const Box &box : choice.boxes) {
        // A number of lines is no number of pixels: where choices share a box, it begins anew.
        const auto sharers = std::count_if(row.choices.begin(), row.choices.end(),
                                           [&box](const Choice &other) { return other.has(box.edit); });
        if (sharers > 1)
            box.edit->setText(box.start);
    }
    store(row);
}

/// The operator changed it. A number in a box that wasn't in use brings its choice along.
void FormatPanel::use(const QLineEdit *edit)
{
    for (Row &row : rows) {
        const auto last = std::find_if(row.choices.rbegin(), row.choices.rend(),
                                       [edit](const Choice &choice) { return choice.has(edit); });
        if (last == row.choices.rend())
            continue;
        if (!row.choices[row.chosen].has(edit)) {
            row.chosen = int(row.choices.rend() - last) - 1;
            last->button->setChecked(true);
        }
        store(row);
    }
}

void FormatPanel::store(const Row &row)
{
    const Choice &choice = row.choices[row.chosen];
    for (const Box &box : choice.boxes) {
        if (box.edit->text().isEmpty())
            box.edit->setText(box.start);
    }
    for (int i = 0; i < row.fields; ++i) {
        const QString boxText = choice.boxes.empty() ? QString() : choice.boxes[i].edit->text();
        const QString text = (i == 0 || choice.boxes.empty() ? choice.text : QString()) + boxText;
        if (row.ofPage)
            storeField(PageField(row.field + i), text);
        else
            storeField(LineField(row.field + i), text);
    }
    showRest();
    emit edited();
}

void FormatPanel::storeField(PageField field, const QString &text)
{
    QString written = asField(text);
    if (field == PageField::PageTitle && !IsPageSpecLine(written))
        written.prepend(u'-');
    shown.spec = SlideFields<PageField>(shown.spec).set(field, written).fullLine();
}

void FormatPanel::storeField(LineField field, const QString &text)
{
    if (shown.lines.isEmpty()) // what the operator types finds a line also where there is none yet
        shown.lines.append(QString());
    const bool isText = field == LineField::LineText && !text.isEmpty();
    QString &line = shown.lines[lineNumber];
    line = SlideFields<LineField>(line).set(field, isText ? asLineText(text) : asField(text)).fullLine();
}

/// "一時停止": nothing else of the page takes effect.
void FormatPanel::showRest()
{
    const bool pauses = SlideFields<PageField>(shown.spec)[PageField::MovieAction] == u"pause";
    for (QLabel *notice : pauseNotices)
        notice->setVisible(pauses);
}
