#include "text/LogCipher.h"

#include "platform/Installation.h"
#include "text/Cp932.h"
#include "text/LogCipherTables.h"

#include <algorithm>
#include <cstdlib>

namespace {

// A line is moved about by whole characters, while the key is read by byte offset.
using Line = std::vector<LogCharacter>;

Line charactersOf(const QString &text)
{
    const QByteArray bytes = toCp932(text);
    Line line;
    line.reserve(bytes.size());
    for (qsizetype i = 0; i < bytes.size(); ++i) {
        quint16 character = static_cast<quint8>(bytes[i]);
        // A lead byte at the very end has no partner and stays a character of one byte.
        if (isLeadByte(static_cast<quint8>(character)) && i + 1 < bytes.size())
            character = static_cast<quint16>(character << 8 | static_cast<quint8>(bytes[++i]));
        line.push_back(character);
    }
    return line;
}

QString textOf(const Line &line)
{
    QByteArray bytes;
    bytes.reserve(static_cast<qsizetype>(line.size() * 2));
    for (const LogCharacter character : line) {
        if (character > 0xFF)
            bytes.append(static_cast<char>(character >> 8));
        bytes.append(static_cast<char>(character & 0xFF));
    }
    return fromCp932(bytes);
}

/// A value brought into 1..count-1; 1 when that leaves nothing.
qint64 rotationAmount(qint64 count, qint64 value)
{
    // A count of 10 and a value of -23 give 3. A count of 1 gives 1, which the rotations below
    // ignore.
    return count == 0 ? 0 : std::max<qint64>(std::abs(value) % count, 1);
}

class Key
{
public:
    explicit Key(const QString &password) : bytes(toCp932(password.isEmpty() ? emptyLogPassword() : password))
    {
    }

    /// Bytes of Japanese characters count as negative numbers.
    int at(qint64 index) const { return static_cast<signed char>(bytes[index % bytes.size()]); }
    int sizeAt(qint64 index) const { return std::abs(at(index)); }
    // The shuffling loops run from 0 to this number inclusive, one round more than it says: a
    // password of 8 bytes gives 3 and so four rounds.
    int passes() const { return static_cast<int>(std::clamp<qint64>((bytes.size() - 2) / 2, 1, 5)); }
    qint64 sum() const
    {
        qint64 total = 0;
        for (qsizetype i = 0; i < bytes.size(); ++i)
            total += at(i);
        return total;
    }

private:
    QByteArray bytes;
};

void rotateRight(Line &line, qint64 count)
{
    // Leaves empty lines and lines of one character alone, whose amount isn't below their length.
    if (count < std::ssize(line))
        std::rotate(line.begin(), line.end() - count, line.end());
}

void rotateLeft(Line &line, qint64 count)
{
    if (count < std::ssize(line))
        std::rotate(line.begin(), line.begin() + count, line.end());
}

/// The first half at the even places, the second between them.
void interleave(Line &line)
{
    const Line source = line;
    // With an odd length the last character keeps its place: ABCDE becomes ACBDE.
    const size_t half = source.size() / 2;
    for (size_t i = 0; i < half; ++i) {
        line[2 * i] = source[i];
        line[2 * i + 1] = source[half + i];
    }
}

void deinterleave(Line &line)
{
    const Line source = line;
    const size_t half = source.size() / 2;
    for (size_t i = 0; i < half; ++i) {
        line[i] = source[2 * i];
        line[half + i] = source[2 * i + 1];
    }
}

/// Moves a position around the alphabet; positions count from 1.
int moved(int position, qint64 shift, int size)
{
    // The remainder takes the sign of the dividend, hence the correction: position 1 moved by -1
    // in an alphabet of 10 gives -1, then 9, and so position 10.
    const qint64 zeroBased = (position - 1 + shift) % size;
    return static_cast<int>(zeroBased < 0 ? zeroBased + size : zeroBased) + 1;
}

/// The character that stands so many places further in its alphabet; one of no alphabet stays.
LogCharacter exchanged(LogCharacter character, qint64 shift)
{
    const LogCipherTables &tables = LogCipherTables::instance();
    const auto shifted = [shift](const LogAlphabet &alphabet, LogCharacter member) {
        const int position = alphabet.positionOf(member);
        return position == 0 ? member : alphabet.at(moved(position, shift, alphabet.size()));
    };
    // An exchange never changes a character's width or its alphabet. Deciphering relies on this to
    // pick the same alphabet and to count the same key offsets.
    if (character <= 0xFF)
        return shifted(tables.singles, character);
    const auto lead = static_cast<LogCharacter>(character >> 8);
    if (tables.leads.positionOf(lead) != 0)
        return static_cast<LogCharacter>(shifted(tables.leads, lead) << 8 | (character & 0xFF));
    return shifted(tables.doubles, character);
}

void substitute(Line &line, qint64 counter, const Key &key)
{
    // The shift grows with the byte offset's key part, the line's counter and the character's
    // index, so equal characters in a line usually come out different. restore() must add exactly
    // what is subtracted here.
    qint64 offset = 0;
    for (size_t i = 0; i < line.size(); ++i) {
        const qint64 shift = key.sizeAt(offset) + counter + static_cast<qint64>(i);
        offset += line[i] > 0xFF ? 2 : 1;
        line[i] = exchanged(line[i], -shift);
    }
}

void restore(Line &line, qint64 counter, const Key &key, LogCipherForm form)
{
    qint64 offset = 0;
    for (size_t i = 0; i < line.size(); ++i) {
        // The older forms take 1 for every character where the newest takes a byte of the key.
        const int keyPart = form == LogCipherForm::Newest ? key.sizeAt(offset) : 1;
        offset += line[i] > 0xFF ? 2 : 1;
        line[i] = exchanged(line[i], keyPart + counter + static_cast<qint64>(i));
    }
}

/// The position of the check character that the text selects.
int checkIndexOf(const QStringList &lines)
{
    qint64 sum = 0;
    for (const QString &line : lines) {
        for (const char byte : toCp932(line))
            sum += static_cast<quint8>(byte);
    }
    // Gives 1 to 372, never 0, since positions count from 1: a sum of 1000 gives 254, and 746
    // leaves 0 and so gives 1.
    return static_cast<int>(std::max<qint64>(sum % LogCipherTables::checkModulus, 1));
}

LogCipherStatus statusOfCheckLine(const QString &text)
{
    const QByteArray line = toCp932(text);
    if (line.size() < 2)
        return LogCipherStatus::NoCheckLine;
    const auto lead = static_cast<quint8>(line[0]);
    if (!isLeadByte(lead))
        return LogCipherStatus::NoCheckCharacter;
    // The alphabet holds characters with this lead byte, but only behind the positions that a
    // check character can have.
    if (lead == 0x87)
        return LogCipherStatus::ForeignCheckCharacter;
    return lead <= 0x83 ? LogCipherStatus::Read : LogCipherStatus::WrongCheckCharacter;
}

/// Where line `index` stands among the rotated lines' counters. Both stretches, the lines before the
/// start line and those from it on, count from the same base.
qint64 counterOf(qsizetype index, qint64 start, qint64 base)
{
    return base + 1 + (index >= start ? index - start : index);
}

} // namespace

