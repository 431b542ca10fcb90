/*
 * Plays one random series of steps twice, once as each of two operators, and compares what both
 * saw. On each run the steps of the operator at hand go through the windows, and those of the
 * other arrive as datagrams, so the local path and the network path must end in the same display.
 * watch() makes one run and returns snapshots; bothSeeTheSame() repeats the comparison for every
 * display mode.
 */
#include "WholeProgram.h"

#include "correction/CorrectionMessage.h"
#include "correction/Teisei.h"
#include "input/Input.h"

#include <QRandomGenerator>

using ChooseMode = std::function<void()>;
// Lets a function travel through a column of the test data table.
Q_DECLARE_METATYPE(ChooseMode)

/// Whatever two operators caption, correct and take back, both see the same, in every display mode.
class EqualDisplaysTest : public QObject
{
    Q_OBJECT

    static constexpr const char *operators[] = {"10.0.0.5", "10.0.0.6"};

    struct Step
    {
        enum { Caption, Correction, Undo } kind;
        QString writer;
        QString caption = {}; ///< an empty one begins a new line
        WordCorrection correction = {};
    };

    // Draws the steps from a fixed seed, so every call and every display mode gets the same series
    // and a failure can be repeated.
    static std::vector<Step> randomSteps(int count)
    {
        const QStringList words{"本日", "明日", "会場", "式場", "話。", "噺（", "「a", "3か月"};
        QRandomGenerator dice(7);
        const auto word = [&] { return words[dice.bounded(words.size())]; };
        std::vector<Step> steps;
        for (int number = 0; number < count; ++number) {
            Step step{Step::Caption, operators[dice.bounded(2)]};
            // Of six equal chances, 0 takes back, 1 and 2 correct, and 3 to 5 write a caption.
            if (const int chance = dice.bounded(6); chance == 0) {
                step.kind = Step::Undo;
            } else if (chance < 3) {
                step.kind = Step::Correction;
                step.correction = {.target = word(),
                                   .replacement = word().repeated(1 + dice.bounded(3)),
                                   .occurrence = dice.bounded(6),
                                   .colour = dice.bounded(9)};
            } else {
                // Zero to five words are joined; zero leaves the caption empty and so begins a new
                // line.
                for (int left = dice.bounded(6); left > 0; --left)
                    step.caption += word();
            }
            steps.push_back(step);
        }
        return steps;
    }

    // Enters a correction the way an operator would. The radio buttons are numbered through:
    // occurrence 2 is RadioButton3, colour 3 is RadioButton9, and no colour is RadioButton15.
    static void correct(const WordCorrection &correction)
    {
        const auto choose = [](int button) {
            F_teisei->findChild<QRadioButton *>(QString("RadioButton%1").arg(button))->setChecked(true);
        };
        choose(correction.occurrence + 1);
        choose(correction.colour == WordCorrection::noColour ? 15 : correction.colour + 6);
        F_teisei->Edit1->setText(correction.target);
        F_teisei->Edit2->setText(correction.replacement);
        F_teisei->Button1->click();
    }
    // Does a step as the operator at this PC, through the input and the windows.
    static void perform(const Step &step)
    {
        if (step.kind == Step::Caption)
            orvo2e->input->SendCaption(step.caption);
        else if (step.kind == Step::Correction)
            correct(step.correction);
        else
            QTest::keyClick(orvo2e->RichEdit1, Qt::Key_F9);
        // Whatever a step leaves in the input box must not affect the next one.
        orvo2e->RichEdit1->setText({});
    }
    // Lets the same step arrive from the other operator's PC. An empty caption has to travel as
    // $改行$, the sign for a new line.
    static void hearOf(const Step &step)
    {
        if (step.kind == Step::Caption)
            WholeProgram::hear(Service::Display, step.caption.isEmpty() ? "$改行$" : step.caption,
                               step.writer);
        else if (step.kind == Step::Correction)
            WholeProgram::hear(Service::Correction, correctionText({step.correction}), step.writer);
        else
            WholeProgram::hear(Service::Undo, "undo", step.writer);
    }

