/*
 * Plays the operator of the template roll window Ftemp_mae_qa: function keys in its three rolls
 * send lines, announce them, take them back or correct captions, and the tests compare the roll,
 * the caret and the messages sent to the member at 10.0.0.5. A new program is built for each test
 * on a temporary program folder that the tests share, so files written by one are still there for
 * the next. Texts with "|" as the caret go in through put() and come out through now(). Message
 * boxes are answered by the answers object, which has to live as long as the window is in use.
 */
#include "WholeProgram.h"

#include "controls/Dialogs.h"
#include "controls/Messages.h"
#include "controls/SearchDialog.h"
#include "correction/Teisei.h"
#include "input/Input.h"
#include "input/Sub_input_qa.h"
#include "platform/ProgramFolder.h"
#include "prerolls/AutoCorrection.h"
#include "prerolls/Temp_mae_qa.h"
#include "prerolls/Temp_moni_qa.h"
#include "settings/Settings.h"
#include "settings/SettingsText.h"
#include "text/TextFile.h"

#include <QInputMethodEvent>
#include <QPushButton>

class TemplateRollsTest : public QObject
{
    Q_OBJECT

    QTemporaryDir folder;
    std::unique_ptr<WholeProgram> program;
    TFtemp_mae_qa *window = nullptr;
    /// "いいえ": no roll is emptied.
    std::unique_ptr<MessageAnswers> answers;

    /// "|" is the caret.
    static void put(Roll *roll, QString text)
    {
        // The position is looked up before the mark is removed. Without a mark indexOf gives -1,
        // which becomes 0, the start of the text.
        const qsizetype caret = text.indexOf(u'|');
        roll->setPlainText(text.remove(u'|'));
        QTextCursor cursor = roll->textCursor();
        cursor.setPosition(int(std::max<qsizetype>(0, caret)));
        roll->setTextCursor(cursor);
    }
    static QString now(const Roll *roll)
    {
        // The reverse of put(): toPlainText() has one character for each position of the document,
        // so the caret's position can be used as an index into it.
        return roll->toPlainText().insert(roll->textCursor().position(), u'|');
    }
    static void press(Roll *roll, Qt::Key key, Qt::KeyboardModifiers modifiers = Qt::NoModifier)
    {
        QTest::keyClick(roll, key, modifiers);
    }
    QStringList captions()
    {
        QStringList found;
        for (const QString &text : program->takeSent()) {
            if (text.startsWith("10.0.0.5:6711 "))
                found += text.mid(14);
        }
        return found;
    }

private slots:
    void init()
    {
        // Set before the program is built, so that it starts out with the temporary folder and not
        // with the one of an installed program.
        setProgramFolder(folder.path());
        program = std::make_unique<WholeProgram>();
        WholeProgram::addMember(1, "10.0.0.5", "二人目");
        answers = std::make_unique<MessageAnswers>(false);
        window = Ftemp_mae_qa;
        window->show();
        program->takeSent();
    }
    void cleanup()
    {
        answers.reset();
        program.reset();
    }

    void f1SendsLineByLine()
    {
        Roll *roll = window->RichEdit1;
        QCOMPARE(window->focusWidget(), roll);
        put(roll, "<-始|め\n一\n\n二");
        orvo2e->RichEdit1->setText("打ちかけ");
        // Four presses give three captions, because the line that begins with "<-" is passed over.
        // The empty line goes out as "$改行$", and after the last line the roll gets a new one for
        // the caret to stand on.
        for (int i = 0; i < 4; ++i)
            press(roll, Qt::Key_F1);
        QCOMPARE(captions(), QStringList({"一", "$改行$", "二"}));
        QCOMPARE(now(roll), "<-始め\n一\n\n二\n|");
        QCOMPARE(orvo2e->RichEdit1->text(), "打ちかけ");

        // The line is refused as too long. With sent text being deleted it must stay in the roll,
        // or it would be lost without having been shown.
        put(roll, "|" + QString(257, u'長') + "\n二");
        window->CheckBox2->setChecked(true); // "送った部分は消す。"
        press(roll, Qt::Key_F1);
        QVERIFY(captions().isEmpty());
        QVERIFY(now(roll).startsWith("|長"));
    }

