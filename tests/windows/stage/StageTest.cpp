/*
 * Feeds captions to the stage and compares the rows and the picture that come out. Program builds
 * the windows and gives the display a fixed size and speed. A test then ticks options, adds,
 * undoes or corrects captions, and reads the result with shown(), which first waits for the scroll
 * to end, or with ink(), which counts dark pixels. The boxes are reached through the global
 * orvo2e, so a Program has to stand before one is touched.
 */
#include "TestMain.h"

#include "app/Windows.h"
#include "display/RowLayout.h"
#include "main/Unit1.h"
#include "options/Msg_box.h"
#include "platform/Fonts.h"
#include "stage/Stage.h"

#include <QClipboard>

namespace {

/// What member 1 sends.
Caption heard(const QString &text)
{
    return {text, 1, CaptionSource::lan};
}

/// The program's windows with a display of 640 x 360 that shows its captions at once.
class Program
{
public:
    Program()
    {
        orvo2e->Panel6->resize(640, 360);
        orvo2e->Edit9->setText("60"); // whole lines
        orvo2e->Edit11->setText("1");
        stage.AddLines({QString()}); // as the start of the program does
        // Set last, after the boxes above are filled: while it is false, options change without a
        // notice, as optionsBringTheOthersIntoLine checks.
        orvo2e->StartupReady = true;
    }

    /// The rows on the display once they stand, the empty ones as "-".
    QString shown()
    {
        settle();
        QStringList rows;
        // Counts from the first row in view, so rows of the log above it are left out. An empty
        // row becomes "-" because the rows are joined by blanks and would otherwise vanish from
        // the comparison.
        for (int i = 0; i < stage.captions.scroll.DisplayLineCount(); ++i) {
            const QString row = stage.text().row(stage.captions.scroll.firstRow() + i);
            rows.append(row.isEmpty() ? "-" : row);
        }
        return rows.join(' ');
    }

    /// How many dark pixels the picture has.
    int ink()
    {
        // Handles the events that are already pending, so that a repaint asked for just before is
        // in the picture that gets counted.
        QTest::qWait(0);
        const QImage &picture = stage.screen.picture();
        int dark = 0;
        for (int y = 0; y < picture.height(); ++y) {
            for (int x = 0; x < picture.width(); ++x)
                dark += qGray(picture.pixel(x, y)) < 128;
        }
        return dark;
    }

private:
    void settle()
    {
        // A scroll that does not end within the default five seconds of qWaitFor fails the test
        // here.
        QVERIFY(QTest::qWaitFor([&] { return !stage.captions.scroll.isRunning(); }));
        QTest::qWait(0);
    }

    Windows windows;

public:
    // Members are initialised in the order of their declaration, so windows must stay above this
    // line, which already needs orvo2e.
    Stage &stage = *orvo2e->stage;
};

} // namespace

class StageTest : public QObject
{
    Q_OBJECT

private slots:
    void captionsComeFromEverywhere()
    {
        Program program;
        Stage &stage = program.stage;
        const QSignalSpy received(&stage, &Stage::captionReceived);
        orvo2e->CheckBox24->setChecked(true); // "受信文をコピー"
        stage.ShowCaptionLine(heard("一"));
        stage.ShowCaptionLine(heard(""));
        stage.ShowOwnCaption("二");
        // The empty caption ends the row of 一, so 二 gets its own. The mark of the input position
        // is ◆ behind text and ■ in an empty row.
        QCOMPARE(program.shown(), "- - - - 一 二◆");
        QCOMPARE(received.size(), 2);
        // The empty caption is copied as a line break, and the own caption 二 leaves no trace on
        // the clipboard.
        QCOMPARE(QGuiApplication::clipboard()->text(), "一\n");
    }

