/*
 * Fits the running canvases in the layout phase and whenever the screen is resized, and rebuilds
 * changed layouts afterwards so that they work from the fitted sizes.
 */
#include "host/ui/Canvases.h"

#include "host/frame/Frames.h"
#include "host/ui/Canvas.h"
#include "host/ui/Layout.h"
#include "host/window/Screen.h"

namespace Host {

Canvases::Canvases() {
  The<Frames>().On(Phase::Layout).Add({this, &Canvases::UpdateNow});
  The<Screen>().Resized.Add({this, &Canvases::UpdateNow});
}

void Canvases::UpdateNow() {
  Running.Walk([](Canvas& canvas) { canvas.Fit(); });
  The<Layout>().RebuildAllChanged();
}

std::uint64_t Canvases::Version() const { return _changes + Transform::TreeVersion(); }

}  // namespace Host
