"""A talk on four PCs that lose something: room on the disk, the right to write, the system, and their power.

All have ticked that the text of the display is kept. What can be read of it in the end?"""

import re
import shutil
import signal
import subprocess
import time

LINES = 100
PACE = 1.2  # lines a second


def on_a_disk_of_its_own(pc):
    """The program with all that its user may write; a memory stick is there too."""
    disk, stick = pc.folder / "disk", pc.folder / "stick"
    for place in (disk, stick):
        place.mkdir()
        subprocess.run(["mount", "-t", "tmpfs", "-o", "mode=700", "none", str(place)], check=True)
    shutil.copy(pc.folder / pc.lab.program.name, disk)
    pc.folder = disk


def fill(disk):
    """Leaves no room for a log."""
    with open(disk / "films", "wb", buffering=0) as films:
        subprocess.run(["mount", "-o", "remount,size=100M", str(disk)], check=True)
        try:
            while True:
                films.write(bytes(4096))
        except OSError:
            pass


def lock(pc):
    """No new file can be written in the program's folder; a program has mounts of its own."""
    for how in (["--rbind", pc.folder], ["-o", "remount,bind,ro"]):
        subprocess.run(["nsenter", "--mount", "--target", str(pc.process.pid), "mount", *how, pc.folder], check=True)


def keep_the_text(pc):
    pc.click_box(pc.controls("保存", "page tab")[0])
    pc.click("Varnel終了時に自動保存する。")
    pc.click("定期的に消去(上チェックで分割保存も)する。")
    pc.fill("分割", "1")  # minute
    pc.fill("行", "1")  # thousand bytes
    pc.click("表示・入力")


def kept(*places):
    """The numbers of the lines that stand in the logs there."""
    text = "".join(log.read_bytes().decode("cp932") for place in places for log in sorted(place.glob("20*.txt")))
    return set(map(int, re.findall(r"(\d{3})番目の話", text)))


def run(lab):
    full, locked, left, killed = lab.pcs("full", "locked", "left", "killed")
    for pc in (full, locked):
        on_a_disk_of_its_own(pc)
    (locked.folder / ".local").mkdir()
    subprocess.run(["mount", "-t", "tmpfs", "-o", "mode=700", "none", str(locked.folder / ".local")], check=True)
    lab.start()
    for pc in lab.all:
        pc.use_all_functions()
        pc.find_members()
        keep_the_text(pc)
    fill(full.folder)
    left.click("入力部")

    spoken = []
    for number in range(LINES):
        left.type(f"\n{number:03}番目の話\n")  # on a line of its own
        spoken.append(time.monotonic())
        time.sleep(1 / PACE)
        if number == LINES // 2:
            lock(locked)
    for pc in lab.all:
        pc.wait(lambda pc=pc: f"{LINES - 1:03}" in "".join(pc.display()), "the last line is there")

    killed.kill()
    end = time.monotonic()
    left.process.send_signal(signal.SIGTERM)
    left.process.wait(20)

    locked.press("Alt+F4")
    locked.wait(lambda: locked.controls("OK"), "it says where the text is")
    locked.click("OK")
    locked.process.wait(20)

    full.wait(lambda: "分割保存に失敗" in full.notices(), "it says that the disk is full")
    full.press("Alt+F4")
    full.wait(lambda: full.controls("はい"), "it asks for another place")
    full.click("はい")
    full.wait(lambda: full.controls("ファイル名(N):"), "the program asks for a file")
    full.press("Ctrl+a")
    full.type(f"{full.folder.parent}/stick/20.txt\n")
    full.process.wait(20)

    everything = set(range(LINES))
    for pc, what, *places in (
            (full, "on a full disk", full.folder, full.folder.parent / "stick"),
            (locked, "when the folder can't be written", locked.folder, locked.folder / ".local/share/Varnel"),
            (left, "by SIGTERM", left.folder)):
        lost = everything - kept(*places)
        lab.figure(f"lines lost {what}", len(lost), "")
        assert not lost, f"{pc.name} has lost {sorted(lost)}"
    lost = everything - kept(killed.folder)
    lab.figure("lines lost by SIGKILL", len(lost), "")
    lab.figure("the oldest of them was spoken before", end - spoken[min(lost, default=LINES - 1)], "s")
    assert end - spoken[min(lost, default=LINES - 1)] < 65, f"more than a minute is lost: {sorted(lost)}"
