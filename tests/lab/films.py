"""Films with sound and Japanese names, and all that can happen to them. The hall's PC has a sound server and keeps the
program on its desktop; the others have no sound at all. Whatever becomes of a film, the captions go on and the next one
plays, and nothing of it outlives the program."""

import array
import os
import pathlib
import re
import signal
import subprocess
import time

from slides import WINDOW, load, make

FILMS = {"映画.avi": (255, 0, 0), "記録 100%.mp4": (0, 0, 255), "体操.mkv": (0, 255, 0)}  # red, green, blue
BROKEN = "壊れた.avi"
FIRST, SECOND, LAST = FILMS
PROGRAMME = [FIRST, SECOND, FIRST, SECOND, FIRST, SECOND, BROKEN, FIRST, LAST]
BROKE_OFF, NO_FILM = "動画を再生できなくなりました", "動画ではないファイル"


def bring_films(pc):
    for name, colour in FILMS.items():
        # The last one begins black.
        opening = "drawbox=t=fill:enable=lt(t\\,3)" if name == LAST else "null"
        make(pc.folder / name, f"color=0x{bytes(colour).hex()}:size=320x240:duration=120,{opening}",
             "-f", "lavfi", "-i", "sine=duration=120:sample_rate=16000", "-c:v", "mpeg4")
    film = (pc.folder / FIRST).read_bytes()
    (pc.folder / BROKEN).write_bytes(film[:film.index(b"movi") + 4].ljust(len(film), b"\0"))  # half copied


def move_to_desktop(pc):
    desktop = pc.folder / "デスクトップ"
    desktop.mkdir(mode=0o700)
    (pc.folder / pc.lab.program.name).rename(desktop / pc.lab.program.name)
    pc.folder = desktop


def shows(pc, film):
    """Whether a good part of its screen has the colour of that film."""
    pixels = pc.desktop.pixels()
    sample = zip(pixels[2::400], pixels[1::400], pixels[0::400])
    return sum(all(abs(a - b) < 40 for a, b in zip(pixel, FILMS[film])) for pixel in sample) > 200


def side_processes(pc):
    return [int(pid) for pid in subprocess.run(["pgrep", "-P", str(pc.process.pid)], capture_output=True).stdout.split()]


def runs(pid):
    try:
        return "zombie" not in pathlib.Path(f"/proc/{pid}/status").read_text()
    except OSError:
        return False


class SoundServer:
    """Its loudspeaker is a microphone too."""

    def __init__(self, pc):
        self.environment = dict(os.environ, HOME=str(pc.folder), XDG_RUNTIME_DIR=str(pc.folder))
        self.process = subprocess.Popen(
            ["pulseaudio", "-n", "--exit-idle-time=-1", "--use-pid-file=no", "-L", "module-null-sink norewinds=1",
             "-L", "module-native-protocol-unix"], env=self.environment, stderr=subprocess.DEVNULL)
        while subprocess.run(["pactl", "info"], env=self.environment, capture_output=True).returncode:
            assert self.process.poll() is None, "no sound server"
            time.sleep(0.1)

    def sounds(self):
        with subprocess.Popen(["parec", "--device=null.monitor", "--format=s16ne", "--latency-msec=50"],
                              env=self.environment, stdout=subprocess.PIPE) as microphone:
            heard = array.array("h", microphone.stdout.read(20000))
            microphone.kill()
        return max(heard) > 1000


def run(lab):
    one, hall, side = lab.pcs("one", "hall", "side")
    displays = hall, side
    move_to_desktop(hall)
    for pc in lab.all:
        bring_films(pc)
    server = SoundServer(hall)
    lab.start()
    for pc in lab.all:
        pc.use_all_functions()
        pc.find_members()
    hall.show_only_captions()
    one.click("表示する", window="Varnelからのメッセージ")  # they lie over its windows
    one.click("了解（残す）")
    assert not side_processes(hall), "a PC that has shown no film pays for one"
    (hall.folder / lab.program.name).unlink()  # somebody tidies up
    load(one, [[f"-----{name},clWhite,,,,,,{name},play,20,40,160,240", f"{page},300,20,30,clBlack,,,,,,"]
               for page, name in enumerate(PROGRAMME)] + 2 * [["-----,,,,,,,,pause,,,,"]])
    pages = enumerate(PROGRAMME)
    captions = []

    def next_film():
        page, name = next(pages)
        one.press("F1")
        lab.see(str(page), on=displays, only=True)
        for pc in displays if name in FILMS else ():
            pc.wait(lambda: shows(pc, name), f"“{name}” plays")
        return name

    def caption():
        before = hall.picture()
        captions.append(f"字幕{len(captions)}。")
        one.click("入力部")
        one.type(captions[-1] + "\n")
        hall.wait(lambda: captions[-1] in "".join(hall.display()) and hall.picture() != before, "the hall reads it")
        one.press("Ctrl+s")
        one.click("表示", window=WINDOW)  # leaves the keys in the list

    def strike(how):
        for pc in displays:
            for pid in side_processes(pc):
                os.kill(pid, how)

    next_film()
    hall.wait(server.sounds, "the film is heard")
    server.process.kill()
    caption()
    next_film()
    server = SoundServer(hall)
    next_film()
    hall.wait(server.sounds, "the film is heard again")
    hall.wait(lambda: len(side_processes(hall)) == 2, "the process for the next film stands ready")
    os.kill(side_processes(hall)[-1], signal.SIGSTOP)
    hall.wait(lambda: len(side_processes(hall)) == 1, "the process for the next film is given up")
    server.process.send_signal(signal.SIGSTOP)
    name = next_film()
    server.process.send_signal(signal.SIGCONT)
    assert "動画" not in side.notices()

    for count, how in enumerate((signal.SIGKILL, signal.SIGSTOP), 1):
        strike(how)
        for pc in displays:
            pc.wait(lambda: not shows(pc, name), "the film goes dark")
        assert side.notices().count(BROKE_OFF) == count
        caption()
        name = next_film()

    next_film()
    side.wait(lambda: NO_FILM in side.notices(), "the broken film is told of")
    caption()
    next_film()
    assert not re.search("回目）\n動画", side.notices()), "something was told twice"

    next_film()
    one.press("F1")
    hall.wait(lambda: not server.sounds(), "the film pauses")
    one.press("F1")
    hall.wait(server.sounds, "it is heard again")
    time.sleep(1)
    assert all(shows(pc, LAST) for pc in displays), "it goes on where it was"

    left = side_processes(hall) + side_processes(side)
    server.process.kill()
    strike(signal.SIGSTOP)
    side.kill()
    hall.process.terminate()
    assert hall.process.wait(30) == 0
    one.wait(lambda: not any(map(runs, left)), "no process is left")
