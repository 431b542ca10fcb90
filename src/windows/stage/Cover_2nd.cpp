/*
 * Builds the form in which Covers shows a page.
 */
#include "stage/Cover_2nd.h"

TFcover_2nd *Fcover_2nd = nullptr;

TFcover_2nd::TFcover_2nd()
{
    setupUi(this);
}
