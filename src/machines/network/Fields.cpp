/*
 * Splits a datagram into its fields and makes names fit to be one.
 */
#include "network/Fields.h"

#include "text/Cp932.h"

namespace {
constexpr int maxFields = 10;
constexpr int maxFieldBytes = 99;
} // namespace

QStringList fieldsOf(const QString &text)
{
    // What follows the tenth comma is dropped, not joined to the tenth field.
    QStringList fields = text.split(u',').mid(0, maxFields);
    for (QString &field : fields)
        field = leftBytes(field, maxFieldBytes);
    return fields;
}

QString nameField(const QString &name)
{
    return leftBytes(QString(name).replace(u',', u'，'), maxFieldBytes);
}
