#pragma once
#include <string>

#include "dev-tools/validation/ValidationData.h"
#include "host/Host.h"

namespace Ombrel::DevTools {

struct AssetValidationResult {
  int TotalTests = 0, SuccessfulTests = 0;
};

// How many of an activity's assets could be loaded, and a line for each that could not.
struct AssetValidationReport {
  static std::string ResultToString(const AssetValidationResult& result);  // "5/6"
  std::string ResultsByTypeToString() const;  // "(AudioClip: 4/4, Texture: 1/2)"; empty without assets

  bool Success = true;
  AssetValidationResult TotalResults;
  Host::OrderedMap<std::string, AssetValidationResult> ResultsByType;
  std::string Logs, Errors;
};

// Tells which of an activity's assets could be loaded.
class IAssetValidationService {
 public:
  virtual ~IAssetValidationService() = default;
  virtual Host::Task<AssetValidationReport> ValidateAssets(ValidationData data) = 0;
};

// Waits for an activity's loads, counts and releases them.
class AssetValidationService final : public Host::Object, public virtual IAssetValidationService {
 public:
  Host::Task<AssetValidationReport> ValidateAssets(ValidationData data) override;

 private:
  static void GetTestResultsByAssetType(const std::vector<Host::AssetHandle>& handles, AssetValidationReport& report,
                                        const std::string& typeName);
};

}  // namespace Ombrel::DevTools
