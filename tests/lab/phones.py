"""The audience reads the captions on its own phones, in a real browser, as soon as the hall's display has them."""

import os
import statistics

from network import address_of
from phone import HEIGHT, WIDTH, Phone

PICTURES = os.environ.get("LAB_PICTURES")  # a folder for pictures of the phones


def run(lab):
    one, hall, seat = lab.pcs("one", "hall", "seat")
    lab.start(one, hall)
    for pc in (one, hall):
        pc.find_members()
    one.use_all_functions()
    one.click("表示3")
    for option in ("Script使用", "待たせる", "送信開始"):
        one.click(option)
    address = f"http://{address_of(1)}/"
    one.wait(lambda: one.controls(address), "the address is shown")
    save(one, "operator")
    one.click("表示・入力")

    phone = Phone(seat)
    phone.open(address)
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

    late = []
    for number in range(20):
        entered = one.type(f"字幕{number:02}です。\n")
        late.append(phone.see(f"字幕{number:02}です。") - entered)
    lab.figure("Enter to a phone's page, median", 1000 * statistics.median(late), "ms")
    lab.figure("Enter to a phone's page, longest", 1000 * max(late), "ms")
    assert statistics.median(late) < 0.3

    # A phone that loses the network comes back by itself.
    seat.pull_cable()
    one.type("はい。\n")
    lab.see("字幕19です。はい。◆", on=[one, hall])
    seat.plug_in()
    phone.see("はい。", 60)


def save(screen, name):
    if PICTURES:
        (screen if isinstance(screen, Phone) else screen.desktop).save(f"{PICTURES}/{name}.png")
