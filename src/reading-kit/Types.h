#pragma once

// Makes the reading kit's components and assets known by name, and those of the libraries that it uses.
void RegisterReadingKitTypes();
