/*
 * Types, converts and presses keys in an input box, then compares what the member was sent, what
 * the display shows and what stays in the box. The tests are registered once for each of three
 * boxes, and a few of them look at the box first because it behaves differently there. init builds
 * the program anew and only then looks up the box, since the boxes belong to its windows.
 * Captions, monitor lines and display commands go to different ports; takeSent tells them apart
 * and keeps the rest for a later call. Timers are fired by emitting their signal, so no test waits
 * for them to run out.
 */
#include "WholeProgram.h"

#include "app/ExitFiles.h"
#include "controls/Messages.h"
#include "input/Fkey_memo_qa.h"
#include "input/Input.h"
#include "input/InputOptions.h"
#include "input/Sub_input_qa.h"
#include "platform/ProgramFolder.h"
#include "text/LogCipher.h"
#include "text/TextFile.h"

#include <QClipboard>
#include <QInputMethodEvent>

/// An operator at 10.0.0.1 with one member at 10.0.0.2; what the member gets is kept instead of sent.
/// What one box can, the others can too.
class InputTest : public QObject
{
    Q_OBJECT

    InputBox *(*find)();
    std::unique_ptr<WholeProgram> team;
    // Datagrams fetched from team but not yet asked for, of whatever port.
    QStringList sent;
    // Belongs to a window of team, so it is valid from init until cleanup.
    InputBox *box = nullptr;

    /// Texts to a port of the member since the last call; "|" stands for the line break on the display.
    QStringList takeSent(int port)
    {
        // team forgets what it hands out, so new datagrams are added to those left over; asking
        // for one port then loses nothing of another.
        sent += team->takeSent();
        const QString start = QString("10.0.0.2:%1 ").arg(port);
        QStringList texts;
        for (const QString &datagram : sent.filter(start))
            texts += datagram.mid(start.size()).replace("$改行$", "|");
        sent.removeIf([&start](const QString &datagram) { return datagram.startsWith(start); });
        return texts;
    }
    QStringList takeCaptions() { return takeSent(6711); }
    // Takes the first text since the last call, without the field before its first comma. Where
    // several steps have sent monitor lines, the older ones must be fetched beforehand.
    QString lastMonitorLine() { return takeSent(6721).value(0).section(',', 1); }

    void press(int key, Qt::KeyboardModifiers modifiers = {})
    {
        QTest::keyClick(box, static_cast<Qt::Key>(key), modifiers);
    }
    void type(const QString &text) { QTest::keyClicks(box, text); }
    // Replaces the whole text of the box, so whatever an earlier step left there is gone before
    // Return.
    void enter(const QString &text)
    {
        box->setText(text);
        press(Qt::Key_Return);
    }
    // Sends the event without any key, as happens with speech or a paste from an input method; an
    // empty preedit ends the conversion.
    void convert(const QString &preedit, const QString &commit = {})
    {
        QInputMethodEvent event(preedit, {});
        event.setCommitString(commit);
        QApplication::sendEvent(box, &event);
    }
    // Reads the first file that fits the pattern; a load that fails gives an empty list, which
    // then fails the comparison of the caller.
    static QStringList savedLines(const QString &pattern)
    {
        const QDir folder(ProgramFolder());
        return loadLines(folder.filePath(folder.entryList({pattern}).value(0))).value_or(QStringList());
    }
    static QString notices() { return F_msg_box->RichEdit1->toPlainText(); }
    static QString shown() { return orvo2e->stage->text().text(); }

public:
    // Takes a function instead of a box, because no box exists yet when the test object is made.
    explicit InputTest(InputBox *(*find)()) : find(find) {}

private slots:
    void init()
    {
        team = std::make_unique<WholeProgram>();
        team->addMember(1, "10.0.0.2", "表示");
        box = find();
        box->window()->show();
        box->window()->activateWindow();
        // Focus goes to a box only in an active window, so the test stops here if the window
        // doesn't become active.
        QVERIFY(QTest::qWaitForWindowActive(box->window()));
        box->setFocus();
        box->setText({});
    }
    void cleanup()
    {
        team.reset();
        // Otherwise leftovers of this test would be counted in the next one.
        sent.clear();
    }

