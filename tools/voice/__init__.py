"""The neural voice with which tools/record speaks. Its packages are in requirements.txt. See docs/voice.md."""
