"""A script becomes slides and subtitles: an operator writes it, times it with one key while a film runs, and shows it in
the hall."""

import time

EDITOR = "Varnel_Slide_Editor"
SCRIPT = ["/,00:00:10:000", "^昔[むかし]、^男[おとこ]がいた。", "/", "男は旅に出た。,2", "/", "終わり"]
SLIDES = [["昔", "むかし", "、", "男", "おとこ", "がいた。"], ["男は旅に出た。"], ["終わり"]]
FILM = [1.5, 4.0]  # seconds at which the film needs its next subtitle


def milliseconds(page_time):
    hours, minutes, seconds, rest = map(int, page_time.split(":"))
    return ((hours * 60 + minutes) * 60 + seconds) * 1000 + rest


def run(lab):
    desk, hall = lab.pcs("desk", "hall")
    lab.start()
    for pc in lab.all:
        pc.find_members()
    desk.use_all_functions()
    desk.write("script.txt", SCRIPT)
    desk.click("補W2")
    desk.click("スライドエディタ")
    desk.click("編集", window=EDITOR)
    desk.load("（１）ｷｬﾚｯﾄ形式・読込", EDITOR, "script.txt")
    lab.see(*SLIDES[0], on=[desk], only=True)

    desk.click("基点頁指定→開始", window=EDITOR)
    start = time.monotonic()
    for moment, slide in zip(FILM, SLIDES[1:]):
        time.sleep(start + moment - time.monotonic())
        desk.press("space")
        lab.see(*slide, on=[desk], only=True)
    desk.click("終了", window=EDITOR)

    desk.save("（５）ｷｬﾚｯﾄ形式・保存", EDITOR, "timed.txt")
    desk.save("SAMI形式保存", EDITOR, "film.smi")
    desk.save("(６)ｽﾗｲﾄﾞ前ﾛｰﾙ保存", EDITOR, "film.sl1")
    timed = desk.read("timed.txt")
    assert [line for line in timed if line[0] != "/"] == [line for line in SCRIPT if line[0] != "/"]
    times = [milliseconds(line.split(",")[1]) for line in timed if line[0] == "/"]
    for moment, written in zip(FILM, times[1:]):
        lab.figure(f"time written for second {moment}, off", written - times[0] - 1000 * moment, "ms")
        assert abs(written - times[0] - 1000 * moment) < 700
    subtitles = desk.read("film.smi")
    assert [f"<SYNC Start={each}><P Class=JPCC >" for each in times] == [line for line in subtitles if "SYNC" in line]
    assert "昔、男がいた。<br>" in subtitles

    # It flows by the times that were written.
    for _ in FILM:
        desk.press("Up")
    lab.see(*SLIDES[0], on=[desk], only=True)
    desk.click("開始", window=EDITOR)
    lab.see(*SLIDES[-1], on=[desk], only=True)

    desk.press("Ctrl+s")
    desk.click("保存", window="スライド前ロール")
    desk.load("読込", "スライド前ロール", "film.sl1")
    for slide in SLIDES:
        desk.press("F1")
        lab.see(*slide, only=True)
