#pragma once

#include "controls/SearchDialog.h"
#include "controls/TextLook.h"
#include "prerolls/ManuscriptRoll.h"

/// What surrounds the manuscripts: which of them are in view, their files, the ways to a line, and how they
/// look.
class ManuscriptTools : public QObject
{
    Q_OBJECT

public:
    explicit ManuscriptTools(ManuscriptRolls &rolls);

private:
    void followLayout();
    void followLook();
    void load(int number);
    void jump();
    void openSearch();
    void saveNumbered();
    /// The roll for which "いろいろ" is meant; none when no box is ticked.
    ManuscriptRoll *chosenRoll() const;

    ManuscriptRolls &rolls;
    SearchDialog search;
    TextLook look;
};
