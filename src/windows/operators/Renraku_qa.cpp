#include "operators/Renraku_qa.h"

#include "controls/NewestLine.h"
#include "controls/Panes.h"
#include "controls/WindowFlags.h"
#include "main/Unit1.h"
#include "operators/ContactLine.h"
#include "operators/EchoWatch.h"
#include "operators/TurnCalls.h"
#include "options/MessageLog.h"
#include "records/InputRecord.h"
#include "team/Team.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"
#include "text/Times.h"

#include <QClipboard>

TFrenraku_qa *Frenraku_qa = nullptr;

namespace {

/// In bytes, as everywhere on the wire.
constexpr int longestInput = 254;
/// More than any event brings; a stranger can't fill the memory.
constexpr int longestHistory = 20000;

} // namespace

TFrenraku_qa::TFrenraku_qa()
{
    setupUi(this);
    // The input box above, the history below; schedule and options wait behind the splitters.
    setPaneSize(Panel1, 36);
    setPaneSize(Panel5, 4);
    setPaneSize(Panel3, 33);
    RichEdit2->setMaximumBlockCount(longestHistory);
    keepNewestLineInView(*RichEdit2);
    connectInputBox();
    connectOptions();
    connectPairs();
    connectLook();
}

TFrenraku_qa::~TFrenraku_qa() = default;

void TFrenraku_qa::begin()
{
    showGroup();
    echoWatch = std::make_unique<EchoWatch>();
    turnCalls = std::make_unique<TurnCalls>();
    connect(&orvo2e->team->contacts, &ContactMessages::received, this, &TFrenraku_qa::receive);
}

void TFrenraku_qa::connectInputBox()
{
    connect(RichEdit1, &InputBox::entered, this, [this] { post(RichEdit1->text().remove(u'\n')); });
    connect(RichEdit1, &InputBox::keyPressed, this, [this](int key) {
        if (key != Qt::Key_Escape || RichEdit1->text().isEmpty())
            return;
        RichEdit1->selectAll();
        RichEdit1->cut();
    });
    connect(RichEdit1, &InputBox::edited, this, [this] {
        if (byteLength(RichEdit1->text()) > longestInput)
            RichEdit1->setText(leftBytes(RichEdit1->text(), longestInput));
    });
}

void TFrenraku_qa::connectOptions()
{
    connect(CheckBox9, &QCheckBox::toggled, this, [this](bool on) {
        if (!on)
            CheckBox10->setChecked(false);
        showGroup();
    });
    connect(CheckBox10, &QCheckBox::toggled, this, [this](bool on) {
        if (on && !contactsGroupOnly())
            CheckBox10->setChecked(false);
        showGroup();
    });
    connect(CheckBox11, &QCheckBox::toggled, this,
            [this](bool on) { changeWindowFlag(*this, Qt::WindowStaysOnTopHint, on); });
    connect(Button1, &QPushButton::clicked, this, &TFrenraku_qa::saveHistory);
}

void TFrenraku_qa::connectPairs()
{
    struct Pair
    {
        QPushButton *prepare, *handOver, *repeat;
        QLabel *first, *second;
        QLineEdit *remark;
    };
    const std::array<Pair, 4> pairs{{
        {Button6, Button13, Button17, Label8, Label9, Edit6},
        {Button7, Button14, Button18, Label10, Label11, Edit7},
        {Button8, Button15, Button19, Label12, Label13, Edit8},
        {Button9, Button16, Button20, Label14, Label15, Edit9},
    }};
    for (int number = 1; number <= int(pairs.size()); ++number) {
        const Pair &pair = pairs[number - 1];
        const auto names = [pair] { return pair.first->text() + u'／' + pair.second->text(); };
        connect(pair.prepare, &QPushButton::clicked, this, [this, names] {
            post(QStringLiteral("　")); // stands out from what was written before
            post(QStringLiteral("準備(%1)").arg(names()));
        });
        connect(pair.handOver, &QPushButton::clicked, this, [this, names, pair, number] {
            post(QStringLiteral("【交代】") + QStringLiteral("①②③④")[number - 1] + names() +
                 pair.remark->text());
            emit pairOrdered(number);
        });
        connect(pair.repeat, &QPushButton::clicked, this, [this, number] { emit pairOrdered(number); });
    }

    connect(Button10, &QPushButton::clicked, this, [this] {
        post(QStringLiteral("　"));
        post(Edit10->text());
    });
    connect(Button11, &QPushButton::clicked, this, [this] { post(Edit12->text()); });
    connect(Button12, &QPushButton::clicked, this, [this] { post(Edit13->text()); });
}

