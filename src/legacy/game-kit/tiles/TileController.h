#pragma once
#include "host/physics/BoxCollider.h"
#include "host/text/WorldLabel.h"
#include "legacy/game-kit/characters/Character.h"
#include "legacy/game-kit/touch/Clickable.h"

namespace Ombrel {
namespace Keldra::Reading::Tiles {

// What a tile stands for. Games derive their own.
class TileModel : public Host::Object {
 public:
  void SetupModel(int tileSize) { _tileSize = tileSize; }
  void SetupModel(std::string tileValue, std::string soundId, int index, bool interactable, std::string analyticsTag);

  int Index() const { return _index; }
  int TileSize() const { return _tileSize; }

  std::string TileValue;  // its letters
  std::string SoundId;
  bool Interactable = false;  // for the game to heed
  std::string AnalyticsTag;

 private:
  int _index = 0, _tileSize = 0;
};

// The parts of the tile rig that games reach for.
class TileView final : public BrambletMVC::Core::View<TileModel> {
 public:
  static void Describe(Host::Description<TileView>& d);

  Host::Ref<Host::SceneObject> RootObject, TileCenter, BackSideParent;
  Host::Ref<Host::BoxCollider> Collider;
  Host::Ref<Host::Animator> TileAnimator;
  Host::Ref<Host::WorldLabel> Text;
  Host::Ref<Host::Renderer> TileBodyMeshRenderer;
  Host::Ref<Host::SceneObject> FaceFollowObject, FaceFollowMatchObject;  // the rig has neither
};

// A letter tile as a controller, which can also be clicked. `TileFactory` makes one, its owner calls `Setup` and
// writes the view's text, and keeps it. Its idle breaks are off.
class TileController final : public BrambletMVC::Core::Controller<TileModel, TileView>, public Characters::Character {
 public:
  using DragAction = Host::Callback<Host::Shared<TileController>, Host::Shared<DraggableEventArgs>>;
  using ClickAction = Host::Callback<Host::Shared<TileController>, Host::Shared<ClickableEventArgs>>;
  static void Describe(Host::Description<TileController>& d);

  void Init(int tileSize, Parsed<TileSetupData> data, const std::string& tileGameData,
            Parsed<Sdk::PhonemeToTextData> phonemeToTextData, Parsed<Sdk::BlendData> phonemeBlendData,
            Parsed<Sdk::BlendData> wordBlendData, const PathFinding::WalkStyles& walkStyles);
  void Setup(std::string tileValue, std::string soundId, int index, bool interactable, std::string analyticsTag,
             DragAction dragAction = {}, ClickAction buttonClickAction = {}, ClickAction buttonDownAction = {},
             ClickAction buttonUpAction = {});
  void Destroy();  // its object and its shadow

  void SetMaterial(Host::Shared<Host::Material> material) { View()->TileBodyMeshRenderer->SetMaterial(material); }
  Host::Shared<IShadowController> GetTileShadow() const { return Shadow; }

  IPromise<> WalkToTarget(Host::Vector3 target, bool shouldUseSafePhysicsSurface, bool shouldWalkLeft);  // fails
  IPromise<> PlayPhonemeAnimation(const std::string& phoneme);
  IPromise<> PlayWordAnimation(const std::string& word);

 private:
  using Click = Host::Shared<ClickableEventArgs>;

  void OnDragged(Host::Ref<Host::Object>, Host::Shared<DraggableEventArgs> args);
  void OnButtonClicked(Host::Ref<Host::Object>, Click args) { _buttonClickAction(this, args); }
  void OnButtonDown(Host::Ref<Host::Object>, Click args) { _buttonDownAction(this, args); }
  void OnButtonUp(Host::Ref<Host::Object>, Click args) { _buttonUpAction(this, args); }
  void ListenToPointers();

  Host::Injected<IClickableFactory> _clickableFactory;
  Parsed<TileSetupData> _tileSetupData;
  Parsed<Sdk::BlendData> _wordBlendData;
  DragAction _dragAction;
  ClickAction _buttonClickAction, _buttonDownAction, _buttonUpAction;
};

using ITileModel = TileModel;
using ITileView = TileView;
using ITileController = TileController;

}  // namespace Keldra::Reading::Tiles

using Keldra::Reading::Tiles::ITileController;
using Keldra::Reading::Tiles::ITileModel;
using Keldra::Reading::Tiles::ITileView;
using Keldra::Reading::Tiles::TileModel;

}  // namespace Ombrel
