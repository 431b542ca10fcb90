/*
 * Checks that the display settings survive the way into numbered text lines and back, on a fresh
 * program that acts as another PC. Most tests write the current settings with written(), change
 * lines or make up their own, and apply them with load(). Others feed in damaged lines and odd
 * values, or send settings as a partner would. A text starts with a fixed header, and each line
 * after it carries a number, a value and, where given, a description. The outcome is read from the
 * boxes, colours and picture of the real windows.
 */
#include "settings/DisplaySettings.h"
#include "settings/Settings.h"

#include "WholeProgram.h"
#include "controls/Messages.h"
#include "operators/Moni8_qa.h"
#include "options/QuietOptions.h"
#include "platform/ProgramFolder.h"
#include "prerolls/Temp_mae_qa.h"
#include "settings/SettingsText.h"

#include <map>

namespace {

/// Another value of the same kind: a number grows or shrinks, and no other setting gets the same text.
QString changed(int setting, const QString &value, int difference)
{
    const QMap<QString, QString> others{{"true", "false"},  {"false", "true"},
                                        {"on", "off"},      {"off", "on"},
                                        {"消去", "画.bmp"}, {"", QString("10.0.%1.7").arg(setting % 256)}};
    if (others.contains(value))
        return others[value];
    bool isNumber = false;
    if (const int number = value.toInt(&isNumber); isNumber)
        return QString::number(number + difference);
    // Dropping the exclamation mark turns a style that is off into one that is on.
    if (value.startsWith("!fs"))
        return value.mid(1);
    // Free text gets the setting's number attached, such as 変12, by which the caller finds it
    // again and notices if two settings were mixed up.
    return value.contains("非表示") ? QString(value).replace("非表示", "表示")
                                    : value + QString("変%1").arg(setting);
}

// Skips the header. The optional is used unchecked, so the lines must be ones that can be read, as
// those from written() are.
std::map<int, QString> linesByNumber(const QStringList &text)
{
    std::map<int, QString> lines;
    for (const QString &line : text.mid(1))
        lines[settingsLineFrom(line)->number] = line;
    return lines;
}

QStringList written()
{
    return orvo2e->settings->text.WriteDisplaySettings();
}

bool load(const QStringList &text)
{
    // Keeps the options from explaining themselves until this function returns, whether or not the
    // text could be read.
    const QuietOptions quiet;
    return orvo2e->settings->text.ApplyDisplaySettings(text);
}

} // namespace

class DisplaySettingsTest : public QObject
{
    Q_OBJECT

private slots:
    void init()
    {
        // The old program must be gone before the new one is built. Assigning alone would
        // construct the second while the first still exists. Tests also call init() midway to get
        // a fresh PC.
        program.reset();
        program = std::make_unique<WholeProgram>();
    }
    void cleanup() { program.reset(); }

    /// Options rule one another out, so not all can differ at once: those that did not get their turn again.
    void anotherPcTakesOverEverySetting()
    {
        // changed() puts this name in place of "消去", so there has to be a real picture behind it.
        QVERIFY(QImage(4, 4, QImage::Format_RGB32).save(ProgramFolder() + "画.bmp"));
        const QStringList defaults = written();
        // Holds the default line of each setting that has not yet been seen to change. Each round
        // removes those that did, and the rest are tried again.
        std::map<int, QString> left = linesByNumber(defaults);
        // 30, 136 and 709 are always written alike, and 15 follows from the buttons beside the box.
        for (const int never : {15, 30, 136, 709})
            left.erase(never);
        // A step that one setting refuses as out of range may suit another, so numbers are moved
        // up and down by different amounts.
        for (const int difference : {5, -1, 1, 40, 1, 1}) {
            QStringList wanted(defaults[0]);
            for (const auto &[number, line] : left)
                wanted.append(settingsLineText(
                    {number, changed(number, settingsLineFrom(line)->value, difference)}, {}));
            QVERIFY(load(wanted));
            const QStringList saved = written();
            // Texts and addresses must be saved exactly as sent. startsWith() is enough because
            // the saved line also carries a description, which the wanted one lacks.
            for (const QString &line : wanted.filter(QRegularExpression("変|:10\\.0\\."))) {
                const int number = settingsLineFrom(line)->number; // 834 is the title that the program writes
                QVERIFY2(number == 834 || linesByNumber(saved).at(number).startsWith(line), qPrintable(line));
            }
            // A fresh program takes over the saved text and must write the very same lines, or
            // something was lost on the way.
            init();
            QCOMPARE(written().size(), defaults.size());
            QVERIFY(load(saved));
            QCOMPARE(written().join(u'\n'), saved.join(u'\n'));
            // entry.second is the default line, so a setting goes from the list as soon as its
            // saved line differs from that.
            std::erase_if(left, [now = linesByNumber(saved)](const auto &entry) {
                return now.at(entry.first) != entry.second;
            });
            // The next round must start from the defaults again, or options set in this one would
            // go on blocking others.
            init();
        }
        for (const auto &[number, line] : left) { // those that need readings and the third roll
            // Each remaining setting gets a program to itself, with the two boxes it may depend on
            // ticked beforehand.
            init();
            const MessageAnswers nobodyAsks;
            orvo2e->StartupReady = false; // some would need a partner later
            orvo2e->CheckBox_qb_34->setChecked(true);
            Ftemp_mae_qa->CheckBox25->setChecked(true);
            const int only = number;
            QVERIFY(load({defaults[0],
                          settingsLineText({only, changed(only, settingsLineFrom(line)->value, 1)}, {})}));
            QVERIFY2(linesByNumber(written()).at(only) != line, qPrintable("never changed: " + line));
        }
    }

