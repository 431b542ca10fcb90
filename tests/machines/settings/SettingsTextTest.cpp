/*
 * Checks the text lines that carry settings as number, value and caption, and that the password is
 * kept out of logs.
 */
#include "settings/SettingsText.h"

#include "TestMain.h"

class SettingsTextTest : public QObject
{
    Q_OBJECT

private slots:
    void linesAreReadWhateverTheirWidth()
    {
        // Leading zeros do not matter, and what follows the second colon is ignored.
        for (const char *line : {"5:30:行間", "005:30", "00005:30:a:b:c"}) {
            const auto read = settingsLineFrom(line);
            QVERIFY(read);
            QCOMPARE(read->number, 5);
            QCOMPARE(read->value, "30");
        }
        QCOMPARE(settingsLineFrom("5")->value, "");
        for (const char *line : {"", "行間:30", "5 30"})
            QVERIFY(!settingsLineFrom(line));
    }

    void noValueBeginsALineOfItsOwn()
    {
        // Without its line breaks the value cannot pass for a setting 616.
        QCOMPARE(settingsLineText({579, "一\r\n616:true\n"}, "入力部"), "00579:一 616:true :入力部");
    }

    void logsDoNotShowThePassword()
    {
        for (const char *line : {"$set$807:海辺:パスワード", "$set$00807:海辺", "00807:海辺:b:c"})
            QVERIFY(!withoutPassword(line).contains("海辺"));
        // 807 is the password's number only where the number stands; here it is a value and is
        // left alone.
        QCOMPARE(withoutPassword("$set$184:807:色"), "$set$184:807:色");
        QCOMPARE(withoutPassword("$end$"), "$end$");
    }
};

VARNEL_TEST(SettingsTextTest)
#include "SettingsTextTest.moc"
