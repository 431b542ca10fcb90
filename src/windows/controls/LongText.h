#pragma once

#include <QElapsedTimer>
#include <QObject>
#include <QStringList>
#include <QTimer>

class QPlainTextEdit;

/// Writes a long text into a box bit by bit: the program goes on meanwhile, and no caption waits for it.
class LongText : public QObject
{
    Q_OBJECT

public:
    explicit LongText(QPlainTextEdit *box);

    /// Adds lines behind the last one. Lines that still wait from before come first.
    void append(const QStringList &lines);
    /// Replaces the whole text.
    void replace(const QStringList &lines);

signals:
    /// So many lines of what was given last.
    void wrote(int lines);
    void written();

private:
    void writeSome();

    QPlainTextEdit *box;
    QStringList waiting;
    qsizetype done = 0;
    QTimer timer;
    QElapsedTimer sincePicture;
};
