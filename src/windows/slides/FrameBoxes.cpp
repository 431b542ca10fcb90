#include "slides/FrameBoxes.h"

#include "controls/Appearance.h"
#include "controls/NumberBoxes.h"
#include "options/MessageLog.h"
#include "platform/Fonts.h"
#include "slides/FrameBackground.h"
#include "slides/Tabletennis1.h"
#include "slides/Tabletennis2.h"

#include <algorithm>

namespace {

/// From the corner of a frame to its text, which stands where the display shows it.
constexpr QPoint textInset(3, 3);

// A frame beyond these would be in nobody's reach, or take the program's time.
constexpr int farthest = 8000;
constexpr int largestFont = 500;

const QString windowText = QStringLiteral("-2147483640"); // the desktop's colour, as slides write it

std::array<FrameBoxes::Row, frameCount> rowsOf(const TFtabletennis1 &table, const TFtabletennis2 &format)
{
    return {{
        {table.Edit50, format.Edit89, format.Edit90, format.Edit91, format.Edit3},
        {table.Edit51, format.Edit93, format.Edit94, format.Edit95, format.Edit4},
        {table.Edit52, format.Edit96, format.Edit97, format.Edit98, format.Edit5},
        {table.Edit53, format.Edit99, format.Edit100, format.Edit101, format.Edit6},
        {table.Edit54, format.Edit102, format.Edit103, format.Edit104, format.Edit7},
        {table.Edit55, format.Edit105, format.Edit106, format.Edit107, format.Edit8},
        {table.Edit56, format.Edit108, format.Edit109, format.Edit110, format.Edit9},
        {table.Edit57, format.Edit111, format.Edit112, format.Edit113, format.Edit10},
        {table.Edit58, format.Edit114, format.Edit115, format.Edit116, format.Edit11},
        {table.Edit59, format.Edit117, format.Edit118, format.Edit119, format.Edit12},
        {table.Edit60, format.Edit120, format.Edit121, format.Edit122, format.Edit13},
        {table.Edit61, format.Edit123, format.Edit124, format.Edit125, format.Edit14},
        {table.Edit62, format.Edit126, format.Edit127, format.Edit128, format.Edit15},
        {table.Edit63, format.Edit129, format.Edit130, format.Edit131, format.Edit16},
        {table.Edit64, format.Edit132, format.Edit133, format.Edit134, format.Edit17},
        {table.Edit3, format.Edit18, format.Edit19, format.Edit20, format.Edit65},
        {table.Edit4, format.Edit21, format.Edit22, format.Edit23, format.Edit66},
        {table.Edit5, format.Edit24, format.Edit25, format.Edit26, format.Edit67},
        {table.Edit6, format.Edit27, format.Edit28, format.Edit29, format.Edit68},
        {table.Edit7, format.Edit30, format.Edit31, format.Edit32, format.Edit69},
        {table.Edit8, format.Edit33, format.Edit34, format.Edit35, format.Edit70},
        {table.Edit9, format.Edit36, format.Edit37, format.Edit38, format.Edit71},
        {table.Edit10, format.Edit39, format.Edit40, format.Edit41, format.Edit72},
        {table.Edit11, format.Edit42, format.Edit43, format.Edit44, format.Edit73},
        {table.Edit12, format.Edit45, format.Edit46, format.Edit47, format.Edit74},
        {table.Edit13, format.Edit50, format.Edit51, format.Edit52, format.Edit75},
        {table.Edit14, format.Edit53, format.Edit54, format.Edit55, format.Edit76},
        {table.Edit15, format.Edit56, format.Edit57, format.Edit58, format.Edit77},
        {table.Edit16, format.Edit59, format.Edit60, format.Edit61, format.Edit78},
        {table.Edit17, format.Edit62, format.Edit63, format.Edit64, format.Edit79},
    }};
}

void setUnlessEmpty(QLineEdit *box, const QString &text)
{
    if (!text.isEmpty())
        box->setText(text);
}

} // namespace

