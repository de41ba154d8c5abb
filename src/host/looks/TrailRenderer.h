#pragma once
#include "host/looks/LineRenderer.h"

namespace Host {

// A line that its object leaves behind as it moves.
class TrailRenderer final : public LineRenderer {
 public:
  static void Describe(Description<TrailRenderer>& d);

  bool IsEmitting = true;
  float Spacing = 0.05f;  // the least distance between two points

 protected:
  void OnLateUpdate() override;
};

}  // namespace Host
