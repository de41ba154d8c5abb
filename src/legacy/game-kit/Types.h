#pragma once

// Makes the components and assets that the legacy games are made of known by name, after those that they stand on.
void RegisterLegacyGameKitTypes();
