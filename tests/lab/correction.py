"""An operator mends an error that the hall reads, while a colleague types on."""

import time


def run(lab):
    one, two, hall = lab.pcs("one", "two", "hall")
    lab.start()
    for pc in lab.all:
        pc.find_members()
    one.use_all_functions()
    one.on_page("訂正", "「送」ボタン修正を使う")
    hall.show_only_captions()

    one.click("入力部")
    one.type("みなさん\n\nこんにちわ\n\nはじ\n")
    lab.see("みなさん", "こんにちわ", "はじ", on=[hall])
    one.click("ワ")
    one.click("止")
    two.click("入力部")
    two.type("めます\n")
    lab.see("はじめます", on=[hall])
    for key in ("Up", "End", "BackSpace"):
        one.press(key)
    one.type("は")
    one.click("送")
    lab.see("みなさん", "こんにちは", "はじめます", on=[hall])

    one.click("再")
    two.type("ね\n")
    lab.see("こんにちは", "はじめますね", on=[hall])
    lab.see("こんにちは", "はじめますね◆", on=[one])

    # Whoever has missed captions doesn't take them from the others.
    one.click("ワ")
    one.click("止")
    one.pull_cable()
    two.type("\nmissed\n")
    lab.see("missed", on=[hall])
    time.sleep(1)
    one.plug_in()
    time.sleep(3)  # until then the systems take each other for gone
    before = hall.picture()
    one.click("送")
    one.wait(lambda: one.controls("いいえ") or hall.picture() != before, "“送” has done something")
    one.press("Return")
    time.sleep(1)
    assert hall.picture() == before, hall.display()
