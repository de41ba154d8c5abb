#pragma once

// Makes the classes known that the first word-house's packet and content name.
void RegisterWordHouseTypes();
