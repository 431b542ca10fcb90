#include "controls/EmptyPaste.h"

#include <QApplication>
#include <QClipboard>
#include <QKeyEvent>
#include <QMimeData>

namespace {

bool offersNothing(QClipboard::Mode mode)
{
    const QMimeData *data = QGuiApplication::clipboard()->mimeData(mode);
    return data != nullptr && data->formats().isEmpty();
}

class EmptyPasteFilter : public QObject
{
public:
    using QObject::QObject;

    bool eventFilter(QObject * /*receiver*/, QEvent *event) override
    {
        switch (event->type()) {
        case QEvent::KeyPress: {
            const auto *key = static_cast<QKeyEvent *>(event);
            const bool fromSelection = key->modifiers() == (Qt::ControlModifier | Qt::ShiftModifier);
            return key->matches(QKeySequence::Paste) &&
                   offersNothing(fromSelection ? QClipboard::Selection : QClipboard::Clipboard);
        }
        case QEvent::MouseButtonRelease:
            return static_cast<QMouseEvent *>(event)->button() == Qt::MiddleButton &&
                   offersNothing(QClipboard::Selection);
        default:
            return false;
        }
    }
};

} // namespace

void refuseEmptyPastes()
{
    qApp->installEventFilter(new EmptyPasteFilter(qApp));
}
