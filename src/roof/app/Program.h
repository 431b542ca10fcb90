#pragma once

/// What the two editions of the program differ in.
struct Edition
{
    const char *icon;
    /// Whether the group for reading and saving enciphered records is shown.
    bool showsDecryptionPage;
};

/// Runs the program until its main window is closed. 1 when the user stopped the start because
/// another copy runs, else 0.
int runVarnel(int argc, char *argv[], const Edition &edition);
