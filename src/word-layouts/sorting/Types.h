#pragma once

// Makes the sorting round and its four workspaces known by name, after those that all word layouts share.
void RegisterSortingTypes();
