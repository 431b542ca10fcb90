#pragma once

#include "slides/SlidePage.h"

#include <QObject>

/// Pages come into the slide pre-roll and leave it, one by one or with a file.
class PageEditing : public QObject
{
    Q_OBJECT

public:
    PageEditing();

private:
    void followFileButtons();
    void followPageButtons();
    void followCopyButtons();

    void load();
    void save();
    void append();
    void copy(const QList<SlidePage> &pages);

    QList<SlidePage> copied;
};
