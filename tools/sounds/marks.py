"""Fills the marks of a content file, such as "@starts(Page1)", with what only the making of the voice knows."""

import inspect
import json
import os
import re
from functools import cached_property

from . import Mistake, bank, phonemes, recipes, store, tables, take

MARK = re.compile(r'"(@(\w+)\(([^"]*)\))"')


class Members(str):
    """JSON text that takes a mark's place as it is."""


def text_of(value):
    return value if isinstance(value, Members) else json.dumps(value)


class Marks:
    """What the marks of one file stand for: each public method is a mark."""

    def __init__(self, sounds, folder):
        self._sounds, self._folder = sounds, folder

    def length(self, key):
        return round(self._facts(key)["length"], 3)

    def starts(self, key):
        return [round(start, 3) for start in self._facts(key)["starts"]]

    def start(self, key, place):
        starts = self.starts(key)
        if not place.isdigit() or not 1 <= int(place) <= len(starts):
            raise Mistake(f"'{key}' has the places 1 to {len(starts)}")
        return starts[int(place) - 1]

    def line(self, key):
        """A line of a book: what is printed is what is said, without the signs that only steer the voice."""
        entry = self._sound(key).entry
        if "say" not in entry:
            raise Mistake(f"'{key}' says nothing")
        text = " ".join(re.sub(r"\[[^]]*\]|\([\d.]+\)|[*~]", "", entry["say"]).split())
        return {"clip": key, "text": text, "starts": self.starts(key)}

    def stamps(self, key):
        return list(map(str, self.starts(key)))

    def teamStarts(self, key):
        entry, starts = self._sound(key).entry, self.starts(key)
        word = bank.word(entry["word"]) if "word" in entry else None
        if not word or len(word.sounds) != len(starts):
            raise Mistake(f"'{key}' is no whole word of the bank")
        return [starts[max(0, sum(word.teams[:index]) - (count == 0))] for index, count in enumerate(word.teams)]

    def mouths(self, key, pattern="Mouth{0}"):
        return [[round(time, 3), pattern.replace("{0}", shape)] for time, shape in self._facts(key)["mouths"]]

    def mouthNumbers(self, key):
        return [[time, "XABCDEFGH".index(shape), "Step"] for time, shape in self.mouths(key, "{0}")]

    def soundBlends(self):
        return {name: phonemes.blend_value(name) for name in [*phonemes.NAMES, *phonemes.SPELLINGS]}

    def soundTexts(self):
        odd = {"kw": "qu", "ks": "x", "ku": "q", "thh": "th"}
        return {name: odd.get(name, name) for name in [*phonemes.NAMES, *phonemes.SPELLINGS]}

    def wordVowels(self):
        return {text: word.main_vowel for text, word in bank.words().items()}

    def wordBlends(self):
        return {text: phonemes.blend_value(vowel) for text, vowel in self.wordVowels().items()}

    def allBlends(self):
        """For a mouth that says both. A name that is a sound and a word counts as the sound."""
        return self.wordBlends() | self.soundBlends()

    def slowProfiles(self):
        return {text: number for number, text in enumerate(self._slow_intervals)}

    def slowIntervals(self):
        return dict(enumerate(self._slow_intervals.values()))

    def cardPictures(self, *others):
        """The entries of a dictionary of sprites: the lessons' words that have a picture, and each WORD:KEY."""
        content = next(each for each in [self._folder, *self._folder.parents] if each.name == "content")
        words = tables.lesson_words(tables.lesson_texts(content, content))
        pictures = {text: f"Picture_{text}" for text in words if bank.word(text).picture}
        pictures.update(other.partition(":")[::2] for other in others)
        return [{"_key": text, "_value": picture} for text, picture in pictures.items()]

    def members(self, path):
        """What stands within the outer brackets of a file beside this one, or of the shared content."""
        files = [folder / path for folder in (self._folder, bank.FILE.parent.parent) if (folder / path).is_file()]
        if not files:
            raise Mistake(f"there is no file '{path}' in this folder or in the shared content")
        return Members(filled(files[0], self._sounds).strip()[1:-1])

    @cached_property
    def _slow_intervals(self):
        """How long each sound lasts, in every slow word of three sounds that this content says."""
        intervals = {}
        for sound in self._sounds:
            if sound.entry.get("form") == "slow" and len(bank.word(sound.entry["word"]).sounds) == 3:
                facts = facts_of(sound)
                edges = [0, *facts["starts"][1:], facts["length"]]
                intervals[sound.entry["word"]] = [round(end - start, 2) for start, end in zip(edges, edges[1:])]
        return intervals

    def _sound(self, key):
        """The content's own sound of that key that is nearest, or else the word bank's."""
        own = [sound for sound in self._sounds if sound.name.name == key]
        found = own or [sound for sound in self._bank_sounds if sound.name.name == key]
        if not found:
            raise Mistake(f"there is no sound '{key}' in this content or in the word bank")
        return max(found, key=lambda sound: len(os.path.commonpath([sound.table, self._folder])))

    @cached_property
    def _bank_sounds(self):
        return tables.sounds_below(bank.FILE.parent)

    def _facts(self, key):
        return facts_of(self._sound(key))


def facts_of(sound):
    """A person's recording is taken to be spoken like the made sound, at its own pace."""
    recipe = recipes.recipe_for(sound.entry)
    facts = store.get(recipe) or store.make(recipe)
    if not sound.recording:
        return facts
    pace = take.seconds_of(sound.recording) / facts["length"]
    return {"length": pace * facts["length"], "starts": [pace * start for start in facts["starts"]],
            "mouths": [[pace * time, shape] for time, shape in facts["mouths"]]}


def value_of(marks, name, arguments):
    known = [each for each in vars(Marks) if not each.startswith("_")]
    if name not in known:
        raise Mistake(f"there is no such mark; there are: {' '.join(known)}")
    mark = getattr(marks, name)
    try:
        inspect.signature(mark).bind(*arguments)
    except TypeError:
        raise Mistake(f"it is written @{name}{inspect.signature(mark)}") from None
    return mark(*arguments)


def values_in(file, sounds, folder):
    """What each mark of a file stands for. Of several sounds of one key it means that nearest to the folder."""
    marks, values = Marks(sounds, folder), {}
    for text, name, arguments in MARK.findall(file.read_text(encoding="utf-8")):
        try:
            values[text] = value_of(marks, name, [each.strip() for each in arguments.split(",") if each.strip()])
        except Mistake as mistake:
            raise Mistake(f'{file}: "{text}": {mistake}') from None
    return values


def filled(file, sounds):
    values = values_in(file, sounds, file.parent)
    return MARK.sub(lambda mark: text_of(values[mark[1]]), file.read_text(encoding="utf-8"))


def made_texts(source, sounds):
    """The content's .in files with their marks filled, and for each lesson beside it a table of its marks."""
    texts = {}
    for file in sorted(source.rglob("*.json.in")):
        texts[str(file.relative_to(source).with_suffix(""))] = filled(file, sounds)
    for file in sorted(source.parent.glob("*.lesson.json")):
        lesson = file.name.removesuffix(".lesson.json")
        if values := values_in(file, sounds, source / "lessons" / lesson):
            texts[f".{lesson}.marks.json"] = json.dumps(values)
    return texts