    void f2AnnouncesAndF9TakesBack()
    {
        Roll *roll = window->RichEdit2;
        put(roll, "次の|文\n後");
        press(roll, Qt::Key_F2);
        QCOMPARE(orvo2e->RichEdit1->text(), "次の文");
        QVERIFY(program->takeSent().contains("10.0.0.5:6721 10.0.0.1,次の文"));
        window->CheckBox2->setChecked(true); // "送った部分は消す。"
        press(roll, Qt::Key_F1);
        QCOMPARE(captions(), QStringList("次の文"));
        QVERIFY(orvo2e->RichEdit1->text().isEmpty());
        // F1 has deleted the line from the roll, so F9 has to insert it again as a line of its
        // own, with the caret in front of it ready for the next F1.
        press(roll, Qt::Key_F9);
        QCOMPARE(now(roll), "|次の文\n後");
        QVERIFY(!roll->textCursor().hasSelection()); // the next key would take it away
        press(roll, Qt::Key_F9);                     // nothing more of this PC's
        QCOMPARE(now(roll), "|次の文\n後");
    }

    void blocksAppearAtOnce()
    {
        Roll *roll = window->RichEdit1;
        window->CheckBox17->setChecked(true); // "「`@」行まで表示"
        put(roll, "|<-題\n一\n\n`@\n次");
        press(roll, Qt::Key_F1);
        // Joined into one text so that the order is checked along with the content: the title is
        // left out, the empty line goes as "$null$" and the end mark comes last.
        QVERIFY(
            program->takeSent().join('|').contains("10.0.0.5:6713 一|10.0.0.5:6713 $null$|10.0.0.5:6713 `@"));
        QVERIFY(WholeProgram::shown().contains("一"));
        QVERIFY(now(roll).endsWith("`@\n|次"));
        // Below the caret there is no further "`@", so the block would have no end: nothing is
        // sent and the caret stays.
        press(roll, Qt::Key_F1); // no end below
        QVERIFY(now(roll).endsWith("\n|次"));
        QVERIFY(!program->takeSent().join('|').contains("6713"));
    }

    void filesComeAndGo()
    {
        const QString path = folder.filePath("式次第.txt");
        QVERIFY(saveLines(path, {"一", "", "二"}));
        DialogAnswers dialogs;
        dialogs.fileName = path;
        window->Button36->click();
        QCOMPARE(window->RichEdit1->lines(), QStringList({"一", "", "二"}));
        window->CheckBox1->setChecked(true); // "追加"
        window->Button36->click();
        dialogs.fileName = folder.filePath("新しい.txt");
        window->Button1->click();
        QCOMPARE(loadLines(dialogs.fileName).value(), QStringList({"一", "", "二", "一", "", "二"}));

        dialogs.fileName = folder.filePath("無い.txt");
        window->Button36->click();
        QCOMPARE(answers->texts.size(), 1);
        dialogs.fileName = folder.filePath("改行の無い文.txt"); // would keep the program busy for minutes
        saveLines(dialogs.fileName, {QString(1000000, u'長')});
        window->Button36->click();
        QCOMPARE(answers->texts.size(), 2);
        QCOMPARE(window->RichEdit1->lines().size(), 6);
        // Emptying has to go through the undo history of the roll; a plain clear() of the document
        // would leave undo() with nothing to bring back.
        window->Button6->click();
        QVERIFY(window->RichEdit1->lines().isEmpty());
        window->RichEdit1->undo();
        QCOMPARE(window->RichEdit1->lines().size(), 6);
    }

    void aNewTextLooksUnsent()
    {
        window->CheckBox30->setChecked(true); // "ﾛｰﾙ1確認修正"
        window->CheckBox28->setChecked(true); // "F1した行頭に■追加"
        Roll *roll = window->RichEdit1;
        roll->setLines({"一", "二"});
        press(roll, Qt::Key_F1);
        press(roll, Qt::Key_Up);
        const QTextCharFormat sent = roll->textCursor().charFormat();
        QVERIFY(sent.hasProperty(QTextFormat::ForegroundBrush));
        // Replacing the text must not let the colour of the sent line at the caret pass on to the
        // new lines. Their "■" is part of the text here and is sent with it, unlike the mark in a
        // roll loaded from a file.
        roll->setLines({"■三", "四"});
        QVERIFY(!roll->textCursor().charFormat().hasProperty(QTextFormat::ForegroundBrush));
        press(roll, Qt::Key_F1);
        QCOMPARE(captions(), QStringList({"一", "■三"}));

        press(roll, Qt::Key_Up);
        window->Button6->click(); // "消去"
        roll->moveCursor(QTextCursor::End);
        QVERIFY(!roll->textCursor().charFormat().hasProperty(QTextFormat::ForegroundBrush));
    }

