#include "slides/FrameRoll.h"

#include "controls/NumberBoxes.h"
#include "controls/WindowFile.h"
#include "options/MessageLog.h"
#include "slides/FrameBoxes.h"
#include "slides/Tabletennis1.h"

namespace {

WindowFile rollFile()
{
    return {Ftabletennis1,
            Ftabletennis1->Label1,
            QStringLiteral("定型スライド前ロール.sl1"),
            {QStringLiteral("定型スライド"), QStringLiteral("*.sl1")}};
}

} // namespace

FrameRoll::FrameRoll(FrameBoxes &frames) : frames(frames), newPage(slideFrom(frames.page()))
{
    followFileButtons();
    followPageButtons();
    followCopyButtons();
    showNumber();
}

void FrameRoll::followFileButtons()
{
    const TFtabletennis1 &window = *Ftabletennis1;
    connect(window.Button3, &QPushButton::clicked, this, &FrameRoll::load);
    connect(window.Button6, &QPushButton::clicked, this, &FrameRoll::save);
    connect(window.Button7, &QPushButton::clicked, this, [this, &window] { // "初期化"
        roll = {};
        rest.clear();
        roll.append(newPage);
        window.Label1->setText(QStringLiteral("初期化"));
        showPage();
    });
}

void FrameRoll::load()
{
    const std::optional<QStringList> lines = rollFile().openRoll();
    if (!lines)
        return;
    const FrameFile file(*lines);
    roll = {};
    for (const SlidePage &page : file.pages)
        roll.append(page);
    roll.goTo(0);
    if (roll.isEmpty()) { // less than a page: what there is stands in the frames
        rest.clear();
        frames.show(framesFrom({file.rest.value(0), file.rest.mid(1)}));
    } else {
        rest = file.rest;
    }
    saved = roll.pages();
    showPage();
}

void FrameRoll::save()
{
    page();
    if (rollFile().save([this] { return roll.lines() + rest; }))
        saved = roll.pages();
}

QStringList FrameRoll::unsavedLines()
{
    page();
    const QList<SlidePage> &pages = roll.pages();
    const bool areNew = pages.count(newPage) == pages.size();
    return areNew || pages == saved ? QStringList() : roll.lines() + rest;
}

void FrameRoll::followPageButtons()
{
    const TFtabletennis1 &window = *Ftabletennis1;
    connect(window.Edit2, &QLineEdit::textEdited, this, [this, &window] {
        if (const std::optional<int> number = numberIn(window.Edit2))
            goTo(*number);
    });
    connect(window.Button4, &QPushButton::clicked, this, [this] { turn(1); });  // "次ページ"
    connect(window.Button5, &QPushButton::clicked, this, [this] { turn(-1); }); // "前ページ"
    connect(window.Button13, &QPushButton::clicked, this, &FrameRoll::append);
    connect(window.Button9, &QPushButton::clicked, this, &FrameRoll::remove);
    connect(window.Button8, &QPushButton::clicked, this, [this] { // "ﾍﾟｰｼﾞ挿入"
        store();
        const int place = std::max(0, roll.current());
        roll.insert({newPage});
        roll.goTo(place);
        showPage();
    });
}

void FrameRoll::append()
{
    const bool isFirst = roll.isEmpty(); // a layout that was just loaded is the first page's
    page();
    if (!isFirst)
        roll.append(newPage);
    showPage();
}

void FrameRoll::remove()
{
    if (roll.pages().size() < 2)
        return AddMessageLog(QStringLiteral("最後の１枚です。削除できません。"));
    roll.remove();
    showPage();
}

void FrameRoll::followCopyButtons()
{
    const TFtabletennis1 &window = *Ftabletennis1;
    connect(window.Button10, &QPushButton::clicked, this, [this, &window] { // "ﾍﾟｰｼﾞｺﾋﾟｰ"
        if (!window.CheckBox1->isChecked())                                 // "連続コピー"
            copied.clear();
        copied.append(page());
    });
    connect(window.Button11, &QPushButton::clicked, this, [this] { copied.clear(); }); // "ｺﾋﾟｰ初期化"
    connect(window.Button12, &QPushButton::clicked, this, &FrameRoll::paste);
}

/// The first of the new pages is in hand then.
void FrameRoll::paste()
{
    if (copied.isEmpty())
        return;
    store();
    int place = std::max(0, roll.current());
    if (Ftabletennis1->CheckBox2->isChecked()) { // "最後へ貼付"
        place = int(roll.pages().size());
        for (const SlidePage &page : copied)
            roll.append(page);
    } else {
        roll.insert(copied);
    }
    roll.goTo(place);
    showPage();
}

SlidePage FrameRoll::page()
{
    if (roll.isEmpty()) {
        shown = frames.page();
        roll.append(slideFrom(shown));
        showNumber();
    }
    store();
    return roll.page();
}

/// A page that nobody changed stays as its file has it.
void FrameRoll::store()
{
    const FramePage now = frames.page();
    if (now == shown)
        return;
    shown = now;
    roll.store(slideFrom(now));
}

void FrameRoll::goTo(int number)
{
    const int count = int(roll.pages().size());
    if (number > count)
        AddMessageLog(QStringLiteral("最後のページです。"));
    else if (number < 1 && count > 0)
        AddMessageLog(QStringLiteral("先頭のページです。"));
    store();
    roll.goTo(std::min(std::max(number, 1), count) - 1);
    showPage();
}

void FrameRoll::showPage()
{
    if (!roll.isEmpty())
        frames.show(framesFrom(roll.page()));
    shown = frames.page();
    showNumber();
}

void FrameRoll::showNumber()
{
    const QString number = QString::number(roll.current() + 1);
    Ftabletennis1->Edit2->setText(number);
    Ftabletennis1->Label2->setText(number + u'/' + QString::number(roll.pages().size()));
}
