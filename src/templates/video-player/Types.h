#pragma once

// Makes the video players known by name.
void RegisterVideoPlayerTypes();
