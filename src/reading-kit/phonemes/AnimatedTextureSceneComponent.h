#pragma once
#include <string>
#include <vector>

#include "host/looks/Renderer.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::Reading::Phonemes {

// Shows frames of sprite sheets on meshes. The local scale of a proxy object names the column, the row and
// the sheet, so whatever animates that scale drives the frames. A value that jumps is shown once it rests.
class AnimatedTextureSceneComponent final : public Host::Component {
 public:
  struct MeshInfo {
    static void Describe(Host::Description<MeshInfo>& d);

    std::string Name;
    bool DoUpdate = true;
    Host::Ref<Host::SceneObject> Change, Layout;  // the first is the proxy
    Host::Ref<Host::Renderer> Renderer;
    int SpriteRows = 0, SpriteColumns = 0;
    Host::Vector3 Offset{0};  // what is shown: the texture's offset, and the sheet's number, from 1
    std::string TexturePropertyName = "_BaseMap";
    Host::Vector3 PreviousFrameValue{0}, ProcessedValue{0};
  };

  static void Describe(Host::Description<AnimatedTextureSceneComponent>& d);

  bool Paused() const { return _isPaused; }
  void SetPaused(bool isPaused) { _isPaused = isPaused; }

 private:
  void OnUpdate() override;
  void AnimateTexture(MeshInfo& info) const;
  void SwapMaterial(Host::Renderer& renderer, float sheet) const;

  std::vector<MeshInfo> _info;
  std::vector<Host::Shared<Host::Material>> _textureSheets;
  bool _isPaused = false;
};

}  // namespace Ombrel::Reading::Phonemes
