#include "word-layouts/letter-sound/LetterSoundCorrespondenceWorkspaceController.h"

#include "host/physics/Body.h"
#include "word-layouts/core/PlaceTheAnswerHelper.h"
#include "word-layouts/core/WordLayoutsRoundView.h"
#include "word-layouts/core/views/RefCarrier.h"

namespace Ombrel::WordLayouts::Widgets::LetterSoundCorrespondence {
using namespace Host;
using namespace Reading::DragAndDrop;
using namespace Reading::TokenService;
using namespace Reading::VoxlingService;
using namespace Templates;

static constexpr auto ShuttleSeatsThree = "Shuttle_Seats_Three", ShuttleSeatsFour = "Shuttle_Seats_Four",
                      ShuttleSeatsDropzone = "Shuttle_Dropzone";
static constexpr Vector2 SeatColorPink{0.5f, 0.5f}, SeatColorBlue{0, 1};  // places in the seat's picture

void LetterSoundCorrespondenceWorkspaceController::Describe(
    Description<LetterSoundCorrespondenceWorkspaceController>& d) {
  using Self = LetterSoundCorrespondenceWorkspaceController;
  d.Bases<WithWidgetData>()
      .Field("_containerView", &Self::_containerView)
      .Field("_stars", &Self::_stars)
      .Inject(&Self::_tileFactory, &Self::_voxlingFactory, &Self::_tokensFactory, &Self::_addressableLoader,
              &Self::_sceneObjectFactory);
}

const std::string& LetterSoundCorrespondenceWorkspaceController::Seat::Letters() const {
  return Container->Get<RefCarrier>()->StringValue;
}

void LetterSoundCorrespondenceWorkspaceController::Seat::Light(bool isLit) const {
  for (auto& material : Mesh->OwnMaterials()) material->MainMap().Offset = isLit ? SeatColorBlue : SeatColorPink;
}

// Setting up

Task<> LetterSoundCorrespondenceWorkspaceController::OnInit() {
  AddRaycaster(CameraLayers::Activity3DPerspective, PhysicsRaycasterType::Raycaster3D);
  auto configuration = PlaceTheAnswerHelper::CreateDragDropSchemaConfigurationObject();
  configuration->DragItemsFromInitialPointerPosition = true;
  UseSchema<DragAndDropRaycastSchema>(CameraLayers::Drag3DPerspective, configuration);
  WatchInput();
  _dragAndDropService->RegisterInputChangedCallback(
      {this, &LetterSoundCorrespondenceWorkspaceController::OnViewInputChange});
  co_await Await(_audioService->Initialize());

  if (!_data.Choices) throw ArgumentNullException("A letter-sound round needs its \"Choices\"");
  _containerView->Init(_data.Choices->size());
  co_await WhenAll({SetupDropZones(), SetupDragItems()});
}

Task<> LetterSoundCorrespondenceWorkspaceController::OnDeinit() {
  if (_shuttle) _shuttle->Destroy();
  _dragAndDropService->UnregisterInputChangedCallback(
      {this, &LetterSoundCorrespondenceWorkspaceController::OnViewInputChange});
  co_return;
}

Task<> LetterSoundCorrespondenceWorkspaceController::SetupDropZones() {
  auto toyPlace = Owner().Parent()->Get<WordLayoutsRoundView>()->HostTransform();
  _shuttle = co_await Create(_data.Choices->size() == 3 ? ShuttleSeatsThree : ShuttleSeatsFour, toyPlace);
  ShuffleChoices();
  for (auto& letters : std::vector(*_data.Choices)) co_await AddSeat(letters);
}

// If there are more choices than seats, wrong ones are left out.
void LetterSoundCorrespondenceWorkspaceController::ShuffleChoices() {
  auto& choices = *_data.Choices;
  PlaceTheAnswerHelper::ShuffleArray(choices);
  while (choices.size() > _containerView->DropZones.size()) {
    auto spare = choices.end() - 1;
    if (*spare == _data.CorrectAnswer && choices.size() > 1) --spare;
    Log::Warning("The shuttle has no seat for the choice \"{0}\"", *spare);
    choices.erase(spare);
  }
}

Task<> LetterSoundCorrespondenceWorkspaceController::AddSeat(std::string letters) {
  using Self = LetterSoundCorrespondenceWorkspaceController;
  int index = static_cast<int>(_seats.size());
  Seat seat{.Container = _containerView->DropZones[index]};
  seat.Container->Get<RefCarrier>()->StringValue = letters;

  auto tokenData = Make<TokenData>(letters);
  tokenData->TokenMaterialColor = TokenMaterialColor::None;
  seat.Token = co_await WaitFor(_tokensFactory->CreateToken(tokenData, seat.Container->Parent()), RoundToken());
  seat.Token->SceneObject()->SetLocalPosition(Vector3(0));
  OnTapOf(seat.Token->SceneObject(), {this, &Self::OnClick});

  seat.DropZone = _dragAndDropService->RegisterDropZone<DefaultDropZone>(seat.Container);
  seat.DropZone->RegisterOnPointerEnterCallback({this, &Self::OnHoverBegin});
  seat.DropZone->RegisterOnPointerExitCallback({this, &Self::OnHoverEnd});

  auto hullAndSeats = _shuttle->Child(0);
  seat.Mesh = hullAndSeats->Child(index + 1)->FindBelow(ShuttleSeatsDropzone)->Get<Renderer>();
  seat.Light(false);
  _seats.push_back(seat);
}

Task<> LetterSoundCorrespondenceWorkspaceController::SetupDragItems() {
  using Self = LetterSoundCorrespondenceWorkspaceController;
  auto container = _containerView->VoxlingContainer;
  auto carrier = container->Get<RefCarrier>();
  carrier->StringValue = _data.CorrectAnswer;

  auto voxlingData = Make<VoxlingData3D>();
  voxlingData->PhonemeType = _data.Phoneme.value_or(Reading::Phonemes::PhonemeData()).PhonemeType();
  _voxling = co_await WaitFor(_voxlingFactory->CreateVoxling3d(container, voxlingData, RoundToken()), RoundToken());
  carrier->SetRootDraggable(_voxling->Owner());
  _voxling->Owner().SetLocalPosition({0, 0, -0.03f});
  _voxling->Owner().Add<Body>([](Body& body) { body.SetKinematic(true); });
  OnTapOf(_voxling->Owner(), {this, &Self::OnDraggableVoxlingClick});

  auto item = _dragAndDropService->RegisterDragItem<DefaultDragItem>(
      container, "", Make<DragItemData>(DragDropColliderType::Collider_3D));
  item->RegisterOnDragBeginCallback({this, &Self::OnDragItemDragBegin});
  item->RegisterOnDragEndCallback({this, &Self::OnDragItemDragEnd});
}

// Puts the piece on the round's layer. It answers taps even while dragging is blocked.
void LetterSoundCorrespondenceWorkspaceController::OnTapOf(Ref<SceneObject> piece,
                                                           Reading::Manipulatives::ManipulativeListener listener) {
  _cameraUtilitiesProvider->ConvertSceneObjectToCameraLayer(CameraLayers::Activity3DPerspective, piece);
  auto target = _manipulativeRegistrationService->RegisterSceneObjectAsManipulative(piece);
  target->SetInteractable(true);
  target->AddClickListener(listener);
}

Task<Ref<SceneObject>> LetterSoundCorrespondenceWorkspaceController::Create(std::string key, Ref<SceneObject> parent) {
  auto objectTemplate = co_await WaitFor(_addressableLoader->LoadAssetAsync<Template>(key), RoundToken());
  co_return _sceneObjectFactory->Create(objectTemplate, parent);
}

// Playing

// A drag that is cancelled by the block never tells of its end.
void LetterSoundCorrespondenceWorkspaceController::SetInteractable(bool isInteractable) {
  WithWidgetData::SetInteractable(isInteractable);
  if (isInteractable || !std::exchange(_isDragging, false)) return;
  _voxling->PlayAnimation(VoxlingAction::Land).Forget();
  LightOnly(nullptr);
}

void LetterSoundCorrespondenceWorkspaceController::OnDragItemDragBegin(Item, Ref<Pointer>) {
  _voxling->PlayAnimation(VoxlingAction::Drag).Forget();
  _voice->Start("SFXManipulativePickup", SoundEffect).Forget();
  _isDragging = true;
}

void LetterSoundCorrespondenceWorkspaceController::OnDragItemDragEnd(Item item, Ref<Pointer>) {
  _voice->Start("SFXDrop", SoundEffect).Forget();
  _voxling->PlayAnimation(VoxlingAction::Land).Forget();
  _isDragging = false;
  LightOnly(item->CurrentDropZone());
}

void LetterSoundCorrespondenceWorkspaceController::OnHoverBegin(Zone zone, Ref<Pointer>) {
  if (_isDragging) LightOnly(zone);
}

void LetterSoundCorrespondenceWorkspaceController::OnHoverEnd(Zone zone, Ref<Pointer>) {
  for (auto& seat : _seats)
    if (_isDragging && seat.DropZone == zone) seat.Light(false);
}

void LetterSoundCorrespondenceWorkspaceController::OnClick(Ref<SceneObject> token) {
  token->Get<IToken>()->PlayAnimation(TokenAnimationType::Tapped).Forget();
}

void LetterSoundCorrespondenceWorkspaceController::OnDraggableVoxlingClick(Ref<SceneObject>) {
  _voice->Say(_data.VoxlingSound).Forget();
  _voxling->PlayAnimation(VoxlingAction::Tap).Forget();
}

bool LetterSoundCorrespondenceWorkspaceController::IsCorrect() {
  auto seat = TakenSeat();
  if (seat) _activeDropZoneBaseObject = seat->Container;
  return seat && seat->Letters() == _data.CorrectAnswer;
}

Task<> LetterSoundCorrespondenceWorkspaceController::OnReset() {
  SendVoxlingHome();
  BlockInput(false);
  co_return;
}

const LetterSoundCorrespondenceWorkspaceController::Seat* LetterSoundCorrespondenceWorkspaceController::TakenSeat()
    const {
  for (auto& seat : _seats)
    if (seat.DropZone->IsFull()) return &seat;
  return nullptr;
}

const LetterSoundCorrespondenceWorkspaceController::Seat* LetterSoundCorrespondenceWorkspaceController::RightSeat()
    const {
  for (auto& seat : _seats)
    if (seat.Letters() == _data.CorrectAnswer) return &seat;
  return nullptr;
}

void LetterSoundCorrespondenceWorkspaceController::LightOnly(Zone zone) {
  for (auto& seat : _seats) seat.Light(seat.DropZone == zone);
}

void LetterSoundCorrespondenceWorkspaceController::SendVoxlingHome() {
  _dragAndDropService->ReturnPlacedDragItemsToOrigin();
  _dragAndDropService->CancelActiveDrags();
}

}  // namespace Ombrel::WordLayouts::Widgets::LetterSoundCorrespondence
