#pragma once
#include <future>
#include <list>
#include <optional>
#include <vector>

#include "host/drawing/Rendition.h"
#include "host/looks/Texture.h"

namespace Host {

// A large drawing takes longer to draw than a frame, and nearly all that come into memory are shown sooner or later. So
// each is drawn ahead, in the background and somewhat smaller, to stand in until it is drawn sharply.
class Sketches final : public Object {
 public:
  Sketches();

  void GoOn(float pixelsOfScreen);        // takes what was drawn, and begins the next
  Rendition* Of(const Texture& drawing);  // it may be none; one that is being drawn is waited for
  bool Await(Duration most) const;        // whether another one is drawn by then

 private:
  struct Sketch {
    Ref<Texture> Of;
    Rendition Drawn;
    std::optional<int> LatestUse;
  };

  void Note(const Shared<Asset>& asset);
  void Take();
  void KeepWithin(float pixels);

  std::vector<Ref<Texture>> _waiting;
  std::list<Sketch> _sketches;
  int _uses = 0;
  Ref<Texture> _next;
  std::future<Rendition> _underWay;
};

}  // namespace Host
