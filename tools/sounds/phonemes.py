"""The sounds that a child is taught, in the synthesizer's phones, and the mouth that makes each phone."""

import re

from . import Mistake

VOWELS = set("aa ae ah ao aw ax ay eh er ey ih iy ow oy uh uw".split())
STOPS = set("b ch d g jh k p t".split())
VOICELESS = set("ch f hh k p s sh t th".split())
CONSONANTS = STOPS | VOICELESS | set("dh l m n ng r v w y z zh".split())

VOWEL_SOUNDS = {
    "a": "ae", "e": "eh", "i": "ih", "o": "aa", "u": "ah", "oo": "uh",
    "ay": "ey", "ee": "iy", "ie": "ay", "oh": "ow", "ue": "uw", "yue": "y uw", "aw": "ao", "oi": "oy", "ow": "aw",
    "air": "eh r", "ar": "aa r", "ear": "ih r", "er": "er", "ire": "ay er", "or": "ao r",
}
AFFIXES = {"dis": "d ih s", "ed": "eh d", "es": "eh z", "est": "eh s t", "ful": "f uh l", "ing": "ih ng",
           "less": "l eh s", "pre": "p r iy", "re": "r iy", "un": "ah n"}
BEGINNINGS = ("b bl br ch cl cr d dr f fl fr g gl gr h j k kw l m n p pl pr r s scr sh shr sk sl sm sn sp spl spr squ "
              "st str sw t th thh thr tr v w y z").split()
ENDINGS = "ct ft ld lf lk ln lp lt mp nd ng nk nt pt".split()
NAMES = sorted([*VOWEL_SOUNDS, *AFFIXES, *BEGINNINGS, *ENDINGS])  # The members of PhonemeType that are heard.

# Letters that have no sound of their own name, as the games' tiles ask for them.
SPELLINGS = {"are": "air", "c": "k", "ck": "k", "ks": "ks", "ku": "kw", "ph": "f", "q": "kw", "qu": "kw", "wh": "w",
             "x": "ks"} | {2 * letter: letter for letter in "bdfglmnprstz"}

LETTER_NAMES = dict(zip("abcdefghijklmnopqrstuvwxyz", (
    "ey1, b iy1, s iy1, d iy1, iy1, eh1 f, jh iy1, ey1 ch, ay1, jh ey1, k ey1, eh1 l, eh1 m, eh1 n, ow1, p iy1, "
    "k y uw1, aa1 r, eh1 s, t iy1, y uw1, v iy1, d ah1 b ax0 l y uw0, eh1 k s, w ay1, z iy1").split(", ")))

# Where the synthesizer's dictionary is wrong, or picks the reading that a first reader's app means less often.
PRONUNCIATIONS = {
    "aww": "aa1", "close": "k l ow1 z", "doesn't": "d ah1 z ax0 n t", "hasn't": "hh ae1 z ax0 n t",
    "haven't": "hh ae1 v ax0 n t", "hmm": "hh ah1 m", "isn't": "ih1 z ax0 n t", "live": "l ih1 v", "lives": "l ih1 v z",
    "read": "r iy1 d", "reading": "r iy1 d ih0 ng", "shh": "sh", "we're": "w ih1 r", "woof": "w uh1 f",
    "you're": "y uh1 r",
}

# A closed, B teeth, C open, D wide, E round, F puckered, G teeth on lip, H tongue up, X at rest. Two are a glide.
MOUTHS = {"A": "b m p", "C": "ah ax eh hh", "D": "aa ae", "E": "ao er r uh", "F": "uw w", "G": "f v", "H": "dh l th",
          "CB": "ey", "DB": "ay", "DF": "aw", "EB": "oy", "EF": "ow", "X": "pau"}


def sound_named(name):
    """Takes a sound's name, or letters that stand for one."""
    if name not in NAMES and name not in SPELLINGS:
        raise Mistake(f"there is no sound '{name}'; there are: {' '.join(NAMES)}")
    return SPELLINGS.get(name, name)


def phones_of(sound, stressed=True):
    plain = VOWEL_SOUNDS.get(sound) or AFFIXES.get(sound)
    if not plain:
        odd = {"c": "k", "h": "hh", "j": "jh", "nk": "ng k", "qu": "k w", "thh": "dh"}
        return " ".join(odd.get(part, part) for part in re.findall("thh|[cst]h|qu|n[gk]|.", sound)).split()
    phones = ["ax"] if plain == "ah" and not stressed else plain.split()
    peak = next(index for index, phone in enumerate(phones) if phone in VOWELS)
    return [phone + str(int(stressed and index == peak)) if phone in VOWELS else phone
            for index, phone in enumerate(phones)]


def bare(phone):
    return phone.rstrip("01")


def checked(phones):
    """Returns phones that were written by hand, every vowel with its stress."""
    for phone in phones.split():
        if bare(phone) not in VOWELS and phone not in CONSONANTS:
            raise Mistake(f"'{phone}' is no phone; there are: {' '.join(sorted(VOWELS | CONSONANTS))}")
    return " ".join(phone + "1" if phone in VOWELS else phone for phone in phones.split())


def blend_value(sound):
    """The number by which an animator picks the sound's mouth, as in PhonemeSettings."""
    sound = sound_named(sound)
    return NAMES.index({"oo": "or", "or": "oo", "ks": "k"}.get(sound, sound))


def mouth_shapes(phones):
    """Returns [time, shape] for each change of the mouth. What is too brief to see is left out, unless lips close."""
    shapes, silent_since = [[0, "X"]], 0

    def show(time, shape):
        if shapes and time - shapes[-1][0] < 0.04 and shapes[-1][1] != "A":
            time = shapes.pop()[0]
        if not shapes or shapes[-1][1] != shape:
            shapes.append([time, shape])

    for name, start, end in phones:
        if start - silent_since > 0.08:
            show(silent_since, "X")
        glide = next((shape for shape, names in MOUTHS.items() if name in names.split()), "B")
        for index, shape in enumerate(glide):
            show(start + index * 0.6 * (end - start), shape)
        silent_since = end
    show(silent_since, "X")
    return shapes
