"""Two operators and a display start from nothing and caption the first sentences of a talk."""


def run(lab):
    one, two, hall = lab.pcs("one", "two", "hall")
    lab.start()
    for pc in lab.all:
        pc.find_members()
    one.pair_with("two")

    one.type("みなさん、")
    two.wait(lambda: two.text("モニター部") == "みなさん、", "the partner sees what is typed")
    one.type("こんにちは。\n")
    lab.see("みなさん、こんにちは。◆")
    two.type("では\n")
    lab.see("みなさん、こんにちは。では◆")
    lab.see_the_same()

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
    lab.see_the_same()
    two.press("Shift+F11")
    lab.see("■", only=True)
