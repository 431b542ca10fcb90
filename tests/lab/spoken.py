"""A recogniser hears a speaker, and a corrector mends each sentence, while a colleague types. The hall reads all
of it: every sentence mended, and none torn apart by the other one."""

import re
import socket
import threading
import time

from palette import LINE, Typist, Watch, correct_lines

SENTENCES = 40
PACE = 0.7  # seconds from one sentence to the next


class Recogniser:
    """Says what it has heard through the program's socket."""

    def __init__(self, pc):
        self.link = socket.socket(socket.AF_UNIX)
        self.link.connect(str(pc.folder / (pc.lab.program.name + ".socket")))

    def say(self, text):
        self.link.sendall(f"DdeServerConv1\nDdeServerItem1\n{text}\0".encode("cp932"))


class Speaker(threading.Thread):
    """Speaks to a recogniser, and knows when each sentence was over."""

    def __init__(self, pc):
        super().__init__(daemon=True)
        self.recogniser = Recogniser(pc)
        self.finished = {}

    def run(self):
        for number in range(SENTENCES):
            name = f"a{number:03}"
            self.recogniser.say(name + LINE)
            self.finished[name] = time.monotonic()
            time.sleep(PACE)


def run(lab):
    ear, typist, corrector, hall = lab.pcs("ear", "typist", "corrector", "hall")
    lab.start()
    for pc in lab.all:
        pc.use_all_functions()
        pc.scroll_fast()
        pc.find_members()
    corrector.on_page("訂正", "確認修正ﾊﾟﾚｯﾄ表示")
    ear.on_page("訂正", "入力をパレットに送信する")
    typist.click("入力部")

    audience = Watch(hall)
    speaker = Speaker(ear)
    colleague = Typist(typist, "b", time.monotonic() + SENTENCES * PACE)
    speaker.start()
    colleague.start()
    mending = threading.Thread(target=correct_lines, args=(corrector, [speaker]), daemon=True)
    mending.start()
    colleague.join()
    mending.join(30)
    assert not mending.is_alive(), "a sentence never came to the corrector"
    hall.wait(lambda: len(audience.read) == SENTENCES + len(colleague.finished), "the audience has read every line")
    shown = re.findall(r"([ab]\d{3})番目の話をしています(。+)", audience.leave())
    for letter, names, end in (("a", speaker.finished, "。"), ("b", colleague.finished, "。。")):
        assert [line for line in shown if line[0][0] == letter] == [(name, end) for name in names], \
            f"the lines of {letter} are not what was said"
    lab.figure("sentences spoken, mended and read", SENTENCES, "")
    lab.figure("lines typed meanwhile", len(colleague.finished), "")
