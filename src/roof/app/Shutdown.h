#pragma once

/// Ends the work of the program in order: logs and records are written, partner and members are told,
/// the network is closed. What fails is reported and keeps nothing else from happening.
void shutDown();
