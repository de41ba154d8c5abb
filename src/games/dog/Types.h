#pragma once

// Makes the classes known that the dog game's packet and content name.
void RegisterDogTypes();
