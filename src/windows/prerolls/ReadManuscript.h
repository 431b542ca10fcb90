#pragma once

#include <QObject>

/// A manuscript that stands in roll 1 while someone reads it to the speech recogniser: F4 puts the right line
/// into the place of what was recognised. A record shows how well that goes.
class ReadManuscript : public QObject
{
    Q_OBJECT

public:
    ReadManuscript();

private:
    void correctLastCaption();
    void record(const QString &caption);

    QString LastSentCaption;
};
