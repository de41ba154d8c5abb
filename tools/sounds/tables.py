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


def read_json(file):
    text = re.sub(rf"({STRING})|//[^\n]*", lambda match: match[1] or "", file.read_text(encoding="utf-8"))
    try:
        return json.loads(text, object_pairs_hook=without_repeats)
    except ValueError as error:
        raise Mistake(f"{file}: {error}") from None


def read_table(file):
    table = read_json(file)
    if not isinstance(table, dict):
        raise Mistake(f"{file}: a table is an object of keys and entries")
    return table


def texts_of(value, member=""):
    """The texts of a JSON value, each with the member that holds it."""
    if isinstance(value, str):
        yield member, value
    elif isinstance(value, dict):
        for name, each in value.items():
            yield from texts_of(each, name)
    elif isinstance(value, list):
        for each in value:
            yield from texts_of(each, member)


def lesson_texts(source, folder):
    """Those of the lessons beside a content folder; for what lies below its lessons/NAME, of that lesson."""
    parts = folder.relative_to(source).parts
    name = parts[1] if len(parts) > 1 and parts[0] == "lessons" else "*"
    return [each for file in sorted(source.parent.glob(f"{name}.lesson.json")) for each in texts_of(read_json(file))]


def lesson_words(lessons, key=None):
    """The bank's words in them. A sound such as "/a/" is no word."""
    found = {word for member, text in lessons if member != "about"
             for word in re.findall(r"(?<![/a-z'])[a-z']+(?![/a-z'])", text.lower())}
    return sorted(found & bank.words().keys())


def lesson_keys(lessons, key):
    """What they have in the place of {0} where they name such a key."""
    pattern = re.escape(Path(key).name).replace(r"\{0\}", "(.+)", 1)
    return sorted({match[1] for _, text in lessons if (match := re.fullmatch(pattern, text))})


def lesson_sentences(lessons, key=None):
    """Their members "sentence" by their keys: {"the_cat_sat": "The cat sat."}."""
    return {re.sub("[.!?]", "", text).lower().replace(" ", "_"): text
            for member, text in lessons if member == "sentence"}


def sentence_words(lessons, key=None):
    """Their words, counted from 1: {"the_cat_sat_2": "cat", ...}."""
    return {f"{sentence}_{number}": word
            for sentence in lesson_sentences(lessons) for number, word in enumerate(sentence.split("_"), 1)}


GROUPS_WITH_TEXTS = {"@lessonSentences": lesson_sentences, "@sentenceWords": sentence_words}
GROUPS = {
    "@words": lambda lessons, key: bank.words(),
    "@oneSyllable": lambda lessons, key: [text for text, word in bank.words().items() if len(word.vowels) == 1],
    "@lessonKeys": lesson_keys,
    "@lessonWords": lesson_words,
    "@sounds": lambda lessons, key: phonemes.NAMES,
    "@spellings": lambda lessons, key: phonemes.SPELLINGS,
    "@letters": lambda lessons, key: phonemes.LETTER_NAMES,
    "@capitals": lambda lessons, key: map(str.upper, phonemes.LETTER_NAMES),
    **GROUPS_WITH_TEXTS,
}


def members_of(each, lessons, key):
    if not isinstance(each, str):
        raise Mistake("'each' needs a text")
    members = {}
    for name in each.split():
        if name.startswith("@") and name not in GROUPS:
            raise Mistake(f"there is no group '{name}'; there are: {' '.join(GROUPS)}")
        group = GROUPS[name](lessons, key) if name in GROUPS else [name]
        members.update(group if name in GROUPS_WITH_TEXTS else ((member, member) for member in group))
    return members


def spell_out(key, entry, lessons):
    if not isinstance(entry, dict) or "each" not in entry:
        return {key: entry}
    if "{0}" not in key:
        raise Mistake("with 'each' the key needs a {0}")
    return {key.replace("{0}", member): {name: value.replace("{0}", text) if isinstance(value, str) else value
                                         for name, value in entry.items() if name != "each"}
            for member, text in members_of(entry["each"], lessons, key).items()}


def sounds_of(file, source):
    """An entry that is written out holds over one that a pattern gives."""
    table, lessons, entries = read_table(file), lesson_texts(source, file.parent), {}
    for key, entry in table.items():
        try:
            for name, single in spell_out(key, entry, lessons).items():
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
