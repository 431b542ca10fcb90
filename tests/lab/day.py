"""A day of captions from two operators, who take turns, and the record that is made of it.

At the end all displays show the same text, and a caption costs what it did at the start. The program has parted its
log by the clock; joined again, it has every caption once. VARNEL_MINUTES=10 makes the day longer."""

import os
import re
import time

PACE = 8  # captions a second
CAPTIONS = int(60 * PACE * float(os.environ.get("VARNEL_MINUTES", "1")))
TURN = 10  # captions
VIEWER = "ログビュアー(Ctrl+b)"


def burden(pc):
    """The memory (MB) and the processor time so far (ms) of the program."""
    with open(f"/proc/{pc.process.pid}/stat") as stat:
        fields = stat.read().rpartition(")")[2].split()
    return pc.memory(), 1000 * (int(fields[11]) + int(fields[12])) / os.sysconf("SC_CLK_TCK")


def choose_logs(pc, enciphered):
    """The display's text goes into a file when the program ends, and once a minute when it is long."""
    pc.click_box(pc.controls("保存", "page tab")[0])
    pc.click("Varnel終了時に自動保存する。")
    pc.click("定期的に消去(上チェックで分割保存も)する。")
    pc.fill("分割", "1")
    pc.fill("行", "5")  # thousand bytes
    if enciphered:
        pc.click("暗号化する。")
        pc.fill("パスワード", "curtain")
    pc.click("表示・入力")


def open_log(pc, button, name):
    pc.click(button, window=VIEWER)
    pc.wait(lambda: pc.controls("ファイル名(N):"), "the program asks for a file")
    pc.type(f"{name}\n")


def join(pc, logs):
    """Makes a record of the logs, as a reader gets it."""
    pc.press("Ctrl+b")
    pc.click("記録用ログ作成", window=VIEWER)
    pc.click("消去", window=VIEWER)
    for log in logs:
        open_log(pc, "読み込み", log.name)
        pc.wait(lambda log=log: pc.controls(log.name, window=VIEWER), f"{log.name} is read")
    pc.click("改行の処理", window=VIEWER)
    pc.wait(lambda: pc.controls("処理終了", window=VIEWER), "sentences have their lines")
    pc.click("保存", window=VIEWER)
    pc.wait(lambda: pc.controls("ファイル名(N):"), "the program asks for a file")
    pc.type("record.txt\n")
    pc.wait(lambda: pc.controls("record.txt", window=VIEWER), "the record is saved")
    return (pc.folder / "record.txt").read_bytes().decode("cp932")


def read(pc, log):
    """Looks at an enciphered log."""
    pc.press("Ctrl+b")
    pc.click("読む（復号化）", window=VIEWER)
    pc.fill("パスワード", "curtain", window=VIEWER)
    open_log(pc, "ログ読み込み", log.name)
    pc.wait(lambda: pc.controls("解読完了", window=VIEWER), "it is deciphered")


def check(text, captions, who):
    """Every caption stands there once, in order."""
    found = list(re.finditer(r"\d{4}番目の字幕です。", text))
    for caption, expected in zip(found, captions):
        assert caption[0] == expected, f"{who}: {text[max(0, caption.start() - 200):caption.end() + 200]}"
    assert len(found) == len(captions), f"{who} {len(found)} captions"


def run(lab):
    one, two, hall = lab.pcs("one", "two", "hall")
    lab.start()
    for pc in lab.all:
        pc.use_all_functions()
        pc.scroll_fast()
        pc.find_members()
    for pc in lab.all:  # last: the minute begins here
        choose_logs(pc, enciphered=pc is two)
    one.pair_with("two")
    one.type("言い間違いです。\n")
    lab.see("言い間違いです。◆")
    one.press("F9")
    lab.see("■")
    one.press("Escape")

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

    for pc in lab.all:
        pc.wait(lambda pc=pc: captions[-1] in "".join(pc.display()), "the last caption is there")
    lab.see_the_same()

    for pc, *course in zip(lab.all, *burdens):
        costs = [(after[1] - before[1]) / (CAPTIONS // 10) for before, after in zip(course, course[1:])]
        lab.figure(f"{pc.name}: memory after a tenth of the day", course[1][0], "MB")
        lab.figure(f"{pc.name}: memory at the end", course[-1][0], "MB")
        lab.figure(f"{pc.name}: processor time of an early caption", costs[1], "ms")
        lab.figure(f"{pc.name}: processor time of a late caption", costs[-1], "ms")
        assert course[-1][0] < course[1][0] + 10 and costs[-1] < 1.5 * costs[1]

    for pc in lab.all:
        pc.close()
        logs = sorted(pc.folder.glob("20*.txt"))
        assert len(logs) > 1, f"{pc.name} has kept all in one piece"
        lab.start(pc)
        if pc is two:
            read(pc, logs[0])
            assert not any("字幕" in log.read_bytes().decode("cp932") for log in logs)
        else:
            record = join(pc, logs)
            check(record, captions, f"{pc.name} has recorded")
            assert "間違い" not in record
