#pragma once
#include "app/asset-loader/AddressableLoader.h"
#include "host/looks/Material.h"
#include "host/ui/Button.h"
#include "presentation/themes/ThemeService.h"
#include "word-layouts/builders/InputHold.h"
#include "word-layouts/builders/rounds/BuilderRoundController.h"
#include "word-layouts/builders/rounds/BuilderRoundData.h"

namespace Ombrel::WordLayouts::Builders {

// The round of the sentence builder. A tablet brings the sentence's picture, and repeats the prompt when it is tapped.
// No tile can be moved during a prompt.
class SentenceBuilderRoundController final : public BuilderRoundController {
 public:
  static void Describe(Host::Description<SentenceBuilderRoundController>& d);

  Templates::ActivityValidationData GetRoundValidationData(const Host::Json& data) const override;

 private:
  static constexpr auto PromptKey = "SentenceBuilder_Prompt";
  static constexpr auto ToyTabletAddressableKey = "Tablet_Top";
  static constexpr auto ToyTabletMaterialAddressableKey = "Bridge_Screen", BaseMap = "_BaseMap";
  static constexpr auto ToyTabletUpAnimationKey = "Up", ToyTabletDownAnimationKey = "Down";

  void ReadRoundRecord(const std::string& settings, int round) override;
  Host::Task<> LoadToys() override;
  Host::Task<> OnStartRound() override;
  Host::Task<> OnDeinit() override;
  Host::Task<> PlayPromptVO(Host::CancelToken token = {}, Host::Duration preDelay = {}) override;
  Host::Task<> BeforeJudging() override;
  Host::Task<> BeforeToyCheers() override { return MoveTablet(ToyTabletDownAnimationKey); }

  void SetInputHold(Host::Injected<Host::Container> scene) { _inputHold = InputHold::Of(*scene); }
  Host::Task<> LoadTablet();
  Host::Task<> ShowPicture();
  void HearTablet();
  Host::Task<> MoveTablet(std::string sequenceName);
  Host::Task<> SayPrompt(Host::CancelToken token, Host::Duration preDelay);
  void OnPromptClicked();

  Host::Injected<ThemeService::ThemeService> _themeService;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Injected<InputHold> _inputHold;
  SentenceBuilderRoundData _record;
  Character _toyTabletDirector;
  Host::Shared<Host::Material> _tabletMaterial;
  Host::Ref<Host::Button> _tabletButtonComponent;
  bool _isTabletLoaded = false;
  Host::CancelSource _askedPrompt;  // of the tablet, until an answer comes
};

}  // namespace Ombrel::WordLayouts::Builders
