"""From written words to the letters of the voice's alphabet."""

import json
import re
from functools import cache
from importlib.resources import files

from sounds import flite, phonemes
from sounds.phonemes import bare

LETTERS = dict(zip("aa ae ah ao aw ax ay eh er ey ih iy ow oy uh uw ch dh g hh jh ng r sh th y zh".split(),
                   "ɑ æ ʌ ɔ W ə I ɛ ɜɹ A ɪ i O Y ʊ u ʧ ð ɡ h ʤ ŋ ɹ ʃ θ j ʒ".split()))
PHONES = {letters: phone for phone, letters in LETTERS.items()}
PHONES |= {"əɹ": "er", "T": "t", "ɾ": "t", "ᵊ": "ax", "ɐ": "ax", "ᵻ": "ih"}
VOWELS = "AIOQWYæɑɐɔəɛɜɪiʊuʌᵻ"
OWN = {"a": "ɐ", "nibbet": "nˈɪbət", "pimm": "pˈɪm", "tweeble": "twˈibᵊl", "voxling": "vˈɑkslɪŋ", "zelvi": "zˈɛlvi",
       "close": "klˈOz", "live": "lˈɪv", "lives": "lˈɪvz", "fest": "fˈɛst", "shh": "ʃʃʃ", "blub": "blˈʌb", "hee": "hˈi",
       "hoo": "hˈu", "splish": "splˈɪʃ", "whee": "wˈiː", "wheee": "wˈiː", "whoa": "wˈOː"}
NUMBERS = dict(enumerate("zero one two three four five six seven eight nine ten".split()))


def spelt(phones):
    """CMU phones in the voice's alphabet: a stress stands before its vowel."""
    def letters(phone):
        plain = "ax" if phone in ("ah", "ah0") else bare(phone)
        if plain == "er" and not phone.endswith("1"):
            return "əɹ"
        return "ˈ" * phone.endswith("1") + LETTERS.get(plain, plain)
    return "".join(map(letters, phones.split()))


def parts(letters):
    """The CMU phone of each sound of a word, with its letters."""
    found = re.findall("([ˈˌ]*(ɜɹ|əɹ|[^ˈˌ])ː?)", letters)
    return [(PHONES.get(sound, sound), part) for part, sound in found]


@cache
def lexicon():
    return json.loads((files("misaki") / "data/us_gold.json").read_text(encoding="utf-8"))


def look_up(word, closes):
    found = OWN.get(word.lower()) or lexicon().get(word) or lexicon().get(word.lower())
    if isinstance(found, dict):
        found = found.get("None" if closes else "DEFAULT") or found["DEFAULT"]
    return found and found.replace("ɾ", "T").replace("ʔ", "t")


def read(word, after="", closes=False):
    """Reads a word; `after` is what the next one begins with, and `closes` says that a pause follows."""
    word = word.replace("’", "'")
    if word.isdigit():
        word = NUMBERS.get(int(word), word)
    if word.lower() in ("the", "to") and after.strip("ˈˌ")[:1]:
        opens = after.strip("ˈˌ")[0] in VOWELS
        return {"the": "ði" if opens else "ðə", "to": "tʊ" if opens else "tə"}[word.lower()]
    if found := look_up(word, closes):
        return found
    if (ending := re.fullmatch(r"(.+?)'?s", word)) and (stem := look_up(ending[1], False)):
        return stem + ("ᵻz" if stem[-1] in "szʃʒʧʤ" else "s" if stem[-1] in "ptkfθ" else "z")
    return guessed(word)


def guessed(word):
    """Flite reads any word. It tells no stress, which is mostly on the first full vowel."""
    phones = [bare(segment.name) for segment in flite.synthesize([flite.Token(word)], "rms", 1)[2]
              if segment.token is not None]
    full = next((index for index, phone in enumerate(phones) if phone in phonemes.VOWELS - {"ax"}), None)
    return spelt(" ".join(phone + "1" * (index == full) for index, phone in enumerate(phones)))
