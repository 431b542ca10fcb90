#pragma once

/// What the two editions of the program differ in.
struct Edition
{
    const char *icon;
    /// Whether it reads enciphered records: examinees' copies show no group for that.
    bool readsResults;
};

/// Runs the program until its main window is closed. 1 when the user stopped the start because
/// another copy runs, else 0.
int runVarnel(int argc, char *argv[], const Edition &edition);
