#pragma once

#include <QtGlobal>

#include <span>

// What a FilmPlayer and its FilmProcess have agreed on.

enum class FilmOrder {
    Play,
    Pause,
    PauseOrGoOn, ///< a film that is stopped stays so
    Stop,
    Rewind,
    // These leave it paused.
    ToStart,
    ToEnd,
    StepForward,
    StepBack,
    // The player's own.
    GetReady,    ///< its film comes later
    Open,        ///< with the bytes of the file's name
    NextPicture, ///< with the half of the memory in which it is wanted
};

enum class FilmReport {
    Opened,
    NoFilm,
    Picture, ///< with its width and height
    AtEnd,   ///< with 1, or 0 when it has left the end
};

/// Larger pictures are made smaller.
constexpr int longestFilmSide = 4096;
/// Two pictures: the program shows one while the next is written.
constexpr size_t filmMemorySize = size_t(2 * 4) * longestFilmSide * longestFilmSide;

inline uchar *pictureIn(std::span<char> memory, int half)
{
    return reinterpret_cast<uchar *>(memory.data()) + half * filmMemorySize / 2;
}
