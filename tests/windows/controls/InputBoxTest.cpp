/*
 * Drives an InputBox with real key and input method events and checks its text, its signals and
 * its caret. Text still under conversion lives beside the document until it is committed, so
 * text() and textWithConversion() differ meanwhile. The last test does without InputBox and checks
 * EmptyPaste on a plain Qt editor.
 */
#include "TestMain.h"

#include "controls/CleanTyping.h"
#include "controls/EmptyPaste.h"
#include "controls/InputBox.h"

#include <QClipboard>
#include <QInputMethodEvent>
#include <QMimeData>

namespace {

// Sends one input method step: commit goes into the text for good, and preedit replaces the
// conversion shown so far. An empty preedit ends the conversion.
void convert(InputBox &box, const QString &preedit, const QString &commit = {})
{
    QInputMethodEvent event(preedit, {});
    event.setCommitString(commit);
    QApplication::sendEvent(&box, &event);
}

} // namespace

class InputBoxTest : public QObject
{
    Q_OBJECT

private slots:
    void conversionsStayApartFromText()
    {
        InputBox box;
        const QSignalSpy edits(&box, &InputBox::edited);
        const QSignalSpy enters(&box, &InputBox::entered);
        const QSignalSpy keys(&box, &InputBox::keyPressed);
        QTest::keyClicks(&box, "ac");
        box.setCaret(1);
        convert(box, "かん");
        convert(box, "漢");
        QCOMPARE(box.text(), "ac");
        QCOMPARE(box.textWithConversion(), "a漢c");
        QVERIFY(box.isConverting());

        // An input method that lets keys through still owns them.
        QTest::keyClick(&box, Qt::Key_Return);
        // Both keys are reported through keyPressed, but Return does not count as entered while
        // the conversion lasts.
        QTest::keyClick(&box, Qt::Key_F8);
        QCOMPARE(enters.size(), 0);
        QCOMPARE(keys.size(), 2);

        // Committing and going on with the next word is one event.
        convert(box, "じ", "漢");
        QCOMPARE(box.text(), "a漢c");
        QCOMPARE(box.textWithConversion(), "a漢じc");
        convert(box, "", "字");
        // Two typed letters and two commits make four; steps that only change the conversion are
        // not edits.
        QCOMPARE(edits.size(), 4);
        QVERIFY(!box.isConverting());
        QTest::keyClick(&box, Qt::Key_Return);
        QCOMPARE(enters.size(), 1);
        QCOMPARE(box.text(), "a漢字c");

        // Ctrl+Return breaks the line at the caret, behind 字, and is not reported as entered.
        QTest::keyClick(&box, Qt::Key_Return, Qt::ControlModifier);
        QCOMPARE(enters.size(), 1);
        QCOMPARE(box.text(), "a漢字\nc");
    }

    void onlyTextThatEveryPcShowsComesIn()
    {
        const CleanTyping manner;
        InputBox box;
        // 𠮷 takes two UTF-16 units but must become a single 〓.
        convert(box, "", "𠮷野");
        QTest::keyClick(&box, 'a');
        QKeyEvent accent(QEvent::KeyPress, 0, Qt::NoModifier, "é");
        QApplication::sendEvent(&box, &accent);
        // The tab becomes a space, the emoji 〓 and the line end a plain \n, while the tags stay as
        // literal text.
        QApplication::clipboard()->setText("\t<b>😀</b>\r\n");
        box.paste();
        QCOMPARE(box.text(), "〓野ae <b>〓</b>\n");
    }

    /// A handler that empties the box must not pull the text from under the box's own feet.
    void changesAreReportedWhenTheBoxIsAtRest()
    {
        InputBox box;
        connect(&box, &InputBox::edited, &box, [&box] {
            if (box.text().endsWith(u'。'))
                box.setText("");
        });
        convert(box, "", "一。");
        QCOMPARE(box.text(), "");
        // The handler empties the box during this very event, yet the conversion begun by the same
        // event must survive.
        convert(box, "に", "二。");
        QCOMPARE(box.text(), "");
        QCOMPARE(box.document()->firstBlock().layout()->preeditAreaText(), "に"); // goes on meanwhile
        convert(box, "", "三");
        QCOMPARE(box.text(), "三");

        box.setText("一二三");
        box.removeFirst(2);
        QCOMPARE(box.text(), "三");
        // Removed text must not come back by undo.
        box.undo();
        QCOMPARE(box.text(), "三");
    }

    void aClipboardThatOffersNothingIsNotPasted()
    {
        // EmptyPaste acts for as long as this object lives.
        const EmptyPaste refused;
        QGuiApplication::clipboard()->setMimeData(new QMimeData);
        QPlainTextEdit box;
        box.setPlainText("字幕");
        QTest::keySequence(&box, QKeySequence::Paste);
        QCOMPARE(box.toPlainText(), "字幕");
        QGuiApplication::clipboard()->setText("です");
        QTest::keySequence(&box, QKeySequence::Paste);
        // setPlainText() leaves the caret at the start, so the pasted text lands in front.
        QCOMPARE(box.toPlainText(), "です字幕");
    }
};

VARNEL_TEST(InputBoxTest)
#include "InputBoxTest.moc"
