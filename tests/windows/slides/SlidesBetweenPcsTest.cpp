/*
 * Feeds one PC protocol lines as if other PCs had sent them, and mostly judges the result by one
 * pixel near the corner of the stage's picture. Lines gather into a page per sender until "$set$"
 * completes it and puts it on the screen; a caption shown later takes the screen back. Every test
 * builds its WholeProgram first, because the forms it uses are reached through globals. The last
 * test goes the other way and compares what the program sends to its members.
 */
#include "WholeProgram.h"

#include "platform/ProgramFolder.h"
#include "settings/Settings.h"
#include "slides/SlideDisplay.h"
#include "slides/SlideLink.h"
#include "slides/Slide_mae_qb.h"
#include "stage/Sub_disp.h"

class SlidesBetweenPcsTest : public QObject
{
    Q_OBJECT

    QTemporaryDir folder;

    static void hear(const QStringList &lines, const QString &sender = "10.0.0.5")
    {
        for (const QString &line : lines)
            WholeProgram::hear(Service::Slide, line, sender);
        // Lets pending events run once, so that callers can look at the picture straight after
        // hear().
        QTest::qWait(0);
    }

    // A point just inside the edge shows the background: that of the slide while one is up,
    // otherwise that of the captions.
    static QColor corner() { return orvo2e->stage->screen.picture().pixelColor(1, 1); }

private slots:
    // One temporary directory serves the whole class, so a file that one test leaves there is
    // still present in the next.
    void init() { setProgramFolder(folder.path()); }

    void strangersHideNoCaptions()
    {
        const WholeProgram program;
        program.addMember(1, "10.0.0.5", "PC5");
        memberSlot(1).enabled->setChecked(
            false); // "仲間": it gets nothing from here, and still belongs to the team
        // The same two lines come first from a PC that is no member and then from the member in
        // slot 1. Only the sender differs, so the sender must be what decides.
        hear({"-,clRed", "$set$"}, "10.0.0.66");
        QVERIFY(corner() != Qt::red);
        hear({"-,clRed", "$set$"});
        QCOMPARE(corner(), Qt::red);
    }

    void slidesTakeThePlaceOfCaptionsAndGiveItBack()
    {
        const WholeProgram program;
        const Stage &stage = *orvo2e->stage;
        orvo2e->stage->setColours(Qt::white, Qt::darkBlue);
        hear({"-表題,clWhite,,,,,,,,,,,,,,,", "講演,20,20,36,clRed,,,,,,"});
        QCOMPARE(corner(), Qt::darkBlue); // it isn't complete yet
        // Another PC's page gets its own lines only.
        hear({"-二,255,,,,,,,,,,,,,,,", "$set$"}, "10.0.0.6");
        // A colour may also be given as a number: 255 has only its lowest byte set, and that byte
        // is red here.
        QCOMPARE(corner(), Qt::red);
        // The page begun before the other PC's page was kept for its sender, so a lone "$set$" is
        // enough to show it in white.
        hear({"$set$"});
        QCOMPARE(corner(), Qt::white);
        QCOMPARE(stage.screen.picture(), Fsub_disp->Image2->image());

        // Neither an option nor another size paints captions over it.
        orvo2e->resize(700, 500);
        orvo2e->CheckBox_qb_9->toggle();
        orvo2e->stage->RedrawDisplay();
        QTest::qWait(0);
        QCOMPARE(corner(), Qt::white);

        orvo2e->stage->ShowCaptionLine({"字幕", 1, CaptionSource::lan});
        QTest::qWait(0);
        QVERIFY(stage.screen.shows(stage.captions));
        QCOMPARE(corner(), Qt::darkBlue);
    }

    void whatIsSetDuringASlideHoldsForTheCaptions()
    {
        const WholeProgram program;
        hear({"-表題,clWhite,,,,,,,,,,,,,,,", "$set$"});
        QCOMPARE(corner(), Qt::white);
        // The new colours are set while the slide covers the captions. The next caption has to
        // appear on red, not on the background from before the slide.
        orvo2e->stage->setColours(Qt::white, Qt::red);
        orvo2e->stage->ShowCaptionLine({"字幕", 1, CaptionSource::lan});
        QTest::qWait(0);
        QCOMPARE(corner(), Qt::red);
    }

