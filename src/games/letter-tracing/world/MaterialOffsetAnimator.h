#pragma once
#include "games/letter-tracing/Scrivenpath.h"
#include "host/looks/Material.h"

namespace Ombrel::Keldra::Reading::Scrivenpath {

// Scrolls the texture of one of its renderer's materials, by the same step in every frame.
class MaterialOffsetAnimator final : public Host::Component {
 public:
  static void Describe(Host::Description<MaterialOffsetAnimator>& d);
  void SetActiveMat(Host::Shared<Host::Material> material) { _materialRef = std::move(material); }

 private:
  void OnUpdate() override;
  void MoveUVs(float xMove, float yMove);

  int _materialIndex = 0;
  float _xMove = 0, _fXSpeed = 1, _yMove = 0, _fYSpeed = 1;
  bool _bMove = true;
  Host::Shared<Host::Material> _materialRef;
};

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
