#pragma once
#include "games/common/voxlings/VoxlingFactoryBase.h"
#include "games/common/voxlings/VoxlingGroup.h"
#include "games/common/world/WorldSetup.h"

namespace Ombrel::Games::Common {

// Base of a game's `VoxlingsData`: what its creatures are made of. Template keys name entity types of the scene, the
// other keys content items.
struct VoxlingStock {
  static void Describe(Host::Description<VoxlingStock>& d);

  std::vector<std::string> ObjectTemplateKeys;
  std::string MaterialsMapKey;
  std::vector<std::string> NormalWalkStyleKeys, JumpWalkStyleKeys, RandomAnimationKeys;
  Ombrel::LookAtViewData LookAtViewData;
  std::vector<std::string> StartingPositionPaths;
  std::string RestRegionMarkerPath;

  // For a world whose creatures walk in and jump; in others, part of the format only.
  std::vector<std::string> NormalSpawnRegionPaths, TutorialSpawnRegionPaths;
  std::string JumpCurveInfoKey;
};

// Base of a world that has creatures in it.
class VoxlingWorld : public WorldSetup {
 public:
  static void Describe(Host::Description<VoxlingWorld>& d);

  // Of its group.
  Keldra::Reading::Ui::Draggables::DraggableEvent VoxlingDragged;
  VoxlingStateEvent VoxlingStateChanged;

 protected:
  using WorldSetup::WorldSetup;

  // A step for `Build`, after which the factory can make creatures. The stock must outlast it.
  IPromise<> PrepareVoxlings(const VoxlingStock& stock, VoxlingFactoryBase& factory, VoxlingGroupBase& group);
  virtual bool LoadsJumpWalkStyles() const { return true; }

  template <class TController, class TView, class TModel>
  Host::Shared<TController> BuildOn(const Place& root, const Host::Shared<TModel>& model) {
    auto request = _engineMvcRequestFactory->Create()->WithRootSceneObject(root)->WithModel(model);
    return _mvcFactory->Create<TController, TModel, TView>(request);
  }

  // Raises one of the world's own events whenever the source is raised.
  template <class TWorld, class TEvent>
  void Relay(TEvent& source, TEvent TWorld::* event) {
    source.Add([self = Host::Ref(static_cast<TWorld*>(this)), event](auto sender, auto args) {
      if (self) (*self.*event).Raise(sender, args);
    });
  }

  Host::Shared<Sdk::IContentSetPayload> _contentSet;
  std::vector<std::string> _colorsBlacklist;
  std::vector<Place> _voxlingStartPoints;

 private:
  template <class T>
  auto LoadAll(const std::vector<std::string>& names);

  IPromise<> SetupVoxlingMaterials();
  IPromise<> SetupVoxlings();
  IPromise<> TakeVoxlingTemplates(const std::vector<Host::Ref<Sdk::IEntity>>& entities);
  void SetupLookAtFactory();
  IPromise<> SetupPathing();
  IPromise<> SetupRandomAnimation();

  Host::Injected<BrambletMVC::Engine::Interfaces::IEngineMvcRequestFactory> _engineMvcRequestFactory;
  Host::Injected<BrambletMVC::Interfaces::IMvcFactory> _mvcFactory;
  Host::Injected<IWalkerFactory> _walkerFactory;
  Host::Injected<IRandomizedAnimationFactory> _randomAnimationFactory;
  Host::Injected<ILookAtTargetFactory> _lookAtTargetFactory;

  const VoxlingStock* _stock = nullptr;
  Host::Ref<VoxlingFactoryBase> _factory;
  Host::Shared<MaterialDictionary> _voxlingMaterialsMap;
};

}  // namespace Ombrel::Games::Common
