"""A tournament with four players: two operators fill the table of results while it is played, one corrects a result,
and captions go on. All displays show the same table, also where letters are twice as large as usual."""

from lab import changes

WINDOW = "定型スライド前ロール(crtl+t)"
RED = b"\0\0\xff"
ROWS = [2, 9, 16, 23]  # the first frame of each player
PLAYERS = [("山中", "山本", "3-0"), ("中山", "本山", "1-2"), ("本中", "中本", "2-1"), ("山", "本", "0-3")]


def fill(pc, frame, text):
    """Clicks a frame and types what belongs there."""
    x, y, width, height = pc.controls(f"枠{frame}", window=WINDOW)[0].box
    pc.desktop.click(x + width // 2, y + height // 2)
    pc.wait(lambda: pc.desktop.pixels((x + width - 8, y + height // 2, 1, 1))[:3] == RED, "the frame is red")
    pc.wait(lambda: pc.controls("サブ入力部")[0].has_keys, "the sub input box takes the keys")
    pc.type(text + "\n")


def turn(pcs):
    """On all displays captions fill the table, or no longer."""
    for pc in pcs:
        pc.press("Ctrl+t")
        pc.click("入力を枠に振り分け表示", window=WINDOW)


def call_sub_input(pc):
    pc.press("Ctrl+i")
    pc.wait(lambda: pc.controls("サブ入力部"), "the sub input window opens")


def play(lab, one, two, on=None):
    """Two operators fill the table while it is played, and one corrects a result."""
    table = {}
    results = [(pc, first + place, text) for first, player in zip(ROWS, PLAYERS)
               for pc, place, text in zip((one, two, one), (0, 1, 3), player)]
    for pc, frame, text in results + [(two, 5, "2-1")]:
        table[frame] = text
        fill(pc, frame, text)
        lab.see(*[text for _, text in sorted(table.items())], on=on, only=True)


def run(lab):
    one, two, hall = lab.pcs("one", "two", "hall")
    hall.scale = 2
    lab.start()
    for pc in lab.all:
        pc.find_members()
    hall.click("表示する", window="Varnelからのメッセージ")  # they lie over its windows
    hall.click("了解（残す）")
    one.click("入力部")
    one.type("本日です。\n")
    lab.see("本日です。◆")

    turn(lab.all)
    hall.click("枠なし画面", window=WINDOW)
    hall.press("Ctrl+d")
    for pc in (one, two):
        pc.click("了解（残す）")  # the message lies over some buttons
        call_sub_input(pc)
    play(lab, one, two)

    display = hall.controls("表示部")[0].box
    two.type("3-0")
    [time] = changes([(hall, display)], lambda: two.type("\n"), 5)
    lab.figure("Enter to the changed frame in the hall", time, "ms")

    one.click("全クリアー", window=WINDOW)  # the next players get no results of these
    fill(one, ROWS[0], "山本")
    lab.see("山本", only=True)

    turn(lab.all)
    one.click("入力部")
    one.type("本日は中山です。\n")
    lab.see("本日は中山です。◆", on=[one, two], only=True)
    lab.see("本日は中山です。", on=[hall], only=True)  # without its frame, it has no mark
