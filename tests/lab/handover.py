"""Two operators take turns in a talk: they write to one another, and a ticker tells the audience of the break."""

import time


def run(lab):
    one, two, hall = lab.pcs("one", "two", "hall")
    lab.start()
    for pc in lab.all:
        pc.find_members()
    one.pair_with("two")
    hall.press("Ctrl+o")
    hall.click("テロップを受信しない")
    hall.click("表示・入力")
    hall.desktop.add_panel()
    hall.desktop.maximise(hall.windows()[0].name, hall.process.pid)
    hall.show_only_captions()
    way_back = hall.controls("表示する", window="Varnelからのメッセージ")[0]
    called = hall.controls("Ａ", window="原稿・前ロール")[0]
    hall.press("Ctrl+m")

    def seen(control):
        return hall.desktop.would_hit(*control.box[:2], control.window.name, hall.process.pid)

    time.sleep(3)
    assert seen(way_back), "nobody can read it"
    time.sleep(10)
    assert seen(called), "a window that was called meanwhile goes on behind the captions"
    hall.desktop.close(called.window.name, hall.process.pid)
    hall.wait(lambda: not hall.desktop.shows_panel(), "only the captions are left")

    one.click("入力部")
    one.type("それでは始めます。\n")
    lab.see("それでは始めます。", on=[hall])

    # The message is read by everybody while the captions go on.
    history = "連絡文"
    one.click("連絡入力")
    one.type("二さん、お願いします\n")
    for pc in lab.all:
        pc.wait(lambda: pc.text(history).endswith("二さん、お願いします"), "the message has come")
    two.click("連絡入力")
    two.type("はい\n")
    one.wait(lambda: one.text(history).endswith("はい"), "the answer has come")
    two.click("入力部")
    two.type("続けます。\n")
    lab.see("それでは始めます。続けます。", on=[hall])

    # The ticker runs along the upper edge, where the panel would be, and the captions go on below it.
    one.press("Ctrl+o")
    one.click("テロップ文")
    one.press("Ctrl+a")
    one.type("休憩です")
    one.click("送信", window="お知らせ")
    hall.wait(lambda: hall.controls("テロップ")[0].box[1] == 0, "the ticker runs")
    two.type("休憩です。\n")
    hall.wait(lambda: "".join(hall.display()).endswith("続けます。休憩です。"), "the captions go on")
    lab.keep_pictures("handover")
    hall.wait(lambda: not hall.controls("テロップ"), "the ticker has passed")
