"""An operator draws over the captions. How soon does the audience see each stroke? The captions stand still as long
as the drawing is explained, and go on, whatever becomes of that operator."""

import statistics
import time

from lab import changes

STROKES = 100


def hold_ends(one, two, hall, explained, mishap, seconds):
    one.click("再描画＆停止")
    time.sleep(1)
    held = hall.picture()
    two.type("\n講演の続き\n")
    time.sleep(explained)
    assert hall.picture() == held, "the captions move under the pen"
    mishap()
    hall.wait(lambda: hall.picture() != held, "the captions move again", seconds)


def run(lab):
    one, two, hall = lab.pcs("one", "two", "hall")
    lab.start()
    for pc in lab.all:
        pc.use_all_functions()
        pc.find_members()
    one.pair_with("hall")
    one.type("ここを見てください。\n")
    lab.see("ここを見てください。◆")

    one.on_page("受験番号", "手書き")
    one.click("パートナーに送信する。")
    one.click("赤")
    one.click("ステージ", window="手書き")
    hall.on_page("受験番号", "手書き")
    hall.click("パートナーから受信する。")
    hall.click("メインウィンドの「枠なし」画面に表示する。")
    hall.show_only_captions()
    time.sleep(1)

    # The sheet lies under the display, point for point.
    sheet = max((control.box for control in one.controls("ステージ", window="手書き", least=2)),
                key=lambda box: box[3])  # its tab has the same name
    display = hall.controls("表示部")[0].box
    delays = []
    for count in range(STROKES):
        x, y = 10 + 50 * (count % 10), 10 + 24 * (count // 10)
        stroke = [(sheet[0] + x, sheet[1] + y), (sheet[0] + x + 30, sheet[1] + y + 10)]
        seen = hall, (display[0] + x, display[1] + y, 30, 10)
        delays += changes([seen], lambda: one.desktop.draw(*stroke), 5)
        time.sleep(0.05)
    lab.keep_pictures("pad")
    lab.figure("pen to the partner's display, median", statistics.median(delays), "ms")
    lab.figure("pen to the partner's display, longest", max(delays), "ms")
    assert statistics.median(delays) < 50

    two.click("入力部")
    hold_ends(one, two, hall, 2, lambda: two.pair_with("one"), 5)
    one.pair_with("hall")
    hold_ends(one, two, hall, 25, one.kill, 30)
