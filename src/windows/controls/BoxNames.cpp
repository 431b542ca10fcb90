#include "controls/BoxNames.h"

#include "controls/UpDown.h"

#include <QAbstractButton>
#include <QComboBox>
#include <QGroupBox>
#include <QLabel>
#include <QLayout>
#include <QLineEdit>
#include <QPlainTextEdit>

#include <algorithm>

namespace {

bool isBox(const QWidget *widget)
{
    return qobject_cast<const QLineEdit *>(widget) || qobject_cast<const QPlainTextEdit *>(widget) ||
           qobject_cast<const QComboBox *>(widget) || qobject_cast<const UpDown *>(widget);
}

/// What is read on the widget, without the marks that only catch the eye.
QString captionOf(const QWidget *widget)
{
    QString text;
    if (const auto *label = qobject_cast<const QLabel *>(widget))
        text = label->text();
    else if (const auto *button = qobject_cast<const QAbstractButton *>(widget))
        text = button->text();
    return text.remove(u'●').simplified();
}

/// The widgets in the order in which they are read, rows of rows included.
void collect(QLayout *layout, QList<QWidget *> &widgets)
{
    for (int i = 0; i < layout->count(); ++i) {
        QLayoutItem *item = layout->itemAt(i);
        if (item->layout())
            collect(item->layout(), widgets);
        else if (item->widget())
            widgets.append(item->widget());
    }
}

/// The nearest caption before the place, or behind it; several boxes can share one.
QString captionNear(const QList<QWidget *> &widgets, qsizetype place)
{
    for (qsizetype i = place - 1; i >= 0; --i) {
        if (QString caption = captionOf(widgets[i]); !caption.isEmpty())
            return caption;
    }
    for (qsizetype i = place + 1; i < widgets.size(); ++i) {
        if (QString caption = captionOf(widgets[i]); !caption.isEmpty())
            return caption;
    }
    return {};
}

/// What the boxes of a place have in common.
QString titleOf(const QWidget *place)
{
    for (; place && !place->isWindow(); place = place->parentWidget()) {
        if (const auto *group = qobject_cast<const QGroupBox *>(place); group && !group->title().isEmpty())
            return group->title().simplified();
    }
    return {};
}

void nameBoxesIn(QWidget *place)
{
    if (!place->layout())
        return;
    QList<QWidget *> widgets;
    collect(place->layout(), widgets);
    const QString title = titleOf(place);
    for (qsizetype i = 0; i < widgets.size(); ++i) {
        if (!isBox(widgets[i]) || !widgets[i]->accessibleName().isEmpty())
            continue;
        const QString caption = captionNear(widgets, i);
        QStringList name{title, caption};
        name.removeAll({});
        widgets[i]->setAccessibleName(name.join(u'、'));
    }
}

} // namespace

void nameBoxes(QWidget &window)
{
    nameBoxesIn(&window);
    const QList<QWidget *> widgets = window.findChildren<QWidget *>();
    for (QWidget *place : widgets)
        nameBoxesIn(place);
    for (QWidget *box : widgets) { // those that stand alone
        if (isBox(box) && box->accessibleName().isEmpty())
            box->setAccessibleName(titleOf(box).isEmpty() ? window.windowTitle() : titleOf(box));
    }
}
