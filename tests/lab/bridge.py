"""An operator works at home, behind an ordinary router. The PC at the venue that is on both networks passes on what
either side sends, once and in order."""

import network
from network import address_of

CORRECTION = "訂正送信"


def write(pc, box, text):
    pc.click(box)
    pc.press("Ctrl+a")
    pc.type(text)


def correct(pc, word, replacement):
    pc.on_page("訂正", "訂正送信Ｗ表示")
    pc.fill("元文", word, window=CORRECTION)
    pc.fill("訂正", replacement, window=CORRECTION)
    pc.click("訂正（送信）", window=CORRECTION)


def talk(lab, home, one):
    """Captions, words that take them back, corrections and messages, from both sides."""
    for pc in lab.all:
        pc.click("入力部")
    home.press("Escape")
    home.type("\n家からです。\n")
    lab.see("家からです。◆")
    one.type("会場です。\n")
    lab.see("家からです。会場です。◆")
    home.type("はい。\n")
    lab.see("家からです。会場です。はい。◆")
    home.press("F9")
    lab.see("家からです。会場です。◆")
    one.press("F11")
    lab.see("家からです。会場です◆")

    correct(one, "会場", "式場")
    lab.see("家からです。`1式場`0です◆")
    correct(home, "家", "庭")
    lab.see("`1庭`0からです。`1式場`0です◆")

    history = "連絡文"
    before = [len(pc.text(history)) for pc in lab.all]
    for pc, message in ((home, "交代？"), (one, "はい"), (home, "どうも")):
        pc.click("連絡入力")
        pc.type(message + "\n")
        for other in lab.all:
            other.wait(lambda: other.text(history).endswith(message), f"“{message}” has come")
    for pc, length in zip(lab.all, before):
        assert pc.text(history)[length:].split() == ["交代？", "はい", "どうも"], pc.text(history)


def begin_bridge(pc):
    pc.press("Ctrl+1")
    pc.click("ブリッジする(イーモバイル使用)")


def work_at_home(pc):
    pc.press("Ctrl+1")
    pc.click("インターネットのみで通信する。")


def search(pc, *others):
    """Looks for PCs elsewhere."""
    for number, other in enumerate(others, 1):
        write(pc, f"{number}番目のＩＰアドレス", address_of(other.number, network.INTERNET))
        pc.click(f"{number}番目を探索する")
    pc.click("クリアして探索")


def connect(home, bridge):
    """The PC at the venue becomes the bridge, and the one at home looks for it."""
    # The bridge has two addresses; its operator says which network is the venue's.
    bridge.on_page("ﾊﾟｰﾄﾅ", address_of(bridge.number), "メンバーを探す")
    begin_bridge(bridge)
    work_at_home(home)
    search(home, bridge)


def run(lab):
    one, _, bridge, home = lab.pcs("one", "hall", "bridge", "home", on_radio=["bridge"])
    home.pull_cable()
    lab.internet(bridge, home, behind_routers=[home])
    lab.start()
    for pc in lab.all:
        pc.use_all_functions()
        pc.on_page("訂正", "表示・送受信する。")
        if pc is not home:
            pc.find_members()
    connect(home, bridge)

    talk(lab, home, one)
    for pc in lab.all:
        pc.on_page("補W2", "表示落ち防止(全員)")
    talk(lab, home, one)

    home.pair_with("bridge")
    home.press("Escape")  # what F9 has brought back
    for typist, partner in ((home, bridge), (bridge, home)):
        typist.click("入力部")
        typist.press("Escape")  # an undone caption may stand there
        typist.type("はい")
        partner.wait(lambda: partner.text("モニター部") == "はい", "the partner sees what is typed")
        typist.press("Escape")

    assert "番号が飛んだ" not in home.notices(), "nothing was lost"
    home.on_page("受験番号", "ﾃﾝﾌﾟﾚｰﾄ前ﾛｰﾙﾓﾆﾀｰ")
    bridge.click("ﾃﾝﾌﾟﾚｰﾄ前ﾛｰﾙﾓﾆﾀに表示をエコーバックする")
    one.click("入力部")
    one.type("見えますか。\n")
    home.wait(lambda: "見えますか。" in home.texts("テンプレート前ロールモニター").replace("\n", ""),
              "the operator at home reads what the audience reads")

    bridge.kill()
    lab.start(bridge)
    bridge.use_all_functions()
    bridge.on_page("補W2", "表示落ち防止(全員)")
    bridge.on_page("ﾊﾟｰﾄﾅ", address_of(bridge.number), "メンバーを探す")
    begin_bridge(bridge)
    bridge.wait(lambda: "home" in bridge.texts("1 : ８人モニター"), "the bridge that crashed has heard from home")
    home.click("入力部")
    home.type("\n家からです。\n")
    lab.see("家からです。◆")

    home.click("離脱")
    bridge.wait(lambda: bridge.notices().rstrip().endswith("離脱"), "the bridge knows that nobody is at home")
    home.click("インターネットのみで通信する。")
    home.click("クリアして探索")
    home.wait(lambda: "bridge" in home.texts("８人モニター"), "home and the bridge have met again")
    bridge.click("ブリッジする(イーモバイル使用)")
    home.wait(lambda: home.notices().rstrip().endswith("離脱"), "who works at home knows that there is no bridge")
