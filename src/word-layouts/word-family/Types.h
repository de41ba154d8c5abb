#pragma once

// Makes the round and the workspace of word families known by name, after those that all word layouts share.
void RegisterWordFamilyTypes();
