"""The audience reads the captions on its own phones, in a real browser, as soon as the hall's display has them."""

import os
import socket
import statistics
import subprocess
import sys
import time

import slides
from lab import save
from network import address_of
from phone import HEIGHT, WIDTH, Phone

SLIDE = ["-----休憩,clWhite", "休憩,20,20,60,clRed,,,,,,"]


def flood(address):
    """Runs on a stranger's PC: a thousand connections that ask for nothing, or without end."""
    connections = []
    while True:
        if len(connections) == 1000:
            connections.pop(0).close()
        connections.append(socket.create_connection((address, 80)))
        for connection in connections[::10]:
            try:
                connection.send(b"GET / HTTP/1.1\r\nX: " + 3000 * b"x")
            except OSError:  # cut off
                pass
        time.sleep(0.002)


def serve(pc):
    """Gives the captions to phones, each at once; returns the address that the audience is told."""
    pc.click("表示3")
    for option in ("Script使用", "待たせる", "送信開始"):
        pc.click(option)
    address = f"http://{address_of(pc.number)}/"
    pc.wait(lambda: pc.controls(address), "the address is shown")
    save(pc, "operator")
    pc.click("表示・入力")
    return address


def delays(one, phone, word):
    """How long (ms) captions take from Enter to the phone's page."""
    late = []
    for number in range(20):
        entered = one.type(f"{word}{number:02}です。\n")
        late.append(1000 * (phone.see(f"{word}{number:02}です。") - entered))
    return late


def run(lab):
    one, hall, seat, stranger = lab.pcs("one", "hall", "seat", "stranger")
    lab.start(one, hall)
    for pc in (one, hall):
        pc.find_members()
        pc.use_all_functions()
    phone = Phone(seat)
    phone.open(serve(hall))
    phone.see("まもなく、ここに字幕が出ます。")
    save(phone, "before")
    one.type("こんにちは。\n")
    phone.see("こんにちは。")

    # Whatever is typed is read; readings stand in brackets.
    for line in ("<b>50%</b> &%sです。", "`rきょう`s今日は`1赤`0です。"):
        one.type(line + "\n")
    phone.see("<b>50%</b> &%sです。")
    phone.see("（きょう）今日は赤です。")
    save(phone, "upright")
    phone.turn(HEIGHT, WIDTH)
    phone.see("赤です。")
    save(phone, "across")

    late = delays(one, phone, "字幕")
    lab.figure("Enter to a phone's page, median", statistics.median(late), "ms")
    lab.figure("Enter to a phone's page, longest", max(late), "ms")
    assert statistics.median(late) < 300

    before = hall.memory()
    attack = subprocess.Popen(["ip", "netns", "exec", stranger.space, sys.executable, __file__,
                               address_of(hall.number)], env=dict(os.environ, PYTHONDONTWRITEBYTECODE="1"))
    time.sleep(5)
    late = delays(one, phone, "赤")
    assert attack.poll() is None, "the stranger has given up"
    attack.kill()
    lab.figure("the same while a stranger floods, median", statistics.median(late), "ms")
    lab.figure("memory that the flood has taken", hall.memory() - before, "MB")
    assert statistics.median(late) < 1000 and hall.memory() - before < 30

    # A slide is seen as a picture, until the next caption.
    slides.load(one, [SLIDE])
    shown = time.monotonic()
    one.press("F1")
    one.wait(phone.shows_picture, "the slide is on the phone", 10)
    lab.figure("F1 to the slide on a phone", 1000 * (time.monotonic() - shown), "ms")
    save(phone, "slide")
    one.click("入力部")
    one.type("今日は\n")
    phone.see("今日は◆")

    # A phone that loses the network comes back by itself.
    seat.pull_cable()
    one.type("はい。\n")
    hall.wait(lambda: hall.display()[-1].endswith("はい。◆"), "the hall has the caption")
    phone.see("字幕が届いていません。", 60)
    seat.plug_in()
    phone.see("はい。", 60)

    # Where captions have ended, none are missing.
    hall.click("表示3")
    hall.click("送信開始")
    phone.see("字幕送信を停止しました。")
    time.sleep(9)
    assert "届いて" not in phone.text()


if __name__ == "__main__":
    flood(*sys.argv[1:])
