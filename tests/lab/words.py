"""Words that stand on the displays already are corrected, and captions taken back, in every way in which captions
can stand there. VARNEL_CHANGES=200 gives the displays more chances to differ."""

import os
import random
import time

CHANGES = int(os.environ.get("VARNEL_CHANGES", "24"))
MODES = [None, "グリッチ", "固定桁数で表示する", "ラップアラウンド", "縦書き表示・横スクロール"]
WORDS = ["本日", "明日", "会場", "式場", "話", "噺"]


def correct(pc, old, new, which="最後", colour="無し"):
    pc.click(which, window="訂正送信")
    pc.click(colour, window="訂正送信")
    for label, word in (("元文", old), ("訂正", new)):
        pc.click_box(pc.controls(label, "text", "訂正送信")[0])
        pc.press("Ctrl+a")
        pc.type(word)
    pc.click("訂正（送信）")


def correct_any(pc, dice):
    correct(pc, *dice.sample(WORDS, 2), dice.choice(["最後", "２番目", "３番目", "全部"]),
            dice.choice(["`1", "`5", "無し"]))


def write_or_undo(pc, dice):
    pc.click("入力部")
    pc.press("Escape")
    if dice.random() < 0.3:
        pc.press("F9")
    else:
        pc.type("".join(dice.choices(WORDS, k=4)) + dice.choice(["\n", "\n\n"]))


def run(lab):
    lab.pcs("one", "two", "hall")
    lab.start()
    for pc in lab.all:
        pc.use_all_functions()
        pc.click("表示2")
        pc.fill("移動量", "60")
        pc.find_members()
        pc.on_page("訂正", "訂正送信Ｗ表示")
    one = lab.all[0]
    one.click("入力部")
    one.type("本日の話\n")
    lab.see("本日の話◆")
    correct(one, "本日", "明日")
    lab.see("明日の話◆")
    dice = random.Random(7)
    for mode in MODES:
        for pc in lab.all if mode else []:
            pc.on_page("表示1", mode)
        for _ in range(CHANGES // len(MODES)):
            dice.choice([correct_any, write_or_undo])(dice.choice(lab.all), dice)
            time.sleep(0.2)  # what crosses on the way can't end the same everywhere
        for pc in lab.all:
            pc.click("入力部")  # the main window comes forward
        lab.see_the_same()
        for pc in lab.all if mode else []:
            pc.on_page("表示1", mode)