    void aBadPageChangesLittle()
    {
        const WholeProgram program;
        orvo2e->stage->setColours(Qt::white, Qt::darkBlue);
        // The picture lies one level above the program folder, so "../outside.jpg" in the pages
        // below names a file that does exist.
        QImage(9, 9, QImage::Format_RGB32).save(QFileInfo(folder.path()).path() + "/outside.jpg");
        const QStringList own = F_slide_mae_qb->roll.lines();
        const auto notices = [&program] { return program.messages().count("スライド"); };

        // Whoever reads captions goes on reading them.
        int told = int(notices());
        for (const char *page : {"-,CLWHITE", "-,clWhite,,左", "-,clWhite,,,,1.5", "a,20,20"}) {
            hear({page, "文,20,20", "$set$"});
            QCOMPARE(corner(), Qt::darkBlue);
            // The limit rises by one with each page, because told is incremented before the
            // comparison. Starting from 2 notices, at most 3 may stand after the first page and 6
            // after the fourth, although every page has three lines.
            QVERIFY(notices() <= ++told);
        }
        hear({"$set$"});
        // A good first line and a proper end don't help a page with 501 lines of text: it isn't
        // shown.
        hear(QStringList("-,clWhite") + QStringList(501, "文") + QStringList("$set$"));
        QCOMPARE(corner(), Qt::darkBlue);

        hear({"-,clWhite,../outside.jpg,,,99999999,-7" + QString(30, u','), "../outside.jpg,0,0,,,,,,50,50",
              "文,0,x", "-3度", "$set$"});
        QCOMPARE(corner(), Qt::darkBlue); // "-3度" began another page, which erases nothing
        // The same page without "-3度" is shown. Numbers out of range, an "x" in place of a number
        // and 30 surplus commas don't stop it.
        hear({"-,clWhite,../outside.jpg,,,99999999,-7" + QString(30, u','), "../outside.jpg,0,0,,,,,,50,50",
              "文,0,x", "$set$"});
        QCOMPARE(corner(), Qt::white);
        QCOMPARE(F_slide_mae_qb->roll.lines(), own);
        QFile::remove(QFileInfo(folder.path()).path() + "/outside.jpg");
    }

    void aPageGoesToAllMembersOrToNobody()
    {
        WholeProgram program;
        program.addMember(1, "10.0.0.5", "甲");
        program.addMember(2, "10.0.0.6", "乙");
        // Takes away whatever was sent so far, so that the list below needs to hold the page
        // alone.
        program.takeSent();
        F_slide_mae_qb->link->send({"-表題,", {"文,20", ""}});
        // A line goes to both members before the next line follows, so their pages grow in step.
        // The empty line travels as a full-width space, and "$set$" is added by send() itself.
        const QStringList expected{"10.0.0.5:6733 -表題,", "10.0.0.6:6733 -表題,", "10.0.0.5:6733 文,20",
                                   "10.0.0.6:6733 文,20",  "10.0.0.5:6733 　",     "10.0.0.6:6733 　",
                                   "10.0.0.5:6733 $set$",  "10.0.0.6:6733 $set$"};
        QCOMPARE(program.takeSent(), expected);
        orvo2e->CheckBox42->setChecked(true); // "通信を暗号化する。"
        F_slide_mae_qb->link->send({"-表題,clRed", {}});
        // Plays the encrypted lines for the first member back into this same program. The filter
        // keeps one copy of each line, and section() cuts off the destination before the first
        // space.
        for (const QString &sent : program.takeSent().filter("10.0.0.5"))
            WholeProgram::hear(Service::Slide, sent.section(u' ', 1));
        QTest::qWait(0);
        QCOMPARE(corner(), Qt::red);
        F_slide_mae_qb->link->send({"-表題,", {QString(1501, u'a')}});
        // One line of 1501 letters holds back the whole page: not even its title line goes out, or
        // members would be left with half a page.
        QVERIFY(program.takeSent().isEmpty() && program.messages().contains("長すぎる"));
    }
};

VARNEL_TEST(SlidesBetweenPcsTest)
#include "SlidesBetweenPcsTest.moc"
