#pragma once

// Makes the developer tools' settings known by name, after the types of the libraries that they use.
void RegisterDevToolsTypes();
