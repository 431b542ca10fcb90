#pragma once

#include "controls/TextLook.h"

#include <QFutureWatcher>
#include <QTextCursor>

#include <optional>

class TFlog_viewer1;

/// "PCメモリール用ノート": the notes of a reader, with quotations from the display. A line "【123】" above a
/// quotation leads back to the place on the display.
class NotePage : public QObject
{
    Q_OBJECT

public:
    explicit NotePage(TFlog_viewer1 &form);

    // Quotations go to the caret, line by line; it then stands behind them.

    /// The reference comes below the line with the caret, the quotation below the reference.
    void addReference(int displayLine);
    void addQuotation(const QString &text);
    /// "ノート最後に追加": the next ones go to the end.
    void goToEnd();
    void show();

    /// The display code of the chosen colour.
    QString colourCode() const;

protected:
    /// The colours of the display codes are shown here too.
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void press(int key, Qt::KeyboardModifiers modifiers);
    void showReferredLine();
    void applyFormat(QTextCursor selection);
    void resetFormat(QTextCursor selection);
    QTextCursor insertLine(const QString &text);
    void chooseFont();
    void save();
    void load();
    void takeFile();

    TFlog_viewer1 &form;
    TextLook look;
    QFutureWatcher<std::optional<QByteArray>> loading;
    QString loaded; ///< the file
};
