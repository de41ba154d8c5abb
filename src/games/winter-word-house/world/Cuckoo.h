#pragma once
#include "games/winter-word-house/world/PieceFactory.h"
#include "host/looks/MeshRenderer.h"
#include "legacy/framework/mvc/Controller.h"
#include "legacy/framework/mvc/View.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// The colours of the cuckoo's body.
struct CuckooData final : Host::Asset {
  static void Describe(Host::Description<CuckooData>& d);

  std::vector<Host::Shared<Host::Texture>> TextureVariationList;
};

struct CuckooView final : BrambletMVC::Core::View<> {
  static void Describe(Host::Description<CuckooView>& d);
  void OnReady() override { CuckooMeshRenderers = RootObject->GetAllBelow<Host::MeshRenderer>(); }

  Host::Ref<Host::SceneObject> RootObject, TalonsTileAttach, CuckooArmSceneObject;
  Host::Ref<Host::BoxCollider> Collider;
  Host::Ref<Host::Animator> CuckooAnimator;
  std::vector<Host::Ref<Host::MeshRenderer>> CuckooMeshRenderers;
};

// The bird that carries words to the tree. Timelines move it; here it only gets another colour for each round.
class CuckooController final : public BrambletMVC::Core::Controller<CuckooView> {
 public:
  static void Describe(Host::Description<CuckooController>& d);

  void SetupUpCuckoo();
  void AssignNewColor();  // without colours, or before they have come, it stays as it is

 private:
  void OnColorsLoaded(const Host::Shared<CuckooData>& data);

  Host::Injected<PieceFactory> _pieces;
  std::vector<Host::Shared<Host::Material>> _cuckooMaterials;
  std::vector<Host::Shared<Host::Texture>> _cuckooColorTextures;
  std::size_t _currentColorTextureIndex = 0;
};

using ICuckooView = CuckooView;

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
