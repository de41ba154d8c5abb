/*
 * Moves one word tile through its ride and reports what happens on the way. Init has to finish
 * first, because it creates the tile, the car and the manipulative that the other methods use.
 * Tweens then move the owner along the path, while the handle is put back on the car at each
 * update. The waypoints of that tween come back as events, so flipping, going downhill and hiding
 * are left to whoever listens. _state and _moveAndFlipTimeScale carry a speedup from one call to
 * the next until Reset clears them.
 */
#include "word-layouts/timed-words/WordTileView.h"

#include "host/cameras/Camera.h"
#include "host/core/Text.h"
#include "host/tweens/Tweens.h"

namespace Ombrel::WordLayouts::Widgets::TimedWordID {
using namespace Host;
using namespace Reading::TileService;
using Templates::CameraLayers::Activity3DPerspective;

constexpr float FontSize = 1.07f;  // as large as the tile has room for: it drives past

static void ResetLocalPose(SceneObject& object) {
  object.SetLocalPosition(Vector3(0));
  object.SetLocalRotation(NoRotation);
  object.SetLocalScale(Vector3(1));
}

// Takes a car or a frame of the toy's pools into use.
static Ref<SceneObject> Mount(Ref<SceneObject> part, Ref<SceneObject> parent, const char* kind) {
  // A null part means that the pool has run out. Throwing here names the missing kind before the
  // part is dereferenced.
  if (!part) throw InvalidOperationException(Format("The toy has no {0} left for a word tile", kind));
  part->SetActive(true);
  part->SetParent(parent, Keep::LocalPose);
  // Keep::LocalPose brings the part's old local pose along to the new parent, so it is cleared
  // after the move.
  ResetLocalPose(*part);
  return part;
}

void WordTileView::Describe(Description<WordTileView>& d) {
  using Self = WordTileView;
  d.Field("_meshRoot", &Self::_meshRoot)
      .Field("_handle", &Self::_handle)
      .Field("_rotateNode", &Self::_rotateNode)
      .Field("_tileFrameRoot", &Self::_tileFrameRoot)
      .Inject(&Self::_cameraUtilitiesProvider, &Self::_manipulativeRegistrationService, &Self::_tileFactory);
}

// Setting up and taking down

Task<> WordTileView::Init(Ref<ZoomcartDirector> toy, int lane, CancelToken token) {
  // Set before the first await, since LoadTile and LoadTaxiBuick take the frame and the car from
  // the toy.
  _toy = toy;
  _lane = lane;
  _camera = _cameraUtilitiesProvider->GetStackOverlayCameraForCameraLayer(Activity3DPerspective);
  co_await LoadTile(token);
  LoadTaxiBuick();

  _manipulativeObject = _manipulativeRegistrationService->RegisterSceneObjectAsManipulative(Owner());
  _manipulativeObject->AddClickListener({this, &WordTileView::OnClick});
  ToggleInteractivity(false);
  ToggleVisibility(false);
  // Set last: if loading throws, the flag stays false and Deinit leaves the half-built tile alone.
  _initialized = true;
}

Task<> WordTileView::LoadTile(CancelToken token) {
  _tile = co_await WaitFor(_tileFactory->CreateTile(Make<TileData>("", TileSize::TileNineLetter), _rotateNode), token);
  ResetLocalPose(_tile->Owner());
  _tile->TextRenderer()->SetFontSize(FontSize);
  Mount(_toy->AllocateTileFrame(), _tileFrameRoot, "frame");
  if (auto body = _tile->Owner().FindBelow("ctrl_body")) _tileFrameRoot->SetParent(body, Keep::LocalPose);
  _cameraUtilitiesProvider->ConvertSceneObjectToCameraLayer(Activity3DPerspective, _tile->Owner());
}

void WordTileView::LoadTaxiBuick() {
  _car = Mount(_toy->AllocateTaxiBuick(), _meshRoot, "car");
  // Without such a node the pivot is null, and TileLookAtCamera then turns the handle but does not
  // place it.
  _pivot = _car->FindBelow("tile_attach");
}

Task<> WordTileView::Deinit() {
  if (!std::exchange(_initialized, false)) co_return;
  // Reset dereferences _tile and _car, so it has to run before the tile is destroyed.
  co_await Reset(_lifetime);
  std::exchange(_tile, nullptr)->Owner().Destroy();
  _manipulativeObject = nullptr;
  Data = nullptr;
}

// The ride

Task<> WordTileView::Reset(CancelToken token) {
  _state = {};
  _moveAndFlipTimeScale = 1;
  // A delayed resume left running would call Resume on whatever tween the next ride has put in
  // _moveAndFlipTween.
  _currentResumeAfterDelay.Cancel();
  Tweens::KillAllOf(Owner());
  // GoDownHill turns the car itself. Its tween has to be gone before the rotation is set back
  // below, or it would tip the car again.
  Tweens::KillAllOf(_car);
  _tile->Owner().SetLocalRotation(NoRotation);
  _car->SetLocalRotation(NoRotation);
  ToggleVisibility(false);
  co_await WaitFor(ResetAnimation(), token);
  co_await _toy->ResetLaunch(_lane, token);
}

Task<> WordTileView::MoveToStart(CancelToken token) {
  TileLookAtCamera();
  // The handle stays at scale zero until the first waypoint of MoveAndFlip makes it grow.
  _handle->SetLocalScale(Vector3(0));
  SetText(Data ? Data->Word : "");
  ToggleVisibility(true);
  co_await _toy->LaunchTaxiBuick(_lane, Owner(), token);
  _state.Launched = true;
}

Task<> WordTileView::MoveAndFlip(RidePath path, Duration duration, CancelToken token) {
  Tweens::PathOptions options{.IsLocal = true, .OnWaypoint = {this, &WordTileView::OnWaypoint}};
  // A speedup asked for before the ride shortens it here: at a scale of 4, a ride of 8 s takes 2
  // s.
  _moveAndFlipTween = Tweens::Follow(Owner(), {path.Flip, path.DownHill, path.Hide, path.End},
                                     duration / _moveAndFlipTimeScale, options)
                          .With(Ease::OutQuint)
                          .OnUpdate({this, &WordTileView::TileLookAtCamera});
  co_await _moveAndFlipTween.Done(token);
  _moveAndFlipTween = {};
}

void WordTileView::OnWaypoint(int index) {
  // Index 0 is the place where the ride begins, so the four points of RidePath are 1 to 4.
  enum { Start, FlipPoint, DownHillPoint, HidePoint, EndPoint };
  if (index == Start) OnWayResizePointReached();
  if (index == FlipPoint) OnFlipPointReached.Raise(this);
  if (index == DownHillPoint) OnDownHillPointReached.Raise(this);
  if (index == HidePoint) OnHidePointReached.Raise(this);
  if (index == EndPoint) OnWayEndPointReached();
}

void WordTileView::OnWayResizePointReached() { Tweens::Scale(_handle, 1, 1s).With(Ease::OutBounce); }

void WordTileView::OnWayEndPointReached() {
  // Cleared before the event, so that listeners see a ride that is over.
  _state.Launched = false;
  OnEndPointReached.Raise(this);
}

void WordTileView::TileLookAtCamera() {
  _handle->LookAt(-_camera->Owner().Forward());
  // The pivot lies below the car in the hierarchy, so it also moves when the car tips downhill.
  if (_pivot) _handle->SetPosition(_pivot->Position());
}

Task<> WordTileView::Move(Vector3 endPoint, Duration duration, CancelToken token) {
  return Tweens::MoveLocal(Owner(), endPoint, duration).With(Ease::InOutSine).Done(token);
}

Task<> WordTileView::FlipTile() {
  _state.Flipped = !_state.Flipped;
  // The turn is added to the angles at the time of the call, so one flip should end before the
  // next begins. The sign alternates: -180 and then 180 lead back to the first angles.
  Vector3 turn{0, _state.Flipped ? -180 : 180, 0};
  return Tweens::SpinLocal(_rotateNode, _rotateNode->LocalAngles() + turn, 0.5s).With(Ease::InOutBack).Done(_lifetime);
}

void WordTileView::GoDownHill() { Tweens::TurnLocal(_car, FromEuler({-22.5f, 0, 0}), 1.125s).With(Ease::Linear); }

Task<> WordTileView::DropInGutter() {
  ToggleInteractivity(false);
  ToggleVisibility(false);
  return ResetAnimation();
}

void WordTileView::SpeedupMove() {
  // Repeated calls, those through CancelMove included, change nothing until Reset clears the flag.
  if (std::exchange(_state.Speeding, true)) return;
  // The scale is stored as well, because without an active tween it is MoveAndFlip that applies
  // it. During a ride it is 3, so the last 6 s take 2 s.
  _moveAndFlipTimeScale = _moveAndFlipTween.IsActive() ? MoveAndFlipTimeScaleWhileMoving : MoveAndFlipTimeScaleAtStart;
  _moveAndFlipTween.SetSpeed(_moveAndFlipTimeScale);
}

Task<> WordTileView::ResumeAfter(Duration delay, CancelToken token) {
  // Reset, or another ResumeMove, cancels this wait, and the tween is then not resumed from here.
  co_await Delay(delay, token);
  _moveAndFlipTween.Resume();
}

void WordTileView::SetText(std::string_view text) { _tile->SetText(std::string(Trim(text))); }

void WordTileView::OnClick(Node) {
  _state.Clicked = true;
  OnClicked.Raise(this);
}

}  // namespace Ombrel::WordLayouts::Widgets::TimedWordID
