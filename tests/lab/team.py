"""Two operators and a display start from nothing and caption the first sentences of a talk. Two of the PCs are in the
network by cable and by radio, the other has GNOME's window manager."""

import time

from desktop import Gnome
from network import address_of


def run(lab):
    one, two, hall = lab.pcs("one", "two", "hall", on_radio=["one", "hall"], desktops={"two": Gnome})
    lab.start()
    one.find_members()
    two.type("さて")  # without a click
    two.wait(lambda: two.text("入力部") == "さて", "the input box has the keys from the start", 10)
    two.press("Escape")
    two.find_members()
    hall.find_members()
    one.pair_with("two")

    one.type("みなさん、")
    two.wait(lambda: two.text("モニター部") == "みなさん、", "the partner sees what is typed")
    one.type("こんにちは。\n")
    lab.see("みなさん、こんにちは。◆")
    two.type("では\n")
    lab.see("みなさん、こんにちは。では◆")
    lab.see_the_same(on=[one, hall])  # another desktop's frames leave it another size

    # A line that wraps leaves the box to the next one, and a click into the monitor takes no keys.
    one.type("みなさん、" * 12)
    two.wait(lambda: two.text("モニター部").endswith("さん、"), "the partner sees the long line")
    one.type("\n")
    one.click("○", window="８人モニター")
    one.type("さて")
    one.wait(lambda: one.text("入力部") == "さて", "the keys still go to the input box")
    one.wait(lambda: one.sees_letters("入力部"), "the letters can be seen")
    two.wait(lambda: two.sees_letters("モニター部"), "the partner sees them too")
    one.press("Escape")
    one.press("F9")
    one.press("Escape")
    lab.see("みなさん、こんにちは。では◆")  # nobody types on sooner

    # An empty line begins a new one; an undone caption comes back for correction.
    one.type("\n")
    one.type("始めます。\n")
    lab.see("始めます。◆")
    one.press("F9")
    lab.see("■")
    one.wait(lambda: one.text("入力部") == "始めます。", "the undone caption is back in the box")
    one.press("Home")
    one.type("それでは")
    one.press("Return")
    lab.see("それでは始めます。◆")

    two.press("F11")
    lab.see("それでは始めます◆")
    lab.see_the_same(on=[one, hall])
    two.press("Shift+F11")
    lab.see("■", only=True)

    # Whoever loses the cable goes on by radio, also when it fails again. By both, what goes to all groups comes as
    # often as it is said.
    def wait_for_one_at(number):
        two.wait(lambda: two.notices().endswith(f"one:{address_of(number)}"), "the PC has told the others")

    one.pull_cable()
    wait_for_one_at(101)
    time.sleep(7)  # until its system is sure of the others and asks no more for them
    one.plug_in()
    one.type("still ")
    wait_for_one_at(1)
    one.pull_cable()
    wait_for_one_at(101)
    one.type("\n")
    lab.see("still ◆")
    two.type("here\n")
    lab.see("still here◆")
    two.use_all_functions()
    two.on_page("ﾊﾟｰﾄﾅ", "（同じチャンネルの）他の入力班の全員に送信する。")
    two.click("入力部")
    two.type(" there\n" * 2)
    lab.see("still here there there◆")
