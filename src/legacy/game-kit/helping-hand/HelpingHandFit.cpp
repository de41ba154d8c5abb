/*
 * Refits the hand's drawing late in the frame. It measures the fingertip and the size of a unit on
 * the screen, limits the scale, looks for a turn that keeps the cuff in view, and eases towards
 * it.
 */
#include "legacy/game-kit/helping-hand/HelpingHandFit.h"

#include "host/cameras/Cameras.h"
#include "host/frame/Frames.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::HelpingHand {

constexpr float LargestShareOfScreen = 0.2f;  // from fingertip to cuff, of its height
// A frame of 0.02 s covers a fifth of the turn that is left; one of 0.1 s or more covers it all.
constexpr Duration SwingTime = 0.1s;

void HelpingHandFit::Describe(Description<HelpingHandFit>& d) {
  d.Field("_drawing", &HelpingHandFit::_drawing).Field("_cuff", &HelpingHandFit::_cuff);
}

// Read once, before `OnLateUpdate` overwrites it; it stays the upper limit of the scale.
void HelpingHandFit::OnCreated() { _drawingScale = _drawing->LocalScale().y; }

void HelpingHandFit::OnLateUpdate() {
  auto camera = The<Cameras>().Main();
  if (!camera) return;
  const Vector3 tip = camera->WorldToScreen(_drawing->Position());
  const Vector2 view = camera->ViewSize();

  const float pixels = HandScale * view.y / camera->WorldSizeAt(tip.z).y;  // in a unit of the hand
  // With a view 800 pixels high, 100 pixels to a unit and a cuff 2 units away, the limit is 160 /
  // 200 = 0.8.
  const float scale = std::min(_drawingScale, LargestShareOfScreen * view.y / (pixels * glm::length(_cuff.at(0))));
  _drawing->SetLocalScale(Vector3(scale));

  // The first frame after being enabled takes the whole turn, so the hand doesn't swing in from
  // its last place.
  const float share = _isPlaced ? std::min(1.f, static_cast<float>(The<Frames>().Delta() / SwingTime)) : 1;
  _turn = std::lerp(_turn, TurnThatFits(tip, view, pixels * scale), share);
  _drawing->SetLocalAngles({0, 0, _turn});
  _isPlaced = true;
}

// The smallest, to either side. It stays upright where none fits.
float HelpingHandFit::TurnThatFits(Vector2 tip, Vector2 view, float pixelsPerUnit) const {
  auto fits = [&](float turn) {
    // The owner's own rotation counts too, as the drawing turns on top of it.
    const float angle = glm::radians(Owner().LocalAngles().z + turn);
    const Vector2 x{std::cos(angle), std::sin(angle)}, y{-x.y, x.x};
    return std::ranges::all_of(_cuff, [&](Vector2 corner) {
      Vector2 point = tip + pixelsPerUnit * (corner.x * x + corner.y * y);
      return point.x >= 0 && point.y >= 0 && point.x <= view.x && point.y <= view.y;
    });
  };
  // Tries 0, 1, -1, 2, -2 and so on in whole degrees, so upright wins wherever it fits.
  for (float turn = 0; turn < 180; ++turn)
    for (float either : {turn, -turn})
      if (fits(either)) return either;
  return 0;
}

}  // namespace Ombrel::Keldra::Reading::HelpingHand
