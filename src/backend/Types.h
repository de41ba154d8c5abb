#pragma once

// Makes the backend client's settings and components known by name, after the host's.
void RegisterBackendTypes();
