/*
 * Drives the window in which operators write to each other, from typed and received messages to
 * timed calls, pairs, lost captions and saving. init starts the program with two members and a
 * sender's name. write plays the operator, and hear and hearForAll play the network. The tests
 * then compare what was sent, what the history shows and what was reported. takeSent empties its
 * list, so each check sees just what came since the last one.
 */
#include "WholeProgram.h"

#include "controls/Messages.h"
#include "input/Input.h"
#include "internet/Ip_list.h"
#include "operators/EchoWatch.h"
#include "operators/Moni8_qa.h"
#include "operators/Renraku_qa.h"
#include "operators/TurnCalls.h"

#include <QScrollBar>

using namespace std::chrono_literals;

/// This PC is 10.0.0.1 with the members 10.0.0.5 and 10.0.0.6.
class ContactWindowTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<WholeProgram> program;

    static QString history() { return Frenraku_qa->RichEdit2->toPlainText(); }
    static void write(const QString &text)
    {
        Frenraku_qa->RichEdit1->setText(text);
        QTest::keyClick(Frenraku_qa->RichEdit1, Qt::Key_Return);
    }
    static void hearForAll(const QString &text)
    {
        // Raises the socket's signal directly, with the broadcast address as destination; that is
        // how the program can tell a message for everybody from one for this PC.
        emit orvo2e->team->transport.socket(Service::Contact)
            .received(toCp932(text), QHostAddress("10.0.0.5"), QHostAddress(QHostAddress::Broadcast));
    }

    /// The last line of the history can be read.
    static bool showsNewest()
    {
        const QScrollBar *bar = Frenraku_qa->RichEdit2->verticalScrollBar();
        // An empty history has value and maximum both 0, so the first condition keeps it from
        // passing as scrolled to the end.
        return bar->maximum() > 0 && bar->value() == bar->maximum();
    }

