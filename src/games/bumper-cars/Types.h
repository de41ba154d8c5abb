#pragma once

// Makes the classes that the bumper cars' packet and content name known.
void RegisterJostleblocksTypes();
