#pragma once

// Makes the classes that the sound sleds' packet and content name known.
void RegisterTonesledTypes();
