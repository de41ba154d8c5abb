#pragma once

// Makes the classes that the alphabet song's packet and content name known.
void RegisterAlphabetSongTypes();
