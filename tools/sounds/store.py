"""Made sounds, kept by what they were made from, so that all checkouts and build folders of a machine share them."""

import fcntl
import hashlib
import json
import os
import shutil
import time
from functools import cache
from pathlib import Path

from . import phonemes, recipes, recordings

FOLDER = Path(os.environ.get("XDG_CACHE_HOME") or Path.home() / ".cache") / "lumora" / "sounds"
MAKERS = "flite", "music", "phonemes", "recipes", "speech", "store", "take"  # The modules that a sound depends on.
LONGEST_WAV = 8  # Seconds; longer sounds are compressed.
KEPT_SECONDS = 30 * 24 * 3600


@cache
def makers_digest():
    return hashlib.sha256(b"".join(Path(__file__).with_stem(name).read_bytes() for name in MAKERS)).hexdigest()


def digest_of(recipe):
    return hashlib.sha256(json.dumps([makers_digest(), recipe], sort_keys=True).encode()).hexdigest()[:32]


def find(digest):
    """Returns what is known of a stored sound: its file, length, starts and mouths. Or nothing."""
    try:
        facts = json.loads((FOLDER / f"{digest}.json").read_text())
    except (FileNotFoundError, ValueError):
        return None
    file = FOLDER / facts["file"]
    return facts | {"file": file, "version": digest} if file.exists() else None


def make(recipe):
    """Stores the recipe's sound, or waits for the build that is already doing so."""
    digest = digest_of(recipe)
    FOLDER.mkdir(parents=True, exist_ok=True)
    with open(FOLDER / f"{digest}.json", "a") as record:
        fcntl.flock(record, fcntl.LOCK_EX)
        if facts := find(digest):
            return facts
        record.truncate(0)
        take = recipes.render(recipe)
        file = FOLDER / (digest + (".wav" if take.seconds <= LONGEST_WAV else ".ogg"))
        take.write(file)
        facts = {"file": file.name, "length": take.seconds, "starts": take.starts,
                 "mouths": phonemes.mouth_shapes(take.phones)}
        record.write(json.dumps(facts))
    return facts | {"file": file, "version": digest}


def get(recipe):
    """Returns what is known of a sound: of its recording, or else of what was made in its place."""
    return recipes.is_spoken(recipe) and recordings.find(recipe) or find(digest_of(recipe))


def hand_out(file, destination):
    try:
        os.link(file, destination)
    except OSError:
        shutil.copyfile(file, destination)


def forget_unused():
    """Removes the sounds that no build folder has held for a month."""
    for file in [*FOLDER.glob("*.wav"), *FOLDER.glob("*.ogg")]:
        try:
            status = file.stat()
            if status.st_nlink == 1 and status.st_ctime < time.time() - KEPT_SECONDS:
                file.with_suffix(".json").unlink()
                file.unlink()
        except FileNotFoundError:
            pass  # Another build was quicker.
