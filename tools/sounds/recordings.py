"""What tools/record has spoken: a file for each line, which has its times among its tags."""

import hashlib
import json
import os
import re
from functools import cache
from pathlib import Path

from . import tables

FOLDER = Path(os.environ.get("LUMORA_RECORDINGS") or Path(__file__).resolve().parents[2] / "recordings")
NARRATOR = "narrator"
TIMES = "TIMES="


@cache
def cast():
    """The voice, speed and pitch of each who speaks."""
    return tables.read_json(FOLDER / "cast.json")


def text_of(recipe):
    kind = next(kind for kind in ("say", "sing", "word", "phoneme", "letter", "phones") if kind in recipe)
    return " ".join([recipe[kind], recipe.get("form", "")]).strip()


def file_for(recipe):
    """Its name changes with the text, with the pronunciation of a word, and with who speaks."""
    who = recipe.get("voice", NARRATOR)
    digest = hashlib.sha256(json.dumps([cast()[who], recipe], sort_keys=True).encode()).hexdigest()
    words = re.sub("[^a-z0-9]+", "-", text_of(recipe).lower())[:40].strip("-")
    return FOLDER / who / f"{words}.{digest[:12]}.ogg"


def find(recipe):
    """Returns what is known of a recorded line: its file, length, starts and mouths. Or nothing."""
    file = file_for(recipe)
    try:
        data = file.read_bytes()
    except FileNotFoundError:
        return None
    text = data[data.index(TIMES.encode()) + len(TIMES):].decode("latin-1")
    return {"file": file, "version": hashlib.sha256(data).hexdigest()} | json.JSONDecoder().raw_decode(text)[0]
