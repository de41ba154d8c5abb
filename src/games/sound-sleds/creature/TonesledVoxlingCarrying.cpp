#include "games/common/tiles/Glide.h"
#include "games/sound-sleds/creature/TonesledVoxling.h"
#include "legacy/util/math/CameraVectorUtilities.h"
#include "legacy/util/math/MathUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Tonesled {

constexpr float PullThreshold = 1.2f;                      // pixels
constexpr float XBoardLimit = 0.11f, YBoardLimit = 0.03f;  // beside and below the board's centre, no lane is meant
constexpr float FollowRate = 10, NearEnough = 0.001f;
constexpr float StopDistance = 0.01f, DodgeDistance = 0.04f;  // before the right token, and before a wrong one
constexpr Vector3 BoardNormal{0, -0.99778515f, 0.06651901f};
constexpr int Tosses = 5, FirstLaneGroup = 2;

void TonesledVoxling::OnDragged(Ref<Object> sender, Shared<DraggableEventArgs> args) {
  if (!AllowInteractions) return;
  Voxling::OnDragged(sender, args);

  using Type = DraggableEventArgs::EventType;
  auto type = args->DragType;
  if (type == Type::Down || type == Type::Begin) Press(args->DragPosition, type == Type::Down);
  if (type == Type::Drag) Drag(args->DragPosition);
  if (type == Type::Up || type == Type::End) Release(*args);
}

void TonesledVoxling::Press(Vector2 position, bool isDown) {
  _toRecordTap = true;
  _startPos = position;
  if (isDown) PlayPhoneme(0s);
  if (!_forceTapPromise || _forceTapPromise->State() != PromiseState::Pending) return;
  _forceTapPromise->Resolve();
  AllowInteractions = false;
}

// Carrying

// Only a drag step at the place of the press picks it up. The first one always lies there.
void TonesledVoxling::Drag(Vector2 position) {
  bool isPickUp = glm::distance(position, _startPos) < PullThreshold;
  if (isPickUp && !_dragging) PickUp(position);
  if (_dragging) FreeDrag(position);
  if (!isPickUp) return;

  _routineService->KillRoutine(_lerpRoutine);
  _lerpRoutine = _routineService->Run(Follow());
  SetAnimatorTrigger("PickUp");
  SetAnimatorBool("IsCarried", true);
}

void TonesledVoxling::PickUp(Vector2 position) {
  _routineService->KillRoutine(_returnRoutine);  // or it would be unlocked in the middle of this slide
  _toRecordTap = false;
  _analyticsService->DragBegin(position, ReportedName(), SoundId, AllowInteractions);
  ToggleFrontLayer(true);
  _dragging = true;
  _helpingHand->Hide();
  _audioManager->Play(_audioKeys->SFX_VoxlingPickup);
}

// The creature floats in the upright plane at the head of the lanes; the lane is chosen by the board under the finger.
void TonesledVoxling::FreeDrag(Vector2 position) {
  using CameraVectorUtilities::GetScreenPointProjectionOnPlane;
  auto center = _boardCenterAnchor->Position();
  float lowest = _camera->WorldToScreen(_firstSlot->Position()).y;
  float highest = _camera->WorldToScreen(_gutterAnchor->Position()).y;
  Vector2 aim{position.x, position.y < lowest ? lowest : std::min(position.y, highest)};
  _boardRaycastPos = GetScreenPointProjectionOnPlane(_camera, aim, {BoardNormal, center}).value_or(_boardRaycastPos);

  Plane upright{{0, 0, 1}, Owner().Parent()->Position()};
  _targetPos = GetScreenPointProjectionOnPlane(_camera, position, upright).value_or(RootPosition());
  _targetPos.z = center.z;
  Shadow->SetIsEnabled(RootPosition().y >= Shadow->View()->ShadowTransform()->Position().y);
}

Routine TonesledVoxling::Follow() {
  for (;; co_yield 0s) {
    float distance = Games::Common::StepTowards(Owner(), _targetPos, FollowRate);
    _inactivityService->RestartTimer();
    if (_dragging)
      UpdateFocus();
    else if (distance < NearEnough)
      break;
  }
  SetRootPosition(_targetPos);
  ToggleFrontLayer(false);
  Shadow->SetIsEnabled(true);
  SetAnimatorBool("IsCarried", false);
}

