/*
 * Saves the settings to files and loads them, for the operator's buttons and for the partner's
 * commands. All saving ends in write(), which adds a few lines about this PC to the text of all
 * settings; all loading ends in read(), which applies a file's lines. What the partner has saved
 * must first pass an allowance that both of its ways of saving share. Applying a file can lead
 * back into read() through a load command, so the files being read are kept in a list.
 */
#include "settings/SettingsFiles.h"

#include "controls/Messages.h"
#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/QuietOptions.h"
#include "platform/ProgramFolder.h"
#include "settings/Settings.h"
#include "settings/SettingsSending.h"
#include "settings/SettingsText.h"
#include "settings/StartupSettings.h"
#include "team/InputGroup.h"
#include "team/TeamOptions.h"
#include "text/TextFile.h"

#include <QFileInfo>

namespace {

const QString fileName = QStringLiteral("表示全般設定.dp9");
const FileKind settingsFiles{QStringLiteral("表示全体設定"), QStringLiteral("*.dp9")};

void showName(const QString &path)
{
    orvo2e->Label67->setText(QFileInfo(path).fileName());
}

/// Comes last, as a new name turns to the page that tells what to do about it.
QString ownNameLine(const char *number)
{
    // Both texts go into one arg() call, which fills the places in a single pass: a host name that
    // contains "%1" stays as it is.
    return QStringLiteral("%1:%2:自分のパソコンのホスト名（最後に書く）")
        .arg(QLatin1StringView(number), ownMemberName());
}

/// Another program's file is no place for settings.
bool isFree(const QString &path)
{
    // A file that can't be loaded or has no lines gives an empty text to compare with the header.
    return !QFileInfo::exists(path) || loadLines(path).value_or(QStringList()).value(0) == settingsHeader;
}

/// A colon ends a value, for all copies of the program: what stands behind it doesn't come back.
void warnOfColons(const QStringList &lines)
{
    QStringList cut;
    for (const QString &line : lines) {
        // A normal line, number:value:description, has two colons; "005:1:2:pitch" has three and
        // would come back as 1. Only the part behind the last colon, here "pitch", is logged: it
        // names the setting without showing its value, which may be the password.
        if (line.count(u':') > 2)
            cut.append(line.section(u':', -1));
    }
    if (!cut.isEmpty())
        AddMessageLog(QStringLiteral("次の設定は「:」を含むので、読み込むと「:」より前だけになります。\n") +
                      cut.join(u'\n'));
}

} // namespace

SettingsFiles::SettingsFiles()
{
    connect(orvo2e->Button21, &QPushButton::clicked, this, &SettingsFiles::askAndSave);
    connect(orvo2e->Button20, &QPushButton::clicked, this, &SettingsFiles::askAndLoad);
    connect(orvo2e->Button66, &QPushButton::clicked, this, &SettingsFiles::saveForStartWithChannel);
}

void SettingsFiles::askAndSave()
{
    const QString path = fileToSave(orvo2e, fileName, settingsFiles);
    if (path.isEmpty())
        return;
    // The label changes only after the file is really written.
    if (write(path, linesOfThisPc()))
        showName(path);
}

QStringList SettingsFiles::linesOfThisPc()
{
    const int channel = orvo2e->ComboBox2->currentIndex();
    return {QStringLiteral("00801:%1:チャンネル(「保存」ボタンの時のみ保存)").arg(channel),
            QStringLiteral("00802:%1:班(「保存」ボタンの時のみ保存)").arg(GroupNumber()),
            ownNameLine("00166")};
}

void SettingsFiles::saveForStartWithChannel()
{
    QStringList lines;
    const int channel = orvo2e->ComboBox2->currentIndex();
    // Both lines are written as soon as one differs from channel 0 and group 1: channel 0 with
    // group 2 gives 801:0 and 802:2. Otherwise the file says nothing about either, and only the
    // name is added.
    if (channel != 0 || GroupNumber() != 1)
        lines = {QStringLiteral("801:%1:チャンネル").arg(channel),
                 QStringLiteral("802:%1:班").arg(GroupNumber())};
    if (write(startupSettingsPath(), lines << ownNameLine("166")))
        showName(startupSettingsPath());
}

