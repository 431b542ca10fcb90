#pragma once

class QColor;
class QSplitter;
class QWidget;

/// The width of a pane of a splitter, or its height where the panes lie one above the other.
int paneSize(const QWidget *pane);
/// Sets it. The pane that fills the window gives or takes what that needs, or else the one beside it. In a
/// hidden window, where nothing has a size yet, it takes effect when the window is shown.
void setPaneSize(QWidget *pane, int pixels);

/// Of what the user drags between two panes.
void setHandleColour(QSplitter *splitter, const QColor &colour);

/// Shows or hides a page of a tab widget with its tab; keys don't lead to a hidden one.
void setPageShown(QWidget *page, bool shown);
