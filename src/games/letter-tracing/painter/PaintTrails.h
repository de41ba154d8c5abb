#pragma once
#include <vector>

#include "games/letter-tracing/Scrivenpath.h"
#include "host/looks/TrailRenderer.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// The ribbons of one painter, under which its paint shows. Each is started, baked into a mesh that stays as it is, and
// at last cleaned up with that.
class PaintTrails {
 public:
  using Trail = Host::Ref<Host::TrailRenderer>;

  bool IsOneUnbaked() const { return _trailRendererExists; }
  Trail Newest() const { return _activeTrails.empty() ? nullptr : _activeTrails.back(); }  // baked or not

  void Start(Trail trail, Host::Vector2 position, float width);
  void MoveNewestToward(Host::Vector2 goal, float partOfTheWay);
  void ToggleLineEmit(bool toggle);
  void BakeNewest();
  void ConvertTrailToMesh(Trail theTrailRenderer);
  void CleanupTrailMesh();

 private:
  std::vector<Trail> _activeTrails;
  std::vector<Place> _trailMeshSceneObjects;
  bool _trailRendererExists = false;
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
