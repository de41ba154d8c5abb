#pragma once
#include <optional>
#include <string>
#include <vector>

#include "dev-tools/validation/ValidationData.h"
#include "host/Host.h"

namespace Ombrel::DevTools {

// What the validation reads of a template activity's settings.
struct TemplateActivityPayload {
  struct RoundsJson {
    static void Describe(Host::Description<RoundsJson>& d) { d.Field("Rounds", &RoundsJson::Rounds); }
    std::optional<std::vector<Host::Json>> Rounds;
  };

  static void Describe(Host::Description<TemplateActivityPayload>& d);

  std::string BuildType;
  RoundsJson RoundData;
};

// Finds the assets that a template activity names.
class ITemplateActivityValidationService {
 public:
  virtual ~ITemplateActivityValidationService() = default;
  // Whoever gets the data releases its loads; after a failure none is left.
  virtual Host::Task<ValidationData> GetTemplateActivityValidationData(TemplateActivityPayload payload) = 0;
};

// Starts loading the assets that a game's rounds and widgets name. Only their controllers know which those are, so it
// asks the components of their templates, of which it copies none.
class TemplateActivityValidationService final : public Host::Object, public virtual ITemplateActivityValidationService {
 public:
  // Only a game names assets.
  struct TemplateBuildType {
    static constexpr auto Game = "lum-template", Book = "lum-book", Video = "lum-video-template";
  };

  Host::Task<ValidationData> GetTemplateActivityValidationData(TemplateActivityPayload payload) override;

 private:
  Host::Task<> AddTemplateGameValidationData(TemplateActivityPayload::RoundsJson roundData, ValidationData* data);
  Host::Task<> AddWidgetValidationData(Host::Json round, ValidationData* data);
};

}  // namespace Ombrel::DevTools