    void enterSendsTheLine()
    {
        orvo2e->CheckBox85->setChecked(true); // "修正モードの入り切り"
        type("abc");
        // Puts a line break into the box instead of sending, so both lines go out as one caption.
        press(Qt::Key_Return, Qt::ControlModifier);
        type("d");
        press(Qt::Key_Return);
        QVERIFY(!orvo2e->CheckBox85->isChecked()); // whoever types no longer corrects
        // In an empty box Return sends a line break, the "|" below.
        press(Qt::Key_Return);
        QCOMPARE(takeCaptions(), QStringList({"abc\r\nd", "|"}));
        QCOMPARE(box->text(), "");
        QVERIFY(shown().contains("abc\r\nd"));
    }

    void aLineThatIsTooLongStays()
    {
        const QString line(256, u'漢');
        enter(line);
        QCOMPARE(takeCaptions(), QStringList(line));
        // 256 characters still go out; the "a" makes 257, which both sending keys refuse, leaving
        // the text as it was.
        const QString longLine = line + "a";
        for (const int key : {Qt::Key_Return, Qt::Key_F12}) {
            box->setText(longLine);
            press(key);
            QCOMPARE(box->text(), longLine);
            QVERIFY(takeCaptions().isEmpty());
        }
        QVERIFY(notices().contains("全角256字以上の文字を送ろうとした。"));

        // Whoever sends a long line by itself asks once, not at every key.
        orvo2e->CheckBox54->setChecked(true);
        // Return and F12 were refused before, so "b" brings the third notice; "c" must not bring a
        // fourth.
        type("b");
        type("c");
        QCOMPARE(box->text(), longLine + "bc");
        QVERIFY(notices().contains("（3回目）\n全角256字以上の文字を送ろうとした。"));
    }

    void sentencesGoOutOneByOne()
    {
        orvo2e->CheckBox64->setChecked(true);
        orvo2e->CheckBox110->setChecked(true);
        // A break follows each sentence end, but not かき, which has none, so the display line can
        // go on after it.
        enter("あいう。えお？かき");
        QCOMPARE(takeCaptions(), QStringList({"あいう。", "|", "えお？", "|", "かき"}));

        // A sentence that is too long stays with all that follows.
        const QString rest = QString(256, u'長') + "。終わり。";
        enter("短い。" + rest);
        QCOMPARE(takeCaptions(), QStringList({"短い。", "|"}));
        QCOMPARE(box->text(), rest);

        // Committed at once, with automatic sending, they still go one a caption.
        box->setText("");
        orvo2e->CheckBox61->setChecked(true);
        convert("", "あ。い。う");
        QCOMPARE(takeCaptions(), QStringList({"あ。", "|", "い。", "|", "う"}));
        QCOMPARE(box->text(), "");
    }

    void onlyTheTextBeforeTheCaretGoes()
    {
        orvo2e->CheckBox53->setChecked(true);
        box->setText("abcdef");
        box->setCaret(3);
        press(Qt::Key_F12);
        // F12 sends the line break first and the text after it, the other way round than a
        // sentence end does.
        QCOMPARE(takeCaptions(), QStringList({"|", "abc"}));
        QCOMPARE(box->text(), "def");
        QCOMPARE(box->textCursor().position(), 0);

        orvo2e->CheckBox64->setChecked(true);
        box->setText("一。二\n三。四");
        // The caret stands behind 二, just before the line break. That break is dropped, so the
        // rest begins with 三 and not with an empty line.
        box->setCaret(3);
        press(Qt::Key_Return);
        QCOMPARE(takeCaptions(), QStringList({"一。", "|", "二"}));
        QCOMPARE(box->text(), "三。四");

        // What stays is for the operator to finish, whatever sends lines by itself.
        orvo2e->CheckBox64->setChecked(false);
        box->setText("五、六、七");
        box->setCaret(2);
        orvo2e->CheckBox61->setChecked(true);
        press(Qt::Key_Return);
        QCOMPARE(takeCaptions(), QStringList("五、"));
        // The caret is at the start of the rest, so this removes 六. The change must not send the
        // rest either, though it still holds a 、.
        press(Qt::Key_Delete);
        QCOMPARE(box->text(), "、七");
        QVERIFY(takeCaptions().isEmpty());
    }

