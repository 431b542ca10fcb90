"""A stranger on the network tries to take the captions from the hall with a few datagrams: not a pixel changes there.
Nor do her pages stop them, when a member has the hall cover its desktop with one.

Then she sends whatever harms, as fast as one PC can, while an operator types. However long it goes on: every caption
is on the wire at once and soon before the audience, the programs don't grow, and they close."""

import itertools
import os
import random
import re
import socket
import statistics
import struct
import subprocess
import sys
import time

from lab import Audience
from network import address_of

SECONDS = 10  # of each flood
PACE = 0.5  # seconds between captions
OPERATOR, DISPLAY, STRANGER = 1, 2, 3
FIXED = "ﾒﾝﾊﾞｰ固定"
PORTS = [*range(6711, 6725), 6727, 6728, *range(6730, 6738), 6739, 6740, *range(6741, 6753)]


def absent(count):
    """The address of a PC that isn't there."""
    return address_of(100 + count % 150)


# By name, what the stranger sends: for each datagram its sender (empty: the stranger), its port and its text.
NOTHING, TINY, LONG = "nothing", "tiny captions of 24 absent PCs", "a burst of long captions"
FLOODS = {
    NOTHING: lambda i: None,
    TINY: lambda i: (absent(i % 24), 6711, "x"),
    LONG: lambda i: ("", 6711, f"{i % 10}" + "いたずら" * 127) if i < 100 else None,
    "searches for absent PCs": lambda i: ("", 6722, f"{absent(i)},PC{i},Req,1"),
    "punches": lambda i: ("", PORTS[i % len(PORTS)], "$UPP1$"),
    "punches of absent PCs": lambda i: (absent(i), 6711, "$UPP1$"),
    "answers and farewells of absent PCs": lambda i: (
        ("", 6718, f"{absent(i // 2)},{address_of(DISPLAY)},PC{i},Ans") if i % 2 == 0
        else ("", 6724, f"{absent(i // 2)},PC{i},離脱")),
    "captions": lambda i: ("", 6711, f"{i % 10}" + f"いたずら{i}" * 20),
    "captions of absent PCs": lambda i: (absent(i), 6711, f"{i % 10}" + f"いたずら{i}" * 20),
    "corrections": lambda i: (absent(i), 6713, "＜エラー＞行数違い！" if i % 30 == 29 else f"いたずら{i}" * 20),
    "calls of absent PCs": lambda i: (absent(i), 6715, f"52,PC{i},,{absent(i)}"),
    "everything": lambda i: (absent(random.randrange(150)), random.choice(PORTS), random.choice([
        f"{absent(i)},PC{i},Req,1", f"{absent(i)},{address_of(DISPLAY)},PC{i},Req-Partner,Req", "$UPP1$", "undo",
        f"$set$807:{i}:", "$end$", f"{absent(i)},{i}", f"{i}" * 100, "`*", "`@", f"不正,{i},Req,1"])),
}
# The same for what she sends the hall once.
TRICKS = {
    "a slide": [("", 6733, line) for line in ("-,clWhite", "休憩です,10,10,40", "$set$")],
    "a correction that runs as a ticker": [("", 6739, "始め,始め,true,1,8")],
    "another channel, in the operator's name": [(address_of(OPERATOR), 6715, f"channel,one,5,{address_of(OPERATOR)}")],
}
# What a member sends who has the hall cover its desktop with the stranger's page.
COVER = {"her page": [("", 6712, line) for line in (
    "$set$999:＜番号付き表示設定ファイル２＞", "$set$405:false", f"$set$404:*{address_of(STRANGER)}", "$set$405:true", "$end$")]}


def forge(sender, receiver, port, data):
    """The packet of a datagram that claims to come from another PC."""
    udp = struct.pack("!HHHH", port, port, 8 + len(data), 0) + data
    return struct.pack("!BBHHHBBH4s4s", 0x45, 0, 20 + len(udp), 0, 0, 64, socket.IPPROTO_UDP, 0,
                       socket.inet_aton(sender), socket.inet_aton(receiver)) + udp


