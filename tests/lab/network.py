"""The network of the lab: one switch, whose cables lose datagrams, bring them late and tell what passed."""

import heapq
import multiprocessing
import random
import selectors
import socket
import struct
import time
from collections import namedtuple

from router import Router

Datagram = namedtuple("Datagram", "time sender receiver port bytes fate")

# Not in Python's socket module: pass unfinished checksums on, and hear only what comes in.
SOL_PACKET, PACKET_VNET_HDR, PACKET_IGNORE_OUTGOING = 263, 15, 23
VNET_HEADER = 10


VENUE, INTERNET, HOUSEHOLD = "10.7.7", "203.0.113", "192.168.0"


def mac_of(number):
    return f"02:00:00:00:00:{number:02x}"


def address_of(number, network=VENUE):
    return f"{network}.{number}"


def is_udp(ethernet):
    return ethernet[12:14] == b"\x08\x00" and ethernet[23] == 17


class Network:
    """A process of its own, so that a busy scenario never delays a datagram."""

    def __init__(self, interfaces, behind_routers=()):
        """interfaces: by PC number, the lab's end of its cable. Some PCs stand behind a router of their own."""
        self._commands, other_end = multiprocessing.Pipe()
        switch = _Switch(interfaces, behind_routers, other_end)
        multiprocessing.Process(target=switch.run, daemon=True).start()

    def _ask(self, *command):
        self._commands.send(command)
        return self._commands.recv()

    def weather(self, lost=0.0, late=0.0, delay=(0.0, 0.0), seed=None):
        """Of the datagrams on each cable, the share "lost" never arrives, and the share "late" arrives
        after a delay (seconds, from - to), so that later ones overtake it."""
        self._ask("weather", lost, late, delay, seed)

    def take(self):
        """The datagrams that passed since the last call, each with its fate: "ok", "late" or "lost".
        A broadcast counts once for each PC."""
        return [Datagram(*fields) for fields in self._ask("take")]


class _Switch:
    def __init__(self, interfaces, behind_routers, commands):
        self.commands = commands
        self.routers = {number: Router(address_of(number, HOUSEHOLD), address_of(number, INTERNET))
                        for number in behind_routers}
        self.cables = {}
        for number, interface in interfaces.items():
            cable = socket.socket(socket.AF_PACKET, socket.SOCK_RAW, socket.htons(0x0003))
            cable.setsockopt(SOL_PACKET, PACKET_VNET_HDR, 1)
            cable.setsockopt(SOL_PACKET, PACKET_IGNORE_OUTGOING, 1)
            cable.setsockopt(socket.SOL_SOCKET, socket.SO_RCVBUF, 4 << 20)
            cable.bind((interface, 0))
            self.cables[number] = cable
        self.passed = []
        self.waiting = []  # late frames: (time, order, cable, frame)
        self.order = 0
        self.chance = random.Random()
        self.lost, self.late, self.delay = 0.0, 0.0, (0.0, 0.0)

    def run(self):
        selector = selectors.DefaultSelector()
        selector.register(self.commands, selectors.EVENT_READ)
        for number, cable in self.cables.items():
            selector.register(cable, selectors.EVENT_READ, number)
        while True:
            pause = max(0.0, self.waiting[0][0] - time.monotonic()) if self.waiting else None
            for key, _ in selector.select(pause):
                if key.fileobj is self.commands:
                    self.obey(*self.commands.recv())
                else:
                    self.forward(key.fileobj, key.data)
            while self.waiting and self.waiting[0][0] <= time.monotonic():
                self.deliver(*heapq.heappop(self.waiting)[2:])

    def obey(self, command, *arguments):
        answer = None
        if command == "weather":
            self.lost, self.late, self.delay, seed = arguments
            self.chance = random.Random(seed)
        elif command == "take":
            answer, self.passed = self.passed, []
        self.commands.send(answer)

    def forward(self, cable, sender):
        try:
            frame = cable.recv(70000)
        except OSError:  # the cable was just pulled
            return
        frame = self.routed(sender, Router.let_out, frame)
        if not frame:
            return
        if frame[VNET_HEADER] & 1:
            receivers = [number for number, other in self.cables.items() if other is not cable]
        else:
            receivers = [frame[VNET_HEADER + 5]]
        for number in receivers:
            if number in self.cables and (let_in := self.routed(number, Router.let_in, frame)):
                self.bring(let_in, number)

    def routed(self, number, way, frame):
        """The frame behind the PC's router, if it has one; None when it doesn't get there."""
        if number not in self.routers:
            return frame
        ethernet = frame[VNET_HEADER:]
        passed = is_udp(ethernet) and way(self.routers[number], ethernet)
        return passed and bytes(VNET_HEADER) + passed

    def bring(self, frame, receiver):
        fate, delay = self.fate_of(frame[VNET_HEADER:], receiver)
        if fate == "late":
            self.order += 1
            heapq.heappush(self.waiting,
                           (time.monotonic() + delay, self.order, self.cables[receiver], frame))
        elif fate == "ok":
            self.deliver(self.cables[receiver], frame)

    def deliver(self, cable, frame):
        try:
            cable.send(frame)
        except OSError:  # no PC at the other end
            pass

    def fate_of(self, ethernet, receiver):
        """Only datagrams suffer; the rest is what keeps the PCs in touch at all."""
        if not is_udp(ethernet):
            return "ok", 0.0
        fate, delay = "ok", 0.0
        if self.chance.random() < self.lost:
            fate = "lost"
        elif self.chance.random() < self.late:
            fate, delay = "late", self.chance.uniform(*self.delay)
        udp = 14 + 4 * (ethernet[14] & 15)
        port, length = struct.unpack_from("!HH", ethernet, udp + 2)
        self.passed.append((time.monotonic(), ethernet[11], receiver, port,
                            ethernet[udp + 8:udp + length], fate))
        return fate, delay
