#include "links/CaptionCopies.h"

#include "input/Input.h"
#include "main/Unit1.h"
#include "network/CaptionMessages.h"
#include "stage/Stage.h"
#include "team/TeamOptions.h"

void copyCaptions(QObject *listener, const std::function<void(const Caption &caption)> &take)
{
    QObject::connect(orvo2e->stage.get(), &Stage::captionReceived, listener, take);
    QObject::connect(&orvo2e->input->captions, &CaptionSender::captionSent, listener,
                     [take](const QString &caption) {
                         if (!hearsOwnSending()) // else it comes in like those of the others
                             take({caption == emptyLine ? QString() : caption});
                     });
}
