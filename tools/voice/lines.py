"""Sentences, with the marks of tools/sounds/speech.py. Each sentence is said in one breath, pauses and all."""

import re
from typing import NamedTuple

import numpy as np

from sounds import phonemes, speech

from . import engine
from .engine import RATE
from .reading import parts, read, spelt

ALONE = 0.87  # The share of the usual speed at which a single word is said.
STRESS = 1.3, 1.12  # How much longer and higher a stressed word is.
GOES_ON = ", kˈæt."  # Said after what another sound will follow, so that the voice does not fall; and cut off.
OPEN = 4  # Units at least of a mark at which a pause is put in.
LAST = 13, 8  # The most units of the last letter and of the mark behind it: in longer ones the voice hums.


class Spoken(NamedTuple):
    letters: str
    mark: str = ""  # The punctuation behind it.
    pause: float = 0  # After it, in seconds.
    stressed: bool = False


def breaths(text):
    """Yields lists of words, and between them what is said apart: ("sound", "sh"), ("slow", "ship"), ("pause", 0.3)."""
    words, pieces = [], speech.pieces(text)
    for index, (core, punctuation) in enumerate(pieces):
        mark = re.sub(r"[^.,;:!?]", "", punctuation)[:1]
        if pause := speech.pause_in(core):
            if words:
                words[-1] = words[-1]._replace(pause=words[-1].pause + pause)
            else:
                yield "pause", pause
        elif apart := re.fullmatch(r"/(\w+)/|~([\w']+)~", core):
            if words:
                yield "words", words
            words = []
            yield ("sound", apart[1]) if apart[1] else ("slow", apart[2])
            if mark:
                yield "pause", 0.3 if mark in ".!?" else 0.15
        else:
            words.append(spoken(core, mark, pieces[index + 1:]))
            if mark and mark in ".!?" and core not in speech.TITLES:
                yield "words", words
                words = []
    if words:
        yield "words", words


def spoken(core, mark, later):
    if stressed := re.fullmatch(r"\*(.+)\*", core):
        return spoken(stressed[1], mark, later)._replace(stressed=True)
    if letter := re.fullmatch(r"<([A-Za-z])>", core):
        return Spoken(spelt(phonemes.LETTER_NAMES[letter[1].lower()]), mark)
    if given := re.fullmatch(r"[^\[]*\[(.+)\]", core):
        return Spoken(spelt(phonemes.checked(given[1])), mark)
    following = "" if mark or not later or re.match(r"[(/~]", later[0][0]) else spoken(*later[0], later[1:]).letters
    return Spoken(read(core.strip("()"), following, bool(mark) or not later), mark)


def written(words):
    """Returns the voice's letters for some words, where each begins, and the pauses by the place of their marks."""
    text, begins, pauses = "", [], {}
    for word in words:
        begins.append(len(text))
        text += word.letters + (word.mark or "," * bool(word.pause))
        if word.pause and word is not words[-1]:
            pauses[len(text)] = word.pause
        text += " "
    return text[:-1], begins, pauses


def say(words, speaker):
    """Returns the samples, when each word begins, and each phone with its start and end."""
    text, begins, pauses = written(words)
    goes_on = len(words) > 1 and words[-1].mark not in tuple(".!?")
    if goes_on:
        text = text.rstrip(",;:") + GOES_ON
    elif not words[-1].mark:
        text += "."
    # A rest stands before the first letter.
    stressed = [slice(begin + 1, begin + 1 + len(word.letters)) for begin, word in zip(begins, words) if word.stressed]
    pace = speaker.speed / speaker.smaller * (1 if len(words) > 1 else ALONE)
    units, _ = engine.plan(text, speaker.model, pace)
    for place in pauses:
        units[place] = max(units[place], OPEN)
    for run in stressed:
        units[run] = np.ceil(units[run] * STRESS[0])
    if not goes_on:
        units[-3:-1] = np.minimum(units[-3:-1], LAST)

    edges = np.concatenate([[0], np.cumsum(units)])
    sound = engine.speak(text, speaker.model, durations=units, pitch=melody(text, units, edges, stressed, speaker))
    edges = edges * engine.UNIT / RATE - engine.LAG
    if goes_on:  # The k begins with silence.
        sound = sound[:round((edges[text.rindex(",") + 3] + 0.02) * RATE)]
    sound, edges = engine.resampled(sound, speaker.smaller), edges / speaker.smaller
    for place, pause in reversed(pauses.items()):
        sound = parted(sound, quietest(sound, *edges[[place, place + 2]]), pause)
        edges[place + 1:] += pause

    phones = []
    for word, place in zip(words, begins):
        for phone, letters in parts(word.letters):
            phones.append((phone, edges[place + 1], edges[place + 1 + len(letters)]))
            place += len(letters)
    return sound, [edges[begin + 1] for begin in begins], phones


def melody(text, units, edges, stressed, speaker):
    """The pitch that the model gives its letters, higher for a smaller speaker and where a word is stressed."""
    _, hertz = engine.plan(text, speaker.model, durations=units)
    hertz = np.maximum(hertz, 0.1) * speaker.smaller
    for run in stressed:
        hertz[2 * edges[run.start]:2 * edges[run.stop]] *= STRESS[1]
    return hertz


def quietest(sound, start, end):
    """Where the voice rests between two words."""
    width = RATE // 100
    first = max(0, round(start * RATE))
    power = np.convolve(sound[first:round(end * RATE) + width] ** 2, np.ones(width), "valid")
    return (first + power.argmin() + width // 2) / RATE


def parted(sound, time, pause):
    """A longer rest in a sound. The model's own would hum."""
    at, fade = round(time * RATE), np.linspace(1, 0, 120)
    before, after = sound[:at].copy(), sound[at:].copy()
    before[-120:] *= fade[-len(before):]
    after[:120] *= fade[::-1][:len(after)]
    return np.concatenate([before, np.zeros(round(pause * RATE)), after])