    void captionsFromElsewhereLeaveOtherBoxesAlone()
    {
        InputBox *other = Fsub_input_qa->RichEdit1;
        other->setText("サブ");
        Fsub_input_qa->show();
        other->activateWindow();
        other->setFocus();
        QTRY_VERIFY(other->hasFocus());
        // The recognised text is in the main box while the focus is in another; what is sent has
        // to come from the first and leave the second as it is.
        orvo2e->RichEdit1->setText("認識。した文。");
        orvo2e->CheckBox64->setChecked(true);
        QVERIFY(orvo2e->input->SendInputAutoBreak());
        QCOMPARE(takeCaptions(), QStringList({"認識。", "|", "した文。", "|"}));
        QCOMPARE(other->text(), "サブ");
    }

    void halfConvertedTextIsNeverSent()
    {
        for (QCheckBox *automatic : {orvo2e->CheckBox23, orvo2e->CheckBox54, orvo2e->CheckBox63})
            automatic->setChecked(true);
        orvo2e->show();
        orvo2e->activateWindow();
        box->setFocus();
        QTRY_VERIFY(box->hasFocus());
        // The team already sees on its monitor what is still being converted, while captions wait
        // until it is committed.
        convert("きょうは");
        QCOMPARE(lastMonitorLine(), "きょうは");
        press(Qt::Key_Return);
        // Neither Return nor the end of the waiting time may send text that the input method still
        // holds.
        emit orvo2e->input->warnings.patience.timeout();
        QVERIFY(takeCaptions().isEmpty());
        convert("", "今日は");
        QCOMPARE(takeCaptions(), QStringList("今日は"));

        // A word is committed while the next one is being converted: not all is committed text.
        convert("はれ", "明日は");
        QVERIFY(takeCaptions().isEmpty());
        convert("", "晴れ");
        QCOMPARE(takeCaptions(), QStringList("明日は晴れ"));
    }

    void linesSendThemselves()
    {
        orvo2e->CheckBox54->setChecked(true);
        // Full-width characters count 2 and half-width ones 1: 一 makes 2 and stays, 一二 makes 4 and
        // goes.
        orvo2e->Edit21->setText("4");
        convert("", "一");
        convert("", "二");
        QCOMPARE(takeCaptions(), QStringList("一二"));
        orvo2e->CheckBox54->setChecked(false);

        orvo2e->CheckBox63->setChecked(true);
        convert("", "三四");
        QCOMPARE(takeCaptions(), QStringList("三四"));
        // Who deletes is correcting, and so is who took a caption back.
        orvo2e->CheckBox63->setChecked(false);
        convert("", "五六");
        // Switched on after 五六 is in the box, so that the text is still there for Backspace to
        // work on.
        orvo2e->CheckBox63->setChecked(true);
        press(Qt::Key_Backspace);
        convert("", "七");
        // Shows that 七 did not send itself: an empty box would have made this Return send a "|" as
        // well.
        press(Qt::Key_Return);
        press(Qt::Key_F9);
        QCOMPARE(takeCaptions(), QStringList("五七"));
        QCOMPARE(box->text(), "五七");
        // The caption that F9 took back is in the box again, so 八 has to wait with it.
        convert("", "八");
        QVERIFY(takeCaptions().isEmpty());
    }

