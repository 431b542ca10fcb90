#include "WholeProgram.h"

#include "correction/CorrectorWatch.h"
#include "correction/Kakunin.h"
#include "correction/Palette.h"
#include "correction/PaletteLines.h"
#include "correction/Shusei_moni.h"
#include "input/Input.h"

#include <QToolTip>

/// A corrector at 10.0.0.1 gets the lines of the typist at 10.0.0.5.
class PaletteTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<WholeProgram> team;
    // Datagrams already fetched from the team but not yet asked for by their port.
    QStringList sent;

    // Boxes are numbered from 1, as in the datagrams, but the list starts at 0.
    static InputBox *box(int number) { return Fkakunin->boxes().at(number - 1); }
    // Sets all six boxes; those without a text in the list are emptied.
    static void fill(const QStringList &texts)
    {
        for (int number = 1; number <= 6; ++number)
            box(number)->setText(texts.value(number - 1));
    }
    // The six texts joined by slashes, so three lines in the first boxes read "A/B/C///".
    static QString boxes()
    {
        QStringList texts;
        for (const InputBox *each : Fkakunin->boxes())
            texts.append(each->text());
        return texts.join('/');
    }
    static void press(int number, Qt::Key key, Qt::KeyboardModifiers modifiers = {})
    {
        QTest::keyClick(box(number), key, modifiers);
    }
    // Puts text under conversion into a box without committing it.
    static void convert(int number, const QString &text)
    {
        QInputMethodEvent step(text, {});
        QApplication::sendEvent(box(number), &step);
    }
    // Returns what went to PC5 on this port since it was last asked for, without the address.
    // Fetching empties the team's own record, so datagrams for other ports are kept in sent.
    // Calling it and ignoring the result clears the port before the next step.
    QStringList takeSent(int port)
    {
        sent += team->takeSent();
        const QString start = QString("10.0.0.5:%1 ").arg(port);
        QStringList texts = sent.filter(start).replaceInStrings(start, "");
        sent.removeIf([&start](const QString &datagram) { return datagram.startsWith(start); });
        return texts;
    }

