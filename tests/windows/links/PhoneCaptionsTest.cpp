/*
 * Plays browsers against the page server of the program, over real TCP connections to the local
 * host. A Phone asks for a page, waits until the server closes the connection, and sends the ETag
 * it got along with its next request; by that tag the server tells who already has the newest
 * page. The port is read from Label230, so sending must be switched on with CheckBox88 before a
 * Phone asks. Server and browsers share one thread, so answers come only while the event loop
 * runs, as it does in answer() and waits().
 */
#include "WholeProgram.h"

#include "platform/ProgramFolder.h"

#include <QTcpServer>
#include <QTcpSocket>

namespace {

/// Port 0: any that is free.
void choosePort(int port)
{
    // Opening for writing empties the file, so a second call replaces the port. The destructor
    // closes it, which puts the line on disk before the program is built.
    QFile file(ProgramFolder() + "installation.ini");
    QVERIFY(file.open(QIODevice::WriteOnly));
    file.write("[phones]\nport=" + QByteArray::number(port));
}

/// A browser with one page. It asks again as browsers do.
class Phone
{
public:
    // The request is written before the connection stands; the socket keeps it until then. A new
    // ask replaces the socket and so drops a connection that was still waiting. Without a tag the
    // request looks like that of a browser that comes for the first time.
    void ask(const QByteArray &path = "/", const QByteArray &headers = {})
    {
        const QUrl address(orvo2e->Label230->text());
        socket = std::make_unique<QTcpSocket>();
        socket->connectToHost(QHostAddress::LocalHost, quint16(address.port(80)));
        QByteArray request = "GET " + path + " HTTP/1.1\r\n" + headers;
        if (!tag.isEmpty())
            request += "Referer: " + address.toEncoded() + "\r\nIf-None-Match: " + tag + "\r\n";
        socket->write(request + "\r\n");
    }
    /// All of the answer once it is there.
    QByteArray answer()
    {
        // The server ends an answer by closing the connection. If it doesn't in time, the word
        // "waits" comes back, which fails the comparisons without holding up the test for good.
        if (!QTest::qWaitFor([this] { return socket->state() == QAbstractSocket::UnconnectedState; }))
            return "waits";
        // A socket that can't be read any more counts as an empty answer.
        const QByteArray answer = socket->isReadable() ? socket->readAll() : QByteArray();
        const qsizetype name = answer.indexOf("ETag: ");
        // The 6 is the length of "ETag: ". With a line that holds "ab" after it, the CR stands at
        // name + 8, so 8 - 6 = 2 characters are taken. An answer without the line clears the tag.
        tag = name < 0 ? QByteArray() : answer.mid(name + 6, answer.indexOf('\r', name) - name - 6);
        return answer;
    }
    // The event loop runs for 50 ms, in which the server could have answered. A connection that is
    // still open after that is being held back.
    bool waits()
    {
        QTest::qWait(50);
        return socket->state() != QAbstractSocket::UnconnectedState;
    }

    std::unique_ptr<QTcpSocket> socket;
    QByteArray tag;
};

void caption(const QString &text)
{
    orvo2e->stage->ShowCaptionLine({text, 1, CaptionSource::lan});
}

// One plain colour, so that a single pixel is enough to recognise the picture. Qt::darkGreen has a
// green value of 128.
class Slide : public Exhibit
{
public:
    void draw(QImage &picture) override { picture.fill(Qt::darkGreen); }
};

} // namespace

class PhoneCaptionsTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        setProgramFolder(folder.path());
        choosePort(0);
    }

    void everyoneReadsTheCaptions()
    {
        const WholeProgram program;
        orvo2e->CheckBox88->setChecked(true); // "送信開始"
        Phone phone;
        phone.ask();
        QVERIFY(phone.answer().contains(toCp932("まもなく、ここに字幕が出ます。")));
        // The "<" has to arrive as "&lt;", or a browser would take it for the start of a tag.
        caption("こんにちは<");
        phone.ask("/any?path");
        const QByteArray answer = phone.answer();
        QVERIFY(answer.startsWith("HTTP/1.1 200 OK\r\nContent-Type: text/html; charset=Shift_JIS\r\n"));
        QVERIFY(answer.contains(toCp932("こんにちは&lt;")));

        orvo2e->stage->ClearDisplay();
        phone.ask();
        QVERIFY(!phone.answer().contains(toCp932("こんにちは")));
        orvo2e->CheckBox82->setChecked(true); // the operator scrolls back by hand
        // Moves the display back to an earlier place. The page must still get the new caption, as
        // viewers don't follow the operator's scrolling.
        orvo2e->stage->captions.showUpTo(1);
        caption("次");
        phone.ask();
        const QByteArray next = phone.answer();
        QVERIFY(next.contains(toCp932("次")) && !next.contains(toCp932("こんにちは")));
        orvo2e->CheckBox82->setChecked(false);

        // Kept now, because the label loses the port as soon as sending stops.
        const auto port = quint16(QUrl(orvo2e->Label230->text()).port());
        orvo2e->CheckBox88->setChecked(false);
        QCOMPARE(orvo2e->Label230->text(), QString("http://"));
        // Uses the socket directly, as ask() would look for the port in the label. The server has
        // to go on answering for a while after the switch, so that open pages learn that it has
        // stopped.
        phone.socket->connectToHost(QHostAddress::LocalHost, port); // a page that was between two questions
        phone.socket->write("GET / HTTP/1.1\r\n\r\n");
        QVERIFY(phone.answer().contains(toCp932("字幕送信を停止しました。")));
        orvo2e->CheckBox88->setChecked(true);
        phone.ask();
        QVERIFY(phone.answer().contains(toCp932("次")));
    }

    void whoHasThePageWaitsForTheNextCaption()
    {
        const WholeProgram program;
        orvo2e->CheckBox103->setChecked(true); // "待たせる"
        orvo2e->CheckBox88->setChecked(true);
        caption("一");
        Phone first, second, leaves;
        // Both fetch the page and ask again with its tag, so there is nothing new for them and
        // their second request is held.
        for (Phone *phone : {&first, &leaves}) {
            phone->ask();
            QVERIFY(phone->answer().contains(toCp932("一")));
            phone->ask();
        }
        QVERIFY(first.waits());
        // It has no tag yet and must be served at once, although it comes from the same address as
        // the two that wait.
        second.ask(); // behind the same router
        QVERIFY(second.answer().contains(toCp932("一")));
        // One of the waiting connections disappears. The next caption must still reach the other.
        leaves.socket->abort();
        caption("二");
        QVERIFY(first.answer().contains(toCp932("二")));
        // Its tag belongs to 一 while 二 is already there, so holding this request would keep the
        // caption from it.
        second.ask(); // the caption came before this phone asked again
        QVERIFY(second.answer().contains(toCp932("二")));

        // A message reaches its viewer at once, and only this one.
        first.ask();
        QVERIFY(first.waits());
        orvo2e->CheckBox105->setChecked(true); // "連絡文を送受信する"
        orvo2e->Edit40->setText("127.0.0.1");
        orvo2e->Edit41->setText("電池が");
        // setText doesn't raise this signal, so it is raised by hand.
        emit orvo2e->Edit41->editingFinished();
        QVERIFY(first.answer().contains(toCp932("<font color=\"#ff0000\">電池が</font><br>")));

        first.ask();
        QVERIFY(first.waits());
        // Stopping must release those who wait; otherwise their browsers would never hear of it.
        orvo2e->CheckBox88->setChecked(false);
        QVERIFY(first.answer().contains(toCp932("字幕送信を停止しました。")));
    }

    void strangersNeedNameAndPassword()
    {
        const WholeProgram program;
        orvo2e->CheckBox104->setChecked(true); // "接続チェックする。(半角英数字)"
        orvo2e->CheckBox105->setChecked(true);
        orvo2e->CheckBox88->setChecked(true);
        QVERIFY(program.messages().contains("名前かパスワードが空です"));
        Phone phone;
        const auto enter = [&phone](const QByteArray &pair) {
            phone.ask("/?text", "Authorization: Basic " + pair.toBase64() + "\r\n");
            return phone.answer();
        };
        // Name and password are both empty here, just like the two fields. Being equal must not be
        // enough to get in.
        QVERIFY(enter(":").startsWith("HTTP/1.1 401"));
        orvo2e->Edit32->setText("hall");
        orvo2e->Edit34->setText("5");
        // A missing password, one that merely begins like the right one, a different case, and no
        // colon at all.
        for (const char *wrong : {"hall:", "hall:55", "Hall:5", "hall"}) {
            const QByteArray answer = enter(wrong);
            QVERIFY(answer.contains("Basic realm=\"input username and password\""));
            // Nothing follows the header, so a refusal carries no part of the page.
            QVERIFY(answer.endsWith("\r\n\r\n"));
        }
        // The query "text" was part of the refused requests, and RichEdit9 must not show it before
        // somebody is let in.
        QVERIFY(!orvo2e->RichEdit9->toPlainText().contains("text"));
        QVERIFY(enter("hall:5").startsWith("HTTP/1.1 200"));
        QVERIFY(orvo2e->RichEdit9->toPlainText().contains("127.0.0.1/text"));
    }

    void slidesComeAsAPicture()
    {
        // Declared before the program and so destroyed after it, because the screen works with
        // this object and not with a copy.
        Slide slide;
        const WholeProgram program;
        orvo2e->CheckBox103->setChecked(true);
        orvo2e->CheckBox88->setChecked(true);
        caption("前");
        Phone phone;
        phone.ask();
        phone.answer();
        phone.ask();
        // The phone is waiting at this moment, and a change from captions to a slide has to
        // release it just as a new caption does.
        orvo2e->stage->screen.show(slide);
        QVERIFY(phone.answer().contains("<img src=\"sld_mae.jpg\">"));
        Phone image;
        image.ask("/sld_mae.jpg");
        const QByteArray answer = image.answer();
        // The 4 skips the blank line that ends the header; what follows is the picture itself.
        const QImage picture = QImage::fromData(answer.mid(answer.indexOf("\r\n\r\n") + 4), "JPG");
        QCOMPARE(picture.size(), orvo2e->stage->screen.picture().size());
        // JPEG doesn't keep colours exactly, so the green may be up to 8 away from 128.
        QVERIFY(qAbs(picture.pixelColor(5, 5).green() - 128) < 9);

        phone.ask();
        QVERIFY(phone.waits());
        // The same object is drawn again. That has to count as something new, or the phone would
        // stay on the old slide.
        orvo2e->stage->screen.redraw(); // the next slide
        QVERIFY(phone.answer().contains("<img"));

        // A film moves on faster than its pictures are made.
        QTimer film;
        // The screen changes about every millisecond. A server that started over with each change
        // would never finish a picture, so the request must be answered while the timer runs.
        connect(&film, &QTimer::timeout, [] { orvo2e->stage->screen.draw(); });
        film.start(1);
        image.ask("/sld_mae.jpg");
        QVERIFY(image.answer().contains("image/jpeg"));
        film.stop();

        phone.ask();
        orvo2e->stage->screen.show(orvo2e->stage->captions);
        QVERIFY(phone.answer().contains(toCp932("前")));
    }

    void floodsShutNobodyOut()
    {
        const WholeProgram program;
        orvo2e->CheckBox88->setChecked(true);
        caption("字幕");
        Phone endless, secure;
        // No blank line follows, so this header never ends. The server has to close without an
        // answer; "waits" would mean that it goes on collecting.
        endless.ask("/", QByteArray(100000, 'a'));
        QCOMPARE(endless.answer(), QByteArray());
        secure.ask();
        secure.answer();
        secure.socket->connectToHost(QHostAddress::LocalHost, quint16(QUrl(orvo2e->Label230->text()).port()));
        // These bytes are no HTTP request. The connection has to end without an answer, even for
        // an address that was served just before.
        secure.socket->write("\x16\x03\x01");
        QCOMPARE(secure.answer(), QByteArray());

        // Both ends are in this process, so 400 connections can take 800 descriptors. In the
        // second round each new socket replaces an old one; a server that kept its ends of the
        // first round would bring the total to 1200. After either round a viewer must still get
        // the page.
        std::vector<Phone> idle(400); // twice, for the descriptors that a process has
        for (int i = 0; i < 2; ++i) {
            for (Phone &phone : idle) {
                phone.socket = std::make_unique<QTcpSocket>();
                phone.socket->connectToHost(QHostAddress::LocalHost,
                                            quint16(QUrl(orvo2e->Label230->text()).port()));
            }
            Phone viewer;
            viewer.ask();
            QVERIFY(viewer.answer().contains(toCp932("字幕")));
        }
    }

    void anotherPortIsTakenAndShown()
    {
        QTcpServer other;
        QVERIFY(other.listen(QHostAddress::AnyIPv4));
        // The port is in use by the server above, so the program has to move to one that starts
        // with 808 and show that one to viewers.
        choosePort(other.serverPort());
        const WholeProgram program;
        orvo2e->CheckBox88->setChecked(true);
        QVERIFY(orvo2e->Label230->text().startsWith("http://10.0.0.1:808"));
        QVERIFY(program.messages().contains(orvo2e->Label230->text()));
    }

    void withoutAPortNobodyIsInvited()
    {
        std::vector<QTcpServer> others(11);
        // The last server holds the port from the settings, the other ten hold 8080 to 8089.
        // Whether those ten succeed doesn't matter: if one fails, its port is taken anyway.
        QVERIFY(others[10].listen(QHostAddress::AnyIPv4));
        choosePort(others[10].serverPort());
        for (quint16 i = 0; i < 10; ++i)
            others[i].listen(QHostAddress::AnyIPv4, 8080 + i); // or somebody else has it
        const WholeProgram program;
        orvo2e->CheckBox88->setChecked(true);
        QVERIFY(program.messages().contains("Bindings5"));
        QVERIFY(!program.messages().contains("次のアドレスを開いてください"));
    }

    void aScriptAsksForThePage()
    {
        const WholeProgram program;
        orvo2e->CheckBox102->setChecked(true); // "Script使用"
        orvo2e->CheckBox88->setChecked(true);
        QVERIFY(!orvo2e->CheckBox102->isHidden() && orvo2e->Memo4->isHidden());
        caption("字幕");
        Phone phone;
        phone.ask();
        // The page asks again after 1000 ms. With CheckBox103 on the server holds the request
        // itself, so 100 ms are enough.
        QVERIFY(phone.answer().contains("setTimeout(reload, 1000)"));
        orvo2e->CheckBox103->setChecked(true);
        caption("次");
        phone.ask();
        QVERIFY(phone.answer().contains("setTimeout(reload, 100)"));
        orvo2e->CheckBox102->setChecked(false);
        QVERIFY(orvo2e->CheckBox102->isHidden());
    }

    void pictureModeScrollsByLines()
    {
        const WholeProgram program;
        // The step that was set by hand. It has to come back when picture mode ends, also when
        // that happens through CheckBox103.
        const QString step = orvo2e->Edit9->text();
        orvo2e->CheckBox89->setChecked(true);
        QVERIFY(orvo2e->CheckBox103->isChecked());
        QCOMPARE(orvo2e->Edit9->text(), orvo2e->Edit12->text());
        orvo2e->CheckBox103->setChecked(false);
        QVERIFY(!orvo2e->CheckBox89->isChecked());
        QCOMPARE(orvo2e->Edit9->text(), step);

        // Also while the display hurries to show what waits.
        orvo2e->CheckBox5->setChecked(true); // "スクロール速度自動加速"
        // Ten waiting lines raise the speed, so Edit9 differs from its normal value when the mode
        // is switched. That passing value must not be kept as the step: once the display has
        // caught up, Edit9 has to show Edit12 with the mode on and the old step with it off.
        for (const bool on : {true, false}) {
            for (int line = 0; line < 10; ++line)
                caption("行\n");
            QVERIFY(orvo2e->Edit9->text() != (on ? step : orvo2e->Edit12->text()));
            orvo2e->CheckBox89->setChecked(on);
            orvo2e->stage->ResetDisplayView(); // all has come in
            QCOMPARE(orvo2e->Edit9->text(), on ? orvo2e->Edit12->text() : step);
        }
    }

    void aPlugInCanServeThePage()
    {
        const WholeProgram program;
        // Without the library the box unticks itself and the program's own controls stay in view.
        orvo2e->CheckBox116->setChecked(true); // "httpｻｰﾊﾞｰで送信(文字バケする時)"
        QVERIFY(!orvo2e->CheckBox116->isChecked() && !orvo2e->CheckBox88->isHidden()); // there is none
        // The library writes down what it is told; this test doesn't need it.
        qputenv("PLUG_IN_CALLS", "/dev/null");
        QVERIFY(QFile::copy(PLUG_IN, ProgramFolder() + "ext_page.so"));
        orvo2e->CheckBox116->setChecked(true);
        // CheckBox88 is ticked, as captions are being sent, but hidden, as the library now does
        // the serving.
        QVERIFY(orvo2e->CheckBox88->isChecked() && orvo2e->CheckBox88->isHidden());
        QVERIFY(orvo2e->GroupBox92->isHidden() && !orvo2e->CheckBox116->isHidden());
        QCOMPARE(orvo2e->Label230->text(), QString("http://10.0.0.1/"));
        orvo2e->CheckBox116->setChecked(false);
        QVERIFY(!orvo2e->CheckBox88->isChecked() && !orvo2e->CheckBox88->isHidden());
        QVERIFY(!orvo2e->GroupBox91->isHidden());
    }

private:
    QTemporaryDir folder;
};

VARNEL_TEST(PhoneCaptionsTest)
#include "PhoneCaptionsTest.moc"
