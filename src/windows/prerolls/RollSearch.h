#pragma once

#include "controls/SearchDialog.h"

class Roll;

/// Finds, replaces and counts lines in the rolls.
class RollSearch : public QObject
{
    Q_OBJECT

public:
    RollSearch();

private:
    void open(SearchDialog &dialog, int top);
    void find(const SearchDialog &dialog);
    void replace();
    void replaceAll();
    static void jump();

    SearchDialog finding;
    SearchDialog replacing;
};
