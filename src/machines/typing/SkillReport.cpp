/*
 * Judges a typing measurement by eleven figures and turns them into a score and a printed report.
 * Each figure function fills in its explanation, then its value, points and lines; where its
 * divisor would be zero or senseless it returns early without a value. skillFigures gathers them,
 * skillScore adds up their points only when every value is there, and skillReport prints the
 * whole. practiceResult uses the same figures but drops those that don't fit, and practiceSpeed
 * needs only the counts. Figures are whole numbers, and integer division drops the fraction.
 */
#include "typing/SkillReport.h"

#include <algorithm>
#include <numeric>

namespace {

// Added for each Enter by workingSeconds and practiceSpeed, because the measured input time runs
// only from starting a line to sending it.
constexpr double secondsToNextLine = 0.6;
/// A shorter measurement says nothing about endurance.
constexpr int shortTest = 600;

QString points(const QString &name, int value)
{
    return QStringLiteral("%1:%2点").arg(name).arg(value);
}

/// What a figure is called and measured in: "入力速度:120字／分".
QStringList valueLine(const QString &name, int value, const QString &unit)
{
    return {QStringLiteral("%1:%2%3").arg(name).arg(value).arg(unit)};
}

SkillFigure realSpeed(const Measurement &measured)
{
    // The value may be missing: Measurement::realSpeed gives none without input time.
    SkillFigure figure{SkillFigure::RealSpeed, measured.realSpeed()};
    figure.explanation = {
        QStringLiteral("■実入力速度=(自分の入力文字数＋自動Enterの文字数－Ｕｎｄｏで入力部に戻した文字数)/"
                       "((入力秒数＋(Enter回数+自動Enterの数)×0.6秒）/60秒)"),
        QStringLiteral(
            "入力部でキーを押し始めてからEnterするまでの時間で計算した、1分間当たりの入力文字数です。"),
        QStringLiteral("Enterから次の入力まで約0.6秒かかるので、その時間を加算しています。"),
        QStringLiteral("判定基準：100字/分→60点。120字/分→80点。140字/分→100点")};
    if (!figure.value) {
        figure.lines = {QStringLiteral("【警告】実入力秒数が0秒以下です。")};
        return figure;
    }
    // The line through the points of the explanation: 100 gives 60, 120 gives 80, 140 gives 100.
    // Slow typing goes below zero; only the sum of all figures is held at 0.
    figure.points = *figure.value - 40;
    figure.lines = valueLine(QStringLiteral("実入力速度"), *figure.value, QStringLiteral("字／分"))
                   << points(QStringLiteral("実入力速度点"), figure.points);
    return figure;
}

SkillFigure displaySpeed(const Measurement &measured)
{
    SkillFigure figure{SkillFigure::DisplaySpeed, {}};
    figure.explanation = {
        QStringLiteral("■表示速度（字／分）=表示文字数/時間"),
        QStringLiteral("表示部に表示された1分間当たりの文字数です。受信した文字数も含みます。")};
    // Returns without a warning of its own, since speed() warns about the same missing time. The
    // lines stay empty, so code that takes the first line must check the value before.
    if (measured.seconds < 1)
        return figure;
    figure.value = measured.shownCharacters() * 60 / measured.seconds;
    figure.lines = valueLine(QStringLiteral("表示速度(受信含む)"), *figure.value, QStringLiteral("字／分"));
    return figure;
}

SkillFigure speed(const Measurement &measured, bool onePerson)
{
    SkillFigure figure{SkillFigure::Speed, {}};
    figure.explanation = {
        QStringLiteral(
            "■入力速度=(自分の入力文字数＋自動Enterの文字数－Ｕｎｄｏで入力部に戻した文字数)/試験時間"),
        QStringLiteral("自分が入力した1分間当たりの文字数です。")};
    if (onePerson)
        figure.explanation << QStringLiteral(
                                  "判定基準：実入力速度と入力速度の差が5字以下→減点0。15字→減点10点")
                           << QStringLiteral("入力速度も実入力速度にできるだけ近い値が望まれます。");
    else
        figure.explanation
            << QStringLiteral(
                   "判定基準：以下の「入力速度判定基準」の評点と「実入力速度」の評点の差の半分を加点・"
                   "減点します。")
            << QStringLiteral("入力速度判定基準：80字/分→60点。100字/分→80点。120字/分→100点")
            << QStringLiteral(
                   "つまり、実入力速度が120字(80点)の場合、入力速度を100字(80点)を目標として、差を加点・"
                   "減点します。");
    if (measured.seconds < 1) {
        figure.lines = {QStringLiteral("【警告】時間が0秒以下です。")};
        return figure;
    }
    // Divides by the whole time of the test, pauses included, where realSpeed() divides by the
    // time spent working.
    figure.value = measured.ownCharacters() * 60 / measured.seconds;
    figure.lines = valueLine(QStringLiteral("入力速度"), *figure.value, QStringLiteral("字／分"));
    const std::optional<int> real = measured.realSpeed();
    if (!real) // nothing to compare it with
        return figure;
    if (!onePerson) {
        // Half the difference of two scores: this speed earns value - 20, the real speed real -
        // 40, hence the + 20. With 100 against 120 that is 0, with 80 against 120 it is -10. The
        // real speed is never below this one, so 10 is the most to gain.
        figure.points = (*figure.value - *real + 20) / 2;
        figure.lines << points(QStringLiteral("入力速度点"), figure.points);
    } else if (*real - *figure.value > 4) {
        figure.points = *figure.value - *real + 5;
        figure.lines << points(QStringLiteral("入力速度点(減点)"), figure.points);
    } else {
        figure.lines << QStringLiteral("入力速度点:減点0");
    }
    return figure;
}

SkillFigure keystrokeEfficiency(const Measurement &measured)
{
    SkillFigure figure{SkillFigure::KeystrokeEfficiency, {}};
    figure.explanation = {
        QStringLiteral(
            "■打鍵効率=100*（自分の入力文字数＋自動Enterの文字数－Ｕｎｄｏ文字数）/キーストローク数"),
        QStringLiteral(
            "1文字をキーを1回押して表示するのを効率100%として計算します。単語登録を活用すると効率が100%"
            "以上になる場合もあります。全角で計算しています。"),
        QStringLiteral("判定基準：50%以下→0点加点、60%→1点加算")};
    if (measured.counts.keystrokes < 1) {
        figure.lines = {QStringLiteral("【警告】キーを一度も押していません。")};
        return figure;
    }
    figure.value = measured.ownCharacters() * 100 / measured.counts.keystrokes;
    // One point for each full ten above 50: 60 gives 1, 79 gives 2. Without the condition, values
    // of 40 and less would cost points, though this figure only adds.
    figure.points = *figure.value > 50 ? (*figure.value - 50) / 10 : 0;
    figure.lines = valueLine(QStringLiteral("打鍵効率(字/打％)"), *figure.value, QStringLiteral("%"))
                   << points(QStringLiteral("打鍵効率点(加点)"), figure.points);
    return figure;
}

SkillFigure share(const Measurement &measured, const ReportOptions &options)
{
    SkillFigure figure{SkillFigure::Share, {}};
    figure.explanation = {
        QStringLiteral("■入力分担率=（自分の入力文字数＋自動Enterの文字数－Ｕｎｄｏ文字数）／全表示文字数"),
        QStringLiteral("表示文字数のパートナーとの分担率です。全角で計算しています。")};
    if (!options.onePerson)
        figure.explanation << QStringLiteral("判定基準：40%減点10。45%～75%減点0。80%→減点5");
    // The divisor is doubled because ownBytes counts bytes, two for a full-width character. An
    // empty display counts as one character, so this figure always has a value.
    const int value = measured.ownBytes() * 100 / (std::max(measured.shownCharacters(), 1) * 2);
    figure.value = value;
    figure.lines = valueLine(QStringLiteral("入力分担率"), value, QStringLiteral("%"));
    if (!options.onePerson) {
        // Below 45 each percent costs two points, so 40 gives -10 and 44 gives -2; above 75 each
        // costs one, so 80 gives -5. Between them nothing is lost.
        figure.points = value <= 44 ? 2 * value - 90 : value >= 75 ? 75 - value : 0;
        figure.lines << points(QStringLiteral("入力分担率点(減点)"), figure.points);
    } else if (value != 100) {
        figure.lines << QStringLiteral("【警告】一人入力が指定されていますが、分担率が100%ではありません。");
        if (options.marks)
            figure.lines << QStringLiteral(
                "「入力位置を■◆で表示。」を指定しているので、分担率が100%から少しずれても気にしないでください。");
    }
    return figure;
}

SkillFigure pauseRate(const Measurement &measured, bool onePerson)
{
    SkillFigure figure{SkillFigure::PauseRate, {}};
    figure.explanation = {
        QStringLiteral("■入力休止時間率 =(1- (入力秒数 + (Enterの回数+自動Enterの数)×0.6秒)/試験時間　)*100"),
        QStringLiteral("入力を休止していた時間の割合です。"),
        QStringLiteral("入力を開始する前に聞きだめしている時間とも解釈できます。")};
    if (onePerson)
        figure.explanation << QStringLiteral("判定基準：入力休止時間率が20%以下→減点0。30%→減点10点");
    else
        figure.explanation << QStringLiteral("二人入力の場合は、パートナーとの連携する時間も含んでいます。")
                           << QStringLiteral("判定基準：入力休止時間率が50%以下→減点0。60%→減点10点");
    if (measured.seconds < 1) {
        figure.lines = {QStringLiteral("【警告】試験時間が0です。")};
        return figure;
    }
    const int allowed = onePerson ? 20 : 50;
    // The fixed 0.6 seconds for each Enter can push the working time past the length of the test;
    // the rate would then be negative and is held at 0.
    figure.value = std::max(0, static_cast<int>((1 - measured.workingSeconds() / measured.seconds) * 100));
    // One point for each percent over the limit: 30 gives -10 alone, and 60 gives -10 for two.
    figure.points = std::min(0, allowed - *figure.value);
    figure.lines =
        valueLine(QStringLiteral("入力休止時間率"), *figure.value, QStringLiteral("%"))
        << (*figure.value >= allowed ? points(QStringLiteral("入力休止時間率点(減点)"), figure.points)
                                     : QStringLiteral("入力休止時間率点:減点0"));
    return figure;
}

const QString undidMoreThanTyped =
    QStringLiteral("【警告】入力文字数からundo文字数を引くとマイナスになります。");

SkillFigure undoRate(const Measurement &measured)
{
    SkillFigure figure{SkillFigure::UndoRate, {}};
    figure.explanation = {
        QStringLiteral(
            "■Undo訂正率(%)=Ｕｎｄｏ文字数/(自分の入力文字数＋自動Enterの文字数－Ｕｎｄｏ文字数)*100"),
        QStringLiteral("最終的に表示した文字数に対するUndoで戻した文字数の割合です。全角で計算しています。"),
        QStringLiteral("判定基準：5%→減点5。10%→減点10")};
    // Guards the division below and also catches an operator who took back as much as was typed or
    // more.
    if (measured.ownBytes() < 1) {
        figure.lines = {undidMoreThanTyped};
        return figure;
    }
    figure.value = measured.counts.undoBytes * 100 / measured.ownBytes();
    // One point lost for each percent, with no free allowance: 500 bytes taken back against 5000
    // kept give 10% and -10.
    figure.points = -*figure.value;
    figure.lines = valueLine(QStringLiteral("Undo訂正率"), *figure.value, QStringLiteral("%"))
                   << points(QStringLiteral("undo訂正率点(減点)"), figure.points);
    return figure;
}

SkillFigure boxCorrectionRate(const Measurement &measured)
{
    SkillFigure figure{SkillFigure::BoxCorrectionRate, {}};
    figure.explanation = {
        QStringLiteral("■入力部内訂正率(%)=(backspase文字数+ESC文字数)/(自分の入力文字数＋自動Enterの文字数 "
                       "－Ｕｎｄｏ文字数) *100"),
        QStringLiteral(
            "最終的に表示した文字数に対する入力部内で消した文字数の割合です。全角で計算しています。"),
        QStringLiteral("判定基準：8%以下→減点0。18%→減点10")};
    if (measured.ownBytes() < 1) {
        figure.lines = {undidMoreThanTyped};
        return figure;
    }
    const InputCounts &counts = measured.counts;
    // A backspace counts as one full-width character, two bytes, to match the other lengths. 10
    // backspaces and 20 escaped bytes against 500 kept make 40 * 100 / 500 = 8%.
    figure.value = (counts.backspaces * 2 + counts.escapeBytes) * 100 / measured.ownBytes();
    // The first 8% are free; 18% give -10.
    figure.points = std::min(0, 8 - *figure.value);
    figure.lines = valueLine(QStringLiteral("入力部内訂正率"), *figure.value, QStringLiteral("%"))
                   << points(QStringLiteral("入力部内訂正率点(減点)"), figure.points);
    return figure;
}

const QString undidMoreOften = QStringLiteral("【警告】表示に流した回数よりundoした回数の方が多い。");

SkillFigure interval(const Measurement &measured, bool onePerson)
{
    SkillFigure figure{SkillFigure::Interval, {}};
    figure.explanation = {
        QStringLiteral(
            "■ 表示（Enter）間隔(秒)=入力時間(秒)/(表示（Enter）の数＋ 自動Enterの数-Ｕｎｄｏの回数)"),
        QStringLiteral("表示（Enter）した間隔の平均時間です。受信した表示は含みません。"),
        onePerson ? QStringLiteral("判定基準：5秒→加点10。10秒→0。15秒→減点10")
                  : QStringLiteral("判定基準：10秒→加点10。20秒→0。30秒→減点10")};
    // No captions left after the undos means nothing to divide by; charactersPerCaption gives up
    // on the same condition with the same warning.
    if (measured.ownCaptions() < 1) {
        figure.lines = {undidMoreOften};
        return figure;
    }
    figure.value = measured.seconds / measured.ownCaptions();
    // One person is expected to send twice as often, so the slope is double: 5 seconds give 10
    // alone, while two people get 10 for 10 seconds. Both lines start at 20 and have no lower
    // limit here.
    figure.points = 20 - (onePerson ? 2 : 1) * *figure.value;
    figure.lines = valueLine(QStringLiteral("表示間隔"), *figure.value, QStringLiteral("秒"))
                   << points(QStringLiteral("表示間隔点(加点/減点)"), figure.points);
    return figure;
}

SkillFigure charactersPerCaption(const Measurement &measured)
{
    SkillFigure figure{SkillFigure::CharactersPerCaption, {}};
    figure.explanation = {
        QStringLiteral(
            "■一表示文字数=（自分の入力文字数＋自動Enterの文字数－Ｕｎｄｏ文字数）/(表示（Enter）の数＋ "
            "自動Enterの数-Ｕｎｄｏの回数）"),
        QStringLiteral("Enterで表示した時の文の平均字数です。受信した表示は含みません。"),
        QStringLiteral("判定基準：10文字→加点5。15～20文字→加点なし。25文字→減点5")};
    if (measured.ownCaptions() < 1) {
        figure.lines = {undidMoreOften};
        return figure;
    }
    const int value = measured.ownCharacters() / measured.ownCaptions();
    figure.value = value;
    // Short captions gain and long ones lose: 10 characters give 5, 15 to 20 give 0, 25 give -5.
    figure.points = value < 16 ? 15 - value : std::min(0, 20 - value);
    figure.lines = valueLine(QStringLiteral("一表示文字数"), value, QStringLiteral("字"))
                   << points(value > 20 ? QStringLiteral("一表示文字数点(減点)")
                                        : QStringLiteral("一表示文字数点(加点)"),
                             figure.points);
    return figure;
}

SkillFigure conversionEfficiency(const Measurement &measured)
{
    SkillFigure figure{SkillFigure::ConversionEfficiency, {}};
    figure.explanation = {
        QStringLiteral("■変換効率=100*変換の回数/変換キーを押した全回数"),
        QStringLiteral("仮名漢字変換の効率です。変換キーを1回押して変換が完了することを100%とします。"),
        QStringLiteral("変換キーにはスペースキーを含みます。"),
        QStringLiteral("判定基準：20%→1点減点、30%～50%→0点加点、60%→1点加算")};
    if (measured.counts.conversionKeys < 1) {
        figure.lines = {QStringLiteral("【警告】変換の回数が0です。")};
        return figure;
    }
    // Conversions never outnumber conversion keys in InputCounts::keyReleased, so counts from
    // there stay within 100%. Three presses for one conversion give 33.
    const int value = measured.counts.conversions * 100 / measured.counts.conversionKeys;
    figure.value = value;
    // Both divisions cut towards zero: 20 gives -1 but 21 already 0, and 59 gives 0 but 60 gives
    // 1. Values from 31 to 50 would come out negative in the second branch, or 0, and are held at
    // 0.
    figure.points = value < 31 ? (value - 30) / 10 : std::max(0, (value - 50) / 10);
    figure.lines =
        valueLine(QStringLiteral("変換効率"), value, QStringLiteral("%"))
        << points(value < 31 ? QStringLiteral("変換効率点(減点)") : QStringLiteral("変換効率点(加点)"),
                  figure.points);
    return figure;
}

QStringList ratingOf(int score)
{
    // Returning here also keeps the index below from going negative, which as a size_t would be
    // huge.
    if (score < 60)
        return {
            QStringLiteral("入力技能がパソコン要約筆記に必要な最低レベルに達していません。"),
            QStringLiteral("間違えながら速く入力するより、ゆっくりでも確実に入力する方が高得点となります。"),
            QStringLiteral(
                "また、入力部に１０秒以上溜めてしまって表示に流さないと減点されますので注意してください。")};
    const QString ratings[] = {
        QStringLiteral("パソコン要約筆記に必要な最低レベルぎりぎりです。"),
        QStringLiteral("基準レベルにもう一歩です。"),
        QStringLiteral("基準レベルです。目標レベルを目指してください。"),
        QStringLiteral("目標レベルにもう一歩です。"),
        QStringLiteral("目標レベルです。一流の入力者目指して、がんばってください。"),
        QStringLiteral("すばらしい！さらに上を目指してください。"),
        QStringLiteral("見事です！"),
        QStringLiteral("とてもすばらしい！"),
        QStringLiteral("この得点を出せる人は少ないと思います。すばらしいです。(^^)"),
        QStringLiteral("あなたは、一流の入力者です。みごとです。(^^)"),
        QStringLiteral("一流の中の一流と言えます。驚きました。(^^)"),
        QStringLiteral("この得点を出せる人は、日本で数人です。(^^)"),
        QStringLiteral("180点を越える人がいるとは予想しませんでした。すばらしいです。(^^)"),
    };
    // One text for each ten points from 60 on: 85 takes index 2. The last text serves 180 and
    // everything above.
    return {ratings[std::min<size_t>((score - 60) / 10, std::size(ratings) - 1)]};
}

int pointsOf(const std::vector<SkillFigure> &figures)
{
    // Deductions may outweigh the rest, but the total never goes below 0.
    return std::max(0,
                    std::accumulate(figures.begin(), figures.end(), 0,
                                    [](int sum, const SkillFigure &figure) { return sum + figure.points; }));
}

} // namespace

