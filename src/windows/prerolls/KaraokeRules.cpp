/*
 * Connects the buttons and options of both karaoke pages to their effects here and on the display
 * PC. The two ways of colouring exclude each other: ticking one runs showBar() or
 * showCharacters(), which has the other unticked. Buttons for the display build setting lines of
 * the form number:value:comment and hand them to sendToDisplay(). Those that start or end a way of
 * colouring then set this PC's own six options through switchOwnSide().
 */
#include "prerolls/KaraokeRules.h"

#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/OptionRules.h"
#include "prerolls/Karaoke.h"
#include "prerolls/KaraokeRemote.h"
#include "settings/SettingsSending.h"
#include "stage/Stage.h"
#include "team/Team.h"
#include "text/Colours.h"

namespace {

// Starts both notices, since either option can push out the other.
const QString onlyOne = QStringLiteral("「カラオケ」と「文字カラ」は同時に使えません。\n");

/// The colour is added to what stands there, so it can only be seen on white.
void showBar(bool on)
{
    // Unticking only swaps these two controls back; the colours set below stay as they are.
    orvo2e->Button2->setHidden(on);
    orvo2e->Label_qb_281->setVisible(on);
    if (!on)
        return;
    const QColor text = orvo2e->RichEdit2->palette().color(QPalette::Text);
    // White text would vanish on the white background, so it becomes black. Any other text colour
    // is kept.
    orvo2e->stage->setColours(text == Qt::white ? Qt::black : text, Qt::white);
    explainOption(QStringLiteral("「カラオケ表示」と「「`」（ﾊﾞｯｸｺｰﾄ）＋半角文字で表示指定」を\n"
                                 "同時に使うことはできません。\n"
                                 "「カラオケ」をする時は、「`」を前ロール文中に入れないでください。\n"
                                 "「`」が機能しないので表示が乱れます。\n\n"
                                 "「「`」（ﾊﾞｯｸｺｰﾄ）＋半角文字で表示指定」を使う場合は、\n"
                                 "「文字カラオケ」を使ってください。"));
    // When this unticks CheckBox2, showCharacters(false) runs and returns at once, so the
    // exclusion does not go round in a circle.
    changeOption(Fkaraoke->CheckBox2, false,
                 onlyOne + QStringLiteral("「文字カラオケ」のチェックを外します。"));
}

void showCharacters(bool on)
{
    if (!on)
        return;
    changeOption(orvo2e->CheckBox_qb_32, true,
                 QStringLiteral("「「`」（ﾊﾞｯｸｺｰﾄ）＋半角文字で表示指定」のチェックを入れます。"));
    // When this unticks CheckBox58, showBar(false) runs and brings Button2 back.
    changeOption(Fkaraoke->CheckBox58, false, onlyOne + QStringLiteral("「カラオケ」のチェックを外します。"));
}

void chooseColour(ColorDialog &dialog, const QString &notice)
{
    // A cancelled dialog ends here, with no notice and no redrawing.
    if (!dialog.execute(Fkaraoke))
        return;
    AddMessageLog(notice);
    orvo2e->stage->RedrawDisplay();
}

void sendToDisplay(const QStringList &settings)
{
    // A missing partner is only reported; the settings are handed on either way.
    if (!orvo2e->team->partner.PartnerDesignated())
        AddMessageLog(QStringLiteral("パートナーが指名されていません。"));
    sendSettings(settings);
}

void sendColour(int number, const QColor &colour, const QString &comment)
{
    // For number 184 and a colour number of 255 the first line begins with "184:255:". The redraw
    // stands second, so that it comes after the new colour.
    sendToDisplay({QStringLiteral("%1:%2:%3").arg(number).arg(numberFromColour(colour)).arg(comment),
                   QStringLiteral("619:true:再描画")});
}

/// This PC then moves the colour in one of the two ways, or in none.
void switchOwnSide(const QList<QCheckBox *> &chosen)
{
    // setChecked() emits toggled only on a change, and then showBar() or showCharacters() runs
    // inside this loop. With CheckBox2 and CheckBox3 chosen, CheckBox58 is already off when
    // CheckBox2 goes on, so the two are not on together. An empty list unticks all six.
    for (QCheckBox *option : {Fkaraoke->CheckBox58, Fkaraoke->CheckBox59, Fkaraoke->CheckBox60,
                              Fkaraoke->CheckBox2, Fkaraoke->CheckBox3, Fkaraoke->CheckBox4})
        option->setChecked(chosen.contains(option));
}

} // namespace

