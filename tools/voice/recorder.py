"""Writes recordings, many at a time."""

import json
import os
import re
import subprocess
from concurrent.futures import ProcessPoolExecutor, as_completed

import numpy as np

from sounds import Mistake, phonemes, recordings

from .engine import RATE
from .progress import shown
from .render import render

BITS = "32k"


def has_single_sounds(recipe):
    return "phoneme" in recipe or recipe.get("form") in ("onset", "segmented") or re.search(r"/\w+/", recipe.get("say", ""))


def record_line(file, recipe):
    samples, starts, phones = render(recipe)
    times = {"length": len(samples) / RATE, "starts": starts, "mouths": phonemes.mouth_shapes(phones)}
    tags = {"title": recordings.text_of(recipe), "artist": recipe.get("voice", recordings.NARRATOR),
            recordings.TIMES[:-1]: json.dumps(rounded(times), separators=(",", ":"))}
    # Opus' way for speech is the clearest, but makes a lone t or sh up to 3 dB softer.
    way = "lowdelay" if has_single_sounds(recipe) else "audio"
    part = file.with_suffix(f".{os.getpid()}")
    part.parent.mkdir(exist_ok=True)
    subprocess.run(["ffmpeg", "-loglevel", "error", "-y", "-f", "s16le", "-ar", str(RATE), "-ac", "1", "-i", "-",
                    *(each for tag in tags.items() for each in ("-metadata", "=".join(tag))),
                    "-c:a", "libopus", "-application", way, "-b:a", BITS, "-fflags", "+bitexact", "-flags", "+bitexact",
                    "-f", "ogg", part],
                   input=(np.clip(samples, -1, 1) * 32767).astype("<i2").tobytes(), check=True)
    part.replace(file)


def record_lines(lines):
    """Returns what went wrong, for each line."""
    mistakes = []
    for file, recipe in lines:
        try:
            record_line(file, recipe)
            mistakes.append(None)
        except Exception as error:
            mistakes.append(f"{recordings.text_of(recipe)}: {type(error).__name__}: {error}")
    return mistakes


def rounded(value):
    if isinstance(value, (list, tuple)):
        return [rounded(each) for each in value]
    if isinstance(value, dict):
        return {name: rounded(each) for name, each in value.items()}
    return value if isinstance(value, str) else round(float(value), 3)


def record(lines, jobs):
    """Speaks the recipe of each file."""
    forms = {}  # All forms of a word come from one utterance.
    for file, recipe in lines.items():
        forms.setdefault((recipe["word"], recipe.get("voice")) if "word" in recipe else file, []).append((file, recipe))
    pool = ProcessPoolExecutor(jobs, initializer=os.setpriority, initargs=[os.PRIO_PROCESS, 0, 15])
    try:
        tasks = [pool.submit(record_lines, group) for group in forms.values()]
        told = shown((told for task in as_completed(tasks) for told in task.result()), len(lines))
        mistakes = [mistake for mistake in told if mistake]
    finally:
        pool.shutdown(cancel_futures=True)
    if mistakes:
        raise Mistake("\n".join(mistakes))
