/*
 * Answers questions about options straight from the check boxes of two windows, so that callers
 * need not know the controls. Nothing is stored: an answer holds for the moment of the call, and
 * both window pointers must be valid by then.
 */
#include "prerolls/RollOptions.h"

#include "prerolls/Genkou_mae.h"
#include "prerolls/Temp_mae_qa.h"

bool rollSendsOnlyBeforeCaret()
{
    return Ftemp_mae_qa->CheckBox3->isChecked();
}

bool sendsBlocks()
{
    return Ftemp_mae_qa->CheckBox17->isChecked();
}

bool rollsHaveCaretKeys()
{
    return Ftemp_mae_qa->CheckBox31->isChecked();
}

bool tickerStopsAtLeft()
{
    return Ftemp_mae_qa->CheckBox13->isChecked();
}

bool sendsTickerSettings()
{
    return Ftemp_mae_qa->CheckBox23->isChecked();
}

bool reviewsRoll1()
{
    return Ftemp_mae_qa->CheckBox30->isChecked();
}

bool marksSentLines()
{
    return Ftemp_mae_qa->CheckBox28->isChecked();
}

bool f5ChoosesForRuby()
{
    return Ftemp_mae_qa->CheckBox29->isChecked();
}

bool keepsCaptionsInRoll3()
{
    return Ftemp_mae_qa->CheckBox25->isChecked();
}

bool roll3HoldsWordList()
{
    return Ftemp_mae_qa->CheckBox48->isChecked();
}

bool f4CorrectsManuscript()
{
    return Ftemp_mae_qa->CheckBox40->isChecked();
}

bool keepsManuscriptCorrections()
{
    return Ftemp_mae_qa->CheckBox41->isChecked();
}

// From here on the boxes belong to the manuscript window, Fgenkou_mae, not to the template window.
bool manuscriptGoesToPalette()
{
    return Fgenkou_mae->CheckBox4->isChecked();
}

bool manuscriptActsAsSpeech()
{
    return Fgenkou_mae->CheckBox6->isChecked();
}

bool readsManuscriptBAloud()
{
    return Fgenkou_mae->CheckBox7->isChecked();
}
