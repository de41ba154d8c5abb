#pragma once

// Makes the types of the legacy side's utilities known by name, after the framework's.
void RegisterLegacyUtilTypes();
