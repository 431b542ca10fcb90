"""Two operators work at home and relieve one another. They and the bridge at the venue are behind ordinary routers,
which forget after two minutes whom they let in."""

import time

from bridge import begin_bridge, search, work_at_home

SILENCE = 180  # seconds


def talk(lab, one, anna, ben, topic):
    """Everybody reads what anybody writes, and the two partners also what is being typed."""
    for typist, partner in ((anna, ben), (ben, anna)):
        typist.click("入力部")
        typist.type("はい")
        partner.wait(lambda: partner.text("モニター部") == "はい", "the partner sees what is typed")
        typist.press("Escape")
    one.click("入力部")
    one.type("\n")
    row = ""
    for writer in (anna, one, ben):
        writer.click("入力部")
        writer.type(f"{topic}{writer.number}。\n")
        row += f"{topic}{writer.number}。"
        lab.see(row + "◆")
    one.press("F11")
    lab.see(row[:-1] + "◆")


def run(lab):
    one, _, bridge, anna, ben = lab.pcs("one", "hall", "bridge", "anna", "ben")
    homes = [anna, ben]
    for home in homes:
        home.pull_cable()
    lab.internet(bridge, *homes, behind_routers=[bridge, *homes])
    lab.start()
    for pc in lab.all:
        pc.use_all_functions()
        if pc not in homes:
            pc.find_members()
    begin_bridge(bridge)
    search(bridge, *homes)
    for home, other in ((anna, ben), (ben, anna)):
        work_at_home(home)
        search(home, bridge, other)
    anna.pair_with("ben")

    talk(lab, one, anna, ben, "話")
    time.sleep(SILENCE)
    talk(lab, one, anna, ben, "続き")
