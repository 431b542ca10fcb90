#include "slides/SlideDefaults.h"

#include <QMap>

namespace {

const QString settingMark = QStringLiteral("$設定$");

constexpr int commentNumber = 1000;
constexpr int pageFields = 1000;
constexpr int firstLineFields = 1100;
constexpr int addedLineFields = 1200;
constexpr int rubyLineFields = 1300;
constexpr int numbersTitlesNumber = 1401;
constexpr int pageMarkNumber = 1402;
constexpr int separatorNumber = 1403;
constexpr int applyNumber = 1999;

/// So many fields of a format can be set in a file.
constexpr int mostPageFields = 13;
constexpr int mostLineFields = 10;

const QString on = QStringLiteral("on");

QString commentLine(const QString &comment)
{
    return settingLine(commentNumber, {}, comment);
}

/// The settings of a format: its fields by their place, with what they mean.
struct FieldComment
{
    int field;
    const char16_t *comment;
};

QStringList formatLines(int firstNumber, const QString &format, const QString &group,
                        std::initializer_list<FieldComment> comments)
{
    const QStringList fields = format.split(u',');
    QStringList lines;
    for (const auto &[field, comment] : comments)
        lines.append(
            settingLine(firstNumber + field, fields.value(field), group + QString::fromUtf16(comment)));
    return lines;
}

QStringList lineFormatLines(int firstNumber, const QString &format, const QString &group)
{
    return formatLines(firstNumber, format, group,
                       {{1, u"横位置 "},
                        {2, u"縦位置"},
                        {3, u"フォントサイズ"},
                        {4, u"フォント色"},
                        {5, u"縁取り色"},
                        {6, u"縁取り幅"},
                        {7, u"行回転角度"},
                        {10, u"フォント種類"}});
}

bool isOfDefaults(int number)
{
    const std::pair<int, int> groups[] = {{pageFields, mostPageFields},
                                          {firstLineFields, mostLineFields},
                                          {addedLineFields, mostLineFields},
                                          {rubyLineFields, mostLineFields},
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
    return QStringLiteral("%1,%2,").arg(settingMark).arg(number) + value + u',' + comment;
}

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
        if (!fields[LineField::PictureWidth].isEmpty() || !(isRuby || goesOn(x) || goesOn(y)))
            continue;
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
    lines << formatLines(pageFields, defaults.page, QStringLiteral("[全体ページ]"),
                         {{1, u"色（null：同色消す/stay:消さない/clWhite/clBlack/整数：RGB数値）"},
                          {2, u"背景画ファイル名（null:何もしない/「同じ」/ファイル名）"},
                          {3, u"横位置(null：動かさない／整数：ｘ座標ドット数）"},
                          {4, u"縦位置(null：動かさない／整数：ｙ座標ドット数）"},
                          {5, u"横長さ(null：動かさない／整数：幅ドット数）"},
                          {6, u"縦長さ(null：動かさない／整数：高さドット数）"}});
    lines << defaultsSeparator;
    lines << formatLines(firstLineFields, defaults.firstLine, QStringLiteral("［1行目］"),
                         {{1, u"横位置(null:同じ/r:改行数/o:offset/c:続けて/整数:ドット数） "},
                          {2, u"縦位置(null:同じ/r:改行数/o:offset/整数:ドット数）"},
                          {3, u"フォントサイズ（ｎｕｌｌ：前行と同じ／整数：ポイント数）"},
                          {4, u"フォント色(null:同じ/clRed/clYellow/clBlue/clWhite/clBlack/整数：RGB数値）"},
                          {5, u"縁取り色(null:縁取り無し/c:同じ/整数：RGB数値、[6]を幅として処理)"},
                          {6, u"縁取り幅（整数：幅ドット数）"},
                          {7, u"行回転角度(null:横書き/j:縦書き／整数：角度の１０倍の数値。反時計回り）"},
                          {10, u"フォント種類（null：同じ／フォント名：「@ＭＳ Ｐゴシック」など）"}});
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
    QMap<int, QString> values;
    bool allHold = false;
    const auto format = [&values](int firstNumber, int fields) {
        QString format;
        for (int field = 1; field <= fields; ++field)
            format += u',' + values.value(firstNumber + field);
        return format;
    };
    for (const QString &line : lines) {
        const QStringList fields = line.split(u',');
        const OtherLine other{fields.value(0), fields.value(1), fields.value(2)};
        bool isNumber = false;
        const int number = other.number.toInt(&isNumber);
        if (other.isSetting() && !isNumber)
            return false;
        if (other.isSetting() && number == applyNumber) {
            allHold = true;
            defaults = {.page = format(pageFields, mostPageFields),
                        .firstLine = format(firstLineFields, mostLineFields),
                        .addedLine = format(addedLineFields, mostLineFields),
                        .rubyLine = format(rubyLineFields, mostLineFields),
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
