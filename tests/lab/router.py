"""The router that stands between a home and the Internet. It keeps port numbers, and lets in only what answers
a datagram that went out."""

import struct
import time

UNANSWERED, ANSWERED = 30, 120  # for so long (s) it remembers what went out
IP, UDP = 14, 34  # where they begin in a frame


class Router:
    def __init__(self, inside, outside):
        """The address of its PC, and the one that the Internet knows."""
        self.inside, self.outside = (bytes(map(int, address.split("."))) for address in (inside, outside))
        self.ways = {}  # by port, other's address, other's port: until when it is open, and whether answers came

    def let_out(self, frame):
        """The frame as the Internet gets it; None when it doesn't go there."""
        port, other_port = struct.unpack_from("!HH", frame, UDP)
        other = frame[IP + 16:UDP]
        if frame[IP + 12:IP + 16] != self.inside or other[:3] == self.inside[:3]:
            return None
        way = port, other, other_port
        self._keep_open(way, self._is_open(way) and self.ways[way][1])
        return _between(self.outside, other, frame)

    def let_in(self, frame):
        """The frame as the PC gets it; None when it is kept out."""
        other_port, port = struct.unpack_from("!HH", frame, UDP)
        way = port, frame[IP + 12:IP + 16], other_port
        if not self._is_open(way):
            return None
        self._keep_open(way, True)
        return _between(way[1], self.inside, frame)

    def _is_open(self, way):
        return way in self.ways and time.monotonic() < self.ways[way][0]

    def _keep_open(self, way, answered):
        self.ways[way] = time.monotonic() + (ANSWERED if answered else UNANSWERED), answered


def _between(sender, receiver, frame):
    """The same datagram between other addresses. It goes to the PC whose number its address ends with."""
    head = frame[IP:IP + 10] + bytes(2) + sender + receiver
    total = sum(struct.unpack("!10H", head))
    checksum = 0xFFFF - (total % 0xFFFF or 0xFFFF)
    no_checksum = bytes(2)  # the datagram has none any more
    return (frame[:5] + receiver[3:] + frame[6:IP] + head[:10] + struct.pack("!H", checksum) + head[12:]
            + frame[UDP:UDP + 6] + no_checksum + frame[UDP + 8:])
