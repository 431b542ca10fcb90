/*
 * Fills the guide of the format window at once, but makes the FrameFormat only in begin(), after
 * the window itself exists.
 */
#include "slides/Tabletennis2.h"

#include "controls/WindowPlace.h"
#include "guides/BuiltInTexts.h"
#include "slides/FrameFormat.h"

TFtabletennis2 *Ftabletennis2 = nullptr;

TFtabletennis2::TFtabletennis2()
{
    setupUi(this);
    move(onDesk({195, 230})); // beside the table
    guide->setPlainText(builtInText(QStringLiteral("frame-guide")).join(u'\n'));
}

TFtabletennis2::~TFtabletennis2() = default;

void TFtabletennis2::begin()
{
    format = std::make_unique<FrameFormat>();
}