    void marksAreKnownAgainInASavedRoll()
    {
        window->CheckBox30->setChecked(true); // "ﾛｰﾙ1確認修正"
        window->CheckBox28->setChecked(true); // "F1した行頭に■追加"
        DialogAnswers dialogs;
        dialogs.fileName = folder.filePath("確認.txt");
        QVERIFY(saveLines(dialogs.fileName, {"■一", "二"}));
        window->Button36->click();
        // A loaded "■" counts as the mark of a line already sent: it is left out of the caption,
        // and sending again doesn't put a second one in front.
        press(window->RichEdit1, Qt::Key_F1);
        QCOMPARE(captions(), QStringList("一"));
        QCOMPARE(now(window->RichEdit1), "■一\n|二");
    }

    void theTeamSeesWhatComes()
    {
        window->CheckBox9->setChecked(true);    // "斑全員に送信"
        window->CheckBox10->setChecked(true);   // "自分に表示"
        window->CheckBox19->setChecked(true);   // "送"
        window->RadioButton9->setChecked(true); // "１"
        put(window->RichEdit1, "零\n|一\n二\n\n四\n五\n六");
        // Drops what placing the text sent, so that the list below comes from the single key
        // press.
        program->takeSent();
        press(window->RichEdit1, Qt::Key_Right);
        QStringList sent = program->takeSent();
        // From the caret's line on five lines go to 6734, with the empty one as "$改行$", so "六" is
        // left out. What stands above the caret goes to 6735, and 6720 carries the line counted
        // from 0, here 1.
        QCOMPARE(sent.join(u'\n').remove("10.0.0.5:"),
                 "6734 $消去$\n6734 一\n6734 二\n6734 $改行$\n6734 四\n6734 五\n"
                 "6735 $消去$\n6735  \n6735 零\n6720 1");
        QCOMPARE(Ftemp_moni_qa->RichEdit1->toPlainText(), "一\n二\n\n四\n五");
        press(window->RichEdit1, Qt::Key_End, Qt::ControlModifier);
        QCOMPARE(Ftemp_moni_qa->RichEdit1->toPlainText(), "六\n");

        // "$消去$" throws away the old text and each "$改行$" becomes an empty line, which leaves an
        // empty line, "遠い文" and another empty one.
        for (const char *text : {"古い文", "$消去$", "$改行$", "遠い文", "$改行$"})
            WholeProgram::hear(Service::TemplateMonitorUpper, text);
        QCOMPARE(Ftemp_moni_qa->RichEdit2->toPlainText(), "\n遠い文\n");
    }

    void linkedRollsFollow()
    {
        window->CheckBox20->setChecked(true);    // "受"
        window->RadioButton12->setChecked(true); // "１"
        put(window->RichEdit1, "零\n一\n二");
        // Lines count from 0, so 2 is the last of the three. The order of the pairs matters: after
        // {"1", 1} the useless texts must leave the caret where that one put it.
        for (const auto &[text, line] : std::initializer_list<std::pair<const char *, int>>{
                 {"2", 2}, {"1", 1}, {"9", 1}, {"-1", 1}, {"x", 1}, {"", 1}}) {
            WholeProgram::hear(Service::TemplateRollLink, text);
            QCOMPARE(window->RichEdit1->lineOfCaret(), line);
        }
        window->RadioButton2->setChecked(true); // only roll 2 is in view
        WholeProgram::hear(Service::TemplateRollLink, "2");
        QCOMPARE(window->RichEdit1->lineOfCaret(), 1);
    }

    void aRollFlowsByItself()
    {
        put(window->RichEdit1, "|あい\n<-注\nう");
        orvo2e->CheckBox8->setChecked(false); // "空行のみ改行"
        window->Edit1->setText("3");
        window->Edit2->setText("0");
        window->CheckBox12->setChecked(true); // "自動流し開始"
        // A pace of 0 is refused, and the box takes its check mark away again.
        QVERIFY(!window->CheckBox12->isChecked());
        window->Edit2->setText("3000");
        window->CheckBox12->setChecked(true);
        window->CheckBox30->setChecked(true); // a recognised text changes neither pace nor order
        // Arrives while the roll is flowing and is added at its end, so "え" must come out after
        // "う". The "<-" line in between isn't sent.
        window->Memo4->appendPlainText("え");
        QTRY_VERIFY(!window->CheckBox12->isChecked());
        const QStringList sent = captions();
        QCOMPARE(sent.join("").remove("$改行$"), "あいうえ");
        // Edit1 and CheckBox8 must still hold what was set before the start.
        QCOMPARE(window->Edit1->text(), "3");
        QVERIFY(!window->CheckBox3->isChecked() && !orvo2e->CheckBox8->isChecked());
        QVERIFY(WholeProgram::messages().contains("最後まで流した"));
    }

