"""Two hours of captions in ten minutes: 5,000 from two operators, who take turns.

At the end all displays have shown the same text, and a caption costs what it did at the start."""

import os
import re
import time

from lab import Audience

CAPTIONS = 5000
TURN = 10  # captions
PACE = 8  # captions a second


def burden(pc):
    """The memory (MB) and the processor time so far (ms) of the program."""
    with open(f"/proc/{pc.process.pid}/status") as status:
        memory = int(re.search(r"VmRSS:\s*(\d+)", status.read())[1]) / 1024
    with open(f"/proc/{pc.process.pid}/stat") as stat:
        fields = stat.read().rpartition(")")[2].split()
    return memory, 1000 * (int(fields[11]) + int(fields[12])) / os.sysconf("SC_CLK_TCK")


def run(lab):
    one, two, _ = lab.pcs("one", "two", "hall")
    lab.start()
    for pc in lab.all:
        pc.click("選択")
        pc.click("上級者用（全機能）")
        pc.click("表示2")
        pc.fill("移動量", "30")  # the scroll must keep up
        pc.find_members()
    one.pair_with("two")
    audiences = [Audience(pc) for pc in lab.all]

    captions = [f"{number:04}番目の字幕です。" for number in range(CAPTIONS)]
    burdens = [[burden(pc) for pc in lab.all]]
    begin = time.monotonic()
    for number, caption in enumerate(captions):
        operator = (one, two)[number // TURN % 2]
        if number % TURN == 0:
            time.sleep(0.3)  # the other one has finished
            operator.type("\n")
        operator.type(caption + "\n")
        time.sleep(max(0.0, begin + number / PACE - time.monotonic()))
        if (number + 1) % (CAPTIONS // 10) == 0:
            burdens.append([burden(pc) for pc in lab.all])

    for pc, audience in zip(lab.all, audiences):
        pc.wait(lambda: captions[-1] in audience.text, "the last caption is there")
        assert re.findall(r"\d{4}番目の字幕です。", audience.leave()) == captions, f"{pc.name} showed others"
    lab.see_the_same()

    for pc, *course in zip(lab.all, *burdens):
        costs = [(after[1] - before[1]) / (CAPTIONS // 10) for before, after in zip(course, course[1:])]
        lab.figure(f"{pc.name}: memory after a tenth of the day", course[1][0], "MB")
        lab.figure(f"{pc.name}: memory at the end", course[-1][0], "MB")
        lab.figure(f"{pc.name}: processor time of an early caption", costs[1], "ms")
        lab.figure(f"{pc.name}: processor time of a late caption", costs[-1], "ms")
        assert course[-1][0] < course[1][0] + 10 and costs[-1] < 1.5 * costs[1]
