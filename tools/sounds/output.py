"""Brings a folder of made content up to date."""

import hashlib
import json
import os
from concurrent.futures import ProcessPoolExecutor

from . import Mistake, bank, marks, recipes, store, tables

LEDGER = ".made-sounds"  # In the output folder: which files are ours, and what each was made from.


def make_sounds(sounds):
    """Returns the stored file of each sound, by its path in the output folder."""
    wanted, mistakes = [], []

    def note(sound, mistake):
        mistakes.append(f"{sound.table}: {sound.name.name}: {mistake}")

    for sound in sounds:
        try:
            recipe = recipes.recipe_for(sound.entry)
            wanted += [] if sound.recording else [(sound, recipe, store.digest_of(recipe))]
        except Mistake as mistake:
            note(sound, mistake)

    missing = {digest: recipe for _, recipe, digest in wanted if not store.find(digest)}
    files = {}
    with ProcessPoolExecutor(min(len(os.sched_getaffinity(0)), len(missing) or 1)) as pool:
        jobs = {digest: pool.submit(store.make, recipe) for digest, recipe in missing.items()}
        for sound, _, digest in wanted:
            try:
                file = (jobs[digest].result() if digest in jobs else store.find(digest))["file"]
                files[f"{sound.name}{os.path.splitext(file)[1]}"] = file
            except Mistake as mistake:
                note(sound, mistake)
    if missing:
        store.forget_unused()
    if mistakes:
        raise Mistake("\n".join(mistakes))
    return files


def check_pictures():
    for word in bank.words().values():
        if word.picture and not bank.picture_file(word).exists():
            raise Mistake(f"{bank.picture_file(word)} is missing: draw it, or run tools/add-picture --words")


def read_ledger(out):
    try:
        return json.loads((out / LEDGER).read_text())["files"]
    except (FileNotFoundError, ValueError, KeyError):
        return {}


def update(source, out):
    """Touches only what changed: the ledger's date tells the build whether to pack again."""
    if bank.FILE.is_relative_to(source):
        check_pictures()
    sounds = tables.sounds_below(source)
    stored = make_sounds(sounds)
    texts = marks.made_texts(source, sounds)
    ledger = stored | {name: hashlib.sha256(text.encode()).hexdigest() for name, text in texts.items()}

    out.mkdir(parents=True, exist_ok=True)
    before = read_ledger(out)
    for name in before.keys() - ledger.keys():
        (out / name).unlink(missing_ok=True)
    stale = [name for name in ledger if ledger[name] != before.get(name) or not (out / name).exists()]
    for name in stale:
        (out / name).parent.mkdir(parents=True, exist_ok=True)
        (out / name).unlink(missing_ok=True)
        if name in texts:
            (out / name).write_text(texts[name], encoding="utf-8")
        else:
            store.hand_out(stored[name], out / name)
    if stale or ledger != before or not (out / LEDGER).exists():
        (out / LEDGER).write_text(json.dumps({"files": ledger}, indent=1))
