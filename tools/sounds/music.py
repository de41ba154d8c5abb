"""Effects, tunes and songs, from rows of notes."""

import math
import re
from functools import cache
from typing import NamedTuple

from . import Mistake, phonemes, speech
from .take import RATE, Take, mix


class Voice(NamedTuple):
    partials: list  # Of each: multiple of the pitch, strength, seconds in which it falls to a third.
    attack: float  # Seconds until a note is at full strength.
    release: float  # Seconds that it rings on after its beats.
    bend: float = 0  # It starts this share off its pitch and slides there.


VOICES = {
    "marimba": Voice([(1, 1, 0.25), (4, 0.25, 0.05), (10, 0.04, 0.015)], 0.003, 0.45),
    "bell": Voice([(1, 1, 0.55), (2, 0.3, 0.35), (3, 0.1, 0.2), (5.4, 0.05, 0.07)], 0.004, 1.0),
    "flute": Voice([(1, 0.6, 4), (2, 0.12, 3), (3, 0.04, 2)], 0.05, 0.15),
    "bass": Voice([(1, 0.9, 0.6), (2, 0.35, 0.3), (3, 0.1, 0.15)], 0.012, 0.2),
    "bubble": Voice([(1, 1, 0.05)], 0.003, 0.08, bend=-0.5),
    "drum": Voice([(1, 1, 0.06), (1.6, 0.3, 0.03)], 0.002, 0.1, bend=0.8),
}
UPBEAT = 0.5  # Seconds before a song's first beat.
SEMITONES = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}


def frequency(note):
    match = re.fullmatch(r"([A-G])([#b]?)([1-7])", note)
    if not match:
        raise Mistake(f"'{note}' is neither a note (C4, F#5, Bb3) nor a voice ({', '.join(VOICES)})")
    letter, accidental, octave = match.groups()
    semitone = SEMITONES[letter] + {"": 0, "#": 1, "b": -1}[accidental] + 12 * int(octave)
    return 440 * 2 ** ((semitone - 57) / 12)


@cache
def tone(voice_name, pitch, seconds):
    voice = VOICES[voice_name]
    partials = [partial for partial in voice.partials if partial[0] * pitch < RATE / 2]
    samples, phase = [], 0
    for index in range(round((seconds + voice.release) * RATE)):
        time = index / RATE
        phase += math.tau * pitch * (1 + voice.bend * math.exp(-time / 0.025)) / RATE
        envelope = min(1, time / voice.attack) * min(1, 1 - (time - seconds) / voice.release) ** 2
        samples.append(envelope * sum(strength * math.exp(-time / decay) * math.sin(multiple * phase)
                                      for multiple, strength, decay in partials))
    return samples


def read_track(text):
    """Returns the notes as (first beat, beats, voice, pitch, strength), and the track's length in beats."""
    notes, beat, voice, strength = [], 0, "marimba", 1
    for word in text.replace("|", " ").split():
        if word in VOICES:
            voice = word
        elif re.fullmatch(r"\d+%", word):
            strength = int(word[:-1]) / 100
        else:
            chord, colon, length = word.partition(":")
            if colon and not re.fullmatch(r"\d*\.?\d+", length):
                raise Mistake(f"'{word}' needs a number of beats after the colon")
            beats = float(length or 1)
            if chord != "-":
                notes += [(beat, beats, voice, frequency(note), strength) for note in chord.split("+")]
            beat += beats
    return notes, beat


def play(texts, tempo, loops=False):
    tracks = [read_track(text) for text in texts]
    beat_seconds = 60 / tempo
    dry = []
    for notes, _ in tracks:
        for beat, beats, voice, pitch, strength in notes:
            mix(dry, round(beat * beat_seconds * RATE), tone(voice, pitch, beats * beat_seconds), strength)
    samples = list(dry)
    for seconds, strength in (0.043, 0.12), (0.097, 0.07), (0.171, 0.04):  # The echoes of a small room.
        mix(samples, round(seconds * RATE), dry, strength)
    if not loops:
        return Take(samples)

    lengths = [round(beats, 3) for _, beats in tracks]
    if len(set(lengths)) != 1 or not lengths[0]:
        raise Mistake(f"the tracks of a loop must be equally long, not {lengths} beats")
    # What rings on past the end is heard at the beginning, so there is no seam.
    loop = [0] * round(lengths[0] * beat_seconds * RATE)
    for start in range(0, len(samples), len(loop)):
        mix(loop, 0, samples[start:start + len(loop)])
    return Take(loop)


def sung(lyrics, texts):
    """Pairs of the first track's notes with the phones of their syllables, and whether a word begins with these."""
    _, segments = speech.utter([speech.token_for(*piece) for piece in speech.pieces(lyrics)], 1)
    syllables, token = [], None
    for segment in segments:
        if segment.opens_syllable:
            syllables.append(([], segment.token != token))
        syllables[-1][0].append("ah" if segment.name == "ax" else segment.name)
        token = segment.token
    notes, _ = read_track(texts[0])
    if len(notes) != len(syllables):
        spelt = " | ".join(" ".join(phones) for phones, _ in syllables)
        raise Mistake(f"{len(notes)} notes do not fit {len(syllables)} syllables: {spelt}")
    return [(note, phonemes.checked(" ".join(phones)).split(), opens) for note, (phones, opens) in zip(notes, syllables)]


def accompany(song, texts, tempo):
    if texts[1:]:
        song.add(play(texts[1:], tempo).levelled(0.4 * speech.LOUDNESS), UPBEAT)


def sing(lyrics, texts, tempo):
    """Says each syllable on its note, and as long as that."""
    song, beat_seconds = Take(), 60 / tempo
    for (beat, beats, _, pitch, strength), phones, opens_word in sung(lyrics, texts):
        usual = speech.pronounce([phones], 1).phones
        take = speech.pronounce([phones], beats * beat_seconds / (usual[-1].end - usual[0].start), pitch, "slt")
        take = take.cut(take.phones[0].start, take.phones[-1].end, fade_out=0.04).levelled(speech.LOUDNESS)
        take.starts = take.starts if opens_word else []
        song.add(take, UPBEAT + beat * beat_seconds, strength)
    accompany(song, texts, tempo)
    return song