    void recognisedSpeechIsSentWhenItRests()
    {
        if (box != Fsub_input_qa->Memo1)
            return;
        Fsub_input_qa->CheckBox1->setChecked(true); // "確定で自動表示(ドラゴンスピーチ)"
        // The first tick after a piece doesn't send yet. Speech has to rest for one more tick
        // without a new piece, so a sentence spoken in parts stays together.
        for (const char *piece : {"本日は", "、晴", "れです"}) {
            convert("", piece);
            emit Fsub_input_qa->voiceRests.timeout();
            QVERIFY(takeCaptions().isEmpty());
        }
        orvo2e->input->SendAsTyped("他の文"); // another line that goes out doesn't hold it back
        // The second tick since れです, and so the one that sends.
        emit Fsub_input_qa->voiceRests.timeout();
        QCOMPARE(takeCaptions(), QStringList({"他の文", "本日は、晴れです"}));
        QCOMPARE(box->text(), "");
        convert("", "二");
        // The pieces above have left monitor lines of their own, so the last one is read here;
        // this also clears them for the check after the loop.
        QCOMPARE(takeSent(6721).last().section(',', 1), "二");
        for (int tick = 0; tick < 2; ++tick)
            emit Fsub_input_qa->voiceRests.timeout();
        QCOMPARE(lastMonitorLine(), "|");
    }

    void aWaitingLineWarns()
    {
        const auto isRed = [] { return orvo2e->Panel1->palette().color(QPalette::Window) == Qt::red; };
        orvo2e->CheckBox15->setChecked(true);
        type("a");
        // In milliseconds, thus 15 seconds.
        QCOMPARE(orvo2e->input->warnings.patience.interval(), 15000);
        emit orvo2e->input->warnings.patience.timeout();
        QVERIFY(isRed());
        press(Qt::Key_Return);
        // Once the line is gone, the colour and the timer have to go too, or the empty box would
        // warn.
        QVERIFY(!isRed() && !orvo2e->input->warnings.patience.isRunning());
        orvo2e->CheckBox23->setChecked(true);
        convert("い");
        QVERIFY(orvo2e->input->warnings.patience.isRunning());
        // The time runs out over い, which is then given up. That must not count against 一, which
        // would otherwise leave the box at once.
        emit orvo2e->input->warnings.patience.timeout();
        convert("");
        QVERIFY(!isRed());
        convert("", "一"); // is another line
        QCOMPARE(box->text(), "一");

        orvo2e->CheckBox51->setChecked(true);
        orvo2e->Edit21->setText("4");
        // 一二 has a width of 4 and reaches the limit; 一a has 3 and stays below it.
        box->setText("一二");
        QVERIFY(isRed());
        box->setText("一a");
        QVERIFY(!isRed());
    }

    void allCaptionsOfALineKnowWhenItBegan()
    {
        orvo2e->CheckBox20->setChecked(true); // "入力開始時刻を説明ページに記録"
        orvo2e->CheckBox64->setChecked(true);
        orvo2e->RichEdit3->clear();
        const QTime start = QTime::currentTime();
        convert("いち");
        const QTime begun = QTime::currentTime();
        // Puts the commit later than begun, so a time taken at the commit or at Return would fall
        // outside the range checked below.
        QTest::qWait(5);
        convert("", "一。二。");
        press(Qt::Key_Return);
        const QStringList record = orvo2e->RichEdit3->toPlainText().split('\n');
        // Two sentences and the break after each make 4 entries, and all of them carry the time at
        // which いち was begun.
        QCOMPARE(record.size(), 4);
        for (const QString &line : record) {
            const QTime time = QTime::fromString(line.section(',', 1, 1), "HH:mm:ss:zzz");
            QVERIFY(time >= start && time <= begun);
        }
    }

