/*
 * Turns the look of new pages and lines into numbered setting lines and back. A format is a slide
 * line less its first field; each setting's number is its group's base plus the field's place in
 * its enum, so writing and reading agree through the same constants. defaultsLines writes the
 * settings, and takeFormats takes formats from a page instead. readDefaults gathers values by
 * number and hands them over when it meets the applying number.
 */
#include "slides/SlideDefaults.h"

#include <QMap>

namespace {

const QString settingMark = QStringLiteral("$設定$");

// No field clashes with this: field 0 is neither written nor accepted, so the settings of a page
// begin at 1001.
constexpr int commentNumber = 1000;
constexpr int pageFields = 1000;
constexpr int firstLineFields = 1100;
constexpr int addedLineFields = 1200;
constexpr int rubyLineFields = 1300;
// These three must stay consecutive, because isOfDefaults accepts them as one range that begins
// here.
constexpr int numbersTitlesNumber = 1401;
constexpr int pageMarkNumber = 1402;
constexpr int separatorNumber = 1403;
constexpr int applyNumber = 1999;

/// So many fields a format has: all but the first.
template<class Field>
constexpr int formatLength = int(Field::Count) - 1;

const QString on = QStringLiteral("on");

QString commentLine(const QString &comment)
{
    return settingLine(commentNumber, {}, comment);
}

template<class Field>
using FieldComments = std::initializer_list<std::pair<Field, const char16_t *>>;

/// The settings of a format: a field's number follows from its place, and a comment says what it means.
template<class Field>
QStringList formatLines(int firstNumber, const QString &format, const QString &group,
                        FieldComments<Field> comments)
{
    // The format's leading comma leaves field 0 empty, which puts the others at their enum places.
    // A field that the format is too short for is written with an empty value.
    const SlideFields<Field> fields(format);
    QStringList lines;
    for (const auto &[field, comment] : comments)
        lines.append(
            settingLine(firstNumber + int(field), fields[field], group + QString::fromUtf16(comment)));
    return lines;
}

template<class Field>
QString formatFrom(int firstNumber, const QMap<int, QString> &values)
{
    // Starts with one empty field, so the result begins with a comma as that of formatOf does.
    // Numbers without a value become empty fields: a line with only 1102 set, to r1, gives
    // ",,r1,,,,,,,,".
    SlideFields<Field> fields;
    for (int field = 1; field <= formatLength<Field>; ++field)
        fields.set(Field(field), values.value(firstNumber + field));
    return fields.line();
}

QStringList pageFormatLines(const QString &format)
{
    using enum PageField;
    return formatLines<PageField>(
        pageFields, format, QStringLiteral("[全体ページ]"),
        {{EraseMode, u"色（null：同色消す/stay:消さない/clWhite/clBlack/整数：RGB数値）"},
         {BackgroundPicture, u"背景画ファイル名（null:何もしない/「同じ」/ファイル名）"},
         {WindowLeft, u"横位置(null：動かさない／整数：ｘ座標ドット数）"},
         {WindowTop, u"縦位置(null：動かさない／整数：ｙ座標ドット数）"},
         {WindowWidth, u"横長さ(null：動かさない／整数：幅ドット数）"},
         {WindowHeight, u"縦長さ(null：動かさない／整数：高さドット数）"}});
}

QStringList firstLineFormatLines(const QString &format)
{
    using enum LineField;
    // FontName stands behind the picture's fields in the enum, so its number is 1110, while 1108
    // and 1109 are not written.
    return formatLines<LineField>(
        firstLineFields, format, QStringLiteral("［1行目］"),
        {{LineX, u"横位置(null:同じ/r:改行数/o:offset/c:続けて/整数:ドット数） "},
         {LineY, u"縦位置(null:同じ/r:改行数/o:offset/整数:ドット数）"},
         {FontSize, u"フォントサイズ（ｎｕｌｌ：前行と同じ／整数：ポイント数）"},
         {FontColor, u"フォント色(null:同じ/clRed/clYellow/clBlue/clWhite/clBlack/整数：RGB数値）"},
         {OutlineColor, u"縁取り色(null:縁取り無し/c:同じ/整数：RGB数値、[6]を幅として処理)"},
         {OutlineWidth, u"縁取り幅（整数：幅ドット数）"},
         {Rotation, u"行回転角度(null:横書き/j:縦書き／整数：角度の１０倍の数値。反時計回り）"},
         {FontName, u"フォント種類（null：同じ／フォント名：「@ＭＳ Ｐゴシック」など）"}});
}

/// The same fields as the first line has, with shorter comments.
QStringList lineFormatLines(int firstNumber, const QString &format, const QString &group)
{
    using enum LineField;
    return formatLines<LineField>(firstNumber, format, group,
                                  {{LineX, u"横位置 "},
                                   {LineY, u"縦位置"},
                                   {FontSize, u"フォントサイズ"},
                                   {FontColor, u"フォント色"},
                                   {OutlineColor, u"縁取り色"},
                                   {OutlineWidth, u"縁取り幅"},
                                   {Rotation, u"行回転角度"},
                                   {FontName, u"フォント種類"}});
}

bool isOfDefaults(int number)
{
    // Each pair is a base, itself not included, and how many numbers follow it. PageField::Count
    // is 14, so 1001 to 1013 belong to the page and 1014 doesn't.
    const std::pair<int, int> groups[] = {{pageFields, formatLength<PageField>},
                                          {firstLineFields, formatLength<LineField>},
                                          {addedLineFields, formatLength<LineField>},
                                          {rubyLineFields, formatLength<LineField>},
                                          {numbersTitlesNumber - 1, 3}};
    return std::any_of(std::begin(groups), std::end(groups), [number](const auto &group) {
        return number > group.first && number <= group.first + group.second;
    });
}

bool isReadingsPlace(const QString &place)
{
    return place.startsWith(u'o');
}

bool goesOn(const QString &place)
{
    return place.startsWith(u'c') || place.startsWith(u'r');
}

} // namespace

