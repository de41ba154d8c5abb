"""A sound in the making, and what is done to any: joining, cutting, levelling, writing."""

import ctypes
import math
import subprocess
import wave
from array import array
from ctypes import c_double, c_size_t, c_void_p
from dataclasses import dataclass, field
from functools import cache
from typing import NamedTuple

from . import Mistake

RATE = 22050
PEAK = 0.9


class Phone(NamedTuple):
    name: str
    start: float
    end: float


@dataclass
class Take:
    """Samples, with the times in seconds of what is said in them."""

    samples: list = field(default_factory=list)
    phones: list = field(default_factory=list)
    starts: list = field(default_factory=list)  # Of a sentence's words, or of a word's sounds.

    @property
    def seconds(self):
        return len(self.samples) / RATE

    def add(self, other, at=None, strength=1):
        """Lets another take sound from that time on; without one, from the end."""
        at = self.seconds if at is None else at
        mix(self.samples, round(at * RATE), other.samples, strength)
        self.phones += [Phone(name, start + at, end + at) for name, start, end in other.phones]
        self.starts += [start + at for start in other.starts]

    def pause(self, seconds):
        self.samples += [0] * round(seconds * RATE)

    def cut(self, start, end, fade_in=0.004, fade_out=0.004):
        """The stretch between two times, faded so that its edges do not click."""
        start, end = max(0, start), min(self.seconds, end)
        samples = self.samples[round(start * RATE):round(end * RATE)]
        rise, fall = (min(len(samples), round(fade * RATE)) for fade in (fade_in, fade_out))
        for index in range(rise):
            samples[index] *= index / rise
        for index in range(fall):
            samples[-1 - index] *= index / fall

        def moved(time):
            return min(max(time, start), end) - start

        phones = [Phone(phone.name, moved(phone.start), moved(phone.end)) for phone in self.phones]
        return Take(samples, [phone for phone in phones if phone.end > phone.start], list(map(moved, self.starts)))

    def trimmed(self):
        """Without the silence at both ends."""
        threshold = self.peak() * 0.01
        indexes = range(len(self.samples))
        first, last = (next((index for index in order if abs(self.samples[index]) > threshold), 0)
                       for order in (indexes, reversed(indexes)))
        return self.cut(first / RATE - 0.02, last / RATE + 0.02, fade_in=0.0015, fade_out=0.02)

    def peak(self):
        return max(max(self.samples), -min(self.samples)) if self.samples else 0

    def loudness(self):
        """The root mean square of the audible stretches, of full scale."""
        size = RATE // 20
        blocks = [self.samples[start:start + size] for start in range(0, len(self.samples), size)]
        powers = [math.hypot(*block) ** 2 / len(block) for block in blocks]
        quiet = max(powers) / 100
        audible = [power for power in powers if power > quiet]
        return math.sqrt(sum(audible) / len(audible))

    def levelled(self, loudness, volume=1):
        if (peak := self.peak()) < 0.002:
            raise Mistake("nothing can be heard")
        ceiling = PEAK / peak
        gain = min(ceiling, volume * min(ceiling, loudness / self.loudness()))
        return Take([sample * gain for sample in self.samples], self.phones, self.starts)

    def write(self, file):
        """Writes a .wav file, or by the file's ending a compressed one."""
        data = array("h", [int(sample * 32767) for sample in self.samples]).tobytes()
        if file.suffix != ".wav":
            sox("-R", "-t", "s16", "-r", RATE, "-c", 1, "-", "-C", 5, file, data=data)
            return
        with wave.open(str(file), "wb") as output:
            output.setparams((1, 2, RATE, 0, "NONE", ""))
            output.writeframes(data)


def mix(into, start, samples, strength=1):
    end = start + len(samples)
    into.extend([0] * (end - len(into)))
    into[start:end] = [old + strength * new for old, new in zip(into[start:end], samples)]


@cache
def native(name):
    try:
        return ctypes.CDLL(name, ctypes.RTLD_GLOBAL)
    except OSError:
        raise Mistake(f"{name} is not installed (see tools/packages.txt)") from None


def resampled(data, rate):
    """Turns 16-bit sound of any rate into samples."""
    before = array("f", [sample / 32768 for sample in array("h", data)])
    after = array("f", [0]) * int(len(before) * RATE / rate)
    buffers = [(c_void_p(each.buffer_info()[0]), c_size_t(len(each)), None) for each in (before, after)]
    native("libsoxr.so.0").soxr_oneshot(c_double(rate), c_double(RATE), 1, *buffers[0], *buffers[1], None, None, None)
    return after.tolist()


def seconds_of(file):
    return float(sox("--info", "-D", file))


def sox(*arguments, data=b""):
    try:
        return subprocess.run(["sox", *map(str, arguments)], input=data, check=True, capture_output=True).stdout
    except FileNotFoundError:
        raise Mistake("sox is not installed (see tools/packages.txt)") from None
    except subprocess.CalledProcessError as error:
        raise Mistake(f"sox failed: {error.stderr.decode(errors='replace').strip()}") from None
