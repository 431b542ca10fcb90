#include "operators/Pad_input.h"

#include "controls/Panes.h"
#include "main/Unit1.h"
#include "operators/CutSheetBand.h"
#include "operators/DrawingHold.h"
#include "operators/PenPoint.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "settings/SettingsSending.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"

#include <QMouseEvent>
#include <QScreen>

TFpad_input *Fpad_input = nullptr;

namespace {

constexpr QSize firstCutSheet(560, 270);
constexpr int fixedCutSheetHeight = 100;
const QString release = QStringLiteral("625:true:「手書き」ウインドのスクロール停止命令");

QColor paperColour()
{
    return orvo2e->RichEdit2->palette().color(QPalette::Base);
}

/// The display finds room on the stage, whichever screen it is moved to.
QSize stageSize()
{
    QSize size;
    for (const QScreen *screen : QGuiApplication::screens())
        size = size.expandedTo(screen->size());
    return size + QSize(20, 20);
}

void reportNoPartner()
{
    AddMessageLog(QStringLiteral("パートナーが指名されていません。"));
}

} // namespace

TFpad_input::TFpad_input()
{
    setupUi(this);
    setPaneSize(Panel1, 158);
    setHandleColour(Splitter1, QColor(0, 128, 0));
    Image1->watch(stage.picture());
    Image2->watch(cutSheet.picture());
    for (Canvas *canvas : {Image1, Image2})
        canvas->installEventFilter(this);
    setFocus(); // else its first option has the keys when it opens
}

TFpad_input::~TFpad_input() = default;

void TFpad_input::begin()
{
    cutSheet.clear(firstCutSheet, paperColour(), devicePixelRatioF());
    ClearPadImages();
    band = std::make_unique<CutSheetBand>();
    hold = std::make_unique<DrawingHold>();
    connect(&hold->penStays, &QTimer::timeout, this, [this] {
        if (isVisible()) // whoever closes the pad has drawn enough
            drawAt(Image1, stage.pen(), false);
    });
    connectButtons();
    connectOptions();
    orvo2e->team->transport.handle(Service::Pad, [this](const ReceivedText &received) { receive(received); });
    releaseAgain.setSingleShot(true);
    releaseAgain.setInterval(500);
    connect(&releaseAgain, &QTimer::timeout, this, [this] { tellPartner(release); });
    connect(orvo2e->stage.get(), &Stage::backgroundChanged, this, &TFpad_input::ClearPadImages);
    // Drawings travel with the captions.
    connect(&orvo2e->stage->captions, &ScrollingCaptions::movedUp, this, [this](int pixels) {
        if (!showsPadBehindCaptions())
            return;
        stage.scrollUp(pixels, paperColour());
        CutSheetRect.translate(0, -pixels);
        Image1->update();
    });
}

void TFpad_input::connectButtons()
{
    connect(Button1, &QPushButton::clicked, this, [this] {
        ClearPadImages();
        sendChoice(QStringLiteral("621:true:「手書き」ウインドのステージ・クリア"));
    });
    connect(Button2, &QPushButton::clicked, this, &TFpad_input::ClearCutSheet);
    const auto explain = [this] {
        if (!orvo2e->team->partner.PartnerDesignated())
            reportNoPartner();
        if (!CheckBox3->isChecked())
            AddMessageLog(QStringLiteral("パートナーに送信するのチェックが入っていません。"));
    };
    connect(Button3, &QPushButton::clicked, this, [this, explain] {
        StopScrollForDrawing();
        explain();
    });
    connect(Button4, &QPushButton::clicked, this, [this, explain] {
        ResumeScrollAfterDrawing();
        explain();
    });

    // Only what is chosen here goes to the partner, not what came from there.
    const QRadioButton *const colours[] = {RadioButton1, RadioButton2,  RadioButton3,  RadioButton4,
                                           RadioButton5, RadioButton14, RadioButton15, RadioButton16};
    for (int code = 1; code <= int(std::size(colours)); ++code)
        connect(colours[code - 1], &QRadioButton::clicked, this,
                [this, code] { sendChoice(QStringLiteral("623:%1:ペンの色の変更").arg(code)); });
    for (const QRadioButton *width : GroupBox2->findChildren<QRadioButton *>())
        connect(width, &QRadioButton::clicked, this,
                [this] { sendChoice(QStringLiteral("622:%1:ペンの太さの変更").arg(pen().width)); });
}

void TFpad_input::connectOptions()
{
    followRules({
        {CheckBox1, true, CheckBox3, false},
        {CheckBox3, true, CheckBox1, false},
        {CheckBox4, true, orvo2e->CheckBox_qb_15, true}, // "背景表示(JPG可）"
        {CheckBox4, true, orvo2e->CheckBox40, false},    // "再描画する"
        {CheckBox4, false, orvo2e->CheckBox_qb_15, false},
    });
    connect(CheckBox3, &QCheckBox::toggled, this, [this](bool on) {
        if (!on || !orvo2e->StartupReady || orvo2e->team->partner.PartnerDesignated())
            return;
        CheckBox3->setChecked(false);
        AddMessageLog(
            QStringLiteral("「手書き文字」は、パートナーに送信します。\nパートナーが指名されていません。"));
    });
    connect(CheckBox2, &QCheckBox::toggled, this, &TFpad_input::fixCutSheet);
}

/// "カットシートを固定の大きさにする。"
void TFpad_input::fixCutSheet(bool on)
{
    if (!on)
        return;
    if (Panel1->width() > orvo2e->width() || Panel1->height() > orvo2e->height()) {
        CheckBox2->setChecked(false);
        explainOption(
            QStringLiteral("カットシートの大きさが表示より大きく指定されています。\n"
                           "カットシートを固定の大きさにする場合は、「手書き」ウィンドの幅を\n"
                           "メインウィンドより小さくするか、メインウィンドをあまり小さくしないでください。"));
        return;
    }
    cutSheet.clear(QSize(Panel1->width(), fixedCutSheetHeight), paperColour(), devicePixelRatioF());
    showSheets();
}

