#include "links/PhoneCaptions.h"

#include "controls/Messages.h"
#include "links/CaptionPage.h"
#include "links/PhoneOptions.h"
#include "links/PhoneRules.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "platform/Installation.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"
#include "team/TeamOptions.h"
#include "text/Cp932.h"

#include <QCryptographicHash>

namespace {

const QByteArray html = QByteArrayLiteral("Content-Type: text/html; charset=Shift_JIS\r\n");

/// "Script使用"
QString chosenScript()
{
    if (!phonesUseScript())
        return {};
    QString script = orvo2e->Memo4->toPlainText();
    const QString interval = QStringLiteral("%s"); // its first place
    if (const qsizetype place = script.indexOf(interval); place >= 0)
        script.replace(place, interval.size(),
                       QString::number(orvo2e->RadioButton33->isChecked() ? 100 : 1000));
    return script;
}

CaptionPageStyle chosenStyle()
{
    const RowOptions row = displayOptions().row;
    CaptionPageStyle style;
    style.script = chosenScript();
    style.fontSize = orvo2e->Edit33->text();
    style.textColour = row.textColour;
    style.background = orvo2e->RichEdit2->palette().color(QPalette::Base);
    style.palette = row.palette;
    style.codes = row.codes;
    return style;
}

/// The rows that the display shows when all captions have come in.
QStringList captionLines()
{
    const DisplayBuffer &text = orvo2e->stage->text();
    const int first = text.rowCount() - orvo2e->stage->captions.scroll.DisplayLineCount();
    QStringList rows;
    for (int row = first; row < text.rowCount(); ++row)
        rows.append(text.visibleRow(row));
    return captionPage(chosenStyle(), rows, text.codesAt(std::max(first, text.clearedRows())));
}

/// "画像にして送信(スライド前ロールなど)"; a slide can't be sent otherwise.
bool sendsPicture()
{
    return !servesByPlugIn() &&
           (sendsPhonesPictures() || !orvo2e->stage->screen.shows(orvo2e->stage->captions));
}

/// "接続チェックする。(半角英数字)"
bool mayEnter(const HttpRequest &request)
{
    const QString name = orvo2e->Edit32->text();
    const QString password = orvo2e->Edit34->text();
    return !checksPhonePassword() ||
           (!name.isEmpty() && !password.isEmpty() && request.name == name && request.password == password);
}

} // namespace

PhoneCaptions::PhoneCaptions()
    : server([this](const HttpRequest &request, const QString &viewer, bool mayWait) {
          return answer(request, viewer, mayWait);
      }),
      log(orvo2e->RichEdit9->toPlainText())
{
    followPhoneRules();
    connect(orvo2e->CheckBox88, &QCheckBox::toggled, this, [this](bool on) { on ? start() : stop(); });
    connect(orvo2e->Edit35, &QLineEdit::textChanged, this, &PhoneCaptions::showAddress);
    connect(orvo2e, &Torvo2e::endBegins, &server, [this] { server.stop({}); });

    const Stage &stage = *orvo2e->stage;
    connect(&stage, &Stage::textChanged, this, [this] {
        if (!sendsPicture())
            build();
    });
    connect(&stage.screen, &Screen::cameToRest, this, &PhoneCaptions::renew); // perhaps with other colours
    connect(orvo2e->CheckBox89, &QCheckBox::toggled, this, &PhoneCaptions::renew);
    connect(&picture, &ScreenPicture::made, &server, &CaptionServer::lookAgain);

    connect(&server, &CaptionServer::asked, this, &PhoneCaptions::note);
    connect(orvo2e->Button54, &QPushButton::clicked, this, [this] {
        log.clear();
        orvo2e->RichEdit9->clear();
    });
    orvo2e->RichEdit9->viewport()->installEventFilter(this);
    for (const QLineEdit *box : {orvo2e->Edit40, orvo2e->Edit41}) // "返信先IP", "連絡文"
        connect(box, &QLineEdit::editingFinished, &server, &CaptionServer::lookAgain);
}

/// The list stands still for whoever marks something there.
bool PhoneCaptions::eventFilter(QObject *watched, QEvent *event)
{
    if (event->type() == QEvent::MouseButtonPress)
        orvo2e->CheckBox105->setChecked(false); // "連絡文を送受信する"
    return QObject::eventFilter(watched, event);
}

