#include "word-layouts/sorting/workspaces/SortingWordFamiliesWorkspaceController.h"

#include "host/frame/Chance.h"
#include "word-layouts/sorting/pieces/SortingDragAndDropSchema.h"

namespace Ombrel::WordLayouts::Widgets::Sorting {

using namespace Host;
using namespace Templates;
using namespace Reading::DragAndDrop;
using namespace Reading::TileService;

constexpr auto AtRest = CameraLayers::Activity3DPerspective, AtHand = CameraLayers::Drag3DPerspective;
constexpr Duration ShowNextDuration = 0.5s, HighlightDuration = 2s;
constexpr int Tries = 3;

void SortingWordFamiliesWorkspaceController::Describe(Description<SortingWordFamiliesWorkspaceController>& d) {
  using Self = SortingWordFamiliesWorkspaceController;
  d.Bases<FeedbackWorkspace<SortingWorkspaceData>, Interfaces::ISortingWorkspace>().Inject(
      &Self::_voxlingFactory, &Self::_tileFactory, &Self::_animatedCharactersService);
}

// Setting up and taking down

Task<> SortingWordFamiliesWorkspaceController::OnInit() {
  if (_data.Dropzones.empty()) throw FormatException("A sorting workspace needs \"Dropzones\"");
  AddRaycaster(AtHand, PhysicsRaycasterType::Raycaster3D);
  AddRaycaster(AtRest, PhysicsRaycasterType::Raycaster3D);
  UseSchema<SortingDragAndDropSchema>(AtHand, Make<SortingRaycastSchemaConfiguration>());
  WatchInput();
  _dragAndDropService->RegisterInputChangedCallback({this, &SortingWordFamiliesWorkspaceController::OnViewInputChange});
  _dragAndDropService->RegisterDragItemReturnedToOrigin(
      {this, &SortingWordFamiliesWorkspaceController::DragItemReturnHome});

  co_await SetupToy();
  co_await SetupDropzones();
  co_await SetupDraggables();
  BlockInput(true);

  for (auto& card : _draggables) {
    if (!card->IsPersist()) continue;
    card->Hide(false);
    PutIntoItsBin(card);
  }
  ShowNextDraggable(false);
}

Task<> SortingWordFamiliesWorkspaceController::SetupToy() {
  auto key = _data.Dropzones.size() == 2 ? ItsLooks().LayoutForTwo : ItsLooks().LayoutForThree;
  if (auto resolver = _animatedCharactersService->GetCharacterResolver(key)) {
    co_await Await(resolver->LoadAsset());
    _layout = resolver->Character().As<Component>()->Owner();
  }
  _tileAttachStart = RequireMarker("TileAttachStart");
  _tileAttachParent = RequireMarker("TileAttach");
}

Task<> SortingWordFamiliesWorkspaceController::SetupDropzones() {
  bool hasVoxlings = ItsLooks().Labels == SortingDropzoneType::Voxling;
  if (hasVoxlings) _voxlingFactory->ResetRandomlyExhaustiveVoxlingList();

  for (int number = 1; auto& data : _data.Dropzones) {
    auto name = Format("Column{0}", number++);
    auto column = RequireMarker(name);
    auto label = RequireMarker(name + "_Attach_Position")->Add<SortingLabel>();
    co_await Await(label->Setup(data, ItsLooks().Labels, FindMarker(name + "_Back_Panel"), hasVoxlings, _voice));
    label->ShowLabel(false);

    auto bin = _dragAndDropService->RegisterDropZone<SortingDropzone>(column);
    bin->Setup(data, label, FindMarker(name + "_Highlight"), _voice);
    bin->FullOnRelease.Add({this, &SortingWordFamiliesWorkspaceController::OnBinFull});
    _dropzones.push_back(bin);
  }
}

Task<> SortingWordFamiliesWorkspaceController::SetupDraggables() {
  if (ItsLooks().Cards == SortingDraggableType::Tile)
    _tileFactory->ResetRandomlyExhaustiveColorList();
  else
    _voxlingFactory->ResetRandomlyExhaustiveVoxlingList();

  for (auto& data : _data.Draggables) {
    Card card = co_await CreateDraggableView(data);
    card->Hide(true);
    _draggables.push_back(card);
  }
  The<Chance>().Shuffle(_draggables);
}

Task<Card> SortingWordFamiliesWorkspaceController::CreateDraggableView(SortingDraggableData data) {
  using Self = SortingWordFamiliesWorkspaceController;
  auto container = SceneObject::Create("Draggable", _tileAttachParent);
  Card card = container->Add<SortingDraggable>();
  auto phoneme = data.Phoneme.value_or(PhonemeData()).PhonemeType();

  if (ItsLooks().Cards == SortingDraggableType::Tile) {
    auto look = Make<TileData>(data.Label, TileSize::TileNineLetter);
    look->PhonemeType = phoneme;
    co_await Await(_tileFactory->CreateLargeFontTile(look, container));
  } else {
    auto look = Make<Reading::VoxlingService::VoxlingData3D>();
    look->PhonemeType = phoneme;
    co_await Await(_voxlingFactory->CreateVoxling3d(container, look));
    AddTapTarget(container, {this, &Self::OnDraggableVoxlingClick});
    co_await EndOfFrame(RoundToken());  // a tap target finds its colliders when it starts, and only shown ones
  }

  card->Setup(data, ItsLooks().Cards, _voice);
  PutOnLayer(card, data.IsPersist ? AtRest : AtHand);
  if (data.IsPersist) co_return card;

  _dragAndDropService->RegisterDragItem<SortingDraggable>(container, "",
                                                          Make<DragItemData>(DragDropColliderType::Collider_3D));
  card->RegisterOnDragBeginCallback({this, &Self::OnDragItemDragBegin});
  card->RegisterOnDragEndCallback({this, &Self::OnDragItemDragEnd});
  card->RegisterOnForceResetCallback({this, &Self::OnDragItemDragEnd});
  co_return card;
}

SortingWordFamiliesWorkspaceController::Place SortingWordFamiliesWorkspaceController::FindMarker(
    const std::string& name) const {
  auto marker = _animatedCharactersService->GetCharacterResolver(name).As<Component>();
  return marker ? Place(marker->Owner()) : nullptr;
}

SortingWordFamiliesWorkspaceController::Place SortingWordFamiliesWorkspaceController::RequireMarker(
    const std::string& name) const {
  if (auto marker = FindMarker(name)) return marker;
  throw SortingMissingMarkerException(name);
}

// The layout goes at once, so that the names of its markers are free for the next round's.
Task<> SortingWordFamiliesWorkspaceController::OnDeinit() {
  _dragAndDropService->UnregisterInputChangedCallback(
      {this, &SortingWordFamiliesWorkspaceController::OnViewInputChange});
  _dragAndDropService->UnregisterDragItemReturnedToOrigin(
      {this, &SortingWordFamiliesWorkspaceController::DragItemReturnHome});
  _dropzones.clear();
  if (_layout) _layout->DestroyNow();
  co_return;
}

// One card at a time

void SortingWordFamiliesWorkspaceController::ShowNextDraggable(bool isFromBin) {
  auto loose = _draggables;
  std::erase_if(loose, [](auto& card) { return card->IsPlaced(); });
  if (loose.empty()) return;
  bool isNext = std::exchange(_currentDraggable, loose.front()) != loose.front();
  if (isFromBin && !isNext) return;  // the child holds another
  for (auto& card : loose)
    if (card != _currentDraggable) card->Hide(true);
  if (isFromBin || !isNext) return;

  PutOnLayer(_currentDraggable, AtRest);
  _currentDraggable->MoveTo(_tileAttachStart->Position());
  _currentDraggable->Hide(false);
  _currentDraggable->GlideToParent(ShowNextDuration).OnComplete([self = Ref(this), card = _currentDraggable] {
    if (self) self->PutOnLayer(card, AtHand);
  });
}

void SortingWordFamiliesWorkspaceController::OnViewInputChange(Item item, Ref<IDropZone>) {
  InvokeOnInputChange();
  ShowNextDraggable(!item.As<SortingDraggable>()->IsPlaced());
}

// After the last try no card stays at the tray.
void SortingWordFamiliesWorkspaceController::DragItemReturnHome(Item item) {
  PutOnLayer(item, AtHand);
  ShowNextDraggable(false);
  if (_runtimeDataService->RuntimeData()->RetryCount >= Tries) ShowCorrectAnswer().Forget();
}

void SortingWordFamiliesWorkspaceController::OnDragItemDragBegin(Item item, Ref<Pointer>) {
  _voice->Stop();
  PutOnLayer(item, AtHand);
  OutlineBins(true);
}

void SortingWordFamiliesWorkspaceController::OnDragItemDragEnd(Item item, Ref<Pointer>) {
  PutOnLayer(item, AtRest);
  OutlineBins(false);
}

void SortingWordFamiliesWorkspaceController::OnBinFull(Bin bin) {
  auto cards = bin->Cards();
  bool canMoveOne = std::any_of(cards.begin(), cards.end(), [](auto& card) { return !card->IsPersist(); });
  _voice->Replace(canMoveOne ? "Sorting_Full_MoveOne" : "Sorting_Full").Forget();
}

void SortingWordFamiliesWorkspaceController::OnDraggableVoxlingClick(Place object) {
  Card card = object->Get<SortingDraggable>();
  card->TapAnimation().Forget();
  card->PlayLabelSound();
}

void SortingWordFamiliesWorkspaceController::SetInteractable(bool isInteractable) {
  FeedbackWorkspaceBase::SetInteractable(isInteractable);
  for (auto& bin : _dropzones) bin->Label().SetInteractable(isInteractable);
}

void SortingWordFamiliesWorkspaceController::PutOnLayer(const Item& item, const char* layer) {
  _cameraUtilitiesProvider->ConvertSceneObjectToCameraLayer(layer, item->Owner());
}

// The bins

std::vector<SortingWordFamiliesWorkspaceController::Bin> SortingWordFamiliesWorkspaceController::ActiveBins() const {
  auto bins = _dropzones;
  std::erase_if(bins, [](auto& bin) { return !bin || !bin->Owner().IsActiveInHierarchy(); });
  return bins;
}

void SortingWordFamiliesWorkspaceController::OutlineBins(bool on) {
  for (auto& bin : _dropzones) bin->BorderHighlight(on);
}

// The first that it fits. One that fits none stays where it is.
void SortingWordFamiliesWorkspaceController::PutIntoItsBin(Card card) {
  for (auto& bin : _dropzones) {
    if (!bin->CheckCorrectTags(card->Tags())) continue;
    if (!bin->GetDropTransform(card)) bin->AddDraggable(card, false);
    return;
  }
}

Task<> SortingWordFamiliesWorkspaceController::PlayDropzoneLabels(Duration pauseDurationBetweenDropzones,
                                                                  CancelToken token) {
  auto either = CancelSource::LinkedTo({token, RoundToken()});
  either.Token().ThrowIfCancelled();
  for (auto& bin : ActiveBins()) {
    co_await bin->Label().PlayLabelSound(either);
    co_await Delay(pauseDurationBetweenDropzones, either);
  }
}

// An answer

bool SortingWordFamiliesWorkspaceController::IsInputValid() {
  return std::all_of(_draggables.begin(), _draggables.end(), [](auto& card) { return card->IsPlaced(); });
}

bool SortingWordFamiliesWorkspaceController::IsCorrect() {
  auto bins = ActiveBins();
  return std::all_of(bins.begin(), bins.end(), [](auto& bin) { return bin->IsCorrect(); });
}

Task<> SortingWordFamiliesWorkspaceController::OnHighlightCorrectAnswer() {
  OutlineBins(true);
  for (auto& bin : ActiveBins()) bin->CorrectHighlight(true);
  co_await Wait(HighlightDuration);
  OutlineBins(false);
}

Task<> SortingWordFamiliesWorkspaceController::OnHighlightWrongAnswer() {
  for (auto& bin : ActiveBins()) bin->WrongHighlight();
  return Wait(HighlightDuration);
}

Task<> SortingWordFamiliesWorkspaceController::OnReset() {
  ReturnWrongCards();
  _dragAndDropService->CancelActiveDrags();
  BlockInput(false);
  _currentDraggable = nullptr;
  ShowNextDraggable(false);
  co_return;
}

Task<> SortingWordFamiliesWorkspaceController::ShowCorrectAnswer() {
  for (auto& card : _draggables) {
    if (card->IsPersist()) continue;
    PutIntoItsBin(card);
    if (card->IsPlaced()) card->Hide(true);
  }
  co_return;
}

// Feedback

Task<> SortingWordFamiliesWorkspaceController::CorrectAnswerFeedback() { return Say(Keys::CAFB); }

Task<> SortingWordFamiliesWorkspaceController::WrongAnswerFeedbackOne() {
  return Encourage(Keys::WAFB_NiceTry, Keys::WAFB1_PartialCorrect, Keys::WAFB1_Continue);
}

Task<> SortingWordFamiliesWorkspaceController::WrongAnswerFeedbackTwo() {
  co_await Say(Keys::WAFB_NiceTry);
  ReturnWrongCards();
  for (auto& bin : ActiveBins()) {
    co_await Wait(1s);
    if (!_data.WAFB2_Audio.empty()) co_await Say(_data.WAFB2_Audio);
    bin->Label().ShowLabel(true);
    bin->Label().LabelHighlight(true);
    co_await Say(bin->Data().AudioAddressablekey);
    if (!_data.WAFB2_Audio_B.empty()) co_await Say(_data.WAFB2_Audio_B);
    co_await Wait(1s);
    bin->Label().LabelHighlight(false);
  }
}

Task<> SortingWordFamiliesWorkspaceController::WrongAnswerFeedbackThree() {
  ReturnWrongCards();
  co_await Say(Keys::WAFB3_HereAreCorrectAnswers);
  for (auto& bin : ActiveBins()) {
    co_await Wait(1s);
    co_await Say(_data.WAFB3_Audio);
    bin->Label().LabelHighlight(true);
    co_await Say(bin->Data().AudioAddressablekey);
    if (!_data.WAFB3_Audio_B.empty()) co_await Say(_data.WAFB3_Audio_B);
    co_await Wait(0.5s);
    bin->Label().LabelHighlight(false);
    co_await Reveal(bin);
  }
}

// The first feedback of every kind of sorting.
Task<> SortingWordFamiliesWorkspaceController::Encourage(Line niceTry, Line partlyRight, Line goOn) {
  co_await Say(niceTry);
  auto bins = ActiveBins();
  bool isPartlyRight = std::any_of(bins.begin(), bins.end(), [](auto& bin) { return bin->HasCorrectAnswer(); });
  ReturnWrongCards();
  if (isPartlyRight) {
    co_await Wait(1s);
    for (auto& bin : bins) bin->CorrectHighlight(false);
    co_await Say(partlyRight);
  }
  co_await Wait(1s);
  co_await Say(goOn);
}

Task<> SortingWordFamiliesWorkspaceController::Reveal(Bin bin) {
  bin->Organize();
  return Await(bin->PlayAttached(0.5s));
}

}  // namespace Ombrel::WordLayouts::Widgets::Sorting
