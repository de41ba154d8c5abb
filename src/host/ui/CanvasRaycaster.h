#pragma once
#include "host/pointers/Raycaster.h"
#include "host/ui/Canvas.h"

namespace Host {

// Lets pointers reach the graphics of the canvas beside it. Those of a nested canvas need their own.
class CanvasRaycaster final : public Raycaster {
 public:
  static void Describe(Description<CanvasRaycaster>& d);

  void Cast(Vector2 position, std::vector<PointerHit>& hits) override;
  std::optional<Rect> ScreenArea(const SceneObject& object) override;

 private:
  struct Candidate {
    int Depth;  // its place in the canvas's content
    const SceneObject* Object;
    std::uint64_t PoseVersion = 0;  // that the pixels are of
    Rect Pixels;
  };

  // What the candidates and their pixels follow from.
  struct View {
    std::uint64_t Version = 0;  // of the canvases
    const Host::Camera* Camera = nullptr;
    std::uint64_t CameraPose = 0;
    Vector2 Size{0}, WorldSize{0};
    bool IsOrthographic = false;
    bool operator==(const View&) const = default;
  };

  void RefreshCandidates(const Canvas& canvas, const Ref<Camera>& camera);

  std::vector<Candidate> _candidates;
  View _view;
};

}  // namespace Host
