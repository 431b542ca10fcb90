/*
 * Sends made-up input method, key, mouse and wheel events to the program's real windows and checks
 * what the controls do with them: which text stays in a box, where the keyboard focus goes, and
 * how often a held key or a double click acts. The windows are reached through global pointers,
 * while init and cleanup build and destroy the program around each test, so nothing carries over.
 * Focus counts only in an active window, which is why many tests call activate before they click
 * or type. Where a reaction may come late, they wait for it with the QTRY macros.
 */
#include "WholeProgram.h"

#include "correction/Teisei.h"
#include "operators/Pad_input.h"
#include "prerolls/Genkou_mae.h"
#include "prerolls/Temp_mae_qa.h"
#include "slides/FormatChoices.h"
#include "slides/Slide_mae_qb.h"
#include "slides/Tabletennis1.h"

class ControlMannersTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<WholeProgram> program;

    // Plays one step of an input method. The conversion is the text still being composed, and the
    // commit is what finally enters the box. With both empty, the conversion is given up.
    static void convert(QWidget *box, const QString &conversion, const QString &commit = {})
    {
        // Puts the cursor behind the last converted character, where an input method has it while
        // someone types.
        QInputMethodEvent event(conversion, {{QInputMethodEvent::Cursor, int(conversion.size()), 1}});
        event.setCommitString(commit);
        QApplication::sendEvent(box, &event);
    }
    static void activate(QWidget *window)
    {
        window->show();
        window->activateWindow();
        QVERIFY(QTest::qWaitForWindowActive(window));
    }
    // Returns the widget that has the focus after the click, which need not be the one clicked.
    // The pointer is 6 pixels from the left edge at half height, where the mark of a check box or
    // radio button sits. Pending events are handled before the focus is read, because it may move
    // only after the click.
    static QWidget *click(QWidget *control)
    {
        QTest::mouseClick(control, Qt::LeftButton, {}, {6, control->height() / 2});
        QCoreApplication::processEvents();
        return QApplication::focusWidget();
    }