    void recognisedTextsWaitForTheOperator()
    {
        window->CheckBox30->setChecked(true); // "ﾛｰﾙ1確認修正"
        window->CheckBox33->setChecked(true); // "「、」で改行する"
        Roll *roll = window->RichEdit1;
        put(roll, "前|の文");
        window->Memo4->appendPlainText("一、二、三");
        // New text is broken after each "、" and added below, while the caret stays in the line the
        // operator is working on.
        QCOMPARE(now(roll), "前|の文\n一、\n二、\n三");

        // An unfinished conversion of the input method. Inserting text meanwhile could disturb it,
        // so both texts that come now are held back.
        QInputMethodEvent conversion("かな", {});
        QApplication::sendEvent(roll, &conversion);
        window->Memo4->appendPlainText("四、五");
        window->Memo4->appendPlainText("六");
        QVERIFY(!roll->toPlainText().contains("四"));
        QInputMethodEvent commit;
        commit.setCommitString("仮名");
        QApplication::sendEvent(roll, &commit);
        // The committed "仮名" goes in at the caret first; then the waiting texts follow in the
        // order they came, the first again broken at "、".
        QCOMPARE(now(roll), "前仮名|の文\n一、\n二、\n三\n四、五\n六");

        press(roll, Qt::Key_F1, Qt::ShiftModifier);
        QCOMPARE(captions(), QStringList({"前仮名の文。", "$改行$"}));
    }

    void captionsAreCorrectedInTheRoll()
    {
        window->CheckBox25->setChecked(true); // "ロール3に表示を残す(F6訂正送信)"
        Roll *roll = window->RichEdit3;
        roll->clear();
        orvo2e->input->SendCaption("こんにちわ");
        WholeProgram::hear(Service::Display, "みなさん");
        QCOMPARE(roll->toPlainText(), "こんにちわ\nみなさん");

        roll->moveCursor(QTextCursor::Start);
        // F6 has to come before the edit: the correction is sent as the old and the new wording,
        // and the old one is no longer in the roll afterwards.
        press(roll, Qt::Key_F6);
        roll->moveCursor(QTextCursor::EndOfBlock);
        press(roll, Qt::Key_Backspace);
        roll->insertPlainText("は");
        F_teisei->RadioButton7->setChecked(true); // "`1"
        window->CheckBox46->setChecked(true);     // "色記号追記"
        program->takeSent();
        press(roll, Qt::Key_F6, Qt::ShiftModifier);
        QVERIFY(WholeProgram::shown().contains("こんにちは"));
        QVERIFY(program->takeSent().join('|').contains("10.0.0.5:6739 こんにちわ,こんにちは"));
        // The colour signs are written into the roll alone; the member got the pair above without
        // them.
        QCOMPARE(roll->lineAt(0), "`1こんにちは`0");
    }

    void selectedWordsGetAReadingOrANotice()
    {
        orvo2e->CheckBox46->setChecked(true); // "ルビを送受信する。"
        orvo2e->CheckBox52->setChecked(true); // "Ｆ７キーを訂正キーにする。"
        window->CheckBox25->setChecked(true); // "ロール3に表示を残す(F6訂正送信)"
        window->CheckBox29->setChecked(true); // "F5:選択部をﾙﾋﾞ送信へ"
        Roll *roll = window->RichEdit3;
        put(roll, "|東京の話");
        press(roll, Qt::Key_Right, Qt::ShiftModifier);
        press(roll, Qt::Key_Right, Qt::ShiftModifier);
        press(roll, Qt::Key_F5);
        QCOMPARE(Fsub_input_qa->Edit1->text(), "東京");
        QCOMPARE(Fsub_input_qa->Edit2->selectedText(), Fsub_input_qa->Edit2->text()); // typing replaces it
        press(roll, Qt::Key_F7);
        // The place for the right word is left empty between the brackets, for the operator to
        // fill in.
        QCOMPARE(Fsub_input_qa->RichEdit1->text(), "訂正：↑の「東京」は「」です。");
    }

