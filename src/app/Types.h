#pragma once

// Makes the application framework's components, assets and layers known by name, and those of the libraries that it
// uses.
void RegisterAppTypes();
