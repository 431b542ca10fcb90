#include "controls/CleanTyping.h"

#include "controls/NumberBoxes.h"
#include "options/MessageLog.h"
#include "typing/CleanText.h"

#include <QApplication>
#include <QFileDialog>
#include <QKeyEvent>
#include <QLineEdit>
#include <QPointer>
#include <QValidator>

namespace {

/// Qt lets an input method write into a box that is only for reading. True when the event is dealt with.
bool keepsReadOnly(const QWidget &box, QEvent &event)
{
    const bool isQuery = event.type() == QEvent::InputMethodQuery;
    if ((!isQuery && event.type() != QEvent::InputMethod) || !box.property("readOnly").toBool())
        return false;
    if (isQuery)
        static_cast<QInputMethodQueryEvent &>(event).setValue(Qt::ImEnabled, false);
    return true;
}

} // namespace

/// A box of one line shows what was pasted or dropped to its validator before anybody else hears of it.
class CleanTyping::PastedText : public QValidator
{
public:
    PastedText(const CleanTyping &typing, QLineEdit &box) : QValidator(&box), typing(&typing), box(box)
    {
        // Qt takes a text that its validator has changed for the program's.
        connect(&box, &QLineEdit::textEdited, this, [&box] { box.setModified(true); });
    }

    State validate(QString &text, int &caret) const override
    {
        if (typing && box.isModified()) {
            const QString before = typing->entering(box, text.left(caret));
            text = before + typing->entering(box, text.mid(caret));
            caret = int(before.size());
        }
        return Acceptable;
    }

private:
    QPointer<const CleanTyping> typing;
    const QLineEdit &box;
};

CleanTyping::CleanTyping()
{
    qApp->installEventFilter(this);
}

bool CleanTyping::eventFilter(QObject *watched, QEvent *event)
{
    auto *box = qobject_cast<QWidget *>(watched);
    if (box && keepsReadOnly(*box, *event))
        return true;
    if (!box || !box->testAttribute(Qt::WA_InputMethodEnabled))
        return false;
    switch (event->type()) {
    case QEvent::KeyPress:
        return typeCleanly(*box, *static_cast<QKeyEvent *>(event));
    case QEvent::InputMethod: {
        auto *step = static_cast<QInputMethodEvent *>(event);
        step->setCommitString(entering(*box, step->commitString()), step->replacementStart(),
                              step->replacementLength());
        return false;
    }
    case QEvent::Polish:
        if (auto *line = qobject_cast<QLineEdit *>(box); line && !line->validator())
            line->setValidator(new PastedText(*this, *line));
        return false;
    default:
        return false;
    }
}

QString CleanTyping::entering(const QWidget &box, const QString &text) const
{
    if (asTyped.contains(&box) || box.inputMethodHints().testFlag(Qt::ImhHiddenText) ||
        qobject_cast<const QFileDialog *>(box.window()))
        return text;
    return takesWideDigits(box) ? narrowDigits(cleanTyped(text)) : cleanTyped(text);
}

/// True when the box has got another key in its place.
bool CleanTyping::typeCleanly(QWidget &box, const QKeyEvent &key) const
{
    if (key.text().isEmpty() || key.text().front() <= u'\x7f') // Enter and Tab among them
        return false;
    QKeyEvent clean(QEvent::KeyPress, key.key(), key.modifiers(), entering(box, key.text()));
    if (clean.text() == key.text())
        return false;
    QApplication::sendEvent(&box, &clean);
    return true;
}

QString cleanTyped(const QString &text)
{
    const CleanText clean = cleanText(text);
    if (!clean.changes.isEmpty())
        AddMessageLog(QStringLiteral("他のパソコンで表示できない文字を置き換えました。\n") +
                      clean.changes.join(QStringLiteral("、")));
    return clean.text;
}
