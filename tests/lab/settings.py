"""An operator sets up the hall's display from her own PC: by buttons, by all her settings, and by a file there."""

SENDER = "設定送信ウィンド"


def run(lab):
    one, hall = lab.pcs("one", "hall")
    lab.start()
    for pc in lab.all:
        pc.find_members()
    one.pair_with("hall")
    one.type("みなさん、こんにちは。\nはじめます\n")
    one.type("\n")
    lab.see("みなさん、こんにちは。はじめます", "■")
    one.on_page("選択", "上級者用（全機能）")

    # Her own display: fewer lines, other columns. Then the hall gets it all.
    one.click("表示1")
    one.click("行数・行間を自動調整")
    one.fill("行数", "4")
    one.click("行数から行間を計算")
    one.click("受験番号")
    one.click("設定送信Ｗ")
    one.click("設定送信３", window=SENDER)
    one.click("送信", window=SENDER)
    one.wait(lambda: one.controls("送信終了（設定が反映されるには１分くらいかかる場合があります。）", window=SENDER),
             "all settings are sent", 120)
    one.click("表示・入力")
    lab.see_the_same()