def sender_to(receivers):
    """A function that sends them a datagram."""
    own = socket.socket(socket.AF_INET, socket.SOCK_DGRAM)
    forged = socket.socket(socket.AF_INET, socket.SOCK_RAW, socket.IPPROTO_RAW)

    def send(sender, port, text):
        data = text.encode("cp932")
        for receiver in receivers:
            if sender:
                forged.sendto(forge(sender, receiver, port, data), (receiver, 0))
            else:
                own.sendto(data, (receiver, port))
    return send


def flood(name, receivers):
    send = sender_to(receivers)
    end = time.monotonic() + SECONDS
    for count in itertools.count():
        datagram = FLOODS[name](count)
        if not datagram or time.monotonic() > end:
            return print(count * len(receivers) / SECONDS)
        send(*datagram)
        if name == TINY:
            time.sleep(1 / 800)


def attack(stranger, name, *numbers):
    """Starts a flood or a trick on the stranger's PC."""
    return subprocess.Popen(
        ["ip", "netns", "exec", stranger.space, sys.executable, __file__, name, *map(address_of, numbers)],
        stdout=subprocess.PIPE, text=True, env=dict(os.environ, PYTHONDONTWRITEBYTECODE="1"))


class Hall(Audience):
    """When each caption was first seen there."""

    def __init__(self, pc):
        self.seen = {}
        super().__init__(pc)

    def take(self, rows):
        for caption in re.findall(r"＜\d+＞", rows.replace("\n", "")):
            self.seen.setdefault(caption, time.monotonic())

    def delays(self, entered):
        """How long (ms) each took from Enter to the eyes of the audience, as far as it came there."""
        patience = time.monotonic() + 30
        while not entered.keys() <= self.seen.keys() and time.monotonic() < patience:
            time.sleep(0.1)
        return [1000 * (self.seen[line] - since) for line, since in entered.items() if line in self.seen]


def write(operator, first):
    """Types captions for as long as a flood lasts; when Enter was pressed for each."""
    entered = {}
    end = time.monotonic() + SECONDS
    while time.monotonic() < end:
        line = f"＜{first + len(entered)}＞"
        entered[line] = operator.type(line + "\n")
        time.sleep(PACE)
    return entered


def delays(lab, entered):
    """How long (ms) each caption took from Enter to the wire."""
    sent = {}
    patience = time.monotonic() + 60
    while len(sent) < len(entered) and time.monotonic() < patience:
        for datagram in lab.network.take():
            if datagram.sender == OPERATOR and datagram.receiver == DISPLAY and datagram.port == 6711:
                sent.setdefault(datagram.bytes.decode("cp932"), datagram.time)
        time.sleep(0.1)
    return [1000 * (sent.get(line, patience) - time_entered) for line, time_entered in entered.items()]


def stands_still(hall, picture, seconds):
    """Whether the hall's whole screen shows this picture for so long."""
    end = time.monotonic() + seconds
    while hall.desktop.pixels() == picture:
        if time.monotonic() > end:
            return True
        time.sleep(0.05)
    return False


def try_tricks(one, hall, stranger):
    """The hall is set up as the README says."""
    hall.use_all_functions()
    hall.on_page("訂正", "表示・送受信する。")
    hall.on_page("表示1", "お知らせ（テロップ)を受信しない。")
    hall.on_page("ﾊﾟｰﾄﾅ", FIXED)
    hall.click("表示する", window="Varnelからのメッセージ")
    hall.click("了解（残す）")
    hall.show_only_captions()
    hall.desktop.point(10000, 10000)

    def picture_at_rest():
        return hall.wait(lambda: stands_still(hall, now := hall.desktop.pixels(), 2) and now, "the captions stand")

    one.type("始めます。\n")
    hall.wait(lambda: "始めます。" in hall.display()[-1], "the hall has the caption")
    for name in TRICKS:
        before = picture_at_rest()
        attack(stranger, name, DISPLAY).wait()
        assert stands_still(hall, before, 4), f"the audience sees {name}"
        one.type("次です。\n")
        assert not stands_still(hall, before, 20), f"no caption comes after {name}"


