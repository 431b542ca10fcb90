"""An operator makes three slides by hand, with a picture, a column and a reading, and gives them times. Saved and
loaded again, they run by themselves on two displays."""

import time

from slides import WINDOW, agree, make

SECONDS = 5  # from slide to slide
SLIDES = ["開会", "縦書き", "山田"]


def open_page(pc, name):
    pc.click_box(pc.wait(lambda: pc.controls(name, "page tab", WINDOW), f"“{name}” can be seen")[0])


def write(pc, box, text):
    pc.click_box(pc.wait(lambda: pc.controls(box, "text", WINDOW), f"“{box}” can be seen")[0])
    pc.press("Ctrl+a")
    pc.type(text + "\n")


def see(pc, box, text):
    pc.wait(lambda: pc.controls(box, "text", WINDOW)[0].text == text, f"“{box}” says “{text}”")


def turn_to(pc, slide, button):
    pc.click(button, window=WINDOW)
    pc.wait(lambda: pc.controls(str(slide), "label", WINDOW), f"slide {slide} is in hand")


def make_slides(pc):
    open_page(pc, "作成・修正")
    open_page(pc, "規定値")
    pc.click("ルビ付き横書きの初期値", window=WINDOW)
    for number, text in enumerate(SLIDES):
        if number > 0:
            turn_to(pc, number + 1, "ﾍﾟｰｼﾞを最後に追加")
        open_page(pc, "ページ全体")
        write(pc, "時間指定、時間指定", f"0:0:{number * SECONDS}:0")
        write(pc, "ページタイトル", text)  # Enter goes on to the first line
        pc.type(text)
    pc.click("新しい行を最後に追加", window=WINDOW)
    see(pc, "編集行", "2")
    pc.type("やまだ")
    pc.click("ルビ規定値適用", window=WINDOW)
    see(pc, "フォント大きさ、大きさを指定", "18")

    turn_to(pc, 2, "前ページ")
    pc.click("縦書き", window=WINDOW)
    write(pc, "横位置、縦書き時の改行数指定（小数点入力可）", "300")
    turn_to(pc, 1, "前ページ")
    open_page(pc, "ページ全体")
    pc.load("画指定", WINDOW, "photo.jpg")


def run(lab):
    one, hall = lab.pcs("one", "hall")
    for pc in lab.all:
        make(pc.folder / "photo.jpg", "gradients=size=640x480:c0=orange:c1=white:seed=1", "-frames:v", "1")
    lab.start()
    for pc in lab.all:
        pc.find_members()
    one.use_all_functions()
    one.press("Ctrl+s")
    make_slides(one)

    open_page(one, "保存")
    one.click_box(one.controls("保存", "push button", WINDOW)[0])
    one.wait(lambda: one.desktop.has_keys("名前を付けて保存", one.process.pid), "the dialog for files is there")
    one.type("\n")
    open_page(one, "保存")
    one.load("読込", WINDOW, "スライド.sl1")

    one.click("始/次", window=WINDOW)
    one.click("入力部")  # the other window may cover the display
    seen = []
    for lines in (SLIDES[:1], SLIDES[1:2], [SLIDES[2], "やまだ"]):
        lab.see(*lines, only=True)
        seen.append(time.monotonic())
        one.wait(lambda: agree(lab.all), "both displays show it alike")
    one.wait(lambda: "前ロールが終わった" in one.notices(), "the roll is over")
    off = 1000 * (seen[2] - seen[1] - SECONDS)
    lab.figure("from slide to slide, off on both displays", off, "ms")
    assert abs(off) < 500
