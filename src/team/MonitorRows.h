#pragma once

class QLineEdit;
class QPlainTextEdit;
class QPushButton;

/// The controls of one row of the member monitor.
struct MonitorRow
{
    QLineEdit *name;
    QPlainTextEdit *text;
    QPushButton *request;
    QPushButton *partner;
};

/// The row of a member slot, 1 to 8.
MonitorRow monitorRow(int slot);
