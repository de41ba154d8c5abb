"""What is said: the marks of a text, and the plain voice of lines that nobody has recorded yet."""

import re
import unicodedata
from itertools import accumulate

from . import Mistake, flite, phonemes
from .flite import Token
from .take import Phone, Take, resampled

LOUDNESS = 0.14
PACES = {"sentence": 1.12, "plain": 1.3, "stressed": 1.8, "slow": 3}  # The longer the slower; 1 is how grown-ups speak.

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


def pause_in(core):
    """The seconds of a mark such as (0.5), or nothing."""
    pause = re.fullmatch(r"\((\d*\.?\d+)\)", core)
    return float(pause[1]) if pause else None


def token_for(core, punctuation, words=None):
    """`words` has the phones of the sounds of those that a text wants slow."""
    if stressed := re.fullmatch(r"\*(.+)\*", core):
        return token_for(stressed[1], punctuation)._replace(stretch=1.5)
    if letter := re.fullmatch(r"<([A-Za-z])>", core):
        return Token("letter", punctuation, phonemes.LETTER_NAMES[letter[1].lower()], 1.2)
    if sound := re.fullmatch(r"/(\w+)/", core):
        return Token("sound", punctuation or ",", " ".join(phonemes.phones_of(phonemes.sound_named(sound[1]))), 2)
    if slow := SLOW_WORD.fullmatch(core):
        return Token("word", punctuation, " ".join(sum(words[slow[1]], [])), PACES["slow"])
    if spelt := re.fullmatch(r"[^\[]*\[(.+)\]", core):
        return Token("word", punctuation, phonemes.checked(spelt[1]))
    if re.search(r"[/~*<>\[\]{}]", core):
        raise Mistake(f"'{core}' is neither a word nor one of /sh/ <a> ~slow~ *stressed* word[w er1 d] (0.5)")
    text = unicodedata.normalize("NFKD", core.strip("()")).encode("ascii", "ignore").decode()
    return Token(text, punctuation, phonemes.PRONUNCIATIONS.get(text.lower(), ""))


def utter(tokens, pace, voice="rms", hertz=None):
    """Returns a take with the start of each token, and the segments of its phones."""
    data, rate, segments = flite.synthesize(tokens, voice, pace, hertz)
    edges = [0, *(segment.end for segment in segments)]
    spoken = [(segment, Phone(segment.name, start, end)) for segment, start, end in zip(segments, edges, edges[1:])
              if segment.token is not None]
    if not spoken:
        raise Mistake("nothing can be heard")
    segments, phones = zip(*spoken)
    starts = [next((phone.start for segment, phone in spoken if segment.token >= index), phones[-1].end)
              for index in range(len(tokens))]
    return Take(resampled(data, rate), list(phones), starts), segments


def pronounce(sounds, pace, hertz=None, voice="rms"):
    """Says the phones of some sounds as one word, and tells when each sound begins."""
    take, _ = utter([Token("word", ".", " ".join(sum(sounds, [])))], pace, voice, hertz)
    take.starts = [take.phones[first].start for first in accumulate(map(len, sounds[:-1]), initial=0)]
    return take


def segmented(sounds):
    whole = Take()
    for sound in sounds:
        whole.add(pronounce([sound], PACES["slow"]).trimmed())
        whole.pause(0.35)
    return whole


def say(text, words, speed=1):
    """Says a text with its marks."""
    whole, tokens = Take(), []

    def end_phrase(pause):
        if tokens:
            whole.add(utter(tokens, PACES["sentence" if len(tokens) > 1 else "plain"] / speed)[0].trimmed())
            tokens.clear()
        whole.pause(pause)

    for core, punctuation in pieces(text):
        if pause := pause_in(core):
            end_phrase(pause)
            continue
        tokens.append(token_for(core, punctuation, words))
        if SENTENCE_END.search(punctuation) and core not in TITLES:
            end_phrase(0.4)
    end_phrase(0)
    return whole
