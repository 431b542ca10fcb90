"""An operator types Japanese with an input method: readings become ruby, its own signs are found by a correction,
and the measurement of her skill knows the keys that the input method took."""

import os
import subprocess
import time

SETTINGS = {
    "config": "[Behavior]\nActiveByDefault=True\n",
    "profile": "[Groups/0]\nName=Default\nDefault Layout=us\nDefaultIM=mozc\n"
               "[Groups/0/Items/0]\nName=keyboard-us\n[Groups/0/Items/1]\nName=mozc\n[GroupOrder]\n0=Default\n",
}


def start_input_method(pc):
    """Returns the file that it writes its log to."""
    folder = pc.folder / ".config" / "fcitx5"
    folder.mkdir(parents=True)
    for name, text in SETTINGS.items():
        (folder / name).write_text(text)
    log = pc.folder / "fcitx.log"
    environment = dict(os.environ, DISPLAY=pc.desktop.name, HOME=str(pc.folder), XDG_RUNTIME_DIR=str(pc.folder),
                       DBUS_SESSION_BUS_ADDRESS=pc.lab.session)
    # Mozc refuses to work for root.
    subprocess.Popen(["unshare", "--user", "--map-user=1000", "--map-group=1000", "fcitx5"],
                     env=environment, stdout=open(log, "w"), stderr=subprocess.STDOUT)
    os.environ["QT_IM_MODULE"] = "fcitx"
    return log


def strike(pc, keys):
    """As fast as fingers."""
    for key in keys.split():
        pc.press(key)
        time.sleep(0.05)


def run(lab):
    one, hall = lab.pcs("one", "hall")
    lab.start(hall)
    log = start_input_method(one)
    lab.start(one)
    one.use_all_functions()
    one.on_page("表示1", "ルビを表示する。")
    one.on_page("入力2", "ルビにする（`r`sで囲う）")
    one.wait(lambda: "addon mozc" in log.read_text(), "the input method is ready")
    one.click("入力部")

    def see_typed(text):
        one.wait(lambda: one.text("入力部") == text, f"“{text}” is typed", 10)

    strike(one, "k y o u space Return F1 F1 h a Return")
    see_typed("`rきょう`s今日は")
    strike(one, "Return")
    lab.see("`rきょう`s今日は◆", on=[one])

    one.on_page("入力2", "下の文字で入力読みを囲う")
    strike(one, "t o u k y o u space Return F1 Return")
    lab.see("`rきょう`s今日は東京（とうきょう）◆", on=[one])

    # Enter, held too long, commits and sends nothing.
    strike(one, "5 minus 3 t o 5 minus 3")
    one.desktop.hold("Return", 1.2)
    see_typed("５－３と５－３")
    strike(one, "Return")
    one.on_page("訂正", "訂正送信Ｗ表示")
    for box, keys in (("元文", "5 minus 3"), ("訂正", "5 minus 4")):
        one.click_box(one.controls(box, "text", "訂正送信")[0])
        strike(one, f"Ctrl+a {keys} Return")
    one.click("無し", window="訂正送信")
    x, y, _, _ = one.controls("訂正（送信）")[0].box
    for _ in range(2):  # as many people click every button
        one.desktop.click(x + 9, y + 9)
    time.sleep(0.5)
    one.wait(lambda: "".join(one.display()).endswith("５－３と５－４◆"), "the last score alone is corrected", 10)

    one.on_page("入力1", "入力技能判定パレット")
    one.click("計測開始")
    strike(one, "m i n a s a n n space space Return")
    time.sleep(2)  # she is still typing
    strike(one, "Return")
    one.click("計測終了")
    for figure in ("キーストローク数:12", "表示（Enter）の数:1", "変換の回数:1", "変換キーの数:2"):
        one.wait(lambda: one.controls(figure), figure, 10)

    # "送" takes along the word that is still being converted.
    hall.use_all_functions()
    for pc in lab.all:
        pc.find_members()
        pc.on_page("訂正", "「送」ボタン修正を使う")
    one.click("ワ")
    one.click("ワープロ画面")
    strike(one, "Ctrl+End o o s a k a space")
    one.click("送")
    hall.wait(lambda: "大阪" in "".join(hall.display()), "the hall has the last word too", 10)
