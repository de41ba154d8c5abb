"""Reads the tables of a content folder, and spells out the entries that stand for many sounds."""

import json
import re
from pathlib import Path
from typing import NamedTuple

from . import Mistake, bank, phonemes

RECORDING_ENDINGS = ".wav", ".ogg", ".flac", ".mp3"
STRING = r'"(?:\\.|[^"\\])*"'


class Sound(NamedTuple):
    name: Path  # Below the content folder, without an ending.
    entry: dict
    table: Path
    recording: Path | None  # Takes the place of the made sound.


def without_repeats(pairs):
    table = {}
    for key, value in pairs:
        if key in table:
            raise ValueError(f"'{key}' is there twice")
        table[key] = value
    return table


def read_table(file):
    text = re.sub(rf"({STRING})|//[^\n]*", lambda match: match[1] or "", file.read_text(encoding="utf-8"))
    try:
        table = json.loads(text, object_pairs_hook=without_repeats)
    except ValueError as error:
        raise Mistake(f"{file}: {error}") from None
    if not isinstance(table, dict):
        raise Mistake(f"{file}: a table is an object of keys and entries")
    return table


def lesson_words(source):
    """The bank's words that stand in the texts of the lessons beside a content folder."""
    found = set()
    for file in source.parent.glob("*.lesson.json"):
        for text, is_name in re.findall(rf"({STRING})(\s*:)?", file.read_text(encoding="utf-8")):
            if not is_name:
                found.update(re.findall(r"[a-z']+", text.lower()))
    return sorted(found & bank.words().keys())


def lesson_sentences(source):
    """The lessons' members "sentence" by their keys: {"the_cat_sat": "The cat sat."}."""
    texts = [json.loads(text) for file in sorted(source.parent.glob("*.lesson.json"))
             for text in re.findall(rf'"sentence"\s*:\s*({STRING})', file.read_text(encoding="utf-8"))]
    return {re.sub("[.!?]", "", text).lower().replace(" ", "_"): text for text in texts}


def sentence_words(source):
    """Their words, counted from 1: {"the_cat_sat_2": "cat", ...}."""
    return {f"{key}_{number}": word
            for key in lesson_sentences(source) for number, word in enumerate(key.split("_"), 1)}


GROUPS_WITH_TEXTS = {"@lessonSentences": lesson_sentences, "@sentenceWords": sentence_words}
GROUPS = {
    "@words": lambda source: bank.words(),
    "@oneSyllable": lambda source: [text for text, word in bank.words().items() if len(word.vowels) == 1],
    "@lessonWords": lesson_words,
    "@sounds": lambda source: phonemes.NAMES,
    "@spellings": lambda source: phonemes.SPELLINGS,
    "@letters": lambda source: phonemes.LETTER_NAMES,
    "@capitals": lambda source: map(str.upper, phonemes.LETTER_NAMES),
    **GROUPS_WITH_TEXTS,
}


def members_of(each, source):
    if not isinstance(each, str):
        raise Mistake("'each' needs a text")
    members = {}
    for name in each.split():
        if name.startswith("@") and name not in GROUPS:
            raise Mistake(f"there is no group '{name}'; there are: {' '.join(GROUPS)}")
        group = GROUPS[name](source) if name in GROUPS else [name]
        members.update(group if name in GROUPS_WITH_TEXTS else ((member, member) for member in group))
    return members


def spell_out(key, entry, source):
    if not isinstance(entry, dict) or "each" not in entry:
        return {key: entry}
    if "{0}" not in key:
        raise Mistake("with 'each' the key needs a {0}")
    return {key.replace("{0}", member): {name: value.replace("{0}", text) if isinstance(value, str) else value
                                         for name, value in entry.items() if name != "each"}
            for member, text in members_of(entry["each"], source).items()}


def sounds_of(file, source):
    """An entry that is written out holds over one that a pattern gives."""
    table, entries = read_table(file), {}
    for key, entry in table.items():
        try:
            for name, single in spell_out(key, entry, source).items():
                if not re.fullmatch(r"(\w[\w'-]*/)*\w[\w .'-]*", name):
                    raise Mistake(f"'{name}' cannot be a file's name")
                entries[name] = table.get(name, single)
        except Mistake as mistake:
            raise Mistake(f"{file}: {key}: {mistake}") from None
    recordings = {each.stem: each for each in file.parent.rglob("*") if each.suffix in RECORDING_ENDINGS}
    return [Sound(file.parent.relative_to(source) / name, entry, file, recordings.get(Path(name).name))
            for name, entry in entries.items()]


def sounds_below(source):
    return [sound for file in sorted(source.rglob("sounds.json")) for sound in sounds_of(file, source)]
