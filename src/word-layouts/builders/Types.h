#pragma once

// Makes the rounds, rows and workspaces of the three builders known by name, after those that all word layouts share.
void RegisterBuildersTypes();
