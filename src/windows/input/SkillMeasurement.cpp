/*
 * Measures one run of typing, from the start button to the judged result. StartMeasurement notes
 * the time and the size of the stage text and clears the counters, which the typing boxes share
 * with this object by reference. While the run lasts, the boxes raise the counters and open and
 * close input periods. Both ways of ending go through finish(), which copies the figures and
 * returns nothing when there is nothing to judge. After that the full report fills the panel and
 * joins the stage text, while a practice run writes only its short result and a note.
 */
#include "input/SkillMeasurement.h"

#include "controls/Appearance.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "prerolls/Renshu.h"
#include "stage/Stage.h"
#include "stage/StageOptions.h"
#include "text/Times.h"

namespace {

// The boxes are read when a report is written, so a tick changed during the run still counts.
ReportOptions reportOptions()
{
    return {.onePerson = orvo2e->CheckBox76->isChecked(), // "1人入力"
            .explained = orvo2e->CheckBox75->isChecked(), // "結果出力に解説を付ける"
            .marks = marksWritingPlace()};
}

QString duration(int seconds)
{
    // Added to midnight, the seconds become a time of day: 3725 gives 1:02:05. QTime wraps after
    // 24 hours, so 86400 would give zero again.
    return QStringLiteral("時間:") + clockTime(QTime(0, 0).addSecs(seconds));
}

/// What the panel says before there are figures.
void showCaptions()
{
    // Bare captions also wipe the figures of the previous run. Label161 and Label158 are absent
    // because StartMeasurement writes them itself.
    const std::pair<QLabel *, const char16_t *> captions[] = {
        {orvo2e->Label159, u"終了時刻"},
        {orvo2e->Label160, u"試験時間"},
        {orvo2e->Label251, u"入力秒数"},
        {orvo2e->Label162, u"表示文字数（全角）"},
        {orvo2e->Label163, u"表示速度（字／分）"},
        {orvo2e->Label164, u"キーストローク数"},
        {orvo2e->Label165, u"入力（Enter）の数"},
        {orvo2e->Label168, u"Undoの数"},
        {orvo2e->Label171, u"ESCの数"},
        {orvo2e->Label174, u"BackSpaceの数"},
        {orvo2e->Label175, u"変換キーの数"},
        {orvo2e->Label176, u"Undo文字数"},
        {orvo2e->Label177, u"ESC文字数"},
        {orvo2e->Label178, u"受信Undo数"},
        {orvo2e->Label179, u"受信Undo文字数"},
        {orvo2e->Label180, u"入力（Enter）文字数"},
        {orvo2e->Label181, u"入力速度（字／分）"},
        {orvo2e->Label182, u"入力分担率(%)"},
        {orvo2e->Label183, u"打鍵効率(字/打%)"},
        {orvo2e->Label184, u"Undo訂正率(%)"},
        {orvo2e->Label185, u"入力部内訂正率(%)"},
        {orvo2e->Label186, u"表示間隔(秒)"},
        {orvo2e->Label187, u"一入力文字数"},
        {orvo2e->Label188, u"変換の回数"},
        {orvo2e->Label189, u"変換効率(%):"},
        {orvo2e->Label192, u"判定"},
        {orvo2e->Label252, u"実入力速度(字/分)"},
        {orvo2e->Label253, u"休止時間率(%)"},
        {orvo2e->Label282, u"自動Enterの数"},
        {orvo2e->Label297, u"自動Enter文字数"},
    };
    for (const auto &[label, caption] : captions)
        label->setText(QString::fromUtf16(caption));
}

void showFigure(SkillFigure::Kind kind, int value)
{
    // The kind serves as the index into these rows, so they must stand in the order of
    // SkillFigure::Kind, and a new kind needs its row here.
    const std::pair<QLabel *, const char16_t *> places[] = {
        {orvo2e->Label252, u"実入力速度（字／分）"}, {orvo2e->Label163, u"表示速度（字／分）"},
        {orvo2e->Label181, u"入力速度（字／分）"},   {orvo2e->Label183, u"打鍵効率(字/打%)"},
        {orvo2e->Label182, u"入力分担率(%)"},        {orvo2e->Label253, u"休止時間率(%)"},
        {orvo2e->Label184, u"Undo訂正率(%)"},        {orvo2e->Label185, u"入力部内訂正率(%)"},
        {orvo2e->Label186, u"表示間隔(秒)"},         {orvo2e->Label187, u"一表示文字数"},
        {orvo2e->Label189, u"変換効率(%)"},
    };
    const auto &[label, caption] = places[kind];
    label->setText(QStringLiteral("%1:%2").arg(QString::fromUtf16(caption)).arg(value));
}

/// Writes what was counted on the panel; the same goes into the report, in its own words.
QStringList showCounts(const Measurement &measured)
{
    const InputCounts &counts = measured.counts;
    struct Count
    {
        // Null for a count that goes only into the report.
        QLabel *label;
        const char16_t *panelCaption;
        const char16_t *reportCaption;
        int value;
    };
    // The order of the rows is the order of the report lines. Bytes are halved into full-width
    // characters, and an odd byte is dropped: 41 bytes give 20.
    const Count rows[] = {
        {nullptr, u"", u"試験時間(秒)", measured.seconds},
        {orvo2e->Label251, u"入力秒数", u"実入力秒数", int(counts.inputSeconds)},
        {nullptr, u"", u"表示文字数（全角）", measured.shownCharacters()},
        {orvo2e->Label164, u"キーストローク数", u"キーストローク数", counts.keystrokes},
        {orvo2e->Label165, u"表示（Enter）の数", u"表示（Enter）の回数", counts.enters},
        {nullptr, u"", u"入力（Enter）した文字数", counts.enterBytes / 2},
        {orvo2e->Label282, u"自動Enterの数", u"自動Enterの回数", counts.automaticEnters},
        {orvo2e->Label297, u"自動Enterの文字数", u"自動Enterの文字数", counts.automaticEnterBytes / 2},
        {orvo2e->Label168, u"Undoの数", u"Undoの回数", counts.undos},
        {orvo2e->Label176, u"Undo文字数", u"Undoで入力部に戻した文字数", counts.undoBytes / 2},
        {orvo2e->Label171, u"ESCの数", u"ESCの回数", counts.escapes},
        {orvo2e->Label177, u"ESC文字数", u"ESCした文字数", counts.escapeBytes / 2},
        {orvo2e->Label174, u"BackSpaceの数", u"BackSpaceの回数", counts.backspaces},
        {orvo2e->Label188, u"変換の回数", u"変換の回数", counts.conversions},
        {orvo2e->Label175, u"変換キーの数", u"変換キーを押した回数", counts.conversionKeys},
        {orvo2e->Label178, u"受信Undo数", u"受信したUndoの回数", counts.receivedUndos},
        {orvo2e->Label179, u"受信Undo文字数", u"受信したUndoで消した文字数", counts.receivedUndoBytes / 2},
    };
    QStringList report{QStringLiteral("----計測されたデータ--------------")};
    for (const Count &row : rows) {
        const QString value = u':' + QString::number(row.value);
        if (row.label)
            row.label->setText(QString::fromUtf16(row.panelCaption) + value);
        report << QString::fromUtf16(row.reportCaption) + value;
    }
    return report;
}

} // namespace

