"""Two members of a team know nothing and press everything, in all windows. A stranger repeats on the network what
the PCs, browsers and a recogniser say, with mistakes. No program crashes or hangs, and the hall's PC, where nobody
is, never asks anything and goes on showing captions.

VARNEL_SEED repeats a run, VARNEL_MINUTES makes it longer. A program under the sanitizers sees more."""

import collections
import os
import random
import socket
import subprocess
import sys
import time

import phones
from desktop import HEIGHT, WIDTH
from lab import shell
from network import address_of
from phone import Phone
from strangers import forge

KEYS = (["Return", "Escape", "Tab", "space", "BackSpace", "Delete", "Home", "End", "Prior", "Next", "Up", "Down",
         "Left", "Right", "Shift+Left", "Shift+Right", "Shift+Escape", "Shift+Return", "Ctrl+Return"]
        + [f"F{number}" for number in range(1, 13)] + [f"Shift+F{number}" for number in range(1, 13)]
        + [f"Ctrl+{key}" for key in "abcdefghijklmnoprstuvwxyz0123456789"])
MAIN = "Varnel  (ctrl+d)"
WINDOW_KEYS = [f"Ctrl+{key}" for key in "pfrn8iokmb10lstu"]
WINDOW_BUTTONS = {"訂正": ["ﾓﾆﾀｰ", "訂正送信Ｗ表示", "ワ停止モニター表示"],
                  "受験番号": ["ﾃﾝﾌﾟﾚｰﾄ前ﾛｰﾙﾓﾆﾀｰ", "メッセージウィンド", "手書き", "設定送信Ｗ",
                              "練習リモコン"]}  # covers the others
TEXTS = ["みなさん", "、。", "あ。\n", "★\n", "`r", "`s", "$cls$\n", "0", "-1", "99999", "100000000000"]
MISTAKES = [b"", b",", b",,,,,,,,,,,", b"-1", b"0", b"99999999999", b"\0", b"\x81", b"\xff" * 300, b"`", b"$", b":",
            b"Req", b"true", b"\r\n"]
SLIDES, PAGE, SPEECH = 6733, 80, 0  # the last is no port: a recogniser speaks on the hall's PC itself
KNOWN = {SLIDES: [*(line.encode("cp932") for line in phones.SLIDE), b"$set$"],
         PAGE: [b"GET / HTTP/1.1\r\n", b"GET /?text HTTP/1.1\r\n\r\n", b"HEAD /sld_mae.jpg HTTP/1.1\r\n\r\n",
                b'Referer: /\r\nIf-None-Match: "1"\r\n', b"Authorization: Basic OjE=\r\n\r\n", 1300 * b"x"],
         SPEECH: ["DdeServerConv1\nDdeServerItem1\n認識文\0".encode("cp932")]}


