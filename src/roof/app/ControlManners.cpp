#include "app/ControlManners.h"

#include "controls/NumberBoxes.h"
#include "correction/Kakunin.h"
#include "correction/Teisei.h"
#include "input/Sub_input_qa.h"
#include "internet/Ip_list.h"
#include "main/Unit1.h"
#include "operators/Oshirase_qa.h"
#include "operators/Pad_input.h"
#include "operators/Renraku_qa.h"
#include "prerolls/Genkou_mae.h"
#include "prerolls/Karaoke.h"
#include "prerolls/Renshu.h"
#include "prerolls/Temp_mae_qa.h"
#include "records/Log_viewer1.h"
#include "settings/Settei_soushin.h"
#include "slides/FrameBoxes.h"
#include "slides/Slide_editer.h"
#include "slides/Slide_mae.h"
#include "slides/Slide_mae_qb.h"
#include "slides/Tabletennis1.h"
#include "team/MemberSlots.h"

namespace {

/// The same in both slide windows: "＋", "－", "進める", "戻す"
template<class Window>
QSet<const QWidget *> timeButtons(const Window &w)
{
    return {w.Button40, w.Button41, w.Button42, w.Button43, w.Button44,
            w.Button45, w.Button46, w.Button47, w.Button48, w.Button49};
}

} // namespace

void ControlManners::begin()
{
    nameSpecialBoxes();
    nameTypingPlaces();
    nameStepButtons();
}

void ControlManners::nameSpecialBoxes()
{
    cleanTyping.leaveAsTyped({
        // Passwords that can be read: the team's, and the name and password for phones
        orvo2e->Edit1,
        orvo2e->Edit32,
        orvo2e->Edit34,
        // The web page of the cover. Files that other PCs open are named as those will read it.
        orvo2e->Edit_qb_16,
        // A reader's notes go to nobody, and their file holds all letters.
        Flog_viewer1->RichEdit8,
    });

    // IP addresses: their boxes begin empty, so nothing shows that they are for numbers.
    const TFip_list &internet = *Fip_list;
    QList<QLineEdit *> addresses{orvo2e->Edit98,  orvo2e->Edit99,  orvo2e->Edit100, internet.Edit1,
                                 internet.Edit30, internet.Edit31, internet.Edit32, internet.Edit33,
                                 internet.Edit34, internet.Edit35, internet.Edit36, internet.Edit37,
                                 internet.Edit71, internet.Edit72};
    addresses += internet.searchAddresses->findChildren<QLineEdit *>();
    for (int slot = 1; slot <= MemberTable::size; ++slot)
        addresses += memberSlot(slot).address;
    for (QLineEdit *box : std::as_const(addresses))
        takeWideDigits(box);
}

void ControlManners::nameTypingPlaces()
{
    const TFsub_input_qa &sub = *Fsub_input_qa;
    keysComeBack.to({orvo2e->RichEdit1, orvo2e->Edit77});
    for (QScrollArea *page : orvo2e->PageControl1->findChildren<QScrollArea *>())
        restAfterClick.on(page);
    for (QWidget *window : std::initializer_list<QWidget *>{Fpad_input, Fsettei_soushin, Fip_list})
        restAfterClick.on(window);
    keysComeBack.to(
        {sub.RichEdit1, sub.Memo1, sub.Edit1, sub.Edit2, sub.Edit3, sub.Edit4, sub.Edit5, sub.Edit6});
    keysComeBack.to({Frenraku_qa->RichEdit1});
    keysComeBack.to({Foshirase_qa->Edit1});
    keysComeBack.to({F_teisei->Edit1, F_teisei->Edit2});
    const auto palette = Fkakunin->boxes();
    keysComeBack.to({palette.begin(), palette.end()});
    // Roll 1 sends captions. Whoever looks something up in another one comes back to it.
    for (Roll *roll : {Ftemp_mae_qa->RichEdit1, Ftemp_mae_qa->RichEdit2, Ftemp_mae_qa->RichEdit3})
        keysComeBack.to({roll});
    keysComeBack.to({Fgenkou_mae->RichEdit9, Fgenkou_mae->RichEdit12, Fgenkou_mae->RichEdit15});
    keysComeBack.to({Fkaraoke->TrackBar1, Fkaraoke->TrackBar2});
    keysComeBack.to({F_slide_mae->RichEdit3, F_slide_mae->RichEdit4, F_slide_mae->RichEdit7});
    keysComeBack.to({F_slide_mae_qb->RichEdit3, F_slide_mae_qb->Edit5});
    keysComeBack.to({F_slide_mae_qb->Button6}); // "次ページ", after a choice for the whole page
    // Not the edit frame, which ends a flow when it gets the keys. "時間書込み" waits for the space bar.
    keysComeBack.to({F_slide_editer->RichEdit8, F_slide_editer->RichEdit9, F_slide_editer->Button7});
    QList<QWidget *> frames;
    for (const FrameBoxes::Row &row : Ftabletennis1->frames->rows())
        frames.append(row.frame);
    keysComeBack.to(frames);
    keysComeBack.to({Flog_viewer1->RichEdit8, Flog_viewer1->TrackBar1});
}

void ControlManners::nameStepButtons()
{
    // To the next page and to the one before
    actsOnce.countEveryClick({F_slide_mae_qb->Button6, F_slide_mae_qb->Button7, F_slide_editer->Button106,
                              F_slide_editer->Button107, Ftabletennis1->Button4, Ftabletennis1->Button5});
    // They add, insert, paste or delete a page or a line.
    actsOnce.countEveryClick({F_slide_mae_qb->Button8, F_slide_mae_qb->Button9, F_slide_mae_qb->Button10,
                              F_slide_mae_qb->Button13, F_slide_mae_qb->Button14, F_slide_mae_qb->Button15,
                              F_slide_mae_qb->Button57, F_slide_editer->Button74, F_slide_editer->Button76,
                              F_slide_editer->Button87, F_slide_editer->Button100, Ftabletennis1->Button8,
                              Ftabletennis1->Button9, Ftabletennis1->Button12, Ftabletennis1->Button13});
    actsOnce.countEveryClick(timeButtons(*F_slide_mae_qb) + timeButtons(*F_slide_editer));
    // They scroll the model and the typed text of a practice.
    actsOnce.countEveryClick({F_renshu->Button10, F_renshu->Button11, F_renshu->Button12, F_renshu->Button13,
                              F_renshu->Button14, F_renshu->Button15});
}
