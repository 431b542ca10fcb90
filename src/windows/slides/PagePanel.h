#pragma once

#include "slides/FormatPanel.h"

class TF_slide_mae_qb;

/// The format panel of the slide pre-roll, where texts, pictures and films come into a page, too.
class PagePanel : public FormatPanel
{
    Q_OBJECT

public:
    explicit PagePanel(TF_slide_mae_qb &window);

    void show(const SlidePage &page, int line) override;

private:
    void followTexts();
    void choosePicture();
    void chooseFilm();
    void takeFilmAway();
    void showRest() override;

    TF_slide_mae_qb &window;
};
