"""A day of a whole team, in fast motion, on a network that loses one datagram in fifty. Captions travel in several
copies. Commands and what goes to a corrector travel once, so the network is sound while those are needed.

Two pairs of operators relieve one another, and one operator works at home. The corrector's PC is also the bridge to
her. Two displays hang in the hall, and somebody reads on a phone. At each break everything that was said stands there
once, and all displays look the same; the record that is made in the evening has the whole day."""

import datetime
import time

import bridge
import phones
import slides
import tables
from day import join
from lab import Audience, save
from phone import Phone
from settings import send_all
from song import SONG, song
from spoken import Recogniser

ROLLS = "テンプレート・前ロール"
KARAOKE = "カラオケ"
SPEECH = [f"開会の挨拶の{number:02}行目です。" for number in range(30)]
TIMES = [0, 8, 16]  # seconds, of the pages of a roll


class Captions(Audience):
    """Reads only them. No slide ends with their mark."""

    def take(self, rows):
        if rows.rstrip().endswith(("◆", "■")):
            super().take(rows)


class Day:
    """Who is there, and what was said."""

    def __init__(self, lab):
        self.lab = lab
        self.anna, self.ben, self.carl, self.dora, self.eva, self.home, self.hall, self.side, seat = lab.pcs(
            "anna", "ben", "carl", "dora", "eva", "home", "hall", "side", "seat")
        lab.all.remove(seat)  # there is no copy of the program, but a phone
        self.phone = Phone(seat)
        # Slides don't leave the venue, and ben, who shows them, has their window over his display.
        self.watching = [pc for pc in lab.all if pc not in (self.ben, self.home)]
        self.recorded, self.breaks = [], 0

    def come_together(self):
        self.home.pull_cable()
        self.lab.internet(self.eva, self.home, behind_routers=[self.home])
        for some in (self.lab.all[:4], self.lab.all[4:]):
            self.lab.start(*some)
        for pc in self.lab.all:
            self.set_up(pc)
            slides.bring_pictures(pc)
        self.anna.pair_with("ben")
        self.carl.pair_with("dora")
        bridge.connect(self.home, self.eva)
        for pc in (self.hall, self.side):
            pc.press("Ctrl+o")
            pc.click("テロップを受信しない")
        self.hall.click_box(self.hall.controls("保存", "page tab")[0])
        self.hall.click("Varnel終了時に自動保存する。")
        for pc in self.lab.all:
            pc.click("表示・入力")
        self.phone.open(phones.serve(self.side))

    def set_up(self, pc):
        pc.use_all_functions()
        pc.on_page("補W2", "表示落ち防止(全員)", "インターネット", "⑩追加・表示")
        pc.on_page("訂正", "表示・送受信する。")  # words that are corrected
        pc.scroll_fast()
        if pc is not self.home:
            pc.find_members()

    def begin(self):
        self.said = []
        self.audiences = [Captions(self.hall), Captions(self.side)]

    def heard(self, text):
        """Waits until the audience has read it."""
        self.said.append(text)
        for pc, audience in zip((self.hall, self.side), self.audiences):
            pc.wait(lambda: text in audience.text, f"the audience reads “{text}”")
        self.phone.see(text)

    def say(self, operator, text):
        operator.type(text + "\n")
        self.heard(text)

    def see_slide(self, texts):
        self.lab.see(*texts, on=self.watching, only=True)
        self.lab.see_the_same(on=self.watching)

    def see_the_same(self):
        for pc in self.lab.all:
            pc.click("表示・入力")  # other windows may lie over the display
        self.lab.see_the_same()

    def rest(self):
        for audience in self.audiences:
            text = audience.leave()
            assert [line for line in self.said if text.count(line) != 1] == [], text
            assert sorted(self.said, key=text.index) == self.said, text
        self.see_the_same()
        self.recorded += self.said
        self.breaks += 1
        save(self.hall, f"hall{self.breaks}")
        save(self.phone, f"phone{self.breaks}")
        print(f"A break, after {len(self.said)} captions. All displays look the same.", flush=True)


def prepared_speech(day):
    """One sends it line by line, her colleague types the applause."""
    day.anna.write("speech.txt", SPEECH)
    day.anna.press("Ctrl+n")
    day.anna.load("１", ROLLS, "speech.txt")
    for number, line in enumerate(SPEECH):
        day.anna.press("F1")
        day.heard(line)
        if number % 10 == 9:
            day.ben.click("入力部")
            day.say(day.ben, f"（拍手{number}）")


def free_speech(day, operators, topic, sentences):
    """They take turns, sentence by sentence."""
    for number in range(sentences):
        operator = operators[number % len(operators)]
        operator.click("入力部")
        day.say(operator, f"{topic}の{number:02}番目の文です。")


def announcement(day):
    """A ticker runs over the captions, which go on."""
    day.ben.press("Ctrl+o")
    day.ben.click("テロップ文")
    day.ben.press("Ctrl+a")
    day.ben.type("次は午後の部です")
    day.ben.click("送信", window="お知らせ")
    day.hall.wait(lambda: day.hall.controls("テロップ"), "the ticker runs")
    day.anna.click("入力部")
    day.say(day.anna, "ここで休憩です。")
    for pc in day.lab.all:
        pc.wait(lambda: not pc.controls("テロップ"), "the ticker has passed")


def a_talk_with_slides(day):
    """The speaker says something about each. Behind the captions the film goes on."""
    slides.load(day.ben, slides.PAGES)
    for number, page in enumerate(slides.PAGES):
        day.ben.press("F1")
        day.see_slide(slides.texts(page))
        day.eva.click("入力部")
        day.say(day.eva, f"スライド{number}の説明です。")


