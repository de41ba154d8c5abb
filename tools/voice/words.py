"""Single words for early readers: said clearly, or drawn out, with the time of every sound.

A word is a list of its sounds, each in the word bank's phones: ["m", "ae1", "t"]. A sound may have two: ["k", "ao1 r", "n"].
"""

from functools import lru_cache

import numpy as np
import pyworld

from sounds.phonemes import STOPS, VOICELESS

from . import engine
from .alignment import starts_of
from .engine import RATE
from .lines import LAST
from .reading import spelt

FRAME = 0.005
GLIDE = 0.3  # The share of a sound that comes from its neighbour, and that goes to the next: neither is drawn out.
SHORT = STOPS | {"hh"}  # They can't be held.


def word(sounds, speaker, stretch=1):
    """Returns samples, and (phone, start, end) of each phone. A pitch would make the vowels less clear."""
    samples, spans = spoken(" ".join(sounds), speaker.model, speaker.speed)
    return (samples, spans) if stretch == 1 else paced(samples, spans, [stretch * (end - start) for _, start, end in spans])


@lru_cache(8)  # The forms of a word are recorded one after the other.
def spoken(phones, model, speed):
    text = spelt(phones) + "."
    durations = np.zeros(len(text) + 2, int)
    durations[-3:-1] = LAST
    samples = engine.speak(text, model, speed, durations)
    loud = np.flatnonzero(abs(samples) > 0.01 * abs(samples).max())
    samples = samples[loud[0]:loud[-1] + RATE // 50]
    starts = [0, *edges_of(samples, phones.split()), len(samples) / RATE]
    return samples, list(zip(phones.split(), starts, starts[1:]))


def slow_word(sounds, speaker, held_seconds=0.5):
    """Each sound lasts that long, but for those that can't be held."""
    shares = [held_seconds / len(sound.split()) for sound in sounds for _ in sound.split()]
    return paced(*word(sounds, speaker), shares)


def begun_word(sounds, vowel, speaker):
    """The slow word up to the sound at the place `vowel`."""
    samples, spans = slow_word(sounds, speaker)
    spans = spans[:len(" ".join(sounds[:vowel + 1]).split())]
    samples = samples[:round(spans[-1][2] * RATE)]
    samples[-RATE // 12:] *= np.linspace(1, 0, RATE // 12)
    return samples, spans


def edges_of(samples, phones):
    """Where one phone becomes the next: the recogniser's guess, moved to the greatest change of the spectrum nearby."""
    guesses = [*starts_of(samples, phones), len(samples) / RATE]
    step, width, reach = RATE // 400, RATE // 100, 8
    windows = np.lib.stride_tricks.sliding_window_view(np.pad(samples, width // 2), width)[::step]
    power = abs(np.fft.rfft(windows * np.hanning(width))) ** 2
    total = np.cumsum(np.log10(power + 1e-5 * power.max()), axis=0)
    change = np.zeros(len(total))
    change[reach:-reach] = np.linalg.norm(total[2 * reach:] - 2 * total[reach:-reach] + total[:-2 * reach], axis=1)
    times = np.arange(len(change)) / 400
    for before, start, after, phone in zip(guesses, guesses[1:], guesses[2:], phones[1:]):
        most = 0.04 if phone in STOPS else 0.07  # A stop begins with its silence, not with its burst.
        nearness = 1 - ((times - start) / most) ** 2
        nearness[(times < (before + start) / 2) | (times > (start + after) / 2)] = 0
        yield float(times[np.argmax(change * nearness.clip(0))])


def paced(samples, spans, seconds):
    """Makes each phone last so long, if it can be held, and is not longer already."""
    heard, now, slow = [0], [0], []  # Which time of the word is heard at which of the slow one.
    for (phone, start, end), wanted in zip(spans, seconds):
        length, glide = end - start, GLIDE * (end - start)
        held = length if phone in SHORT else max(length, wanted)
        slow.append((phone, now[-1], now[-1] + held))
        heard += [start + glide, end - glide, end]
        now += [now[-1] + glide, now[-1] + held - glide, now[-1] + held]
    whole = drawn_out(samples, heard, now, slow)
    for (phone, start, end), (_, new, _) in zip(spans, slow):
        if phone in SHORT:
            put(samples[round(start * RATE):round(end * RATE)], whole, round(new * RATE))
    return whole, slow


def drawn_out(samples, heard, now, phones, tune=None, vibrato=None):
    """Takes the voice apart into pitch, spectrum and breath, and puts it together at another pace.

    A song's `tune` gives the hertz at some of its new times. A vibrato is its hertz, its semitones, and the seconds of a
    vowel after which it begins.
    """
    pitch, times = pyworld.harvest(samples, RATE, frame_period=1000 * FRAME)
    if tune:
        pitch = tune(np.interp(times, heard, now))
    spectrum, breath = pyworld.cheaptrick(samples, pitch, times, RATE), pyworld.d4c(samples, pitch, times, RATE)
    at = np.arange(0, now[-1], FRAME)
    places = np.interp(at, now, heard)
    tone = tune(at) if tune else np.interp(places, times[pitch > 0], pitch[pitch > 0])
    for phone, start, end in phones:
        if phone in VOICELESS:
            tone[(at >= start) & (at < end)] = 0
    if vibrato:
        for _, start, end in phones:
            since = (at - start - vibrato[2]).clip(0) * (at < end)
            tone *= 2 ** (vibrato[1] / 12 * np.sin(2 * np.pi * vibrato[0] * since) * (since / 0.3).clip(max=1))
    low = np.minimum((places / FRAME).astype(int), len(times) - 2)
    part = (places / FRAME - low)[:, None]
    spectrum, breath = (track[low] * (1 - part) + track[low + 1] * part for track in (np.log(spectrum), breath))
    return pyworld.synthesize(tone, np.exp(spectrum), breath, RATE, 1000 * FRAME)


def put(piece, whole, at, fade=120):
    piece = piece[:len(whole) - at]
    ramp = np.minimum(np.arange(len(piece)), np.arange(len(piece))[::-1]).clip(max=fade) / fade
    whole[at:at + len(piece)] += ramp * (piece - whole[at:at + len(piece)])
