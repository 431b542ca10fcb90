"""Three typists, a corrector between them and the audience, and a display.

Every line has a mistake at its end. The corrector takes it away before the audience reads it. VARNEL_MINUTES=10
lets them work for ten minutes. Then the corrector's PC dies."""

import os
import re
import statistics
import threading
import time

from lab import Audience

MINUTES = float(os.environ.get("VARNEL_MINUTES", "1"))
PACE = 600  # characters a minute, for each typist
LINE = "番目の話をしています。。"


class Typist(threading.Thread):
    """Types lines, key by key, and knows when each was finished."""

    def __init__(self, pc, letter, until):
        super().__init__(daemon=True)
        self.pc, self.letter, self.until = pc, letter, until
        self.finished = {}

    def run(self):
        due = time.monotonic()
        while due < self.until:
            name = f"{self.letter}{len(self.finished):03}"
            for key in name + LINE + "\n":
                due += 60 / PACE
                time.sleep(max(0.0, due - time.monotonic()))
                now = self.pc.type(key)
            self.finished[name] = now


class Watch(Audience):
    """An audience that also knows when it first read each line."""

    def __init__(self, pc):
        self.read = {}
        super().__init__(pc)

    def take(self, rows):
        super().take(rows)
        for name in re.findall(r"[abc]\d{3}(?=番目の話をしています。)", self.text[-400:]):
            self.read.setdefault(name, time.monotonic())


def correct_lines(corrector, typists):
    """As long as somebody types or lines wait. When the corrector falls behind, lines share the last box.
    Returns when each was sent."""
    box = corrector.controls("修正枠1")[0]
    corrector.click_box(box)
    sent = {}
    while len(sent) < sum(len(typist.finished) for typist in typists) or any(each.is_alive() for each in typists):
        text = box.text
        lines = re.findall(r"[abc]\d{3}" + LINE, text)
        for number, line in enumerate(reversed(lines)):
            for _ in line[:-1] if number else "":
                corrector.press("Left")
            corrector.press("BackSpace")
        if lines:
            now = time.monotonic()
            corrector.press("Return")
            sent.update((line[:4], now) for line in lines)
            corrector.wait(lambda: box.text[:4] != text[:4], "the next line moves up")
        else:
            time.sleep(0.01)
    return sent


def lines_pass_through(lab, corrector, typing):
    audience = Watch(lab.all[-1])
    until = time.monotonic() + 60 * MINUTES
    typists = [Typist(pc, letter, until) for pc, letter in zip(typing, "abc")]
    for typist in typists:
        typist.start()
    sent = correct_lines(corrector, typists)
    finished = {name: when for typist in typists for name, when in typist.finished.items()}
    corrector.wait(lambda: len(audience.read) == len(finished), "the audience has read every line")
    text = audience.leave()
    shown = re.findall(r"([abc]\d{3})番目の話をしています。(。?)", text)
    assert sorted(shown) == sorted((name, "") for name in finished), "a line is missing, doubled or uncorrected"
    for letter in "abc":
        own = [name for name, _ in shown if name[0] == letter]
        assert own == sorted(own), f"the lines of {letter} are out of order"
    lab.figure("lines that were corrected", len(shown), "")
    arrived = {name: datagram.time for datagram in lab.network.take()
               if (datagram.receiver, datagram.port) == (lab.all[-1].number, 6711)
               for name in re.findall(r"[abc]\d{3}", datagram.bytes.decode("cp932"))}
    lab.figure("the corrector's Enter to the hall's cable, median",
               statistics.median(1000 * (arrived[name] - when) for name, when in sent.items()), "ms")
    for key, pressed in (("the typist's Enter", finished), ("the corrector's Enter", sent)):
        delays = sorted(1000 * (audience.read[name] - when) for name, when in pressed.items())
        lab.figure(f"{key} to the audience, median", statistics.median(delays), "ms")
        lab.figure(f"{key} to the audience, 99 of 100", delays[len(delays) * 99 // 100], "ms")
        lab.figure(f"{key} to the audience, longest", delays[-1], "ms")


def corrector_dies(lab, corrector, one, two, hall):
    def is_told(typist):
        return "応答しません" in typist.notices()

    lab.see_the_same(on=[one, hall])
    before = hall.picture()
    long = 60 * "slow" + "\n"
    one.type(5 * "slow\n" + long)
    time.sleep(1)
    one.type(long)  # no box is free for it
    time.sleep(6)
    assert not is_told(one), "a slow corrector is taken for a dead one"

    corrector.kill()
    for typist in (one, two):
        typist.type("lost\n")
        typist.wait(lambda: is_told(typist), "the typist learns it", 10)
        assert hall.picture() == before, "the audience reads what nobody has corrected"
        typist.on_page("訂正", "入力をパレットに送信する")  # as the notice says
        typist.type("\nagain\n")
        lab.see("again◆", on=[hall])
        hall.wait(lambda: before != hall.picture() == one.picture(), "the audience reads on")
        time.sleep(1)
        before = hall.picture()


def run(lab):
    one, two, three, corrector, hall = lab.pcs("one", "two", "three", "corrector", "hall")
    lab.start()
    for pc in lab.all:
        pc.use_all_functions()
        pc.scroll_fast()
        pc.find_members()
    corrector.on_page("訂正", "確認修正ﾊﾟﾚｯﾄ表示")
    typing = [one, two, three]
    for pc in typing:
        pc.on_page("訂正", "入力をパレットに送信する")
        pc.click("入力部")
    lines_pass_through(lab, corrector, typing)
    corrector_dies(lab, corrector, one, two, hall)