    void aClearedDisplayFillsFromTheTop()
    {
        Program program;
        Stage &stage = program.stage;
        stage.ShowCaptionLine(heard("零"));
        stage.ClearDisplay();
        QCOMPARE(program.shown(), "■ - - - - -");
        // Edit8 holds the number of rows. With 3 in it the cleared display keeps its mark at the
        // top and loses the three lowest rows.
        orvo2e->Edit8->setText("3");
        QCOMPARE(program.shown(), "■ - -");
        orvo2e->Edit8->setText("6");
        for (const QString caption : {"一", "", "二"})
            stage.ShowCaptionLine(heard(caption));
        QCOMPARE(program.shown(), "一 二◆ - - - -");
        // Three captions came in: 一, the line break and 二. The first undo takes 二, the second the
        // line break, so the mark is back behind 一.
        stage.UndoMemberLine(1);
        stage.UndoMemberLine(1);
        QCOMPARE(program.shown(), "一◆ - - - - -");
        // With 一 deleted, a further undo must not reach past the clearing: 零 was shown before it
        // and stays away.
        stage.DeleteLastDisplayChar(1);
        stage.UndoMemberLine(1);
        QCOMPARE(program.shown(), "■ - - - - -");

        // With this option off each caption gets a row of its own and no mark is drawn. Seven
        // captions in six rows push 一 out.
        orvo2e->CheckBox8->setChecked(false);
        stage.ClearDisplay();
        for (const QString caption : {"一", "二", "三", "四", "五", "六", "七"})
            stage.ShowCaptionLine(heard(caption));
        QCOMPARE(program.shown(), "二 三 四 五 六 七");
    }

    void noRedrawBringsBackWhatWasCleared()
    {
        Program program;
        Stage &stage = program.stage;
        // Blanks and line breaks are taken out, because a large font or a narrow panel breaks 見える
        // over several rows.
        const auto seen = [&] {
            program.shown();
            return stage.captions.text().simplified().remove(' ');
        };
        const auto setPoints = [&](int points) {
            stage.setFont(fontOf(QStringLiteral("ＭＳ Ｐゴシック"), points));
        };
        // The list is built before the loop runs: a ticked option gives {false, true}. So its
        // handlers run both ways and the option ends as it was.
        const auto toggleTwice = [](QCheckBox *option) {
            for (const bool on : {!option->isChecked(), option->isChecked()})
                option->setChecked(on);
        };
        // The changes add up, since nothing here takes back the font of 60 points, the narrow
        // panel or the twelve rows. Later entries and the second round run under them.
        const std::function<void()> redraws[] = {
            [&] { stage.ResetDisplayView(); }, // "再"
            [&] { setPoints(12); },
            [&] { setPoints(60); },
            [&] { orvo2e->Panel6->resize(300, 900); },
            [&] { orvo2e->Edit8->setText("12"); },
            [&] { toggleTwice(orvo2e->CheckBox_qb_34); }, // "ルビを表示する。"
            [&] { toggleTwice(orvo2e->CheckBox_qb_13); }, // "縦書き表示・横スクロール"
            [&] { toggleTwice(orvo2e->CheckBox_qb_29); }, // "ラップアラウンド"
            [&] { toggleTwice(orvo2e->CheckBox84); },     // "静止型表示"
            [&] { stage.RestoreMainDisplay(); },
            [&] { stage.SendCorrection(); },
        };
        for (const bool runsOn : {true, false}) {
            orvo2e->CheckBox8->setChecked(runsOn); // "空行のみ改行"
            for (const auto &redraw : redraws) {
                for (const QString caption : {"誤り", "", "誤り", "", "誤り"})
                    stage.ShowCaptionLine(heard(caption));
                stage.ClearDisplay();
                redraw();
                QVERIFY(!seen().contains("誤"));
                // Right after the clearing there is nothing left to delete, and the deletion must
                // not reach back into the cleared text. The next caption then has to stand alone.
                stage.DeleteLastDisplayChar(1);
                stage.ShowCaptionLine(heard("見える"));
                redraw();
                QCOMPARE(seen().remove(u'◆'), "見える");
                stage.UndoMemberLine(1);
                redraw();
                QVERIFY(!seen().contains("誤"));
            }
        }
        QVERIFY(stage.text().text().contains("誤り")); // the log has it
    }

    // After two undos 一 is the last line left. With the option on it moves down to the sixth row;
    // with it off it stays in the fifth and the sixth is empty.
    void anUndoneCaptionLeavesTheDisplay_data()
    {
        QTest::addColumn<bool>("closesUp"); // "再描画する"
        QTest::addColumn<QString>("rows");
        QTest::newRow("lines move down") << true << "- - - - - 一◆";
        QTest::newRow("lines stay") << false << "- - - - 一◆ -";
    }

