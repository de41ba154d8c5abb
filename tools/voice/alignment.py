"""When each phone of a recording is spoken, by a speech recogniser that knows the text."""

from functools import cache

import numpy as np
from pocketsphinx import Decoder, get_model_path

from sounds.phonemes import bare

from .engine import RATE, resampled

HEARS = 16000
LEAD = 0.1  # Seconds of silence around the recording.


@cache
def decoder():
    return Decoder(hmm=get_model_path("en-us/en-us"), lm=None, dict=None, beam=1e-200, pbeam=1e-200, wbeam=1e-200,
                   bestpath=False, loglevel="FATAL")


def starts_of(samples, phones):
    """Returns when each phone begins, in seconds."""
    starts = starts_after(LEAD, samples, phones)
    if starts[0] > LEAD:  # It took the beginning for more silence. With less, it does not.
        starts = starts_after(LEAD / 2, samples, phones)
    return starts


def starts_after(lead, samples, phones):
    silence = np.zeros(round(lead * RATE))
    sound = resampled(np.concatenate([silence, samples, silence]), RATE / HEARS)
    data = (sound / np.abs(sound).max() * 26000).astype("<i2").tobytes()
    spelt = " ".join({"ax": "ah"}.get(bare(phone), bare(phone)).upper() for phone in phones)
    word = spelt.replace(" ", "_")
    if decoder().lookup_word(word) is None:
        decoder().add_word(word, spelt, True)
    decoder().set_align_text(word)
    for align_phones in decoder().set_alignment, lambda: None:
        decoder().start_utt()
        decoder().process_raw(data, full_utt=True)
        decoder().end_utt()
        align_phones()
    found = next(each for each in decoder().get_alignment() if each.name == word)
    return [max(0, phone.start / 100 - lead) for phone in found]
