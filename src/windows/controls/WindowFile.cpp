/*
 * Loads and saves lines of text for a window, with or without a dialog, and tells the operator of
 * failures. Each way of loading notes the path first, reads the file and passes the result through
 * take(), which applies the caller's check and only then changes the label. The free functions
 * below do the reading and the size limits and know nothing of a window's state.
 */
#include "controls/WindowFile.h"

#include "controls/Messages.h"
#include "options/MessageLog.h"
#include "text/Cp932.h"
#include "text/TextFile.h"

#include <QFileInfo>
#include <QLabel>

#include <algorithm>

WindowFile::WindowFile(QWidget *window, QLabel *label, const QString &usualName, const FileKind &kind)
    : window(window), label(label), usualName(usualName), kind(kind)
{
}

std::optional<QStringList> WindowFile::open(const Check &passes)
{
    return load(fileToOpen(window, usualName, kind), passes);
}

std::optional<QStringList> WindowFile::openRoll(const Check &passes)
{
    // loadRollLines() belongs to no object, so the path has to be noted here, as load() does for
    // open().
    lastPath = fileToOpen(window, usualName, kind);
    return take(loadRollLines(lastPath), passes);
}

bool WindowFile::save(const std::function<QStringList()> &lines)
{
    const QString chosen = fileToSave(window, usualName, kind);
    // After a cancelled dialog the && stops before lines() is called.
    return !chosen.isEmpty() && saveAs(chosen, lines());
}

std::optional<QStringList> WindowFile::load(const QString &path, const Check &passes)
{
    lastPath = path;
    return take(loadOrTell(path), passes);
}

bool WindowFile::saveAs(const QString &path, const QStringList &lines)
{
    // Noted before the attempt, so path() names this file even if writing fails, while the label
    // keeps the former name.
    lastPath = path;
    if (!saveOrTell(path, lines))
        return false;
    showName();
    return true;
}

std::optional<QStringList> WindowFile::take(std::optional<QStringList> lines, const Check &passes) const
{
    // An empty check lets everything pass; it is tested first because calling an empty
    // std::function throws.
    if (!lines || (passes && !passes(*lines)))
        return {};
    showName();
    return lines;
}

void WindowFile::showName() const
{
    if (label)
        label->setText(QFileInfo(lastPath).fileName());
}

std::optional<QStringList> loadOrTell(const QString &path)
{
    if (path.isEmpty())
        return {};
    std::optional<QStringList> lines = loadLines(path);
    if (!lines)
        showMessage(QStringLiteral("読み込めませんでした。\n") + path);
    return lines;
}

std::optional<QStringList> loadRollLines(const QString &path)
{
    constexpr qsizetype longestLine = 100000; // the work of a text box grows with the length of a line
    constexpr qint64 largestFile = 4'000'000; // the captions stand still while it is read
    // The size is looked up before anything is read. An empty path counts as size 0 and gets past
    // this, and loadOrTell() then returns nothing without a message.
    if (QFileInfo(path).size() > largestFile) {
        showMessage(QStringLiteral("%1Ｋバイトより大きいので、前ロールに読み込めません。\n"
                                   "分けて保存してから読み込んでください。\n%2")
                        .arg(largestFile / 1000)
                        .arg(path));
        return {};
    }
    std::optional<QStringList> lines = loadOrTell(path);
    // Only reading shows the lengths of the lines. One line of 100001 UTF-16 units is enough to
    // refuse the whole file; 100000 still pass.
    if (lines && std::any_of(lines->begin(), lines->end(),
                             [](const QString &line) { return line.size() > longestLine; })) {
        showMessage(QStringLiteral("１行が%1文字より長いので、前ロールに読み込めません。\n"
                                   "改行を入れてから読み込んでください。\n%2")
                        .arg(longestLine)
                        .arg(path));
        return {};
    }
    return lines;
}

void tellSizeOfLongRoll(const QStringList &lines)
{
    // Line ends count as two bytes each, with none after the last line. Nothing is refused here:
    // from 20000 bytes on there is just a note, which for 50000 bytes says 48.
    const int bytes = byteLength(lines.join(QStringLiteral("\r\n")));
    if (bytes < 20000)
        return;
    AddMessageLog(
        QStringLiteral("読み込んだ前ロールは、　%1Ｋバイトです。\n\n"
                       "正常なパソコンなら１０００Ｋバイト以上の前ロールを読み込んでも問題ありません。\n"
                       "もし、自分のパソコンに自信が持てない時は、念のため２０Ｋバイトくらいにしてください。")
            .arg(bytes / 1024));
}
