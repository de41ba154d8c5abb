"""Shows how far many lines are: in a terminal on one line, elsewhere every 15 seconds."""

import sys
import time


def shown(steps, count):
    """Passes on the steps, and counts those that are done."""
    live, began = sys.stdout.isatty(), time.monotonic()
    told = began if live else began - 10
    for done, step in enumerate(steps, 1):
        yield step
        now = time.monotonic()
        if done < count and now - told < (0.2 if live else 15):
            continue
        told, left = now, (now - began) / done * (count - done) / 60
        print(f"{chr(13) * live}[{'#' * (30 * done // count):30}] {done} of {count} lines, {left:.0f} minutes left ",
              end="" if live and done < count else "\n", flush=True)
