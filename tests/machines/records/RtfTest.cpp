/*
 * Checks that notes written as RTF read back the same, that typical files of word processors are
 * understood, and that broken ones do no harm. The functions toRtf and readRtf work on a
 * QTextDocument, so the tests compare plain text and then look at the formats of single characters
 * and paragraphs.
 */
#include "TestMain.h"

#include "records/Rtf.h"

#include <QRandomGenerator>
#include <QTextBlock>
#include <QTextCursor>
#include <QTextDocument>

namespace {

QTextCharFormat formatAt(const QTextDocument &document, int position)
{
    // A cursor wants a document it may change, but this one only reads.
    QTextCursor cursor(const_cast<QTextDocument *>(&document));
    // charFormat tells of the character in front of the cursor, so the cursor has to stand behind
    // the one asked for.
    cursor.setPosition(position + 1);
    return cursor.charFormat();
}

} // namespace

class RtfTest : public QObject
{
    Q_OBJECT

private slots:
    void notesComeBackAsTheyWere()
    {
        QTextDocument note;
        QTextCursor cursor(&note);
        // Braces and backslashes are RTF's own signs and must be escaped, and 😀 takes two UTF-16
        // units.
        cursor.insertText("【123】{a}\\ 髙①😀\n");
        QTextCharFormat marked;
        marked.setForeground(QColor(255, 0, 0));
        marked.setFontWeight(QFont::Bold);
        marked.setFontUnderline(true);
        marked.setFontFamilies({"ＭＳ Ｐゴシック"});
        marked.setProperty(QTextFormat::FontPixelSize, 24);
        QTextBlockFormat centred;
        centred.setAlignment(Qt::AlignHCenter);
        cursor.setBlockFormat(centred);
        cursor.insertText("赤い字", marked);
        cursor.insertText("普通\n", {});

        const QStringList file = toRtf(note);
        // toLatin1 cannot keep other characters, so a line that still held one would come back
        // different.
        for (const QString &line : file)
            QCOMPARE(QString::fromLatin1(line.toLatin1()), line);
        QTextDocument read;
        QVERIFY(isRtf(file.join("\r\n").toLatin1()));
        readRtf(file.join("\r\n").toLatin1(), read);
        QCOMPARE(read.toPlainText(), note.toPlainText());
        const QTextBlock second = read.firstBlock().next();
        QCOMPARE(second.blockFormat().alignment(), Qt::AlignHCenter);
        const QTextCharFormat format = formatAt(read, second.position());
        QCOMPARE(format.foreground().color(), QColor(255, 0, 0));
        QVERIFY(format.fontWeight() == QFont::Bold && format.fontUnderline() && !format.fontItalic());
        QCOMPARE(format.fontFamilies().toStringList(), QStringList("ＭＳ Ｐゴシック"));
        QCOMPARE(format.intProperty(QTextFormat::FontPixelSize), 24);
        // The red text has three characters; the fourth must be plain again.
        QVERIFY(!formatAt(read, second.position() + 3).fontUnderline());
    }

    void filesOfWordProcessorsAreRead()
    {
        QTextDocument document;
        readRtf(
            "{\\rtf1\\ansi{\\fonttbl{\\f0\\fcharset128 \\'82l\\'82r;}}{\\colortbl;\\red0\\green0\\blue255;}"
            "{\\*\\generator Some;}{\\stylesheet{\\s0 Normal;}}{\\info{\\title x}}\r\n"
            "\\pard\\qr\\cf1 \\'8a\\'bf\\'8e\\'9a\\b bold\\b0\\par {\\pict 00ff}\\uc2\\u28450\\'8a\\'bf\\tab x\\\r\ny}",
            document);
        QCOMPARE(document.toPlainText(), "漢字bold\n漢\tx\ny");
        QCOMPARE(document.firstBlock().blockFormat().alignment(), Qt::AlignRight);
        // The colour table begins with an empty entry, number 0, so \cf1 means the blue one.
        QCOMPARE(formatAt(document, 0).foreground().color(), QColor(Qt::blue));
        QCOMPARE(formatAt(document, 2).fontWeight(), int(QFont::Bold));
    }

    void damagedFilesDoNoHarm()
    {
        const QByteArray whole =
            "{\\rtf1{\\fonttbl{\\f0 a;}}{\\colortbl;\\red1;}\\cf1\\fs99999999\\u-1?\\bin9 \\'8}}}a";
        // A fixed seed makes the same damage in every run, so a failure can be repeated.
        QRandomGenerator random(1);
        for (int i = 0; i < 3000; ++i) {
            // At least one byte is left, as the next line needs one to overwrite.
            QByteArray damaged = whole.left(random.bounded(int(whole.size())) + 1);
            damaged[random.bounded(int(damaged.size()))] = "{}\\'*9- "[random.bounded(8)];
            QTextDocument document;
            readRtf(damaged, document);
        }
        QTextDocument document;
        // A million open groups: a reader that called itself for each of them would run out of
        // stack.
        readRtf(QByteArray(1000000, '{') + "a", document);
        QCOMPARE(document.toPlainText(), "a");
    }
};

VARNEL_TEST(RtfTest)
#include "RtfTest.moc"
