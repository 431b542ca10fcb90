"""What a screen reader is told about a program: where its controls stand and what they say."""

from dbus.bus import BusConnection
from dbus.exceptions import DBusException

ROOT = "/org/a11y/atspi/accessible/root"
ACCESSIBLE, COMPONENT, TEXT = (f"org.a11y.atspi.{part}" for part in ("Accessible", "Component", "Text"))
FOCUSED, SHOWING = 12, 25  # bits of a control's state


class Control:
    def __init__(self, reader, path, parents):
        self._reader, self._path, self._parents = reader, path, parents

    def _property(self, name):
        return self._reader.ask(self._path, "Get", ACCESSIBLE, name, interface="org.freedesktop.DBus.Properties")

    @property
    def name(self):
        return self._property("Name").strip()

    def _is(self, bit):
        return bool(self._reader.ask(self._path, "GetState")[0] >> bit & 1)

    @property
    def showing(self):
        return self._is(SHOWING)

    @property
    def asks(self):
        """Whether this window waits for an answer before the others can be used."""
        return self.role in ("dialog", "alert message")

    @property
    def has_keys(self):
        return self._is(FOCUSED)

    @property
    def role(self):
        return self._reader.ask(self._path, "GetRoleName")

    @property
    def text(self):
        """What stands in the box, or what it shows."""
        if self.role == "text":
            return self._reader.ask(self._path, "GetText", 0, -1, interface=TEXT)
        return self._property("Description")

    @property
    def box(self):
        """On the screen: x, y, width, height."""
        return self._reader.extents(self._path)

    @property
    def window(self):
        return Control(self._reader, self._parents[0], []) if self._parents else self

    def view(self):
        """The part of the screen in which the control can be seen, when it is scrolled there."""
        left, top, right, bottom = 0, 0, 10000, 10000
        for parent in self._parents:
            x, y, width, height = self._reader.extents(parent)
            inner = max(left, x), max(top, y), min(right, x + width), min(bottom, y + height)
            if inner[0] < inner[2] and inner[1] < inner[3]:  # else it is scrolled out of sight itself
                left, top, right, bottom = inner
        return left, top, right, bottom

    def children(self):
        parents = self._parents + [self._path] if self._path != ROOT else []
        return [Control(self._reader, path, parents)
                for _, path in self._reader.ask(self._path, "GetChildren")]


class Reader:
    """Reads one program, by its process id. Its pixels can be several on the screen, counted from the corner of each."""

    def __init__(self, session, pid, scale=1, corners=lambda: [(0, 0)]):
        address = BusConnection(session).call_blocking("org.a11y.Bus", "/org/a11y/bus", "org.a11y.Bus",
                                                       "GetAddress", "", ())
        self._bus = BusConnection(address)
        self._pid = pid
        self._scale, self._corners = scale, corners
        self._program = None
        self._known = {}  # name: controls that were seen under it

    def _find_program(self):
        for name in self._bus.list_names():
            if name.startswith(":") and self._call("org.freedesktop.DBus", "/", "org.freedesktop.DBus",
                                                   "GetConnectionUnixProcessID", name) == self._pid:
                return name
        raise LookupError("the program has not told of itself yet")

    def ask(self, path, method, *arguments, interface=ACCESSIBLE):
        self._program = self._program or self._find_program()
        return self._call(self._program, path, interface, method, *arguments)

    def extents(self, path):
        x, y, width, height = self.ask(path, "GetExtents", 0, interface=COMPONENT)
        left, top = max((corner for corner in self._corners() if corner[0] <= x and corner[1] <= y), default=(0, 0))
        return tuple(round(side) for side in (left + (x - left) * self._scale, top + (y - top) * self._scale,
                                              width * self._scale, height * self._scale))

    def _call(self, program, path, interface, method, *arguments):
        signature = "".join("i" if isinstance(argument, int) else "s" for argument in arguments)
        try:
            return self._bus.call_blocking(program, path, interface, method, signature, arguments, timeout=30)
        except DBusException as gone:  # a window that closed meanwhile, a program that is not ready
            raise LookupError(str(gone)) from gone

    def find(self, name, role=None, window=None, least=1):
        """All controls of that name that can be seen now. They are remembered: the program is only searched
        anew when fewer than expected are where they were."""
        def fits(control):
            if control.name != name or not control.showing:
                return False
            if control.role != role if role else control.role == "page tab list":  # called like its current tab
                return False
            return window is None or control.window.name.startswith(window)

        try:
            found = [control for control in self._known.get(name, []) if fits(control)]
        except LookupError:  # one is gone, with its dialog
            found = []
        if len(found) < least:
            self._known = {}
            for control in self._walk():
                self._known.setdefault(control.name, []).append(control)
            found = [control for control in self._known.get(name, []) if fits(control)]
        return found

    def boxes(self, window):
        """All boxes for text that can be seen in a window."""
        return [control for control in self.all(window) if control.role == "text"]

    def windows(self):
        return [window for window in Control(self, ROOT, []).children() if window.showing]

    def all(self, window):
        """All controls that can be seen in a window."""
        return list(self._walk(window))

    def _walk(self, window=None):
        rest = [top for top in Control(self, ROOT, []).children()
                if window is None or top.name.startswith(window)][::-1]
        while rest:
            control = rest.pop()
            if control.showing:
                yield control
                rest.extend(reversed(control.children()))
