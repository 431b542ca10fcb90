#include "guides/BuiltInTexts.h"

#include <QFile>

QStringList builtInText(const QString &name)
{
    Q_INIT_RESOURCE(texts); // a library's resources do not announce themselves
    QFile file(QStringLiteral(":/texts/") + name);
    if (!file.open(QIODevice::ReadOnly))
        return {};
    QString text = QString::fromUtf8(file.readAll());
    text.chop(1); // the last line's end
    return text.split(u'\n');
}