def try_pages(one, hall, stranger):
    """The captions go on, whatever her page is."""
    server = subprocess.Popen(["ip", "netns", "exec", stranger.space, sys.executable, "-u", "-m", "http.server", "80"],
                              cwd=stranger.folder, stdout=subprocess.PIPE, stderr=subprocess.DEVNULL)
    server.stdout.readline()  # it is ready

    def cover(page, condition, what):
        stranger.write("index.html", [page])
        attack(one, "her page", DISPLAY).wait()
        hall.wait(condition, what)
        before = hall.picture()
        one.type("続きです。\n")
        hall.wait(lambda: hall.picture() != before, "the next caption is shown")

    def is_covered(red, green, blue):
        pixels = hall.desktop.pixels()
        return 10 * pixels.count(bytes([blue, green, red, 0])) > len(pixels) / 4

    cover("<table><tr><td>" * 28, lambda: "ページを読み込めませんでした" in hall.notices(), "a page is refused")
    cover("<body bgcolor=red><img src=/dev/ptmx>", lambda: is_covered(255, 0, 0), "a page without its picture is shown")
    cover("<body bgcolor=lime>休憩中", lambda: is_covered(0, 255, 0), "an ordinary page is shown")


def run(lab):
    one, hall, stranger = lab.pcs("one", "hall", "stranger")
    lab.start(one, hall)
    for pc in (one, hall):
        pc.find_members()
    one.on_page("ﾊﾟｰﾄﾅ", FIXED)
    try_tricks(one, hall, stranger)

    # Started again, the hall finds those who have it in their fixed list. The floods meet no protection.
    hall.kill()
    lab.start(hall)
    hall.find_members()
    hall.wait(lambda: f"one:{address_of(OPERATOR)}" in hall.notices(), "the operator is a member again")
    one.on_page("ﾊﾟｰﾄﾅ", FIXED)
    try_pages(one, hall, stranger)
    one.type("\n始めます。\n")
    lab.see("始めます。◆", on=[one, hall])
    at_start = {pc: pc.memory() for pc in (one, hall)}
    audience = Hall(hall)
    usual, worst, count, missed = [], [], 0, {}
    for name in FLOODS:
        before = {pc: pc.memory() for pc in (one, hall)}
        flooding = attack(stranger, name, OPERATOR, DISPLAY)
        lab.network.take()
        entered = write(one, count)
        found = delays(lab, entered)
        before_eyes = audience.delays(entered)
        count += len(entered)
        missed[name] = len(entered) - len(before_eyes)
        usual.append(statistics.median(found))
        worst.append(max(found))
        rate = float(flooding.communicate()[0])
        grown = max(pc.memory() - before[pc] for pc in before)
        print(f"{name:<40} {rate:>7.0f}/s   Enter to wire: median {usual[-1]:>6.1f} ms, "
              f"longest {worst[-1]:>8.1f} ms   in the hall: {len(before_eyes):>2} of {len(entered)}, "
              f"median {statistics.median(before_eyes or [0]):>6.0f} ms, longest {max(before_eyes, default=0):>6.0f} ms"
              f"   grown by {grown:>6.1f} MB", flush=True)
    grown = max(pc.memory() - at_start[pc] for pc in at_start)
    lab.figure("Enter to wire during the floods, longest", max(worst), "ms")
    lab.figure("memory that the floods have taken", grown, "MB")
    lab.figure("captions that the hall missed", sum(missed.values()), f"of {count}")
    audience.leave()
    assert max(usual) < usual[0] + 100 and grown < 100  # other work slows this machine as well
    assert not any(missed[name] for name in (NOTHING, TINY, LONG)), missed
    for pc in (one, hall):
        begin = time.monotonic()
        pc.close()
        lab.figure(f"{pc.name}: closing", time.monotonic() - begin, "s")


if __name__ == "__main__":
    if sys.argv[1] in FLOODS:
        flood(sys.argv[1], sys.argv[2:])
    for trick in (TRICKS | COVER).get(sys.argv[1], []):
        sender_to(sys.argv[2:])(*trick)
