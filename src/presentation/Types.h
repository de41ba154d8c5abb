#pragma once

// Makes the presentation's components and assets known by name, after those of the libraries below it.
void RegisterPresentationTypes();
