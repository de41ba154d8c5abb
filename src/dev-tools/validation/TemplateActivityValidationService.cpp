#include "dev-tools/validation/TemplateActivityValidationService.h"

#include "host/assets/Assets.h"
#include "templates/rounds/IRoundController.h"
#include "templates/settings/TemplateRoundData.h"
#include "templates/widgets/IWorkspaceController.h"
#include "templates/widgets/WidgetService.h"

namespace Ombrel::DevTools {

using namespace Host;
using namespace Templates;

void TemplateActivityPayload::Describe(Description<TemplateActivityPayload>& d) {
  d.Field("BuildType", &TemplateActivityPayload::BuildType).Named("build_type");
  d.Field("RoundData", &TemplateActivityPayload::RoundData);
}

// None if its load fails. The template stays for as long as the caller holds it.
static Task<Shared<Template>> GetAddressableAsset(std::string key) {
  AssetHandle handle = The<Assets>().Load<Template>(key);
  auto load = handle.Loaded<Template>();
  Error error = co_await load.Outcome();
  handle.Release();
  if (!error) co_return load.Result();
  if (!error.Is<UnknownKeyException>()) Log::Exception(error);
  co_return nullptr;
}

static void AddValidationData(ValidationData& data, const ActivityValidationData& keys) {
  data.AddAudioClips(keys.AudioClips);
  data.AddTextures(keys.Textures);
}

Task<ValidationData> TemplateActivityValidationService::GetTemplateActivityValidationData(
    TemplateActivityPayload payload) {
  ValidationData data;
  if (payload.BuildType != TemplateBuildType::Game) co_return data;
  Error error = co_await AddTemplateGameValidationData(payload.RoundData, &data).Outcome();
  if (!error) co_return data;
  data.Release();
  error.Throw();
}

Task<> TemplateActivityValidationService::AddTemplateGameValidationData(TemplateActivityPayload::RoundsJson roundData,
                                                                        ValidationData* data) {
  if (!roundData.Rounds) throw FormatException("The activity has no \"RoundData\" with \"Rounds\"");
  for (auto& round : *roundData.Rounds) {
    std::string key = Read<TemplateRoundData>(round).RoundControllerType;
    auto loaded = co_await GetAddressableAsset(key);
    auto controller = loaded ? loaded->Root().Get<IRoundController>() : nullptr;
    if (!controller) throw InvalidOperationException("Failed to load RoundController: " + key);
    AddValidationData(*data, controller->GetRoundValidationData(round));
    co_await AddWidgetValidationData(round, data);
  }
}

Task<> TemplateActivityValidationService::AddWidgetValidationData(Json round, ValidationData* data) {
  Json widgets = round.value("Widgets", Json());
  if (!widgets.is_array()) throw FormatException("A round has no \"Widgets\"");
  for (auto& widget : widgets) {
    std::string key = Read<WidgetDataStructure>(widget).AddressableKey;
    auto loaded = co_await GetAddressableAsset(key);
    auto controller = loaded ? loaded->Root().Get<IWorkspaceController>() : nullptr;
    if (!controller) throw InvalidOperationException("Failed to load WorkspaceController: " + key);
    AddValidationData(*data, controller->GetWorkspaceValidationData(widget));
  }
}

}  // namespace Ombrel::DevTools
