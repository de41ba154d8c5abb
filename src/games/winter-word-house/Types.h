#pragma once

// Makes the classes that the winter word house's packet and content name known.
void RegisterWinterWordHouseTypes();