    void anUndoneCaptionLeavesTheDisplay()
    {
        QFETCH(bool, closesUp);
        Program program;
        orvo2e->CheckBox40->setChecked(closesUp);
        for (const QString caption : {"一", "", "二"})
            program.stage.ShowCaptionLine(heard(caption));
        program.shown();
        // A deep copy, so that it keeps the old picture while the screen goes on painting.
        const QImage before = program.stage.screen.picture().copy();
        program.stage.UndoMemberLine(1);
        program.stage.UndoMemberLine(1);
        QTEST(program.shown(), "rows");
        QVERIFY(program.stage.screen.picture() != before);
    }

    void noUndoEmptiesTheDisplay()
    {
        for (const bool glitch : {true, false}) {
            // Built anew in each turn, so that the second one starts without the captions of the
            // first.
            Program program;
            orvo2e->CheckBox87->setChecked(glitch); // "グリッチ"
            orvo2e->CheckBox40->setChecked(glitch); // "再描画する"
            // A caption of 200 or 70 characters can take many rows at once. When it is undone, 一
            // has to come back into view instead of a blank display.
            for (const QString &caption : {QString("一"), QString(), QString(glitch ? 200 : 70, u'長')})
                program.stage.ShowCaptionLine(heard(caption));
            program.shown();
            program.stage.UndoMemberLine(1);
            QVERIFY(program.shown().contains("一"));
        }
    }

    void correctedLinesStandAlone()
    {
        Program program;
        program.stage.ShowCaptionLine(heard("誤り"));
        // The corrected lines replace what was in view and start at the top, so 誤り is gone from
        // the rows.
        program.stage.ShowCorrectedLines({"正しい", "二行"}, program.stage.text().end());
        QCOMPARE(program.shown(), "正しい 二行◆ - - - -");
        // A caption after a correction continues its last line: 二行 and 目 become 二行目, and the empty
        // caption then opens the next row.
        program.stage.ShowCaptionLine(heard("目"));
        program.stage.ShowCaptionLine(heard(""));
        QCOMPARE(program.shown(), "正しい 二行目 ■ - - -");
        // One line more than the display has rows, so the first is pushed out and the last six
        // remain.
        program.stage.ShowCorrectedLines({"一", "二", "三", "四", "五", "六", "七"},
                                         program.stage.text().end());
        QCOMPARE(program.shown(), "二 三 四 五 六 七◆");
    }

    void othersCaptionsMayBeLeftAlone()
    {
        Program program;
        program.stage.ShowCaptionLine(heard("他人"));
        orvo2e->CheckBox11->setChecked(false); // "他の人の入力もＵｎｄｏの対象にする"
        // The last caption came from member 1. With the option off it is no target, so the undo
        // reports nothing and the row stays.
        QVERIFY(!program.stage.UndoOwnLine());
        QCOMPARE(program.shown(), "- - - - - 他人◆");

        // Sent to everyone, the undo comes back to this display too.
        orvo2e->CheckBox11->setChecked(true);
        orvo2e->CheckBox73->setChecked(true);
        const QSignalSpy everyone(&program.stage, &Stage::undoForEveryone);
        QCOMPARE(program.stage.UndoOwnLine(), "他人");
        QCOMPARE(everyone.size(), 1);
        QCOMPARE(program.shown(), "- - - - - 他人◆");
    }

    void whateverPeersSendIsShown()
    {
        Program program;
        orvo2e->CheckBox_qb_32->setChecked(true);
        orvo2e->CheckBox_qb_34->setChecked(true);
        // Overlong texts, backtick sequences cut short or unknown, control characters, a change of
        // writing direction and bare line breaks. None may keep a later caption from being shown.
        for (const QString &caption :
             {QString(512, 'W'), QString(256, u'字'), QString("`"), QString("`r"), QString("`r`s`r``"),
              QString("〓\a\t\r\n\n"), QString("\u202e逆\u2028"), QString("`h`a`8"), QString(30, u'\n')}) {
            program.stage.ShowCaptionLine(heard(caption));
            // Ends the row of the odd text, so that the caption that is checked starts on a fresh
            // one.
            program.stage.ShowCaptionLine(heard(""));
            program.stage.ShowCaptionLine(heard("`0見える"));
            QVERIFY(program.shown().contains("見える"));
            // The row check above reads the text alone; this one makes sure that something was
            // painted too.
            QVERIFY(program.ink() > 0);
        }
    }

