"""The desktop of one PC: keys and mouse as the system sends them, and the picture that the screen shows."""

import mmap
import os
import signal
import struct
import subprocess
import threading
import time
import zlib

from Xlib import X, XK, Xatom
from Xlib.display import Display
from Xlib.error import BadWindow
from Xlib.ext import xtest
from Xlib.protocol.event import ClientMessage
from Xlib.Xutil import IconicState, InputHint, USPosition

WIDTH, HEIGHT = map(int, os.environ.get("LAB_SCREEN", "1280x800").split("x"))
PANEL = b"\xff\0\xff"
WINDOW_MANAGER = os.environ.get("LAB_DESKTOP", "openbox").split()


class Desktop:
    manager = WINDOW_MANAGER

    def __init__(self, number, folder):
        self.name, self._folder = f":{number}", folder
        ready, tell_ready = os.pipe()
        log = open(f"{folder}/desktop.log", "w")
        subprocess.Popen([*self._server(), self.name, "-nolock", "-nolisten", "tcp", "-displayfd", str(tell_ready)],
                         pass_fds=[tell_ready], stdout=log, stderr=log)
        os.close(tell_ready)
        with open(ready) as line:
            if not line.readline():
                raise RuntimeError("no screen: " + open(log.name).read())
        self._x = Display(self.name)
        self._switch_on()
        # Without a graphics card, GNOME's would leave parts of old pictures on the screen.
        environment = dict(os.environ, DISPLAY=self.name, HOME=folder, XDG_CACHE_HOME=folder,
                           CLUTTER_PAINT="disable-clipped-redraws")
        self._manager = subprocess.Popen(self.manager, env=environment, stdout=log, stderr=log)

        # A key that a busy system lets go too late would type twice.
        self._x.change_keyboard_control(auto_repeat_mode=X.AutoRepeatModeOff)
        self._keys = {}  # character: (key code, with Shift)
        self._last_key = None
        self._read_keyboard()

    def _server(self):
        os.mkdir(f"{self._folder}/screen")
        return ["Xvfb", "-screen", "0", f"{WIDTH}x{HEIGHT}x24", "-fbdir", f"{self._folder}/screen"]

    def _switch_on(self):
        # The server keeps the screen in a file: a header, a table of colours, the pixels.
        with open(f"{self._folder}/screen/Xvfb_screen0", "rb") as file:
            self._memory = mmap.mmap(file.fileno(), 0, prot=mmap.PROT_READ)
        header = struct.unpack_from(">25I", self._memory)
        self._row, self._pixels = header[12], header[0] + 12 * header[19]

    def corners(self):
        """Where its screens begin."""
        return [(0, 0)]

    def pause(self, seconds):
        """The window manager is busy meanwhile, as on a slow PC."""
        self._manager.send_signal(signal.SIGSTOP)
        threading.Timer(seconds, self._manager.send_signal, [signal.SIGCONT]).start()

    # Keys

    def _read_keyboard(self):
        first, last = self._x.display.info.min_keycode, self._x.display.info.max_keycode
        self._free = []
        for code, symbols in enumerate(self._x.get_keyboard_mapping(first, last - first + 1), first):
            if not any(symbols):
                self._free.append(code)
            for shift, symbol in enumerate(symbols[:2]):
                if symbol:
                    self._keys.setdefault(symbol, (code, shift))
        self._shift = self._x.keysym_to_keycode(XK.XK_Shift_L)

    def _key_for(self, character):
        """The keyboard learns the characters that it needs: one key each, kept for good, because
        programs look a key up later than it is pressed."""
        symbol = ord(character) if ord(character) < 0x100 else 0x1000000 + ord(character)
        if symbol not in self._keys:
            if not self._free:
                raise RuntimeError("The texts of this scenario need more characters than the keyboard has.")
            code = self._free.pop(0)
            self._x.change_keyboard_mapping(code, [[symbol, symbol]])
            self._keys[symbol] = (code, False)
        return self._keys[symbol]

    def type(self, text):
        """Types as fast as the system takes it; "\\n" is the Enter key. Returns when the last key was hit."""
        keys = [self._keys[XK.XK_Return] if character == "\n" else self._key_for(character)
                for character in text]
        for code, shift in keys:
            now = time.monotonic()
            self._press([self._shift, code] if shift else [code])
        self._x.sync()
        return now

    def press(self, combination):
        """ "F9", "Shift+F11", "Escape" """
        names = {"Ctrl": "Control_L", "Shift": "Shift_L", "Alt": "Alt_L"}
        codes = [self._keys[XK.string_to_keysym(names.get(name, name))][0]
                 for name in combination.split("+")]
        self._press(codes)
        self._x.sync()

    def hold(self, name, seconds):
        """The key repeats meanwhile."""
        code = self._keys[XK.string_to_keysym(name)][0]
        self._x.change_keyboard_control(auto_repeat_mode=X.AutoRepeatModeOn)
        xtest.fake_input(self._x, X.KeyPress, code)
        xtest.fake_input(self._x, X.KeyRelease, code, time=int(1000 * seconds))
        self._x.change_keyboard_control(auto_repeat_mode=X.AutoRepeatModeOff)
        self._x.sync()

    def _press(self, codes):
        # A key that comes again in the same millisecond counts as held down.
        pause, self._last_key = 2 if codes[0] == self._last_key else 0, codes[0]
        for code in codes:
            xtest.fake_input(self._x, X.KeyPress, code, time=pause)
        for code in reversed(codes):
            xtest.fake_input(self._x, X.KeyRelease, code)

    # Mouse

    def point(self, x, y):
        xtest.fake_input(self._x, X.MotionNotify, x=int(x), y=int(y))
        self._x.sync()

    def click(self, x, y, button=1):
        self.point(x, y)
        xtest.fake_input(self._x, X.ButtonPress, button)
        xtest.fake_input(self._x, X.ButtonRelease, button)
        self._x.sync()

    def draw(self, *points):
        """Moves the mouse with its button held. Returns when the last point was reached."""
        self.point(*points[0])
        xtest.fake_input(self._x, X.ButtonPress, 1)
        self._x.sync()
        for point in points[1:]:
            now = time.monotonic()
            self.point(*point)
        xtest.fake_input(self._x, X.ButtonRelease, 1)
        self._x.sync()
        return now

    # Windows. Two copies of a program may have windows of the same title.

    def _is(self, window, title, pid):
        try:
            name = window.get_full_text_property(self._x.intern_atom("_NET_WM_NAME"))
            owner = window.get_full_property(self._x.intern_atom("_NET_WM_PID"), X.AnyPropertyType)
            state = not title and window.get_wm_state()
        except BadWindow:  # a dialog that has just gone
            return False
        # A minimised window tells a reader no title.
        is_meant = name and name.strip() == title or not title and state and state.state == IconicState
        return bool(is_meant and owner) and owner.value[0] == pid

    def would_hit(self, x, y, title, pid):
        """Whether a click there would meet that window."""
        root = window = self._x.screen().root
        while window != X.NONE:
            if self._is(window, title, pid):
                return True
            window = window.translate_coords(root, int(x), int(y)).child
        return False

    def has_keys(self, title, pid):
        """Whether the keys go to that window."""
        window = self._x.get_input_focus().focus
        try:
            while not isinstance(window, int) and window != self._x.screen().root:
                if self._is(window, title, pid):
                    return True
                window = window.query_tree().parent
        except BadWindow:  # a dialog that has just gone
            pass
        return False

    def bring_forward(self, title, pid):
        """What a click in the task bar does. A minimised question gives a reader its text for a title."""
        if not self._ask_for(title, pid, "_NET_ACTIVE_WINDOW", 2):
            self._ask_for("", pid, "_NET_ACTIVE_WINDOW", 2)

    def maximise(self, title, pid):
        """What the button in its frame does."""
        sides = [self._x.intern_atom(f"_NET_WM_STATE_MAXIMIZED_{side}") for side in ("HORZ", "VERT")]
        self._ask_for(title, pid, "_NET_WM_STATE", 1, *sides)

    def close(self, title, pid):
        """What the button in its frame does."""
        self._ask_for(title, pid, "_NET_CLOSE_WINDOW", 0)

    def minimise(self, title, pid):
        self._ask_for(title, pid, "WM_CHANGE_STATE", IconicState)

    def _ask_for(self, title, pid, what, *how):
        """Returns whether there is such a window."""
        root, data = self._x.screen().root, (32, [*how, 0, 0, 0, 0][:5])
        windows = root.get_full_property(self._x.intern_atom("_NET_CLIENT_LIST"), X.AnyPropertyType).value
        found = [window for window in (self._x.create_resource_object("window", id) for id in windows)
                 if self._is(window, title, pid)]
        for window in found:
            root.send_event(ClientMessage(window=window, client_type=self._x.intern_atom(what), data=data),
                            event_mask=X.SubstructureRedirectMask | X.SubstructureNotifyMask)
            self._x.sync()
        return bool(found)

    def open_program(self, title):
        """Another program's window, which takes the keys."""
        window = self._x.screen().root.create_window(0, 300, 300, 200, 0, X.CopyFromParent)
        for name, kind, size, value in (("_NET_WM_NAME", self._x.intern_atom("UTF8_STRING"), 8, title.encode()),
                                        ("_NET_WM_PID", Xatom.CARDINAL, 32, [os.getpid()])):
            window.change_property(self._x.intern_atom(name), kind, size, value)
        window.set_wm_hints(flags=InputHint, input=1)
        window.map()
        self._x.sync()

    # Many desktops keep a bar with a clock at the top of every screen.

    def add_panel(self, screen=(0, 0, WIDTH, HEIGHT)):
        x, y, width, _ = screen
        height = 30
        panel = self._x.screen().root.create_window(x, y, width, height, 0, X.CopyFromParent,
                                                    background_pixel=int.from_bytes(PANEL))
        for name, kind, values in (
                ("_NET_WM_WINDOW_TYPE", Xatom.ATOM, [self._x.intern_atom("_NET_WM_WINDOW_TYPE_DOCK")]),
                ("_NET_WM_STRUT_PARTIAL", Xatom.CARDINAL, [0, 0, y + height, 0, 0, 0, 0, 0, x, x + width - 1, 0, 0])):
            panel.change_property(self._x.intern_atom(name), kind, 32, values)
        panel.set_wm_normal_hints(flags=USPosition)  # some window managers would place it themselves
        panel.map()
        self._x.sync()

    def shows_panel(self, screen=(0, 0)):
        return self.pixels((*screen[:2], 1, 1))[:3] == PANEL

    # Picture

    def pixels(self, box=(0, 0, WIDTH, HEIGHT)):
        """The screen now, or a box (x, y, width, height) of it: four bytes a pixel."""
        x, y, width, height = box
        start = self._pixels + y * self._row + 4 * x
        if x == 0 and width == WIDTH:
            return self._memory[start:start + height * self._row]
        return b"".join(self._memory[start + i * self._row:start + i * self._row + 4 * width]
                        for i in range(height))

    def save(self, file, box=(0, 0, WIDTH, HEIGHT)):
        """Writes the picture as a PNG file."""
        width, height = box[2:]
        pixels = self.pixels(box)
        colours = bytearray(3 * width * height)
        colours[0::3], colours[1::3], colours[2::3] = pixels[2::4], pixels[1::4], pixels[0::4]
        rows = b"".join(b"\0" + colours[3 * width * i:3 * width * (i + 1)] for i in range(height))
        with open(file, "wb") as png:
            png.write(b"\x89PNG\r\n\x1a\n")
            for kind, data in ((b"IHDR", struct.pack(">IIBBBBB", width, height, 8, 2, 0, 0, 0)),
                               (b"IDAT", zlib.compress(rows, 1)), (b"IEND", b"")):
                png.write(struct.pack(">I", len(data)) + kind + data
                          + struct.pack(">I", zlib.crc32(kind + data)))


class Gnome(Desktop):
    """With GNOME's window manager, which shows windows a moment later than others."""
    manager = ["env", "NO_AT_BRIDGE=1", "dbus-run-session", "mutter", "--x11"]


class Xfce(Desktop):
    manager = ["env", "NO_AT_BRIDGE=1", "dbus-run-session", "xfwm4"]


class Kde(Desktop):
    manager = ["env", "NO_AT_BRIDGE=1", "dbus-run-session", "kwin_x11"]
