/*
 * Runs the pretest look: a coloured background, pulsing dots and an icon that can be dragged.
 * Show() and Hide() first kill the tweens of the move before, so either can cut the other short,
 * and OnClosed() checks _isShown before it switches the screen off. While the icon is up, touches
 * steer the follower, whose own routine carries the icon to the target.
 */
#include "legacy/screens/loading/PretestLook.h"

#include "host/tweens/LookTweens.h"
#include "legacy/screens/loading/LoadingScreenSingleColorIndexManager.h"
#include "legacy/util/scene/TransformExtensions.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::LoadingScreen {

using TransformExtensions::PopClose, TransformExtensions::PopOpen;

PretestLook::PretestLook(Shared<LoadingScreenView> view, IDraggableFactory& draggables)
    : _view(view),
      _icon(view->PretestLoadingIcon->Owner()),
      _iconTouches(draggables.CreateDefault(_icon)),
      _follower(Make<DragFollower>(_icon)) {
  _iconTouches->Dragged.Add({this, &PretestLook::OnIconTouched});
  _view->PretestScreenObject->SetActive(false);
}

IPromise<> PretestLook::Show(const std::string& pretestCID) {
  _isShown = true;
  StopTweens();
  // Comes before the check of _solidColor, which it sets when the table has a background for the
  // id.
  Color color = ChooseBackground(pretestCID);
  _view->ProgressBar->Owner().SetActive(false);
  _view->PretestScreenObject->SetActive(true);
  _view->SolidColorScreens->SetActive(true);
  if (_solidColor) {
    _solidColor->SetColor(Color::White().WithAlpha(0));
    _tweens.push_back(Tweens::Fade(_solidColor, 1, 0.25s));
  }
  PulseDots(color);

  // Undoes an earlier drag: the icon goes back to where it was when the look was made.
  _follower->Start();
  _iconTouches->SetIsEnabled(true);
  // Also replaces the alpha that Hide() has faded away.
  _view->PretestLoadingIcon->SetColor(color);
  _icon->SetLocalScale(Vector3(0));
  _tweens.push_back(Spin(-360, 0, 0.5s).With(Ease::OutBack).OnComplete({this, &PretestLook::StartWiggling}));
  return PopOpen(_icon, Vector3(1), 1.2f, 0.5s);
}

IPromise<> PretestLook::Hide() {
  _isShown = false;
  StopTweens();
  ChooseBackground("");
  // Cleared so that a next showing without a background does not fade this one in.
  if (auto solidColor = std::exchange(_solidColor, nullptr))
    _tweens.push_back(Tweens::Fade(solidColor, 0, 0.5s).After(0.3s));
  for (auto& dot : _view->PretestDotsParent->Children())
    _tweens.push_back(Tweens::Scale(dot, 0.0f, 0.25s).With(Ease::InBack));

  _iconTouches->SetIsEnabled(false);
  _wiggle.Stop();
  // Angles may pass a full turn: 500 is one round and 140 degrees more.
  _tweens.push_back(Spin(0, 500, 0.35s).With(Ease::OutQuad));
  _tweens.push_back(Tweens::Fade(_view->PretestLoadingIcon, 0, 0.35s));
  return PopClose(_icon, 1.2f, 0.35s)->Then(this, &PretestLook::OnClosed);
}

void PretestLook::OnClosed() {
  if (_isShown) return;
  _view->PretestScreenObject->SetActive(false);
  _follower->Stop();
}

Color PretestLook::ChooseBackground(const std::string& pretestCID) {
  if (_view->SolidColorScreensList.empty()) return Color::White();
  for (auto& screen : _view->SolidColorScreensList) screen->SetActive(false);

  auto table = _view->SolidColorScreens->Get<LoadingScreenSingleColorIndexManager>();
  if (auto screen = table->GetIndexOfCID(pretestCID)) {
    screen->SetActive(true);
    _solidColor = screen->Get<RawImage>();
  }
  return table->GetColorOfCID(pretestCID);
}

void PretestLook::PulseDots(Color color) {
  // Each dot starts 0.2 s after the one before, at 0.35, 0.55, 0.75 s and so on, which makes a
  // wave.
  Duration delay = 0.35s;
  for (auto& dot : _view->PretestDotsParent->Children()) {
    dot->Get<Image>()->SetColor(color);
    dot->SetLocalScale(Vector3(0));
    _tweens.push_back(Tweens::Scale(dot, 1.0f, 0.7s).After(delay).BackAndForth(Tween::Endless));
    delay += 0.2s;
  }
}

Tween PretestLook::Spin(float fromDegrees, float toDegrees, Duration time) {
  auto turn = [icon = _icon](float degrees) { icon->SetLocalAngles({0, 0, degrees}); };
  return Tweens::Between(fromDegrees, toDegrees, time, turn).For(_icon);
}

void PretestLook::StopTweens() {
  for (auto& tween : std::exchange(_tweens, {})) tween.Kill();
}

void PretestLook::OnIconTouched(Ref<Object>, Shared<DraggableEventArgs> args) {
  using Type = DraggableEventArgs::EventType;
  if (args->DragType == Type::Enter || args->DragType == Type::Exit) return;  // a mouse that only passes
  if (auto point = _view->PretestLoadingIconParent->ScreenToLocal(args->DragPosition, args->PointerData->PressCamera))
    _follower->HeadFor(*point);
  if (args->DragType != Type::Down) return;
  // Needs the target set above: pressed 30 to the right of its position, the icon keeps that
  // offset and does not jump to the finger.
  _follower->Grab();
  PopOpen(_icon);
  _view->PlayTapNibbet();
}

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