void TonesledVoxling::UpdateFocus() {
  auto offset = _targetPos - _boardCenterAnchor->Position();
  bool isOverLanes = std::abs(offset.x) < XBoardLimit && offset.y >= -YBoardLimit;
  Token aimedAt = isOverLanes ? GetClosestToken(_boardRaycastPos) : nullptr;
  Focus(!_forcedToken || aimedAt == _forcedToken ? aimedAt : nullptr);
}

void TonesledVoxling::Focus(Token token) {
  auto before = std::exchange(_focusedToken, token);
  if (before == token) return;
  if (before) before->ToggleBooster(false);
  if (token) token->ToggleBooster(true);
  if (!before) _audioManager->Play(_audioKeys->SFX_BoosterLoop);
  if (!token) _audioManager->Stop(_audioKeys->SFX_BoosterLoop);
}

void TonesledVoxling::Release(const DraggableEventArgs& args) {
  auto position = args.DragPosition;
  if (!_dragging) {
    if (_toRecordTap && !args.IsLost()) _analyticsService->Tap(position, ReportedName(), SoundId, AllowInteractions);
    return;
  }

  args.IsLost() ? Focus(nullptr) : UpdateFocus();  // a flick's last step comes in the frame of its release
  auto destination = _focusedToken ? "lane_" + _focusedToken->Letter : "home";
  _analyticsService->DragEnd(position, ReportedName(), SoundId, destination);
  _dragging = false;
  _audioManager->Play(_audioKeys->SFX_VoxlingDrop);
  if (_focusedToken) return DropOnBoard();

  if (_forcedToken) ForceCorrectAnswer(_forcedToken);
  _targetPos = _firstSlot->Position();
}

// Sliding

void TonesledVoxling::DropOnBoard() {
  Shadow->SetIsEnabled(true);
  if (std::exchange(_forcedToken, nullptr)) _helpingHand->Hide();
  auto token = GetClosestToken(_boardRaycastPos);
  _targetPos.x = token->Owner().Position().x;
  AllowInteractions = false;
  _routineService->KillRoutine(_lerpRoutine);

  _waitPromiseService->Run(0.15s)->Then(this, [this] { SetAnimatorBool("IsCarried", false); });
  Tweens::MoveLocal(Owner(), Tweens::Along::Y, 0, 0.3s).With(Ease::InQuad);
  Tweens::Move(Owner(), Tweens::Along::X, _targetPos.x, 0.3s).With(Ease::InQuad).OnComplete([self = Ref(this), token] {
    self->_routineService->Run(self->Slide(token));
  });
}

void TonesledVoxling::Launch(const Token& token) {
  _trailParticle->IsEmitting = true;
  _audioManager->Stop(_audioKeys->SFX_BoosterLoop);
  _audioManager->Play(_audioKeys->SFX_VoxlingLaunch);
  Animator->SetInt("TossIndex", MathUtilities::GetRandom(0, Tosses));
  SetAnimatorTrigger("Toss");
  token->ToggleBooster(false);
  ToggleFrontLayer(false);
  _discoService->StartTargetGroupWithNewLanePattern(FirstLaneGroup + _focusedToken->LaneIndex, _colorName);
}

// The way that is left has a sign, as a long frame may carry the creature right past its token.
Routine TonesledVoxling::Slide(Token token) {
  Launch(token);
  bool isCorrect = token->Letter == Letter, hasDodged = false;
  auto slide = Tweens::Move(Owner(), Tweens::Along::Z, _gutterAnchor->Position().z, 0.6s).With(Ease::Linear);
  for (; slide.IsActive(); co_yield 0s) {
    float wayLeft = token->Owner().Position().z - RootPosition().z;
    if (isCorrect && wayLeft < StopDistance) {
      _trailParticle->Owner().SetParent(_focusedToken->Owner().Parent());
      slide.Kill();
      break;
    }
    if (!isCorrect && wayLeft < DodgeDistance && !std::exchange(hasDodged, true)) {
      _audioManager->Play(_audioKeys->SFX_WrongAnswer);
      Tweens::JumpLocal(token->Owner(), Vector3(0), 0.03f, 1s);
    }
  }
  _trailParticle->IsEmitting = false;
  OnSlide.Raise(token);
}

}  // namespace Ombrel::Keldra::Reading::Tonesled
