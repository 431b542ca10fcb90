#include "stage/Screen.h"

#include "app/Unit1.h"
#include "display/RowLayout.h"
#include "display/WrapAround.h"
#include "operators/Sub_disp.h"
#include "stage/StageOptions.h"

#include <QAccessible>

#include <array>

namespace {

/// All of them show the same picture.
std::array<Canvas *, 3> canvases()
{
    return {orvo2e->Image1, orvo2e->Image2, Fsub_disp->Image2};
}

} // namespace

Screen::Screen(CaptionWriter &captions) : captions(captions)
{
    redrawSoon.setSingleShot(true);
    connect(&redrawSoon, &QTimer::timeout, this, &Screen::redrawNow);
    nextFrame.setSingleShot(true);
    nextFrame.setTimerType(Qt::PreciseTimer);
    connect(&nextFrame, &QTimer::timeout, this, &Screen::tick);

    for (Canvas *canvas : canvases()) {
        canvas->watch(drawing);
        canvas->setAccessibleName(QStringLiteral("表示部"));
    }
    for (QWidget *widget : {static_cast<QWidget *>(orvo2e), static_cast<QWidget *>(orvo2e->Panel6)})
        widget->installEventFilter(this);
    followLook();
    placeCanvases();
    connect(orvo2e->CheckBox82, &QCheckBox::toggled, this, &Screen::awaitNextFrame);
    showEnd();
}

/// An option that changes how captions look is seen at once.
void Screen::followLook()
{
    for (const QCheckBox *option :
         {orvo2e->CheckBox_qb_9, orvo2e->CheckBox_qb_13, orvo2e->CheckBox_qb_15, orvo2e->CheckBox_qb_29,
          orvo2e->CheckBox_qb_32, orvo2e->CheckBox_qb_34, orvo2e->CheckBox_qb_38, orvo2e->CheckBox82})
        connect(option, &QCheckBox::toggled, this, &Screen::redraw);
    for (const QLineEdit *box :
         {orvo2e->Edit_qb_18, orvo2e->Edit_qb_19, orvo2e->Edit_qb_21, orvo2e->Edit_qb_22, orvo2e->Edit_qb_31})
        connect(box, &QLineEdit::textChanged, this, &Screen::redraw);
}

void Screen::redrawNow()
{
    wrapText();
    draw();
}

void Screen::setFrameless(bool on)
{
    FramelessOn = on;
    redrawNow();
}

void Screen::setMargins(const QColor &colour)
{
    for (Canvas *canvas : canvases()) {
        QPalette palette;
        palette.setColor(QPalette::Window, colour);
        canvas->setPalette(palette);
    }
}

void Screen::followText()
{
    wrapText();
    const int step = scroll.ScrollStep();
    scroll.follow(captions.buffer().rowCount(), scrollMode(), SmoothScroll::Clock::now());
    if (scroll.ScrollStep() != step)
        orvo2e->Edit9->setText(QString::number(scroll.ScrollStep()));
    awaitNextFrame();
    if (scrollsByHand())
        return;
    redraw();
    if (orvo2e->CheckBox81->isChecked()) // "ＰＣメモリールでノートを取る"
        orvo2e->Edit26->setText(QString::number(scroll.ShownLineCount()));
}

void Screen::followShorterText()
{
    wrapText();
    scroll.recede(captions.buffer().rowCount());
    redraw();
}

void Screen::showEnd(int emptyRows)
{
    wrapText();
    scroll.showEnd(captions.buffer().rowCount(), emptyRows);
    redraw();
}

void Screen::endAcceleration()
{
    const int step = scroll.ScrollStep();
    scroll.endAcceleration();
    if (scroll.ScrollStep() != step)
        orvo2e->Edit9->setText(QString::number(scroll.ScrollStep()));
}

void Screen::holdScroll()
{
    ScrollHeld = true;
    awaitNextFrame();
}

