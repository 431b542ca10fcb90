#pragma once

#include <QObject>

class InputBox;

/// Every own caption leaves through here, whoever wrote it: it is shown, recorded and sent.
class CaptionSender : public QObject
{
    Q_OBJECT

public:
    /// In bytes. Every PC can show that much as one caption.
    static constexpr int longestCaption = 512;

    /// A caption that came from no box: what is being typed stays. False when the caption was refused as too
    /// long: then nothing has changed.
    bool SendCaption(const QString &caption);

    /// A caption made of the first so many characters of a box, which lose their place there.
    bool sendFrom(InputBox *box, qsizetype length, const QString &caption);

    /// To the others alone.
    void share(const QString &caption);

    /// Whether the caption is short enough; else the operator is told.
    static bool accepts(const QString &caption);

    /// Nothing may send by itself meanwhile.
    bool isSending() const { return sending; }
    /// What was taken back, cut or refused is being corrected: until a line is sent none leaves by itself.
    bool needsEnter = false;

signals:
    /// The place to pass an own caption on to other programs and windows; "$改行$" is an empty one.
    void captionSent(const QString &caption);
    /// The same, when it went to the displays of the others.
    void captionShared(const QString &caption);
    /// The operator's line is out, whatever stays in its box is the next one.
    void lineEnded(const InputBox *box);

private:
    void show(const QString &caption);

    bool sending = false;
};
