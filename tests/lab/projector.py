"""One laptop with the projector as its second screen. On whichever side that stands, and however often it is pulled
out, the audience sees the captions and nothing else, and the operator finds her windows where they were."""

import time

import settings
from desktop import WIDTH
from lab import save
from laptop import PROJECTOR, Laptop

CAPTIONS = "２ｎｄ（セカンド）モニター用表示"


def set_up(pc, corner):
    pc.use_all_functions()
    pc.click("補W2")
    for label, number in zip(("幅", "高さ", "横位置", "縦位置"), PROJECTOR + corner):
        pc.fill(label, str(number))
    for name in ("大きさ位置を変更", "拡大縮小（ﾋﾞｯﾄﾏｯﾌﾟ背景使用）", "枠なし＆前面", "2ndモニターＷに表示する"):
        pc.click(name)


def on_laptop(pc):
    """Where the windows stand, from the corner of the laptop's screen."""
    left, top = pc.desktop.screen[:2]
    return {window.name: (window.box[0] - left, window.box[1] - top, *window.box[2:])
            for window in pc.windows() if not window.name.startswith(CAPTIONS)}


def audience_sees(desktop):
    """But for the edge: there GNOME's windows on the other screen throw their shadows."""
    left, top, width, height = desktop.projector
    return desktop.pixels((left + 60, top + 60, width - 120, height - 120))


def stays(pc, condition, what):
    """The desktop has its say too, a moment later."""
    pc.wait(condition, what, 10)
    time.sleep(2)
    pc.wait(condition, what + " for good", 1)


def run(lab):
    [pc] = lab.pcs("one", desktop=Laptop)
    desktop, pc.scale = pc.desktop, 1.25
    for side in "left", "right":
        desktop.plug_in(side)
        time.sleep(2)  # until the desktop has painted it
        empty = audience_sees(desktop)
        lab.start()
        for key in "tuskm":
            pc.press("Ctrl+" + key)
        stays(pc, lambda: audience_sees(desktop) == empty, "no window opens before the audience")
        pc.kill()

    desktop.unplug()
    lab.start()
    set_up(pc, (desktop.screen[2], 0))
    save(pc, "early")
    pc.click("入力部")
    pc.type("みなさん、こんにちは。\n")
    pc.wait(lambda: "みなさん、こんにちは。" in pc.text("表示部"), "the operator works without the projector")

    def all_is_in_place(when):
        stays(pc, lambda: on_laptop(pc) == places, f"the operator's windows are in their places {when}")

    desktop.plug_in("right")
    stays(pc, lambda: pc.controls(CAPTIONS)[0].box == desktop.projector, "the captions fill the projector")
    desktop.click(desktop.projector[0] + 99, desktop.projector[1] + 99)
    pc.type("はじめます。\n")
    pc.wait(lambda: "はじめます。" in pc.text("表示部"), "whoever has clicked on the projector types on")
    time.sleep(2)
    places = on_laptop(pc)
    assert all(left + width <= desktop.screen[2] for left, _, width, _ in places.values()), places
    captions = desktop.pixels(desktop.projector)
    assert any(captions[1::4])
    save(pc, "right")
    for side, socket, pause in (("right", 1, 0), ("left", 1, 0), ("left", 2, 1.5), ("right", 1, 1.5),
                                ("above", 1, 1.5), ("mirrored", 1, 0), ("right", 1, 0)):
        if side != "mirrored":
            desktop.pause(pause)
            desktop.unplug()
            stays(pc, lambda: not pc.controls(CAPTIONS), "the captions leave the operator her screen")
            all_is_in_place("without the projector")
        desktop.pause(pause)
        desktop.plug_in(side, socket)
        all_is_in_place(f"with the projector {side}")
        save(pc, side)
        if side == "mirrored":
            assert not pc.controls(CAPTIONS)
        else:
            stays(pc, lambda: desktop.pixels(desktop.projector) == captions, f"the captions are back, {side}")

    # The next projector has fewer dots. What filled the former one fills it, and smaller captions are seen whole.
    def change_projector(socket):
        desktop.unplug()
        stays(pc, lambda: not pc.controls(CAPTIONS), "the captions wait")
        desktop.plug_in("right", socket)

    change_projector(3)
    stays(pc, lambda: pc.controls(CAPTIONS)[0].box == desktop.projector, "the captions fill another projector")
    change_projector(1)
    stays(pc, lambda: desktop.pixels(desktop.projector) == captions, "the captions are back on the first")
    pc.click("補W2")
    pc.fill("高さ", "200")
    pc.fill("縦位置", "880\n")
    pc.click("表示・入力")
    stays(pc, lambda: pc.controls(CAPTIONS)[0].box[1:] == (880, PROJECTOR[0], 200), "they stand at the lower edge")
    change_projector(3)
    stays(pc, lambda: pc.controls(CAPTIONS)[0].box == (WIDTH, 568, 1366, 200), "they do so on another projector")

    # What was minimised stays so, and takes the keys from nobody.
    rolls = "原稿・前ロール(ctrl+m)"
    desktop.minimise(rolls, pc.process.pid)
    pc.click("入力部")
    for side in "left", "right":
        desktop.unplug()
        desktop.plug_in(side)
        stays(pc, lambda: rolls not in on_laptop(pc), f"the manuscript stays minimised, {side}")
    pc.type("続けます。\n")
    pc.wait(lambda: "続けます。" in pc.text("表示部"), "whoever types goes on typing")
    pc.press("Ctrl+m")
    all_is_in_place("when the last one is called")

    # The main window is back too, when it shows only the captions there.
    pc.kill()
    lab.start()
    settings.load(pc, "hall.dp9", f"3:{desktop.projector[0] + 100}:")
    pc.show_only_captions()

    def place():
        return pc.controls("表示部")[0].box

    stays(pc, lambda: place()[0] > desktop.projector[0], "the main window stands on the projector")
    before = place()
    desktop.unplug()
    stays(pc, lambda: place()[0] < desktop.screen[2], "it leaves for the laptop's screen")
    desktop.plug_in("right")
    stays(pc, lambda: place() == before, "it stands where it stood")

    # Maximised, it covers the desktop's panel too, until its frame comes back.
    def shows_panel():
        return desktop.shows_panel(desktop.projector)

    pc.press("F1")
    desktop.add_panel(desktop.projector)
    stays(pc, shows_panel, "the panel is there")
    desktop.maximise(pc.windows()[0].name, pc.process.pid)
    stays(pc, lambda: place()[2] > PROJECTOR[0] - 50, "it is maximised")
    pc.press("F1")
    time.sleep(10)  # the way back has been read
    stays(pc, lambda: place() == desktop.projector and not shows_panel(), "only the captions are seen")
    desktop.unplug()
    stays(pc, lambda: place() == desktop.screen, "they fill the laptop's screen")
    desktop.plug_in("right")
    stays(pc, lambda: place() == desktop.projector and not shows_panel(), "they fill the projector again")
    pc.press("F1")
    stays(pc, shows_panel, "the panel is back")
