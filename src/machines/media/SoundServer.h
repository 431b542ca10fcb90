#pragma once

/// Whoever asks a sound server that hangs waits for it: here a thread. After two seconds the answer is no.
bool askSoundServer(bool (*question)());
