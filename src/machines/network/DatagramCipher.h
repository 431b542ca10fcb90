#pragma once

#include <QByteArray>

/// Hides the texts between PCs that share a password. Its result is plain ASCII without commas.
class DatagramCipher
{
public:
    /// The password in code page 932, as every other PC has it.
    explicit DatagramCipher(const QByteArray &password = {});

    QByteArray encrypt(const QByteArray &plain) const;
    /// Empty when the text is no cipher text; nonsense when the passwords differ.
    QByteArray decrypt(const QByteArray &cipherText) const;

private:
    void applyKey(QByteArray &bytes) const;

    QByteArray key;
};
