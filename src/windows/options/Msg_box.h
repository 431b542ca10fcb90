#pragma once

#include "controls/TextLook.h"
#include "platform/Timer.h"
#include "ui_Msg_box.h"

#include <QTextCursor>

#include <array>
#include <deque>

/// The message log. It shows itself when something is said, without taking the keys from whoever types
/// or hiding what they work with.
class TF_msg_box : public QWidget, public Ui::Msg_box
{
    Q_OBJECT

public:
    TF_msg_box();

    void add(const QString &text);

    /// Gives the log its first place, colours and font, which it takes from the main window.
    void prepare();

    Timer colourFades{nullptr, 1000};
    ColorDialog ColorDialog1{.color = Qt::white};
    FontDialog FontDialog1;

    /// How often each of the caution marks 【-注意-①】 to 【-注意-④】 was reported.
    std::array<int, 4> AttentionCounters{};

private:
    struct Notice
    {
        QString text;
        int count;
        /// Holds all that the log shows of it.
        QTextCursor place;
    };

    int takeEarlier(const QString &text);
    void empty();
    void showNewest();
    void showWithoutTakingKeys();

    TextLook look;
    std::deque<Notice> latest;
};

extern TF_msg_box *F_msg_box;