double Measurement::workingSeconds() const
{
    // 10 Enters and 54 seconds of input make 60 working seconds.
    return (counts.enters + counts.automaticEnters) * secondsToNextLine + counts.inputSeconds;
}

std::optional<int> Measurement::realSpeed() const
{
    // Input time above 0 also keeps the divisor below above 0.
    if (counts.inputSeconds <= 0)
        return {};
    const int whileTyping = static_cast<int>(ownCharacters() * 60 / workingSeconds());
    // Working time can exceed the test's length through the added pauses; the speed over the whole
    // test is then higher and wins. With 100 characters, 60 working seconds and a test of 50, the
    // result is 120, not 100. speed() relies on this lower bound.
    return seconds == 0 ? whileTyping : std::max(whileTyping, ownCharacters() * 60 / seconds);
}

std::vector<SkillFigure> skillFigures(const Measurement &measurement, const ReportOptions &options)
{
    // The order here is the order in the report.
    return {realSpeed(measurement),
            displaySpeed(measurement),
            speed(measurement, options.onePerson),
            keystrokeEfficiency(measurement),
            share(measurement, options),
            pauseRate(measurement, options.onePerson),
            undoRate(measurement),
            boxCorrectionRate(measurement),
            interval(measurement, options.onePerson),
            charactersPerCaption(measurement),
            conversionEfficiency(measurement)};
}

