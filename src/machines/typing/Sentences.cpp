#include "typing/Sentences.h"

std::optional<Sentence> firstSentence(QStringView text, bool questionMarksToo)
{
    for (qsizetype i = 0; i < text.size(); ++i) {
        if (text[i] != u'。' && !(questionMarksToo && text[i] == u'？'))
            continue;
        const QStringView rest = text.sliced(i + 1);
        return Sentence{i + 1, !rest.startsWith(u'\n') && !rest.startsWith(u'」')};
    }
    return std::nullopt;
}
