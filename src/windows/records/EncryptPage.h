#pragma once

#include "controls/LongText.h"

#include <QFutureWatcher>

#include <optional>

class TFlog_viewer1;

/// "暗号化": enciphers a log, or whatever text stands there, into a file.
class EncryptPage : public QObject
{
    Q_OBJECT

public:
    explicit EncryptPage(TFlog_viewer1 &form);

private:
    void load();
    void takeSource();
    void save();
    void finish();

    TFlog_viewer1 &form;
    LongText source;
    QFutureWatcher<std::optional<QByteArray>> loading;
    QFutureWatcher<bool> saving;
    QString loaded; ///< the file
    QString saved;
};
