/*
 * Joins the default boxes of a slide window to a SlideDefaults value: defaults reads all boxes
 * into one, show writes one back. The text is kept in the boxes alone.
 */
#pragma once

#include "slides/SlideDefaults.h"

#include <QCheckBox>
#include <QLineEdit>

/// The boxes in which a slide window keeps its defaults, the same in both.
class DefaultBoxes
{
public:
    // Takes any window type with controls of these names. Only pointers are stored, so the window
    // must outlive this object.
    template<class Window>
    explicit DefaultBoxes(Window &window)
        : page(window.Edit22),
          firstLine(window.Edit23),
          addedLine(window.Edit25),
          rubyLine(window.Edit43),
          pageMark(window.Edit24),
          separator(window.Edit19),
          numbersTitles(window.CheckBox4)
    {
    }

    SlideDefaults defaults() const
    {
        // The values follow the order of the members in SlideDefaults; several are strings, so a
        // swap would still compile.
        return {page->text(),     firstLine->text(),          addedLine->text(),
                rubyLine->text(), numbersTitles->isChecked(), pageMark->text(),
                separator->text()};
    }

    void show(const SlideDefaults &defaults) const
    {
        page->setText(defaults.page);
        firstLine->setText(defaults.firstLine);
        addedLine->setText(defaults.addedLine);
        rubyLine->setText(defaults.rubyLine);
        numbersTitles->setChecked(defaults.numbersTitles);
        pageMark->setText(defaults.pageMark);
        separator->setText(defaults.separator);
    }

private:
    QLineEdit *page, *firstLine, *addedLine, *rubyLine, *pageMark, *separator;
    QCheckBox *numbersTitles;
};
