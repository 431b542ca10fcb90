/*
 * Plays a day's captions through the saving: a long text is split into files while the display
 * goes on, a draft covers the time in between, and the log viewer reads the files back and joins
 * them. The tests work the real windows through orvo2e and Flog_viewer1 and emit the timeouts of
 * the two timers instead of waiting for them. Results can arrive later through the event loop, so
 * they are awaited before they are compared. DialogAnswers and MessageAnswers objects stand in for
 * the user while they are in scope.
 */
#include "WholeProgram.h"

#include "controls/Dialogs.h"
#include "controls/Messages.h"
#include "platform/ProgramFolder.h"
#include "records/Log_viewer1.h"
#include "records/Records.h"
#include "text/LogCipher.h"
#include "text/TextFile.h"

#include <QDir>

namespace {

// Both ends are included, and the number is padded to five digits, so numbered(1, 1000) runs from
// "00001番目の字幕です。" to "01000番目の字幕です。". Each line is unique, which lets a comparison reveal a lost,
// doubled or misplaced one.
QStringList numbered(int from, int to)
{
    QStringList lines;
    for (int i = from; i <= to; ++i)
        lines << QString("%1番目の字幕です。").arg(i, 5, 10, QChar(u'0'));
    return lines;
}

// Returns bare names sorted by name, so callers put ProgramFolder() in front. The pattern leaves
// out the other files that the tests write, such as "記録ログ.txt" or "secret.txt".
QStringList logFiles()
{
    return QDir(ProgramFolder()).entryList({"20*.txt"}, QDir::Files, QDir::Name);
}

/// The timer has run out.
void passTime()
{
    // Emitting the signal runs what is connected to it without waiting for the interval.
    emit orvo2e->records->displayLog.nextCheck.timeout();
}

/// Does nothing while the last draft is still being written.
void passMinute()
{
    emit orvo2e->records->draft.nextSave.timeout();
}

// A file alone does not prove that the split is over: the display's text must also have been
// shortened, which shows in the heading "継続保存" in its first line. The result is false if this
// doesn't happen before qWaitFor gives up.
bool waitForFiles(int count)
{
    return QTest::qWaitFor(
        [count] { return logFiles().size() == count && orvo2e->stage->text().line(0) == u"継続保存"; });
}

// A job counts as finished when its button is enabled and no longer hidden. isHidden() is asked
// rather than isVisible(), because a button in a window that was not shown is never visible.
bool isIdle(const QPushButton *button)
{
    return QTest::qWaitFor([button] { return button->isEnabled() && !button->isHidden(); });
}

} // namespace

