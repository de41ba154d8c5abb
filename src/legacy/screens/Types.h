#pragma once

// Makes the components of the legacy side's screens known by name, after those that they stand on.
void RegisterLegacyScreensTypes();
