#pragma once

// Makes the classes known that the boombox's packet and content name.
void RegisterBoomboxTypes();