    void theOrderOfTheTextIsPartOfIt()
    {
        const QStringList lines = written();
        QCOMPARE(lines.size(), 577); // old files and other copies rely on every row
        QCOMPARE(lines[0], "999:＜番号付き表示設定ファイル２＞");
        QCOMPARE(lines[1], "00121:８人モニター非表示:初期化時間のため先頭に書く（バグ対策）");
        const auto place = [&lines](const char *number) {
            // With a regular expression indexOf() needs the whole line to match, hence the ":.*"
            // after the number.
            return lines.indexOf(QRegularExpression(number + QString(":.*")));
        };
        QVERIFY(place("00006") < place("00005") && place("00012") < place("00011"));
        QVERIFY(place("00197") < place("00193") && place("00964") < place("00938"));
        QCOMPARE(orvo2e->settings->text.WriteReducedDisplaySettings().size(), 12);
    }

    void aBadLineEndsTheReadingAndIsNamed()
    {
        const QString header = settingsHeader.toString();
        // The header here ends in a half-width 2 instead of the full-width one. The text is
        // refused as a whole, so Edit8 keeps its 6.
        QVERIFY(!load({"999:＜番号付き表示設定ファイル2＞", "4:9"}));
        QCOMPARE(orvo2e->Edit8->text(), "6");
        QVERIFY(!load({header, "00004:9:行数", "99999:x", "-1:x", header, "", "4:10"}));
        QCOMPARE(orvo2e->Edit8->text(), "9");
        QVERIFY(WholeProgram::messages().contains("6行目"));
        // The message about a bad line must not give away the value of another.
        QVERIFY(!load({header, "807:秘密", "5:広い"}));
        QVERIFY(!WholeProgram::messages().contains("秘密"));
        QVERIFY(optionsSpeak()); // options go on explaining themselves
        QVERIFY(load({header, "39:" + QString(70000, u'あ')}));
        QCOMPARE(load({}), false);
    }

    void whateverALineSaysThePcGoesOn_data()
    {
        QTest::addColumn<QString>("value");
        for (const char *value : {"", "0", "-1", "7", "2147483647", "-2147483648", "99999999999", "true",
                                  "on", "表示", "../../外.bmp"})
            QTest::newRow(value) << value;
    }
    void whateverALineSaysThePcGoesOn()
    {
        QFETCH(const QString, value);
        const QString header = settingsHeader.toString();
        // Each number gets the value in turn within the same program, so the effects pile up.
        // Whether a line is accepted doesn't matter here, just that the program can still save,
        // read and show captions afterwards.
        for (int number = 0; number < 1000; ++number)
            load({header, settingsLineText({number, value}, {})});
        QCoreApplication::processEvents();
        QVERIFY(load(written())); // nothing stands in the boxes that this PC couldn't read again
        orvo2e->stage->ShowCaptionLine({"まだ動いています", 1, CaptionSource::lan});
        QVERIFY(WholeProgram::shown().contains("まだ動いています"));
    }

