#pragma once

#include "platform/Timer.h"
#include "ui_Sub_input_qa.h"

#include <memory>

class WordReadings;

/// The sub input window: a second input box, and texts with their readings.
class TFsub_input_qa : public QWidget, public Ui::Sub_input_qa
{
    Q_OBJECT

public:
    TFsub_input_qa();
    ~TFsub_input_qa() override;
    void begin();

    /// When the text of the voice memo may have come to rest.
    Timer voiceRests;
    std::unique_ptr<WordReadings> readings;
};

extern TFsub_input_qa *Fsub_input_qa;
