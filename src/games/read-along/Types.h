#pragma once

// Makes the classes that the read-along's packet and content name known.
void RegisterReadAlongTypes();
