"""A talk with captions, slides, a film and captions again, then a table of results between two slides. An operator shows
it all with one key; on one PC letters are twice as large as usual, and there too the slides look as they do everywhere."""

import subprocess
import time

from lab import changes

WINDOW = "スライド前ロール"
PAGES = [
    ["-----開会,clWhite", "第１０回　市民講座,20,20,36,clBlack,,,,,,ＭＳ Ｐゴシック", "開会のことば,,r1.5,,clBlue,c,c,,,,"],
    ["-----講師,clBlack,wall.jpg", "講師紹介,20,30,40,clYellow,255,2,,,,", "こうし,o0,o-20,16,,c,c,,,,",
     "山田　花子,,r1.5,30,clWhite,c,c,,,,", "縦書き,560,20,30,clWhite,,,j,,,@ＭＳ Ｐゴシック"],
    ["-----記録映画,clWhite,,,,,,film.avi,play,40,60,120,160", "記録映画,20,0,30,clBlack,,,,,,"],
    ["-----休憩,clWhite,,,,,,,stop,,,,", "休憩,20,20,60,clRed,,,,,,"],
]
# The second says nothing of size and colours: they go on from the first.
DISCUSSION = [["-----題,clWhite,,0,0,640,480", "題,20,20,60,clBlack,,,,,,"],
              ["-----質疑,,,,,,,,,,,0,0,,,,", "質疑,,20,,,c,c,,,,"]]
TABLES = "定型スライド前ロール(crtl+t)"
CELL = 15


def look(pc):
    """The brightness of the display, cell by cell: its letters may have more pixels than those of another PC."""
    pc.desktop.point(10000, 10000)
    x, y, _, _ = pc.controls("表示部")[0].box
    side, columns, rows = CELL * pc.scale, 40, 14
    pixels, row = pc.desktop.pixels((x, y, columns * side, rows * side)), 4 * columns * side
    return [sum(sum(pixels[start + line * row:start + line * row + 4 * side:4]) for line in range(side)) / side ** 2
            for top in range(rows) for start in range(top * side * row, top * side * row + row, 4 * side)]


def are_alike(looks):
    return max(looks[0]) - min(looks[0]) > 30 and all(
        abs(one - other) < 60 for others in looks[1:] for one, other in zip(looks[0], others))


def agree(pcs):
    return are_alike([look(pc) for pc in pcs])


def make(file, source, *options):
    subprocess.run(["ffmpeg", "-loglevel", "error", "-f", "lavfi", "-i", source, *options, file], check=True)


def bring_pictures(pc):
    """What the pages name lies on every PC."""
    make(pc.folder / "wall.jpg", "gradients=size=800x600:c0=darkblue:c1=darkgreen:x0=0:y0=0:x1=800:y1=600:seed=1",
         "-frames:v", "1")
    make(pc.folder / "film.avi", "color=orange:size=320x240:rate=25:duration=120", "-c:v", "mpeg4")


def load(pc, pages):
    """F1 shows the first one then."""
    pc.write("talk.sl1", sum(pages, []))
    pc.press("Ctrl+s")
    pc.click("保存", window=WINDOW)
    pc.load("読込", WINDOW, "talk.sl1")


def texts(page):
    """What its reader reads."""
    return [line.split(",")[0] for line in page[1:]]


def run(lab):
    one, hall, large = lab.pcs("one", "hall", "large")
    large.scale = 2
    for pc in lab.all:
        bring_pictures(pc)
    lab.start()
    for pc in lab.all:
        pc.find_members()
    for pc in (one, large):
        pc.click("表示する", window="Varnelからのメッセージ")  # they lie over its windows
        pc.click("了解（残す）")
    one.click("入力部")
    one.type("本日は講座です。\n")
    lab.see("本日は講座です。◆")

    one.use_all_functions()
    load(one, PAGES)
    for page in PAGES:
        name = page[0].split(",")[0].strip("-")
        times = changes([(pc, pc.controls("表示部")[0].box) for pc in (hall, large)],
                        lambda: (time.monotonic(), one.press("F1"))[0], 5)
        lab.figure(f"F1 to another PC's display: {name}", max(times), "ms")
        lab.see(*texts(page), only=True)
        one.wait(lambda: agree([hall, large]), f"“{name}” looks alike")  # windows may cover the operator's display

    one.click("入力部")
    one.type("再開。\n")
    lab.see("本日は講座です。再開。◆")
    one.wait(lambda: hall.picture() == one.picture(), "the captions look as before")

    load(one, DISCUSSION)
    one.press("F1")
    one.press("F1")
    lab.see("質疑", only=True)
    time.sleep(1)  # until it is seen everywhere
    before = look(hall), look(large)
    one.click("入力部")
    one.type("再開。\n")
    lab.see("本日は講座です。再開。再開。◆", on=[one, hall])
    one.press("Ctrl+t")
    one.click("送信＆表示", window=TABLES)
    hall.wait(lambda: "３０" in hall.display(), "the table is there")
    one.press("Ctrl+s")
    one.click("表示", window=WINDOW)  # leaves the keys in the list
    one.press("Up")
    one.press("F1")
    lab.see("質疑", only=True)
    one.wait(lambda: are_alike([before[0], look(hall)]) and are_alike([before[1], look(large)]),
             "the slide looks as before")
