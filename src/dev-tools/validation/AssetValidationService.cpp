#include "dev-tools/validation/AssetValidationService.h"

#include <fmt/ranges.h>

#include "host/assets/AssetLocation.h"

namespace Ombrel::DevTools {

using namespace Host;

std::string AssetValidationReport::ResultToString(const AssetValidationResult& result) {
  return Format("{0}/{1}", result.SuccessfulTests, result.TotalTests);
}

std::string AssetValidationReport::ResultsByTypeToString() const {
  std::vector<std::string> entries;
  for (auto& [typeName, result] : ResultsByType) entries.push_back(typeName + ": " + ResultToString(result));
  return entries.empty() ? "" : Format("({0})", fmt::join(entries, ", "));
}

static std::string LineAbout(const Error& error) {
  std::string line = error.Message();
  error.As<UnknownKeyException>(
      [&](auto& unknown) { line = Format("Failed to load asset with key \"{0}\"", unknown.Key); });
  return line + "\n";
}

Task<AssetValidationReport> AssetValidationService::ValidateAssets(ValidationData data) {
  for (auto& load : data.AudioClips) co_await load.Loaded().Outcome();
  for (auto& load : data.Textures) co_await load.Loaded().Outcome();

  AssetValidationReport report;
  GetTestResultsByAssetType(data.AudioClips, report, "AudioClip");
  GetTestResultsByAssetType(data.Textures, report, "Texture");
  data.Release();
  co_return report;
}

void AssetValidationService::GetTestResultsByAssetType(const std::vector<AssetHandle>& handles,
                                                       AssetValidationReport& report, const std::string& typeName) {
  for (auto& handle : handles) {
    Error error = handle.Failure();
    for (auto* result : {&report.ResultsByType[typeName], &report.TotalResults}) {
      ++result->TotalTests;
      if (!error) ++result->SuccessfulTests;
    }
    if (!error) continue;
    report.Errors += LineAbout(error);
    report.Success = false;
  }
}

}  // namespace Ombrel::DevTools