void followKaraokeRules(KaraokeRemote &lines, KaraokeRemote &characters)
{
    // The remote is the context of the connection: when it is destroyed, Qt drops the connection,
    // and with it an action that refers to the remote.
    const auto press = [](const QPushButton *button, KaraokeRemote &remote, const auto &act) {
        QObject::connect(button, &QPushButton::clicked, &remote, act);
    };
    QObject::connect(Fkaraoke->CheckBox58, &QCheckBox::toggled, &lines, showBar);
    press(Fkaraoke->Button3, lines, [] {
        chooseColour(Fkaraoke->ColorDialog1,
                     QStringLiteral("指定した色は、元の文字色に「加算」されます。\n"
                                    "「加算」は、絵の具を混ぜるのではなく光線のそれです。\n\n"
                                    "元が黒ならば、指定した色がそのまま出ます。\n"
                                    "元が白の場合は、どの様な色を加算しても白のままです。\n\n"
                                    "元の文字色は、黒を推奨します。\n"
                                    "また、背景色は、白の固定です。"));
    });
    press(Fkaraoke->Button12, lines, [] {
        sendColour(184, Fkaraoke->ColorDialog1.color, QStringLiteral("「カラオケ」ウインドの変化色"));
    });
    press(Fkaraoke->Button6, lines, [&lines] {
        // bringPartnerAlong() sends nothing unless sending is ticked. It runs before
        // switchOwnSide(), so it goes by the tick as it stood when the button was pressed.
        lines.bringPartnerAlong();
        sendToDisplay(
            {QStringLiteral("174:on:「色変わり」表示する"), QStringLiteral("176:on:「色変わり」受信する")});
        switchOwnSide({Fkaraoke->CheckBox58, Fkaraoke->CheckBox59});
    });
    press(Fkaraoke->Button5, lines, [] {
        sendToDisplay({QStringLiteral("174:off:「色変わり」表示しない"),
                       QStringLiteral("176:off:「色変わり」受信しない")});
        switchOwnSide({});
    });

    QObject::connect(Fkaraoke->CheckBox2, &QCheckBox::toggled, &characters, showCharacters);
    press(Fkaraoke->Button8, characters, [] {
        chooseColour(Fkaraoke->ColorDialog2,
                     QStringLiteral("背景色、背景画、バックコート＋英字と併用できます。\n"
                                    "ただし、バックコート＋英字で挿入された画は色が変わりません。\n"
                                    "変化色は、従来のカラオケの様な「加算」ではなく直接塗ります。"));
    });
    press(Fkaraoke->Button9, characters, [] {
        sendColour(450, Fkaraoke->ColorDialog2.color, QStringLiteral("「文字カラオケ」ウインドの変化色"));
    });
    // Both switches get the same value, so "true" gives "441:true:" and "443:true:", each followed
    // by its comment.
    const auto characterSwitches = [](const char *on) {
        return QStringList{QStringLiteral("441:%1:「文字カラオケ」ウインドの「自分の色を変える」のチェック")
                               .arg(QLatin1StringView(on)),
                           QStringLiteral("443:%1:「文字カラオケ」ウインドの「受信する」のチェック")
                               .arg(QLatin1StringView(on))};
    };
    // characterSwitches is captured by value because the slot runs after this function has
    // returned and its local variables are gone.
    press(Fkaraoke->Button10, characters, [&characters, characterSwitches] {
        characters.bringPartnerAlong();
        // Without a partner this notice would be untrue; sendToDisplay() then reports the missing
        // partner instead.
        if (orvo2e->team->partner.PartnerDesignated())
            AddMessageLog(QStringLiteral("表示機に「文字カラオケ」での表示を送信しました。\n"
                                         "表示機を『「`」＋半角文字で表示指定』をｏｎにします。\n\n"
                                         "「設定送信」ウィンドで「文字色」を変更した時に、\n"
                                         "「`0」（元の色に戻す）を指定するまで、直前の色が継続されて、\n"
                                         "指定した文字色が表示されないことに注意してください。"));
        sendToDisplay(characterSwitches("true"));
        switchOwnSide({Fkaraoke->CheckBox2, Fkaraoke->CheckBox3});
    });
    press(Fkaraoke->Button11, characters, [characterSwitches] {
        sendToDisplay(characterSwitches("false"));
        switchOwnSide({});
    });
}
