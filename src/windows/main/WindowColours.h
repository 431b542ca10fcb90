#pragma once

#include <QList>

class QColor;
class QLabel;

/// The colour scheme of the whole program: the background of all windows, and the colour of their texts. What
/// warns keeps its red.
class WindowColours
{
public:
    WindowColours();

    void ApplyFormColour(const QColor &colour);
    /// The first colour of the explanations stands for the first look, in which other texts are black.
    void ApplyExplanationColour(const QColor &colour);
    QColor formColour() const;
    QColor explanationColour() const;

private:
    /// The labels that the forms have in green.
    QList<QLabel *> explanations;
};
