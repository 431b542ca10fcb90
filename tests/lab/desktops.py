"""Operators on each of the usual desktops. Whoever has closed a notice or a window goes on typing captions, or in
another program."""

import os
import time

from desktop import Gnome, Kde, Xfce


def run(lab):
    *operators, hall = lab.pcs("openbox", "gnome", "xfce", "kde", "hall",
                               desktops={"gnome": Gnome, "xfce": Xfce, "kde": Kde})
    lab.start()

    def types_captions(pc, after):
        time.sleep(0.5)  # nobody types on sooner
        pc.type("字幕")
        pc.wait(lambda: pc.text("入力部") == "字幕", f"she types captions after {after}", 10)
        pc.press("Escape")

    def answer_notice(pc):
        x, y, width, height = pc.controls("了解（残す）")[0].box
        pc.desktop.click(x + width / 2, y + height / 2)

    for pc in operators:
        pc.find_members()
        answer_notice(pc)
        types_captions(pc, "the notice of a search")

    # Over the others lie the member monitor, which takes no keys, and a notice that nobody has asked for.
    contact = "連絡(ctrl+r)"
    for pc in operators:
        pc.press("Ctrl+8")
        pc.press("Ctrl+r")
        pc.wait(lambda: pc.desktop.has_keys(contact, pc.process.pid), "the contact window is called")
    hall.on_page("ﾊﾟｰﾄﾅ", "お休み")
    for pc in operators:
        pc.wait(pc.notices, "the notice comes")
        pc.desktop.close(contact, pc.process.pid)
        types_captions(pc, "the contact window")

    # Whoever has gone on in another program stays there.
    browser = "ブラウザー", os.getpid()
    for pc in operators:
        pc.press("Ctrl+r")
        pc.wait(lambda: pc.desktop.has_keys(contact, pc.process.pid), "the contact window is called")
        pc.desktop.open_program(browser[0])
        pc.desktop.bring_forward(*browser)
        pc.wait(lambda: pc.desktop.has_keys(*browser), "the other program has the keys")
        pc.desktop.close(contact, pc.process.pid)
    time.sleep(2)
    for pc in operators:
        answer_notice(pc)
        time.sleep(0.5)
        assert pc.desktop.has_keys(*browser), f"{pc.name}: the other program has lost the keys"
