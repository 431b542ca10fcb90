/*
 * Kana are converted between full width, half width and hiragana, and typed text is checked for
 * being usable as a reading.
 */
#include "TestMain.h"

#include "typing/Kana.h"

class KanaTest : public QObject
{
    Q_OBJECT

private slots:
    void kanaChangesItsForm()
    {
        QCOMPARE(ToFullWidth("ｶﾞｯｺｳ ﾊﾟﾝA1漢ー"), "ガッコウ　パンＡ１漢ー");
        // ヴ and ヶ stay katakana.
        QCOMPARE(ToHiragana("ガッコウヴヶー・漢A"), "がっこうヴヶー・漢A");
        QCOMPARE(toHalfWidthKatakana("がっこうはパンヴー、漢A"), "ｶﾞｯｺｳﾊﾊﾟﾝｳﾞｰ､漢A");
        // Voiced marks are separate characters in half width and must be joined again on the way
        // back.
        QCOMPARE(ToHiragana(ToFullWidth(toHalfWidthKatakana("ぎゃっぷ"))), "ぎゃっぷ");
    }

    void readingsAreWhatWasTyped()
    {
        for (const QString typed : {"きょう", "ｷｮｳ", "じゅう１０じ、"})
            QCOMPARE(kanaFrom(typed), typed);
        // A single "ｎ" left at the end counts as ん; other letters, kanji or digits alone give an
        // empty reading.
        QCOMPARE(kanaFrom("ほｎ"), "ほん");
        for (const QString other : {"今日は", "きょうｋ", "Ｔシャツ", "１０", ""})
            QVERIFY2(kanaFrom(other).isEmpty(), qPrintable(other));
    }
};

VARNEL_TEST(KanaTest)
#include "KanaTest.moc"
