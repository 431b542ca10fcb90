"""The desktop of a laptop with a socket for a projector. Its own screen is the primary one."""

import pathlib
import subprocess
import time

from Xlib import X

from desktop import HEIGHT, WIDTH, Desktop

PROJECTOR = 1920, 1080
SCREENS = [(WIDTH, HEIGHT), PROJECTOR, PROJECTOR, (1366, 768)]  # by their sockets
SETUP = """Section "Device"
    Identifier "card"
    Driver "dummy"
    VideoRam 64000
EndSection
Section "ServerFlags"
    Option "AutoAddDevices" "false"
    Option "AutoAddGPU" "false"
EndSection
"""
# Where the laptop's screen and the projector begin.
SIDES = {"right": ((0, 0), (WIDTH, 0)), "left": ((PROJECTOR[0], 0), (0, 0)),
         "above": ((0, PROJECTOR[1]), (0, 0)), "mirrored": ((0, 0), (0, 0))}


class Laptop(Desktop):
    """"screen" and "projector" are boxes (x, y, width, height)."""

    def __init__(self, number, folder):
        super().__init__(number, folder)
        manager = self._x.intern_atom("_NET_SUPPORTING_WM_CHECK")
        while not self._x.screen().root.get_full_property(manager, X.AnyPropertyType):
            time.sleep(0.01)
        self.unplug()  # GNOME's window manager begins with all screens on

    def _server(self):
        setup = pathlib.Path(self._folder, "xorg.conf")
        setup.write_text(SETUP)
        return ["/usr/lib/xorg/Xorg", "-config", str(setup),
                "-logfile", f"{self._folder}/xorg.log", "-noreset"]

    def _switch_on(self):
        for output, (width, height) in enumerate(SCREENS):
            self._xrandr(f"--newmode mode{output} 100 {f'{width} ' * 4} {f'{height} ' * 4}")
            self._xrandr(f"--addmode DUMMY{output} mode{output}")
            self._xrandr(f"--output DUMMY{output} --mode mode{output}")
        self._xrandr("--query")  # sockets that were used once count as connected from now on
        self.projector = 0, 0, *PROJECTOR
        self.unplug()

    def _xrandr(self, arguments):
        subprocess.run(["xrandr", "--display", self.name, *arguments.split()], check=True, stdout=subprocess.DEVNULL)

    def _arrange(self, corner, projector):
        self.screen = (*corner, WIDTH, HEIGHT)
        self._xrandr(f"--output DUMMY0 --primary --mode mode0 --pos {corner[0]}x{corner[1]} {projector}")

    def plug_in(self, side, socket=1):
        corner, (x, y) = SIDES[side]
        self.projector = (x, y, *SCREENS[socket])
        self._arrange(corner, f"--output DUMMY{socket} --mode mode{socket} --pos {x}x{y}")

    def corners(self):
        return [self.screen[:2], self.projector[:2]]

    def unplug(self):
        self._arrange((0, 0), "".join(f"--output DUMMY{socket} --off " for socket in range(1, len(SCREENS))))

    def _all(self):
        root = self._x.screen().root.get_geometry()
        return 0, 0, root.width, root.height

    def pixels(self, box=None):
        return self._x.screen().root.get_image(*(box or self._all()), X.ZPixmap, 0xffffffff).data

    def save(self, file, box=None):
        super().save(file, box or self._all())
