#pragma once

#include "input/TypingBox.h"

/// The box into which a speech recogniser types. While "確定で自動表示(ドラゴンスピーチ)" is on, its text
/// is sent when it has come to rest: recognisers write a sentence piece by piece.
class VoiceMemo : public TypingBox
{
    Q_OBJECT

public:
    explicit VoiceMemo(Input &input);

private:
    void followText() override;
    void checkRest();

    QString textAtTick;
};
