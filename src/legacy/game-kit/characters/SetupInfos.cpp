/*
 * Turns the set-up assets into working factories. The Describe functions tie the names of fields
 * in the assets to members and mark the members that the container fills, which has to happen
 * before Init, since Init calls through them. Tiles and Voxlings share one path: shadows first,
 * with templates that each kind hands over, then look-at, walking and idle breaks. A
 * CharacterSetupInfo instead finds or binds its factories while it runs, by the name of its kind,
 * and skips with a warning what its asset does not provide.
 */
#include "legacy/game-kit/characters/SetupInfos.h"

#include "legacy/framework/ioc/Container.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Characters {

// The strings are the keys in the asset files, so renaming one loses the data stored under it. The
// object templates and several texts are left to the derived classes because each kind stores them
// under a different key.
void SetupInfo::Describe(Description<SetupInfo>& d) {
  d.Field("_materialsMap", &SetupInfo::MaterialsMap)
      .Field("_lookAtViewDataJson", &SetupInfo::_lookAtViewDataJson)
      .Field("_walkStyles", &SetupInfo::WalkStyles)
      .Field("_randomAnimationKeys", &SetupInfo::_randomAnimationKeys)
      .Mark(Injects<&SetupInfo::_jsonService>());
}

// Tiles and Voxlings

void CachingSetupInfo::Describe(Description<CachingSetupInfo>& d) {
  d.Bases<SetupInfo>()
      .Field("_shadowObjectTemplate", &CachingSetupInfo::ShadowObjectTemplate)
      .Mark(Injects<&CachingSetupInfo::_shadowFactory, &CachingSetupInfo::_walkerFactory>());
}

void CachingSetupInfo::Init(Ref<SceneObject> sceneTrans) {
  _shadowFactory->Setup(sceneTrans);
  // Calls the override of the kind at hand, since only that knows whether its template is the
  // square or the round one.
  HandOverShadows(*_shadowFactory);
  Init();
}

void CachingSetupInfo::Init() {
  // Needs the look-at text to be present: LookAtData parses it at the first call and keeps the
  // result.
  _lookAtFactory->Setup(Make<LookAtTargetModel>(LookAtData()));
  _walkerFactory->SetupNormalStyles(WalkStyles);
  _randomizedAnimationFactory->Setup(_randomAnimationKeys);
}

// The last two factories are members of the base but are marked here, because the category under
// which they are resolved, "Tile", differs from kind to kind.
void TileSetupInfo::Describe(Description<TileSetupInfo>& d) {
  d.Bases<CachingSetupInfo>()
      .Field("_tileObjectTemplates", &TileSetupInfo::ObjectTemplates)
      .Field("_tileSetupDataJson", &TileSetupInfo::_setupDataJson)
      .Field("_tilePhonemeToTextDataJson", &TileSetupInfo::_phonemeToTextDataJson)
      .Field("_tilePhonemeBlendDataJson", &TileSetupInfo::_phonemeBlendDataJson)
      .Field("_tileWordBlendDataJson", &TileSetupInfo::_tileWordBlendDataJson)
      .Field("_tileGameDataJson", &TileSetupInfo::_gameDataJson)
      .Mark(Injects<&TileSetupInfo::_lookAtFactory, &TileSetupInfo::_randomizedAnimationFactory>("Tile"));
}

void TileSetupInfo::HandOverShadows(IShadowFactory& shadowFactory) {
  shadowFactory.SetSquareObjectTemplate(ShadowObjectTemplate);
}

void VoxlingSetupInfo::Describe(Description<VoxlingSetupInfo>& d) {
  d.Bases<CachingSetupInfo>()
      .Field("_voxlingObjectTemplates", &VoxlingSetupInfo::ObjectTemplates)
      .Field("_voxlingSetupDataJson", &VoxlingSetupInfo::_setupDataJson)
      .Field("_phonemeToTextDataJson", &VoxlingSetupInfo::_phonemeToTextDataJson)
      .Field("_phonemeBlendDataJson", &VoxlingSetupInfo::_phonemeBlendDataJson)
      .Field("_squareShadowObjectTemplate", &VoxlingSetupInfo::_squareShadowObjectTemplate)
      .Field("_voxlingGameDataJson", &VoxlingSetupInfo::_gameDataJson)
      .Mark(Injects<&VoxlingSetupInfo::_lookAtFactory, &VoxlingSetupInfo::_randomizedAnimationFactory>("Voxling"));
}

