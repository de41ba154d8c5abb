#pragma once
#include <cstdint>
#include <future>
#include <map>
#include <optional>
#include <tuple>

#include "host/core/Error.h"
#include "host/drawing/Rendition.h"
#include "host/drawing/Sketches.h"
#include "host/looks/Texture.h"

namespace Host {

// When a drawing that is already shown is drawn anew for another size.
enum class Redrawing {
  InBackground,  // no frame waits for it, but it is not known in which one the picture turns sharp
  AtOnce         // the same draw lists always give the same pictures
};

// Textures at the sizes at which one screen shows them; of a large drawing the part that is seen, with some room
// around it. While a size keeps changing, a rendition of another stands in; those that have not been shown for longest
// go when memory is short.
class Renditions {
 public:
  struct Choice {
    Rendition* Found = nullptr;  // its pixels are there once the picture has ended, and stay until the next begins
    bool IsStandIn = false;      // ask again in a later picture
  };

  explicit Renditions(Redrawing redrawing);

  bool CatchUp();                   // takes what was drawn in the background; false while that goes on
  bool Await(Duration most) const;  // whether more of it is drawn by then

  void BeginPicture(PixelSize screen);
  Choice For(Texture& texture, PixelSize detail, const Rect& seen);  // from (0, 0) to (1, 1)
  void EndPicture();

 private:
  struct Key {
    int Texture, Width, Height;
    PixelSize Size() const { return {Width, Height}; }
    auto operator<=>(const Key&) const = default;
  };
  struct Kept {
    Ref<Texture> Of;
    std::uint64_t Version = 0, MadeIn = 0, UsedIn = 0;
    PixelArea Part, Seen;  // what it covers, and what the latest picture shows of that
    Host::Rendition Rendition;
  };
  // Any thread may carry it out.
  struct Order {
    void CarryOut();

    Key For;
    Svg Drawing;
    PixelArea Part;
    Rendition Result;
    Error Failure;
  };
  using Orders = std::vector<Order>;

  static Key KeyOf(const Texture& texture, PixelSize size) { return {texture.InstanceId(), size.x, size.y}; }
  PixelSize UsefulSize(const Texture& texture, Vector2 detail) const;
  PixelArea WithRoom(const PixelArea& seen, PixelSize size, float screensWorthCutting) const;
  bool Shows(const Texture& texture, PixelSize size, const Rect& seen) const;
  bool IsWorthADraft(const Texture& texture, PixelSize size, const Rect& seen) const;
  Rendition* FindSketch(const Texture& texture, PixelSize size) const;
  std::optional<PixelSize> FindStandIn(const Texture& texture, PixelSize size, const Rect& seen) const;
  Rendition& Provide(Texture& texture, PixelSize size, const Rect& seen);
  void OrderForLater(Texture& texture, PixelSize size, const Rect& seen);
  void Deliver(Order& order);
  void LetOldestGo();

  Redrawing _redrawing;
  float _pixelsOfScreen = 0, _pixelsUnderWay = 0;
  std::uint64_t _picture = 0;
  std::map<Key, Kept> _kept;
  std::map<Key, int> _wanted, _wantedBefore;  // for how many pictures in a row
  Orders _now, _later;
  std::map<Key, Ref<Texture>> _ordered;  // for later
  std::future<Orders> _underWay;
  Shared<Sketches> _sketches;  // none if all is drawn at once
};

}  // namespace Host
