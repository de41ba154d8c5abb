#pragma once

// Makes the rounds and workspaces of word layouts known by name, after the template framework's.
void RegisterWordLayoutsTypes();
