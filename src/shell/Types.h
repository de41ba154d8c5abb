#pragma once

// Makes the shell's components and assets known by name, and those of the libraries that it uses.
void RegisterShellTypes();
