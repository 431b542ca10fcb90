#pragma once

#include <QtGlobal>

#include <array>
#include <vector>

/// A character of code page 932: one byte, or the lead byte × 256 + the trail byte.
using LogCharacter = quint16;

/// Characters that the cipher exchanges for one another, in scrambled order; positions count from 1.
class LogAlphabet
{
public:
    explicit LogAlphabet(std::vector<LogCharacter> members);

    int size() const { return static_cast<int>(members.size()); }
    LogCharacter at(int position) const { return members[position - 1]; }
    /// 0 when the character is no member.
    int positionOf(LogCharacter character) const { return positions[character]; }

private:
    std::vector<LogCharacter> members;
    std::vector<qint16> positions;
};

/// The alphabets of the cipher. A changed table makes every older file unreadable.
struct LogCipherTables
{
    LogCipherTables();

    LogAlphabet singles;
    /// Lead bytes of kanji; any trail byte fits any of them, so the trail byte can stay.
    LogAlphabet leads;
    /// Kana, letters, digits and punctuation of two bytes, exchanged as a whole.
    LogAlphabet doubles;

    /// The byte sum of a text modulo this selects its check character from `doubles`.
    static constexpr int checkModulus = 373;

    static const LogCipherTables &instance();
};
