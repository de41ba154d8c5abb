"""Everything that is spoken: single sounds, words in all their forms, sentences."""

import re
import unicodedata
from dataclasses import dataclass, replace
from functools import cache
from itertools import accumulate, groupby

from . import Mistake, flite, phonemes
from .flite import Token
from .phonemes import CONSONANTS, STOPS, VOICELESS, VOWELS
from .take import Phone, Take, resampled

LOUDNESS = 0.14
SENTENCE_STRETCH = 1.12  # A little slower than grown-ups speak.
WORD_STRETCH = 1.3
HELD_SECONDS = 0.5  # Of a sound by itself, or in a slow word.
RELEASE_STRENGTHS = {"p": 0.12, "t": 0.25, "k": 0.3}  # As a share of the loudness of what goes before.
CLOSURE = 0.06  # The seconds of silence before such a release.
SH_HERTZ = 3200  # The voice's s and t have too much of this, so that "see" sounds like "she", and "tap" like "chap".
RESONANCES = {"ae": (500, 750), "eh": (450, 540)}  # Where rms has them, and where they belong: its "bad" was "bed".
SEAM = 0.004  # Two takes of a word overlap by twice this.

# The synthesizer says nothing well but syllables, so a sound is cut from one: the phones before it and after it.
FRAMES = {"a": ("hh", "t"), "e": ("hh", "d"), "i": ("hh", "d"), "o": ("hh", "t"), "u": ("hh", "t"), "oo": ("hh", "d"),
          "ue": ("hh", ""), "ks": ("eh1", "")}
FRAMES |= {sound: ("", "ah1") for sound in phonemes.BEGINNINGS}
FRAMES |= {sound: ("ax0", "aa1") for sound in ("l", "m", "n", "thh")}
FRAMES |= {sound: ("eh1", "") for sound in phonemes.ENDINGS}

# When it holds these, it gives either the hum or the hiss. So this much of a hiss is laid over its hum.
BUZZES = {"thh": ("th", 0.25), "v": ("f", 0.35), "z": ("s", 1)}


