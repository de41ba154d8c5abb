#include "host/drawing/Planner.h"

#include <algorithm>

#include "host/core/Log.h"
#include "host/drawing/Cutting.h"

namespace Host {

static void Join(Planner::Areas& areas, PixelArea area) {
  constexpr std::size_t most = 16;
  auto touches = [&](auto& other) { return areas.size() >= most || other.Overlaps(area); };
  for (auto other = areas.begin(); (other = std::find_if(areas.begin(), areas.end(), touches)) != areas.end();) {
    area = area.With(*other);
    areas.erase(other);
  }
  areas.push_back(area);
}

Planner::Areas Planner::Changes(const DrawList& list) {
  Areas areas = _renditions.CatchUp() ? _rough : Areas();
  if (list.Size() != _size) return {{{0, 0}, list.Size()}};
  std::span<const Mark> before = _painted, now = list.Marks();
  auto sameEnd = std::mismatch(before.rbegin(), before.rend(), now.rbegin(), now.rend()).first - before.rbegin();
  before = before.first(before.size() - sameEnd);
  now = now.first(now.size() - sameEnd);

  for (std::size_t i = 0; i < std::max(before.size(), now.size()); ++i) {
    if (i < before.size() && i < now.size() && before[i] == now[i]) continue;
    if (i < before.size()) Join(areas, before[i].Area);
    if (i < now.size()) Join(areas, now[i].Area);
  }
  return areas;
}

Renditions::Choice Planner::Choose(const Mark& mark) {
  Renditions::Choice choice;
  Guarded([&] {
    if (mark.Texture->Size().x * mark.Texture->Size().y > 0)
      choice = _renditions.For(*mark.Texture, mark.Detail, Cutting::SeenOfTexture(mark));
  });
  return choice;
}

std::vector<Stroke> Planner::Plan(const DrawList& list, const Areas& areas) {
  if (std::exchange(_size, list.Size()) != list.Size()) _rough.clear();
  _painted = list.Marks();
  std::erase_if(_rough, [&](auto& rough) {
    return std::ranges::any_of(areas, [&](auto& area) { return rough.Within(area) == rough; });
  });

  // Marks that stay as they are ask too, so that their renditions are kept.
  std::vector<std::pair<const Mark*, Rendition*>> due;
  _renditions.BeginPicture(_size);
  for (auto& mark : _painted) {
    auto choice = mark.Texture ? Choose(mark) : Renditions::Choice();
    if (choice.IsStandIn) Join(_rough, mark.Area);
    bool isDue = std::ranges::any_of(areas, [&](auto& area) { return area.Overlaps(mark.Area); });
    if (isDue && (choice.Found || !mark.Texture)) due.emplace_back(&mark, choice.Found);
  }
  _renditions.EndPicture();

  std::vector<Stroke> strokes;
  for (auto [mark, picture] : due) strokes.emplace_back(*mark, picture);
  std::erase_if(strokes, [](auto& stroke) { return stroke.Area.IsEmpty(); });
  return strokes;
}

}  // namespace Host