SkillMeasurement::SkillMeasurement(InputCounts &counts) : counts(counts)
{
    connect(orvo2e->CheckBox74, &QCheckBox::toggled, this, &SkillMeasurement::choose);
    connect(orvo2e->Button40, &QPushButton::clicked, this, &SkillMeasurement::StartMeasurement);
    connect(orvo2e->Button41, &QPushButton::clicked, this, &SkillMeasurement::ShowMeasurementReport);
    // These two go up whether or not a measurement runs, and the next start clears them. Inside
    // the lambda the member needs this->, as the plain name would mean the constructor's
    // parameter.
    connect(orvo2e->stage.get(), &Stage::memberCaptionUndone, this, [this](int bytes) {
        ++this->counts.receivedUndos;
        this->counts.receivedUndoBytes += bytes;
    });
    showCaptions();
}

/// "入力技能判定パレット"
void SkillMeasurement::choose(bool on)
{
    if (on) { // "自動的にEnterし、表示": it would type for the operator
        changeOption(orvo2e->CheckBox23, false);
        changeOption(orvo2e->CheckBox54, false);
    }
    // Either way the panel returns to its start button. A running measurement gets no result by
    // this, and its counters stay as they are until the next start.
    showPanel(false);
    orvo2e->Panel4->setVisible(on);
}

void SkillMeasurement::showPanel(bool measuring)
{
    QFrame *panel = orvo2e->Panel4;
    orvo2e->Button40->setVisible(!measuring);
    orvo2e->Button41->setVisible(measuring);
    orvo2e->Label192->setVisible(!measuring);
    orvo2e->measured->setVisible(!measuring);
    // The default palette lets the panel inherit its colours again.
    panel->setPalette(measuring ? QPalette(Qt::yellow) : QPalette());
    // Showing and hiding has changed what the layout must hold. Unless it is activated first, the
    // size hint below could still be that of the former set.
    panel->layout()->activate();
    // With the results, 600 by 140 is the least size: a hint of 400 by 180 becomes 600 by 180.
    panel->resize(measuring ? panel->sizeHint() : panel->sizeHint().expandedTo({600, 140}));
}

void SkillMeasurement::StartMeasurement()
{
    const QDateTime now = QDateTime::currentDateTime();
    showCaptions();
    orvo2e->Label161->setText(QStringLiteral("月日:") + now.toString(QStringLiteral("yyyy/MM/dd")));
    orvo2e->Label158->setText(QStringLiteral("開始:") + clockTime(now.time()));
    MeasureStartTime = now;
    // The stage may already hold text, and only what is added counts: 1200 bytes now and 1500 at
    // the end make 300 shown bytes.
    MeasureBaseBytes = orvo2e->stage->text().byteCount();
    counts = {};
    showPanel(true);
    orvo2e->RichEdit1->setFocus();
}

