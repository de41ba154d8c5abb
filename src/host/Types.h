#pragma once

// Makes the host's components, assets and file formats known by name. Calling it again does no harm.
void RegisterHostTypes();
