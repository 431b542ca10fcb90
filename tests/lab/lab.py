"""PCs on a network of their own, and the hands and eyes of the people who use them."""

import os
import pathlib
import re
import subprocess
import sys
import threading
import time

from desktop import Desktop
from network import HOUSEHOLD, INTERNET, VENUE, Network, address_of, mac_of
from reader import Reader

HOME = pathlib.Path("/run")  # inside the lab: empty, and gone with it
RADIO = "wlan0"
PICTURES = os.environ.get("LAB_PICTURES")  # a folder for pictures of what people see


def shell(command):
    subprocess.run(command, shell=True, check=True)


class PC:
    """One copy of the program and the PC that it runs on."""

    def __init__(self, lab, name, number, beside=None, desktop=Desktop):
        self.lab, self.name, self.number = lab, name, number
        self.space = f"pc{number}"
        if beside:
            self.folder, self.desktop = beside.folder, beside.desktop
        else:
            self.folder = HOME / name
            self.folder.mkdir(mode=0o700)
            self.desktop = desktop(number, self.folder)
            # Programs find their files beside themselves.
            (self.folder / lab.program.name).write_bytes(lab.program.read_bytes())
            (self.folder / lab.program.name).chmod(0o755)
        self.process = self._reader = None
        self._last_click = None, 0
        self.scale = 1  # 2 where letters are twice as large as usual

    # The program

    def start(self):
        """Starts the program; "ready" tells when it can be used."""
        environment = dict(
            os.environ, DISPLAY=self.desktop.name, HOME=str(self.folder), XDG_RUNTIME_DIR=str(self.folder),
            DBUS_SESSION_BUS_ADDRESS=self.lab.session, QT_LINUX_ACCESSIBILITY_ALWAYS_ON="1",
            QT_SCALE_FACTOR=str(self.scale),
            LANG="C.UTF-8", ASAN_OPTIONS="detect_leaks=0")
        command = ["ip", "netns", "exec", self.space, "unshare", "--uts", "sh", "-c",
                   'hostname "$0"; exec "$1"', self.name, str(self.folder / self.lab.program.name)]
        self.process = subprocess.Popen(command, env=environment, cwd=self.folder,
                                        stdout=open(self.folder / "program.log", "a"), stderr=subprocess.STDOUT)
        self._reader = Reader(self.lab.session, self.process.pid, self.scale, self.desktop.corners)

    def ready(self):
        self.wait(lambda: self.controls("○", window="８人モニター"), "the windows take their places")

    def kill(self):
        self.process.kill()
        self.process.wait()

    def second_copy(self, name):
        """Another copy of the program on this PC, not started yet."""
        return PC(self.lab, name, self.number, beside=self)

    def close(self):
        """Ends the program as its user does; returns the files that it left, by name."""
        before = set(self.folder.iterdir())
        self.click_box(self.controls("表示・入力", "page tab")[0])
        self.press("Alt+F4")
        self.process.wait(60)
        return {file.name: file.read_bytes().decode("cp932")
                for file in set(self.folder.iterdir()) - before}

    def memory(self):
        """What the program takes now (MB)."""
        status = pathlib.Path(f"/proc/{self.process.pid}/status").read_text()
        return int(re.search(r"VmRSS:\s*(\d+)", status)[1]) / 1024

    # Its cable. Like other desktops, the PC gives its address back when it is pulled.

    def plug_in(self, adapter="eth0", network=VENUE):
        number, metric = (self.number, 100) if adapter != RADIO else (self.number + 100, 600)
        shell(f"ip -n {self.space} link set {adapter} up"
              f" && ip -n {self.space} address add {address_of(number, network)}/24 broadcast +"
              f"    metric {metric} dev {adapter}"
              f" && until ip -n {self.space} -o link show {adapter} | grep -q 'state UP'; do sleep 0.02; done")

    def pull_cable(self, adapter="eth0"):
        shell(f"ip -n {self.space} address flush dev {adapter} && ip -n {self.space} link set {adapter} down")

    # Hands

    def type(self, text):
        return self.desktop.type(text)

    def press(self, keys):
        return self.desktop.press(keys)

    def click(self, name, which=0, window=None):
        """Clicks a control by what stands on it."""
        found = self.wait(lambda: self.controls(name, window=window, least=which + 1)[which:],
                          f"“{name}” can be seen")
        self.click_box(found[0])

    def click_box(self, control):
        while control.box != (time.sleep(0.05), control.box)[1]:  # it is still taking its place
            pass
        self._scroll_to(control)
        x, y, width, height = control.box
        # A check box is as wide as its place, but takes clicks only on its text; a tab can be half hidden.
        x, y = max(x, control.view()[0]) + min(width // 2, 12), y + height // 2
        window = self._uncover(control, x, y)
        is_box = control.role == "text"  # asked now: a click can end a dialog
        place, when = self._last_click
        if place == (x, y):  # at once, it would be a double click
            time.sleep(max(0, when + 0.5 - time.monotonic()))
        self.desktop.click(x, y)
        self._last_click = (x, y), time.monotonic()
        # The desktop looks at a click before the window gets it; keys would overtake it.
        for _ in range(20):
            time.sleep(0.1)
            if self.desktop.has_keys(*window) and (not is_box or control.has_keys):
                return

    def _uncover(self, control, x, y):
        """Brings the control's window forward if another one covers that place; returns its title and owner."""
        window = control.window.name, self.process.pid
        if not self.desktop.would_hit(x, y, *window):
            self.desktop.bring_forward(*window)
            self.wait(lambda: self.desktop.would_hit(x, y, *window), f"“{window[0]}” comes forward")
        return window

    def _scroll_to(self, control):
        left, top, right, bottom = control.view()
        self._uncover(control, (left + right) // 2, (top + bottom) // 2)
        is_tab, window = control.role == "page tab", control.window.name
        for _ in range(100):
            x, y, width, height = control.box
            left, top, right, bottom = control.view()  # a group of boxes shows more and more of itself
            arrows = self.controls("左へスクロール", window=window, least=0) if is_tab else []
            edge = min([arrow.box[0] for arrow in arrows if arrow.box[0] > left] + [right])
            if is_tab and not left - width + 24 < x < edge - 12:  # behind the arrows at the end of the row
                for arrow in self.controls("左へスクロール" if x < left else "右へスクロール", window=window):
                    self.desktop.click(arrow.box[0] + 5, arrow.box[1] + 5)
            elif not top + 2 < y + height / 2 < bottom - 2:
                self.desktop.click((left + right) / 2, (top + bottom) / 2, 4 if y < top else 5)
            else:
                return
            time.sleep(0.05)
        raise AssertionError(f"{self.name}: “{control.name}” can't be scrolled into view")

    def on_page(self, page, *names):
        """Clicks controls on a page of the main window and goes back to the captions."""
        for name in (page, *names, "表示・入力"):
            self.click(name)

    def fill(self, label, text, window="Varnel"):
        """Types into the box to the right of a label."""
        def beside():
            x, y, _, height = self.controls(label, "label", window)[0].box
            return min((box for box in self._reader.boxes(window)
                        if box.box[0] > x and box.box[1] < y + height / 2 < box.box[1] + box.box[3]),
                       key=lambda box: box.box[0], default=None)

        self.click_box(self.wait(beside, f"a box stands beside “{label}”"))  # the window may still be growing
        self.press("Ctrl+a")
        self.type(text)

    def use_all_functions(self):
        self.on_page("選択", "上級者用（全機能）")

    def scroll_fast(self):
        """So that the display keeps up with captions that come thick and fast."""
        self.click("表示2")
        self.fill("移動量", "30")
        self.click("表示・入力")

    def show_only_captions(self):
        """As in a hall: they fill the screen."""
        self.on_page("表示1", "表示用")
        self.press("F1")

    def find_members(self):
        self.on_page("ﾊﾟｰﾄﾅ", "メンバーを探す")

    def pair_with(self, name):
        """Presses the button in the member's row of the member monitor."""
        monitor = "８人モニター"
        row = self.wait(lambda: [box for box in self._reader.boxes(monitor) if box.text == name],
                        f"“{name}” is a member")[0]
        buttons = [button for slot in range(1, 9) for button in self.controls(f"な{slot}", window=monitor)]
        self.click_box(min(buttons, key=lambda button: abs(button.box[1] - row.box[1])))
        self.click("入力部")

    # Files beside the program

    def write(self, name, lines):
        (self.folder / name).write_bytes("".join(line + "\r\n" for line in lines).encode("cp932"))

    def read(self, name):
        return (self.folder / name).read_bytes().decode("cp932").split("\r\n")[:-1]

    def load(self, name, window, file, dialog="開く"):
        """Presses the button of that name, which asks for a file, and chooses it."""
        button = self.wait(lambda: self.controls(name, "push button", window), f"“{name}” can be seen")[0]
        self.click_box(button)
        self.choose_file(file, dialog)
        self.wait(lambda: self.desktop.has_keys(button.window.name, self.process.pid), "the file is chosen")

    def choose_file(self, file, dialog="開く"):
        self.wait(lambda: self.desktop.has_keys(dialog, self.process.pid), "the dialog for files is there")
        self.press("Ctrl+a")
        self.type(f"{self.folder}/{file}\n")

    def save(self, name, window, file):
        """The same for a button that saves."""
        self.load(name, window, file, "名前を付けて保存")

    # Eyes

    def controls(self, name, role=None, window=None, least=1):
        return self._reader.find(name, role, window, least)

    def windows(self):
        return self._reader.windows()

    def all_controls(self, window):
        return self._reader.all(window)

    def text(self, name, which=0, window=None):
        """What stands in a box."""
        return self.controls(name, window=window)[which].text

    def display(self):
        """The lines that the audience sees."""
        return [line for line in self.text("表示部").split("\n") if line]

    def texts(self, window):
        """What stands in all boxes of a window, if it is there."""
        return "".join(box.text for box in self._reader.boxes(window))

    def notices(self):
        return self.texts("Varnelからのメッセージ")

    def picture(self):
        """The pixels of the display."""
        self.desktop.point(10000, 10000)  # the pointer would be in the picture
        return self.desktop.pixels(self.controls("表示部")[0].box)

    def save_picture(self, file):
        self.desktop.save(file)

    def sees_letters(self, name):
        """Whether dark letters stand in the picture of a light box: its text alone could lie out of sight."""
        pixels = self.desktop.pixels(self.controls(name)[0].box)
        return sum(green < 100 for green in pixels[1::4]) > 30

    def wait(self, condition, what, seconds=60):
        """Waits until the condition holds; returns what it gave."""
        end = time.monotonic() + seconds
        while True:
            if self.process.poll() is not None:
                raise AssertionError(f"{self.name}: the program has ended ({self.process.returncode}), before {what}")
            try:
                result = condition()
            except LookupError:
                result = None
            if result:
                return result
            if time.monotonic() > end:
                raise AssertionError(f"{self.name}: waited {seconds} s in vain until {what}")
            time.sleep(0.02)


class Audience:
    """Reads along on a display: all the text that it ever showed, in one piece."""

    def __init__(self, pc):
        self.name = pc.name
        self.text = ""
        self._display = Reader(pc.lab.session, pc.process.pid).find("表示部")[0]
        self._left = threading.Event()
        self._thread = threading.Thread(target=self._read, daemon=True)
        self._thread.start()

    def _read(self):
        while not self._left.wait(0.03):
            self.take(self._display.text)

    def take(self, rows):
        """The rows on the display follow on from what was read, unless it ran away from the reader."""
        seen = rows.replace("\n", "").rstrip("◆■")
        start = max(0, len(self.text) - len(seen))
        while not seen.startswith(self.text[start:]):
            start += 1
        if start == len(self.text) and self.text:
            self.text += "…"
        self.text = self.text[:start] + seen

    def leave(self):
        self._left.set()
        self._thread.join()
        return self.text


def save(screen, name):
    """Of a PC or a phone, for whoever wants to look at it."""
    if PICTURES:
        screen.save_picture(f"{PICTURES}/{name}.png")


def changes(boxes, since, seconds):
    """After how many milliseconds each box (PC, place on its screen) first looks different."""
    before = [pc.desktop.pixels(place) for pc, place in boxes]
    since = since()
    after = {}
    while len(after) < len(boxes) and time.monotonic() < since + seconds:
        for index, (pc, place) in enumerate(boxes):
            if index not in after and pc.desktop.pixels(place) != before[index]:
                after[index] = 1000 * (time.monotonic() - since)
        time.sleep(0.0002)
    assert len(after) == len(boxes), "a picture stood still"
    return [after[index] for index in range(len(boxes))]


class Lab:
    def __init__(self, program):
        self.program = pathlib.Path(program).resolve()
        self.session = f"unix:path={HOME}/session"
        self.all = []
        log = open(HOME / "session.log", "w")
        environment = dict(os.environ, DBUS_SESSION_BUS_ADDRESS=self.session, XDG_RUNTIME_DIR=str(HOME))
        environment.pop("DISPLAY", None)
        subprocess.Popen(["dbus-daemon", "--session", "--nofork", "--address=" + self.session], stderr=log)
        while not (HOME / "session").exists():
            time.sleep(0.01)
        subprocess.Popen(["/usr/libexec/at-spi-bus-launcher", "--launch-immediately"], env=environment,
                         stdout=log, stderr=log)

    def pcs(self, *names, on_radio=(), desktop=Desktop, desktops={}):
        """PCs on one network, each under its host name. Some are there by cable and by radio, or have a desktop
        of their own."""
        for number in range(1, len(names) + 1):
            space = f"pc{number}"
            shell(f"ip netns add {space} && ip -n {space} link set lo up"
                  f" && ip netns exec {space} sysctl -qw net.ipv6.conf.all.disable_ipv6=1")
        self.all = [PC(self, name, number, desktop=desktops.get(name, desktop))
                    for number, name in enumerate(names, 1)]
        self.network = self._connect(self.all, "eth0", VENUE, on_radio=[pc for pc in self.all if pc.name in on_radio])
        return self.all

    def internet(self, *pcs, behind_routers=()):
        """Another network, between these PCs: each has one more adapter there. Some stand behind a router of
        their own, which has the address that the others know."""
        switch = self._connect(pcs, "eth1", INTERNET, behind_routers)
        for pc in behind_routers:
            router = address_of(254, HOUSEHOLD)
            shell(f"ip -n {pc.space} neigh replace {router} lladdr {mac_of(254)} dev eth1"
                  f" && ip -n {pc.space} route add {INTERNET}.0/24 via {router}")
            for other in set(pcs) - set(behind_routers):
                shell(f"ip -n {other.space} neigh replace {address_of(pc.number, INTERNET)}"
                      f"    lladdr {mac_of(pc.number)} dev eth1")
        return switch

    def _connect(self, pcs, adapter, network, behind_routers=(), on_radio=()):
        ends = [(pc, RADIO, pc.number + 100) for pc in on_radio] + [(pc, adapter, pc.number) for pc in pcs]
        cables = {number: f"{adapter}pc{number}" for _, adapter, number in ends}
        for pc, adapter, number in ends:
            cable = cables[number]
            shell(f"ip link add {cable} type veth"
                  f"    peer name {adapter} netns {pc.space} address {mac_of(number)}"
                  f" && sysctl -qw net.ipv6.conf.{cable}.disable_ipv6=1"
                  f" && ip link set {cable} up")
        switch = Network(cables, [pc.number for pc in behind_routers])
        for pc, adapter, _ in ends:
            pc.plug_in(adapter, HOUSEHOLD if pc in behind_routers else network)
        return switch

    def start(self, *pcs):
        """Starts the program on these PCs, or on all."""
        for pc in pcs or self.all:
            pc.start()
        for pc in pcs or self.all:
            pc.ready()

    def see(self, *lines, on=None, only=False):
        """Waits until all displays, or those of some PCs, end with these lines or show only them."""
        pcs, displays = on or self.all, {}

        def agree():
            displays.update({pc.name: pc.display()[0 if only else -len(lines):] for pc in pcs})
            return all(shown == list(lines) for shown in displays.values())

        try:
            pcs[0].wait(agree, "the displays agree")
        except AssertionError:
            raise AssertionError("\n".join([f"expected: {list(lines)}"] + [
                f"{name}: {shown}" for name, shown in displays.items()])) from None

    def see_the_same(self, on=None):
        """Waits until all displays, or those of some PCs, look the same, to the pixel."""
        pcs = on or self.all
        pcs[0].wait(lambda: len({pc.picture() for pc in pcs}) == 1, "all displays look the same")

    def figure(self, name, value, unit):
        print(f"{name:<50} {value:>10.4g} {unit}", flush=True)

    def keep_pictures(self, scenario):
        folder = self.program.parent / "lab"
        folder.mkdir(exist_ok=True)
        for pc in self.all:
            pc.save_picture(folder / f"{scenario}-{pc.name}.png")
            log = pc.folder / "program.log"
            said = log.read_text(errors="replace") if log.exists() else ""
            if said.strip():
                print(f"{pc.name} said:\n{said[-20000:]}", file=sys.stderr)
        print(f"Pictures of the screens: {folder}/{scenario}-*.png", file=sys.stderr)
