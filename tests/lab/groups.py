"""A manuscript flows faster than anybody speaks, each character in four copies: first to the members, then to all
groups, while a colleague types. Every display reads all of it, once. VARNEL_MINUTES=5 makes each flow longer."""

import os
import random
import re
import time

from lab import Audience

WINDOW = "原稿・前ロール"
MINUTES = float(os.environ.get("VARNEL_MINUTES", "2"))  # beyond what a sender has in reserve
PACE = 600  # characters a minute
LINE = 20  # characters


def flow(lab, reader, colleague, seen_by, whom):
    """The colleague's lines are of Latin letters and digits, so that they can be told from the manuscript."""
    lines = ["".join(random.choices("春夏秋冬東西南北山川海空花鳥風月", k=LINE))
             for _ in range(int(MINUTES * PACE / LINE))]
    reader.write("speech.txt", lines)
    reader.load("Ａ", WINDOW, "speech.txt")
    audiences = [Audience(pc) for pc in seen_by]
    reader.click("流す", window=WINDOW)
    typed, end = [], time.monotonic() + len(lines) * (LINE + 1) * 60 / PACE  # the end of a line takes a beat
    while time.monotonic() < end - 5:
        time.sleep(3)
        typed.append(f"{whom[0]}{len(typed):03}")
        colleague.type(typed[-1] + "\n")
    for pc, audience in zip(seen_by, audiences):
        def manuscript():
            return re.sub("[a-z0-9]", "", audience.text)
        pc.wait(lambda: manuscript().endswith(lines[-1]), f"the manuscript for {whom} has ended")
        audience.leave()
        assert manuscript().endswith("".join(lines)), f"{pc.name} has not read the manuscript for {whom}"
        assert re.findall(whom[0] + r"\d{3}", audience.text) == typed, f"{pc.name} has not read what was typed"
    lab.figure(f"characters that flowed to {whom}", LINE * len(lines), "")
    lab.figure("the last one came late by", time.monotonic() - end, "s")


def run(lab):
    one, two, hall = lab.pcs("one", "two", "hall")
    lab.start()
    for pc in lab.all:
        pc.use_all_functions()
        pc.scroll_fast()
        pc.on_page("補W2", "表示落ち防止(全員)")
        pc.find_members()
    for pc in (one, two):
        pc.on_page("補W2", "インターネット", "⑩追加・表示")
    two.click("入力部")
    one.press("Ctrl+m")
    title = one.wait(lambda: one.controls(f"{WINDOW}(ctrl+m)"), "the manuscript window is there")[0]
    for _ in range(2):  # it needs room for its options
        one.desktop.click(title.box[0] + 100, title.box[1] - 10)
    one.wait(lambda: one.controls("流す", window=WINDOW), "its options can be seen")
    one.fill("１分間に流す文字数", str(PACE), WINDOW)
    flow(lab, one, two, lab.all, "members")

    hall.on_page("ﾊﾟｰﾄﾅ", "Ｂ班")
    for pc in (one, two):
        pc.on_page("ﾊﾟｰﾄﾅ", "（同じチャンネルの）他の入力班の全員に送信する。")
    two.click("入力部")
    flow(lab, one, two, lab.all, "all groups")
