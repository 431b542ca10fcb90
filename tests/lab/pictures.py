"""Pictures stand among the lines of a roll: with the keys of her roll the operator puts them behind the captions on
the hall's display, and covers its desktop with them. There they lie beside the program, where nobody can write."""

import struct

from lab import HOME, shell
from speech import WINDOW, bring_forward

COLOURS = {"sea.bmp": b"\x90\x30\x10", "wood.bmp": b"\x10\x60\x20", "rest.bmp": b"\x20\x30\xa0"}  # blue, green, red


def install_for_all_users(pc):
    """The program's folder, with the pictures beside it, can only be read."""
    program, folder = pc.folder / pc.lab.program.name, HOME / "installed"
    folder.mkdir()
    for name in COLOURS:
        paint(folder, name)
    program.rename(folder / program.name)
    program.symlink_to(folder / program.name)
    shell(f"mount --bind {folder} {folder} && mount -o remount,bind,ro {folder}")


def paint(folder, name):
    size = 16
    header = struct.pack("<2sIIIIiiHHIIIIII", b"BM", 54 + 3 * size * size, 0, 54, 40, size, size, 1, 24, 0, 0, 0, 0, 0, 0)
    (folder / name).write_bytes(header + COLOURS[name] * size * size)


def fills(pc, name):
    """Whether a good part of the screen has the colour of that picture."""
    pixels = pc.desktop.pixels()
    return pixels.count(COLOURS[name]) > len(pixels) / 4 / 5


def run(lab):
    one, hall = lab.pcs("one", "hall")
    install_for_all_users(hall)
    lab.start()
    for pc in lab.all:
        pc.use_all_functions()
        pc.find_members()
    one.pair_with("hall")
    hall.show_only_captions()

    one.write("behind.txt", ["<-背景", "sea.bmp", "wood.bmp"])
    one.write("covers.txt", ["rest.bmp", "none.bmp"])
    bring_forward(one)
    one.click("設送1", window=WINDOW)
    one.load("２", WINDOW, "behind.txt")
    one.click("画を送信", window=WINDOW)
    one.click("on", window=WINDOW)
    one.press("F1")
    for name in ("sea.bmp", "wood.bmp"):
        one.press("F1")
        hall.wait(lambda: fills(hall, name), f"“{name}” stands behind the captions")

    one.load("３", WINDOW, "covers.txt")
    one.click("画を送信---->", window=WINDOW)
    one.press("F1")
    one.click("on", which=1, window=WINDOW)
    hall.wait(lambda: fills(hall, "rest.bmp"), "the desktop is covered")
    one.press("F1")
    one.wait(lambda: "指定されたファイルが無い" in one.notices(), "she is told that there is no such picture")
    one.click("off", which=1, window=WINDOW)
    hall.wait(lambda: not fills(hall, "rest.bmp"), "the desktop is back")
