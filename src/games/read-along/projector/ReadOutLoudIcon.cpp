/*
 * Shows, moves and hides a sign by tweening its parent rectangle and the picture below that.
 * ToggleReadOutLoudIcon is the way in: it picks the long introduction, the slide or the fade, and
 * hands back a promise that the last tween of that path resolves. The introduction leaves the
 * rectangle anchored to the top right corner, and the later slides count on that.
 */
#include "games/read-along/projector/ReadOutLoudIcon.h"

#include "host/tweens/LookTweens.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

constexpr Vector2 RestingPlace{-20, -10};

void ReadOutLoudIcon::Describe(Description<ReadOutLoudIcon>& d) {
  d.Mark(Injects<&ReadOutLoudIcon::_routineService>());
}

// Runs before each change of state, but the found rectangle makes later calls return at once.
void ReadOutLoudIcon::Init() {
  if (_rectTrans) return;
  auto parent = Owner().Parent();
  _rectTrans = parent->Get<RectTransform>();
  _image = parent->Find("Image")->Get<Image>();
  _blackFade = parent->Find("BlackFade")->Get<Image>();
  _blackFade->SetCatchesPointers(false);
}

IPromise<> ReadOutLoudIcon::ToggleReadOutLoudIcon(bool toggle) {
  // The wish is stored before anything moves, so a repeated call resolves even while the first is
  // still under way.
  if (std::exchange(_isVisible, toggle) == toggle) return Promise<>::Resolved();
  Init();
  if (!toggle) return FadeOut();
  return std::exchange(_didIntroduce, true) ? SlideIn() : IntroduceReadOutLoudIcon();
}

IPromise<> ReadOutLoudIcon::IntroduceReadOutLoudIcon() {
  _rectTrans->Owner().SetActive(true);
  SetEnabled(false);
  _image->SetColor(Color::White().WithAlpha(0));
  _image->Owner().SetLocalScale(Vector3(2.3f));
  _rectTrans->SetAnchors(Vector2(0.5f), Vector2(0.5f));
  _rectTrans->SetPivot(Vector2(0.5f));
  _rectTrans->SetAnchoredPosition({0, -100});

  auto landed = Make<Promise<>>();
  Tweens::Scale(_image->Owner(), 2.5f, 0.55s).With(Ease::OutBack);
  Tweens::Fade(_blackFade, 0.75f, 0.5s);
  Tweens::Fade(_image, 1, 0.35s);
  // The promise travels on into the jump, so the caller waits for both, about 1.75 seconds.
  Tweens::MoveRect(_rectTrans, Vector2(0), 1s).With(Ease::OutBack).OnComplete([this, landed] { JumpToCorner(landed); });
  return landed;
}

void ReadOutLoudIcon::JumpToCorner(const IPromise<>& landed) {
  // Restates the place from centre to centre as corner to corner, so that new anchors and pivot
  // cause no visible leap. At the centre, 200 wide in a parent of 1000, x becomes (200 - 1000) / 2
  // = -400.
  auto fromCorner = _rectTrans->AnchoredPosition() + (_rectTrans->Size() - _rectTrans->Parent()->Size()) * 0.5f;
  _rectTrans->SetAnchors(Vector2(1), Vector2(1));
  _rectTrans->SetPivot(Vector2(1));
  _rectTrans->SetAnchoredPosition(fromCorner);

  Place picture = _image->Owner();
  Tweens::Fade(_blackFade, 0, 1s);
  Tweens::Scale(picture, 0.87f, 0.75s).With(Ease::InSine);
  Tweens::TurnLocal(picture, FromEuler({0, 0, 6}), 0.6s).With(Ease::OutQuint);
  Tweens::TurnLocal(picture, NoRotation, 0.2s).With(Ease::InBack).After(0.5s);
  Tweens::JumpRect(_rectTrans, RestingPlace, 75, 0.75s).With(Ease::InSine).OnComplete([picture, landed] {
    Tweens::Scale(picture, 1.f, 0.75s).With(Ease::OutElastic);
    landed->Resolve();
  });
}

IPromise<> ReadOutLoudIcon::SlideIn() {
  // A fade still running would go on thinning the picture after it is made white. There has been a
  // FadeOut by now, since a second showing needs a hiding in between.
  _fade.Complete();
  _image->SetColor(Color::White());
  _rectTrans->SetAnchoredPosition({200, RestingPlace.y});
  auto arrived = Make<Promise<>>();
  Tweens::MoveRect(_rectTrans, Axis::Horizontal, RestingPlace.x, 0.75s).With(Ease::OutBack).OnComplete([this, arrived] {
    _routineService->Run(WiggleTransform());
    arrived->Resolve();
  });
  return arrived;
}

IPromise<> ReadOutLoudIcon::FadeOut() {
  auto gone = Make<Promise<>>();
  _fade = Tweens::Fade(_image, 0, 0.5s).OnComplete([gone] { gone->Resolve(); });
  return gone;
}

// A triangle wave of two degrees to either side, twice a second.
Routine ReadOutLoudIcon::WiggleTransform() {
  Place picture = _image->Owner();
  auto start = picture->LocalAngles();
  for (float time = 0; time < 1;) {
    time += DeltaSeconds();
    // At 0.125 seconds this gives -2 degrees, at 0.25 it is back at 0, and at 0.375 it gives 2.
    picture->SetLocalAngles({start.x, start.y, 4 * (std::abs(std::fmod(4 * time + 0.5f, 2.f) - 1) - 0.5f)});
    co_yield 0s;
  }
  // The last frame overshoots the full second by a little, so the picture is turned back to where
  // it began.
  Tweens::TurnLocal(picture, FromEuler(start), 0.25s);
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
