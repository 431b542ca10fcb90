#pragma once

#include <QPlainTextEdit>

/// Lines to read along, one below the other. One of them stands at an edge of the view, whatever its size.
class LineView : public QPlainTextEdit
{
    Q_OBJECT

public:
    explicit LineView(QWidget *parent = nullptr);

    /// The last of so many lines stands right at the lower edge.
    void showUpTo(int count);
    /// What follows on so many lines begins at the upper edge.
    void showFrom(int count);

    /// How many lines fit into the view.
    int rows() const;

protected:
    void resizeEvent(QResizeEvent *event) override;

private:
    void place();
    int lineHeight() const;

    int line = 0;
    bool atLowerEdge = false;
};
