#pragma once

#include <QStringList>

// Datagrams of the team are fields with commas between them. Nothing is escaped.

/// At most ten fields, each cut to 99 bytes.
QStringList fieldsOf(const QString &text);

/// A PC name that stays one field on every PC: a comma becomes a full-width one.
QString nameField(const QString &name);
