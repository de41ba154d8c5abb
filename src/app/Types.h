#pragma once

// Makes the application framework's components, assets and layers known by name, after the host's.
void RegisterAppTypes();
