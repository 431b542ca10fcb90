"""A phone in the audience: a browser on a PC of its own that runs no copy of the program."""

import base64
import json
import os
import subprocess
import time

WIDTH, HEIGHT = 390, 844  # as of most phones, upright


class Phone:
    def __init__(self, pc):
        to_browser, self._commands = os.pipe()
        self._events, from_browser = os.pipe()
        folder = pc.folder / "browser"
        log = open(pc.folder / "browser.log", "w")
        # It listens on its descriptor 3 and answers on 4.
        command = ["ip", "netns", "exec", pc.space, "bash", "-c",
                   f'exec "$@" 3<&{to_browser} 4>&{from_browser}', "phone",
                   "chromium", "--headless", "--no-sandbox", "--remote-debugging-pipe", f"--user-data-dir={folder}",
                   "--no-first-run", "--disable-background-networking", "--disable-component-update",
                   "--disable-sync", "--disable-quic", "--lang=ja"]
        environment = dict(os.environ, HOME=str(pc.folder), XDG_RUNTIME_DIR=str(pc.folder))
        subprocess.Popen(command, env=environment, pass_fds=[to_browser, from_browser], stdout=log, stderr=log)
        os.close(to_browser)
        os.close(from_browser)
        self._count, self._read, self._session = 0, b"", None
        page = self._ask("Target.createTarget", url="about:blank")["targetId"]
        self._session = self._ask("Target.attachToTarget", targetId=page, flatten=True)["sessionId"]
        self.turn(WIDTH, HEIGHT)

    def _ask(self, method, **parameters):
        self._count += 1
        command = {"id": self._count, "method": method, "params": parameters}
        if self._session:
            command["sessionId"] = self._session
        os.write(self._commands, json.dumps(command).encode() + b"\0")
        while True:
            while b"\0" not in self._read:
                read = os.read(self._events, 1 << 20)
                assert read, "the browser has gone"
                self._read += read
            message, self._read = self._read.split(b"\0", 1)
            answer = json.loads(message)
            if answer.get("id") == self._count:
                assert "error" not in answer, answer
                return answer["result"]

    def turn(self, width, height):
        self._ask("Emulation.setDeviceMetricsOverride", width=width, height=height, deviceScaleFactor=2,
                  mobile=True)

    def open(self, address):
        self._ask("Page.navigate", url=address)

    def evaluate(self, script):
        return self._ask("Runtime.evaluate", expression=script)["result"].get("value")

    def text(self):
        """What stands on the page, in one line. Nothing while its end is out of sight."""
        text = self.evaluate("document.body && innerHeight + scrollY > document.body.scrollHeight - 30"
                             " ? document.body.innerText : ''")
        return (text or "").replace("\n", "")

    def see(self, text, seconds=20):
        """Waits until it reads the text; returns when that was."""
        end = time.monotonic() + seconds
        while text not in (seen := self.text()):
            assert time.monotonic() < end, f"“{text}” isn't on the phone, but “{seen}”"
            time.sleep(0.005)
        return time.monotonic()

    def shows_picture(self):
        """As for a slide."""
        return self.evaluate("document.images.length && document.images[0].naturalWidth") > 0

    def save_picture(self, file):
        """Writes the picture as a PNG file."""
        picture = self._ask("Page.captureScreenshot")["data"]
        with open(file, "wb") as png:
            png.write(base64.b64decode(picture))
