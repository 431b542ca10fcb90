#pragma once

class QWidget;

/// Moves a window that is about to come up in front off the controls of the one in which somebody works: to
/// the place at the edge of its screen where it hides least.
void stepAside(QWidget &window);