void TFrenraku_qa::connectLook()
{
    look.add({RichEdit1, RichEdit2});
    look.setFont(FontDialog1.font);
    look.chooseFont(Button2, FontDialog1);
    look.chooseBackground(Button3, ColorDialog2);
    connect(Button4, &QPushButton::clicked, this, [this] {
        if (ColorDialog1.execute(this))
            flash();
    });
    connect(&flashEnd, &Timer::timeout, this, [this] {
        flashEnd.stop();
        look.setBackground(ColorDialog2.color);
    });
}

bool TFrenraku_qa::event(QEvent *event)
{
    // A click says itself where the focus goes.
    if (event->type() == QEvent::WindowActivate && !QGuiApplication::mouseButtons())
        RichEdit1->setFocus();
    return QWidget::event(event);
}

void TFrenraku_qa::closeEvent(QCloseEvent *event)
{
    CheckBox2->setChecked(false); // "定時連絡"
    QWidget::closeEvent(event);
}

bool TFrenraku_qa::PostContactMessage(const QString &text, bool sends)
{
    const QString message = Edit1->text() + text;
    const bool toUsers = CheckBox10->isChecked();
    const bool toEverybody = CheckBox1->isChecked(); // "全員送信"
    if (sends) {
        const ContactGroup group = toUsers               ? ContactGroup::Users
                                   : contactsGroupOnly() ? ContactGroup::InputGroup
                                                         : ContactGroup::Everybody;
        ContactMessages &contacts = orvo2e->team->contacts;
        const QString datagram = contactText(message, group);
        if (!(toEverybody ? contacts.BroadcastContactMessage(datagram)
                          : contacts.SendContactMessage(datagram)))
            return false;
        if (!toEverybody) // else it comes back
            emit messagePassed(ownIpAddress(), datagram);
    }
    recordOwn(QStringLiteral("（連絡）") + message);
    if (sends && toEverybody)
        return true; // it comes back, and joins the history then
    if (toUsers)
        RichEdit2->appendPlainText(QStringLiteral("【入力者】⇒【利用者】"));
    addToHistory(message);
    return true;
}

/// For the input box and for buttons, which all leave the box empty. What could not leave stays there.
void TFrenraku_qa::post(const QString &text)
{
    if (PostContactMessage(text))
        RichEdit1->setText({});
}

void TFrenraku_qa::receive(const QString &sender, const QString &text)
{
    const std::optional<QString> line = contactLineFrom(text, contactsGroupOnly());
    if (!line)
        return;
    if (isCaution(*line)) {
        AddMessageLog(*line);
        return;
    }
    recordFrom(sender, QStringLiteral("（連絡）") + *line);
    addToHistory(*line);
    emit messagePassed(sender, *line);
    flash();
}

void TFrenraku_qa::addToHistory(const QString &message)
{
    // "連絡文に時刻表示"
    const QString time =
        CheckBox6->isChecked() ? QTime::currentTime().toString(QStringLiteral("[H:m:s] ")) : QString();
    RichEdit2->appendPlainText(time + message);
}

void TFrenraku_qa::saveHistory()
{
    const QString path =
        fileToSave(this, fileStamp(QDateTime::currentDateTime()) + QStringLiteral("連絡文.txt"));
    if (saveOrTell(path, RichEdit2->toPlainText().split(u'\n')))
        RichEdit2->clear();
}

void TFrenraku_qa::flash()
{
    look.setBackground(ColorDialog1.color);
    flashEnd.setInterval(2000);
}

/// The splitters tell whom the messages go to.
void TFrenraku_qa::showGroup()
{
    const QColor colour = !contactsGroupOnly()      ? QColor(0, 128, 0)
                          : CheckBox10->isChecked() ? QColor(Qt::red)
                                                    : QColor(Qt::yellow);
    setHandleColour(Splitter1, colour);
}
