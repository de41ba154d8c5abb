#pragma once

// Makes the rounds and workspaces of the word completers known by name, after those that all word layouts share.
void RegisterCompletersTypes();
