#pragma once

// Makes the classes that the second word-house's packet and content name known.
void RegisterWinterWordHouseTypes();