FrameBoxes::FrameBoxes() : all(rowsOf(*Ftabletennis1, *Ftabletennis2))
{
    Ftabletennis2->Edit87->setText(QStringLiteral("ＭＳ Ｐゴシック"));
    Ftabletennis2->Edit88->setText(windowText);
    for (int frame = 0; frame < frameCount; ++frame)
        begin(all[frame], frame + 1);
    takeWideDigits(*Ftabletennis2);
    followPage();
    showBackground();
}

/// The form has the frames where the first page wants them.
void FrameBoxes::begin(Row &row, int number)
{
    const QString name = QStringLiteral("枠%1").arg(number);
    row.frame->setAccessibleName(name);
    const std::pair<QLineEdit *, QString> boxes[] = {{row.xBox, QStringLiteral("横位置")},
                                                     {row.yBox, QStringLiteral("縦位置")},
                                                     {row.sizeBox, QStringLiteral("大きさ")},
                                                     {row.widthBox, QStringLiteral("巾")}};
    for (const auto &[box, meaning] : boxes)
        box->setAccessibleName(name + u'、' + meaning);
    const QRect place = row.frame->geometry();
    const int fontSize = std::max(9, row.frame->font().pointSize());
    follow(row);
    setNumber(row.xBox, place.x());
    setNumber(row.yBox, place.y());
    setNumber(row.sizeBox, fontSize);
    setNumber(row.widthBox, place.width());
}

void FrameBoxes::follow(Row &row)
{
    const auto follow = [&](const QLineEdit *box, int lowest, int highest, auto take) {
        connect(box, &QLineEdit::textChanged, this, [this, &row, box, lowest, highest, take] {
            if (const std::optional<int> number = numberIn(box)) {
                take(row, std::clamp(*number, lowest, highest));
                arrange(row);
            }
        });
    };
    follow(row.xBox, -farthest, farthest, [](Row &row, int x) { row.place.setX(x); });
    follow(row.yBox, -farthest, farthest, [](Row &row, int y) { row.place.setY(y); });
    follow(row.sizeBox, 1, largestFont, [](Row &row, int points) { row.fontSize = points; });
    follow(row.widthBox, 0, farthest, [](Row &row, int width) { row.width = width; });
}

void FrameBoxes::followPage()
{
    const TFtabletennis2 &format = *Ftabletennis2;
    for (const QLineEdit *box : {format.Edit87, format.Edit88}) // font and colour
        connect(box, &QLineEdit::textChanged, this, &FrameBoxes::arrangeAll);
    for (const QLineEdit *box : {format.Edit48, format.Edit49}) // width and height
        connect(box, &QLineEdit::textChanged, this, &FrameBoxes::resizePage);
    connect(format.Edit92, &QLineEdit::editingFinished, this, &FrameBoxes::showBackground);
}

void FrameBoxes::arrange(const Row &row)
{
    const QFont font = fontOf(Ftabletennis2->Edit87->text(), row.fontSize);
    row.frame->setFont(font);
    row.frame->setGeometry(
        QRect(row.place - textInset, QSize(row.width, QFontMetrics(font).height() + 2 * textInset.y())));
    const QColor colour = slideColour(Ftabletennis2->Edit88->text()).value_or(qRgb(0, 0, 0));
    const bool isLight = qGray(colour.rgb()) > 150;
    const bool isMarked = &row - all.data() == marked;
    setColour(row.frame, QPalette::Text, colour);
    setColour(row.frame, QPalette::Base, isMarked ? Qt::red : isLight ? Qt::darkGray : Qt::white);
}

void FrameBoxes::arrangeAll()
{
    for (const Row &row : all)
        arrange(row);
}

