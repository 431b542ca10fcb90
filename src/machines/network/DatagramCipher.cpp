/*
 * Turns a text into Base64 and back with a key made from the password. Encrypting mixes the byte
 * order, turns all bits by one place, applies the key and encodes; decrypting runs the opposite
 * steps in reverse order. Texts and password count only up to their first zero byte.
 */
#include "network/DatagramCipher.h"

#include <algorithm>
#include <cstdlib>
#include <numeric>

namespace {

QByteArray untilZero(const QByteArray &bytes)
{
    return bytes.left(qstrnlen(bytes.constData(), bytes.size()));
}

/// abcdef becomes adbecf; of an odd number the last byte stays last.
QByteArray interleaved(const QByteArray &bytes)
{
    QByteArray mixed = bytes;
    const qsizetype half = bytes.size() / 2;
    for (qsizetype i = 0; i < half; ++i) {
        mixed[2 * i] = bytes[i];
        mixed[2 * i + 1] = bytes[half + i];
    }
    return mixed;
}

QByteArray deinterleaved(const QByteArray &mixed)
{
    QByteArray bytes = mixed;
    const qsizetype half = mixed.size() / 2;
    for (qsizetype i = 0; i < half; ++i) {
        bytes[i] = mixed[2 * i];
        bytes[half + i] = mixed[2 * i + 1];
    }
    return bytes;
}

/// The bytes as one string of bits, which turns by one place.
QByteArray rotatedRight(const QByteArray &bytes)
{
    QByteArray turned = bytes;
    quint8 before = bytes.isEmpty() ? 0 : bytes.back();
    for (char &byte : turned) {
        const quint8 current = byte;
        // The cast keeps only the lowest bit of the byte before, as the new top bit. The first
        // byte gets it from the last: 03 02 becomes 01 81.
        byte = static_cast<char>((current >> 1) | (before << 7));
        before = current;
    }
    return turned;
}

QByteArray rotatedLeft(const QByteArray &bytes)
{
    QByteArray turned = bytes;
    for (qsizetype i = 0; i < bytes.size(); ++i) {
        const quint8 current = bytes[i];
        // The modulo lets the last byte take its new lowest bit from the first.
        const quint8 next = bytes[(i + 1) % bytes.size()];
        turned[i] = static_cast<char>((current << 1) | (next >> 7));
    }
    return turned;
}

} // namespace

DatagramCipher::DatagramCipher(const QByteArray &password) : key(untilZero(password))
{
    // The key is used from a place that its own bytes choose.
    const int sum = std::abs(std::accumulate(
        key.cbegin(), key.cend(), 0, [](int total, char byte) { return total + static_cast<qint8>(byte); }));
    // Key bytes 1, 2, 4 add up to 7, and 7 % 3 is 1, so the key becomes 2, 4, 1. An empty key must
    // skip this, as the modulo would divide by zero.
    if (!key.isEmpty())
        std::rotate(key.begin(), key.begin() + sum % key.size(), key.end());
}

QByteArray DatagramCipher::encrypt(const QByteArray &plain) const
{
    QByteArray bytes = rotatedRight(interleaved(untilZero(plain)));
    applyKey(bytes);
    return bytes.toBase64();
}

QByteArray DatagramCipher::decrypt(const QByteArray &cipherText) const
{
    if (cipherText.size() % 4 != 0)
        return {};
    QByteArray bytes = untilZero(
        QByteArray::fromBase64Encoding(cipherText, QByteArray::AbortOnBase64DecodingErrors).decoded);
    applyKey(bytes);
    return deinterleaved(rotatedLeft(bytes));
}

void DatagramCipher::applyKey(QByteArray &bytes) const
{
    for (qsizetype i = 0; i < bytes.size() && !key.isEmpty(); ++i) {
        const char changed = bytes[i] ^ key[i % key.size()];
        // A byte equal to its key byte stays as it is. Decrypting meets the same pair, gets zero
        // again and leaves it too, so both directions can share this method.
        if (changed != 0) // a text ends at its first zero
            bytes[i] = changed;
    }
}