void SettingsFiles::saveForStart()
{
    // For the partner neither channel nor group is written, only the name.
    if (mayWriteForPartner(startupSettingsPath()))
        write(startupSettingsPath(), {ownNameLine("00166")});
}

void SettingsFiles::saveAs(const QString &name)
{
    const QString path = placeInProgramFolder(name);
    // The order counts: an empty path costs nothing of the allowance, but a request that isFree()
    // turns down has already used its share.
    if (!path.isEmpty() && mayWriteForPartner(path) && isFree(path))
        write(path, {ownNameLine("00166")});
}

bool SettingsFiles::mayWriteForPartner(const QString &path)
{
    // An empty message of 0 bytes is charged as the least, 60. The 600 at once therefore last for
    // 600 / 60 = 10 files, and at 1 byte a second the next is earned after 60 seconds.
    const bool isAllowed = ofPartner.take({}, 0);
    if (!isAllowed && !hasTold)
        AddMessageLog(
            QStringLiteral("他のパソコンが設定を続けて保存しようとしたので、保存しませんでした。\n") + path);
    // One message for each run of refusals: the next permitted save resets this, so a later run is
    // told again.
    hasTold = !isAllowed;
    return isAllowed;
}

bool SettingsFiles::write(const QString &path, const QStringList &linesOfFiles)
{
    const QStringList lines = orvo2e->settings->text.WriteDisplaySettings() + linesOfFiles;
    // The file is limited to its owner because the password is among the lines. The warning about
    // colons follows only when there is a file to load back.
    if (saveLines(path, lines, QFile::ReadOwner | QFile::WriteOwner)) {
        warnOfColons(lines);
        return true;
    }
    AddMessageLog(QStringLiteral("表示設定を保存できませんでした。\n") + path);
    return false;
}

void SettingsFiles::askAndLoad()
{
    const QString path = fileToOpen(orvo2e, fileName, settingsFiles);
    // Cancelling leaves here, before the ticks below are taken away.
    if (path.isEmpty())
        return;
    // "探索するＩＰアドレス": those of the settings before are not searched any more.
    for (QCheckBox *site :
         {Fip_list->CheckBox1, Fip_list->CheckBox2, Fip_list->CheckBox3, Fip_list->CheckBox4,
          Fip_list->CheckBox8, Fip_list->CheckBox9, Fip_list->CheckBox10, Fip_list->CheckBox11})
        site->setChecked(false);
    if (read(path))
        showName(path);
}

void SettingsFiles::load(const QString &name)
{
    const QString path = fileInProgramFolder(name);
    // Unlike the operator's way of loading, this leaves the ticks in Fip_list and the name in the
    // label alone.
    if (QFileInfo(path).isFile())
        read(path);
    else
        replyMissingFile();
}

bool SettingsFiles::read(const QString &path)
{
    // The canonical path resolves links and "..", so one file reached by two names is recognised
    // as the same.
    const QString file = QFileInfo(path).canonicalFilePath();
    // If A loads B and B names A, the list holds A and B and the second A is skipped. Loading a
    // file again after it is finished is allowed.
    if (beingRead.contains(file)) {
        AddMessageLog(
            QStringLiteral("表示設定ファイルが自分自身を読み込もうとしたので、読み飛ばしました。\n") + path);
        return false;
    }
    const std::optional<QStringList> lines = loadLines(path);
    if (!lines) {
        AddMessageLog(QStringLiteral("表示設定を読み込めませんでした。\n") + path);
        return false;
    }
    // Entered only once the lines are there, so the early returns leave nothing behind. Each call
    // removes its own entry, the last one, since nested calls have removed theirs by then.
    beingRead.append(file);
    const QuietOptions quiet;
    const bool complete = orvo2e->settings->text.ApplyDisplaySettings(*lines);
    beingRead.removeLast();
    return complete;
}