    void aReadManuscriptCorrectsWhatWasRecognised()
    {
        window->CheckBox41->setChecked(true); // "ロール1読み原稿訂正履歴を残す"
        QVERIFY(window->CheckBox40->isChecked());
        put(window->RichEdit1, "正し|い文");
        orvo2e->input->SendCaption("只しい文");
        // F4 takes the whole line at the caret, although the caret stands in its middle, and puts
        // it in place of the last caption.
        press(window->RichEdit1, Qt::Key_F4);
        QVERIFY(WholeProgram::shown().contains("正しい文"));
        // section() from 1 on skips the first line of the history, so that one isn't compared.
        QCOMPARE(window->Memo1->toPlainText().section('\n', 1),
                 "正しい文,只しい文,,\n【F4訂正】只しい文　⇒正しい文");
    }

    void linesAreFoundReplacedAndNumbered()
    {
        Roll *roll = window->RichEdit1;
        put(roll, "一|二\n三");
        press(roll, Qt::Key_Return, Qt::ShiftModifier);
        orvo2e->CheckBox_qb_23->setChecked(false);
        window->RadioButton6->setChecked(true); // "追加･削除ﾛｰﾙ": "１"
        window->Button97->click();
        QCOMPARE(roll->toPlainText(), "[0001]一\n[0002]二\n[0003]三");
        window->Button104->click();
        QCOMPARE(roll->toPlainText(), "一\n二\n三");

        window->Edit4->setText("2");
        // The number typed counts from 1 and lineOfCaret() from 0, so "2" leads to 1.
        window->Button19->click();
        QCOMPARE(roll->lineOfCaret(), 1); // F1 sends what is selected
        QCOMPARE(roll->textCursor().selectedText().trimmed(), "二");
        // "2a" isn't a number and is replaced by "1" instead of being read as 2.
        window->Edit4->setText("2a");
        window->Button19->click();
        QCOMPARE(window->Edit4->text(), "1");
        window->RadioButton4->setChecked(true); // two rolls
        window->Button19->click();
        QVERIFY(WholeProgram::messages().contains("どの前ロールをジャンプするか判りません。"));
    }

    void wordsAreFoundAndReplaced()
    {
        Roll *roll = window->RichEdit1;
        put(roll, "|犬と猫\n犬");
        const auto pressIn = [](const SearchDialog *dialog, const QString &caption) {
            for (QPushButton *button : dialog->findChildren<QPushButton *>()) {
                if (button->text() == caption)
                    button->click();
            }
        };
        window->Button18->click(); // "置換"
        const QList<SearchDialog *> dialogs = window->findChildren<SearchDialog *>();
        // The window has two search dialogs, and their order in the list isn't relied on: the
        // visible one is the one just opened.
        SearchDialog *dialog = dialogs[0]->isVisible() ? dialogs[0] : dialogs[1];
        const QList<QLineEdit *> boxes = dialog->findChildren<QLineEdit *>();
        QCOMPARE(dialog->focusWidget(), boxes[0]);
        boxes[0]->setText("犬");
        boxes[1]->setText("子犬");
        pressIn(dialog, "次を検索");
        pressIn(dialog, "置換");
        QCOMPARE(roll->toPlainText(), "子犬と猫\n犬");
        // Replacing goes straight on to the next hit, which is the "犬" in the second line.
        QCOMPARE(roll->lineOfCaret(), 1);
        // Starts again from the top and replaces each hit once, although "子犬" itself contains "犬";
        // searching inside the inserted text would never end. The whole run is one step for
        // undo().
        pressIn(dialog, "すべて置換");
        QCOMPARE(roll->toPlainText(), "子子犬と猫\n子犬");
        roll->undo();
        QCOMPARE(roll->toPlainText(), "子犬と猫\n犬");
        roll->moveCursor(QTextCursor::Start);
        // The key is pressed in the dialog's own box and still sends the line of the roll.
        QTest::keyClick(boxes[0], Qt::Key_F1);
        QCOMPARE(captions(), QStringList("子犬と猫"));
        dialog->hide();
    }

