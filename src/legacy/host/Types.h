#pragma once

// Makes the legacy app's classes, and those of the libraries below it, known by name.
void RegisterLegacyHostTypes();
