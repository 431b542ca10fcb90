/*
 * Checks corrections and readings from both ends: a click in a form changes the own display and
 * sends a datagram, and a datagram that is heard changes the display without a click. Each test
 * starts from the caption 花が見える。花だ, where 花 stands twice, so that the result shows which of the
 * two was hit. takeSent hands out what was sent since its last call, so a check of it covers just
 * the steps before it. The display is compared together with its marks, such as `1 and `0 around a
 * coloured word and ◆ at the end.
 */
#include "WholeProgram.h"

#include "controls/Messages.h"
#include "correction/Teisei.h"
#include "input/Sub_input_qa.h"
#include "operators/Oshirase_qa.h"

/// Words that stand on all displays are corrected, or get their reading.
class WordsOnDisplayTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<WholeProgram> team;

    /// The last line of the display.
    QString line() { return team->shown().trimmed().section("\r\n", -1); }
    static void correct(const QString &word, const QString &replacement)
    {
        F_teisei->Edit1->setText(word);
        F_teisei->Edit2->setText(replacement);
        F_teisei->Button1->click();
    }

private slots:
    void init()
    {
        team = std::make_unique<WholeProgram>();
        team->addMember(1, "10.0.0.5", "PC5");
        orvo2e->CheckBox66->setChecked(true); // "表示・送受信する。"
        team->hear(Service::Display, "花が見える。花だ");
    }
    void cleanup() { team.reset(); }

    void aWordIsCorrectedEverywhere()
    {
        // Of the two 花 the later one is replaced. The own correction is written with colour marks,
        // and the datagram carries the same choice to the member.
        correct("花", "鼻");
        QCOMPARE(line(), "花が見える。`1鼻`0だ◆");
        QCOMPARE(team->takeSent(), QStringList("10.0.0.5:6739 花,鼻,false,1,0"));
        // One 花 is left by now, in the first sentence. The last field differs from that of the own
        // correction, and 葉 comes without colour marks.
        team->hear(Service::Correction, "花,葉,false,0,8");
        QCOMPARE(line(), "葉が見える。`1鼻`0だ◆");
        QVERIFY(F_teisei->RadioButton1->isChecked() && F_teisei->RadioButton15->isChecked());
        // No undo reaches behind a correction, but captions after it can be taken back.
        team->hear(Service::Undo, "undo");
        // The undo before this had to do nothing; had it taken text away, the comparison below
        // would miss it. よ is then added and taken back.
        team->hear(Service::Display, "よ");
        team->hear(Service::Undo, "undo");
        QCOMPARE(line(), "葉が見える。`1鼻`0だ◆");
    }

    void captionsThatWaitAreCorrectedToo()
    {
        orvo2e->CheckBox85->setChecked(true); // "修正モードの入り切り"
        // 花よ waits unseen while the option is on, but it counts as a place: the first correction
        // makes it 鼻よ, and the second then finds 花だ as the newest one left.
        team->hear(Service::Display, "花よ");
        team->hear(Service::Correction, "花,鼻,false,1,8"); // the newest one
        team->hear(Service::Correction, "花,葉,false,1,8");
        QCOMPARE(line(), "花が見える。葉だ◆");
        orvo2e->CheckBox85->setChecked(false);
        QCOMPARE(line(), "花が見える。葉だ鼻よ◆");
    }

    void whereNoColoursAreShownNoneIsWritten()
    {
        orvo2e->CheckBox_qb_13->setChecked(true); // "縦書き表示・横スクロール"
        // The same fields are sent by the own correction in the first test, where they give `1鼻`0.
        team->hear(Service::Correction, "花,鼻,false,1,0");
        QCOMPARE(line(), "花が見える。鼻だ◆");
    }

    void theTickerTellsOfCorrections()
    {
        orvo2e->CheckBox16->setChecked(false);
        const QString before = Foshirase_qa->Edit1->text();
        team->hear(Service::Correction, "花,鼻,true,3,0");              // it stands there twice only
        team->hear(Service::Correction, "見,観,true,1,8", "10.0.0.66"); // of another group
        // The display did change, so the ticker kept its text for another reason than a correction
        // that failed.
        QVERIFY(line().contains("観える"));
        QCOMPARE(Foshirase_qa->Edit1->text(), before);
        team->hear(Service::Correction, "花,鼻,true,2,0");
        QCOMPARE(Foshirase_qa->Edit1->text(), "訂正：「花」→「鼻」");
        QVERIFY(Foshirase_qa->Image2->isVisible());
        F_teisei->Button2->click();
        QVERIFY(!team->takeSent().filter("10.0.0.5:6731").isEmpty());
    }

    void whatCannotBeSentIsTold()
    {
        const MessageAnswers answers;
        correct("葉", "歯");
        QVERIFY(team->messages().contains("「葉」は表示されていないので"));
        QCOMPARE(team->takeSent().size(), 1); // it may stand on other displays
        correct("花", "");
        QVERIFY(team->messages().contains("元文か訂正文が空白です。"));
        QVERIFY(team->takeSent().isEmpty());
        // Commas part the fields of the datagram, so one inside a text has to be replaced: by
        // ★半角カンマ★ in the word looked for, by a full-width comma in the replacement.
        correct("花,葉", "鼻,葉");
        QCOMPARE(answers.texts, QStringList("半角カンマを訂正送信の「元文」枠に指定した。"));
        QCOMPARE(team->takeSent(), QStringList("10.0.0.5:6739 花★半角カンマ★葉,鼻，葉,false,1,0"));
        correct("花", QString(510, u'鼻')); // the others would drop it
        QVERIFY(team->messages().contains("長すぎるので、訂正できません。"));
        QVERIFY(team->takeSent().isEmpty());
        // The option blocks both ways: the own correction isn't sent, and the one that is heard
        // isn't applied.
        orvo2e->CheckBox66->setChecked(false);
        correct("花", "鼻");
        team->hear(Service::Correction, "花,鼻,false,1,8");
        QVERIFY(team->takeSent().isEmpty());
        QCOMPARE(line(), "花が見える。花だ◆");
    }

    void strangeCorrectionsChangeNothing()
    {
        F_teisei->Edit1->setText("下書き");
        // In turn: nothing at all, two empty fields, no word to look for, and too few fields.
        for (const char *text : {"", ",", ",鼻,false,0,0", "葉,鼻"})
            team->hear(Service::Correction, text);
        QCOMPARE(line(), "花が見える。花だ◆");
        orvo2e->CheckBox42->setChecked(true); // "通信を暗号化する。→パスワード"
        // Well formed, but plain text, which is dropped while encryption is on.
        team->hear(Service::Correction, "花,鼻,false,0,8");
        QCOMPARE(line(), "花が見える。花だ◆");
        orvo2e->CheckBox42->setChecked(false);
        team->hear(Service::Display, QString(250, u'ん'));
        team->hear(Service::Correction, "ん," + QString(400, u'ん') + ",false,0,8"); // an hour of scrolling
        // The first caption has 8 characters and ◆ is the ninth, so none of the 250 ん has grown.
        QCOMPARE(line().size(), 250 + 9);
    }

    void allGroupsHearOneCorrection()
    {
        orvo2e->CheckBox73->setChecked(true);
        correct("花", "鼻");
        QCOMPARE(line(), "花が見える。花だ◆"); // until it comes back
        QCOMPARE(team->takeSent(), QStringList("10.255.255.255:6739 花,鼻,false,1,0"));
        orvo2e->CheckBox33->setChecked(true); // "←「全員に送信｣時に自分に表示されない時"
        // The display now changes at once instead of waiting for the datagram to return.
        correct("花", "鼻");
        QCOMPARE(line(), "花が見える。`1鼻`0だ◆");
    }

    void everyWordGetsItsReading()
    {
        Fsub_input_qa->Edit1->setText("花");
        Fsub_input_qa->Edit2->setText("はな");
        Fsub_input_qa->Button1->click();
        QVERIFY(team->messages().contains("「ルビ送信」のチェックが入っていません"));
        orvo2e->CheckBox46->setChecked(true); // "ルビを送受信する。"
        Fsub_input_qa->Button1->click();
        QCOMPARE(line(), "`rはな`s花が見える。`rはな`s花だ◆");
        QCOMPARE(team->takeSent(), QStringList("10.0.0.5:6736 花,はな"));
        // A new reading takes the place of the old one instead of standing beside it.
        team->hear(Service::Ruby, "花,か");
        QCOMPARE(line(), "`rか`s花が見える。`rか`s花だ◆");

        // From here on a new reading follows its word in brackets, while those already shown keep
        // their marks.
        Fsub_input_qa->CheckBox2->setChecked(true); // "読みを( )で囲って表示"
        team->hear(Service::Ruby, "見,み");
        for (const char *nothing : {"", ",", "見", ",み"})
            team->hear(Service::Ruby, nothing);
        QCOMPARE(line(), "`rか`s花が見（み）える。`rか`s花だ◆");
        // A comma in the reading would look like the start of another field, so nothing is sent.
        Fsub_input_qa->Edit2->setText("は,な");
        Fsub_input_qa->Button1->click();
        QVERIFY(team->takeSent().isEmpty());
    }
};

VARNEL_TEST(WordsOnDisplayTest)
#include "WordsOnDisplayTest.moc"
