"""The word bank: one row for each word that an activity teaches. Its file tells how to write one."""

import re
from functools import cache
from pathlib import Path
from typing import NamedTuple

from . import Mistake, phonemes

FILE = Path(__file__).resolve().parents[2] / "activities/shared/content/words/words.txt"
SILENT = "_"


class Word(NamedTuple):
    text: str
    teams: list  # Of each team of letters, how many sounds it makes.
    sounds: list
    phones: list  # Of each sound.
    picture: str

    @property
    def vowels(self):
        """The places of the sounds that carry a syllable."""
        return [index for index, phones in enumerate(self.phones) if any(phone[-1] in "01" for phone in phones)]

    @property
    def main_vowel(self):
        return next(sound for sound, phones in zip(self.sounds, self.phones) if "1" in "".join(phones))


def read_row(row):
    if len(row.split()) not in (3, 4):
        raise Mistake("a row is a word, its letters, its sounds and perhaps a picture")
    text, letters, spoken, picture = (row.split() + [""])[:4]
    if re.sub(r"[-|]", "", letters) != text:
        raise Mistake(f"'{letters}' does not spell '{text}'")
    if re.findall(r"[-|]", letters) != re.findall(r"[-|]", spoken):
        raise Mistake(f"'{spoken}' is not divided like '{letters}'")

    word = Word(text, [], [], [], picture)
    for index, syllable in enumerate(spoken.split("|")):
        stressed = syllable.startswith("'") if "'" in spoken else index == 0
        for team in syllable.lstrip("'").split("-"):
            names = [] if team == SILENT else [phonemes.sound_named(name) for name in team.split("+")]
            word.teams.append(len(names))
            word.sounds.extend(names)
            word.phones.extend(phonemes.phones_of(name, stressed) for name in names)
    if len(word.vowels) != spoken.count("|") + 1:
        raise Mistake(f"each syllable of '{spoken}' needs one vowel")
    return word


def read(file):
    words, last = {}, ""
    for number, row in enumerate(file.read_text(encoding="utf-8").splitlines(), 1):
        if not row.strip() or row.startswith("#"):
            continue
        try:
            word = read_row(row)
            if word.text <= last:
                raise Mistake(f"'{word.text}' is there twice" if word.text in words else
                              f"'{word.text}' belongs before '{last}'")
        except Mistake as mistake:
            raise Mistake(f"{file}:{number}: {mistake}") from None
        words[last := word.text] = word
    return words


@cache
def words():
    return read(FILE)


def word(text):
    if text.lower() not in words():
        raise Mistake(f"'{text}' needs a row in {FILE}")
    return words()[text.lower()]


def picture_file(word):
    return FILE.parent / "pictures" / f"Picture_{word.text}.svg"
