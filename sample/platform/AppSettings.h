#pragma once

#include <filesystem>

#include "sample/platform/Platform.h"

namespace Sample {

// Writes the app's own settings with this platform's addresses into a folder, to be laid over the app's content.
void WriteAppSettings(const Platform& platform, const std::filesystem::path& folder);

// Writes the settings that give the app its debug panel into such a folder.
void SwitchOnDeveloperTools(const std::filesystem::path& folder);

}  // namespace Sample