private slots:
    void init()
    {
        team = std::make_unique<WholeProgram>();
        team->addMember(1, "10.0.0.5", "PC5");
        Fkakunin->show();
    }
    // Leftover datagrams would otherwise be counted in the next test.
    void cleanup()
    {
        team.reset();
        sent.clear();
    }

    void linesComeInAndGoOutCorrected()
    {
        // The line break takes no box of its own.
        for (const char *line : {"一", "$改行$", "二", "三"})
            team->hear(Service::Palette, line);
        QCOMPARE(boxes(), "一/二/三///");
        QTest::keyClicks(box(1), "a");
        // Each Enter sends box 1 and moves the rest up, so the second one sends what had been in
        // box 2.
        press(1, Qt::Key_Return);
        press(1, Qt::Key_Return);
        QCOMPARE(takeSent(6711), QStringList({"一a", "二"}));
        QVERIFY(team->shown().endsWith("一a二◆\r\n"));
        QCOMPARE(boxes(), "三/////");
    }

    void boxesMoveUp()
    {
        fill({"A", "B", "", "D", "E", "F"});
        press(2, Qt::Key_Return);
        // An empty box moves up like a full one: the gap from box 3 is now box 2.
        QCOMPARE(boxes(), "A//D/E/F/");
        fill({"A", "B", "C", "D", "E", "F"});
        press(6, Qt::Key_Escape);
        press(2, Qt::Key_Escape);
        // Escape drops F and B unsent, and the boxes behind them close up.
        QCOMPARE(boxes(), "A/C/D/E//");
        orvo2e->CheckBox30->setChecked(true); // "ﾊﾟﾚｯﾄ連動"
        press(2, Qt::Key_Return);
        // With linked palettes a sent box is only emptied and nothing moves, so box numbers keep
        // their meaning for the other correctors.
        QCOMPARE(boxes(), "A//D/E//");
    }

    void noLineIsLostWhenAllBoxesAreFull()
    {
        // The 250 letters leave room for "ggg" behind them, which makes 253, but not for "hhhh".
        // "i" must then wait as well, or it would overtake the earlier line.
        fill({"A", "B", "C", "D", "E", QString(250, 'F')});
        team->hear(Service::Palette, "ggg");
        // Clears the port, so that what is found next can only be the answer to "hhhh".
        takeSent(6732);
        team->hear(Service::Palette, "hhhh");
        QVERIFY(!takeSent(6732).isEmpty()); // the corrector's PC is there
        team->hear(Service::Palette, "i");
        QVERIFY(box(6)->text().endsWith("Fggg"));
        QCOMPARE(box(6)->textCursor().position(), 250); // whoever writes there goes on
        QVERIFY(team->messages().contains("hhhh"));
        const QStringList told = takeSent(6727); // the writer learns of it, once
        QVERIFY(told.size() == 1 && told[0].contains("PC5の文は枠が空くまで待っています。"));
        QVERIFY(!told[0].startsWith(u'\'')); // that would be for input groups alone
        for (int sent = 0; sent < 3; ++sent)
            press(1, Qt::Key_Return);
        // Three Enters free three boxes, and the waiting lines follow in the order they came.
        QCOMPARE(boxes(), "D/E/" + QString(250, 'F') + "ggg/hhhh/i/");
    }

    void noLineSlipsIntoWhatTheCorrectorWrites()
    {
        team->hear(Service::Palette, "一");
        press(1, Qt::Key_Backspace);
        // Box 1 is empty but the corrector has just worked in it, so the line goes to box 2.
        team->hear(Service::Palette, "二");
        QTest::keyClicks(box(1), "a");
        QCOMPARE(boxes(), "a/二////");
        press(1, Qt::Key_Return);
        // Once its text was sent and the line that moved up dropped, box 1 is free for new lines
        // again.
        press(1, Qt::Key_Escape);
        team->hear(Service::Palette, "三");
        QCOMPARE(boxes(), "三/////");

        fill({"A", "B", "C", "D", "E", "F"});
        convert(6, "へんかん");
        team->hear(Service::Palette, "四");
        // The new line goes behind the conversion, which keeps its place after the F.
        QCOMPARE(box(6)->textWithConversion(), "Fへんかん四");
        QCOMPARE(box(6)->document()->firstBlock().layout()->preeditAreaPosition(), 1);
    }

    void theEnterOfALostConversionSendsNothing()
    {
        orvo2e->CheckBox30->setChecked(true); // "ﾊﾟﾚｯﾄ連動"
        convert(1, "へんかん");
        // The text from the other palette replaces box 1 and ends the conversion there without the
        // corrector's doing.
        team->hear(Service::PaletteLink, "1,直している途");
        // This Enter was meant for the conversion, so it must not send a text the corrector has
        // not seen; the next one does.
        press(1, Qt::Key_Return);
        QVERIFY(takeSent(6711).isEmpty());
        press(1, Qt::Key_Return);
        QCOMPARE(takeSent(6711), QStringList("直している途"));
    }

    void aTypistLearnsThatTheCorrectorIsGone()
    {
        team->addMember(2, "10.0.0.6", "PC6");
        orvo2e->CheckBox21->setChecked(true); // "入力をパレットに送信する"
        Timer &silence = Fshusei_moni->watch->silence;
        orvo2e->input->SendCaption("一");
        // The wait as it is before anything has been heard back.
        const int unheard = silence.interval();
        team->hear(Service::Display, "一"); // corrected elsewhere than in a palette
        QVERIFY(!silence.isRunning());

        orvo2e->input->SendCaption("二");
        team->hear(Service::PaletteMonitor, "1,二");
        // An empty caption is a mere line break and starts no wait.
        orvo2e->input->SendCaption({});
        QVERIFY(!silence.isRunning());

        orvo2e->input->SendCaption("三");
        team->hear(Service::Display, "もう直接送っている人の文", "10.0.0.6");
        // A line from someone else is no answer to "三", so the wait goes on; it is now shorter
        // than the first one.
        QVERIFY(silence.isRunning() && silence.interval() < unheard);
        emit silence.timeout();
        QVERIFY(team->messages().contains("「入力をパレットに送信する」のチェックを外し"));
        // The typist is only warned; the line is not sent to the display on its own.
        QVERIFY(takeSent(6711).isEmpty());
    }

    void writersLearnThatThePaletteHasClosed()
    {
        const auto told = [this] { return takeSent(6727).filter("修正終了").size(); };
        Fkakunin->close();
        QCOMPARE(told(), 0); // nobody has written
        Fkakunin->show();
        team->hear(Service::Palette, "一");
        Fkakunin->close();
        QCOMPARE(told(), 1);
    }

    void writersLearnThatNoLinkedPaletteTakesTheirLines()
    {
        orvo2e->CheckBox30->setChecked(true); // "ﾊﾟﾚｯﾄ連動"
        // Runs while a line that this palette does not take itself has yet to turn up in a linked
        // one.
        Timer &wait = Fkakunin->lines->linkWait;
        team->hear(Service::Palette, "一");
        QVERIFY(wait.isRunning());
        team->hear(Service::PaletteLink, "1,一");
        QVERIFY(!wait.isRunning());

        team->hear(Service::Palette, "二");
        emit wait.timeout();
        team->hear(Service::Palette, "三");
        emit wait.timeout();
        // Two lines went untaken, but the writer is told just once.
        QCOMPARE(takeSent(6727).filter("修正不可").size(), 1);
    }

    void linesThatWaitComeInWhereTheOtherCorrectorSentOne()
    {
        for (QCheckBox *option : {orvo2e->CheckBox30, orvo2e->CheckBox31}) // "ﾊﾟﾚｯﾄ連動", "連動時の主修正者"
            option->setChecked(true);
        fill({"A", "B", "C", "D", "E", QString(253, 'F')});
        team->hear(Service::Palette, "g");
        // The other corrector empties box 2, and the waiting line goes there instead of to the
        // end. It need not happen at once, hence the repeated check, and the others are then told
        // of it.
        team->hear(Service::PaletteLink, "2,");
        QTRY_COMPARE(box(2)->text(), "g");
        QVERIFY(takeSent(6717).endsWith("2,g"));
    }

    void linesThatAreTooLongStay()
    {
        // 257 characters are too many to send; the text has to stay in its box, not get lost or
        // land in the input.
        fill({QString(257, u'長'), "B"});
        press(1, Qt::Key_Return);
        QCOMPARE(box(1)->text(), QString(257, u'長'));
        QVERIFY(takeSent(6711).isEmpty());
        QCOMPARE(orvo2e->RichEdit1->text(), "");
    }

    void theOtherCorrectorsWatch()
    {
        orvo2e->CheckBox30->setChecked(true); // "ﾊﾟﾚｯﾄ連動"
        takeSent(6732);
        QTest::keyClicks(box(2), "a");
        press(2, Qt::Key_Backspace);
        // Port 6732 marks an emptied box with ●消去●, whereas the linked palettes on 6717 get a
        // plain empty text.
        QCOMPARE(takeSent(6732), QStringList({"2,a", "2,a", "2,", "2,●消去●"}));
        QCOMPARE(takeSent(6717), QStringList({"2,a", "2,a", "2,", "2,"}));
        // What came from the others does not go back to them.
        team->hear(Service::PaletteLink, "3,漢字,と,カンマ");
        // Only the first comma ends the box number, so the commas above stay in the text. Without
        // a number from 1 to 6 a message changes nothing.
        for (const char *nothing : {"", "7,x", ",x"})
            team->hear(Service::PaletteLink, nothing);
        QCOMPARE(boxes(), "//漢字,と,カンマ///");
        QVERIFY(takeSent(6717).isEmpty());
        // Only the first corrector gets lines.
        team->hear(Service::Palette, "一");
        orvo2e->CheckBox31->setChecked(true); // "連動時の主修正者"
        team->hear(Service::Palette, "二");
        QCOMPARE(boxes(), "二//漢字,と,カンマ///");
    }

    void theMonitorShowsAPaletteElsewhere()
    {
        const auto lines = [] { return Fshusei_moni->RichEdit1->toPlainText().replace('\n', '/'); };
        orvo2e->CheckBox21->setChecked(true); // "入力をパレットに送信する"
        team->hear(Service::PaletteMonitor, "2,見えない");
        Fshusei_moni->show();
        for (const char *text : {"1,一,二", "6,●消去●", "3", "0,x", "7,x", ",x", "", "x"})
            team->hear(Service::PaletteMonitor, text);
        QCOMPARE(lines(), "一,二/2//4/5/●消去●");
        orvo2e->CheckBox42->setChecked(true); // "通信を暗号化する。→パスワード"
        team->hear(Service::PaletteMonitor, "1,別のパスワード");
        // With encryption on, a message that does not fit the password leaves the lines as they
        // were.
        QCOMPARE(lines(), "一,二/2//4/5/●消去●");
    }

    void linesCanGoElsewhere()
    {
        Fkakunin->hide();
        // A hidden palette takes no line unless one of the options below gives it another way.
        team->hear(Service::Palette, "一");
        QCOMPARE(boxes(), "/////");
        orvo2e->CheckBox123->setChecked(true); // "入力部カーソル位置に挿入"
        orvo2e->RichEdit1->setText("ab");
        orvo2e->RichEdit1->setCaret(1);
        team->hear(Service::Palette, "一");
        QCOMPARE(orvo2e->RichEdit1->text(), "a一b");
        // The typist's PC still gets an answer, although no palette is open.
        QVERIFY(!takeSent(6732).isEmpty());
        orvo2e->CheckBox123->setChecked(false);
        orvo2e->CheckBox122->setChecked(true); // "パレット受信文を直接表示する"
        orvo2e->CheckBox61->setChecked(true);  // "全角「。」「、」「？」で表示する。"
        team->hear(Service::Palette, "二、");
        QCOMPARE(takeSent(6711), QStringList("二、"));
        orvo2e->CheckBox42->setChecked(true); // "通信を暗号化する。→パスワード"
        orvo2e->RichEdit1->setText("下書き");
        team->hear(Service::Palette, "別のパスワード");
        // A line that cannot be deciphered must not disturb the draft either.
        QCOMPARE(orvo2e->RichEdit1->text(), "下書き");
    }

    void aCorrectorFollowsTheDisplay()
    {
        orvo2e->CheckBox101->setChecked(true); // "遠隔フォロー用に表示文を入れる"
        fill({"A", "B", "C", "D", "E", "F"});
        team->hear(Service::Display, "g");
        team->hear(Service::Display, "$改行$");
        // With all boxes full, a displayed line pushes out the oldest, A; the line break pushes
        // out nothing.
        QCOMPARE(boxes(), "B/C/D/E/F/g");
        orvo2e->CheckBox99->setChecked(true); // "表示落ち防止(全員)"
        press(1, Qt::Key_Return);
        // B is sent from box 1 and comes back at the end as a displayed line.
        QCOMPARE(boxes(), "C/D/E/F/g/B");
    }

    void theKeysOfOtherBoxesWorkToo()
    {
        press(1, Qt::Key_F9);
        QVERIFY(QToolTip::text().contains("戻せる文がありません"));
        press(1, Qt::Key_F8);
        QCOMPARE(box(1)->text(), "「」");
        orvo2e->input->SendCaption("誤り");
        orvo2e->RichEdit1->setText("下書き");
        press(2, Qt::Key_F9);
        // F9 brings the caption back into the box where it was pressed, and the draft in the main
        // input stays.
        QCOMPARE(boxes(), "「」/誤り////");
        QCOMPARE(orvo2e->RichEdit1->text(), "下書き");
        takeSent(6711);
        press(2, Qt::Key_F12);
        QCOMPARE(takeSent(6711), QStringList("$改行$"));

        Fkakunin->CheckBox1->setChecked(true); // "Ctrl+abefkショートカットキー"
        // The menu gives up its shortcut, so that the key can reach the boxes; unticking gives it
        // back.
        QVERIFY(orvo2e->hkeyslidee1->shortcut().isEmpty());
        box(3)->setText("一二三");
        // A goes to the start, F one character on, and K cuts the rest, "二三", which V then puts
        // back.
        press(3, Qt::Key_A, Qt::ControlModifier);
        press(3, Qt::Key_F, Qt::ControlModifier);
        press(3, Qt::Key_K, Qt::ControlModifier);
        QCOMPARE(box(3)->text(), "一");
        press(3, Qt::Key_V, Qt::ControlModifier);
        QCOMPARE(box(3)->text(), "一二三");
        Fkakunin->CheckBox1->setChecked(false);
        QCOMPARE(orvo2e->hkeyslidee1->shortcut(), QKeySequence("Ctrl+E"));
    }
};

VARNEL_TEST(PaletteTest)
#include "PaletteTest.moc"
