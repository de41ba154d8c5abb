#include "word-layouts/word-parts/splitter/WordSplitterWorkspaceController.h"

#include "host/physics/BoxCollider2D.h"
#include "host/ui/Layout.h"
#include "reading-kit/drag-and-drop/DragAndDropRaycastSchema.h"
#include "word-layouts/core/tiles/ExtendedDropzone.h"

namespace Ombrel::WordLayouts::Widgets::WordSplitter {
using namespace Host;
using namespace Templates;
using namespace Reading::DragAndDrop;

constexpr auto LayerName = CameraLayers::Activity2DOrthographic;
constexpr float TileSizeMultiplier = 50;

void WordSplitterWorkspaceController::Describe(Description<WordSplitterWorkspaceController>& d) {
  using Self = WordSplitterWorkspaceController;
  d.Bases<WithWidgetData>()
      .Field("_containerView", &Self::_containerView)
      .Field("_tileGroupRectTransform", &Self::_tileGroupRectTransform)
      .Field("_readAlongButtonSceneObject", &Self::_readAlongButtonSceneObject)
      .Field("_availableTiles", &Self::_availableTiles)
      .Field("_onlookers", &Self::_onlookers)
      .Inject(&Self::_contentLoaderService);
}

// Setting up and taking down

Task<> WordSplitterWorkspaceController::OnInit() {
  TakeWord(co_await WaitFor(LoadLetterTeams(_contentLoaderService, _data.Word), RoundToken()));

  _cameraUtilitiesProvider->ConvertSceneObjectToCameraLayer(LayerName, Owner());  // its round may be on another
  AddRaycaster(LayerName, PhysicsRaycasterType::Raycaster2D);
  auto configuration = Make<RaycastSchemaConfiguration>();
  configuration->ConstrainedAxes.Y = true;
  UseSchema<DragAndDropRaycastSchema>(CameraLayers::Drag2DOrthographic, configuration);
  _dragAndDropService->RegisterInputChangedCallback({this, &WordSplitterWorkspaceController::OnViewInputChange});
  WatchInput();
  BlockInput(true);

  _containerView->Init();
  co_await SetupTiles();
  SetupTokens();
  SetupDropZones();
  SetupDragItems();
  SetupReadAlongButton();
}

void WordSplitterWorkspaceController::TakeWord(std::vector<LetterTeam> teams) {
  auto isMark = [](const LetterTeam& team) { return team.Type == SyllableType::Special; };
  _correctAnswerIndex = std::find_if(teams.begin(), teams.end(), isMark) - teams.begin() - 1;
  std::erase_if(teams, isMark);
  _splitWord = std::move(teams);

  if (_correctAnswerIndex < 0 || _correctAnswerIndex >= std::ssize(_splitWord) - 1)
    throw JsonError(Format("The word \"{0}\" needs a mark between its syllables", _data.Word));
  if (_splitWord.size() > _availableTiles.size())
    throw JsonError(Format("The word \"{0}\" has more than {1} letter teams", _data.Word, _availableTiles.size()));
}

Task<> WordSplitterWorkspaceController::SetupTiles() {
  for (std::size_t i = 0; i < _availableTiles.size(); ++i)
    _availableTiles[i]->Owner().Parent()->SetActive(i < _splitWord.size());

  for (std::size_t i = 0; i < _splitWord.size(); ++i) {
    auto anchor = _availableTiles[i];
    TileTextData text{.Text = _splitWord[i].Letters};
    co_await Await(anchor->CreateTile(text, TileMaterialColor::Purple, false, TileSizeMultiplier));
    _cameraUtilitiesProvider->ConvertSceneObjectToCameraLayer(LayerName, anchor->InstancedTile()->Owner());
  }
  The<Layout>().MarkChanged(_tileGroupRectTransform->Owner());
}

void WordSplitterWorkspaceController::SetupTokens() {
  for (std::size_t i = 0; i < _splitWord.size(); ++i) {
    if (!_splitWord[i].ShouldHaveDropZone) continue;
    bool isConsonant = _splitWord[i].Type == SyllableType::Consonant;
    auto token = isConsonant ? _containerView->GetCToken() : _containerView->GetVToken();
    if (!token) continue;

    auto place = _dropzoneRefCarriers.emplace_back(_containerView->CVDropZones.at(i));
    place->Owner().SetActive(true);
    token->Owner().SetParent(place->Owner());
    token->Owner().SetLocalPosition(Vector3(0));

    auto manipulative = _manipulativeRegistrationService->RegisterSceneObjectAsManipulative(Ref(token->Owner()));
    manipulative->AddClickListener({this, &WordSplitterWorkspaceController::OnManipulativeObjectClick});
    _manipulativeObjects.push_back(manipulative);
  }
}

void WordSplitterWorkspaceController::SetupDropZones() {
  using Self = WordSplitterWorkspaceController;
  for (std::size_t i = 0; i < _containerView->SplitDropZones.size(); ++i) {
    SceneObject& gap = _containerView->SplitDropZones[i]->Owner();
    bool isBetweenTiles = i + 1 < _splitWord.size();
    gap.Parent()->SetActive(isBetweenTiles);
    if (!isBetweenTiles) continue;

    gap.SetActive(true);
    auto zone = _dragAndDropService->RegisterDropZone<ExtendedDropzone>(gap);
    zone->DragItemAddedEvent.Add({this, &Self::OnDragItemAdded});
    zone->DragItemRemovedEvent.Add({this, &Self::OnDragItemRemoved});
    zone->RegisterOnPointerEnterCallback({this, &Self::OnDropZoneEnter});
    _dropZones.push_back(zone);
  }
}

void WordSplitterWorkspaceController::SetupDragItems() {
  using Self = WordSplitterWorkspaceController;
  _containerView->AddAnswerContainer();
  auto divider = _dragAndDropService->RegisterDragItem<DefaultDragItem>(
      _containerView->UsedAnswerContainers.front()->Owner(), "", Make<DragItemData>(DragDropColliderType::Collider_2D));
  divider->RegisterOnDragBeginCallback({this, &Self::OnDragItemDragBegin});
  divider->RegisterOnDragEndCallback({this, &Self::OnDragItemDragEnd});
  _dragAndDropService->RegisterDragItemReturnedToOrigin({this, &Self::OnReturnedToOrigin});
}

void WordSplitterWorkspaceController::SetupReadAlongButton() {
  _readAlongButton = _readAlongButtonSceneObject->GetOrAdd<ClickView>();
  _readAlongButton->onPointerUpEvent.Add({this, &WordSplitterWorkspaceController::OnReadAlongButtonPressed});
  _readAlongButtonSceneObject->SetActive(false);
}

void WordSplitterWorkspaceController::SetInteractable(bool isInteractable) {
  FeedbackWorkspaceBase::SetInteractable(isInteractable);
  if (_readAlongButton) _readAlongButton->BlockInput(!isInteractable);
}

Task<> WordSplitterWorkspaceController::OnDeinit() {
  using Self = WordSplitterWorkspaceController;
  for (auto& token : std::exchange(_manipulativeObjects, {}))
    if (token) token->RemoveClickListener({this, &Self::OnManipulativeObjectClick});
  _dragAndDropService->UnregisterInputChangedCallback({this, &Self::OnViewInputChange});
  _dragAndDropService->UnregisterDragItemReturnedToOrigin({this, &Self::OnReturnedToOrigin});
  co_return;
}

// The divider

void WordSplitterWorkspaceController::OnDragItemDragBegin(Ref<IDragItem>, Ref<Pointer>) {
  _voice->Start("SFXManipulativePickup", SoundEffect).Forget();
  _inputState = SyllableSplitterState::Dragging;
}

void WordSplitterWorkspaceController::OnDragItemDragEnd(Ref<IDragItem>, Ref<Pointer>) {
  _voice->Start("SFXDrop", SoundEffect).Forget();
  _inputState = SyllableSplitterState::Default;
}

void WordSplitterWorkspaceController::OnDropZoneEnter(Ref<IDropZone> dropZone, Ref<Pointer>) {
  if (_inputState == SyllableSplitterState::Dragging) OpenGap(dropZone->Owner());
}

void WordSplitterWorkspaceController::OnReturnedToOrigin(Ref<IDragItem>) {
  _inputState = SyllableSplitterState::Default;
  OpenGap(nullptr);
}

// A full zone lets touches through to the divider.
void WordSplitterWorkspaceController::OnDragItemAdded(Ref<IDropZone> dropZone, Ref<IDragItem>) {
  if (auto collider = dropZone->Owner().Get<BoxCollider2D>()) collider->SetEnabled(false);
}

void WordSplitterWorkspaceController::OnDragItemRemoved(Ref<IDropZone> dropZone, Ref<IDragItem>) {
  if (auto collider = dropZone->Owner().Get<BoxCollider2D>()) collider->SetEnabled(true);
}

void WordSplitterWorkspaceController::OnViewInputChange(Ref<IDragItem>, Ref<IDropZone>) {
  InvokeOnInputChange();
  _readAlongButtonSceneObject->SetActive(ShouldShowReadAlong());
}

void WordSplitterWorkspaceController::OpenGap(Ref<SceneObject> zone) {
  if (_prevDropzone) _prevDropzone->SetSize(Axis::Horizontal, OriginalWidth);
  _prevDropzone = zone ? zone->Parent()->Get<RectTransform>() : nullptr;
  if (_prevDropzone) _prevDropzone->SetSize(Axis::Horizontal, SplitWidth);
  RebuildHorizontalLayout();
}

void WordSplitterWorkspaceController::RebuildHorizontalLayout() { The<Layout>().RebuildNow(*_tileGroupRectTransform); }

bool WordSplitterWorkspaceController::ShouldShowReadAlong() const {
  return _dropZones.at(GetDividerPosition())->IsFull();
}

int WordSplitterWorkspaceController::GetDividerPosition() const {
  for (int gap = 0; gap < std::ssize(_dropZones); ++gap)
    if (_dropZones[gap]->IsFull()) return gap;
  return 0;
}

// Taps

void WordSplitterWorkspaceController::OnManipulativeObjectClick(Ref<SceneObject> clickedObject) {
  CVTockenType type = clickedObject->Get<RefCarrier>()->ToeknType;
  Log::Info("OnManipulativeObjectClick, {0}, token type {1}", clickedObject->Name(), NameOf(type));
  _voice->Start(type == CVTockenType::Vowel ? VowelVOName : ConsonantVOName).Forget();
}

Task<> WordSplitterWorkspaceController::OnReadAlongButtonPressed(Ref<Pointer>) {
  CancelToken reading = _readAlong.Renew();
  BlockInput(true);
  co_await _voice->Say("SyllableSplitter_PlayButton", {}, reading);
  _containerView->ButtonPlayingIamge->SetActive(true);
  int gap = GetDividerPosition();
  co_await WaitFor(HighlightTile(Part::First, gap), reading);
  co_await WaitFor(HighlightTile(Part::Second, gap), reading);
  _playedReadAlong = true;
  InvokeOnInputChange();
  _containerView->ButtonPlayingIamge->SetActive(false);
  BlockInput(false);
}

// The answer

std::string WordSplitterWorkspaceController::StepBeforeSubmitVoKey() {
  return ShouldShowReadAlong() && !_playedReadAlong ? "SyllableSplitter_TapPlay" : "";
}

// A read-along ends here, or it would give the input back in the middle of the feedback.
bool WordSplitterWorkspaceController::IsCorrect() {
  _readAlong.Cancel();
  _containerView->ButtonPlayingIamge->SetActive(false);
  return _dropZones.at(_correctAnswerIndex)->IsFull();
}

Task<> WordSplitterWorkspaceController::OnHighlightWrongAnswer() {
  BlockInput(true);
  co_return;
}

Task<> WordSplitterWorkspaceController::OnReset() {
  BlockInput(false);
  co_return;
}

}  // namespace Ombrel::WordLayouts::Widgets::WordSplitter
