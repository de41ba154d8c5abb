#pragma once

// What content may name of this library and of those that it uses.
void RegisterSoundBoxesTypes();
