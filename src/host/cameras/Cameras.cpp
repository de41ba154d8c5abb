#include "host/cameras/Cameras.h"

#include <algorithm>

namespace Host {

static bool FillsScreen(const Ref<Camera>& camera) { return !camera->IsOverlay && !camera->Target; }

Cameras::List Cameras::All() const {
  auto all = _running;
  std::erase_if(all, [](auto& camera) { return !camera; });
  std::stable_sort(all.begin(), all.end(), [](auto& a, auto& b) { return a->Order < b->Order; });
  return all;
}

Ref<Camera> Cameras::Main() const {
  auto all = All();
  auto found = std::find_if(all.begin(), all.end(), FillsScreen);
  return found == all.end() ? nullptr : *found;
}

Cameras::List Cameras::OnScreen() const {
  List drawn;
  for (auto& base : All()) {
    if (!FillsScreen(base)) continue;
    drawn.push_back(base);
    for (auto& overlay : base->Stack())
      if (overlay->IsRunning()) drawn.push_back(overlay);
  }
  return drawn;
}

}  // namespace Host