void Screen::releaseScroll()
{
    ScrollHeld = false;
    awaitNextFrame();
}

QSize Screen::size() const
{
    return FramelessOn ? orvo2e->size() : orvo2e->Panel6->size();
}

bool Screen::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::Resize)
        placeCanvases();
    return QObject::eventFilter(watched, event);
}

void Screen::placeCanvases()
{
    orvo2e->Image1->setGeometry(orvo2e->Panel6->rect());
    orvo2e->Image2->setGeometry(orvo2e->rect());
    redraw();
    emit resized();
}

void Screen::wrapText()
{
    const RowOptions row = displayOptions().row;
    RowMeasure measure{
        .font = rowFont(row.font), .vertical = row.vertical, .codes = row.codes, .ruby = row.ruby};
    if (!orvo2e->CheckBox_sub_37->isChecked()) // "表示の右端で折り返さない。"
        measure.length = std::max(1, (row.vertical ? size().height() : size().width()) - 2 * rowMargin);

    const int rowsBefore = captions.buffer().rowCount();
    captions.setWrapping(measure);
    scroll.rewrapped(captions.buffer().rowCount() - rowsBefore);
}

DisplayFrame Screen::frame()
{
    const DisplayBuffer &text = captions.buffer();
    const int lines = scroll.DisplayLineCount();
    DisplayFrame frame;
    if (writesAround()) {
        const WrapAroundPage page = wrapAroundPage(text.rowCount(), lines);
        for (const int line : page.lines)
            frame.rows.append(text.row(line));
        frame.rules.append(page.rule);
        return frame;
    }
    for (int row = 0; row <= lines; ++row)
        frame.rows.append(text.row(scroll.firstRow() + row));
    frame.lastComesIn = true;
    frame.start = text.codesAt(scroll.firstRow());
    frame.offset = scroll.offset();
    if (scrollsByHand())
        frame.rules.append(lines - 3);
    frame.karaoke = karaokeMarks(KaraokeLine, scroll.firstRow());
    return frame;
}

void Screen::draw()
{
    qreal pixelRatio = 1; // of the sharpest screen
    for (const Canvas *canvas : canvases())
        pixelRatio = std::max(pixelRatio, canvas->devicePixelRatioF());
    if (const QSize pixels = (QSizeF(size()) * pixelRatio).toSize(); drawing.size() != pixels)
        drawing = QImage(pixels, QImage::Format_RGB32);
    drawing.setDevicePixelRatio(pixelRatio);
    DisplayOptions options = displayOptions();
    options.row.pixelRatio = pixelRatio;
    options.linePitch = scroll.LinePitch();
    const DisplayFrame now = frame();
    renderer.draw(options, now, drawing);
    for (Canvas *canvas : canvases())
        canvas->update();
    if (QAccessible::isActive())
        tellReaders(now);
    if (!scroll.isRunning())
        emit cameToRest();
}

/// Braille displays and screen readers get the captions that stand on the display.
void Screen::tellReaders(const DisplayFrame &shown)
{
    // While nothing moves, the row that would come in next is out of sight.
    const QString text = shown.rows.mid(0, shown.rows.size() - (shown.offset == 0)).join(u'\n');
    for (Canvas *canvas : canvases()) {
        if (canvas->accessibleDescription() != text)
            canvas->setAccessibleDescription(text);
    }
}

void Screen::tick()
{
    const bool moved = scroll.advance(SmoothScroll::Clock::now());
    if (moved)
        draw();
    awaitNextFrame();
}

void Screen::awaitNextFrame()
{
    const auto now = SmoothScroll::Clock::now();
    if (ScrollHeld || scrollsByHand())
        scroll.pause();
    else
        scroll.start(now);
    if (scroll.isRunning())
        nextFrame.start(std::chrono::ceil<std::chrono::milliseconds>(scroll.nextFrame(now) - now));
    else
        nextFrame.stop();
}
