/*
 * Checks the web side of the captions: building the page, reading a request and keeping the list
 * of viewers. captionPage() gives lines that still have a %s for a message, and pageBytes() fills
 * it for one viewer and joins the lines as CP932 text, so the same lines can serve many viewers.
 */
#include "TestMain.h"

#include "links/CaptionPage.h"
#include "links/HttpRequest.h"
#include "links/ViewerLog.h"
#include "text/Cp932.h"

class CaptionPageTest : public QObject
{
    Q_OBJECT

private slots:
    void captionsAreReadAsTyped()
    {
        CaptionPageStyle style;
        style.fontSize = "7";
        style.textColour = Qt::white;
        style.background = QColor(0, 0, 128);
        // Entry 0 belongs to code `1, while `0 goes back to the text colour, as the white font tag
        // below shows.
        style.palette[0] = Qt::red;
        style.codes = true;
        CodeState codes;
        const QString page =
            captionPage(style, {"", "%s & <b>100%</b>", "`rきょう`s今日", "`1赤`0白 チ1`a"}, codes).join("|");
        QCOMPARE(page, QString("<html><head><meta http-equiv=\"Refresh\" content=\"1\">"
                               "<title>①Refreshリロード</title></head>|"
                               "<body bgcolor=\"#000080\" text=\"#FFFFFF\">|<font size=7>|%s|<br>|"
                               "%s &amp; &lt;b&gt;100%&lt;/b&gt;<br>|（きょう）今日<br>|"
                               "<font color=\"#FF0000\">赤<font color=\"#FFFFFF\">白 チ1<br>|"
                               "</font></body></html> "));

        // A colour that began further up still holds; only the display's own codes are hidden.
        codes.colour = '1';
        style.codes = false;
        style.script = "<head>%s\n%s\n</head>";
        const QStringList later = captionPage(style, {"`ls"}, codes);
        QCOMPARE(later.mid(0, 4), QStringList({"<html>", "<head>%s", "%s", "</head>"}));
        QCOMPARE(later[7], QString("<font color=\"#FF0000\">`ls<br>"));
    }

    void oneViewerGetsAMessage()
    {
        const QStringList page{"%s", "%s", "%s<br>"};
        // Of the lines that are just %s the second takes the message. The first, and a %s within a
        // longer line, go out as they stand. Without a message an empty line remains.
        QCOMPARE(pageBytes(page, {}), toCp932("%s\r\n\r\n%s<br>"));
        QCOMPARE(pageBytes(page, "1<2"),
                 toCp932("%s\r\n<font color=\"#ff0000\">1&lt;2</font><br>\r\n%s<br>"));
    }

    void requestsAreRead()
    {
        // The message is all that follows the question mark, & included, and its CR LF becomes one
        // space. A header line without a colon is passed over, and the last one needs no line end.
        const auto request = HttpRequest::parse("GET /any/page?%E3%81%AF%E3%81%84&A%0D%0AB HTTP/1.1\r\n"
                                                "Host: 10.0.0.1\r\nIF-None-Match: \"a\"\r\nReferer: x\r\n"
                                                "nonsense\r\nAuthorization: Basic bmFtZTphOmI=");
        QVERIFY(request);
        QCOMPARE(request->path, QByteArray("/any/page"));
        QCOMPARE(request->message, QString("はい&A B"));
        QCOMPARE(request->tags, QByteArray("\"a\""));
        QVERIFY(request->asksAgain && !request->headOnly);
        // Split at the first colon only, so a password can contain one.
        QCOMPARE(request->name + '|' + request->password, QString("name|a:b"));
        // The same word in CP932 bytes; the UTF-8 form above has to give the same text.
        QCOMPARE(HttpRequest::parse("GET /?%82%CD%82%A2 HTTP/1.0")->message, QString("はい"));
        for (const char *nonsense : {"", "GET", "GET / \r\n", "GET http://a/ HTTP/1.1", "\x16\x03\x01"})
            QVERIFY(!HttpRequest::parse(nonsense));
    }

    void aFullHallPushesNoMessageOut()
    {
        ViewerLog log("説明");
        QVERIFY(log.add("10.0.0.10", {}));
        QVERIFY(!log.add("10.0.0.10", {}));
        QVERIFY(log.add("10.0.0.10", "はい"));
        QVERIFY(log.add("10.0.0.11", "はい"));
        QVERIFY(!log.add("10.0.0.11", "はい"));
        QCOMPARE(log.text(), QString("説明\n10.0.0.10\n10.0.0.10/はい\n10.0.0.11/はい"));
        for (int i = 100; i < 250; ++i)
            log.add(QString("10.0.0.%1").arg(i), {});
        // Fifteen lines at most, however many visitors come.
        QCOMPARE(log.text().count('\n'), 14);
        log.add("10.0.0.12", "もう少し");
        // A message that finds the log full pushes out the heading and the visits without a
        // message, not other messages.
        QCOMPARE(log.text(), QString("10.0.0.10/はい\n10.0.0.11/はい\n10.0.0.12/もう少し"));
        for (int i = 0; i < 100; ++i)
            log.add("10.0.0.13", QString::number(i) + QString(10000, 'a'));
        // Three of fifteen lines belong to others, which leaves twelve, 88 to 99: a busy viewer
        // pushes out just their own messages. Long ones are also cut, or the text would be far
        // over 5000.
        QVERIFY(log.text().size() < 5000);
        QVERIFY(log.text().startsWith("10.0.0.10/はい\n10.0.0.11/はい\n10.0.0.12/もう少し\n10.0.0.13/88a"));
    }
};

VARNEL_TEST(CaptionPageTest)
#include "CaptionPageTest.moc"