@dataclass
class Speaker:
    """One voice, at a speed and a pitch."""

    voice: str = "rms"
    speed: float = 1
    pitch: float = 0  # In semitones. The whole voice is moved, so a higher one belongs to somebody smaller.
    hertz: float | None = None  # The note that it sings.

    def utter(self, tokens, stretch):
        """Returns a take without the phones of its pauses, and the segments of the remaining ones."""
        ratio = 2 ** (self.pitch / 12)
        hertz = self.hertz and self.hertz / ratio
        data, rate, segments = flite.synthesize(tokens, self.voice, stretch * ratio, hertz)
        edges = [0, *(segment.end / ratio for segment in segments)]
        spoken = [index for index, segment in enumerate(segments) if segment.token is not None]
        if not spoken:
            raise Mistake("nothing can be heard")
        phones = [Phone(segments[index].name, edges[index], edges[index + 1]) for index in spoken]
        take = Take(resampled(data, rate * ratio), phones)
        for name, start, end in phones:
            if name in ("s", "t", "z"):
                take.notch(start, end, SH_HERTZ * ratio)
            if self.voice == "rms" and name in RESONANCES:
                take.move_resonance(start, end, *(hertz * ratio for hertz in RESONANCES[name]))
        return self.ended(take), [segments[index] for index in spoken]

    def ended(self, take):
        """Left alone, the voice swallows a last p, t or k, so that "hat" sounds like "had"."""
        name, start, end = take.phones[-1]
        if name in RELEASE_STRENGTHS:
            release = release_of(name, self.voice, self.pitch)
            whole = take.cut(0, start + 0.02, 0, 0.025)
            whole.add(release, start + CLOSURE, RELEASE_STRENGTHS[name] * whole.loudness() / release.loudness())
            whole.phones[-1] = Phone(name, start, whole.seconds)
            return whole
        breath = 0.04 if name in STOPS - VOICELESS else 0
        return Take(take.cut(0, end + breath, 0, 0.04 if name in CONSONANTS else 0.07).samples, take.phones)

    def pronounce(self, phones, stretch):
        return self.utter([Token("word", ".", " ".join(phones))], stretch)[0]

    def draw_out(self, phones, held, seconds):
        """Says phones of which those at the indexes `held` last that long together, and the others as usual."""
        usual = self.pronounce(phones, WORD_STRETCH)
        if not held:
            return usual
        hisses = [index for index in held if phones[index] in VOICELESS]
        measured = [usual.phones[index] for index in held if index not in hisses or hisses == held]
        share = seconds / len(held)
        natural = sum(end - start for _, start, end in measured) / len(measured)
        slow = self.pronounce(phones, WORD_STRETCH * share / natural)
        for index in hisses:  # They are long by nature, and would leave the vowel no time.
            _, start, end = slow.phones[index]
            if end - start > share + 0.05:
                slow = slow.without(start + share / 2, end - share / 2)

        whole = Take()
        for is_held, run in groupby(range(len(phones)), held.__contains__):
            source, run = slow if is_held else usual, list(run)
            start, end = source.phones[run[0]].start, source.phones[run[-1]].end
            before, after = SEAM if run[0] else 0.03, SEAM if run[-1] + 1 < len(phones) else 0.1
            piece = Take(source.samples, [source.phones[index] for index in run])
            whole.add(piece.cut(start - before, end + after, 2 * before, 2 * SEAM), max(0, whole.seconds - 2 * SEAM))
        return whole

    def sound(self, name, seconds=HELD_SECONDS):
        """A single sound. What can be held is; a stop keeps just enough breath to be heard, and no "uh"."""
        name = phonemes.sound_named(name)
        if name in ("sm", "sn"):  # After an s the voice whispers these.
            blend = self.cut_sound("s", 0.25)
            blend.add(replace(self.cut_sound(name[1], 0.25), starts=[]), blend.seconds - 0.06)
            return blend
        if name not in BUZZES:
            return self.cut_sound(name, seconds)
        hiss, strength = BUZZES[name]
        buzz = self.cut_sound("thh", seconds)
        buzz.add(Take(self.cut_sound(hiss, seconds).samples), 0, strength)
        buzz.phones = [Phone(*phonemes.phones_of(name), 0, buzz.seconds)]
        return buzz.levelled(LOUDNESS)

    def cut_sound(self, name, seconds):
        own = phonemes.phones_of(name)
        before, after = (part.split() for part in FRAMES.get(name, ("", "")))
        places = range(len(before), len(before) + len(own))
        held = [index for index, phone in zip(places, own) if phone not in STOPS]
        if name in ("h", "w", "y") or (len(own) > 1 and name not in phonemes.VOWEL_SOUNDS):
            seconds = min(seconds, 0.2 * len(held))
        # The end of a held phone glides towards what follows, so more is said than kept.
        glide = 0 if own[-1] in STOPS | {"w", "y"} else 0.1 if phonemes.bare(own[-1]) in VOWELS else 0.27
        take = self.draw_out(before + own + after, held, seconds / self.speed / (1 - glide))

        take.phones = [take.phones[index] for index in places]
        last, start = take.phones[-1], take.phones[0].start if before else 0
        if glide:
            end, fade = last.end - glide * (last.end - last.start), 0.06
        elif last.name in VOICELESS:
            end, fade = last.end, 0.02
        else:
            end, fade = last.end + 0.06, 0.06
        take = take.cut(start, end, 0.03 if before else 0.004, fade)
        take.starts = [take.phones[0].start]
        return take.trimmed().levelled(LOUDNESS * (0.5 if set(own) <= VOICELESS else 1))

    def word(self, sounds, stretch=1):
        """Says the phones of each of a word's sounds, in one breath."""
        return with_starts(self.pronounce(sum(sounds, []), WORD_STRETCH * stretch / self.speed), sounds)

    def slow_word(self, sounds):
        phones = sum(sounds, [])
        held = [index for index, phone in enumerate(phones) if phone not in STOPS and phone != "hh"]
        count = sum(not set(sound) <= STOPS | {"hh"} for sound in sounds)
        return with_starts(self.draw_out(phones, held, count * HELD_SECONDS / self.speed), sounds)

    def segmented(self, names, stressed=None):
        """Says sounds one by one; that at the place `stressed`, counted from 1, longer and louder than the others."""
        if stressed and stressed > len(names):
            raise Mistake(f"the word has no sound number {stressed}")
        whole = Take()
        for place, name in enumerate(names, 1):
            sound = self.sound(name, 2 * HELD_SECONDS if place == stressed else HELD_SECONDS)
            whole.add(sound, strength=0.6 if stressed and place != stressed else 1)
            whole.pause(0.35 / self.speed)
        return whole

    def phrase(self, tokens):
        if [token.text.lower() for token in tokens] == ["a"]:  # Alone, it would be taken for the letter.
            tokens = [tokens[0]._replace(phones="ah1")]
        stretch = SENTENCE_STRETCH if len(tokens) > 1 else WORD_STRETCH
        take, segments = self.utter(tokens, stretch / self.speed)
        for index in range(len(tokens)):
            later = (phone.start for phone, segment in zip(take.phones, segments) if segment.token >= index)
            take.starts.append(next(later, take.phones[-1].end))
        return take

    def say(self, text, words):
        """Says a text with its marks. `words` has the phones of the sounds of those that it wants slow."""
        whole, tokens = Take(), []

        def add(take, punctuation):
            whole.add(take.trimmed())
            whole.pause((0.4 if SENTENCE_END.search(punctuation) else 0.2) / self.speed)

        def end_phrase():
            if tokens:
                add(self.phrase(tokens).levelled(LOUDNESS), tokens[-1].punctuation)
                tokens.clear()

        for core, punctuation in pieces(text):
            if pause := re.fullmatch(r"\((\d*\.?\d+)\)", core):
                end_phrase()
                whole.pause(float(pause[1]))
            elif sound := re.fullmatch(r"/(\w+)/", core):
                end_phrase()
                add(self.sound(sound[1]), punctuation)
            elif slow := SLOW_WORD.fullmatch(core):
                end_phrase()
                take = self.slow_word(words[slow[1]]).levelled(LOUDNESS)
                add(Take(take.samples, take.phones, take.starts[:1]), punctuation)
            else:
                tokens.append(token_for(core, punctuation))
                if SENTENCE_END.search(punctuation) and core not in TITLES:
                    end_phrase()
        end_phrase()
        return whole


