"""What tools/make-sounds is made of. See docs/voice.md."""


class Mistake(Exception):
    """Something that the author of a table can mend."""
