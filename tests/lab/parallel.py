"""Eight operators caption at the same time, each in a line of their own, and a ninth PC shows it to the hall.

Everybody sees what the others are typing, at the place where the caption will stand."""

NAMES = ["one", "two", "three", "four", "five", "six", "seven", "eight", "hall"]
DIGITS = "壱弐参四五六七八"


def fill_screen(pc):
    tab = pc.controls("表示・入力", "page tab")[0]
    for _ in range(2):
        pc.desktop.click(tab.box[0] + 100, tab.box[1] - 16)


def all_type(typists, texts):
    """All type a character, then all the next one."""
    for characters in zip(*texts):
        for pc, character in zip(typists, characters):
            pc.type(character)


def all_press(typists, *keys):
    for key in keys:
        for pc in typists:
            pc.press(key)


def run(lab):
    pcs = lab.pcs(*NAMES)
    typists = pcs[:8]
    for group in (pcs[:3], pcs[3:6], pcs[6:]):
        lab.start(*group)
    for pc in pcs:
        fill_screen(pc)
        pc.use_all_functions()
        pc.on_page("表示1", "行数・行間を自動調整", "入力過程表示")
        pc.find_members()
        pc.wait(lambda: all(f"】{name}:" in pc.notices() for name in NAMES if name != pc.name), "all are members")

    def see(*lines):
        """On every display; the own place has another mark than those of the others."""
        for pc in pcs:
            marked = [line + "◇◆"[pc is typist] for line, typist in zip(lines, typists)]
            lab.see(*marked, on=[pc])

    # The first character opens a line. From then on all write at the same time.
    for count, pc in enumerate(typists, 1):
        pc.type(DIGITS[count - 1])
        see(*DIGITS[:count])
    all_type(typists, ["いうえ"] * 8)
    see(*[digit + "いうえ" for digit in DIGITS])
    all_press(typists, "BackSpace", "BackSpace")
    all_type(typists, [digit + "あ\n" for digit in DIGITS])
    see(*[digit + "い" + digit + "あ" for digit in DIGITS])
    all_type(typists, ["いう"] * 8)
    all_press(typists, "Escape")
    see(*[digit + "い" + digit + "あ" for digit in DIGITS])
    all_type(typists, ["うえ\n"] * 8)
    see(*[digit + "い" + digit + "あうえ" for digit in DIGITS])

    # Undo is for finished captions only.
    for pc in pcs:
        pc.on_page("表示1", "入力過程表示")
    all_press(typists, "F9")
    see(*[digit + "い" + digit + "あ" for digit in DIGITS])
    all_press(typists, "Home")
    all_type(typists, ["い\n"] * 8)
    see(*[digit + "い" + digit + "あいうえ" for digit in DIGITS])
    all_type(typists, ["\n"] * 8)
    lab.see(*[digit + "い" + digit + "あいうえ" for digit in DIGITS])
    for pc in pcs:
        pc.click("了解（消去）")  # the notices cover a corner of the display
    lab.see_the_same()
