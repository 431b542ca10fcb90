#pragma once

#include <QObject>
#include <QSet>

class QKeyEvent;

/// Whatever is typed, converted or pasted into a box becomes text that every PC can show as it enters: no
/// word looks like another and differs. Boxes for numbers take wide digits as plain ones, and nothing enters
/// a box that is only for reading.
///
/// Passwords, and all in the dialog for files, stay as they are typed.
class CleanTyping : public QObject
{
public:
    CleanTyping();

    /// For boxes whose text has to match something outside the program.
    void leaveAsTyped(const QSet<const QWidget *> &boxes) { asTyped += boxes; }

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    class PastedText;

    QString entering(const QWidget &box, const QString &text) const;
    bool typeCleanly(QWidget &box, const QKeyEvent &key) const;

    QSet<const QWidget *> asTyped;
};

/// Tells the operator what had to change. Boxes of several lines pass what is pasted through it themselves:
/// Qt shows that to nobody else.
QString cleanTyped(const QString &text);