    void theTeamWatchesTheLine()
    {
        type("a");
        QCOMPARE(lastMonitorLine(), "a");
        press(Qt::Key_Backspace);
        QCOMPARE(lastMonitorLine(), "●消去●");
        type("b");
        // Drops the line for "b", which lastMonitorLine would otherwise find first.
        takeSent(6721);
        press(Qt::Key_Escape);
        QCOMPARE(lastMonitorLine(), "○消去○");
        press(Qt::Key_Left);
        QCOMPARE(lastMonitorLine(), "|");
        convert("", "発言"); // no key is let go of
        QCOMPARE(lastMonitorLine(), "発言");
        // Whatever was pasted, the datagram stays within what the others take.
        box->setText(QString(5000, u'長') + "終");
        press(Qt::Key_Left);
        const QString line = lastMonitorLine();
        QVERIFY(line.endsWith("終") && byteLength(line) <= 700);
    }

    void functionKeysEditTheLine()
    {
        box->setText("abc");
        press(Qt::Key_F8);
        QCOMPARE(box->text(), "「abc」");
        press(Qt::Key_Escape);
        QCOMPARE(box->text(), "");
        // Escape in the empty box must not overwrite the text kept by the first one, which
        // Shift+Escape brings back.
        press(Qt::Key_Escape);
        press(Qt::Key_Escape, Qt::ShiftModifier);
        QCOMPARE(box->text(), "「abc」");

        orvo2e->CheckBox52->setChecked(true);
        // Replaces the box with a ready sentence and leaves the caret between its second pair of
        // brackets, where 東京 lands.
        press(Qt::Key_F7);
        convert("", "東京");
        QCOMPARE(box->text(), "訂正：↑の「」は「東京」です。");

        Ffkey_memo_qa->Edit56->setText("えーと");
        press(Qt::Key_F2);
        QCOMPARE(box->text(), "訂正：↑の「」は「東京えーと」です。");
        // Now the key text replaces the line instead of going in at the caret.
        Ffkey_memo_qa->CheckBox2->setChecked(true);
        press(Qt::Key_F2);
        QCOMPARE(box->text(), "えーと");

        orvo2e->CheckBox108->setChecked(true);
        box->setText("ab\ncd");
        // The caret is behind c, in column 1 of the second line. Up goes to column 1 of the first
        // line, position 1, and from there to its start.
        box->setCaret(4);
        press(Qt::Key_Up);
        QCOMPARE(box->textCursor().position(), 1);
        press(Qt::Key_Up);
        QCOMPARE(box->textCursor().position(), 0);
    }

    void anUndoneCaptionGoesBackIntoItsBox()
    {
        struct
        {
            bool breaksInBox; // "入力部内で改行する。"
            bool runsOn;      // "「空行のみ改行」を指定した時"
            // appended is the box after Shift+F9, inFront after F9 alone. Without breaks in the
            // box, 句 joins the first line at its end or its start: 一句 or 句一.
            QString caption, appended, inFront;
        } const cases[] = {
            {false, false, "句", "一句\n二", "句一\n二"},
            {true, false, "句", "一\n二\n句", "句\n一\n二"},
            {true, true, "句", "一\n二句", "句一\n二"},
            {true, true, "", "一\n二\n", "\n一\n二"},
        };
        for (const auto &[breaksInBox, runsOn, caption, appended, inFront] : cases) {
            orvo2e->CheckBox35->setChecked(breaksInBox);
            orvo2e->CheckBox36->setChecked(runsOn);
            for (const bool atEnd : {true, false}) {
                // Stays on the display through the undo, which shows that just one caption was
                // taken back.
                enter("先");
                enter(caption);
                box->setText("一\n二");
                press(Qt::Key_F9, atEnd ? Qt::ShiftModifier : Qt::NoModifier);
                QCOMPARE(box->text(), atEnd ? appended : inFront);
                QVERIFY(shown().endsWith("先◆\r\n"));
            }
        }
        // Four cases, each with both keys, make 8; each undo also reaches the member.
        QCOMPARE(takeSent(6723), QStringList(8, "undo"));
    }

