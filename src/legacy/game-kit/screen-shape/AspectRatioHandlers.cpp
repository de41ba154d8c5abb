/*
 * Fits a layout made for 4:3 to the actual screen, with one handler for a camera and a small
 * family for canvases. Each handler runs `UpdateScreen` when it is created, and callers can run it
 * again after the screen has changed. The canvas handler sets its reference size at once, then
 * leaves the rest to a routine, which fits the canvas, has the safe zones below it measure again
 * and places the letterbox bars. That order matters, because safe zones and bars take their sizes
 * from the fitted canvas.
 */
#include "legacy/game-kit/screen-shape/AspectRatioHandlers.h"

#include <cmath>

#include "host/tasks/Routines.h"
#include "host/window/Screen.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::AspectRatio {
namespace {

constexpr float NarrowRatio = 4.f / 3, WideRatio = 16.f / 9;
// Ratios are compared as whole percents, so 1920x1080 (177.78) counts as 178. The camera takes 178
// as fully wide, while for the canvases only 179 and up is wide, which leaves an exact 16:9 screen
// without bars.
constexpr int WidePercent = 178;
constexpr float NotchPadding = 65;

float ScreenRatio() { return The<Screen>().Size().x / The<Screen>().Size().y; }

int ScreenPercent() { return std::lrint(100.0 * The<Screen>().Width() / The<Screen>().Height()); }  // halves to even

}  // namespace

void AspectRatioHandler::Describe(Description<AspectRatioHandler>& d) {
  d.Field("_camera", &AspectRatioHandler::_camera)
      .Field("_wideFieldOfView", &AspectRatioHandler::_wideFieldOfView)
      .Field("_narrowFieldOfView", &AspectRatioHandler::_narrowFieldOfView);
}

void AspectRatioHandler::OnCreated() {
  UpdateScreen();
  SetEnabled(false);
}

void AspectRatioHandler::UpdateScreen() {
  if (!_camera) return Log::Warning("No camera assigned to AspectRatioHandler on {0}", Owner().Name());
  // At 1500x1000 this is (1.5 - 1.333) / 0.444 = 0.375, so the default angles give 19 - 0.375 *
  // 4.5 = 17.3125. The clamp keeps screens narrower than 4:3 at the narrow angle.
  float wideness = std::clamp((ScreenRatio() - NarrowRatio) / (WideRatio - NarrowRatio), 0.f, 1.f);
  _camera->Lens.FieldOfView = Lerp(_narrowFieldOfView, _wideFieldOfView, ScreenPercent() >= WidePercent ? 1 : wideness);
}

namespace FromMath {

// The call is virtual, so a derived handler gets its own `UpdateScreen` run here without
// overriding `OnCreated`.
void AspectRatioHandler::OnCreated() {
  UpdateScreen();
  SetEnabled(false);
}

void AspectRatioHandler::UpdateScreen() { _isWide = ScreenPercent() > WidePercent; }

void CanvasAspectRatioHandler::Describe(Description<CanvasAspectRatioHandler>& d) {
  d.Bases<AspectRatioHandler>()
      .Requires<Canvas>()
      .Field("_useLetterbox", &CanvasAspectRatioHandler::_useLetterbox)
      .Field("_leftLetterboxObjectTemplate", &CanvasAspectRatioHandler::_leftLetterboxObjectTemplate)
      .Field("_rightLetterboxObjectTemplate", &CanvasAspectRatioHandler::_rightLetterboxObjectTemplate);
}

void CanvasAspectRatioHandler::UpdateScreen() {
  AspectRatioHandler::UpdateScreen();
  // The reference size is read only once, before the first overwrite. Later calls start from it
  // again, so a canvas that was wide can return to its own layout.
  if (!_canvas) {
    _canvas = Owner().Get<Canvas>();
    _originalCanvasReference = _canvas->ReferenceSize();
  }
  float width = _originalCanvasReference.x;
  _canvas->SetReferenceSize(_isWide ? Vector2(width, width * 0.5625f) : _originalCanvasReference);
  _canvas->SetMatch(_isWide ? 1 : 0);
  The<Routines>().Run(FollowCanvas());
}

Routine CanvasAspectRatioHandler::FollowCanvas() {
  // Everything below reads sizes that depend on the new reference size and match, so it waits for
  // the canvas to take them up.
  co_yield 0s;
  _canvas->Fit();
  for (auto& safeZone : Owner().GetAllBelow<SafeZoneAspectRatioHandler>()) safeZone->UpdateScreen();
  UpdateLetterbox();
}

void CanvasAspectRatioHandler::UpdateLetterbox() {
  if (!_useLetterbox || !_isWide) {
    for (auto& bar : {_leftLetterbox, _rightLetterbox})
      if (bar) bar->SetActive(false);
    return;
  }
  if (!_leftLetterboxObjectTemplate) return Log::Error("No left letterbox template assigned on {0}", Owner().Name());
  if (!_rightLetterboxObjectTemplate) return Log::Error("No right letterbox template assigned on {0}", Owner().Name());

  // What is left beside a 16:9 area is split between two bars. At 2400x1080 the canvas is 1280
  // wide and the bars get 1280 * (1 - 1.778 / 2.222) / 2 = 128 each.
  float width = _canvas->Rectangle().Width() * (1 - WideRatio / ScreenRatio()) / 2;
  ShowBar(_leftLetterbox, *_leftLetterboxObjectTemplate, width);
  ShowBar(_rightLetterbox, *_rightLetterboxObjectTemplate, width);
}

void CanvasAspectRatioHandler::ShowBar(Ref<SceneObject>& bar, const Template& barTemplate, float width) {
  // `bar` refers to the member, so the copy is made once and reused by later updates.
  if (!bar) bar = barTemplate.Copy(Owner());
  bar->SetActive(true);
  bar->SetSiblingIndex(0);
  bar->SetLocalScale(Vector3(1));
  auto rectangle = bar->Get<RectTransform>();
  rectangle->SetAnchoredPosition({0, 0});
  rectangle->SetSizeDelta({width, 0});
}

void CanvasAspectRatioHandler::OnDestroyed() {
  for (auto& bar : {_leftLetterbox, _rightLetterbox})
    if (bar) bar->Destroy();
}

void SafeZoneAspectRatioHandler::Describe(Description<SafeZoneAspectRatioHandler>& d) {
  d.Bases<AspectRatioHandler>().Requires<RectTransform>();
}

void SafeZoneAspectRatioHandler::UpdateScreen() {
  AspectRatioHandler::UpdateScreen();
  // The search starts at the parent, so that the panel is not measured against its own rectangle.
  auto around = Owner().Parent() ? Owner().Parent()->GetAbove<RectTransform>() : nullptr;
  if (!around) return;
  float padding = _isWide ? NotchPadding : 0;
  auto panel = Owner().Get<RectTransform>();
  panel->SetAnchoredPosition({padding, 0});
  panel->SetSize({around->Width() - 2 * padding, around->Height()});
}

}  // namespace FromMath
}  // namespace Ombrel::Keldra::Reading::AspectRatio
