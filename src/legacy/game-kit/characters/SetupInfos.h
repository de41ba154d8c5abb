#pragma once
#include "host/assets/TextAsset.h"
#include "legacy/framework/json/IJsonService.h"
#include "legacy/game-kit/characters/CharacterSetupData.h"
#include "legacy/game-kit/containers/AssetContainers.h"
#include "legacy/game-kit/idle-animation/RandomAnimation.h"
#include "legacy/game-kit/look-at/LookAtTarget.h"
#include "legacy/game-kit/shadows/Shadow.h"
#include "legacy/game-kit/walkers/Walker.h"

// The data assets that describe a kind of character. A game injects one, calls its `Init`, and hands it to the
// tile or Voxling factory.
namespace Ombrel {
namespace Keldra::Reading::Characters {

// What all three hold.
class SetupInfo : public Host::Asset {
 public:
  static void Describe(Host::Description<SetupInfo>& d);

  std::vector<Host::Shared<Host::Template>> ObjectTemplates;  // of tiles by size; of Voxlings one is drawn
  Host::Shared<MaterialDictionary> MaterialsMap;
  PathFinding::WalkStyles WalkStyles;  // of tiles, the one to the left and the one to the right

 protected:
  using Text = Host::Shared<Host::TextAsset>;

  template <class T>
  Parsed<T> Parse(const Text& json) const {
    return std::make_shared<const T>(_jsonService->Deserialize<T>(json->Text()));
  }

  Text _setupDataJson, _lookAtViewDataJson, _phonemeToTextDataJson, _phonemeBlendDataJson;
  IRandomizedAnimationFactory::Data _randomAnimationKeys;

 private:
  Host::Injected<JsonServices::V1::Interfaces::IJsonService> _jsonService;
};

// Base of the tiles' and the Voxlings' own. It parses each text once.
class CachingSetupInfo : public SetupInfo {
 public:
  static void Describe(Host::Description<CachingSetupInfo>& d);

  void Init(Host::Ref<Host::SceneObject> sceneTrans);  // which gets the shadows
  void Init();                                         // leaves the shadow factory as it is

  const LookAtViewData& LookAtData() { return *Cached(_lookAtData, _lookAtViewDataJson); }
  Parsed<Sdk::PhonemeToTextData> PhonemeToTextData() { return Cached(_phonemeToTextData, _phonemeToTextDataJson); }
  Parsed<Sdk::BlendData> PhonemeBlendData() { return Cached(_phonemeBlendData, _phonemeBlendDataJson); }

  Host::Shared<Host::Template> ShadowObjectTemplate;

 protected:
  virtual void HandOverShadows(IShadowFactory& shadowFactory) = 0;
  std::string GameData() const { return _gameDataJson ? _gameDataJson->Text() : ""; }

  template <class T>
  Parsed<T> Cached(Parsed<T>& cache, const Text& json) const {
    if (!cache) cache = Parse<T>(json);
    return cache;
  }

  Text _gameDataJson;
  Host::Injected<ILookAtTargetFactory> _lookAtFactory;  // these two of the kind's category
  Host::Injected<IRandomizedAnimationFactory> _randomizedAnimationFactory;

 private:
  Host::Injected<IShadowFactory> _shadowFactory;
  Host::Injected<IWalkerFactory> _walkerFactory;
  Parsed<LookAtViewData> _lookAtData;
  Parsed<Sdk::PhonemeToTextData> _phonemeToTextData;
  Parsed<Sdk::BlendData> _phonemeBlendData;
};

// Of tiles. Its shadow is the square one.
class TileSetupInfo final : public CachingSetupInfo {
 public:
  static void Describe(Host::Description<TileSetupInfo>& d);

  Parsed<TileSetupData> SetupData() { return Cached(_setupData, _setupDataJson); }
  Parsed<Sdk::BlendData> WordBlendData() { return Cached(_wordBlendData, _tileWordBlendDataJson); }
  std::string TileGameData() const { return GameData(); }

 private:
  void HandOverShadows(IShadowFactory& shadowFactory) override;

  Text _tileWordBlendDataJson;
  Parsed<TileSetupData> _setupData;
  Parsed<Sdk::BlendData> _wordBlendData;
};

// Of Voxlings. Its shadow is the round one; it may bring a square one too.
class VoxlingSetupInfo final : public CachingSetupInfo {
 public:
  static void Describe(Host::Description<VoxlingSetupInfo>& d);

  Parsed<VoxlingSetupData> SetupData() { return Cached(_setupData, _setupDataJson); }
  std::string VoxlingGameData() const { return GameData(); }

 private:
  void HandOverShadows(IShadowFactory& shadowFactory) override;

  Host::Shared<Host::Template> _squareShadowObjectTemplate;
  Parsed<VoxlingSetupData> _setupData;
};

// Of any kind, which it names. It binds the factories that the game's container lacks for that kind, leaves the
// shadows to the game, and parses a text each time that it is asked.
class CharacterSetupInfo final : public SetupInfo {
 public:
  static void Describe(Host::Description<CharacterSetupInfo>& d);

  void Init();

  template <class T>
  Parsed<T> GetSetupData() const {
    return Parse<T>(_setupDataJson);
  }
  // Without its text each warns, and gives none.
  Parsed<Sdk::PhonemeToTextData> PhonemeToTextData() const;
  Parsed<Sdk::BlendData> PhonemeBlendData() const;
  Parsed<Sdk::BlendData> WordBlendData() const;

 private:
  template <class T>
  Parsed<T> Table(const Text& json, std::string_view warningIfMissing) const;
  template <class TFactory>
  Host::Injected<TFactory> FactoryOfKind();
  void SetUpIdleBreaks();
  void SetUpLookAt();
  void SetUpWalking();

  Host::Injected<IContainer> _container;
  std::string _characterType;  // the category under which its characters ask for their factories
  Text _wordBlendDataJson;
};

}  // namespace Keldra::Reading::Characters

using Keldra::Reading::Characters::CharacterSetupInfo;
using Keldra::Reading::Characters::TileSetupInfo;
using Keldra::Reading::Characters::VoxlingSetupInfo;

}  // namespace Ombrel