    void displayKeysReachTheMembers()
    {
        enter("一二");
        // Takes back one character, 二, and is sent as "del"; with Shift the display is cleared and
        // "cls" is sent.
        press(Qt::Key_F11);
        QVERIFY(shown().contains("一") && !shown().contains("二"));
        press(Qt::Key_F11, Qt::ShiftModifier);
        QCOMPARE(takeSent(6723), QStringList({"del", "cls"}));
    }

    void theSpeakerBeginsEachLine()
    {
        orvo2e->Edit31->setText("司会：");
        // The break starts a new display line, so the prefix is put into the box.
        enter("");
        QCOMPARE(box->text(), "司会：");
        convert("", "一");
        press(Qt::Key_Return);
        QCOMPARE(box->text(), ""); // the display line goes on
        enter("");
        // The brackets go behind the prefix, not around it.
        press(Qt::Key_F8);
        QCOMPARE(box->text(), "司会：「」");
        // From here the prefix comes back after each line, even where the display line goes on.
        orvo2e->CheckBox80->setChecked(false);
        enter("司会：二");
        QCOMPARE(box->text(), "司会：");
        // The prefix alone is no line.
        orvo2e->CheckBox64->setChecked(true);
        takeCaptions();
        // The text ends with 。, so just the prefix is left, and it must neither be sent nor get a
        // break of its own.
        enter("司会：三。");
        QCOMPARE(takeCaptions(), QStringList({"司会：三。", "|"}));
        QCOMPARE(box->text(), "司会：");

        takeCaptions();
        orvo2e->CheckBox64->setChecked(false);
        orvo2e->CheckBox54->setChecked(true);
        // 司会： alone already has a width of 6, but it waits for 一 before the line sends itself.
        orvo2e->Edit21->setText("6");
        convert("", "一");
        QCOMPARE(takeCaptions(), QStringList("司会：一"));
        orvo2e->CheckBox54->setChecked(false);

        orvo2e->CheckBox64->setChecked(true);
        orvo2e->CheckBox80->setChecked(true);
        orvo2e->CheckBox13->setChecked(true);
        box->setText("四");
        press(Qt::Key_F12);
        QCOMPARE(box->text(), "司会：");
        // It stands in front of what is typed next, never of what was kept.
        orvo2e->CheckBox53->setChecked(true);
        type("a");
        QCOMPARE(box->text(), "司会：a");
        box->setText("五。\n六");
        box->setCaret(2);
        // 五。 goes out, and 六 was typed before, so it gets no prefix.
        press(Qt::Key_Return);
        QCOMPARE(box->text(), "六");
        orvo2e->CheckBox70->setChecked(true);
        box->setText("");
        press(Qt::Key_Escape);
        QCOMPARE(box->text(), "司会：");
    }

    void teamLinesAreNotShown()
    {
        orvo2e->CheckBox107->setChecked(true);
        enter("★交代して");
        QVERIFY(takeCaptions().isEmpty());
        QCOMPARE(box->text(), "");
        // With this box empty, ordinary lines still have to go out instead of being held back as
        // team lines.
        orvo2e->Edit42->clear();
        enter("一");
        QCOMPARE(takeCaptions(), QStringList("一"));
    }

