/*
 * Moves text between the three rolls and files, and remembers for each use of a roll the file name
 * that the next dialog starts from. The buttons lead to load, save and clear; the other entrances
 * replace or empty a roll on the program's behalf, and first save what was changed or ask the
 * operator. Ftemp_mae_qa must exist before the constructor runs, since its buttons are connected
 * there.
 */
#include "prerolls/RollFiles.h"

#include "controls/Clearing.h"
#include "controls/WindowFile.h"
#include "main/Unit1.h"
#include "options/MessageLog.h"
#include "options/QuietOptions.h"
#include "platform/ProgramFolder.h"
#include "prerolls/AutoCorrection.h"
#include "prerolls/RollKeys.h"
#include "prerolls/RollOptions.h"
#include "prerolls/RollSending.h"
#include "prerolls/Temp_mae_qa.h"
#include "text/TextFile.h"
#include "text/Times.h"

#include <QFileInfo>

namespace {

const QString noSource = QStringLiteral("読み込み無し");

/// False when they are only in the roll.
bool keepChanges(int number)
{
    // An empty or unmodified roll has nothing to lose, so it counts as kept and no file is
    // written.
    const Roll &roll = Ftemp_mae_qa->roll(number);
    if (roll.document()->isEmpty() || !roll.document()->isModified())
        return true;
    const QString name =
        fileStamp(QDateTime::currentDateTime()) + QStringLiteral("前ロール%1.txt").arg(number);
    const QString saved = saveNewFile(ProgramFolder() + name, roll.lines());
    AddMessageLog(saved.isEmpty()
                      ? QStringLiteral("前ロール%1を保存できないので、そのまま残しました。").arg(number)
                      : QStringLiteral("前ロール%1の変更を保存しました。\n").arg(number) + saved);
    return !saved.isEmpty();
}

} // namespace

RollFiles::RollFiles()
{
    const TFtemp_mae_qa &window = *Ftemp_mae_qa;
    // The position of a row is the number of its roll: the first row serves roll 1, the last roll
    // 3.
    const struct
    {
        const QPushButton *load, *save, *clear;
    } buttons[] = {{window.Button36, window.Button1, window.Button6},
                   {window.Button48, window.Button4, window.Button7},
                   {window.Button49, window.Button5, window.Button8}};
    int roll = 0;
    for (const auto &[load, save, clear] : buttons) {
        ++roll;
        // The names bound in the loop hide the methods load, save and clear, hence the qualified
        // calls. The number is captured by value, so each button keeps its own.
        connect(load, &QPushButton::clicked, this, [this, roll] { this->load(roll); });
        connect(save, &QPushButton::clicked, this, [this, roll] { this->save(roll); });
        connect(clear, &QPushButton::clicked, this, [roll] { RollFiles::clear(roll); });
    }
}

// Returns a reference, so that callers can also store a new name through it. asRules matters for
// roll 2 alone; roll 3 looks up its own option.
QString &RollFiles::nameOf(int roll, bool asRules)
{
    switch (roll) {
    case 1:
        return roll1Name;
    case 2:
        return asRules ? rulesName : roll2Name;
    default:
        return roll3HoldsWordList() ? wordListName : roll3Name;
    }
}

void RollFiles::load(int number)
{
    const QString path = fileToOpen(Ftemp_mae_qa, nameOf(number, AutoCorrection::isOn()));
    const std::optional<QStringList> lines = loadRollLines(path);
    if (!lines)
        return;

    const QString name = QFileInfo(path).fileName();
    nameOf(number, Ftemp_mae_qa->CheckBox35->isChecked()) = name; // "Goolge音声入力"
    Ftemp_mae_qa->showOnly(number);
    Roll &roll = Ftemp_mae_qa->roll(number);
    if (Ftemp_mae_qa->CheckBox1->isChecked()) // "追加"
        roll.addLines(*lines);
    else
        roll.setLines(*lines);
    // Counted from the end, which holds for replacing and for appending: with 10 blocks of which 3
    // were just loaded, the first new one is block 7.
    const int first = roll.blockCount() - static_cast<int>(lines->size());
    adoptMarks(roll.document()->findBlockByNumber(first), sentMark(number));
    // keepChanges goes by this flag: without the reset, a freshly loaded roll would count as
    // changed and be saved again.
    roll.document()->setModified(false);
    showSource(number, name);
    tellSizeOfLongRoll(roll.lines());
}

void RollFiles::save(int number)
{
    QString &name = nameOf(number, Ftemp_mae_qa->CheckBox35->isChecked()); // "Goolge音声入力"
    const QString path = fileToSave(Ftemp_mae_qa, name);
    // The remembered name changes only after a successful save, so a failure leaves the old one
    // for the next dialog.
    if (saveOrTell(path, Ftemp_mae_qa->roll(number).lines())) {
        name = QFileInfo(path).fileName();
        showSource(number, name);
    }
}

void RollFiles::clear(int roll)
{
    clearUndoably(Ftemp_mae_qa->roll(roll));
    showSource(roll, noSource);
}

void RollFiles::offerToClear(int roll, const QString &question)
{
    // With nobody to ask, a roll whose changes could not be saved stays as it is.
    if (!optionsSpeak()) {
        if (keepChanges(roll))
            clear(roll);
    } else if (askToClear(Ftemp_mae_qa->roll(roll), question)) {
        showSource(roll, noSource);
    }
}

void RollFiles::loadFromProgramFolder(int roll, const QString &name)
{
    // Read before the roll is touched: if the file cannot be loaded, the old text stays and no
    // copy of it is written.
    const std::optional<QStringList> lines = loadLines(programFile(name));
    if (!lines || !keepChanges(roll))
        return;
    Ftemp_mae_qa->roll(roll).setLines(*lines);
    showSource(roll, name);
}

void RollFiles::loadWordList()
{
    loadFromProgramFolder(3, wordListAtStart);
    // Set here because loadFromProgramFolder is static and cannot reach the names. It is set even
    // if the file could not be loaded.
    wordListName = wordListAtStart;
}

void RollFiles::showSource(int roll, const QString &name)
{
    if (roll == 2 && AutoCorrection::isOn())
        Ftemp_mae_qa->Label25->setText(name);
    else if (roll == 3 && roll3HoldsWordList())
        Ftemp_mae_qa->Label29->setText(name);
}