    struct View
    {
        QImage picture;
        QString text;
    };

    /// What one of the operators sees after every fortieth step.
    static std::vector<View> watch(const QString &address, const std::vector<Step> &steps,
                                   const ChooseMode &chooseMode)
    {
        WholeProgram program;
        orvo2e->Edit35->setText(address);
        // The comparison serves as the index: for operators[0] it is 1, which picks the other
        // address.
        const char *other = operators[address == operators[0]];
        program.addMember(1, other, other);
        orvo2e->Edit9->setText("60");         // "移動量": a row comes in at once
        orvo2e->CheckBox66->setChecked(true); // "表示・送受信する。"
        // The mode is set through the windows, so the program must exist by now and no step may
        // have run yet.
        chooseMode();
        std::vector<View> views;
        for (size_t number = 1; number <= steps.size(); ++number) {
            const Step &step = steps[number - 1];
            if (step.writer == address)
                perform(step);
            else
                hearOf(step);
            // Counting from 1 puts the snapshots after steps 40, 80 and so on.
            if (number % 40 > 0)
                continue;
            // Moving captions would make the picture depend on timing, so it is taken only once
            // they rest. After a minute the run gives up and returns nothing.
            if (!QTest::qWaitFor([] { return !orvo2e->stage->captions.isMoving(); }, 60000))
                return {};
            // The screen is drawn afresh, and copy() gives the view a picture that later drawing
            // cannot change.
            orvo2e->stage->screen.draw();
            // The own place has another mark than those of the others.
            views.push_back({orvo2e->stage->screen.picture().copy(), program.shown().replace(u'◇', u'◆')});
        }
        return views;
    }

private slots:
    void bothSeeTheSame_data()
    {
        const auto inColumns = [] { orvo2e->CheckBox_qb_34->setChecked(true); }; // "ルビを表示する。"
        const auto inLines = [] { orvo2e->CheckBox8->setChecked(false); };       // "空行のみ改行"
        const auto inParallel = [] { orvo2e->CheckBox9->setChecked(true); };
        QTest::addColumn<ChooseMode>("chooseMode");
        // These functions are only stored here; they run inside watch(), when the windows they
        // touch exist.
        const std::pair<const char *, ChooseMode> modes[] = {
            {"running on", [] {}},
            {"lines", inLines},
            {"columns", inColumns},
            {"columns, lines", [=] { inColumns(), inLines(); }},
            {"parallel", inParallel},
            {"parallel, columns", [=] { inColumns(), inParallel(); }},
            {"vertical", [] { orvo2e->CheckBox_qb_13->setChecked(true); }},
            {"around", [] { orvo2e->CheckBox_qb_29->setChecked(true); }},
            {"jumping", [] { orvo2e->CheckBox87->setChecked(true); }},
            {"still", [=] { inLines(), orvo2e->CheckBox84->setChecked(true); }},
        };
        for (const auto &[name, chooseMode] : modes)
            QTest::newRow(name) << chooseMode;
    }
    void bothSeeTheSame()
    {
        QFETCH(ChooseMode, chooseMode);
        const std::vector<Step> steps = randomSteps(200);
        // The runs follow one another because both work on the same global windows; each program
        // is gone before the next begins.
        const std::vector<View> one = watch(operators[0], steps, chooseMode);
        const std::vector<View> other = watch(operators[1], steps, chooseMode);
        // 200 steps with a snapshot at every fortieth make five.
        QCOMPARE(one.size(), size_t(5));
        // In the parallel modes the picture itself contains the differing marks, so only the text,
        // where they were made alike, can be compared.
        const bool hasOwnMarks = QByteArray(QTest::currentDataTag()).startsWith("parallel");
        for (size_t i = 0; i < one.size(); ++i) {
            QCOMPARE(other[i].text, one[i].text);
            QVERIFY(hasOwnMarks || other[i].picture == one[i].picture);
        }
    }
};

VARNEL_TEST(EqualDisplaysTest)
#include "EqualDisplaysTest.moc"
