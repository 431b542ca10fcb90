#pragma once

/// The main() of a side process: it plays a film or a sound, until the program ends it.
int runMediaJob(int argc, char *argv[]);
