#pragma once

#include "controls/Dialogs.h"
#include "text/LogCipher.h"

#include <QColor>
#include <QFuture>
#include <QFutureWatcher>
#include <QLabel>

#include <optional>

// A log can be long and its cipher takes time, so files are written and read beside the program: captions
// scroll on meanwhile.

inline const FileKind logFiles{QStringLiteral("Varnelのログ"), QStringLiteral("*.txt")};
inline const FileKind encipheredLogFiles{QStringLiteral("暗号化ログ"), QStringLiteral("*.txt")};

// These give nothing when the file can't be read, or is nothing that this program could have written.

QFuture<std::optional<QByteArray>> readLog(const QString &path);
QFuture<std::optional<QByteArray>> readNote(const QString &path);
QFuture<std::optional<DecipheredLog>> decipherFile(const QString &path, const QString &password,
                                                   LogCipherForm form = LogCipherForm::Newest);
void tellUnreadable(const QString &path);

// These tell whether the file could be written.

QFuture<bool> saveText(const QString &path, const QString &text);
QFuture<bool> encipherToFile(const QString &path, const QStringList &lines, const QString &password);
void tellUnwritable();

/// In the colour of the page's texts, unless there is something to point out.
void showStatus(QLabel *label, const QString &text, const QColor &colour = {});
/// "120/2000" while the work goes on.
void showProgress(const QFutureWatcherBase &work, QLabel *label);

/// Whoever has the program knows the password that it came with.
void warnOfKnownPassword(const QString &password, const QString &known);
void tellNotDeciphered();