QStringList encipherLines(const QStringList &lines, const QString &password,
                          const LogCipherProgress &progress)
{
    const Key key(password);
    const qsizetype count = lines.size();
    const qint64 start = rotationAmount(count, key.sum());
    const int checkIndex = checkIndexOf(lines);

    QStringList result;
    for (qsizetype done = 0; done < count; ++done) {
        // The output begins with the start line and wraps around: five lines with a start of 2
        // come out as 2, 3, 4, 0, 1.
        const qsizetype index = (start + done) % count;
        Line line = charactersOf(lines[index]);
        std::reverse(line.begin(), line.end());
        const qint64 amount = rotationAmount(std::ssize(line), key.at(index) + start);
        for (int pass = 0; pass <= key.passes(); ++pass) {
            rotateRight(line, amount);
            interleave(line);
        }
        substitute(line, counterOf(index, start, start + checkIndex + 3) + key.sizeAt(index), key);
        // Inserted after the exchange, so it stands in the file as it is and can be read before
        // anything is deciphered.
        if (index == 0)
            line.insert(line.begin(), LogCipherTables::instance().doubles.at(checkIndex));
        result += textOf(line);
        if (progress)
            progress(done + 1, count);
    }
    return result;
}

DecipheredLog decipherLines(const QStringList &lines, const QString &password, LogCipherForm form,
                            const LogCipherProgress &progress)
{
    if (lines.isEmpty())
        return {LogCipherStatus::NoCheckLine, {}};
    const Key key(password);
    const qsizetype count = lines.size();
    const qint64 start = rotationAmount(count, key.sum());
    const qsizetype checkLine = (count - start) % count;
    const LogCipherStatus status = statusOfCheckLine(lines[checkLine]);
    if (status != LogCipherStatus::Read)
        return {status, {}};

    // A character outside the alphabet gives 0, which checkIndexOf() never returns, so the
    // comparison at the end fails.
    const int checkIndex = LogCipherTables::instance().doubles.positionOf(charactersOf(lines[checkLine])[0]);
    const qint64 base = start + checkIndex + (form == LogCipherForm::First ? 0 : 3);
    QStringList result;
    for (qsizetype index = 0; index < count; ++index) {
        Line line = charactersOf(lines[(checkLine + index) % count]);
        // Must go before the line is restored and its length taken, because enciphering measured
        // the line without it.
        if (index == 0)
            line.erase(line.begin());
        const int keyPart = form == LogCipherForm::Newest ? key.sizeAt(index) : 0;
        restore(line, counterOf(index, start, base) + keyPart, key, form);
        const qint64 amount = rotationAmount(std::ssize(line), key.at(index) + start);
        // Each round undoes the interleaving before the rotation, the reverse of how enciphering
        // did them.
        for (int pass = 0; pass <= key.passes(); ++pass) {
            deinterleave(line);
            rotateLeft(line, amount);
        }
        std::reverse(line.begin(), line.end());
        result += textOf(line);
        if (progress)
            progress(index + 1, count);
    }
    return {checkIndexOf(result) == checkIndex ? LogCipherStatus::Read : LogCipherStatus::CheckFailed,
            result};
}
