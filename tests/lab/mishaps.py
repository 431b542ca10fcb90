"""An afternoon on which everything goes wrong that can. The others go on and notice nothing but notices."""

import signal
import time

from lab import shell
from network import address_of


def run(lab):
    one, two, hall, late = lab.pcs("one", "two", "hall", "late")
    spoken = iter(range(1000))

    def caption(operator, *seen_by):
        """On a line of its own."""
        line = f"{operator.name}の{next(spoken)}文目"
        operator.type("\n" + line + "\n")
        lab.see(line + "◆", on=seen_by)

    def choose_channel(pc, before, key):
        pc.click("ﾊﾟｰﾄﾅ")
        pc.click(before)
        pc.press(key)
        pc.press("Return")

    # The network comes up after the program, and after somebody has chosen a channel.
    hall.pull_cable()
    lab.start(one, two, hall)
    one.find_members()
    two.find_members()
    one.pair_with("two")
    hall.find_members()
    hall.wait(lambda: "ＩＰアドレスが間違って" in hall.notices(), "it says that there is no network")
    choose_channel(hall, "1ch", "Down")
    hall.plug_in()
    hall.find_members()
    caption(one, one, two)
    assert "one" not in hall.display()[-1], "it is on another channel"
    choose_channel(hall, "2ch", "Up")
    hall.use_all_functions()
    hall.on_page("保存", "Varnel終了時に自動保存する。")
    caption(one, one, two, hall)

    # The display stands still for a moment, in which a line is taken back and another one sent.
    hall.process.send_signal(signal.SIGSTOP)
    caption(one, one, two)
    one.type("まちがい\n")
    one.press("F9")
    one.press("Escape")
    one.type("です\n")
    lab.see("oneの2文目です◆", on=(one, two))
    hall.process.send_signal(signal.SIGCONT)
    lab.see("oneの2文目です◆", on=(hall,))

    # The display loses its cable for a minute, and meets an operator in another network meanwhile.
    hall.pull_cable()
    lab.internet(hall, two)
    back = time.monotonic() + 60
    while time.monotonic() < back:
        caption(one, one, two)
        caption(two, one, two)
        time.sleep(2)
    hall.plug_in()
    time.sleep(5)  # until then the system of the others takes it for gone, and it is still elsewhere
    caption(one, one, two, hall)
    caption(hall, one, two, hall)

    # The display gets another address.
    shell(f"ip -n {hall.space} address flush dev eth0"
          f" && ip -n {hall.space} address add {address_of(99)}/24 broadcast + dev eth0")
    one.wait(lambda: f"hall:{address_of(99)}" in one.notices(), "the display is a member again")
    caption(one, one, two, hall)
    caption(hall, one, two, hall)

    # PCs are killed and started again: the display, then a partner.
    hall.kill()
    [draft] = hall.folder.glob("20*.txt")
    assert "oneの1文目" in draft.read_text("cp932"), "what was said until a minute ago is on the disk"
    caption(two, one, two)
    lab.start(hall)
    hall.find_members()
    caption(two, one, two, hall)
    two.kill()
    caption(one, one, hall)
    lab.start(two)
    two.find_members()
    two.pair_with("one")
    one.type("続き")
    two.wait(lambda: two.text("モニター部") == "続き", "the partner sees what is typed")
    one.press("Escape")
    caption(two, one, two, hall)

    # One comes late.
    lab.start(late)
    late.find_members()
    caption(late, *lab.all)
    caption(one, *lab.all)

    # A second copy on a PC works for itself, on another channel.
    copy = two.second_copy("copy")
    copy.start()
    copy.click("いいえ")
    copy.click("OK")
    copy.ready()
    choose_channel(copy, "1ch", "Down")
    copy.find_members()
    caption(copy, copy)
    caption(one, *lab.all)
    two.click("入力部")
    caption(two, *lab.all)
    assert "copy" in copy.display()[-1], copy.display()

    for pc in (one, two, late):
        assert "エラー" not in pc.notices(), pc.notices()

    # Somebody looks for the others, and sees then that her cable is out.
    def knows_members():
        return "hall" in late.texts("８人モニター")

    late.pull_cable()
    late.find_members()
    late.wait(lambda: not knows_members(), "it finds nobody")
    time.sleep(3)
    late.plug_in()
    late.wait(knows_members, "it finds the others when the cable is back")
    caption(late, *lab.all)