    void theDisplayIsSteered()
    {
        Roll *backgrounds = window->RichEdit2;
        window->CheckBox14->setChecked(true); // "画を送信"
        put(backgrounds, "|haikei.bmp");
        press(backgrounds, Qt::Key_F1);
        QVERIFY(WholeProgram::messages().contains("パートナーが指名されていません。"));
        QVERIFY(!program->takeSent().join('|').contains("6712 $set$"));

        // The partner counts as agreed after the answer from the other side, so that answer is
        // heard here before the next sending.
        orvo2e->team->partner.RequestPartner(1);
        program->hear(Service::Partner, "10.0.0.5,10.0.0.1,二人目,Req-Partner,Ans");
        /// What the display is told, batch by batch.
        const auto told = [this] {
            // Keeps the number and value of each "$set$" entry and drops its last field, so
            // "$set$620:7:x" gives "620:7". Each "$end$" becomes "/", which shows what belongs to
            // one batch; entries numbered 999 are skipped.
            QStringList lines;
            for (const QString &text : program->takeSent()) {
                if (text.startsWith("10.0.0.5:6712 $set$") && !text.contains("$set$999:"))
                    lines += text.section('$', 2).section(':', 0, -2);
                else if (text == "10.0.0.5:6712 $end$")
                    lines += "/";
            }
            return lines.join(' ');
        };
        // Called for its side effect: it throws away what agreeing on the partner has sent.
        told();
        put(backgrounds, "|haikei.bmp");
        press(backgrounds, Qt::Key_F1);
        window->Button10->click(); // "on"
        QCOMPARE(told(), "602:haikei.bmp / 605:true /");

        Roll *covers = window->RichEdit3;
        put(covers, "|a.jpg\nhttp://example.jp/\nb.htm");
        window->CheckBox15->setChecked(true); // "画を送信---->"
        press(covers, Qt::Key_F1);
        window->Button12->click();
        QCOMPARE(told(), "271:a.jpg / 626:true / 272:false 272:true /");
        window->CheckBox16->setChecked(true); // "html(URL)送信"
        QVERIFY(!window->CheckBox15->isChecked());
        press(covers, Qt::Key_F1);
        press(covers, Qt::Key_F1);
        // The web address travels with "*" in place of its scheme, while the plain file name goes
        // as it is.
        QCOMPARE(told(), "618:*example.jp/ 405:true / 618:b.htm 405:true /");
        window->Edit3->setText("7");
        window->Edit3->setText("x");
        QCOMPARE(told(), "620:7 /");
        QTest::keyClick(window->Edit3, Qt::Key_Backspace);
        QTest::keyClick(window->Edit3, Qt::Key_5);
        // The emptied box counts as 1, and the digit typed next gives 5 and not 15.
        QCOMPARE(told(), "620:1 / 620:5 /");
    }

    void theRecognisersToolIsStarted()
    {
        answers->texts.clear();
        window->Button25->click(); // "発音辞書登録"
        // An empty file is enough to get past the first search, so the second click complains
        // about the dictionary instead.
        saveLines(folder.filePath("dictool.exe"), {});
        window->Button25->click();
        QVERIFY(answers->texts.value(0).contains("「dictool.exe」が見つかりません。"));
        QVERIFY(answers->texts.value(1).contains("「csj.pdp.htkdic」が見つかりません。"));
        window->RadioButton17->setChecked(true); // "登録する辞書ファイルをマニュアル指定する"
        window->Button25->click();
        QVERIFY(WholeProgram::messages().contains("「Julius_dictool.bat」を起動できませんでした。"));
    }

    void rulesComeWithTheSettingsThatNeedThem()
    {
        saveLines(folder.filePath("自動読込訂正前ロール.txt"), {"犬,猫"});
        saveLines(folder.filePath("自動読込訂正前ロール【裏面】.txt"), {"鳥,魚"});
        put(window->RichEdit2, "書きかけ|");
        // Marks the text as not yet saved, since setPlainText() in put() leaves a document
        // unmodified.
        window->RichEdit2->document()->setModified(true);
        orvo2e->settings->text.ApplyDisplaySettings(
            {settingsHeader.toString(), "947:true", "957:false", "958:true"}); // "F1キーで流した文"
        QCOMPARE(window->corrections->backSide().size(), 1);
        // Roll 2 is about to take in the rules, so its unsaved text must first have been kept in a
        // file of its own.
        const QStringList kept = QDir(folder.path()).entryList({"*前ロール2.txt"});
        QCOMPARE(kept.size(), 1);
        QCOMPARE(loadLines(folder.filePath(kept[0])), QStringList("書きかけ"));
        QCOMPARE(window->RichEdit2->toPlainText(), "犬,猫");
        QCOMPARE(window->Label25->text(), "自動読込訂正前ロール.txt");
        QVERIFY(window->isInView(2));
        // The rule "犬,猫" now standing in roll 2 is applied to what F1 sends from roll 1.
        put(window->RichEdit1, "犬|");
        press(window->RichEdit1, Qt::Key_F1);
        QCOMPARE(captions(), QStringList("猫"));
    }
};

VARNEL_TEST(TemplateRollsTest)
#include "TemplateRollsTest.moc"