class Monkey:
    def __init__(self, pc, chance):
        self.pc, self.chance = pc, chance
        self.done = collections.deque(maxlen=150)
        self.pressed = collections.Counter()  # by window

    def open_everything(self):
        pc = self.pc
        pc.press("Ctrl+e")  # from the main window alone
        for page, buttons in WINDOW_BUTTONS.items():
            for button in buttons:
                pc.click(page, window=MAIN)
                pc.click(button, window=MAIN)
        for key in WINDOW_KEYS:
            pc.press(key)

    def play(self):
        """Goes at one of the windows; at one that waits for an answer, if there is any."""
        windows = self.pc.windows()
        windows = [window for window in windows if window.asks] or windows
        weights = [5 if window.name.startswith(MAIN) else 1 for window in windows]  # it has many pages
        window = self.chance.choices(windows, weights)[0]
        title = window.name
        self.done.append(title)
        self.pc.desktop.bring_forward(title, self.pc.process.pid)
        try:
            controls = self.pc.all_controls(title)
        except LookupError:  # some can't be read, for as long as the window stands
            controls = []
        for _ in range(30):
            self.act(controls)
            self.pressed[title] += 1
            yield
        if window.asks:
            self.pc.desktop.bring_forward(title, self.pc.process.pid)  # a search leaves the others usable
            self.press(self.chance.choice(["Return", "Escape", "Escape"]))

    def act(self, controls):
        kind = self.chance.random()
        if kind < 0.1 or not controls:
            self.click(self.chance.randrange(WIDTH), self.chance.randrange(HEIGHT))
        elif kind < 0.7:
            control = self.chance.choice(controls)
            x, y, width, height = control.box
            self.click(x + min(width // 2, self.chance.randrange(5, 40)), y + height // 2, control.name)
        elif kind < 0.85:
            text = self.chance.choice(TEXTS)
            self.done.append(text)
            self.pc.type(text)
        else:
            self.press(self.chance.choice(KEYS))

    def click(self, x, y, name=""):
        button = self.chance.choice([1, 1, 1, 1, 1, 1, 2, 3, 4, 5])
        self.done.append((x, y, button, name))
        self.pc.desktop.click(x, y, button)

    def press(self, keys):
        self.done.append(keys)
        self.pc.press(keys)


class Stranger:
    """Has heard what the PCs say to one another, and says it again in their names, with mistakes."""

    def __init__(self, pc, network, receivers, speech, chance):
        self.network, self.receivers, self.chance = network, receivers, chance
        self.number = pc.number
        self.heard = {port: collections.deque(texts, maxlen=200) for port, texts in KNOWN.items()}
        self.process = subprocess.Popen(["ip", "netns", "exec", pc.space, sys.executable, "-B", __file__, speech],
                                        stdin=subprocess.PIPE, text=True)

    def listen(self):
        for datagram in self.network.take():
            if datagram.sender != self.number:
                self.heard.setdefault(datagram.port, collections.deque(maxlen=200)).append(datagram.bytes)

    def disturb(self):
        port = self.chance.choice(list(self.heard))
        text = self.chance.choice(self.heard[port])
        for _ in range(self.chance.randrange(3)):
            start = self.chance.randrange(len(text) + 1)
            text = text[:start] + self.chance.choice(MISTAKES) + text[start + self.chance.randrange(8):]
        sender = address_of(self.chance.randrange(1, 7))  # members, the visitor itself, PCs that aren't there
        receiver = address_of(self.chance.choice(self.receivers).number)
        self.say(sender, receiver, port, text[:1400])

    def say(self, sender, receiver, port, text):
        print(sender, receiver, port, text.hex() or "00", file=self.process.stdin, flush=True)


def join(pc):
    pc.use_all_functions()
    pc.find_members()


def end(pc):
    """Ends the program by the keyboard, whatever the monkeys have left there."""
    def has_ended():
        try:
            windows = pc.windows()
        except LookupError:
            windows = []
        if pc.process.poll() is not None:
            return True
        if questions := [window for window in windows if window.asks]:
            pc.desktop.bring_forward(questions[0].name, pc.process.pid)  # a search leaves the others usable
            pc.press("Escape")
        else:
            for window in windows:
                if window.name.startswith(MAIN) or not window.name:
                    pc.desktop.bring_forward(window.name, pc.process.pid)
            pc.press("Alt+F4")
        time.sleep(0.5)
        return False

    patience = time.monotonic() + 60
    while not has_ended():
        assert time.monotonic() < patience, f"{pc.name} can't be closed: {[(w.name, w.role) for w in pc.windows()]}"
    assert pc.process.returncode == 0, f"{pc.name} ended with {pc.process.returncode}"


def lock_the_rest(lab):
    """They will find the dialogs for files too. Only programs that start later are kept from them."""
    pictures = lab.program.parent / "lab"
    pictures.mkdir(exist_ok=True)
    shell(f"mount --bind {pictures} {pictures} && for place in / /dev /dev/shm /proc $(findmnt --real -rno TARGET);"
          f" do [ $place = {pictures} ] || mount -o remount,bind,ro $place || exit; done")


def run(lab):
    chance = random.Random(os.environ.get("VARNEL_SEED", "1"))
    one, two, hall, visitor = lab.pcs("one", "two", "hall", "visitor")
    phone = Phone(visitor)
    lock_the_rest(lab)
    lab.start(one, two, hall)
    for pc in (one, two, hall):
        join(pc)
    one.pair_with("hall")
    monkeys = [Monkey(pc, chance) for pc in (one, two)]
    for monkey in monkeys:
        monkey.open_everything()

    hall.on_page("表示3", "Script使用", "待たせる", "送信開始")
    stranger = Stranger(visitor, lab.network, [one, two, hall], f"{hall.folder}/{lab.program.name}.socket", chance)
    phone.open(f"http://{address_of(hall.number)}/")
    crowd = subprocess.Popen(["ip", "netns", "exec", visitor.space, sys.executable, "-B", phones.__file__,
                              address_of(hall.number)])
    finished = time.monotonic() + 60 * float(os.environ.get("VARNEL_MINUTES", "5"))
    while time.monotonic() < finished:
        stranger.listen()
        for monkey in monkeys:
            try:
                for _ in monkey.play():
                    for _ in range(3):
                        stranger.disturb()
                    time.sleep(0.02)
            except LookupError:  # the window or the program is gone
                pass
            if monkey.pc.process.poll() == 0:  # they have found out how to end it
                lab.start(monkey.pc)
                join(monkey.pc)
                monkey.open_everything()
            try:
                monkey.pc.wait(lambda pc=monkey.pc: pc.windows(), "it answers", 30)
            except AssertionError:
                if monkey.pc.process.poll() != 0:  # else they have just ended it
                    print(f"{monkey.pc.name} did last:", *monkey.done, sep="\n")
                    raise
        asked = [window.name for window in hall.wait(hall.windows, "the hall's PC answers") if window.asks]
        assert not asked, f"The hall's PC asks: {asked}"
    stranger.say(address_of(one.number), address_of(hall.number), 6711, "字幕は続きます。".encode("cp932"))
    hall.wait(lambda: "字幕は続きます。" in "".join(hall.display()), "its display shows the next caption")
    lab.figure("the hall's PC takes", hall.memory(), "MB")
    crowd.kill()
    for monkey in monkeys:
        print(monkey.pc.name, "pressed:", dict(monkey.pressed), flush=True)
    fewer, more = sorted(monkey.pressed.total() for monkey in monkeys)
    assert fewer > more / 3, "a monkey was stuck"
    for pc in (one, two, hall):
        end(pc)


def disturb(speech):
    """Runs on the stranger's PC."""
    cable = socket.socket(socket.AF_INET, socket.SOCK_RAW, socket.IPPROTO_RAW)
    streams = {PAGE: collections.deque(maxlen=900), SPEECH: collections.deque(maxlen=20)}  # the oldest is cut off
    for line in sys.stdin:
        claimed, target, port, data = line.split()
        port, text = int(port), bytes.fromhex(data)
        if port not in streams:
            cable.sendto(forge(claimed, target, port, text), (target, 0))
            continue
        try:
            if random.random() < 0.5 or not streams[port]:
                stream = socket.socket(socket.AF_INET if port == PAGE else socket.AF_UNIX)
                stream.settimeout(0.1)
                stream.connect((target, port) if port == PAGE else speech)
                streams[port].append(stream)
            random.choice(streams[port]).send(text)  # behind whatever was half said there
        except OSError:  # nobody listens, or not to this one any more
            pass


if __name__ == "__main__":
    disturb(*sys.argv[1:])