std::optional<int> skillScore(const std::vector<SkillFigure> &figures)
{
    // One missing value voids the score, because the sum would otherwise treat that figure as
    // neither gain nor loss.
    const bool complete = std::all_of(figures.begin(), figures.end(),
                                      [](const SkillFigure &figure) { return figure.value.has_value(); });
    return complete ? std::optional(pointsOf(figures)) : std::nullopt;
}

QStringList skillReport(const Measurement &measurement, const ReportOptions &options)
{
    QStringList report{QStringLiteral("----　判定　--------------")};
    if (options.explained)
        report << QStringLiteral("得点は、判定基準に示す点を通る直線として計算しています。");
    report << (options.onePerson ? QStringLiteral("＜1人入力＞") : QStringLiteral("＜2人入力＞"));
    const std::vector<SkillFigure> figures = skillFigures(measurement, options);
    for (const SkillFigure &figure : figures) {
        // A figure without a value prints only its warning, if it has one; the explanation would
        // describe a result that isn't there.
        if (figure.value && options.explained)
            report << figure.explanation;
        report << figure.lines;
    }

    report << QStringLiteral("------------------") << QStringLiteral("入力技能判定結果");
    if (const std::optional<int> score = skillScore(figures)) {
        if (options.explained)
            report << QStringLiteral("判定基準：60点が最低レベル。80点が基準レベル。100点が目標レベル。");
        report << points(QStringLiteral("入力技能点"), *score);
        // A short test still gets its points, but a note about endurance takes the place of the
        // rating.
        if (measurement.seconds <= shortTest)
            report << QStringLiteral(
                "入力時間が10分に満たないため、長時間入力した時の入力技能については別途判定する必要"
                "があります。");
        else
            report << ratingOf(*score);
        report << QString() << QStringLiteral("＜注意＞入力した内容については、別途審査する必要があります。");
    } else {
        // No score means that some figure lacks its value, so the reader is sent to the warnings
        // printed above.
        report << QStringLiteral("入力技能点:判定不能") << QStringLiteral("【警告】を参照してください。");
    }
    return report << QStringLiteral("------------------");
}

