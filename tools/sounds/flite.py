"""The speech synthesizer. It is called as a library, because its program does not tell which word a phone is of."""

import ctypes
from ctypes import POINTER, c_char_p, c_float, c_int, c_void_p
from functools import cache
from typing import NamedTuple

from .take import native


class Token(NamedTuple):
    """A written word."""

    text: str
    punctuation: str = ""
    phones: str = ""  # In place of the dictionary's.
    stretch: float = 1


class Segment(NamedTuple):
    """A phone as it was spoken."""

    name: str
    end: float
    token: int | None  # A pause has none.
    opens_syllable: bool


class Wave(ctypes.Structure):
    _fields_ = [("type", c_char_p), ("rate", c_int), ("count", c_int), ("channels", c_int), ("samples", c_void_p)]


class Utterance(ctypes.Structure):
    _fields_ = [("features", c_void_p)]


FUNCTIONS = {  # The result, then the arguments.
    "new_utterance": (POINTER(Utterance),),
    "delete_utterance": (None, c_void_p),
    "utt_init": (c_void_p, c_void_p, c_void_p),
    "utt_synth_tokens": (c_void_p, c_void_p),
    "utt_wave": (POINTER(Wave), c_void_p),
    "utt_relation": (c_void_p, c_void_p, c_char_p),
    "utt_relation_create": (c_void_p, c_void_p, c_char_p),
    "relation_append": (c_void_p, c_void_p, c_void_p),
    "relation_head": (c_void_p, c_void_p),
    "item_next": (c_void_p, c_void_p),
    "item_set_string": (None, c_void_p, c_char_p, c_char_p),
    "item_set_float": (None, c_void_p, c_char_p, c_float),
    "feat_set_float": (None, c_void_p, c_char_p, c_float),
    "ffeature_string": (c_char_p, c_void_p, c_char_p),
    "ffeature_float": (c_float, c_void_p, c_char_p),
}


@cache
def library():
    flite = native("libflite.so.1")
    for name, (result, *arguments) in FUNCTIONS.items():
        getattr(flite, name).restype, getattr(flite, name).argtypes = result, arguments
    flite.flite_init()
    return flite


@cache
def loaded_voice(name):
    register = getattr(native(f"libflite_cmu_us_{name}.so.1"), f"register_cmu_us_{name}")
    register.restype = c_void_p
    return register(None)


def add_tokens(utterance, tokens):
    flite = library()
    relation = flite.utt_relation_create(utterance, b"Token")
    for number, token in enumerate(tokens, 1):
        item = flite.relation_append(relation, None)
        flite.item_set_string(item, b"name", token.text.encode())
        flite.item_set_string(item, b"whitespace", b" ")
        flite.item_set_string(item, b"prepunctuation", b"")
        flite.item_set_string(item, b"punc", token.punctuation.encode())
        flite.item_set_float(item, b"number", number)
        flite.item_set_float(item, b"local_duration_stretch", token.stretch)
        if token.phones:  # A word with the very phones of the one before it would be left out: hence the blank.
            flite.item_set_string(item, b"phones", b" " * (number % 2) + token.phones.encode())


def read_segments(utterance):
    flite = library()
    item = flite.relation_head(flite.utt_relation(utterance, b"Segment"))
    while item:
        number = round(flite.ffeature_float(item, b"R:SylStructure.parent.parent.R:Token.parent.number"))
        yield Segment(flite.ffeature_string(item, b"name").decode(), flite.ffeature_float(item, b"end"),
                      number - 1 if number else None, flite.ffeature_string(item, b"R:SylStructure.p.name") == b"0")
        item = flite.item_next(item)


def synthesize(tokens, voice, stretch, hertz=None):
    """Returns 16-bit sound, its rate and its segments. With a frequency, the voice stays on that note."""
    flite = library()
    utterance = flite.new_utterance()
    flite.utt_init(utterance, loaded_voice(voice))
    features = utterance.contents.features
    flite.feat_set_float(features, b"duration_stretch", stretch)
    if hertz:
        flite.feat_set_float(features, b"int_f0_target_mean", hertz)
        flite.feat_set_float(features, b"int_f0_target_stddev", 0)
    add_tokens(utterance, tokens)

    native(None).srand(1)  # The hiss of an s must not depend on what this process said before.
    flite.utt_synth_tokens(utterance)
    sound = flite.utt_wave(utterance).contents
    result = ctypes.string_at(sound.samples, 2 * sound.count), sound.rate, list(read_segments(utterance))
    flite.delete_utterance(utterance)
    return result
