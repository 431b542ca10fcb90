/*
 * Connects the buttons of the window to loading a script and to writing it out as a script, as
 * slides or as subtitles. The text itself stays with the desk and is read from there at each save.
 * Kept here are only the lines as last loaded or saved, and unsavedLines() compares the script
 * with them. A press that finds pages flowing only ends the flow and has to be repeated to do its
 * own work.
 */
#include "slides/ScriptFiles.h"

#include "controls/WindowFile.h"
#include "options/MessageLog.h"
#include "slides/FormatPage.h"
#include "slides/ScriptDesk.h"
#include "slides/SlideFiles.h"
#include "slides/Slide_editer.h"

namespace {

const QString scriptName = QStringLiteral("キャレット前ロール.txt");
const FileKind samiFiles{QStringLiteral("ＳＡＭＩファイル"), QStringLiteral("*.smi")};

void explainSubtitles()
{
    AddMessageLog(QStringLiteral(
        "動画を再生する時の字幕ファイル（ＳＡＭＩ形式）を作ります。\n"
        "\n"
        "読み込んであるキャレット前ロールをＳＡＭＩ形式に変換して保存します。\n"
        "ルビや書式は無視され、横書き、１８ポ、黒バックの白文字、ＭＳゴシック、左詰めになります。\n"
        "キャレット前ロールに時間指定が無い場合は、直前のページの時間に１秒を加えた時間を\n"
        "指定してＳＡＭＩ形式にします。 \n"
        "\n"
        "＜使い方＞\n"
        "ＳＡＭＩ形式の字幕ファイルを動画と同じ名前で作って、同じフォルダーに入れておきます。\n"
        "動画ファイルが「７時のニュース.wmv」の場合、字幕ファイルは「７時のニュース.smi」です。\n"
        "動画を再生すると自動的に字幕が付きます。\n"
        "\n"
        "＜ヒント＞\n"
        "フォントの大きさなどを変更したい場合、保存したＳＡＭＩファイルを「メモ帖」\n"
        "などで開いて修正することができます。\n"
        "フォントは「font-size: 18pt;」の行で指定されています。"));
}

} // namespace

ScriptFiles::ScriptFiles(ScriptDesk &desk, const FormatPage &formats) : desk(desk), formats(formats)
{
    const TF_slide_editer &window = *F_slide_editer;
    connect(window.Button63, &QPushButton::clicked, this, [this] { // "（１）ｷｬﾚｯﾄ形式・読込"
        if (!this->desk.endsFlow())
            load();
    });
    const std::pair<const QPushButton *, void (ScriptFiles::*)()> savers[] = {
        {window.Button66, &ScriptFiles::save},           // "（５）ｷｬﾚｯﾄ形式・保存"
        {window.Button86, &ScriptFiles::saveSlides},     // "(６)ｽﾗｲﾄﾞ前ﾛｰﾙ保存"
        {window.Button105, &ScriptFiles::saveSubtitles}, // "SAMI形式保存"
    };
    for (const auto &[button, save] : savers) {
        // The member pointer is copied into the lambda, because the table is gone when the button
        // is pressed. hasScript() is asked first: without a script the operator is told and a
        // running flow is left alone.
        connect(button, &QPushButton::clicked, this, [this, save = save] {
            if (!this->desk.hasScript() || this->desk.endsFlow())
                return;
            (this->*save)();
        });
    }
}

void ScriptFiles::load()
{
    AddMessageLog(QStringLiteral(
        "キャレット形式スライド前ロールを読み込みます。      \n"
        "「^今日[きょう]」の書式のルビ部のフォント大きさは、書式記号ではなくルビ規定値が適用されます。\n"
        "       \n"
        "テキスト形式スライド前ロールも読み込むことができますが、添付されている規定値は適用しません。\n"
        "また、「文,ルビ,色」の書式の「ルビ」は有効ですが、「色」のフィールドは無効です。\n\n"));
    const std::optional<QStringList> lines =
        WindowFile(F_slide_editer, F_slide_editer->Label11, scriptName).openRoll();
    if (!lines)
        return;
    desk.open(*lines);
    // Read back from the desk instead of taken from the file, since unsavedLines() compares with
    // the same call. Otherwise a difference made by opening would count as unsaved work.
    savedLines = desk.script().lines();
    tellSizeOfLongRoll(*lines);
}

void ScriptFiles::save()
{
    AddMessageLog(QStringLiteral("キャレット形式スライド前ロールを保存します。\n"
                                 "書式は添付保存されないことに注意してください。\n"));
    WindowFile file(F_slide_editer, F_slide_editer->Label98, scriptName);
    // After a save that returns false the old lines stay, so the changes still count as unsaved.
    if (file.save([this] { return desk.script().lines(); }))
        savedLines = desk.script().lines();
}

QStringList ScriptFiles::unsavedLines() const
{
    // Whole contents are compared, so a change that was taken back again leaves nothing to save.
    // An empty list means the same.
    const QStringList lines = desk.script().lines();
    return lines == savedLines ? QStringList() : lines;
}

void ScriptFiles::saveSlides()
{
    const std::optional<QList<SlidePage>> slides = slidesFromScript(desk.script(), formats.formats());
    if (!slides)
        return AddMessageLog(QStringLiteral(
            "読み込んだ前ロールの一行目がページ区切り記号ではないためｽﾗｲﾄﾞ前ﾛｰﾙにできません。\n"
            "以下の手順でページ区切り記号を追加してください。\n"
            "\n"
            "1)「(5)ｷｬﾚｯﾄ形式・保存」ボタンを押して編集した前ロールを一度保存します。\n"
            "2)「操作の流れ」ページで保存した前ロールを読み込みます。（メモ帳などでも可）\n"
            "3) 半角の「/」だけの行を先頭に追加し、保存します。\n"
            "4) 「編集」ページで読み込み、「ｽﾗｲﾄﾞ前ﾛｰﾙ保存」ボタンで保存します。"));
    SlideRoll roll;
    for (const SlidePage &slide : *slides)
        roll.append(slide);
    ::saveSlides(roll, F_slide_editer, F_slide_editer->Label1);
}

void ScriptFiles::saveSubtitles()
{
    explainSubtitles();
    const Subtitles subtitles = subtitlesFromScript(desk.script());
    const QString path = fileToSave(F_slide_editer, QStringLiteral("SAMIファイル.smi"), samiFiles);
    // Without a written file the count of untimed pages isn't reported either.
    if (!saveOrTell(path, subtitles.lines))
        return;
    AddMessageLog(
        QStringLiteral("時間指定が無いか、または、指定が間違えているページが%1ありました。\n"
                       "\n"
                       "それらのページには、直前ページの時間に１秒を加えた時間を自動的に指定しました。\n"
                       "後ろで、元々指定してあった時間を追い越してしまうことがあるので注意してください。")
            .arg(subtitles.untimedPages));
}
