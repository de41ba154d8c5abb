#pragma once
#include <map>

#include "host/assets/TextAsset.h"
#include "host/scene/Template.h"
#include "legacy/framework/json/IJsonService.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/game-kit/ControllerFactory.h"
#include "legacy/game-kit/shadows/ShadowView.h"

namespace Ombrel {
namespace Keldra::Reading::Shadows {

// Keeps a blob shadow under its owner while it is on. The shadow's object outlives the owner, hidden: whoever
// doesn't want it to last as long as the shadows' parent destroys it.
class ShadowController final : public BrambletMVC::Core::Controller<ShadowModel, ShadowView> {
 public:
  static void Describe(Host::Description<ShadowController>& d);

  bool AutoOnEnableOnDisable = true;  // it goes on and off with its owner

  void OnReady() override;
  bool IsEnabled() const { return Model()->IsEnabled; }
  void SetIsEnabled(bool value);
  void SetShadowTransform(Host::Ref<Host::SceneObject> shadowTransform);  // unseen until its first update
  void SetTransparency(float transparency) { View()->SetTransparency(transparency); }

 private:
  void OnOwnerEnabled(Host::Ref<Host::Object>, EventArgs);
  void OnOwnerDisabled(Host::Ref<Host::Object>, EventArgs);
  void StopUpdating();
  void UpdateShadow(float deltaTime);

  Host::Injected<IUpdateService> _updateService;
};

// A game's two shadow templates, and its geometries by name.
struct ShadowSetupInfo final : Host::Asset {
  static void Describe(Host::Description<ShadowSetupInfo>& d);

  Host::Shared<Host::TextAsset> ShadowViewDatas;
  Host::Shared<Host::Template> SquareObjectTemplate, RoundObjectTemplate;
};

// Makes blob shadows, switched off, all under one parent.
class ShadowFactory final : public ControllerFactory {
 public:
  // What shadows are copied from: a template, or an object of the scene.
  class Original {
   public:
    Original() = default;
    Original(Host::Shared<Host::Template> source) : _asset(source), _object(source ? &source->Root() : nullptr) {}
    Original(Host::Ref<Host::SceneObject> object) : _object(std::move(object)) {}

    void Hide() const;
    Host::Ref<Host::SceneObject> CopyUnder(Host::Ref<Host::SceneObject> parent) const;

   private:
    Host::Shared<Host::Template> _asset;
    Host::Ref<Host::SceneObject> _object;
  };

  static void Describe(Host::Description<ShadowFactory>& d);

  void Setup(Host::Ref<Host::SceneObject> shadowsParentTransform);
  void Setup(Host::Ref<Host::SceneObject> shadowsParentTransform, const Host::Shared<ShadowSetupInfo>& shadowSetupInfo);
  void SetRoundObjectTemplate(Original original);  // both switch it off
  void SetSquareObjectTemplate(Original original);

  Host::Shared<ShadowController> Create(Host::Ref<Host::SceneObject> ownerGo, Host::Shared<ShadowModel> model,
                                        bool isRound);
  Host::Shared<ShadowController> Create(Host::Ref<Host::SceneObject> ownerGo, const std::string& shadowViewDataName,
                                        bool isRound);

 private:
  using NamedViewDatas = std::map<std::string, ShadowViewData>;

  Host::Shared<ShadowModel> GetShadowModel(const std::string& name) const;

  Host::Injected<JsonServices::V1::Interfaces::IJsonService> _jsonService;
  Original _roundObjectTemplate, _squareObjectTemplate;
  Host::Ref<Host::SceneObject> _shadowsParentTransform;
  NamedViewDatas _defaultShadowViewDatas;
};

using IShadowController = ShadowController;
using IShadowFactory = ShadowFactory;

}  // namespace Keldra::Reading::Shadows

using Keldra::Reading::Shadows::IShadowController;
using Keldra::Reading::Shadows::IShadowFactory;
using Keldra::Reading::Shadows::ShadowSetupInfo;

}  // namespace Ombrel
