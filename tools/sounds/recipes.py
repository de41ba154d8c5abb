"""From a table's entry to its sound. A recipe is an entry with all that it needs of the word bank."""

from . import Mistake, bank, music, phonemes, recordings, speech

EFFECT_LOUDNESS = 0.07  # Effects often sound while somebody speaks,
LOOP_LOUDNESS = 0.045  # and music always does.
SPOKEN = {"voice", "speed"}
OPTIONS = {"say": SPOKEN | {"pitch"}, "word": SPOKEN | {"form", "stress"}, "phoneme": {"hold"}, "letter": SPOKEN,
           "phones": SPOKEN | {"pitch"}, "sing": {"notes", "tempo", "voice"}, "notes": {"tempo", "loop"}}
RANGES = {"speed": (0.2, 3), "pitch": (-12, 12), "hold": (0.1, 3), "stress": (1, 20), "tempo": (1, 10000),
          "volume": (0.001, 10)}
CHOICES = {"voice": tuple(recordings.cast()), "letter": tuple(phonemes.LETTER_NAMES) + tuple(map(str.upper, phonemes.LETTER_NAMES)),
           "form": ("plain", "stressed", "slow", "segmented", "begun", "onset", "rime")}


def kind_of(entry):
    kinds = [kind for kind in OPTIONS if isinstance(entry, dict) and kind in entry]
    if len(kinds) != 1 and kinds != ["sing", "notes"]:
        raise Mistake(f"an entry is an object with exactly one of: {', '.join(OPTIONS)}")
    return kinds[0]


def is_spoken(entry):
    return kind_of(entry) != "notes"


def tracks_of(entry):
    notes = entry.get("notes")
    return notes if isinstance(notes, list) and notes else [notes]


def check(entry):
    kind = kind_of(entry)
    if unknown := entry.keys() - OPTIONS[kind] - {kind, "volume"}:
        raise Mistake(f"'{kind}' does not go with: {', '.join(sorted(unknown))}")
    for name in {kind, "notes"} if kind == "sing" else {kind}:
        texts = tracks_of(entry) if name == "notes" else [entry[name]]
        if not all(isinstance(text, str) and text.strip() for text in texts):
            raise Mistake(f"'{name}' needs a text")
    for name, value in entry.items():
        if name in RANGES and not (isinstance(value, (int, float)) and RANGES[name][0] <= value <= RANGES[name][1]):
            raise Mistake("'{}' needs a number from {} to {}".format(name, *RANGES[name]))
        if name in CHOICES and value not in CHOICES[name]:
            raise Mistake(f"'{name}' is one of: {' '.join(CHOICES[name])}")
    if "stress" in entry and entry.get("form") != "segmented":
        raise Mistake("'stress' goes with the form 'segmented'")


def recipe_for(entry):
    check(entry)
    if "word" in entry:
        word = bank.word(entry["word"])
        return entry | {"word": word.text, "sounds": word.sounds, "of sounds": word.phones, "vowel": word.vowels[0]}
    if "say" in entry:
        return entry | {"words": {text: bank.word(text).phones for text in speech.SLOW_WORD.findall(entry["say"])}}
    return entry


def speak_word(recipe):
    sounds, vowel, form = recipe["of sounds"], recipe["vowel"], recipe.get("form", "plain")
    match form:
        case "segmented":
            return speech.segmented(sounds)
        case "begun":
            return speech.pronounce(sounds[:vowel + 1], speech.PACES["slow"])
        case "onset":
            return speech.pronounce(sounds[:vowel], speech.PACES["slow"])
        case "rime":
            return speech.pronounce(sounds[vowel:], speech.PACES["plain"])
    return speech.pronounce(sounds, speech.PACES[form])


def onset_of(word, phones):
    for name in phonemes.BEGINNINGS:
        if phonemes.phones_of(name) == phones:
            return name
    raise Mistake(f"'{word}' does not begin with a consonant or a blend")


def render(recipe):
    """Effects and music; and what is spoken, in the plain voice of a line that nobody has recorded."""
    volume, tempo = recipe.get("volume", 1), recipe.get("tempo", 120)
    match kind_of(recipe):
        case "notes" if recipe.get("loop"):
            return music.play(tracks_of(recipe), tempo, loops=True).levelled(LOOP_LOUDNESS, volume)
        case "notes":
            return music.play(tracks_of(recipe), tempo).trimmed().levelled(EFFECT_LOUDNESS, volume)
        case "sing":
            take = music.sing(recipe["sing"], tracks_of(recipe), tempo)
        case "say":
            take = speech.say(recipe["say"], recipe["words"], recipe.get("speed", 1))
        case "word":
            take = speak_word(recipe)
        case "phoneme":
            take = speech.pronounce([phonemes.phones_of(phonemes.sound_named(recipe["phoneme"]))], speech.PACES["slow"])
        case "letter":
            take = speech.pronounce([phonemes.LETTER_NAMES[recipe["letter"].lower()].split()], speech.PACES["plain"])
        case "phones":
            take = speech.pronounce([[phone] for phone in phonemes.checked(recipe["phones"]).split()], speech.PACES["plain"])
    return take.trimmed().levelled(speech.LOUDNESS, volume)
