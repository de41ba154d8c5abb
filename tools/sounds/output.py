"""Brings a folder of made content up to date."""

import hashlib
import json
import os
from concurrent.futures import ProcessPoolExecutor
from itertools import groupby

from . import Mistake, bank, marks, recipes, recordings, store, tables

LEDGER = ".made-sounds"  # In the output folder: which files are ours, and what each was made from.
NAMED = 10  # The unrecorded lines of a table that the build names; tools/record --missing names all.


def make_sounds(sounds):
    """Returns what is known of each sound, by its path in the output folder."""
    wanted, mistakes = [], []

    def note(sound, mistake):
        mistakes.append(f"{sound.table}: {sound.name.name}: {mistake}")

    for sound in sounds:
        try:
            recipe = recipes.recipe_for(sound.entry)
            wanted += [] if sound.recording else [(sound, recipe, store.get(recipe))]
        except Mistake as mistake:
            note(sound, mistake)

    missing = {store.digest_of(recipe): recipe for _, recipe, known in wanted if not known}
    made = {}
    with ProcessPoolExecutor(min(len(os.sched_getaffinity(0)), len(missing) or 1)) as pool:
        jobs = {digest: pool.submit(store.make, recipe) for digest, recipe in missing.items()}
        for sound, recipe, known in wanted:
            try:
                facts = known or jobs[store.digest_of(recipe)].result()
                made[f"{sound.name}{facts['file'].suffix}"] = facts
            except Mistake as mistake:
                note(sound, mistake)
    if missing:
        store.forget_unused()
    if mistakes:
        raise Mistake("\n".join(mistakes))
    tell_unrecorded(sound for sound, recipe, _ in wanted if recipes.is_spoken(recipe) and not recordings.find(recipe))
    return made


def tell_unrecorded(sounds):
    for table, group in groupby(sounds, lambda sound: sound.table):
        names = [sound.name.name for sound in group]
        rest = f" and {len(names) - NAMED} more" if len(names) > NAMED else ""
        print(f"{table}: a plain voice speaks what is not recorded yet: {', '.join(names[:NAMED])}{rest}. Run tools/record")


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
    made = make_sounds(sounds)
    texts = marks.made_texts(source, sounds)
    ledger = {name: facts["version"] for name, facts in made.items()}
    ledger |= {name: hashlib.sha256(text.encode()).hexdigest() for name, text in texts.items()}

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
            store.hand_out(made[name]["file"], out / name)
    if stale or ledger != before or not (out / LEDGER).exists():
        (out / LEDGER).write_text(json.dumps({"files": ledger}, indent=1))