void SkillMeasurement::beginInputPeriod()
{
    // Key releases call this again and again while the box holds text. Only the first may open the
    // period, or its beginning would move along with the typing.
    if (counts.periodRuns())
        return;
    counts.startPeriod(QDateTime::currentDateTime());
    // The square in the caption marks a running period; UpdateInputSeconds puts the usual caption
    // back.
    orvo2e->Label251->setText(QStringLiteral("入力秒□:%1").arg(int(counts.inputSeconds)));
}

void SkillMeasurement::UpdateInputSeconds()
{
    // Changes that leave the main box untouched lead here even if no counted key had opened a
    // period.
    if (!counts.periodRuns())
        return;
    const QDateTime now = QDateTime::currentDateTime();
    counts.endPeriod(now);
    orvo2e->Label251->setText(QStringLiteral("入力秒数:%1").arg(int(counts.inputSeconds)));
    orvo2e->Label160->setText(duration(int(MeasureStartTime.secsTo(now))));
    // During practice the speed is adjusted after each input period. Without a suggestion the
    // field keeps its value.
    if (F_renshu->CheckBox1->isChecked()) // "自動調整"
        if (const std::optional<int> speed = practiceSpeed(counts))
            F_renshu->Edit2->setText(QString::number(*speed));
}

Measurement SkillMeasurement::measurement() const
{
    // The counters are copied, so later keys don't alter the result. The shown bytes are negative
    // if the stage now holds less text than at the start.
    return {.counts = counts,
            .seconds = int(MeasureStartTime.secsTo(QDateTime::currentDateTime())),
            .shownBytes = orvo2e->stage->text().byteCount() - MeasureBaseBytes};
}

/// Nothing when there is nothing to judge.
std::optional<Measurement> SkillMeasurement::finish()
{
    const Measurement measured = measurement();
    // The panel goes back to its idle state before the checks, so a run without a result can be
    // followed by a new one.
    showPanel(false);
    orvo2e->Label159->setText(QStringLiteral("終了:") + clockTime(QTime::currentTime()));
    orvo2e->Label160->setText(duration(measured.seconds));
    if (measured.shownCharacters() < 1)
        return {};
    orvo2e->Label162->setText(QStringLiteral("表示文字数（全角）:%1").arg(measured.shownCharacters()));
    orvo2e->Label180->setText(QStringLiteral("入力（Enter）文字数:%1").arg(counts.enterBytes / 2));
    // Automatic Enters count as input too: 0 bytes by hand and 40 automatic ones are judged,
    // although the label above then shows 0.
    if (counts.enterBytes + counts.automaticEnterBytes <= 0) {
        AddMessageLog(QStringLiteral("入力しないと計算できません。"));
        return {};
    }
    return measured;
}

void SkillMeasurement::ShowMeasurementReport()
{
    const std::optional<Measurement> measured = finish();
    if (!measured)
        return;
    const QString rule(18, u'-');
    QStringList report{QString(), rule};
    // The texts are taken from the labels, so finish() must have written the end and the duration
    // before this.
    for (const QLabel *label : {orvo2e->Label161, orvo2e->Label158, orvo2e->Label159, orvo2e->Label160})
        report << label->text();
    report << showCounts(*measured) << skillReport(*measured, reportOptions());

    const std::vector<SkillFigure> figures = skillFigures(*measured, reportOptions());
    for (const SkillFigure &figure : figures) {
        // A figure without a value leaves its label with the bare caption from the start.
        if (figure.value)
            showFigure(figure.kind, *figure.value);
    }
    if (const std::optional<int> score = skillScore(figures))
        orvo2e->Label192->setText(QStringLiteral("%1点").arg(*score));
    // The report lengthens the stage text, but the shown bytes were taken in finish(), so it
    // doesn't count as typing.
    orvo2e->stage->AddLines(report);
    orvo2e->RichEdit1->setFocus();
}

void SkillMeasurement::ShowPracticeResult()
{
    // The panel gets only the times and character counts from finish() here; the other figures
    // keep their captions.
    const std::optional<Measurement> measured = finish();
    if (!measured)
        return;
    orvo2e->stage->AddLines(practiceResult(*measured, reportOptions()));
    F_renshu->RichEdit1->appendPlainText(
        QStringLiteral("------------------\n"
                       "【注意・ヒント】\n"
                       "この練習機能の評価は、逐語文入力(全文入力)を前提に設計されています。\n"
                       "ミスタッチしたら必ず修正して、お手本を正確に入力してください。\n"
                       "入力できる限界まで「流す速度」を上げないと正確に評価できません。\n"
                       "余裕がある速度では評価が低く出ます。\n"
                       "「自動調整」のチェックを入れると、あなたの入力速度に合わせて速度を増減します。\n"
                       "即時性の観点から入力部に文を溜めると減点されます。(赤表示したらダメ)\n"
                       "------------------\n"
                       "【説明】\n"
                       "・実入力速度：\n"
                       "入力部でキーを押し始めてからEnterするまでの時間で計算した1分間当たりの入力文字数\n"
                       "・入力速度：\n"
                       "「開始」してから「終了」するまでの時間で計算した1分間当たりの入力速度\n"
                       "------------------"));
    orvo2e->RichEdit1->setFocus();
}