QString settingLine(int number, const QString &value, const QString &comment)
{
    // The value is added behind arg(), so a "%1" in it stays as it is. It must hold no comma,
    // since readDefaults takes the third field only; the comment may.
    return QStringLiteral("%1,%2,").arg(settingMark).arg(number) + value + u',' + comment;
}

// Needs settingMark when it is initialised, so it must stay below that in the same file. Static
// initialisers of other files can't count on it.
const QString defaultsSeparator =
    commentLine(QStringLiteral("－－－－－－－－－－－－－－－－－－－－－－－－－－－"));

QString formatOf(const QString &line)
{
    const qsizetype comma = line.indexOf(u',');
    return comma < 0 ? QString() : line.sliced(comma);
}

void takeFormats(const SlidePage &page, SlideDefaults &defaults)
{
    defaults.page = formatOf(page.spec);
    if (page.lines.isEmpty())
        return;
    defaults.firstLine = formatOf(page.lines.first());
    bool hasAdded = false, hasRuby = false;
    for (const QString &line : page.lines.sliced(1)) {
        const SlideFields<LineField> fields(line);
        const QString x = fields[LineField::LineX], y = fields[LineField::LineY];
        const bool isRuby = isReadingsPlace(x) || isReadingsPlace(y);
        // Skips pictures, and lines where neither place begins with o, c or r. An offset on either
        // side is enough to make a reading.
        if (!fields[LineField::PictureWidth].isEmpty() || !(isRuby || goesOn(x) || goesOn(y)))
            continue;
        // exchange sets the flag and tells whether it was set before, so the first of each kind
        // counts: of "B,,r1", "a,o0,o-20" and "C,c", the last is left out.
        if (!std::exchange(isRuby ? hasRuby : hasAdded, true))
            (isRuby ? defaults.rubyLine : defaults.addedLine) = formatOf(line);
    }
}

