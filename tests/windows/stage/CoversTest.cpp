/*
 * Serves web pages from a small local server to the cover window, and checks that a page whose
 * layout takes too long is given up with a notice. The server answers with whatever text is in
 * page at that moment, and ticking the option again makes the program fetch it. An ordinary page
 * chosen afterwards must still appear.
 */
#include "WholeProgram.h"

#include "controls/PageView.h"
#include "stage/Cover_2nd.h"

#include <QTcpServer>
#include <QTcpSocket>

class CoversTest : public QObject
{
    Q_OBJECT

private slots:
    void aPageThatNobodyCanLayOutIsRefused()
    {
        const WholeProgram program;
        QTcpServer server;
        QVERIFY(server.listen(QHostAddress::LocalHost));
        QByteArray page;
        connect(&server, &QTcpServer::newConnection, &server, [&] {
            QTcpSocket *viewer = server.nextPendingConnection();
            connect(viewer, &QTcpSocket::readyRead, viewer, [&, viewer] {
                viewer->write("HTTP/1.0 200 OK\r\n\r\n" + page);
                // The header gives no length, so under HTTP/1.0 closing the connection is what
                // marks the end of the page.
                viewer->disconnectFromHost();
            });
        });
        orvo2e->Edit_qb_16->setText(QString("http://127.0.0.1:%1/").arg(server.serverPort()));
        const auto choose = [&page](const QByteArray &text) {
            // An old notice would make isRefused() true for the new page.
            F_msg_box->Button3->click(); // empties it
            // Must be set before the option is ticked, since the tick starts the request.
            page = text;
            orvo2e->CheckBox_qb_20->setChecked(false);
            orvo2e->CheckBox_qb_20->setChecked(true);
        };
        const auto isRefused = [] {
            return WholeProgram::messages().contains("ページを読み込めませんでした。");
        };
        const auto shown = [] { return Fcover_2nd->CppWebBrowser1->toPlainText(); };

        const QByteArray outOfSight = QByteArray("<p>x").repeated(10000);
        // No table is closed, so all 28 lie inside one another, below 10000 paragraphs.
        const QByteArray tables = outOfSight + QByteArray("<table><tr><td>").repeated(28);
        const QByteArray linesOnOneAnother =
            "<p style='font-size:300px; line-height:0.01%'>" + QByteArray("MMMM<br>").repeated(12000);
        for (const QByteArray &endless : {tables, linesOnOneAnother}) {
            choose(endless);
            QTRY_VERIFY_WITH_TIMEOUT(isRefused(), 30000);
            QCOMPARE(shown(), "");
        }
        choose(tables);
        // The slow page is replaced while it is still being worked on. Its refusal must not arrive
        // later and be taken for that of the new page.
        QTest::qWait(100); // it is being tried
        choose("<p>休憩中");
        QTRY_COMPARE(shown(), "休憩中");
        QVERIFY(!isRefused());
    }
};

VARNEL_TEST(CoversTest)
#include "CoversTest.moc"
