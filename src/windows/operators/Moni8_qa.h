#pragma once

#include "controls/Dialogs.h"
#include "operators/MonitorRows.h"
#include "platform/Fonts.h"
#include "ui_Moni8_qa.h"

#include <memory>

class RowRelay;

/// The controls of one row of the member monitor.
struct MonitorRow
{
    QLineEdit *name;
    QPlainTextEdit *text;
    QPushButton *request;
    QPushButton *partner;
    QPushButton *attention;
};

/// The member monitor: what up to eight members are typing. A row belongs to a member slot, 1 to 8,
/// wherever it stands.
class TFmoni8_qa : public QWidget, public Ui::Moni8_qa
{
    Q_OBJECT

public:
    TFmoni8_qa();
    ~TFmoni8_qa() override;
    void begin();

    const MonitorRow &row(int slot) const { return rows.at(slot - 1); }

    /// What the member's input box holds now, or how it was emptied.
    void showTyping(int slot, const QString &typed);
    /// The operator types on, so a group line that its writer has finished was read.
    void hideFinishedGroupLine();

    /// Another operator calls: the window tells who.
    void showCall(const QString &caller, bool toAll);
    void endCall();
    /// What the member's attention button shows; slot 0 is nobody.
    void showMark(int slot, const QString &mark);
    void AttentionAllRows();
    void ReleaseAllRows();

    /// Rows get the font of row 1 and the height for it, and return to the order of the slots.
    void LayoutMonitorRows();
    /// All boxes get the background of row 1's text box.
    void ApplyMonitorColour();
    /// The colour of a name tells whether its PC answers.
    void colourName(int slot, const QColor &colour);
    void plainNames();
    /// Puts a row that was picked for moving back to its place.
    void ShowAllMonitorRows();

    ColorDialog ColorDialog1{.color = Qt::white};
    ColorDialog ColorDialog2;
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};

signals:
    /// As it came, with the words that tell how the box was emptied.
    void memberTyped(int slot, const QString &typed);

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    void connectControls();

    void placeRows();
    void setRowVisible(int slot, bool visible);
    void makeRoomForNames();

    void takeChange(int slot);
    /// A long line is read where it is being typed.
    void showEnd(int slot);
    void raiseTypingRows();
    void showGroupLine(const QString &text);

    bool takePress(QObject *watched, const QMouseEvent &press);
    bool pressBox(QWidget &box, int slot, Qt::MouseButton button);
    void colourBox(QWidget &box, const QColor &background);
    void pressAttention(int slot);

    std::array<MonitorRow, monitorRowCount> rows;
    RowOrder order;
    int rowHeight = 0;
    /// The row picked by a first click, which waits for its new place; 0: none.
    int heldRow = 0;
    /// What the window is called while nobody calls.
    QString quietTitle;
    std::unique_ptr<RowRelay> relay;
};

extern TFmoni8_qa *Fmoni8_qa;
