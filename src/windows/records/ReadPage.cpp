/*
 * Deciphers a log file, wraps its lines to the panel and paints the visible rows as an image. The
 * path is load(), finish(), wrap(), draw(), with deciphering and wrapping each handed to a future
 * whose watcher starts the next step. A new font or panel size enters again at wrap(), while
 * scrolling or a new colour needs only draw().
 */
#include "records/ReadPage.h"

#include "display/DisplayBuffer.h"
#include "display/RowLayout.h"
#include "records/LogFiles.h"
#include "records/Log_viewer1.h"
#include "records/Log_viewer2.h"

#include <QIntValidator>
#include <QPainter>
#include <QtConcurrent>

namespace {

QStringList wrapped(const QStringList &lines, const RowMeasure &measure)
{
    // The buffer is local and the input comes in as arguments, so this can run on another thread.
    DisplayBuffer text;
    text.setWrapping(measure);
    text.replace({}, text.end(), lines.join(u'\n'));
    QStringList rows;
    for (int row = 0; row < text.rowCount(); ++row)
        rows += text.row(row);
    return rows;
}

} // namespace

ReadPage::ReadPage(TFlog_viewer1 &form)
    : form(form), lines(Flog_viewer2->RichEdit3->toPlainText().split(u'\n'))
{
    // The hidden box of the other window has the look of the text.
    look.add({Flog_viewer2->RichEdit3});
    look.setBackground(Qt::white);
    look.chooseFont(form.Button2, form.FontDialog1);
    look.chooseBackground(form.Button3, form.ColorDialog1);
    connect(&look, &TextLook::fontChosen, this, &ReadPage::wrap);
    connect(&look, &TextLook::colourChosen, this, &ReadPage::draw);

    connect(form.Button8, &QPushButton::clicked, this, &ReadPage::load);
    showProgress(deciphering, form.Label12);
    connect(&deciphering, &QFutureWatcherBase::finished, this, &ReadPage::finish);
    connect(&wrapping, &QFutureWatcherBase::finished, this, [this] {
        // The rows come first: setMaximum() may move the scroll bar, whose signal already paints
        // them. The draw() at the end covers the case that the value did not change.
        rows = wrapping.result();
        this->form.UpDown1->setMaximum(static_cast<int>(rows.size()));
        this->form.TrackBar1->setMaximum(static_cast<int>(rows.size()));
        draw();
    });

    form.Edit3->setValidator(new QIntValidator(0, 99999999, form.Edit3));
    // The scroll bar and the number box set each other. This ends by itself, since setting an
    // equal value emits no signal. With a maximum of 300, typing 500 at row 0 moves the bar to
    // 300, and the box then shows 300.
    connect(form.TrackBar1, &QScrollBar::valueChanged, this, [this](int row) {
        this->form.Edit3->setText(QString::number(row));
        draw();
    });
    connect(form.Edit3, &QLineEdit::textChanged, form.TrackBar1, [&form](const QString &row) {
        // An emptied box is left alone, so that a new number can be typed.
        if (!row.isEmpty())
            form.TrackBar1->setValue(row.toInt());
    });
    connect(form.pages, &QTabWidget::currentChanged, form.TrackBar1, [&form] {
        if (form.pages->currentWidget() == form.readPage)
            form.TrackBar1->setFocus(); // for the arrow keys
    });
    form.Panel3->installEventFilter(this);
}

void ReadPage::load()
{
    form.TrackBar1->setFocus();
    const QString path = fileToOpen(&form, QStringLiteral("暗号化ログ.txt"), encipheredLogFiles);
    if (path.isEmpty())
        return;
    loaded = path;
    // No second file can be chosen while one is being deciphered; finish() brings the button back.
    form.Button8->hide();
    showStatus(form.Label12, QStringLiteral("暗号解読中"), Qt::red);
    const LogCipherForm cipher = form.RadioButton1->isChecked()   ? LogCipherForm::First
                                 : form.RadioButton2->isChecked() ? LogCipherForm::Second
                                                                  : LogCipherForm::Newest;
    deciphering.setFuture(decipherFile(path, form.Edit1->text(), cipher));
}

void ReadPage::finish()
{
    form.Button8->show();
    const std::optional<DecipheredLog> log = deciphering.result();
    // An unreadable file leaves the earlier log on the page, whereas one that cannot be deciphered
    // clears it below.
    if (!log) {
        showStatus(form.Label12, QStringLiteral("未処理"));
        tellUnreadable(loaded);
        return;
    }
    form.Label8->setText(QFileInfo(loaded).fileName());
    if (log->status == LogCipherStatus::Read) {
        showStatus(form.Label12, QStringLiteral("解読完了"));
        lines = log->lines;
    } else {
        showStatus(form.Label12, QStringLiteral("解読できません。"));
        tellNotDeciphered();
        lines.clear(); // those of another log
    }
    form.TrackBar1->setValue(0);
    wrap();
}

void ReadPage::wrap()
{
    const RowMeasure measure{.font = look.font(),
                             .length = std::max(1, form.Panel3->width() - 2 * rowMargin)};
    // The lines are copied into the task. If another wrapping is still running, the watcher lets
    // go of it and reports only the new one.
    wrapping.setFuture(QtConcurrent::run(wrapped, lines, measure));
}

void ReadPage::draw()
{
    const QFont font = rowFont(look.font());
    const int lineHeight = QFontMetrics(font).height();
    const int visible = form.Panel3->height() / lineHeight;
    form.TrackBar1->setPageStep(std::max(1, visible));

    const qreal pixelRatio = form.devicePixelRatioF();
    // The image has the size in device pixels: a panel of 400 by 300 at a ratio of 1.5 needs 600
    // by 450. Setting the ratio on the image lets the painting below go on in panel coordinates.
    QImage page((QSizeF(form.Panel3->size()) * pixelRatio).toSize(), QImage::Format_RGB32);
    page.setDevicePixelRatio(pixelRatio);
    page.fill(look.background());
    QPainter painter(&page);
    painter.setFont(font);
    painter.setPen(look.textColour());
    const int first = form.TrackBar1->value();
    // One row more than fits is painted, for the part left at the bottom: at a height of 310 and
    // lines of 20, 15 rows fit and the sixteenth is cut off. Past the end of the log, value()
    // gives an empty string.
    for (int i = 0; i <= visible; ++i)
        painter.drawText(rowMargin, i * lineHeight + QFontMetrics(font).ascent(), rows.value(first + i));
    // Painting must have ended before the image is handed on.
    painter.end();
    form.Image1->setGeometry(form.Panel3->rect());
    form.Image1->setImage(page);
}

bool ReadPage::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::Resize)
        wrap();
    else if (event->type() == QEvent::Wheel)
        return QCoreApplication::sendEvent(form.TrackBar1, event);
    return QObject::eventFilter(watched, event);
}
