"""A song is sung on three displays: one PC plays it from a file and colours its partner's display too, another
plays the colours alone by the clock. A move gets lost. Then a speech goes out at the times of its schedule."""

import datetime
import time

SONG = ["さくら　さくら", "やよいの空は", "見わたす限り"]
SPEECH = ["本日は、ありがとうございます。", "これから始めます。", "以上です。"]


def song(start, with_lyrics):
    """Time, mark and value; the lines are due at these times of the day."""
    lines, moment = [], start

    def line(seconds, what):
        nonlocal moment
        moment += datetime.timedelta(seconds=seconds)
        lines.append(f"{moment.hour}:{moment.minute}:{moment.second}:{moment.microsecond // 1000},{what}")

    line(0, ",1")
    for lyrics in SONG:
        for caption in (lyrics, "$改行$"):
            if with_lyrics:
                line(0.5, f"歌,{caption}")
            else:
                moment += datetime.timedelta(seconds=0.5)
    line(5, "歌,$next$")
    for _ in range(2):
        line(0.2, "歌,$next$")
    for place in list(range(5, 101, 5)) + [10, 20]:
        line(0.05, f",{place}")
    return lines


def red(pc):
    """How many pixels of the display have the colour of what was sung."""
    pixels = pc.picture()
    return sum(pixels[i:i + 3] == b"\0\0\xff" for i in range(0, len(pixels), 4))


def run(lab):
    one, hall, side = lab.pcs("one", "hall", "side")
    lab.start()
    for pc in lab.all:
        pc.find_members()
    one.pair_with("hall")

    remote = "カラオケ"
    for pc in (one, side):
        pc.press("Ctrl+k")
    one.click("on", window=remote)
    side.click("自分に表示", window=remote)
    start = datetime.datetime.now() + datetime.timedelta(seconds=25)
    for pc in (one, side):
        pc.write("song.txt", song(start, with_lyrics=pc is one))
        pc.click("ｶﾗｵｹ前ロール", window=remote)
        pc.load("読込", remote, "song.txt")
        pc.click("時刻指定", window=remote)
        pc.click("始/再開", window=remote)
    lab.see(SONG[-1], "■")
    one.wait(lambda: "前ロールが終わった" in one.notices(), "the song is over")
    for pc in lab.all:
        pc.click("表示・入力")
    lab.see_the_same()
    assert red(hall) > 1000

    # The hall misses a line; "on" brings it back in step.
    one.click("カラオケ", window=remote)
    one.click("on", window=remote)
    lab.network.weather(lost=1)
    lab.network.take()
    one.press("Up")
    one.wait(lambda: any(b"$befor$" in datagram.bytes for datagram in lab.network.take()), "the move is lost")
    lab.network.weather()
    one.press("Shift+Right")
    one.click("on", window=remote)
    one.click("表示・入力")
    lab.see_the_same(on=[one, hall])

    # The manuscript window needs room for its options.
    window = "原稿・前ロール"
    seconds = (0, 1, 3)
    one.write("speech.txt", SPEECH)
    one.write("schedule.txt", [f"10:00:{second:02}:000" for second in seconds])
    title = one.controls("原稿・前ロール(ctrl+m)")[0]
    for _ in range(2):
        one.desktop.click(title.box[0] + 100, title.box[1] - 10)
    one.load("Ａ", window, "speech.txt")
    one.load("Ｂ", window, "schedule.txt")
    one.click("前ロールＢのスケジュールで流す", window=window)
    one.click("流す", window=window)
    seen = []
    for line in SPEECH:
        hall.wait(lambda: line in "".join(hall.display()), f"“{line}” is there")
        seen.append(time.monotonic())
    for second, moment in zip(seconds[1:], seen[1:]):
        late = 1000 * (moment - seen[0] - second)
        lab.figure(f"scheduled line of second {second}, late on the hall's display", late, "ms")
        assert abs(late) < 500