    void noNumberInABoxEmptiesTheDisplay_data()
    {
        // Holds a pointer to member instead of the box itself, because Qt runs the data function
        // before the test has built its Program.
        QTest::addColumn<QLineEdit * Torvo2e::*>("box");
        const auto row = [](const char *name, QLineEdit *Torvo2e::*box) { QTest::newRow(name) << box; };
        row("lines", &Torvo2e::Edit8);
        row("step", &Torvo2e::Edit9);
        row("interval", &Torvo2e::Edit11);
        row("pitch", &Torvo2e::Edit12);
        row("threshold", &Torvo2e::Edit43);
        row("factor", &Torvo2e::Edit44);
        row("columns", &Torvo2e::Edit_sub_20);
        row("ruby size", &Torvo2e::Edit_qb_18);
        row("ruby raise", &Torvo2e::Edit_qb_22);
    }

    void noNumberInABoxEmptiesTheDisplay()
    {
        QFETCH(QLineEdit * Torvo2e::*, box);
        Program program;
        orvo2e->CheckBox_sub_45->setChecked(true);
        orvo2e->CheckBox67->setChecked(true);
        // Zero, negative and huge values, then 99999999999, which does not fit into a 32-bit int,
        // and two texts that are no number at all.
        for (const QString number : {"0", "-48", "-999", "1", "99999999", "99999999999", "x", ""}) {
            (orvo2e->*box)->setText(number);
            // What was typed stays in the box, so a bad number has to be dealt with where it is
            // used.
            QCOMPARE((orvo2e->*box)->text(), number);
            program.stage.lineFit.AutoFitDisplay();
            program.stage.lineFit.PitchFromLineCount();
            program.stage.lineFit.FitDisplayToWindow();
            program.stage.ShowCaptionLine(heard("見える"));
            QVERIFY(program.ink() > 0);
        }
    }

    void columnsAreSeenWhole()
    {
        Program program;
        orvo2e->CheckBox_qb_13->setChecked(true); // "縦書き表示・横スクロール"
        program.stage.ClearDisplay();
        program.stage.ShowCaptionLine(heard("国"));
        // The count at the pitch the display starts with is the measure. A column cut off at its
        // side would have fewer dark pixels at one of the pitches below.
        const int ink = program.ink();
        for (const char *pitch : {"90", "130", "200"}) {
            orvo2e->Edit12->setText(pitch);
            QCOMPARE(program.ink(), ink);
        }
    }

    void readersAreToldAllRowsThatStand()
    {
        Program program;
        orvo2e->CheckBox_qb_29->setChecked(true); // "ラップアラウンド"
        for (int row = 0; row < 6; ++row) {
            program.stage.AddLines({QString::number(row)});
            // Called for its event handling; the count is not used. It does not wait for the
            // scroll, so the two newest rows must be in the text even while it moves.
            program.ink();
            QVERIFY(program.stage.captions.text().contains(QString::number(row)));
            QVERIFY(row == 0 || program.stage.captions.text().contains(QString::number(row - 1)));
        }
    }

    void optionsBringTheOthersIntoLine()
    {
        Program program;
        // Counts the dashed lines in the message window, which stand for the notices given.
        const auto notices = [] { return F_msg_box->RichEdit1->toPlainText().count("-------------------"); };
        orvo2e->StartupReady = false;
        orvo2e->CheckBox8->setChecked(false); // "空行のみ改行"
        QVERIFY(!orvo2e->CheckBox50->isChecked());
        QCOMPARE(notices(), 0);
        orvo2e->StartupReady = true;
        // The marks need captions that run on, so CheckBox8 is ticked along with this option, and
        // a notice tells the user.
        orvo2e->CheckBox50->setChecked(true); // "入力位置を■◆で表示。"
        QVERIFY(orvo2e->CheckBox8->isChecked());
        QCOMPARE(notices(), 1);
        orvo2e->CheckBox84->setChecked(true); // "静止型表示"
        QVERIFY(!orvo2e->CheckBox8->isChecked() && !orvo2e->CheckBox50->isChecked());
        // Fixed columns bring two other options with them. Unticking one of these,
        // CheckBox_sub_37, takes the fixed columns and the ruby back as well.
        orvo2e->CheckBox_sub_45->setChecked(true); // "固定桁数で表示する"
        QVERIFY(orvo2e->CheckBox_sub_37->isChecked() && orvo2e->CheckBox_qb_34->isChecked());
        orvo2e->CheckBox_sub_37->setChecked(false); // "表示の右端で折り返さない。"
        QVERIFY(!orvo2e->CheckBox_sub_45->isChecked() && !orvo2e->CheckBox_qb_34->isChecked());
    }

