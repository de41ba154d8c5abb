"""From a table's entry to its sound. A recipe is an entry with all that it needs of the word bank."""

from . import Mistake, bank, flite, music, phonemes, speech
from .speech import Speaker

EFFECT_LOUDNESS = 0.09  # Effects often sound while somebody speaks,
LOOP_LOUDNESS = 0.06  # and music always does.
SPOKEN = {"voice", "speed", "pitch"}
OPTIONS = {"say": SPOKEN, "word": SPOKEN | {"form", "stress"}, "phoneme": SPOKEN | {"hold"}, "letter": SPOKEN,
           "phones": SPOKEN, "sing": {"notes", "tempo", "voice", "pitch"}, "notes": {"tempo", "loop"}}
RANGES = {"speed": (0.2, 3), "pitch": (-12, 12), "hold": (0.1, 3), "stress": (1, 20), "tempo": (1, 10000),
          "volume": (0.001, 10)}
CHOICES = {"voice": flite.VOICES, "letter": tuple(phonemes.LETTER_NAMES) + tuple(map(str.upper, phonemes.LETTER_NAMES)),
           "form": ("plain", "stressed", "slow", "segmented", "begun", "onset", "rime")}


def kind_of(entry):
    kinds = [kind for kind in OPTIONS if isinstance(entry, dict) and kind in entry]
    if len(kinds) != 1 and kinds != ["sing", "notes"]:
        raise Mistake(f"an entry is an object with exactly one of: {', '.join(OPTIONS)}")
    return kinds[0]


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


def speak_word(speaker, recipe):
    sounds, vowel = recipe["of sounds"], recipe["vowel"]
    match recipe.get("form", "plain"):
        case "plain":
            return speaker.word(sounds)
        case "stressed":
            return speaker.word(sounds, stretch=1.5)
        case "slow":
            return speaker.slow_word(sounds)
        case "segmented":
            return speaker.segmented(recipe["sounds"], recipe.get("stress"))
        case "begun":
            return speaker.slow_word(sounds[:vowel + 1])
        case "rime":
            return speaker.word(sounds[vowel:])
        case "onset":
            return speaker.sound(onset_of(recipe["word"], sum(sounds[:vowel], [])))


def onset_of(word, phones):
    for name in phonemes.BEGINNINGS:
        if phonemes.phones_of(name) == phones:
            return name
    raise Mistake(f"'{word}' does not begin with a consonant or a blend")


def render(recipe):
    kind, volume, tempo = kind_of(recipe), recipe.get("volume", 1), recipe.get("tempo", 120)
    speaker = Speaker(**{name: recipe[name] for name in SPOKEN if name in recipe})
    match kind:
        case "notes" if recipe.get("loop"):
            return music.play(tracks_of(recipe), tempo, loops=True).levelled(LOOP_LOUDNESS, volume)
        case "notes":
            return music.play(tracks_of(recipe), tempo).trimmed().levelled(EFFECT_LOUDNESS, volume)
        case "sing":
            speaker.voice = recipe.get("voice", "slt")
            take = music.sing(recipe["sing"], tracks_of(recipe), tempo, speaker)
        case "say":
            take = speaker.say(recipe["say"], recipe["words"])
        case "word":
            take = speak_word(speaker, recipe)
        case "phoneme":
            take = speaker.sound(recipe["phoneme"], recipe.get("hold", speech.HELD_SECONDS))
        case "letter":
            take = speaker.word([phonemes.LETTER_NAMES[recipe["letter"].lower()].split()])
        case "phones":
            take = speaker.word([[phone] for phone in phonemes.checked(recipe["phones"]).split()])
    is_whisper = take.phones and all(phone.name in phonemes.VOICELESS for phone in take.phones)
    return take.trimmed().levelled(speech.LOUDNESS * (0.5 if is_whisper else 1), volume)
