#pragma once

// Makes the game model's base classes and data assets known by name, after those of the libraries below it.
void RegisterLegacySdkTypes();