/// A day's captions go into files, and come out of them again.
class DisplayLogTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        // The files of the test before must go before the program starts, or they would be counted
        // among the logs of this one.
        for (const QString &file : QDir(ProgramFolder()).entryList(QDir::Files))
            QFile::remove(ProgramFolder() + file);
        program = std::make_unique<WholeProgram>();
        orvo2e->CheckBox79->setChecked(true); // "定期的に消去(上チェックで分割保存も)する。"
        orvo2e->CheckBox39->setChecked(true); // "Varnel終了時に自動保存する。"
    }

    void cleanup() { program.reset(); }

    void aDayIsSplitAndJoinedAgain()
    {
        passTime(); // the text is short
        QVERIFY(logFiles().isEmpty());

        orvo2e->stage->AddLines(numbered(1, 1000));
        // The own caption stays open: "続く", which follows after the split, has to join "最後に" in
        // the same line.
        orvo2e->stage->ShowOwnCaption("");
        orvo2e->stage->ShowOwnCaption("最後に");
        orvo2e->stage->ResetDisplayView();
        QTest::qWait(0);
        // A copy of its own, so that later drawing cannot change the picture it is compared with.
        const QImage before = orvo2e->stage->screen.picture().copy();
        passTime();
        orvo2e->stage->ShowOwnCaption("続く");
        QVERIFY(waitForFiles(1));
        QVERIFY(orvo2e->stage->text().lineCount() < 40);
        QVERIFY(program->shown().contains("最後に続く"));
        // Undo must still find the last piece after the lines before it have gone into a file. It
        // takes back "続く" alone, which brings the display to the state of the picture taken
        // before.
        QCOMPARE(orvo2e->stage->UndoOwnLine(), "続く");
        QTest::qWait(0);
        QTest::qWait(0);
        QCOMPARE(orvo2e->stage->screen.picture(), before); // the audience saw nothing of it
        // Puts back what the undo took away, because the joined record is expected to hold
        // "最後に続く".
        orvo2e->stage->ShowOwnCaption("続く");

        orvo2e->stage->AddLines(numbered(1001, 2500));
        passTime(); // most of them are still to be shown
        QCOMPARE(logFiles().size(), 1);
        // Moves the display on to the new lines, so that unseen text no longer stands in the way
        // and the ticked box below is the one reason left not to split.
        orvo2e->stage->ResetDisplayView();
        orvo2e->CheckBox81->setChecked(true); // "ＰＣメモリールでノートを取る"
        passTime();                           // references lead into the text
        QCOMPARE(logFiles().size(), 1);
        orvo2e->CheckBox81->setChecked(false);
        passTime();
        QVERIFY(QTest::qWaitFor([] { return orvo2e->stage->text().lineCount() < 40; }));

        // Too few lines for a split of their own. Closing the window has to write them, which
        // makes the third file.
        orvo2e->stage->AddLines(numbered(2501, 2510));
        orvo2e->close();

        // Created after the window was closed, so it collects just the questions that come up from
        // here on.
        const MessageAnswers yes;
        DialogAnswers file;
        const QStringList logs = logFiles();
        QCOMPARE(logs.size(), 3);
        // The viewer appends each file to RichEdit3, so the files must be read in the order of
        // their names for the captions to come out in sequence.
        for (const QString &log : logs) {
            file.fileName = ProgramFolder() + log;
            Flog_viewer1->Button6->click();
            QVERIFY(isIdle(Flog_viewer1->Button6));
            QCOMPARE(Flog_viewer1->Label6->text(), log);
        }
        QCOMPARE(yes.texts.size(), 1); // no log was doubted
        QStringList record = Flog_viewer1->RichEdit3->toPlainText().split(u'\n');
        // The line was begun before the first split and finished after it, yet it must appear once
        // and whole.
        QCOMPARE(record.filter("最後に"), QStringList("最後に続く"));
        record.removeAll("最後に続く");
        // Comparing the whole list shows that no caption is missing, doubled or out of order where
        // two files meet.
        QCOMPARE(record.filter("番目"), numbered(1, 2510));
        QVERIFY(!record.contains("継続保存"));

        file.fileName = ProgramFolder() + "記録ログ.txt";
        Flog_viewer1->Button10->click();
        QVERIFY(QTest::qWaitFor([] { return Flog_viewer1->Label18->text() == "記録ログ.txt"; }));
        QCOMPARE(loadLines(file.fileName)->filter("番目").size(), 2510);
    }

    void enciphered()
    {
        // Reads the first log with the password from Edit2. Without a file, value(0) is empty and
        // loadLines gets the bare folder; value_or turns a failed reading into an empty list, so
        // the check can simply be repeated.
        const auto log = [] {
            return decipherLines(loadLines(ProgramFolder() + logFiles().value(0)).value_or(QStringList()),
                                 orvo2e->Edit2->text());
        };
        orvo2e->stage->ReplaceText(numbered(1, 1000));
        passMinute();
        QTRY_COMPARE(logFiles().size(), 1);
        orvo2e->CheckBox34->setChecked(true);
        QVERIFY(program->messages().contains("パスワードが初期値のままです。"));
        // Each attempt passes another minute, since a timeout is ignored while a draft is being
        // written. The inner parentheses keep the comma from splitting the macro's argument.
        QTRY_VERIFY((passMinute(), log().status == LogCipherStatus::Read));
        passTime();
        // Still one file: the complete log takes the place of the draft instead of standing beside
        // it.
        QVERIFY(waitForFiles(1));
        QCOMPARE(log().status, LogCipherStatus::Read);
        QCOMPARE(log().lines.filter("番目"), numbered(1, 1000));
    }

    /// Whenever the power goes, there is one file with nearly all that stands in no other.
    void aPowerCutLosesAMinute()
    {
        // Passes minutes until the single file holds the given caption last but one, as the log
        // ends with one more line of its own. The size is checked first because lines.at(size - 2)
        // needs at least two lines.
        const auto isLastLine = [&](const QString &line) {
            return QTest::qWaitFor([&] {
                passMinute();
                const QStringList files = logFiles();
                const QStringList lines = loadLines(ProgramFolder() + files.value(0)).value_or(QStringList());
                return files.size() == 1 && lines.size() > 1 && lines.at(lines.size() - 2) == line;
            });
        };
        orvo2e->stage->AddLines({"一", "二"});
        QVERIFY(isLastLine("二"));
        orvo2e->stage->AddLines({"三"});
        QVERIFY(isLastLine("三"));

        orvo2e->stage->ReplaceText(numbered(1, 1000));
        passTime();
        QVERIFY(waitForFiles(1)); // its place is taken
        // The first file is now a finished log, so the next draft has to open a second one.
        // Closing then completes that draft and adds no third.
        orvo2e->stage->AddLines({"四"});
        passMinute();
        QVERIFY(QTest::qWaitFor([] { return logFiles().size() == 2; }));
        orvo2e->close();
        QVERIFY(QTest::qWaitFor([] { return logFiles().size() == 2; }));
    }

    /// Wherever the program was started: here in its own folder, which nobody can write.
    void aDraftWithoutAPlaceIsTold()
    {
        // Folder, working directory and HOME belong to the whole process and outlast the test, so
        // all three are noted here and put back at the end.
        const QString folder = ProgramFolder();
        const QString start = QDir::currentPath();
        const QByteArray home = qgetenv("HOME");
        qputenv("HOME", "/dev/null");
        setProgramFolder("/proc");
        QDir::setCurrent("/proc");
        orvo2e->stage->AddLines({"一", "二"});
        passMinute();
        QVERIFY(QTest::qWaitFor([this] { return program->messages().contains("途中保存できません"); }));
        QDir::setCurrent(start);
        setProgramFolder(folder);
        qputenv("HOME", home);
    }

    void nothingIsLostThatCouldNotBeSaved()
    {
        orvo2e->stage->ReplaceText(numbered(1, 1000));
        const QString folder = ProgramFolder();
        // A folder that doesn't exist makes the writing fail. It is set back before the message is
        // awaited, so the failure must come from the path in force when the timer ran out.
        setProgramFolder(folder + "gone");
        passTime();
        setProgramFolder(folder);
        QVERIFY(QTest::qWaitFor([this] { return program->messages().contains("分割保存に失敗しました"); }));
        QCOMPARE(orvo2e->stage->text().lineCount(), 1000);
    }

    void aFileIsWrittenOnlyWhenItsLinesCanGo()
    {
        orvo2e->stage->ReplaceText({QString(40'000, u'長')}); // one paragraph, and the audience reads its end
        passTime();
        // Leaves time for a file that is written in the background to turn up, since its absence
        // is what counts.
        QTest::qWait(100);
        QVERIFY(logFiles().isEmpty());
    }

    void oddNumbersGetTheirDefaults()
    {
        // The first entry names std::tuple so that the type of the list can be deduced; the others
        // are converted to it. The text is compared right after it is set, so the correction has
        // to happen while the box reports its change.
        for (const auto &[box, text, kept] : {std::tuple{orvo2e->Edit91, "0", "1000"},
                                              {orvo2e->Edit91, "", "1000"},
                                              {orvo2e->Edit4, "-3", "30"},
                                              {orvo2e->Edit92, "", "10"},
                                              {orvo2e->Edit92, "99999999", "99999999"}}) {
            box->setText(text);
            QCOMPARE(box->text(), kept);
        }
        // The box still holds 99999999 here. The interval made from it must stay positive and not
        // overflow into a negative number.
        QVERIFY(orvo2e->records->displayLog.nextCheck.interval() > 0);
        // Zero is a valid entry in this box, unlike in Edit91, and switches the timer off.
        orvo2e->Edit92->setText("0");
        QVERIFY(!orvo2e->records->displayLog.nextCheck.isRunning());
    }

    void otherFilesAreAskedAbout()
    {
        MessageAnswers no(false);
        DialogAnswers file;
        file.fileName = ProgramFolder() + "other.txt";
        // One line for each oddity: a tab, marks for a reading and a colour, and a full stop that
        // was cut off from its sentence.
        QVERIFY(saveLines(file.fileName, {"a\tb", "`rよみ`s字`1赤", "。"}));
        Flog_viewer1->RichEdit3->clear();
        Flog_viewer1->Button6->click();
        QVERIFY(isIdle(Flog_viewer1->Button6));
        QCOMPARE(no.texts.last(), "このログは加工されています。読み込みますか？");
        QCOMPARE(Flog_viewer1->RichEdit3->toPlainText(), "");
        QVERIFY(program->messages().contains("tabコード"));

        no.yes = true;
        Flog_viewer1->Button6->click();
        QVERIFY(isIdle(Flog_viewer1->Button6));
        // The second pass works on the text that the first leaves behind, so each must have
        // finished before the next click. Together they turn the tab into a space and `rよみ`s into
        // （よみ）, drop `1, and join the lines up to the full stop.
        for (QPushButton *pass : {Flog_viewer1->Button9, Flog_viewer1->Button13}) {
            pass->click();
            QVERIFY(isIdle(pass));
        }
        QCOMPARE(Flog_viewer1->RichEdit3->toPlainText(), "a b（よみ）字赤。\n");
        QCOMPARE(Flog_viewer1->Label23->text(), "処理終了");

        QFile huge(ProgramFolder() + "huge.txt");
        // Resizing gives the file its 50,000,000 bytes without having to fill a buffer of that
        // size.
        QVERIFY(huge.open(QIODevice::WriteOnly) && huge.resize(50'000'000));
        file.fileName = huge.fileName();
        Flog_viewer1->Button6->click();
        QVERIFY(isIdle(Flog_viewer1->Button6));
        QVERIFY(program->messages().contains("大きすぎる"));

        file.fileName = ProgramFolder() + "none.txt";
        Flog_viewer1->Button6->click();
        QVERIFY(isIdle(Flog_viewer1->Button6));
        QVERIFY(program->messages().contains("指定したファイルがありません。"));
    }

    void theViewerKeepsSecrets()
    {
        DialogAnswers file;
        file.fileName = ProgramFolder() + "secret.txt";
        const auto &viewer = *Flog_viewer1;
        QCOMPARE(viewer.Edit1->echoMode(), QLineEdit::Password);
        viewer.RichEdit1->setPlainText(QString(300, u'長') + "\n二行目");
        // Edit2 holds the password for saving and Edit1 the one for reading. Edit1 is not filled
        // in yet, so the first attempt to read must fail.
        viewer.Edit2->setText("鍵");
        viewer.Button7->click();
        QVERIFY(QTest::qWaitFor([&] { return viewer.Label11->text() == "暗号化保存完了"; }));
        QCOMPARE(loadLines(file.fileName)->size(), 2); // the width of the box breaks no line

        viewer.Button8->click();
        QVERIFY(QTest::qWaitFor([&] { return viewer.Label12->text() == "解読できません。"; }));
        QVERIFY(program->messages().contains("パスワードが違うか、ファイルに変更が加えられている。"));
        QVERIFY(!program->messages().contains("鍵"));

        viewer.Edit1->setText("鍵");
        // The page has to be in front and shown before the text is read, because its width decides
        // where the 300 characters wrap.
        viewer.pages->setCurrentWidget(viewer.readPage);
        Flog_viewer1->show();
        viewer.Button8->click();
        QVERIFY(QTest::qWaitFor([&] { return viewer.Label12->text() == "解読完了"; }));
        QVERIFY(
            QTest::qWaitFor([&] { return viewer.TrackBar1->maximum() > 2; })); // wrapped at the page's width
        const QImage top = viewer.Image1->image();
        viewer.Edit3->setText("1");
        QCOMPARE(viewer.TrackBar1->value(), 1);
        QVERIFY(viewer.Image1->image() != top);
        // An angle of -120 is one notch of the wheel towards the user. It moves the text on by
        // three rows, from 1 to 4.
        QWheelEvent notch(QPointF(5, 5), viewer.Panel3->mapToGlobal(QPointF(5, 5)), {}, {0, -120}, {}, {},
                          Qt::NoScrollPhase, false);
        QApplication::sendEvent(viewer.Panel3, &notch);
        QCOMPARE(viewer.TrackBar1->value(), 4);
    }

    void examsAreSavedByHandAndRead()
    {
        MessageAnswers messages;
        DialogAnswers file;
        // With nothing to save, the click must end in this message.
        orvo2e->RichEdit3->clear();
        orvo2e->Button68->click();
        QCOMPARE(messages.texts, QStringList("表出結果がありません。"));

        orvo2e->Edit46->setText("試験の鍵");
        orvo2e->RichEdit3->setPlainText("受験番号:12\n003,今日は");
        file.fileName = ProgramFolder() + "★12.txt";
        orvo2e->Button68->click();
        QVERIFY(QTest::qWaitFor([&] { return QFile::exists(file.fileName); }));
        // The key for exams must not turn up in the viewer's own password box.
        QVERIFY(Flog_viewer1->Edit1->text() != "試験の鍵");

        orvo2e->Button17->click();
        QVERIFY(QTest::qWaitFor([] { return orvo2e->Label5->text() == "★12.txt"; }));
        QCOMPARE(orvo2e->stage->text().allLines(), QStringList({"受験番号:12", "003,今日は"}));
        // With the wrong key the reading fails, and the two lines loaded before must stay as they
        // are.
        orvo2e->Edit46->setText("別の鍵");
        orvo2e->Button17->click();
        QVERIFY(QTest::qWaitFor([] { return orvo2e->Label5->text() == "読み込みエラー"; }));
        QCOMPARE(orvo2e->stage->text().lineCount(), 2);
    }

private:
    // Lives from init() to cleanup(), so each test has a program of its own.
    std::unique_ptr<WholeProgram> program;
};

VARNEL_TEST(DisplayLogTest)
#include "DisplayLogTest.moc"
