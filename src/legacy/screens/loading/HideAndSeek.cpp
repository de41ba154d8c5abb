/*
 * Runs a small game on the loading screen: enough taps on the robot bring out the voxling at a
 * random place, and each tap that it accepts plays a sound and sends it elsewhere. Begin resets
 * the counts and End stops the game, while SpawnVoxling is the one way by which the voxling
 * appears. One flag tells whether the game is on, the other whether the voxling takes a tap.
 */
#include "legacy/screens/loading/HideAndSeek.h"

#include <array>

#include "host/frame/Chance.h"
#include "legacy/util/scene/TransformExtensions.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::LoadingScreen {

using TransformExtensions::PopClose, TransformExtensions::PopOpen;

static constexpr int TapsToFindVoxling = 5;
static constexpr float RobotScale = 1.3f;

static bool IsPress(const DraggableEventArgs& args) { return args.DragType == DraggableEventArgs::EventType::Down; }

// Along one axis: clear of the robot in the middle, and of the edge.
static float HidingPlace(float screenSize) {
  // On a screen 1000 wide this gives 180 to 430, to either side of the middle.
  float distance = The<Chance>().Float(0.18f * screenSize, 0.43f * screenSize);
  return The<Chance>().Int(0, 2) == 0 ? distance : -distance;
}

HideAndSeek::HideAndSeek(Shared<LoadingScreenView> view, IDraggableFactory& draggables) : _view(std::move(view)) {
  draggables.CreateDefault(_view->RobotAnimator->Owner())->Dragged.Add({this, &HideAndSeek::OnRobotTouched});
  draggables.CreateDefault(_view->Voxling)->Dragged.Add({this, &HideAndSeek::OnVoxlingTouched});
  _view->Voxling->SetLocalScale(Vector3(0));
}

void HideAndSeek::Begin() {
  _isPlaying = _canTapVoxling = true;
  _nibbetTapCount = _voxlingTapCount = 0;
  _view->Voxling->SetLocalScale(Vector3(0));
  _wiggle.Run(Wiggle(_view->Voxling, 5));
}

void HideAndSeek::End() {
  _isPlaying = _canTapVoxling = false;
  PopClose(_view->Voxling, 1.2f, 0.32s);
}

void HideAndSeek::OnRobotTouched(Ref<Object>, Shared<DraggableEventArgs> args) {
  if (!IsPress(*args)) return;
  PopOpen(_view->RobotAnimator, Vector3(RobotScale), 1.3f, 0.25s);
  // Only the fifth tap brings out the voxling. Later ones get the ordinary response, until Begin
  // resets the count.
  if (++_nibbetTapCount != TapsToFindVoxling) return _view->PlayTapNibbet();
  _view->CelebrateSFX->Play();
  SpawnVoxling();
}

void HideAndSeek::OnVoxlingTouched(Ref<Object>, Shared<DraggableEventArgs> args) {
  if (!IsPress(*args) || !_canTapVoxling) return;
  std::array sounds{_view->TapVoxling1SFX, _view->TapVoxling2SFX, _view->TapVoxling3SFX, _view->TapVoxling4SFX,
                    _view->CelebrateSFX};
  sounds[_voxlingTapCount]->Play();
  // Goes through the sounds in order and wraps, so index 4 is followed by 0.
  _voxlingTapCount = (_voxlingTapCount + 1) % sounds.size();

  // Refuses further taps until the voxling has closed and appeared again, so one appearance gives
  // one sound.
  _canTapVoxling = false;
  PopClose(_view->Voxling, 1.2f, 0.23s)->Then(this, &HideAndSeek::SpawnVoxling);
}

void HideAndSeek::SpawnVoxling() {
  // A tapped voxling may finish closing after End, and the robot takes taps outside the game too,
  // so the check has to stand here.
  if (!_isPlaying) return;
  _canTapVoxling = true;
  auto& voxling = *_view->Voxling;

  int skin = The<Chance>().Int(0, voxling.ChildCount());
  // Leaves just the child with the drawn index active.
  for (int i = 0; i < voxling.ChildCount(); ++i) voxling.Child(i)->SetActive(i == skin);

  // Read anew each time, so a changed screen size counts from the next appearance.
  Vector2 screen = voxling.Parent()->Parent()->Get<RectTransform>()->Size();
  float x = HidingPlace(screen.x), y = HidingPlace(screen.y);
  voxling.SetLocalPosition({x, y, 0});
  PopOpen(voxling, Vector3(1), 1.3f, 0.25s);
}

}  // namespace Ombrel::Keldra::Reading::LoadingScreen
