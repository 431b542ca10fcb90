#pragma once

#include "controls/TextLook.h"
#include "platform/Fonts.h"
#include "ui_Kakunin.h"

#include <array>
#include <memory>

class CaretKeys;
class Palette;
class PaletteKeys;
class PaletteLines;
class PaletteMirror;

/// The correction palette: captions pass through it before they are shown.
class TFkakunin : public QWidget, public Ui::Kakunin
{
    Q_OBJECT

public:
    TFkakunin();
    ~TFkakunin() override;
    void begin();

    /// From the oldest line to the newest.
    std::array<InputBox *, 6> boxes() const
    {
        return {RichEdit1, RichEdit2, RichEdit3, RichEdit4, RichEdit5, RichEdit6};
    }

    /// The correction monitor asks for its own look in the same dialogs.
    ColorDialog ColorDialog1{.color = Qt::white};
    FontDialog FontDialog1{.font = fontOf(QStringLiteral("ＭＳ Ｐゴシック"), 9)};

    TextLook look;
    std::unique_ptr<Palette> palette;
    std::unique_ptr<PaletteLines> lines;

protected:
    void closeEvent(QCloseEvent *event) override;

private:
    void saveHelp();

    std::unique_ptr<PaletteKeys> keys;
    std::unique_ptr<PaletteMirror> mirror;
    std::unique_ptr<CaretKeys> caretKeys;
};

extern TFkakunin *Fkakunin;