DrawingSheet::Pen TFpad_input::pen() const
{
    const std::pair<const QRadioButton *, QColor> colours[] = {
        {RadioButton1, orvo2e->RichEdit2->palette().color(QPalette::Text)},
        {RadioButton2, paperColour()},
        {RadioButton3, Qt::red},
        {RadioButton4, Qt::blue},
        {RadioButton5, Qt::yellow},
        {RadioButton14, Qt::black},
        {RadioButton15, Qt::white},
        {RadioButton16, QColor(0, 128, 0)},
    };
    const std::pair<const QRadioButton *, int> widths[] = {
        {RadioButton6, 1},   {RadioButton7, 2},   {RadioButton8, 4},   {RadioButton9, 8},
        {RadioButton10, 16}, {RadioButton11, 32}, {RadioButton12, 64}, {RadioButton13, 128},
    };
    const auto chosen = [](const auto &buttons) {
        return std::find_if(std::begin(buttons), std::end(buttons),
                            [](const auto &button) { return button.first->isChecked(); })
            ->second;
    };
    return {chosen(colours), chosen(widths)};
}

bool TFpad_input::eventFilter(QObject *watched, QEvent *event)
{
    const bool isPress = event->type() == QEvent::MouseButtonPress;
    if (!isPress && event->type() != QEvent::MouseMove)
        return false;
    const auto &mouse = static_cast<const QMouseEvent &>(*event);
    const auto *canvas = static_cast<const Canvas *>(watched);
    const bool draws = mouse.buttons().testFlag(Qt::LeftButton);
    if (isPress) // a pen comes down where it was not seen before
        drawAt(canvas, mouse.position().toPoint(), false);
    if (draws || !isPress)
        drawAt(canvas, mouse.position().toPoint(), draws);
    return false;
}

void TFpad_input::drawAt(const Canvas *canvas, QPoint point, bool draws)
{
    if (CheckBox1->isChecked()) // "パートナーから受信する。"
        return;
    point = QPoint(std::clamp(point.x(), 1, canvas->width()), std::clamp(point.y(), 1, canvas->height()));
    const bool isOnCutSheet = canvas == Image2;
    const PenPoint onStage{isOnCutSheet ? CutSheetRect.topLeft() + point : point, draws};
    if (!PenPoint::canTravel(onStage.at))
        return;
    send(onStage);
    if (isOnCutSheet && draws)
        cutSheet.lineTo(point, pen());
    else if (isOnCutSheet)
        cutSheet.moveTo(point);
    moveStagePen(onStage);
}

void TFpad_input::moveStagePen(const PenPoint &point)
{
    hold->prolong();
    if (!point.draws)
        return stage.moveTo(point.at);
    stage.lineTo(point.at, pen());
    showSheets();
}

/// Both show the pictures that are drawn; so does the display.
void TFpad_input::showSheets()
{
    Image1->setFixedSize(stage.size());
    Image2->setFixedSize(cutSheet.size());
    Image1->update();
    Image2->update();
    if (showsPadBehindCaptions())
        orvo2e->stage->RedrawDisplay();
}

void TFpad_input::ClearPadImages()
{
    stage.clear(stageSize(), paperColour(), devicePixelRatioF());
    ClearCutSheet();
}

void TFpad_input::ClearCutSheet()
{
    cutSheet.clear(cutSheet.size(), paperColour(), devicePixelRatioF());
    showSheets();
}

void TFpad_input::cutOut(const QRect &part)
{
    CutSheetRect = part;
    const QImage &display = orvo2e->stage->screen.picture();
    const qreal pixelRatio = display.devicePixelRatio();
    cutSheet.show(display.copy(QRect((QPointF(part.topLeft()) * pixelRatio).toPoint(),
                                     (QSizeF(part.size()) * pixelRatio).toSize())));
    showSheets();
}

void TFpad_input::StopScrollForDrawing()
{
    releaseAgain.stop();
    hold->begin();
    hold->penStays.start();
    tellPartner(QStringLiteral("624:true:「手書き」ウインドのスクロール停止命令"));
}

void TFpad_input::ResumeScrollAfterDrawing()
{
    hold->end();
    tellPartner(release);
    releaseAgain.start();
}

bool TFpad_input::sendsToPartner() const
{
    return CheckBox3->isChecked() && orvo2e->team->partner.PartnerDesignated();
}

void TFpad_input::tellPartner(const QString &setting) const
{
    if (sendsToPartner())
        sendSettings({setting});
}

void TFpad_input::sendChoice(const QString &setting) const
{
    if (CheckBox3->isChecked() && !sendsToPartner())
        reportNoPartner();
    tellPartner(setting);
}

void TFpad_input::send(const PenPoint &point) const
{
    if (sendsToPartner())
        orvo2e->team->transport.send(Service::Pad, orvo2e->team->partner.PartnerAddress(),
                                     toCp932(penPointText(point)), QStringLiteral("pad1"));
}

void TFpad_input::receive(const ReceivedText &received)
{
    if (!sharesInput() || !CheckBox1->isChecked())
        return;
    // One can be somebody's partner without having one.
    const PartnerLink &partner = orvo2e->team->partner;
    if (partner.PartnerDesignated()
            ? received.sender != partner.PartnerAddress()
            : !orvo2e->team->trust.admitsToDisplay(received.sender, QStringLiteral("手書き")))
        return;
    if (const std::optional<PenPoint> point = penPointFrom(received.text()))
        moveStagePen(*point);
}