QStringList practiceResult(const Measurement &measurement, const ReportOptions &options)
{
    QStringList result{QStringLiteral("----　結果　--------------")};
    std::vector<SkillFigure> figures = skillFigures(measurement, options);
    // Nobody else types in a practice run.
    std::erase_if(figures, [](const SkillFigure &figure) {
        // Removed before both the lines and the sum are made, so dropped figures neither show nor
        // count. Unlike skillScore, a missing value doesn't void the result here.
        return !figure.value || figure.kind == SkillFigure::Share || figure.kind == SkillFigure::DisplaySpeed;
    });
    for (const SkillFigure &figure : figures)
        result << figure.lines.first();
    return result << QStringLiteral("------------------")
                  << points(QStringLiteral("入力技能点"), pointsOf(figures))
                  << QStringLiteral("------------------");
}

std::optional<int> practiceSpeed(const InputCounts &counts)
{
    if (counts.inputSeconds <= 0)
        return {};
    // Automatic Enters count neither here nor in the bytes below, unlike in
    // Measurement::workingSeconds.
    const double seconds = counts.inputSeconds + counts.enters * secondsToNextLine;
    // Bytes become full-width characters through the 2: 400 bytes in 100 seconds are 200
    // characters, or 120 a minute.
    const int speed = static_cast<int>((counts.enterBytes - counts.undoBytes) * 60 / (seconds * 2));
    // Nobody keeps up a high speed for long.
    const double kept = speed >= 150 ? 0.9 : speed >= 120 ? 0.95 : 1;
    return static_cast<int>(speed * kept);
}