    void onlyTheExactWordTicks()
    {
        const QString header = settingsHeader.toString();
        // "On" and "TRUE" differ from the expected words in their capitals, and 121 is written
        // with 非表示, not with true or false. Such values must not switch anything on.
        load({header, "104:On", "605:TRUE", "121:true", "108:fsBold"});
        QVERIFY(!orvo2e->CheckBox_qb_44->isChecked() && !orvo2e->CheckBox_qb_15->isChecked());
        QVERIFY(Fmoni8_qa->isHidden() && !orvo2e->RichEdit2->font().bold());
    }

    void coloursOfTheDesktopGoBackAsTheyCame()
    {
        const QString header = settingsHeader.toString();
        // The lowest byte is red, so 255 gives pure red. The negative number is no plain colour of
        // this kind and has to be written back unchanged until another is chosen.
        load({header, "23:-16777192", "10:255"});
        QVERIFY(written().contains("00023:-16777192:入力部の背景色"));
        QCOMPARE(orvo2e->RichEdit2->palette().color(QPalette::Base), QColor(Qt::red));
        load({header, "23:65280"});
        QVERIFY(written().contains("00023:65280:入力部の背景色"));
    }

    void aChangedLookIsSeenAtOnce()
    {
        // The outline needs characters to surround; without a caption its colour could not change
        // the picture.
        orvo2e->stage->ReplaceText({"字幕"});
        orvo2e->CheckBox_qb_9->setChecked(true); // "縁取りする"
        QTest::qWait(0);
        const QImage before = orvo2e->stage->screen.picture().copy();
        // Not load(), which draws anew by itself.
        orvo2e->settings->text.ApplyDisplaySettings({settingsHeader.toString(), "276:255:縁取りする色"});
        QTest::qWait(0);
        QVERIFY(orvo2e->stage->screen.picture() != before);
    }

    void textsKeepTheirColoursUntilOthersAreChosen()
    {
        const auto textColour = [](const QWidget *widget) {
            // The group is named so that the answer doesn't depend on whether the window is
            // active.
            return widget->palette().color(QPalette::Active, QPalette::WindowText);
        };
        const QColor black = textColour(orvo2e->CheckBox8);
        const QStringList first = written();
        // The number that is written and the colour on the screen differ at first: 32768 is a dark
        // green, but the text is black. Reading the same number back must not recolour anything.
        QVERIFY(first.contains("00144:32768:説明文字色"));
        load(first);
        QCOMPARE(textColour(orvo2e->CheckBox8), black);
        // Blue is the highest of the three bytes, 255 * 65536 = 16711680. Label34 follows the
        // setting while Label47 keeps its red.
        load({first[0], "144:16711680"}); // blue
        QCOMPARE(textColour(orvo2e->CheckBox8), QColor(Qt::blue));
        QCOMPARE(textColour(orvo2e->Label34), QColor(Qt::blue));
        QCOMPARE(textColour(orvo2e->Label47), QColor(Qt::red));
        load(first);
        QCOMPARE(textColour(orvo2e->CheckBox8), black);
        QCOMPARE(written(), first);
    }

    void nobodyIsAskedWhenAPartnerSendsSettings()
    {
        WholeProgram::addMember(1, "10.0.0.5", "PC5");
        MessageAnswers asked;
        Ftemp_mae_qa->RichEdit2->setPlainText("規則");
        const QStringList lines{"999:＜番号付き表示設定ファイル２＞", "574:true:記録", "944:true:訂正",
                                "4:9:行数"};
        // A partner's settings arrive line by line behind "$set$" and are closed by "$end$". The
        // ordinary message between them must reach RichEdit27 and not be mistaken for a setting.
        for (const QString &line : lines)
            WholeProgram::hear(Service::Monitor, "$set$" + line);
        WholeProgram::hear(Service::Monitor, "打っている文");
        WholeProgram::hear(Service::Monitor, "$end$");
        // The lines may take effect after the last message was heard, so the box is watched for a
        // while.
        QTRY_COMPARE(orvo2e->Edit8->text(), "9");
        QCOMPARE(asked.texts, QStringList());
        QCOMPARE(orvo2e->RichEdit27->toPlainText(), "打っている文");
    }

private:
    std::unique_ptr<WholeProgram> program;
};

VARNEL_TEST(DisplaySettingsTest)
#include "DisplaySettingsTest.moc"
