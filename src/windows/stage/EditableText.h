#pragma once

#include <QObject>

class Stage;

/// The whole text of the display in the box RichEdit2, where an operator can change it. What is typed
/// there is on the display at once, and captions that come in meanwhile join the text in the box.
class EditableText : public QObject
{
    Q_OBJECT

public:
    explicit EditableText(Stage &stage);

    void open();
    void close();
    bool isOpen() const { return opened; }

private:
    void followDisplay();
    void takeEdit();

    Stage &stage;
    bool opened = false;
    bool following = false;
};