def a_timed_roll(day):
    """Its pages come at their times, whatever is said between them."""
    pages = [[f"-----{second},clWhite" + 12 * "," + f"00:00:{second:02}:000", f"{second}秒,20,20,60,clBlue"]
             for second in TIMES]
    slides.load(day.ben, pages)
    day.ben.click("始/次", window=slides.WINDOW)
    day.eva.click("入力部")
    begin = time.monotonic()
    for second, page in zip(TIMES, pages):
        day.see_slide(slides.texts(page))
        late = time.monotonic() - begin - second
        assert -1 < late < 4, f"{late} s late"
        day.say(day.eva, f"{second}秒の説明です。")


def a_tournament(day):
    """Two operators fill its table of results; the captions go on where it was."""
    tables.turn(day.lab.all)
    for pc in (day.eva, day.dora):
        tables.call_sub_input(pc)
    tables.play(day.lab, day.eva, day.dora)
    day.see_the_same()
    save(day.hall, "table")
    tables.turn(day.lab.all)
    day.eva.click("入力部")
    day.say(day.eva, "山本の説明です。")


def corrected_speech(day):
    """What two typists and a recogniser write has a mistake, which the corrector takes away before the audience
    reads it."""
    day.eva.on_page("訂正", "確認修正ﾊﾟﾚｯﾄ表示")
    for typist in (day.carl, day.dora):
        typist.on_page("訂正", "入力をパレットに送信する")
        typist.click("入力部")
    writers = [lambda line: day.carl.type(line + "\n"), lambda line: day.dora.type(line + "\n"),
               Recogniser(day.carl).say]
    box = day.eva.controls("修正枠1")[0]
    day.eva.click_box(box)
    for number in range(20):
        line = f"質疑の{number:02}番目の文です。"
        writers[number % 3](line + "。")
        day.eva.wait(lambda: box.text.startswith(line), "the line has come to the corrector")
        day.eva.press("End")
        day.eva.press("BackSpace")
        day.eva.press("Return")
        day.heard(line)
    for typist in (day.carl, day.dora):
        typist.on_page("訂正", "入力をパレットに送信する")


def a_word_is_corrected(day):
    """The last one, on all displays at once."""
    bridge.correct(day.eva, "19", "20")
    for pc in day.lab.all:
        pc.wait(lambda: "質疑の`120`0番目" in "".join(pc.display()), "the word is corrected")
    day.recorded[-1] = day.recorded[-1].replace("19", "`120`0")


def a_song(day):
    """Its colours are for anna's partner. Everybody else has the white display that they need."""
    others = [pc for pc in day.lab.all if pc not in (day.anna, day.ben)]
    for pc in others:
        pc.press("Ctrl+k")
        pc.click("自分に表示", window=KARAOKE)
    day.anna.press("Ctrl+k")
    day.anna.click("on", window=KARAOKE)
    day.anna.write("song.txt", song(datetime.datetime.now() + datetime.timedelta(seconds=15), with_lyrics=True))
    day.anna.click("ｶﾗｵｹ前ロール", window=KARAOKE)
    day.anna.load("読込", KARAOKE, "song.txt")
    day.anna.click("時刻指定", window=KARAOKE)
    day.anna.click("始/再開", window=KARAOKE)
    for line in SONG:
        day.heard(line)
    day.anna.wait(lambda: "前ロールが終わった" in day.anna.notices(), "the song is over")
    day.anna.click_box(day.anna.controls("カラオケ", "page tab", KARAOKE)[0])
    day.anna.click("off", window=KARAOKE)
    for pc in others:
        pc.click("自分に表示", window=KARAOKE)


def a_pc_dies(day):
    """Its operator's colleague goes on alone until it is back, and gives it her settings."""
    day.dora.kill()
    day.carl.click("入力部")
    for number in range(5):
        day.say(day.carl, f"一人で{number:02}文目です。")
    day.lab.start(day.dora)
    day.set_up(day.dora)
    day.dora.pair_with("carl")
    send_all(day.carl)
    day.carl.click("表示・入力")
    day.carl.click("入力部")
    day.carl.type("\n")  # a new line: what dora's display has missed would shift the rows
    time.sleep(1)  # hers waits for the captions that seem to be missing


def the_record(day):
    """What the hall's display showed, as a reader gets it."""
    day.hall.close()
    log, = day.hall.folder.glob("20*.txt")
    day.lab.start(day.hall)
    text = join(day.hall, [log])
    assert [line for line in day.recorded if text.count(line) != 1] == [], text


def run(lab):
    day = Day(lab)
    day.come_together()
    lab.network.weather(lost=0.02, seed=1)

    day.begin()
    prepared_speech(day)
    day.rest()

    day.begin()
    free_speech(day, (day.anna, day.ben, day.home), "午前の話", 21)
    lab.network.weather()
    announcement(day)
    day.rest()

    day.begin()
    a_talk_with_slides(day)
    a_timed_roll(day)
    day.rest()

    day.begin()
    a_tournament(day)
    day.rest()

    day.begin()
    corrected_speech(day)
    day.rest()
    a_word_is_corrected(day)

    day.begin()
    a_song(day)
    lab.network.weather(lost=0.02, seed=2)
    free_speech(day, (day.carl, day.dora), "午後の話", 20)
    day.rest()

    day.begin()
    lab.network.weather()
    a_pc_dies(day)
    free_speech(day, (day.dora, day.home, day.carl), "最後の話", 21)
    day.rest()

    the_record(day)
