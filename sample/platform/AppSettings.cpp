/*
 * Reads settings assets from the project's content folder, sets a few keys and writes the result
 * at the same relative path below the folder given.
 */
#include "sample/platform/AppSettings.h"

#include "sample/platform/Json.h"

namespace Sample {

void WriteAppSettings(const Platform& platform, const std::filesystem::path& folder) {
  const std::filesystem::path file = "SettingsAssets/AppSettings.asset.json";
  // Starting from the whole asset keeps the keys that are not set below.
  Json settings = ReadJsonFile(SAMPLE_FOLDER "/../content" / file);
  settings["ServerURL"] = platform.ServerUrl();
  settings["ContentURL"] = platform.ContentUrl();
  settings["LegacyContentURL"] = platform.ContentRoot() + "/";
  WriteJsonFile(folder / file, settings);
}

void SwitchOnDeveloperTools(const std::filesystem::path& folder) {
  const std::filesystem::path file = "SettingsAssets/DeveloperSettings.asset.json";
  Json settings = ReadJsonFile(SAMPLE_FOLDER "/../content" / file);
  settings["IsEnabled"] = true;
  WriteJsonFile(folder / file, settings);
}

}  // namespace Sample
