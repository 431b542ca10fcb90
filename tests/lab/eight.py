"""Eight members, and every option that sends something is on. What do the operators and the audience feel?"""

import statistics
import time

from lab import changes

TIMES = 60


def run(lab):
    names = ["one", "two", "three", "four", "five", "six", "seven", "eight", "nine"]
    one, two, *others = lab.pcs(*names)
    lab.start()
    for pc in lab.all:
        pc.use_all_functions()
        pc.on_page("補W2", "表示落ち防止(全員)")
        pc.find_members()
    for pc in (one, two):
        pc.on_page("補W2", "インターネット", "①班内表示", "②班内8人", "⑩追加・表示")
        pc.on_page("ﾊﾟｰﾄﾅ", "（同じチャンネルの)他の入力班の全員の連絡窓にも送信する。")
    one.pair_with("two")

    def place(pc, name):
        pc.desktop.point(10000, 10000)
        return pc, pc.controls(name)[0].box

    own, partner = place(one, "入力部"), place(two, "モニター部")
    echo, line = [], []
    for count in range(TIMES):
        own_after, partner_after = changes([own, partner], lambda: one.type("あ"), 5)
        echo.append(own_after)
        line.append(partner_after)
        time.sleep(0.1)
        if count % 10 == 9:
            one.press("Escape")
            time.sleep(0.7)
    lab.figure("key to own input box, median", statistics.median(echo), "ms")
    lab.figure("key to partner's line, median", statistics.median(line), "ms")
    lab.figure("key to partner's line, longest", max(line), "ms")

    displays = [place(pc, "表示部") for pc in [two, *others]]
    first, last = [], []
    for count in range(TIMES):
        if count % 10 == 0:
            one.type("\n")
            time.sleep(3)
        one.type("い")
        time.sleep(0.2)
        after = changes(displays, lambda: one.type("\n"), 5)
        first.append(min(after))
        last.append(max(after))
        time.sleep(1)
    lab.figure("Enter to the first display, median", statistics.median(first), "ms")
    lab.figure("Enter to the last of eight displays, median", statistics.median(last), "ms")
    lab.figure("Enter to the last of eight displays, longest", max(last), "ms")
