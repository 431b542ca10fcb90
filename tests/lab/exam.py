"""An examination. Whatever ends a candidate's program, the examiner reads what was typed until then. A neighbour who
looks for members neither disturbs the candidate nor sees anything."""

import signal

from lab import save, shell

PAGE, PASSWORD = "受験番号", "gakki7"


def open_page(pc, page):
    pc.click_box(pc.controls(page, "page tab")[0])


def write_password(pc):
    open_page(pc, PAGE)
    pc.fill("試験結果のパスワード(係員用)", PASSWORD)


def begin(pc, number):
    """The examiner types the password, and the candidate the rest."""
    pc.start()
    pc.ready()
    write_password(pc)
    pc.click("受験番号の入力")
    pc.type(number)
    pc.click("登録")
    pc.press("F1")
    pc.type(f"\n{number}番の答案。\n")
    pc.wait(lambda: f"{number}番の答案。◆" in pc.display(), "the answer stands there")


def read(examiner, pc, number):
    """Takes the two results from the candidate's PC and deciphers them."""
    files = list(pc.folder.glob("*暗号化*"))
    assert len(files) == 2, files
    for file in files:
        (examiner.folder / file.name).write_bytes(file.read_bytes())
        file.unlink()
        open_page(examiner, "保存")
        examiner.load("読込", "Varnel", file.name)
        examiner.wait(lambda: examiner.controls(file.name), "the file is read")
        examiner.click("表示・入力")
        assert f"{number}番の答案。" in "".join(examiner.display()), file.name


def fill_disk(pc):
    shell(f"dd if=/dev/zero of={pc.folder}/rest bs=4k 2>/dev/null || true")


def give_small_disk(pc):
    program = pc.folder / pc.lab.program.name
    content = program.read_bytes()
    shell(f"mount -t tmpfs -o size={len(content) + 5000000} none {pc.folder}")
    program.write_bytes(content)
    program.chmod(0o755)


def run(lab):
    examiner, one, two = lab.pcs("examiner", "one", "two")
    for pc in (one, two):
        (pc.folder / lab.program.name).write_bytes(lab.program.with_name("varnel_yellow").read_bytes())
    give_small_disk(two)
    lab.start(examiner)
    examiner.use_all_functions()
    write_password(examiner)

    ends = {"1": lambda: one.press("Alt+F4"), "2": one.kill,
            "3": lambda: one.process.send_signal(signal.SIGTERM),
            "4": lambda: (one.type("★★★\n"), one.close())}
    for number, end in ends.items():
        begin(one, number)
        end()
        one.process.wait(60)
        read(examiner, one, number)

    begin(two, "5")
    lab.start(one)
    one.find_members()
    one.wait(lambda: "examiner" in one.texts("８人モニター"), "the neighbour finds somebody")
    two.type("続き。\n")
    two.wait(lambda: "5番の答案。続き。◆" in two.display(), "the candidate goes on")
    assert "two" not in one.texts("８人モニター") and not two.notices()

    fill_disk(two)
    two.type("★★★\n")
    two.click("OK")
    two.press("Alt+F4")
    two.wait(lambda: two.controls("はい"), "the program asks where the results are to go")
    save(two, "full")
    (two.folder / "rest").unlink()
    for _ in range(2):
        two.click("はい")
        two.click("保存(S)")
    two.process.wait(60)
    read(examiner, two, "5")
