#pragma once

#include <QObject>

/// Qt's text boxes crash when they paste from a clipboard that offers nothing, as one does whose owner has
/// just ended. Keeps such pastes away from all boxes of the program.
class EmptyPaste : public QObject
{
public:
    EmptyPaste();

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;
};
