/*
 * Turns buttons, options and roll lines into numbered settings lines of the form
 * "number:value:description" for the partner's PC. Most go through sendToDisplay, which reports a
 * missing partner and then sends nothing. Pictures can be shown on this PC as well, and that part
 * does not depend on a partner. A cover is named first and switched on afterwards.
 */
#include "prerolls/DisplayCommands.h"

#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/QuietOptions.h"
#include "prerolls/Temp_mae_qa.h"
#include "settings/SettingsSending.h"
#include "stage/BackgroundPictures.h"
#include "stage/PictureFiles.h"
#include "team/Team.h"

namespace {

const QString http = QStringLiteral("http://");

bool hasPartner()
{
    if (orvo2e->team->partner.PartnerDesignated())
        return true;
    AddMessageLog(QStringLiteral("パートナーが指名されていません。"));
    return false;
}

void sendToDisplay(const QStringList &settings)
{
    if (hasPartner())
        sendSettings(settings);
}

/// The picture for this PC itself; the operator is told when there is none.
std::optional<QImage> ownPicture(const QString &name)
{
    // Both cases count as a failure: no picture at all, and one that is null.
    std::optional<QImage> picture = namedPicture(name);
    if (picture && !picture->isNull())
        return picture;
    AddMessageLog(QStringLiteral("画を読み込めませんでした。\n") + name);
    return std::nullopt;
}

void coverWith(const QImage &picture, const QString &name)
{
    QCheckBox *covers = orvo2e->CheckBox_qb_31; // "画でカバー(JPEG可)"
    // setChecked emits toggled just when the state changes. Unticking first makes the tick below a
    // change even if a cover was already on, and by then the name and the picture are in place.
    covers->setChecked(false);
    orvo2e->Label265->setText(name);
    orvo2e->Image7->setImage(picture);
    covers->setChecked(true);
}

/// Every change goes out at once.
void sendScrollStep(const QString &step)
{
    if (step.isEmpty()) {
        // Setting the text calls this function again with "1", which is handled like a typed
        // value. The selection follows afterwards, since setText would drop it.
        Ftemp_mae_qa->Edit3->setText(QStringLiteral("1"));
        return Ftemp_mae_qa->Edit3->selectAll(); // the next digit takes its place
    }
    const int pixels = step.toInt(); // 0 for what is no number
    // "1" to "100" go out; "0", "101" and "abc" are passed over without a message.
    if (pixels >= 1 && pixels <= 100 && optionsSpeak())
        sendSettings({QStringLiteral("620:%1:スクロール速度即変更").arg(pixels)});
}

/// Two buttons work while the option of their group is ticked.
void connectSwitch(const QCheckBox *option, const QPushButton *button, const QStringList &settings)
{
    // The option is read at each click, while the settings are copied into the connection and stay
    // the same.
    QObject::connect(button, &QPushButton::clicked, Ftemp_mae_qa, [option, settings] {
        if (option->isChecked())
            sendToDisplay(settings);
    });
}

} // namespace

void followDisplayCommands()
{
    const TFtemp_mae_qa &window = *Ftemp_mae_qa;
    connectSwitch(window.CheckBox14, window.Button10,
                  {QStringLiteral("605:true:ビットマップ表示ｏｎ／ｏｆｆ")});
    connectSwitch(window.CheckBox14, window.Button11, {QStringLiteral("605:false:ビットマップ表示ｏｆｆ")});
    // Off and on again: a cover that is there already comes to the front.
    connectSwitch(window.CheckBox15, window.Button12,
                  {QStringLiteral("272:false:デスクトップを画でカバーする"),
                   QStringLiteral("272:true:デスクトップを画でカバーする")});
    connectSwitch(window.CheckBox15, window.Button13,
                  {QStringLiteral("272:false:デスクトップを画でカバーしない")});
    connectSwitch(window.CheckBox16, window.Button14,
                  {QStringLiteral("405:true:デスクトップをhtmlでカバーする")});
    connectSwitch(window.CheckBox16, window.Button15,
                  {QStringLiteral("405:false:デスクトップをhtmlでカバーしない")});
    for (const QCheckBox *option : {window.CheckBox14, window.CheckBox15, window.CheckBox16}) {
        QObject::connect(option, &QCheckBox::toggled, Ftemp_mae_qa, [](bool on) {
            // Called for its message alone: the operator learns of a missing partner when ticking,
            // before a button is pressed.
            if (on)
                hasPartner();
        });
    }
    QObject::connect(window.Edit3, &QLineEdit::textChanged, Ftemp_mae_qa, sendScrollStep);
}

void sendBackground(const QString &picture)
{
    if (Ftemp_mae_qa->CheckBox26->isChecked()) { // "自分に表示"
        // The label gets the bare file name: "C:\pics\a.bmp" becomes "a.bmp". The replacement
        // works on a copy, so the partner is sent the name as given.
        if (const std::optional<QImage> own = ownPicture(picture))
            setBackgroundPicture(1, *own, QString(picture).replace(u'\\', u'/').section(u'/', -1));
    }
    sendToDisplay({QStringLiteral("602:%1:ビットマップ送信").arg(picture)});
}

void sendPictureCover(const QString &picture)
{
    if (Ftemp_mae_qa->CheckBox27->isChecked()) { // "自分に表示"
        if (const std::optional<QImage> own = ownPicture(picture))
            coverWith(*own, picture);
    }
    // Asked once for both sendings, so a missing partner is reported a single time.
    if (!hasPartner())
        return;
    sendSettings({QStringLiteral("271:%1:デスクトップを画でカバーするファイル名セット").arg(picture)});
    sendSettings({QStringLiteral("626:true:デスクトップを画で更新表示する")});
}

void sendPageCover(const QString &address)
{
    // A settings line ends its value at ":", so only this beginning can be spoken of in another way.
    const bool isWebPage = address.startsWith(http);
    const QString name = isWebPage ? address.mid(http.size()) : address;
    if (name.contains(u':'))
        AddMessageLog(QStringLiteral("「:」より後は送信できないので、カバーに表示されません。\n") + address);
    sendToDisplay({isWebPage
                       ? QStringLiteral("618:*%1:urlの背景画名、*はｈｔｔｐ：／／の代わり").arg(name)
                       : QStringLiteral("618:%1:デスクトップをhtmlでカバーするファイル名セット").arg(name),
                   QStringLiteral("405:true:デスクトップをhtmlでカバーする")});
}
