#pragma once

// Makes the classes that the teaching video's packet and content name known.
void RegisterTeachingVideoTypes();
