#pragma once

#include "controls/TextLook.h"
#include "platform/Fonts.h"
#include "platform/Timer.h"
#include "ui_Renraku_qa.h"

#include <memory>

class EchoWatch;
class TurnCalls;

/// The contact window: short messages between the operators, and what tells them when to take turns.
class TFrenraku_qa : public QWidget, public Ui::Renraku_qa
{
    Q_OBJECT

public:
    TFrenraku_qa();
    ~TFrenraku_qa() override;
    void begin();

    /// Puts the sender's name in front. The message joins the own history and, if wanted, goes to the team.
    /// False when it could not leave; the operator was told why.
    bool PostContactMessage(const QString &text, bool sends = true);
    /// For a moment the boxes have the colour that says "read this".
    void flash();

    /// Misses captions that no display sends back.
    std::unique_ptr<EchoWatch> echoWatch;
    std::unique_ptr<TurnCalls> turnCalls;

    /// When a message has come.
    ColorDialog ColorDialog1{.color = Qt::red};
    /// At rest.
    ColorDialog ColorDialog2{.color = Qt::white};
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 12)};

signals:
    /// A message has left, or has come from another PC: the place to pass it on to other programs.
    void messagePassed(const QString &sender, const QString &message);
    /// The operators of a pair, 1 to 4, are to become partners.
    void pairOrdered(int pair);

protected:
    bool event(QEvent *event) override;
    void closeEvent(QCloseEvent *event) override;

private:
    void connectInputBox();
    void connectOptions();
    void connectPairs();
    void connectLook();

    void post(const QString &text);
    void receive(const QString &sender, const QString &text);
    void addToHistory(const QString &message);
    void saveHistory();
    void showGroup();

    TextLook look;
    Timer flashEnd;
};

extern TFrenraku_qa *Frenraku_qa;
