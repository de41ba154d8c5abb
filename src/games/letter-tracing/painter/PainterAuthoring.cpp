#include "games/letter-tracing/painter/PointerPainter.h"
#include "host/physics/BoxCollider.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Scrivenpath {

constexpr float TrackerHeight = 0.001f, TrackerDepth = 0.001f;

void PointerPainter::SetupGuides(Place rootTrans, int strokeNum, bool bPawGuides) {
  (bPawGuides ? StrokePawList : StrokeGuideList).at(strokeNum).Objects = rootTrans->Children();
}

// Each faces the next, and the last looks on from the one before it.
void PointerPainter::SetupTrackers(Place rootTrans, int strokeNum, float fWidth) {
  if (!rootTrans) return;
  auto points = rootTrans->Children();
  auto& trackers = StrokeTrackerList.at(strokeNum).Trackers;
  trackers.clear();
  for (std::size_t i = 0; i < points.size(); ++i) {
    auto to = std::min(i + 1, points.size() - 1), from = to == 0 ? 0 : to - 1;
    auto way = points[to]->Position() - points[from]->Position();
    if (glm::length(way) > 1e-5f) points[i]->SetRotation(LookRotation(way, {0, 0, -1}));

    auto box = points[i]->GetOrAdd<BoxCollider>();
    box->IsTrigger = true;
    box->SetSize({fWidth, TrackerHeight, TrackerDepth});
    trackers.push_back(points[i]->GetOrAdd<TraceTracker>());
  }
}

void PointerPainter::SetupStrokeCollider(Place colliderObject, int strokeNum, float fWidth) {
  LayBand(colliderObject, StrokeTrackerList.at(strokeNum).Trackers, fWidth);
}

// Up its left side and down its right, which ends in a point at the first tracker.
void PointerPainter::LayBand(Place colliderObject, const Trackers& trackers, float fWidth) {
  if (trackers.empty()) return;
  auto beside = [&](std::size_t i, float side) -> Vector2 {
    auto& tracker = trackers[i]->Owner();
    return colliderObject->ToLocal(tracker.Position() + tracker.Right() * side * fWidth);
  };
  std::vector<Vector2> outline;
  for (std::size_t i = 0; i < trackers.size(); ++i) outline.push_back(beside(i, -1));
  for (std::size_t i = trackers.size() - 1; i > 0; --i) outline.push_back(beside(i, 1));
  colliderObject->GetOrAdd<PolygonCollider2D>()->SetPath(std::move(outline));
}

}  // namespace Ombrel::Keldra::Reading::Scrivenpath
