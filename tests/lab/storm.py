"""A wireless network at its worst: one datagram in ten is lost, one in ten comes late and is overtaken.

Drop prevention sends every caption several times. How many come through, once and in their order?"""

import re
import time

from lab import Audience

CAPTIONS = 200
BURST = 4  # as many leave at once when sentences are sent by themselves


def talk(lab, operators):
    """The shares (%) of captions that were missing, doubled and out of order on other PCs' displays."""
    audiences = [Audience(pc) for pc in lab.all]
    sent = []
    for burst in range(CAPTIONS // BURST):
        name, operator = operators[burst % len(operators)]
        lines = [f"{name}{len(sent) + i:03}" for i in range(BURST)]
        sent += lines
        operator.type("\n".join(lines) + "\n")
        time.sleep(1)
    time.sleep(10)  # the scroll has some way to go

    missing = doubled = disordered = 0
    for audience in audiences:
        text = audience.leave()
        assert "…" not in text, f"{audience.name}: the display ran away from its reader"
        shown = re.findall(f"[{''.join(name for name, _ in operators)}]" r"\d{3}", text)
        missing += len(set(sent) - set(shown))
        doubled += len(shown) - len(set(shown))
        for name, _ in operators:
            own = [caption for caption in shown if caption[0] == name]
            disordered += sum(earlier > later for earlier, later in zip(own, own[1:]))
    received = len(sent) * (len(lab.all) - 1)
    return [100 * count / received for count in (missing, doubled, disordered)]


def run(lab):
    one, two, _ = lab.pcs("one", "two", "hall")
    lab.start()
    for pc in lab.all:
        pc.use_all_functions()
        pc.on_page("補W2", "表示落ち防止(全員)")
        pc.find_members()
    lab.network.weather(lost=0.1, late=0.1, delay=(0.02, 0.2))

    for copies, names, most_missing in ((2, "ab", 4), (4, "cd", 0.5)):
        if copies == 4:
            for pc in (one, two):
                pc.on_page("補W2", "インターネット", "⑩追加・表示")
        missing, doubled, disordered = talk(lab, list(zip(names, (one, two))))
        lab.figure(f"captions missing, {copies} copies", missing, "%")
        lab.figure(f"captions doubled, {copies} copies", doubled, "%")
        lab.figure(f"captions out of order, {copies} copies", disordered, "%")
        assert missing <= most_missing and doubled == disordered == 0
