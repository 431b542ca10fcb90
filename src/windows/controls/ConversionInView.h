#pragma once

#include <QObject>
#include <QPointer>

/// Half-converted text can always be seen. Qt alone scrolls a box only to its committed text, so that the
/// next row is typed unseen; and it hides the conversion at a click that the input method doesn't hear of.
class ConversionInView : public QObject
{
public:
    ConversionInView();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;

private:
    QPointer<QObject> converting;
};

/// What is half converted in the box that has the keys becomes its text.
void commitConversion();
