#pragma once
#include <cstdint>
#include <deque>
#include <vector>

#include "host/core/Color.h"
#include "host/ui/RectTransform.h"

namespace Host {

class Canvas;
class Graphic;

// A component that has a say over all graphics on and below its object while it is running. It counts a
// change with `Canvases` when it begins and when it ends to run.
class IGraphicFilter {
 public:
  virtual ~IGraphicFilter() = default;
  virtual Color TintOf(const Graphic& graphic) const { return Color::White(); }
  virtual bool AdmitsPointers() const { return true; }
  virtual const RectTransform* ClipArea() const { return nullptr; }
};

// The running graphics below an outermost canvas, in the order in which they are drawn. The tree is
// walked again only when something in it has changed.
class CanvasContent {
 public:
  struct Filter {
    const IGraphicFilter* Own;
    const Filter* Outer;
    const Canvas* DrawnBy;  // it clips only what the same canvas draws
  };
  struct Entry {
    Host::Graphic* Graphic;
    const Canvas* Nearest;
    const Canvas* DrawnBy;  // the nearest with a sorting order of its own
    const Filter* Filters;  // the nearest first

    Color Tint() const;
    bool CatchesPixel(Vector2 pixel, const Ref<Camera>& camera) const;
    template <class F>
    void ForEachClipArea(F each) const {
      for (auto filter = Filters; filter && filter->DrawnBy == DrawnBy; filter = filter->Outer)
        if (auto area = filter->Own->ClipArea()) each(*area);
    }
  };

  const std::vector<Entry>& Of(const Canvas& root);

 private:
  void Gather(const SceneObject& object, Entry place);

  std::vector<Entry> _entries;
  std::deque<Filter> _filters;
  std::uint64_t _version = 0;
};

}  // namespace Host