void FrameBoxes::resizePage()
{
    const auto side = [](const QLineEdit *box, int now) {
        return std::clamp(numberIn(box).value_or(now), 1, farthest);
    };
    const QSize now = Ftabletennis1->Image3->size();
    const QSize size(side(Ftabletennis2->Edit48, now.width()), side(Ftabletennis2->Edit49, now.height()));
    Ftabletennis1->Image3->resize(size);
    Ftabletennis1->Panel1->resize(size);
}

void FrameBoxes::mark(int frame)
{
    marked = frame;
    arrangeAll();
}

void FrameBoxes::showBackground()
{
    const QString name = Ftabletennis2->Edit92->text();
    if (name.isEmpty() || name == background)
        return;
    background = name;
    std::optional<QImage> picture = backgroundPicture(name);
    if (!picture) {
        AddMessageLog(QStringLiteral("背景画のファイルが見当たりません。"));
        picture.emplace(1, 1, QImage::Format_RGB32);
        picture->fill(Qt::white);
    }
    if (picture->isNull())
        return AddMessageLog(QStringLiteral("画を読み込めませんでした。\n") + name);
    Ftabletennis1->Image3->setImage(*picture);
}

FramePage FrameBoxes::page() const
{
    const TFtabletennis2 &format = *Ftabletennis2;
    FramePage page{.title = Ftabletennis1->Edit1->text(),
                   .background = format.Edit92->text(),
                   .left = format.Edit1->text(),
                   .top = format.Edit2->text(),
                   .width = format.Edit48->text(),
                   .height = format.Edit49->text(),
                   .colour = format.Edit88->text(),
                   .fontName = format.Edit87->text(),
                   .frames = {}};
    std::transform(all.begin(), all.end(), page.frames.begin(), [](const Row &row) {
        return FramePage::Frame{row.frame->text(), QString::number(row.place.x()),
                                QString::number(row.place.y()), QString::number(row.fontSize)};
    });
    return page;
}

void FrameBoxes::show(const FramePage &page)
{
    const TFtabletennis2 &format = *Ftabletennis2;
    Ftabletennis1->Edit1->setText(page.title);
    format.Edit92->setText(page.background);
    showBackground();
    format.Edit1->setText(page.left);
    format.Edit2->setText(page.top);
    format.Edit48->setText(page.width);
    format.Edit49->setText(page.height);
    setUnlessEmpty(format.Edit88, page.colour);
    setUnlessEmpty(format.Edit87, page.fontName);
    for (int frame = 0; frame < frameCount; ++frame) {
        const Row &row = all[frame];
        row.frame->setText(page.frames[frame].text);
        setUnlessEmpty(row.xBox, page.frames[frame].x);
        setUnlessEmpty(row.yBox, page.frames[frame].y);
        setUnlessEmpty(row.sizeBox, page.frames[frame].fontSize);
    }
}

std::vector<QLineEdit *> FrameBoxes::formatBoxes() const
{
    const TFtabletennis2 &format = *Ftabletennis2;
    std::vector<QLineEdit *> boxes{format.Edit92, format.Edit48, format.Edit49, format.Edit87, format.Edit88};
    const auto addHalf = [&](int first) {
        for (int frame = first; frame < first + frameCount / 2; ++frame)
            boxes.insert(boxes.end(), {all[frame].xBox, all[frame].yBox, all[frame].sizeBox});
        if (first == 0)
            boxes.insert(boxes.end(), {format.Edit1, format.Edit2});
        for (int frame = first; frame < first + frameCount / 2; ++frame)
            boxes.push_back(all[frame].widthBox);
    };
    addHalf(0);
    addHalf(frameCount / 2);
    return boxes;
}

QStringList FrameBoxes::format() const
{
    QStringList texts;
    for (const QLineEdit *box : formatBoxes())
        texts.append(box->text());
    return texts;
}

void FrameBoxes::setFormat(const QStringList &texts)
{
    qsizetype line = 0;
    for (QLineEdit *box : formatBoxes())
        box->setText(texts.value(line++));
    showBackground();
}
