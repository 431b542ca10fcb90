/*
 * Checks that a PageView loads style sheets and pictures from the program folder and from nowhere
 * else, and that it finds the character code of a page by itself. Each test points the program
 * folder at a temporary directory before the view loads anything.
 */
#include "TestMain.h"

#include "controls/PageView.h"
#include "platform/ProgramFolder.h"
#include "text/TextFile.h"

class PageViewTest : public QObject
{
    Q_OBJECT

private slots:
    void aPageOpensOnlyFilesOfTheProgram()
    {
        const QTemporaryDir here, elsewhere;
        setProgramFolder(here.path());
        // Both files have the same name and content, so only their folder can make the difference.
        const QString inside = here.filePath("a.css");
        const QString outside = elsewhere.filePath("a.css");
        QVERIFY(saveLines(inside, {"a"}) && saveLines(outside, {"a"}));
        const PageView view;
        const auto opened = [&view](const QString &file) {
            return view.document()
                ->resource(QTextDocument::StyleSheetResource, QUrl::fromLocalFile(file))
                .toByteArray();
        };
        // saveLines() ends the line with CR LF, hence the two extra bytes.
        QCOMPARE(opened(inside), QByteArray("a\r\n"));
        QCOMPARE(opened(outside), QByteArray());
    }

    void aPageShowsOnlyPicturesOfTheProgram()
    {
        const QTemporaryDir here, elsewhere;
        setProgramFolder(here.path());
        QImage red(50, 50, QImage::Format_RGB32);
        red.fill(Qt::red);
        const QString outside = elsewhere.filePath("a.png");
        QVERIFY(red.save(here.filePath("a.png")) && red.save(outside));
        const auto isRed = [](const QString &page) {
            PageView view;
            view.showPage(page.toUtf8());
            // The point (20, 20) lies within the 50 by 50 picture even after the page margin.
            return view.grab().toImage().pixelColor(20, 20) == Qt::red;
        };
        QVERIFY(isRed("<img src='a.png'>"));
        // The outside picture is refused both as a bare path and as a file URL.
        QVERIFY(!isRed("<img src='" + outside + "'>"));
        QVERIFY(!isRed("<img src='" + QUrl::fromLocalFile(outside).toString() + "'>"));
        // A background picture that cannot be loaded must not take the background colour with it.
        QVERIFY(isRed("<body bgcolor=red background='missing.png'>"));
    }

    void aPageNeedNotNameItsCode()
    {
        const QTemporaryDir here;
        setProgramFolder(here.path());
        QVERIFY(saveLines(here.filePath("a.htm"), {"<p>休憩中</p>"}));
        PageView view;
        view.setSource(QUrl::fromLocalFile(here.filePath("a.htm")));
        QCOMPARE(view.toPlainText(), "休憩中");
        view.showPage("<p>café</p>");
        QCOMPARE(view.toPlainText(), "café");
        // A code named in the page is obeyed: these bytes are not valid UTF-8.
        view.showPage("<meta charset=\"euc-jp\"><p>\xB5\xD9\xB7\xC6</p>");
        QCOMPARE(view.toPlainText(), "休憩");
    }
};

VARNEL_TEST(PageViewTest)
#include "PageViewTest.moc"
