"""Three members of a team know nothing and press everything. No program crashes or hangs.

VARNEL_SEED repeats a run, VARNEL_MINUTES makes it longer. A program under the sanitizers sees more."""

import os
import random
import time

from desktop import HEIGHT, WIDTH
from lab import shell

KEYS = (["Return", "Escape", "Tab", "space", "BackSpace", "Delete", "Home", "End", "Prior", "Next", "Up", "Down",
         "Left", "Right", "Shift+Left", "Shift+Right", "Shift+Escape", "Shift+Return", "Ctrl+Return"]
        + [f"F{number}" for number in range(1, 13)] + [f"Shift+F{number}" for number in range(1, 13)]
        + [f"Ctrl+{key}" for key in "abcdefghijklmnoprstuvwxyz0123456789"])
TEXTS = ["みなさん", "、。", "あ。\n", "★\n", "`r", "`s", "$cls$\n", "0", "-1", "99999", "100000000000"]


def act(pc, chance):
    """Does something; returns what, for the one who looks for the fault."""
    kind = chance.random()
    if kind < 0.5:
        what = chance.randrange(WIDTH), chance.randrange(HEIGHT), chance.choice([1, 1, 1, 1, 2, 3, 4, 5])
        pc.desktop.click(*what)
    elif kind < 0.7:
        what = chance.choice(TEXTS)
        pc.type(what)
    else:
        what = chance.choice(KEYS)
        pc.press(what)
    return what


def run(lab):
    chance = random.Random(os.environ.get("VARNEL_SEED", "1"))
    team = lab.pcs("one", "two", "hall")
    lab.start()
    for pc in team:
        pc.on_page("選択", "上級者用（全機能）")
        pc.find_members()
    team[0].pair_with("two")

    # They will find the dialogs for files too.
    pictures = lab.program.parent / "lab"
    pictures.mkdir(exist_ok=True)
    shell(f"mount --bind {pictures} {pictures} && for place in / $(findmnt --real -rno TARGET);"
          f" do [ $place = {pictures} ] || mount -o remount,bind,ro $place; done")

    done = {pc.name: [] for pc in team}
    end = time.monotonic() + 60 * float(os.environ.get("VARNEL_MINUTES", "5"))
    while time.monotonic() < end:
        for _ in range(300):
            pc = chance.choice(team)
            done[pc.name].append(act(pc, chance))
            time.sleep(0.02)
        for pc in team:
            if pc.process.poll() == 0:  # they have found out how to end it
                lab.start(pc)
            try:
                pc.wait(lambda pc=pc: pc.notices() is not None, "it answers", 10)
            except AssertionError:
                print(f"{pc.name} did last:", *done[pc.name][-100:], sep="\n")
                raise