    void withoutAccelerationTheUsualSpeedIsBack()
    {
        Program program;
        orvo2e->Edit43->setText("0");
        orvo2e->CheckBox5->setChecked(true);  // "スクロール速度自動加速"
        orvo2e->CheckBox82->setChecked(true); // "停止(手動ｽｸﾛｰﾙ)": lines pile up
        // With the threshold at 0 and the scroll stopped, waiting lines raise the step from the 60
        // that Program entered to 120. Switching the acceleration off has to restore the 60.
        program.stage.AddLines({"一"});
        program.stage.AddLines({"二"});
        QCOMPARE(orvo2e->Edit9->text(), "120");
        orvo2e->CheckBox5->setChecked(false);
        QCOMPARE(orvo2e->Edit9->text(), "60");
    }

    void aStillDisplayShowsOneCaption()
    {
        Program program;
        // The display takes as many rows as its one caption has lines, so no "-" is expected. An
        // undo brings the caption before it back whole.
        orvo2e->CheckBox84->setChecked(true); // "静止型表示"
        for (const QString caption : {"一", "二\n三", "四"})
            program.stage.ShowCaptionLine(heard(caption));
        QCOMPARE(program.shown(), "四");
        program.stage.UndoMemberLine(1);
        QCOMPARE(program.shown(), "二 三");
        program.stage.UndoMemberLine(1);
        QCOMPARE(program.shown(), "一");
    }

    void nothingLeavesTheDisplayAtItsEdges()
    {
        Program program;
        program.stage.ShowCaptionLine(heard("あいうえおかきくけこさしすせそ"));
        orvo2e->CheckBox_qb_34->setChecked(true); // "ルビを表示する。"
        program.stage.ShowCaptionLine(heard(""));
        // Half the number in the columns box: 40 would give twenty 字 and then the full stop, which
        // must not be lost at the edge.
        program.stage.ShowCaptionLine(heard(QString(orvo2e->Edit_sub_20->text().toInt() / 2, u'字') + "。"));
        orvo2e->Panel6->resize(400, 200);
        const QStringList rows = program.shown().split(' ');
        // A panel 200 high holds fewer rows than the six asked for. The display makes do with
        // less, and the number in Edit8 stays as the user left it.
        QVERIFY(rows.size() < 5);
        QVERIFY(rows.last().endsWith("。◆"));
        const QFontMetrics metrics(rowFont(orvo2e->RichEdit2->font()));
        for (const QString &row : rows)
            QVERIFY(metrics.horizontalAdvance(row) <= 400);
        QCOMPARE(orvo2e->Edit8->text(), "6");
    }

    void theReaderCanStopTheScroll()
    {
        Program program;
        // Lets the display come to rest first, so that the count taken below is not one from the
        // middle of a scroll.
        program.shown();
        orvo2e->CheckBox82->setChecked(true); // "停止(手動ｽｸﾛｰﾙ)"
        const int before = program.stage.captions.scroll.ShownLineCount();
        for (const QString caption : {"一", "", "二", "", "三"})
            program.stage.ShowCaptionLine(heard(caption));
        program.shown();
        // The captions are in the text already but wait below the view. They scroll in once the
        // box is unticked.
        QCOMPARE(program.stage.captions.scroll.ShownLineCount(), before);
        orvo2e->CheckBox82->setChecked(false);
        QCOMPARE(program.shown(), "- - - 一 二 三◆");
    }
};

VARNEL_TEST(StageTest)
#include "StageTest.moc"
