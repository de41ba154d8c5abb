#pragma once
#include <memory>
#include <optional>
#include <vector>

#include "host/cameras/Camera.h"
#include "host/drawing/DrawList.h"
#include "host/drawing/Drawable.h"
#include "host/frame/Facility.h"

namespace Host {

class Easel;
class Figure;
class Lighting;

// Puts what is running in the order in which it is seen: camera by camera, then what lies on the screen
// itself. Nothing is drawn unless somebody asks: the window does so every frame.
class Stage final : public Facility {
 public:
  Stage();
  ~Stage() override;

  DrawList Compose();           // the screen's picture; first brings the targets of running cameras up to date
  Bitmap Snapshot();            // that picture, painted off-screen
  void Render(Camera& camera);  // into its target now, also if it is switched off

  void Dispose() override;

 private:
  friend class Drawable;
  struct Member {
    Ref<Drawable> Shown;
    Ref<Figure> PartOf;
    bool IsFigure;
  };
  struct Entry {
    Drawable* Shown;
    const Drawable* PartOf;  // a figure, or none
    bool IsFigure;
    DrawOrder Order;
    float Depth = 0;
  };

  void ForgetCast() { _castVersion.reset(); }
  void FindCast();
  std::vector<Entry> Entries();
  DrawList BeginList(PixelSize size) const;
  static void AddView(DrawList& list, const Camera& camera, std::vector<Entry> entries);
  static void AddInOrder(DrawList& list, std::vector<Entry>& entries);
  static void AddParts(DrawList& list, std::span<const Entry> sorted, const Drawable* figure);

  std::vector<Member> _cast;  // in the order of the hierarchy
  Ref<Lighting> _lighting;
  std::optional<std::uint64_t> _castVersion;
  std::vector<std::pair<Ref<Texture>, std::unique_ptr<Easel>>> _targets;
};

}  // namespace Host