QStringList defaultsLines(const SlideDefaults &defaults, const QStringList &before, const QStringList &behind)
{
    QStringList lines;
    for (const char16_t *comment :
         {u"「$設定$」，「番号（半角）」，「設定値（半角）」，「コメント」です。",
          u"［注意］区切りは、半角カンマ「，」です。",
          u"［注意］読込時、設定行の判定は行頭の「＄（半角）」のみで行っています。",
          u"［注意］このため、前ロールの本文の文頭に半角の「＄」は使えません。",
          u"［注意］1000番はコメント行です。", u"［注意］1999番でその行までに指定した設定を反映します。",
          u"［注意］1999番は、１度のみ有効です。（何度も指定する事はできません。）",
          u"［注意］1行はコメントも含め１２５文字以下にしてください。"})
        lines.append(commentLine(QString::fromUtf16(comment)));
    lines << defaultsSeparator << before;
    lines << pageFormatLines(defaults.page) << defaultsSeparator << firstLineFormatLines(defaults.firstLine);
    lines << defaultsSeparator
          << lineFormatLines(addedLineFields, defaults.addedLine, QStringLiteral("［追加行］"))
          << defaultsSeparator
          << lineFormatLines(rubyLineFields, defaults.rubyLine, QStringLiteral("［ルビ行］"))
          << defaultsSeparator;
    lines << settingLine(numbersTitlesNumber, defaults.numbersTitles ? on : QStringLiteral("off"),
                         QStringLiteral("[規定値ページ]新頁のタイトルに頁数を自動付加のチェック"))
          << settingLine(pageMarkNumber, defaults.pageMark,
                         QStringLiteral("[規定値ページ]ページ行マーク文字列"))
          << settingLine(separatorNumber, defaults.separator, QStringLiteral("[保存ページ]ページ区切り記号"))
          << defaultsSeparator << behind;
    // Must come last: readDefaults applies what it has read by then, and a setting of the defaults
    // behind this line would make its result false.
    lines << settingLine(applyNumber, {},
                         QStringLiteral("＜１９９９番は、設定を「規定値」ページに反映するコマンドです。＞"));
    return lines;
}

bool OtherLine::isSetting() const
{
    return mark == settingMark;
}

bool isSettingsLine(const QString &line)
{
    return line.section(u',', 0, 0) == settingMark;
}

bool readDefaults(const QStringList &lines, SlideDefaults &defaults,
                  const std::function<void(const OtherLine &)> &takeOther)
{
    // Never cleared, so a later 1999 applies the earlier values again together with the newer
    // ones. Until the first 1999, defaults stays untouched.
    QMap<int, QString> values;
    bool allHold = false;
    for (const QString &line : lines) {
        const QStringList fields = line.split(u',');
        const OtherLine other{fields.value(0), fields.value(1), fields.value(2)};
        bool isNumber = false;
        const int number = other.number.toInt(&isNumber);
        // What was applied or handed to takeOther before this line stays so, although the result
        // is false.
        if (other.isSetting() && !isNumber)
            return false;
        if (other.isSetting() && number == applyNumber) {
            allHold = true;
            // Replaces all of defaults: a number that hasn't come by now gives an empty text, or
            // false for numbersTitles, not the value held before.
            defaults = {.page = formatFrom<PageField>(pageFields, values),
                        .firstLine = formatFrom<LineField>(firstLineFields, values),
                        .addedLine = formatFrom<LineField>(addedLineFields, values),
                        .rubyLine = formatFrom<LineField>(rubyLineFields, values),
                        .numbersTitles = values.value(numbersTitlesNumber) == on,
                        .pageMark = values.value(pageMarkNumber),
                        .separator = values.value(separatorNumber)};
        } else if (other.isSetting() && isOfDefaults(number)) {
            allHold = false;
            values[number] = other.value;
        } else if (!other.isSetting() || number != commentNumber) {
            takeOther(other);
        }
    }
    return allHold;
}
