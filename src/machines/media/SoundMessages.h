#pragma once

// What a SoundPlayer and its SoundProcess have agreed on.

enum class SoundOrder {
    Play, ///< with the bytes of a WAV file: one channel, 16 bits
};

/// How a sound has ended.
enum class SoundReport { Played, NoDevice, Failed };
