#pragma once

#include <QObject>

/// "保存": slides are made of texts and of records of captions, and become texts that any editor opens.
class SlideTexts : public QObject
{
    Q_OBJECT

public:
    SlideTexts();

private:
    static void loadText();
    static void saveText();
    static void loadRecord();
};
