"""A prepared speech of 200 lines. Two operators send it in turn: where one has stopped, the other's roll stands
already. What the speaker says besides is typed. The hall reads the speech with all of it, in its order."""

import math

from lab import Audience

WINDOW = "テンプレート・前ロール"
TURN = 20  # lines
SPEECH = [f"<-{number}" if number % 50 == 49 else f"原稿の{number:03}行目です。" for number in range(200)]


def bring_forward(pc):
    pc.press("Ctrl+n")
    pc.wait(lambda: pc.desktop.has_keys(f"{WINDOW}(ctrl+n)", pc.process.pid), "the rolls have the keys")


def prepare(pc):
    pc.write("speech.txt", SPEECH)
    bring_forward(pc)
    pc.load("１", WINDOW, "speech.txt")
    pc.click("連動", window=WINDOW)
    for option in ("送", "受"):
        pc.click(option, window=WINDOW)
        x, y = pc.controls(option, window=WINDOW)[0].box[:2]
        pc.click_box(min(pc.controls("１", "radio button", WINDOW),
                         key=lambda roll: math.dist((x, y), roll.box[:2])))


def run(lab):
    one, two, hall = lab.pcs("one", "two", "hall")
    lab.start()
    for pc in lab.all:
        pc.use_all_functions()
        pc.scroll_fast()
        pc.find_members()
    one.pair_with("two")
    for pc in (one, two):
        prepare(pc)
    audience = Audience(hall)

    said = []
    for first in range(0, len(SPEECH), TURN):
        operator, colleague = (one, two) if first // TURN % 2 == 0 else (two, one)
        bring_forward(operator)
        for line in SPEECH[first:first + TURN]:
            operator.press("F1")
            if not line.startswith("<-"):
                said.append(line)
        hall.wait(lambda: said[-1] in audience.text, f"the hall reads “{said[-1]}”")
        said.append(f"（拍手{first}）")
        colleague.click("入力部")
        colleague.type(said[-1] + "\n")
        hall.wait(lambda: said[-1] in audience.text, f"the hall reads “{said[-1]}”")
    assert audience.leave().endswith("".join(said)), "the hall read something else"
    for pc in (one, two):
        pc.click("入力部")  # the rolls stand before the displays
    lab.see_the_same()
