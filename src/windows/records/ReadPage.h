#pragma once

#include "controls/TextLook.h"
#include "text/LogCipher.h"

#include <QFutureWatcher>

class TFlog_viewer1;

/// "読む（復号化）": deciphers a log and paints it, so that it can be read there and neither copied nor
/// changed. Its lines are wrapped at the width of the page, away from the program's own work.
class ReadPage : public QObject
{
    Q_OBJECT

public:
    explicit ReadPage(TFlog_viewer1 &form);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void load();
    void finish();
    void wrap();
    void draw();

    TFlog_viewer1 &form;
    TextLook look;
    QFutureWatcher<std::optional<DecipheredLog>> deciphering;
    QString loaded; ///< the file
    QFutureWatcher<QStringList> wrapping;
    QStringList lines;
    QStringList rows;
};
