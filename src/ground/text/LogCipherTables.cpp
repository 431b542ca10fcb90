/*
 * Builds the three alphabets of the cipher once, at first use, and keeps them for the whole run.
 * Each is listed from byte ranges or a literal, put into scrambled order and then indexed by
 * LogAlphabet, so that character and position can be looked up both ways. The order of the lists
 * and the steps are part of the file format.
 */
#include "text/LogCipherTables.h"

namespace {

using Characters = std::vector<LogCharacter>;

void addRange(Characters &characters, int first, int last)
{
    for (int character = first; character <= last; ++character) {
        if ((character & 0xFF) != 0x7F) // no trail byte
            characters.push_back(static_cast<LogCharacter>(character));
    }
}

/// Every step-th member in turn, around and around; the step shares no factor with the count.
Characters scrambled(const Characters &characters, size_t step)
{
    Characters result;
    // Starting at 1 puts the first member last. The 29 single bytes with step 11 take indexes 11,
    // 22, 4 and so on: e, r, 4.
    for (size_t i = 1; i <= characters.size(); ++i)
        result.push_back(characters[i * step % characters.size()]);
    return result;
}

Characters singleBytes()
{
    Characters characters;
    for (const char character : "0123456789aeioukstnhmyrwg,:.-")
        characters.push_back(static_cast<LogCharacter>(character));
    // Must go before scrambling, or the zero would join the alphabet and alter the order.
    characters.pop_back(); // the literal's end
    return scrambled(characters, 11);
}

Characters kanjiLeadBytes()
{
    Characters characters;
    addRange(characters, 0x89, 0x97);
    addRange(characters, 0x99, 0x9F);
    addRange(characters, 0xE0, 0xE9);
    return scrambled(characters, 13);
}

Characters kanaAndSigns()
{
    Characters characters;
    addRange(characters, 0x8140, 0x819E); // punctuation and signs
    addRange(characters, 0x824F, 0x8258); // digits
    addRange(characters, 0x8260, 0x8279); // letters
    addRange(characters, 0x8281, 0x829A);
    addRange(characters, 0x829F, 0x82F1); // hiragana
    addRange(characters, 0x8340, 0x8396); // katakana
    addRange(characters, 0x839F, 0x83B6); // Greek
    addRange(characters, 0x83BF, 0x83D6);
    // Scrambles exactly 373 characters, as many as checkModulus. What is added afterwards begins
    // at position 374, beyond the reach of a check index.
    characters = scrambled(characters, 150);
    addRange(characters, 0x8740, 0x875D); // circled and Roman numbers: never a check character
    return characters;
}

} // namespace

// One entry for each 16-bit value, zero at first, so positionOf() needs no range check and gives 0
// for strangers.
LogAlphabet::LogAlphabet(Characters members) : members(std::move(members)), positions(0x10000)
{
    for (int position = 1; position <= size(); ++position)
        positions[at(position)] = static_cast<qint16>(position);
}

LogCipherTables::LogCipherTables() : singles(singleBytes()), leads(kanjiLeadBytes()), doubles(kanaAndSigns())
{
}

const LogCipherTables &LogCipherTables::instance()
{
    static const LogCipherTables tables;
    return tables;
}
