/*
 * Builds the form that Covers fills, places and shows.
 */
#include "stage/Cover_1st.h"

TFcover_1st *Fcover_1st = nullptr;

TFcover_1st::TFcover_1st()
{
    setupUi(this);
}