void PhoneCaptions::start()
{
    page = pageWith({});
    renew();
    const bool serves = servesByPlugIn() || listen();
    showAddress();
    if (serves)
        explainPhones();
    else
        AddMessageLog(
            QStringLiteral("【通信エラー】【Bindings5】LANケーブルが外れたりルータが切れた可能性あり。"));
}

void PhoneCaptions::stop()
{
    server.stop(httpAnswer("200 OK", html, toCp932(QStringLiteral("Varnelからの字幕送信を停止しました。"))));
    showAddress();
    const auto tell = [] {
        showMessage(QStringLiteral("「表示3」ページのiPhone、PSPへの字幕送信を停止しました。\n"
                                   "iPhone、PSPの自動的な「更新」も停止しています。\n"
                                   "再開するにはiPhone、PSPで「更新」の操作が必要です。"));
    };
    // A plug-in stops too before somebody has read this.
    QMetaObject::invokeMethod(this, tell, Qt::QueuedConnection);
}

/// A user's program may not have the usual port.
bool PhoneCaptions::listen()
{
    bool listens = server.begin(phonePort());
    for (quint16 port = 8080; port < 8090 && !listens; ++port)
        listens = server.begin(port);
    return listens;
}

/// What viewers type.
void PhoneCaptions::showAddress()
{
    QString address;
    if (server.isServing() || (servesByPlugIn() && servesPhones()))
        address = ownIpAddress() + u'/';
    if (server.isServing() && server.serverPort() != 80)
        address.insert(address.size() - 1, u':' + QString::number(server.serverPort()));
    orvo2e->Label230->setText(QStringLiteral("http://") + address);
}

/// Before the first caption, the page says that captions will come.
void PhoneCaptions::renew()
{
    if (sendsPicture() || !lines.isEmpty())
        build();
}

void PhoneCaptions::build()
{
    if (!servesPhones())
        return;
    if (sendsPicture()) {
        lines = picturePage();
        picture.renew();
        ++pictureCount;
    } else {
        lines = captionLines();
        emit pageBuilt(lines.join(QStringLiteral("\r\n")));
    }
    page = pageWith({});
    server.lookAgain();
}

PhoneCaptions::Page PhoneCaptions::pageWith(const QString &message) const
{
    const QByteArray content =
        pageBytes(lines.isEmpty() ? orvo2e->RichEdit8->toPlainText().split(u'\n') : lines, message);
    QCryptographicHash hash(QCryptographicHash::Sha1);
    hash.addData(content);
    if (sendsPicture())
        hash.addData(QByteArray::number(pictureCount));
    const QByteArray tag = '"' + hash.result().toHex() + '"';
    return {httpAnswer("200 OK", html + "Cache-Control: no-cache\r\nETag: " + tag + "\r\n", content), tag};
}

std::optional<QByteArray> PhoneCaptions::answer(const HttpRequest &request, const QString &viewer,
                                                bool mayWait)
{
    if (!mayEnter(request))
        return httpAnswer("401 Unauthorized",
                          "WWW-Authenticate: Basic realm=\"input username and password\"\r\n", {});
    if (request.path == "/sld_mae.jpg")
        return pictureAnswer(request, mayWait);
    // "連絡文を送受信する"
    const bool hasMessage = orvo2e->CheckBox105->isChecked() && viewer == orvo2e->Edit40->text();
    const Page wanted = hasMessage ? pageWith(orvo2e->Edit41->text()) : page;
    // "待たせる": who has this page already gets the next one.
    if (mayWait && letsPhonesWait() && request.asksAgain && request.tags.contains(wanted.tag))
        return {};
    return wanted.answer;
}

std::optional<QByteArray> PhoneCaptions::pictureAnswer(const HttpRequest &request, bool mayWait)
{
    const QByteArray newest = picture.newest(request.time);
    if (newest.isEmpty() && mayWait)
        return {};
    return httpAnswer("200 OK", "Content-Type: image/jpeg\r\nCache-Control: no-store\r\n",
                      newest.isEmpty() ? picture.last() : newest);
}

/// "連絡文を送受信する"
void PhoneCaptions::note(const HttpRequest &request, const QString &viewer)
{
    if (!orvo2e->CheckBox105->isChecked() || !mayEnter(request) || !log.add(viewer, request.message))
        return;
    orvo2e->RichEdit9->setPlainText(log.text());
    orvo2e->RichEdit9->moveCursor(QTextCursor::End); // the newest message comes last
}