private slots:
    void init() { program = std::make_unique<WholeProgram>(); }
    void cleanup() { program.reset(); }

    void textIsCleanedOnEveryWayIn()
    {
        // The same input has three outcomes: full-width text with one kind of hyphen and no
        // accent, its half-width form 5-3:e, or, for passwords and file names, no change at all.
        const QString typed = "５−３：é", clean = "５－３：e";
        QFileDialog files;
        // A native dialog would have no Qt line edit inside that findChild could find.
        files.setOption(QFileDialog::DontUseNativeDialog);
        const std::pair<QWidget *, QString> boxes[] = {
            {orvo2e->RichEdit1, clean},
            {Ftemp_mae_qa->RichEdit2, clean},
            {F_teisei->Edit1, clean},
            {Ftemp_mae_qa->findChild<QDialog *>()->findChild<QLineEdit *>(), clean},
            {Ftabletennis1->Edit50, clean}, // a result, though a digit stood there
            {F_slide_mae_qb->lineChoices->Edit3, "5-3:e"},
            {F_slide_mae_qb->Edit31, "5-3:e"},
            {memberSlot(8).address, "5-3:e"},
            {orvo2e->Edit1, typed}, // passwords
            {orvo2e->Edit46, typed},
            {orvo2e->Edit_qb_16, typed}, // files
            {files.findChild<QLineEdit *>("fileNameEdit"), typed},
        };
        // Text can enter by the commit of an input method, by a key press that carries it, or by
        // pasting. Each box has to give the same result for all three.
        const std::function<void(QWidget *)> ways[] = {
            [&](QWidget *box) { convert(box, {}, typed); },
            [&](QWidget *box) {
                // The key code is 0 because no single key stands for this text; only the text
                // counts.
                QKeyEvent key(QEvent::KeyPress, 0, {}, typed);
                QApplication::sendEvent(box, &key);
            },
            [&](QWidget *box) {
                QApplication::clipboard()->setText(typed);
                QMetaObject::invokeMethod(box, "paste"); // as its menu does
            },
        };
        for (const auto &[box, expected] : boxes) {
            // Qt polishes a widget when it is first shown, and many of these windows have not been
            // shown yet.
            box->ensurePolished();
            for (const auto &enter : ways) {
                // Each way replaces what the one before it left. The slot is called by its name
                // because the table holds plain QWidget pointers, and line edits and text edits
                // share no base class that declares it.
                QMetaObject::invokeMethod(box, "selectAll");
                enter(box);
                QCOMPARE(box->property(box->inherits("QLineEdit") ? "text" : "plainText").toString(),
                         expected);
            }
        }
        // A replaced letter is also reported to the user among the messages.
        QVERIFY(WholeProgram::messages().contains("é→e"));
    }

    void boxesAreWrittenAnewAndListsNever()
    {
        QLineEdit *time = orvo2e->Edit68; // gets its default back when it is empty
        // The selected time gives way to the conversion, which grows from one digit to two. What
        // is committed ends up in half-width digits.
        time->selectAll();
        convert(time, "２");
        convert(time, "２５");
        convert(time, {}, "２５");
        QCOMPARE(time->text(), "25");
        time->ensurePolished();
        // Two backspaces empty the box. The default comes back a little later and is selected, so
        // that the 7 replaces it instead of joining it.
        QTest::keyClicks(time, "\b\b");
        QTRY_VERIFY(time->hasSelectedText());
        QTest::keyClicks(time, "7");
        QCOMPARE(time->text(), "7");

        QLineEdit *password = orvo2e->Edit1;
        password->selectAll();
        convert(password, "さ");
        convert(password, {}, "桜");
        QCOMPARE(password->text(), "桜");
        password->selectAll();
        // A conversion that is given up commits nothing, and yet the box must not stay empty. The
        // text may come back late, hence the wait.
        convert(password, "さ");
        convert(password, {});
        QTRY_VERIFY(!password->text().isEmpty());

        // In the list, a conversion over selected text must not remove that text, unlike in the
        // boxes above.
        QPlainTextEdit *list = F_slide_mae_qb->RichEdit3;
        const QString contents = list->toPlainText();
        list->selectAll();
        convert(list, "み");
        QCOMPARE(list->toPlainText(), contents);
    }

    void halfConvertedTextStaysInView()
    {
        InputBox *box = orvo2e->RichEdit1;
        activate(orvo2e);
        // 150 characters are more than the box can show at once, and none of them is committed.
        // The view has to follow the cursor through the unfinished text all the same.
        convert(box, QString(150, u'あ'));
        QTRY_VERIFY(box->viewport()->rect().contains(box->cursorRect().center()));
        QVERIFY(box->verticalScrollBar()->value() > 0);
    }

    void theWheelScrollsThePageAndKeepsTheChannel()
    {
        orvo2e->resize(600, 300);
        activate(orvo2e);
        orvo2e->PageControl1->setCurrentWidget(orvo2e->partner);
        // The small window leaves the page too short for its contents. The scroll range exists
        // only once the layout is done, so the test waits for it.
        QTRY_VERIFY(orvo2e->partner->verticalScrollBar()->maximum() > 0);
        QComboBox *channel = orvo2e->ComboBox2;
        orvo2e->partner->ensureWidgetVisible(channel);
        const int top = orvo2e->partner->verticalScrollBar()->value();
        // An angle of -120 is one notch of the wheel towards the user, which scrolls down.
        QWheelEvent notch(QPointF(5, 5), channel->mapToGlobal(QPointF(5, 5)), {}, {0, -120}, {}, {},
                          Qt::NoScrollPhase, false);
        // Marks the event as coming from the window system. It goes through notify because
        // sendEvent would clear that mark again.
        QSpontaneKeyEvent::setSpontaneous(&notch);
        qApp->notify(channel, &notch);
        QCOMPARE(channel->currentIndex(), 0);
        QVERIFY(!channel->hasFocus());
        QVERIFY(orvo2e->partner->verticalScrollBar()->value() > top);
    }

    void theKeysComeBackAfterTheMouseOnly()
    {
        TFgenkou_mae &manuscript = *Fgenkou_mae;
        manuscript.resize(900, 700);
        activate(&manuscript);
        // A click on a choice hands the keys to a text, whereas a click on the edit box Edit48
        // keeps them there.
        QCOMPARE(click(manuscript.RadioButton2), manuscript.RichEdit12); // the only roll in view
        QCOMPARE(click(manuscript.RadioButton5), manuscript.RichEdit12); // the one that had them
        QCOMPARE(click(manuscript.Edit48), manuscript.Edit48);
        QCOMPARE(click(manuscript.Button38), manuscript.RichEdit12); // "行ジャンプ"

        activate(F_teisei);
        QCOMPARE(click(F_teisei->RadioButton3), F_teisei->Button1); // it says itself where they go

        activate(Ftemp_mae_qa);
        Ftemp_mae_qa->RadioButton4->setChecked(true); // "１２"
        // The rules have the focus just before the click, and still the keys go to RichEdit1, not
        // back to the rules.
        Ftemp_mae_qa->RichEdit2->setFocus();          // a look at the rules
        QCOMPARE(click(Ftemp_mae_qa->CheckBox2), Ftemp_mae_qa->RichEdit1);

        TF_slide_mae_qb &slides = *F_slide_mae_qb;
        slides.PageControl1->setCurrentWidget(slides.TabSheet1); // "作成・修正"
        activate(&slides);
        // In the same window the target depends on the open page: the button Button6 for the whole
        // page, the box Edit5 for single lines.
        slides.PageControl2->setCurrentWidget(slides.TabSheet3); // "ページ全体"
        QCOMPARE(click(slides.pageChoices->RadioButton16), slides.Button6);
        slides.PageControl2->setCurrentWidget(slides.TabSheet4); // "行指定"
        QCOMPARE(click(slides.Button6), slides.Edit5);

        activate(Ftemp_mae_qa);
        // Whoever reaches the check box with Tab and ticks it with Space is working by keyboard,
        // so the focus must stay on it.
        Ftemp_mae_qa->CheckBox2->setFocus(Qt::TabFocusReason);
        QTest::keyClick(Ftemp_mae_qa->CheckBox2, Qt::Key_Space);
        QCoreApplication::processEvents();
        QVERIFY(Ftemp_mae_qa->CheckBox2->hasFocus());
    }

    void whatIsTypedAfterAClickPressesNothing()
    {
        // Asks for the focus widget at every key, so each key goes wherever the one before it has
        // led.
        const auto type = [](Qt::Key key) { QTest::keyClick(QApplication::focusWidget(), key); };
        activate(orvo2e);
        orvo2e->PageControl1->setCurrentWidget(orvo2e->partner);
        QCheckBox *cipher = orvo2e->CheckBox42;
        click(cipher);
        const bool on = cipher->isChecked();
        // This button belongs to no window of the program. Taking the focus and a click there must
        // not make the check box clicked earlier answer to Space again.
        QPushButton answer; // in a question that the click has brought
        QFocusEvent comes(QEvent::FocusIn, Qt::TabFocusReason);
        QApplication::sendEvent(&answer, &comes);
        QTest::mouseClick(&answer, Qt::LeftButton);
        type(Qt::Key_Space);
        QCOMPARE(cipher->isChecked(), on);
        type(Qt::Key_Tab);
        QCOMPARE(QApplication::focusWidget(), orvo2e->Edit1); // the password stands beside it
        // Now the check box is reached by keyboard, so Space has to switch it.
        type(Qt::Key_Backtab);
        type(Qt::Key_Space);
        QCOMPARE(cipher->isChecked(), !on);

        QComboBox *channel = orvo2e->ComboBox2;
        click(channel);
        // Return picks the entry in the opened list. The 4 typed afterwards would otherwise search
        // the entries and could change the channel.
        QTest::keyClick(channel->view(), Qt::Key_Return);
        type(Qt::Key_4);
        QCOMPARE(channel->currentIndex(), 0);

        program->addMember(1, "10.0.0.5", "PC5");
        // The answer makes this member the partner. The click then parts them and hides the
        // button, so the keys need another place: the page itself.
        program->hear(Service::Partner, "10.0.0.5,10.0.0.1,PC5,Req-Partner,Ans");
        QCOMPARE(click(memberSlot(1).partner), orvo2e->partner); // it hides itself

        click(cipher);
        const bool last = cipher->isChecked();
        Fpad_input->CheckBox1->setChecked(true);
        activate(Fpad_input);
        type(Qt::Key_Space); // its first option
        QVERIFY(Fpad_input->CheckBox1->isChecked());
        // In a group of radio buttons, Down normally moves the choice on. After a click with the
        // mouse it must not.
        click(Fpad_input->RadioButton6);
        type(Qt::Key_Down);
        QVERIFY(Fpad_input->RadioButton6->isChecked());
        activate(orvo2e); // a click in another window leaves this one as it was
        type(Qt::Key_Space);
        QCOMPARE(cipher->isChecked(), last);
    }

    void aHeldKeySendsOnce()
    {
        // Sends three presses without a release; the second and third carry the auto-repeat mark,
        // as from a key held down. They go to the window's handle, which passes them on to the box
        // with the focus.
        const auto hold = [](QWidget *box, Qt::Key key) {
            box->window()->show();
            box->setFocus();
            for (int press = 0; press < 3; ++press) {
                QKeyEvent event(QEvent::KeyPress, key, {}, {}, press > 0);
                QApplication::sendEvent(box->window()->windowHandle(), &event);
            }
        };
        Ftemp_mae_qa->RichEdit1->setLines({"一", "二", "三", "四"});
        // Three presses of F1 bring out only the first line; had the repeats counted, the second
        // would be on the display as well.
        hold(Ftemp_mae_qa->RichEdit1, Qt::Key_F1);
        QVERIFY(WholeProgram::shown().contains("一") && !WholeProgram::shown().contains("二"));
        // The text has three letters, one for each press that hold sends.
        WholeProgram::hear(Service::Display, "ご清聴");
        hold(orvo2e->RichEdit1, Qt::Key_F11); // takes off one letter after the other
        QVERIFY(!WholeProgram::shown().contains("ご"));

        hold(Ftemp_mae_qa->RichEdit1, Qt::Key_Return);
        // In this box Return makes a new line for the repeats too, 4 lines and 3 more. In the box
        // below it is reported only once.
        QCOMPARE(Ftemp_mae_qa->RichEdit1->blockCount(), 4 + 3);

        const QSignalSpy enters(Fgenkou_mae->RichEdit9, &InputBox::entered);
        hold(Fgenkou_mae->RichEdit9, Qt::Key_Return);
        QCOMPARE(enters.size(), 1);

        ContentsList list;
        list.list({"1", "2", "3", "4", "5", "6", "7"}, 0);
        hold(&list, Qt::Key_PageDown);
        QCOMPARE(list.lineOfCaret(), 1);
        hold(&list, Qt::Key_Down);
        QCOMPARE(list.lineOfCaret(), 4);
    }

    void aDoubleClickActsOnceButMakesTwoSteps()
    {
        // A double click reaches a button as press, release, double click and release. Qt takes
        // the third event for another press, so a plain button would report two clicks.
        const auto actsOf = [](QPushButton *button) {
            const QSignalSpy clicks(button, &QPushButton::clicked);
            QTest::mouseClick(button, Qt::LeftButton);
            QTest::mouseDClick(button, Qt::LeftButton);
            QTest::mouseRelease(button, Qt::LeftButton);
            return clicks.size();
        };
        // Sending twice by mistake would reach the display, so the correction goes out once. Two
        // quick clicks on the page button are meant as two steps.
        QCOMPARE(actsOf(F_teisei->Button1), 1);       // "訂正（送信）"
        QCOMPARE(actsOf(F_slide_mae_qb->Button6), 2); // "次ページ"
    }
};

VARNEL_TEST(ControlMannersTest)
#include "ControlMannersTest.moc"
