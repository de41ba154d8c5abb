#include "word-layouts/builders/workspaces/BuilderWorkspace.h"

#include "word-layouts/core/tiles/RaycastSchema.h"

namespace Ombrel::WordLayouts::Builders {

using namespace Host;
using namespace Templates;

void BuilderWorkspace::Describe(Description<BuilderWorkspace>& d) {
  using Self = BuilderWorkspace;
  d.Bases<FeedbackWorkspaceBase>()
      .Field("_playToggle", &Self::_playToggle)
      .Formerly("_playSentenceToggle")
      .Field("_dragItemReturnTime", &Self::_dragItemReturnTime)
      .Inject(&Self::_stateContainer)
      .Inject(&Self::SetInputHold);
}

Task<> BuilderWorkspace::OnInit() {
  using Self = BuilderWorkspace;
  ReadRoundRecord(_stateContainer->Configuration()->Data(), _runtimeDataService->RuntimeData()->Round);

  auto dragging = Make<RaycastConfiguration>();
  dragging->TweenTime = _dragItemReturnTime;
  dragging->CanReplaceDropItems = false;
  AddRaycaster(CameraLayers::Activity2DOrthographic, PhysicsRaycasterType::Raycaster2D);
  UseSchema<RaycastSchema>(CameraLayers::Drag2DOrthographic, dragging);
  WatchInput();

  _dragAndDropService->RegisterInputChangedCallback({this, &Self::OnTilesOrderChanged});
  Row().TileSequencerRefreshed.Add({this, &Self::OnRowRefreshed});
  co_await Await(DealTiles());
  _playToggle->Changed.Add({this, &Self::OnPlayToggle});
}

void BuilderWorkspace::OnDestroyed() {
  if (_dragAndDropService)
    _dragAndDropService->UnregisterInputChangedCallback({this, &BuilderWorkspace::OnTilesOrderChanged});
}

TileRow::Texts BuilderWorkspace::TrayOf(bool hasData, TileRow::Texts answer, const TileRow::Texts& distractors) {
  if (!hasData) throw InvalidOperationException("A builder can't be set up without the lists of its tiles");
  answer.insert(answer.end(), distractors.begin(), distractors.end());
  return answer;
}

bool BuilderWorkspace::IsInputValid() {
  Row().RefreshResponseSequence();
  return !Row().ResponseSequence().empty() && !Row().IsUpdatingLayout();
}

void BuilderWorkspace::OnRowRefreshed(TileRow::Anchors row) { _playToggle->Owner().SetActive(!row.empty()); }

Task<> BuilderWorkspace::TriggerEvent(std::string eventName) {
  _playToggle->SetInteractable(false);
  Error error = co_await Await(FeedbackWorkspaceBase::TriggerEvent(eventName)).Outcome();
  bool isRetried = eventName == FeedbackEvents::WrongOne || eventName == FeedbackEvents::WrongTwo;
  if (isRetried && _playToggle) _playToggle->SetInteractable(true);
  if (error) error.Throw();
}

// The play button

void BuilderWorkspace::OnPlayToggle(bool isOn) {
  if (!isOn || _readAlong || Row().ResponseSequence().empty()) return;
  if (!IsInteractable()) return _playToggle->SetOn(false);
  _inputHold->During([this] { return ReadAlong(); }).Forget();
}

Task<> BuilderWorkspace::ReadAlong() {
  CancelToken token = _readAlong.emplace(CancelSource::LinkedTo({RoundToken()}));
  _playToggle->SetInteractable(false);
  co_await _voice->Say(PlayButtonVoKey(), Narration, token);
  co_await Row().VoiceOverHighlight(token);
  token.ThrowIfCancelled();
  _playToggle->SetOn(false);
  _playToggle->SetInteractable(true);
  _readAlong.reset();
}

void BuilderWorkspace::CancelReadAlong() {
  auto running = std::exchange(_readAlong, std::nullopt);
  if (!running) return;
  running->Cancel();
  _playToggle->SetOn(false);
}

}  // namespace Ombrel::WordLayouts::Builders
