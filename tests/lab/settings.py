"""An operator sets up the hall's display from her own PC: by all her settings, by a button, and by a file there."""

import time

SENDER = "設定送信ウィンド"


def send(pc, button):
    pc.click(button, window=SENDER)


def send_all(pc):
    """Her partner gets all settings."""
    pc.click("受験番号")
    pc.click("設定送信Ｗ")
    send(pc, "設定送信３")
    send(pc, "送信")
    pc.wait(lambda: pc.controls("送信終了（設定が反映されるには１分くらいかかる場合があります。）", window=SENDER),
            "all settings are sent", 300)  # half a minute, but much longer on a busy machine


def load(pc, name, *lines):
    """Loads a file of that name with these settings."""
    pc.write(name, ["999:＜番号付き表示設定ファイル２＞", *lines])
    pc.click_box(pc.controls("保存", "page tab")[0])
    x, y, width, height = pc.controls("表示設定などの保存・読込")[0].box
    [button] = [each for each in pc.controls("読込", "push button", least=2)
                if x < each.box[0] < x + width and y < each.box[1] < y + height]
    pc.click_box(button)
    pc.choose_file(name)


def load_places(pc):
    """A window that one file hides elsewhere comes back where the other says."""
    monitor = "テンプレート前ロールモニター"
    places = {"shown.dp9": ["792:0:", "793:40:", "799:true:"], "hidden.dp9": ["792:150:", "793:350:", "799:false:"]}
    seen = []
    for name in "shown.dp9", "hidden.dp9", "shown.dp9":
        load(pc, name, *places[name])
        time.sleep(1)  # the desktop has its say
        seen.append([window.box for window in pc.windows() if window.name == monitor])
    assert seen[0] and not seen[1] and seen[2] == seen[0], seen


def run(lab):
    one, hall = lab.pcs("one", "hall")
    lab.start()
    for pc in lab.all:
        pc.find_members()
    one.pair_with("hall")
    one.type("みなさん、こんにちは。\nはじめます\n")
    one.type("\n")
    lab.see("みなさん、こんにちは。はじめます", "■")
    one.use_all_functions()

    def differ(why):
        one.click("表示・入力")
        one.wait(lambda: one.picture() != hall.picture(), f"the displays differ, as {why}")

    def agree():
        one.click("表示・入力")
        lab.see_the_same()

    # Her own display: fewer lines, further apart. Then the hall gets it all.
    one.click("表示1")
    one.click("行数・行間を自動調整")
    one.fill("行数", "3")
    one.click("行数から行間を計算")
    differ("only hers has three lines")
    send_all(one)
    agree()

    # The hall keeps them in a file, tries something else and goes back.
    send(one, "位置・行数・保存")
    send(one, "設定を保存")
    hall.wait((hall.folder / "送信で保存.dp9").exists, "the hall has saved its settings")
    send(one, "Ｆ３")
    differ("the hall's lines fill its window")
    send(one, "設定を読込")
    agree()

    # Before an audience, what was saved there changes nothing.
    hall.desktop.maximise(hall.windows()[0].name, hall.process.pid)
    hall.show_only_captions()
    time.sleep(2)
    captions = hall.controls("表示部")[0].box
    send(one, "設定を保存")
    send(one, "設定を読込")
    time.sleep(5)
    assert hall.controls("表示部")[0].box == captions

    load_places(one)
