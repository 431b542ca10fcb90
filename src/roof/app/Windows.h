#pragma once

#include <QtGlobal>

#include <functional>
#include <memory>
#include <vector>

class ControlManners;
class QWidget;
class WindowManners;
class WindowOpeners;

/// The thirty windows of the program. They are created hidden, in the order in which they may rely on
/// one another, and each is then reached by its own name: orvo2e, Frenraku_qa, Fmoni8_qa …
///
/// When all exist, each that has a begin() makes the working parts behind it there: they may connect any
/// windows with one another.
class Windows
{
public:
    Windows();
    ~Windows();
    Q_DISABLE_COPY_MOVE(Windows)

    /// In the order of their creation; the main window is the first.
    const std::vector<std::unique_ptr<QWidget>> &all() const { return windows; }

private:
    template<class Window>
    void create(Window *&name);

    std::unique_ptr<ControlManners> controlManners;
    std::unique_ptr<WindowOpeners> openers;
    std::unique_ptr<WindowManners> windowManners;
    std::vector<std::unique_ptr<QWidget>> windows;
    std::vector<std::function<void()>> beginnings;
};