void VoxlingSetupInfo::HandOverShadows(IShadowFactory& shadowFactory) {
  shadowFactory.SetRoundObjectTemplate(ShadowObjectTemplate);
  // Without a square template of its own it makes no call, so one that the tiles have set before
  // stays in place.
  if (_squareShadowObjectTemplate) shadowFactory.SetSquareObjectTemplate(_squareShadowObjectTemplate);
}

// Any kind

void CharacterSetupInfo::Describe(Description<CharacterSetupInfo>& d) {
  d.Bases<SetupInfo>()
      .Field("_characterType", &CharacterSetupInfo::_characterType)
      .Field("_setupDataJson", &CharacterSetupInfo::_setupDataJson)
      .Field("_characterObjectTemplates", &CharacterSetupInfo::ObjectTemplates)
      .Field("_phonemeToTextDataJson", &CharacterSetupInfo::_phonemeToTextDataJson)
      .Field("_phonemeBlendDataJson", &CharacterSetupInfo::_phonemeBlendDataJson)
      .Field("_wordBlendDataJson", &CharacterSetupInfo::_wordBlendDataJson)
      .Mark(Injects<&CharacterSetupInfo::_container>());
}

void CharacterSetupInfo::Init() {
  // The kind's name is the category for every lookup that follows, so without it nothing is set
  // up. The three steps after this do not depend on each other: one that lacks its data warns and
  // the next still runs.
  if (_characterType.empty()) return Log::Error("git gud");
  SetUpIdleBreaks();
  SetUpLookAt();
  SetUpWalking();
}

// Binds only when the kind has no such factory yet. Running Init again, or a second info of the
// same kind, therefore reaches the same singleton instead of adding a binding.
template <class TFactory>
Injected<TFactory> CharacterSetupInfo::FactoryOfKind() {
  if (!_container->HasBindingForCategory<TFactory>(_characterType))
    _container->Bind<TFactory>(_characterType).AsSingleton();
  return _container->ResolveWithCategory<TFactory>(_characterType);
}

void CharacterSetupInfo::SetUpIdleBreaks() {
  // Returning before FactoryOfKind means that a kind without keys gets no binding either. The
  // look-at step below works the same way.
  if (_randomAnimationKeys.empty()) return Log::Warning("No RandomAnimationKeys for: {0}", _characterType);
  FactoryOfKind<IRandomizedAnimationFactory>()->Setup(_randomAnimationKeys);
}

void CharacterSetupInfo::SetUpLookAt() {
  if (!_lookAtViewDataJson) return Log::Warning("No LookAtData for: {0}", _characterType);
  FactoryOfKind<ILookAtTargetFactory>()->Setup(Make<LookAtTargetModel>(*Parse<LookAtViewData>(_lookAtViewDataJson)));
}

void CharacterSetupInfo::SetUpWalking() {
  if (WalkStyles.empty()) return Log::Warning("No Walk Styles for: {0}", _characterType);
  // Unlike the other two, the walker factory is bound without a category, so kinds that share a
  // container also share it and hand their styles to the same one.
  if (!_container->HasBindingFor<IWalkerFactory>()) _container->Bind<IWalkerFactory>().AsSingleton();
  _container->Resolve<IWalkerFactory>()->SetupNormalStyles(WalkStyles);
}

// Gives null after the warning when the text is missing, so callers have to check the result
// before they use it.
template <class T>
Parsed<T> CharacterSetupInfo::Table(const Text& json, std::string_view warningIfMissing) const {
  if (json) return Parse<T>(json);
  Log::Warning(warningIfMissing);
  return nullptr;
}

Parsed<Sdk::PhonemeToTextData> CharacterSetupInfo::PhonemeToTextData() const {
  return Table<Sdk::PhonemeToTextData>(_phonemeToTextDataJson, "No PhonemeToTextDataJson set.");
}

Parsed<Sdk::BlendData> CharacterSetupInfo::PhonemeBlendData() const {
  return Table<Sdk::BlendData>(_phonemeBlendDataJson, "No PhonemeBlendDataJson set.");
}

Parsed<Sdk::BlendData> CharacterSetupInfo::WordBlendData() const {
  return Table<Sdk::BlendData>(_wordBlendDataJson, "No WordBlendDataJson set.");
}

}  // namespace Ombrel::Keldra::Reading::Characters
