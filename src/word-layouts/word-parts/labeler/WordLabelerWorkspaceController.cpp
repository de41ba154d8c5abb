/*
 * Runs a round of labelling from setup to feedback. Setup gives each letter team of the prompt a
 * slot, and a drop zone if it takes a label. A pointer that enters a bank token brings a pooled
 * one, which is registered for dragging; once back at its origin it returns to its pool and is
 * unregistered. Feedback on a wrong answer locks the right labels before it sends placed tokens
 * back.
 */
#include "word-layouts/word-parts/labeler/WordLabelerWorkspaceController.h"

#include "host/ui/Layout.h"
#include "word-layouts/core/PlaceTheAnswerHelper.h"

namespace Ombrel::WordLayouts::Widgets::WordLabeler {
using namespace Host;
using namespace Templates;
using namespace Reading::DragAndDrop;

constexpr float DefaultTileSize = 50;
constexpr Vector3 InFront{0, 0, -1};

void WordLabelerWorkspaceController::Describe(Description<WordLabelerWorkspaceController>& d) {
  using Self = WordLabelerWorkspaceController;
  d.Bases<WithWidgetData>()
      .Field("_containerView", &Self::_containerView)
      .Field("_tileLayoutGroup", &Self::_tileLayoutGroup)
      .Field("_onlookers", &Self::_onlookers)
      .Inject(&Self::_contentLoaderService);
}

// Setting up and taking down

Task<> WordLabelerWorkspaceController::OnInit() {
  AddRaycaster(CameraLayers::Activity2DOrthographic, PhysicsRaycasterType::Raycaster2D);
  UseSchema<DragAndDropRaycastSchema>(CameraLayers::Drag2DOrthographic,
                                      PlaceTheAnswerHelper::CreateDragDropSchemaConfigurationObject());
  WatchInput();
  _dragAndDropService->RegisterInputChangedCallback({this, &WordLabelerWorkspaceController::OnViewInputChange});
  _containerView->Init();
  co_await SetupDropZones();
  // This waits until the slots are ready, because its listeners are what bring tokens that can be
  // dragged.
  SetupDragItems();
}

Task<> WordLabelerWorkspaceController::SetupDropZones() {
  auto teams = co_await WaitFor(LoadLetterTeams(_contentLoaderService, _data.Prompt), RoundToken());
  // The loop takes slot i for team i, so the view is told the number of teams first.
  _containerView->SetTileContainersAvailable(std::ssize(teams));
  for (std::size_t i = 0; i < teams.size(); ++i) {
    auto slot = _containerView->UsedTileAnchors[i];
    co_await Await(slot->CreateTile(teams[i], TileMaterialColor::Purple, false, DefaultTileSize));
    if (!teams[i].ShouldHaveDropZone) continue;
    // Plates are counted by team, not by label. If the second of three teams takes none, plates 0
    // and 2 are used and plate 1 is passed over.
    auto plate = _containerView->DropZones.at(i);
    plate->SetActive(true);
    slot->AddDropZone(_dragAndDropService->RegisterDropZone<DefaultDropZone>(plate));
  }
  The<Layout>().MarkChanged(_tileLayoutGroup->Owner());
}

void WordLabelerWorkspaceController::SetupDragItems() {
  // Both bank tokens must be switched on by now, since a token that is off ignores its listener.
  for (auto token : {_containerView->CToken, _containerView->VToken})
    token->AddPointerEnterListener([self = Ref(this), token](Ref<Pointer>) { self->OnPointerEnterCallback(*token); });
  _dragAndDropService->RegisterDragItemReturnedToOrigin({this, &WordLabelerWorkspaceController::OnReturnedToOrigin});
}

Task<> WordLabelerWorkspaceController::OnDeinit() {
  using Self = WordLabelerWorkspaceController;
  // The exchange empties the list before the loop, so a second call would find nothing left to
  // remove.
  for (auto& token : std::exchange(_manipulativeObjects, {}))
    if (token) token->RemoveClickListener({this, &Self::OnManipulativeObjectClick});
  _dragAndDropService->UnregisterDragItemReturnedToOrigin({this, &Self::OnReturnedToOrigin});
  _dragAndDropService->UnregisterInputChangedCallback({this, &Self::OnViewInputChange});
  co_return;
}

// A token's way from its pool and back

void WordLabelerWorkspaceController::OnPointerEnterCallback(const CVToken& cvToken) {
  using Self = WordLabelerWorkspaceController;
  auto offered = _containerView->GetToken(cvToken.Type);
  // With no token to offer, nothing is registered and the bank's token stays as it is.
  if (!offered) return;
  // A bank token at (3, 1, 0) gets its pooled one at (3, 1, -1).
  offered->Owner().SetPosition(cvToken.Owner().Position() + InFront);

  auto data = Make<DragItemData>(DragDropColliderType::Collider_2D);
  auto item = _dragAndDropService->RegisterDragItem<DefaultDragItem>(offered->Owner(), "", data);
  item->RegisterOnDragBeginCallback({this, &Self::OnDragBegin});
  item->RegisterOnDragEndCallback({this, &Self::OnDragEnd});

  auto manipulative = _manipulativeRegistrationService->RegisterSceneObjectAsManipulative(item->Transform());
  manipulative->AddClickListener({this, &Self::OnManipulativeObjectClick});
  // Kept so that OnDeinit can take the click listener off again.
  _manipulativeObjects.push_back(manipulative);
}

void WordLabelerWorkspaceController::OnManipulativeObjectClick(Ref<SceneObject> clicked) {
  _containerView->SayKindOf(*clicked->Get<CVToken>());
}

void WordLabelerWorkspaceController::OnDragBegin(Ref<IDragItem> dragItem, Ref<Pointer>) {
  // Remembered here because LetGo may be called by SetInteractable, which has no drag item to ask.
  _heldToken = dragItem->Owner().Get<CVToken>();
  _heldToken->SetTapped(true);
  _containerView->SayKindOf(*_heldToken);
  _containerView->HighlightDropZones(true);
}

// A drag that is blocked ends without a release.
void WordLabelerWorkspaceController::SetInteractable(bool isInteractable) {
  FeedbackWorkspaceBase::SetInteractable(isInteractable);
  if (!isInteractable) LetGo();
}

void WordLabelerWorkspaceController::LetGo() {
  // The exchange makes a repeated call harmless to the token: a drag end that follows a block
  // finds none held and only puts the highlights out again.
  if (auto token = std::exchange(_heldToken, nullptr)) token->SetTapped(false);
  _containerView->HighlightDropZones(false);
}

void WordLabelerWorkspaceController::OnViewInputChange(Ref<IDragItem>, Ref<IDropZone>) {
  InvokeOnInputChange();
  PlayPickupDropSound();
}

void WordLabelerWorkspaceController::PlayPickupDropSound() {
  _voice->Start("SFXManipulativePickup", {MixerGroupNames::AmbientSFX, MultiPlayHandlingType::IgnoreMultiple}).Forget();
}

void WordLabelerWorkspaceController::OnReturnedToOrigin(Ref<IDragItem> dragItem) {
  auto token = dragItem->Owner().Get<CVToken>();
  // The two kinds have separate pools, so the type decides where the token goes.
  token->Type == SyllableType::Consonant ? _containerView->ReturnCToken(token) : _containerView->ReturnVToken(token);
  dragItem->SetCurrentDropZone(nullptr);  // one that was pushed out still names it
  // A pooled token is registered anew each time it is offered, and gets both callbacks again then.
  // This undoes what OnPointerEnterCallback set up for the drag item.
  dragItem->UnregisterOnDragBeginCallback({this, &WordLabelerWorkspaceController::OnDragBegin});
  dragItem->UnregisterOnDragEndCallback({this, &WordLabelerWorkspaceController::OnDragEnd});
  _dragAndDropService->UnregisterDragItem(dragItem);
}

// Feedback

Task<> WordLabelerWorkspaceController::OnHighlightCorrectAnswer() {
  co_await _voice->Start("SFXCorrectSubmit", SoundEffect);
  _onlookers->Cheer();
  co_await Await(_containerView->PlayTileAnimation(TilesAnimationType::CorrectAnswer));
}

Task<> WordLabelerWorkspaceController::OnHighlightWrongAnswer() {
  // The block outlasts this method; in this class it is OnReset that lifts it.
  BlockInput(true);
  co_await _voice->Start("SFXIncorrectSubmit", SoundEffect);
  _onlookers->Wonder();
  co_await Await(_containerView->PlayTileAnimation(TilesAnimationType::WrongAnswer));
}

Task<> WordLabelerWorkspaceController::CorrectAnswerFeedback() { return _voice->Say("CVLabeller_CAF"); }

Task<> WordLabelerWorkspaceController::WrongAnswerFeedbackOne() {
  co_await _voice->Say("CVLabeler_WAF1_Global_1");
  co_await ReturnWrongAnswers();
  co_await _voice->Say("CVLabeler_WAF1_Global_2");
}

Task<> WordLabelerWorkspaceController::WrongAnswerFeedbackTwo() {
  co_await _voice->Say("CVLabeler_WAF2_Global_1");
  co_await ReturnWrongAnswers();
  co_await _voice->Say("CVLabeler_WAF2_Global_2");
}

Task<> WordLabelerWorkspaceController::WrongAnswerFeedbackThree() {
  co_await _voice->Say("CVLabeler_WAF3_Global_1");
  co_await ReturnWrongAnswers();
  // The answer is shown only after the wrong labels have been sent back, and takes the place of
  // the second spoken line of the earlier feedbacks.
  co_await Await(_containerView->CorrectAnswerAnimation());
}

Task<> WordLabelerWorkspaceController::ReturnWrongAnswers() {
  // Locking comes first so that the right labels are already marked as staying when the placed
  // tokens are sent home.
  _containerView->LockCorrectAnswers();
  co_await Await(_containerView->WiggleDropZone());
  _dragAndDropService->ReturnPlacedDragItemsToOrigin();
  co_await Wait(1s);
  // The earlier call deals with tokens lying on plates; this one deals with a drag still under
  // way.
  _dragAndDropService->CancelActiveDrags();
}

Task<> WordLabelerWorkspaceController::OnReset() {
  // Placed tokens and open drags are both dealt with before input is allowed again, here without
  // the pause that ReturnWrongAnswers makes.
  _dragAndDropService->ReturnPlacedDragItemsToOrigin();
  _dragAndDropService->CancelActiveDrags();
  BlockInput(false);
  co_return;
}

}  // namespace Ombrel::WordLayouts::Widgets::WordLabeler