private slots:
    void init()
    {
        program = std::make_unique<WholeProgram>();
        program->addMember(1, "10.0.0.5", "佐藤");
        program->addMember(2, "10.0.0.6", "鈴木");
        Frenraku_qa->Edit1->setText("私：");
        Frenraku_qa->show();
        program->takeSent();
    }
    void cleanup() { program.reset(); }

    void theNewestMessageIsInViewUnlessSomebodyReadsBack()
    {
        QScrollBar *bar = Frenraku_qa->RichEdit2->verticalScrollBar();
        const auto hear = [this] {
            program->hear(Service::Contact, "交代です！ここからは鈴木さんにお願いします。");
        };
        // Fills the history until it can scroll by five steps, so that paging up really leaves the
        // end.
        while (bar->maximum() < 5)
            hear();
        QVERIFY(showsNewest());
        // A smaller window wraps the lines anew and moves the end, which must be followed. That
        // happens in later events, so it is awaited.
        Frenraku_qa->resize(Frenraku_qa->size() - QSize(30, 30));
        QTRY_VERIFY(showsNewest());

        // Whoever has scrolled up keeps the place when a message comes; back at the end, the view
        // follows again.
        bar->triggerAction(QScrollBar::SliderPageStepSub);
        const int place = bar->value();
        hear();
        QCOMPARE(bar->value(), place);
        bar->triggerAction(QScrollBar::SliderToMaximum);
        hear();
        QVERIFY(showsNewest());
    }

    void aMessageReachesTheMembersAndTheOwnHistory()
    {
        write("次は誰？");
        // The extra parentheses keep the preprocessor from splitting the macro's arguments at the
        // comma in the braces.
        QCOMPARE(program->takeSent(),
                 (QStringList{"10.0.0.5:6727 私：次は誰？", "10.0.0.6:6727 私：次は誰？"}));
        QCOMPARE(history(), "私：次は誰？");
        QCOMPARE(Frenraku_qa->RichEdit1->text(), "");

        Frenraku_qa->CheckBox1->setChecked(true); // "全員送信"
        write("休憩");
        // One message to the broadcast address takes the place of the two single ones.
        QCOMPARE(program->takeSent(), QStringList{"10.255.255.255:6727 私：休憩"});
        QCOMPARE(history(), "私：次は誰？"); // it comes back by itself

        // What nobody would get stays where it is.
        Frenraku_qa->CheckBox1->setChecked(false);
        // 510 characters of name are 1020 bytes in CP932, and the four of the text make it 1028,
        // which is too long to send.
        Frenraku_qa->Edit1->setText(QString(510, u'名'));
        write("長すぎる");
        QVERIFY(program->messages().contains("長すぎる"));
        QCOMPARE(Frenraku_qa->RichEdit1->text(), "長すぎる");
        QVERIFY(program->takeSent().isEmpty());
        QCOMPARE(history(), "私：次は誰？");
    }

    void withDropPreventionEveryMessageComesOnceAndWhole()
    {
        orvo2e->CheckBox99->setChecked(true); // "表示落ち防止(全員)"
        write("一");
        // Each message starts with a number, by which the receiver notices repeats and gaps.
        QCOMPARE(program->takeSent().first(), "10.0.0.5:6727 1私：一");
        Frenraku_qa->RichEdit2->clear();

        // Repeats are told by number, not by text: "1水" is shown once and "2水" is new. The 1 after
        // it is a late copy and is dropped, which leaves two lines.
        for (const char *text : {"1水", "1水", "1水", "2水", "1水"})
            program->hear(Service::Contact, text);
        // Messages for everybody carry no number, so the "10" of the time must stay and the second
        // one causes no warning.
        hearForAll("10時に休憩");
        hearForAll("休憩終わり");
        QCOMPARE(history(), "水\n水\n10時に休憩\n休憩終わり");

        // After 2 the number 3 is missing. The message is still shown, though perhaps not at once,
        // and the gap is reported.
        program->hear(Service::Contact, "4茶");
        QTRY_COMPARE(history().section(u'\n', -1), "茶");
        QVERIFY(program->messages().contains("【注意】連絡窓で佐藤からの連絡番号が飛んだ。"));
        // From a single sender a number is required: without one the message is reported and kept
        // out of the history.
        program->hear(Service::Contact, "数字なし");
        QVERIFY(program->messages().contains("【-警告-⑭】10.0.0.5からの連絡は「表示落ち防止」ではない。"));
        QCOMPARE(history().section(u'\n', -1), "茶");
    }

    void groupsAndNotices()
    {
        QTest::mouseClick(Frenraku_qa->CheckBox10, Qt::LeftButton);
        QVERIFY(!Frenraku_qa->CheckBox10->isChecked()); // "班外送信" needs "入力班内のみ連絡"
        // The leading apostrophe marks a message for the typing group. Outside the group neither
        // the notice nor the text is shown.
        program->hear(Service::Contact, "'【-注意-①】落ちた");
        program->hear(Service::Contact, "'班だけに");
        QCOMPARE(history(), "");

        Frenraku_qa->CheckBox9->setChecked(true);
        // Within the group the mark is removed. A notice goes to the program's messages, an
        // ordinary text to the history.
        program->hear(Service::Contact, "'【-注意-①】落ちた");
        program->hear(Service::Contact, "'班だけに");
        QCOMPARE(history(), "班だけに");
        QVERIFY(program->messages().contains("【-注意-①】落ちた"));
        Frenraku_qa->CheckBox10->setChecked(true);
        write("始めます");
        // Sent beyond the group, the message starts with "!", and the own history gets a heading
        // that names the direction.
        QCOMPARE(program->takeSent().first(), "10.0.0.5:6727 !私：始めます");
        QCOMPARE(history(), "班だけに\n【入力者】⇒【利用者】\n私：始めます");
        // The second option depends on the first and is switched off with it.
        Frenraku_qa->CheckBox9->setChecked(false);
        QVERIFY(!Frenraku_qa->CheckBox10->isChecked());
    }

    void aBridgePassesMessagesOnOnce()
    {
        Fip_list->CheckBox40->setChecked(true);  // "ブリッジする(イーモバイル使用)"
        memberSlot(2).bridged->setChecked(true); // 鈴木 is at home
        program->takeSent();
        // What comes from the hall goes on to the bridged member, and what comes from there goes
        // to the hall. Neither goes back to its sender, and each is in the history once.
        program->hear(Service::Contact, "会場から");
        QCOMPARE(program->takeSent(), QStringList{"10.0.0.6:6727 会場から"});
        program->hear(Service::BridgeContact, "家から", "10.0.0.6");
        QCOMPARE(program->takeSent(), QStringList{"10.0.0.5:6727 家から"});
        QCOMPARE(history(), "会場から\n家から");
    }

    void turnsAreCalledWhileTheOperatorTypes()
    {
        Frenraku_qa->Edit1->clear();
        Frenraku_qa->CheckBox5->setChecked(false); // "定時連絡に時刻表示"
        Frenraku_qa->CheckBox4->setChecked(true);  // "ＬＡＮに流す"
        Frenraku_qa->CheckBox2->setChecked(true);  // "定時連絡"
        Frenraku_qa->CheckBox8->setChecked(true);  // "自分だけに知らせる"
        Frenraku_qa->RichEdit1->setText("書きかけ");
        // Times are handed to callDue, so the test need not wait for minutes to pass.
        const auto start = TurnClock::Clock::now();
        TurnCalls &calls = *Frenraku_qa->turnCalls;
        calls.callDue(start + 4min + 31s);
        // The round of five minutes began a moment before start was taken. After 4:31 a little
        // less than 29 seconds remain, shown as 28.
        QCOMPARE(Frenraku_qa->Label3->text(), "残り時間：　0分　28秒");
        calls.callDue(start + 5min + 1s);
        QCOMPARE(history(), "３０秒前です。\n交代です！\n連絡時間です！");
        // The third line of the history is missing here: the regular call is for this operator
        // alone, while the turn calls go to the members.
        QCOMPARE(program->takeSent().filter("10.0.0.5"),
                 (QStringList{"10.0.0.5:6727 ３０秒前です。", "10.0.0.5:6727 交代です！"}));
        // Calls are sent without passing through the input box, so a half-written message survives
        // them.
        QCOMPARE(Frenraku_qa->RichEdit1->text(), "書きかけ");

        // An emptied box calls nobody.
        Frenraku_qa->Edit2->clear();
        Frenraku_qa->Edit5->clear();
        // The emptied box falls back to 0, which means no calls, even 20 minutes later.
        QCOMPARE(Frenraku_qa->Edit2->text(), "0");
        calls.callDue(start + 20min);
        QVERIFY(program->takeSent().isEmpty());

        // Closed during a pause, the window can be used again.
        QTest::mouseClick(Frenraku_qa->Button5, Qt::LeftButton);
        // The pause hides the check box. Closing has to undo this, or the calls could not be
        // switched on again.
        QVERIFY(Frenraku_qa->CheckBox2->isHidden());
        Frenraku_qa->close();
        QVERIFY(!Frenraku_qa->CheckBox2->isHidden() && !Frenraku_qa->CheckBox2->isChecked());
        QCOMPARE(Frenraku_qa->Button5->text(), "停止");
    }

    void aPairIsCalledAndOrdered()
    {
        QSignalSpy orders(Frenraku_qa, &TFrenraku_qa::pairOrdered);
        Frenraku_qa->Edit1->clear();
        Frenraku_qa->Label10->setText("佐藤");
        Frenraku_qa->Label11->setText("鈴木");
        Frenraku_qa->Edit7->setText("、よろしく");
        for (QPushButton *button : {Frenraku_qa->Button7, Frenraku_qa->Button14, Frenraku_qa->Button18})
            button->click();
        // The names come from the two labels, and the text of Edit7 is added to the last call.
        // Three clicks leave three lines, but the signal comes twice, both times with 2.
        QCOMPARE(history(), "　\n準備(佐藤／鈴木)\n【交代】②佐藤／鈴木、よろしく");
        QCOMPARE(orders, (QList<QVariantList>{{2}, {2}}));
    }

    void aCaptionWithoutEchoIsReported()
    {
        orvo2e->CheckBox99->setChecked(true);      // "表示落ち防止(全員)"
        Frenraku_qa->CheckBox12->setChecked(true); // "エコーバックで表示落ちを監視"
        // The line is typed and finished before an echo arrives, so it must not be reported later.
        Fmoni8_qa->showTyping(2, "見えた行");
        Fmoni8_qa->showTyping(2, "$改行$");
        orvo2e->input->SendCaption("見えた");
        // The echo settles the first caption. The second one gets none and is reported after some
        // seconds.
        Frenraku_qa->echoWatch->echoCame();
        orvo2e->input->SendCaption("落ちた");
        QTRY_VERIFY_WITH_TIMEOUT(program->messages().contains("【-注意-③】■自分の入力が落ちた?\n⇒落ちた"),
                                 6000);

        // By now the last echo is long past, so the lines of others are watched too.
        Fmoni8_qa->showTyping(1, "佐藤の行");
        Fmoni8_qa->showTyping(1, "$改行$");
        // This finishes an empty line, which must neither be reported nor hide the line of 佐藤 that
        // is still being watched.
        Fmoni8_qa->showTyping(2, "$改行$"); // an arrow key in the empty box
        QTRY_VERIFY_WITH_TIMEOUT(program->messages().contains("【-注意-④】■佐藤の入力が落ちた?\n⇒佐藤の行"),
                                 6000);
        // Covers both the caption with its echo and the line of 鈴木 from the beginning.
        QVERIFY(!program->messages().contains("見えた"));
    }

    void theHistoryIsEmptiedWhenItIsSaved()
    {
        // The first dialog is cancelled, and the history must survive that.
        DialogAnswers answers(false);
        write("一行目");
        Frenraku_qa->Button1->click();
        QCOMPARE(history(), "私：一行目");
        answers.confirm = true;
        const QTemporaryDir folder;
        answers.fileName = folder.path() + "/連絡";
        Frenraku_qa->Button1->click();
        QCOMPARE(history(), "");
        QFile file(folder.path() + "/連絡.txt");
        QVERIFY(file.open(QIODevice::ReadOnly));
        // The name was given without an ending and gets ".txt"; the text is stored in CP932 with
        // Windows line ends.
        QCOMPARE(fromCp932(file.readAll()), "私：一行目\r\n");

        write("二行目");
        const MessageAnswers messages;
        // The folder does not exist, so saving fails: the history is kept, and the operator sees
        // exactly one message box.
        answers.fileName = folder.path() + "/無い/連絡";
        Frenraku_qa->Button1->click();
        QCOMPARE(history(), "私：二行目");
        QCOMPARE(messages.texts.size(), 1);
    }
};

VARNEL_TEST(ContactWindowTest)
#include "ContactWindowTest.moc"
