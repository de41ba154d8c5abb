#pragma once
#include "legacy/game-kit/characters/CharacterComponent.h"

namespace Ombrel {
namespace Keldra::Reading::Tiles {

// A letter tile as a component, from which games derive their own. `TileFactory` makes them.
class Tile : public Characters::CharacterComponent {
 public:
  enum class Size { Small, Medium, Large };  // the index of its template
  static void Describe(Host::Description<Tile>& d);

  Parsed<TileSetupData> Data;
  Parsed<Sdk::BlendData> WordBlendData;
  Host::Shared<WalkStyle> LeftWalkStyle, RightWalkStyle;

  virtual void Init(Parsed<TileSetupData> data, const std::string& tileGameData,
                    Parsed<Sdk::PhonemeToTextData> phonemeToTextData, Parsed<Sdk::BlendData> phonemeBlendData,
                    Parsed<Sdk::BlendData> wordBlendData, const PathFinding::WalkStyles& walkStyles);

  Host::Ref<Host::SceneObject> Transform() const { return ShadowOwnerTransform; }  // not the root

  IPromise<> WalkToTarget(Host::Vector3 target, bool shouldUseSafePhysicsSurface, bool shouldWalkLeft);
  IPromise<> PlayPhonemeAnimation(const std::string& phoneme);
  IPromise<> PlayWordAnimation(const std::string& word);
};

using ITile = Tile;

}  // namespace Keldra::Reading::Tiles

using Keldra::Reading::Tiles::ITile;
using Keldra::Reading::Tiles::Tile;

}  // namespace Ombrel
