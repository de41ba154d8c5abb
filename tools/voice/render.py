"""From a recipe of the tables (tools/sounds/recipes.py) to its sound, in the neural voice."""

from itertools import accumulate

import numpy as np

from sounds import music, phonemes, recipes, recordings

from . import lines, singles, songs, words
from .engine import RATE, Speaker, resampled
from .loudness import levelled

AFTER = {"sentence": 0.4, "part": 0.2, "sound": 0.12}  # Seconds of silence behind what was said.


def is_whispered(phones):
    return bool(phones) and {name for name, _, _ in phones} <= phonemes.VOICELESS


def trimmed(samples, starts, phones):
    loud = np.flatnonzero(np.abs(samples) > 0.01 * np.abs(samples).max())
    first, last = max(0, loud[0] - RATE // 100), loud[-1] + RATE // 50
    samples = samples[first:last].copy()
    samples[:60] *= np.linspace(0, 1, len(samples[:60]))
    samples[-480:] *= np.linspace(1, 0, len(samples[-480:]))

    def moved(time):
        return min(max(0.0, time - first / RATE), len(samples) / RATE)

    return samples, list(map(moved, starts)), [(name, moved(start), moved(end)) for name, start, end in phones]


def small(samples, phones, speaker):
    """Single sounds are the narrator's; this makes them another speaker's."""
    return (resampled(samples, speaker.smaller),
            [(name, start / speaker.smaller, end / speaker.smaller) for name, start, end in phones])


def say(recipe, speaker):
    whole, starts, phones, now = [], [], [], 0.0
    pieces = list(lines.breaths(recipe["say"]))
    if not any(kind == "words" and (len(what) > 1 or what[0].mark in ("!", "?")) for kind, what in pieces):
        speaker = speaker._replace(pitch=recipe.get("pitch", 0))  # It teaches a word, whose vowels must be clear.
    for index, (kind, what) in enumerate(pieces):
        rest = "part"
        match kind:
            case "pause":
                whole.append(np.zeros(round(what * RATE)))
                now += what
                continue
            case "words":
                samples, begins, parts = lines.say(what, speaker)
                rest = "sentence" if what[-1].mark in (".", "!", "?") else "part"
            case "sound":
                (samples, parts), begins, rest = small(*singles.sound(what), speaker), [0], "sound"
            case "slow":
                spelt = [" ".join(sound) for sound in recipe["words"][what]]
                (samples, parts), begins = words.slow_word(spelt, speaker), [0]
        samples, begins, parts = trimmed(samples, begins, parts)
        silence = np.zeros(round(AFTER[rest] / speaker.speed * RATE) if index + 1 < len(pieces) else 0)
        whole += [levelled(samples, is_whispered(parts)), silence]
        starts += [now + begin for begin in begins]
        phones += [(name, now + start, now + end) for name, start, end in parts]
        now += (len(samples) + len(silence)) / RATE
    return np.concatenate(whole), starts, phones


def say_word(recipe, speaker):
    sounds, vowel = [" ".join(sound) for sound in recipe["of sounds"]], recipe["vowel"]
    match recipe.get("form", "plain"):
        case "plain":
            samples, phones = words.word(sounds, speaker)
        case "stressed":
            samples, phones = words.word(sounds, speaker, 1.5)
        case "slow":
            samples, phones = words.slow_word(sounds, speaker)
        case "begun":
            samples, phones = words.begun_word(sounds, vowel, speaker)
        case "rime":
            samples, phones = words.word(sounds[vowel:], speaker)
        case "onset":
            samples, phones = singles.sound(recipes.onset_of(recipe["word"], sum(recipe["of sounds"][:vowel], [])))
        case "segmented":
            return segmented(recipe["sounds"], recipe.get("stress"))
    firsts = accumulate(map(len, recipe["of sounds"]), initial=0)
    return samples, [phones[first][1] for first in firsts if first < len(phones)], phones


def segmented(names, stress):
    """Single sounds with rests between them; the one with the stress is longer, and the others are softer."""
    whole, starts, phones = [], [], []
    for place, name in enumerate(names, 1):
        made, own = singles.sound(name, 1.0 if place == stress else 0.5)
        now = sum(map(len, whole)) / RATE
        starts.append(now)
        phones += [(phone, start + now, end + now) for phone, start, end in own]
        whole += [made * (0.6 if stress and place != stress else 1), np.zeros(round(0.35 * RATE))]
    return np.concatenate(whole), starts, phones


def sing(recipe, speaker):
    texts, tempo = recipes.tracks_of(recipe), recipe.get("tempo", 120)
    samples, starts, phones = songs.sing(music.sung(recipe["sing"], texts), 60 / tempo, speaker)
    samples = levelled(samples)
    if texts[1:]:
        band = music.play(texts[1:], tempo).levelled(songs.BAND)
        band = resampled(np.array(band.samples), len(band.samples) / round(band.seconds * RATE))
        whole = np.zeros(max(len(samples), round(music.UPBEAT * RATE) + len(band)))
        whole[:len(samples)] += samples
        whole[round(music.UPBEAT * RATE):][:len(band)] += band
        samples = whole
    return samples, starts, phones


def render(recipe):
    """Returns the samples at 24 kHz, when its words or sounds begin, and (phone, start, end) for the mouth."""
    own = recordings.cast()[recipe.get("voice", recordings.NARRATOR)]
    speaker = Speaker(own["model"], own.get("speed", 1) * recipe.get("speed", 1), own.get("pitch", 0) + recipe.get("pitch", 0))
    match recipes.kind_of(recipe):
        case "say":
            made = say(recipe, speaker)
        case "word":
            made = say_word(recipe, speaker)
        case "phoneme":
            samples, phones = singles.sound(recipe["phoneme"], recipe.get("hold", 0.5))
            made = samples, [0], phones
        case "letter":
            samples, phones = words.word([phonemes.LETTER_NAMES[recipe["letter"].lower()]], speaker)
            made = samples, [0], phones
        case "phones":
            samples, phones = words.word([phonemes.checked(recipe["phones"])], speaker)
            made = samples, [start for _, start, _ in phones], phones
        case "sing":
            made = sing(recipe, speaker)
    samples, starts, phones = trimmed(*made)
    return levelled(samples, is_whispered(phones)) * recipe.get("volume", 1), starts, phones