@cache
def release_of(stop, voice, pitch):
    """The puff of breath with which a p, t or k opens."""
    take = Speaker(voice, pitch=pitch).pronounce([stop, "ah1"], WORD_STRETCH)
    return Take(take.cut(take.phones[0].start, take.phones[0].end, fade_out=0.03).trimmed().samples)


def with_starts(take, sounds):
    take.starts = [take.phones[index].start for index in accumulate(map(len, sounds[:-1]), initial=0)]
    return take


SENTENCE_END = re.compile(r"[.!?]")
SLOW_WORD = re.compile(r"~([\w']+)~")
TITLES = "Dr", "Mr", "Mrs", "Ms"
PLAIN_SIGNS = str.maketrans({"’": "'", "‘": "'", "“": "", "”": "", '"': "", "…": "...", "—": ", ", "–": ", ",
                             "&": "and"})


def pieces(text):
    """Splits a text into its words and marks, each with the punctuation behind it."""
    found = []
    for piece in re.findall(r"(?:\[[^\]]*\]|\S)+", text.translate(PLAIN_SIGNS)):
        core, punctuation = re.fullmatch(r"'?(.*?)([.,;:!?'-]*)", piece).groups()
        if re.search(r"\w", core):
            found.append([core, punctuation.replace("'", "")])
        elif found:
            found[-1][1] += punctuation or ","
    return found


def token_for(core, punctuation):
    if stressed := re.fullmatch(r"\*(.+)\*", core):
        return token_for(stressed[1], punctuation)._replace(stretch=1.5)
    if letter := re.fullmatch(r"<([A-Za-z])>", core):
        return Token("letter", punctuation, phonemes.LETTER_NAMES[letter[1].lower()], 1.2)
    if spelt := re.fullmatch(r"[^\[]*\[(.+)\]", core):
        return Token("word", punctuation, phonemes.checked(spelt[1]))
    if re.search(r"[/~*<>\[\]{}]", core):
        raise Mistake(f"'{core}' is neither a word nor one of /sh/ <a> ~slow~ *stressed* word[w er1 d] (0.5)")
    text = unicodedata.normalize("NFKD", core.strip("()")).encode("ascii", "ignore").decode()
    return Token(text, punctuation, phonemes.PRONUNCIATIONS.get(text.lower(), ""))
