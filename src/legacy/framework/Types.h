#pragma once

// Makes the types of the legacy side's framework known by name, after the host's.
void RegisterFrameworkTypes();