    void anExamLeavesItsResults()
    {
        if (!isMainBox(box)) {
            // In the other boxes the marker is an ordinary caption, and no exam begins.
            enter("★★★");
            QCOMPARE(takeCaptions(), QStringList("★★★"));
            return;
        }
        const MessageAnswers answers;
        box->setText("x");
        press(Qt::Key_F1);
        QCOMPARE(answers.texts, QStringList("受験番号を入力してください。"));
        orvo2e->Edit47->setText("12");
        orvo2e->Button65->click();
        QCOMPARE(takeCaptions().mid(3, 2), QStringList({"受験番号:12", "|"}));

        orvo2e->RichEdit3->setPlainText("前の記録");
        // F1 writes the start text with its ★ into the box, and Return makes it the start of the
        // exam.
        press(Qt::Key_F1);
        press(Qt::Key_Return);
        QVERIFY(orvo2e->Edit46->isEnabled() && orvo2e->CheckBox6->isChecked());
        orvo2e->Edit46->setText("鍵"); // the examiner has read that it is empty
        // The first answer locks the key field; until then the key could still be entered, as
        // above.
        enter("答案");
        QVERIFY(!orvo2e->Edit46->isEnabled()); // no candidate's business
        box->setText("★印");                   // only Enter makes a marker of it
        press(Qt::Key_F12);
        // The interim files are written in the background, so the test waits for them; they have
        // to be gone once the results are saved.
        QTRY_COMPARE(QDir(ProgramFolder()).entryList({"*【暗号化】途中保存.txt"}).size(), 2);
        enter("★★★");
        QVERIFY(orvo2e->Edit46->isEnabled() && !orvo2e->CheckBox6->isChecked());
        QTRY_VERIFY(QDir(ProgramFolder()).entryList({"*途中保存.txt"}).isEmpty());

        // What was on the page before the exam is saved in a file of its own, apart from the
        // results.
        QCOMPARE(savedLines("*入力記録.txt"), QStringList("前の記録"));
        const DecipheredLog record = decipherLines(savedLines("★12 *表出結果【暗号化】.txt"), "鍵");
        QCOMPARE(record.status, LogCipherStatus::Read);
        QVERIFY(record.lines.contains("受験番号:12") && record.lines.contains("000,答案"));
        // 答案 and ★印 have 2 characters each, which gives the (4); the marker sent with F12 counts
        // as an answer.
        QVERIFY(record.lines.contains("000,★印") && record.lines.contains("(4)"));
        const DecipheredLog display = decipherLines(savedLines("12 *表示文【暗号化】.txt"), "鍵");
        QVERIFY(display.lines.contains("---　試験1開始　---"));
        QCOMPARE(orvo2e->RichEdit3->toPlainText(), "");
        enter("★"); // the next one
        QVERIFY(!orvo2e->Edit46->isEnabled() && orvo2e->CheckBox6->isChecked());
    }

    void unsavedExamResultsStay()
    {
        if (!isMainBox(box))
            return;
        const MessageAnswers answers;
        const QString folder = ProgramFolder();
        enter("★");
        enter("答案");
        enter(QString(257, u'長')); // refused, so not typed yet
        // A folder that doesn't exist makes the save at the end of the exam fail.
        setProgramFolder(folder + "missing/");
        enter("★★★");
        QVERIFY(answers.texts.value(0).startsWith("表出結果【暗号化】の書き込みに失敗しました。"));
        // The end marker stays in the box, so that Return can try again, and the record isn't
        // emptied before it is on disk.
        QCOMPARE(box->text(), "★★★");
        QVERIFY(orvo2e->RichEdit3->toPlainText().contains("答案"));
        QCOMPARE(exitFiles().size(), 2u); // for a program that ends now
        setProgramFolder(folder);
        press(Qt::Key_Return);
        QCOMPARE(box->text(), "");
        QCOMPARE(orvo2e->RichEdit3->toPlainText(), "");
        const QStringList record = decipherLines(savedLines("★ *表出結果【暗号化】.txt"), "").lines;
        // 答案 gives the (2). The refused line of 257 characters adds nothing, and the second part
        // has no input at all.
        QCOMPARE(record.filter(QRegularExpression("^\\(")), QStringList({"(2)", "(0)試験2入力なし"}));
    }
};

// Runs before main, when there are no windows, so it stores just functions: one that makes the
// test and, inside it, one that finds the box.
static const bool registeredInputTests = [] {
    // The plus turns each lambda into a plain function pointer, which gives the three one common
    // type for the list.
    for (InputBox *(*box)() : {+[] { return orvo2e->RichEdit1; }, +[] { return Fsub_input_qa->RichEdit1; },
                               +[] { return Fsub_input_qa->Memo1; }})
        registeredTests().push_back([box] { return std::make_unique<InputTest>(box); });
    return true;
}();
#include "InputTest.moc"
