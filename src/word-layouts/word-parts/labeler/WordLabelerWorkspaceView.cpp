#include "word-layouts/word-parts/labeler/WordLabelerWorkspaceView.h"

#include "word-layouts/core/views/Motions.h"

namespace Ombrel::WordLayouts::Widgets::WordLabeler {
using namespace Host;
using Templates::MixerGroupNames;

void WordLabelerWorkspaceView::Describe(Description<WordLabelerWorkspaceView>& d) {
  using Self = WordLabelerWorkspaceView;
  d.Bases<TokenPoolsView>()
      .Field("TileAnchors", &Self::TileAnchors)
      .Field("DropZones", &Self::DropZones)
      .Field("CToken", &Self::CToken)
      .Field("VToken", &Self::VToken)
      .Field("AnswerBank", &Self::AnswerBank)
      .Inject(&Self::_dragAndDropService, &Self::_audioService);
}

void WordLabelerWorkspaceView::Init() {
  for (auto& slot : TileAnchors) slot->Owner().Parent()->SetActive(false);
  for (auto& zone : DropZones) zone->SetActive(false);
  GatherTokens();
}

void WordLabelerWorkspaceView::AddTileContainer() {
  if (UsedTileAnchors.size() == TileAnchors.size())
    throw OutOfRangeException(Format("The labeler has only {0} slots", TileAnchors.size()));
  auto slot = TileAnchors[UsedTileAnchors.size()];
  UsedTileAnchors.push_back(slot);
  slot->Owner().Parent()->SetActive(true);
}

void WordLabelerWorkspaceView::SetTileContainersAvailable(int availCount) {
  for (int i = 0; i < availCount; ++i) AddTileContainer();
}

void WordLabelerWorkspaceView::SayKindOf(const CVToken& token) {
  _audioService
      ->PlayAudio(token.VoiceOver(), {}, MixerGroupNames::Narrator, {.MultiPlay = MultiPlayHandlingType::Restart})
      .Forget();
}

bool WordLabelerWorkspaceView::IsInputValid() const {
  return std::all_of(UsedTileAnchors.begin(), UsedTileAnchors.end(),
                     [](auto& slot) { return !slot->GetDropZone() || slot->PlacedItem(); });
}

bool WordLabelerWorkspaceView::IsCorrect() const {
  return std::all_of(UsedTileAnchors.begin(), UsedTileAnchors.end(),
                     [](auto& slot) { return !slot->GetDropZone() || slot->RightToken(); });
}

void WordLabelerWorkspaceView::HighlightDropZones(bool highlight) {
  for (auto& slot : UsedTileAnchors) slot->HighlightDropZone(highlight);
}

void WordLabelerWorkspaceView::LockCorrectAnswers() {
  for (auto& slot : UsedTileAnchors) {
    Token token = slot->RightToken();
    if (!token || slot->Locked()) continue;
    _dragAndDropService->UnregisterDropZone(slot->GetDropZone());
    _dragAndDropService->UnregisterDragItem(slot->PlacedItem());
    slot->Lock();
    token->AddPointerDownListener([self = Ref(this), token](Ref<Pointer>) { self->OnLockedTokenClicked(*token); });
  }
}

void WordLabelerWorkspaceView::OnLockedTokenClicked(CVToken& cvToken) {
  cvToken.PlayGleam(0.5s);
  SayKindOf(cvToken);
}

Task<> WordLabelerWorkspaceView::WiggleDropZone() {
  std::vector<Task<>> wiggles;
  for (auto& slot : UsedTileAnchors)
    if (slot->IsOpen() && slot->PlacedItem()) wiggles.push_back(Wiggle(slot->PlacedItem()->Transform()).Done());
  return WhenAll(wiggles);
}

Task<> WordLabelerWorkspaceView::CorrectAnswerAnimation() {
  for (std::size_t i = 0; i < UsedTileAnchors.size(); ++i) {
    Token token = UsedTileAnchors[i]->IsOpen() ? GetToken(UsedTileAnchors[i]->LetterTeam().Type) : nullptr;
    if (!token) continue;
    token->Owner().SetParent(DropZones.at(i));
    token->Owner().SetLocalPosition(Vector3(0));
    co_await _audioService->PlayAudioUntilDone(token->VoiceOver(), {}, MixerGroupNames::Narrator,
                                               {.MultiPlay = MultiPlayHandlingType::PlayMultiple}, _lifetime);
    _lifetime.Token().ThrowIfCancelled();
  }
}

Task<> WordLabelerWorkspaceView::PlayTileAnimation(TilesAnimationType tileAnimationType) {
  std::vector<Task<>> animations;
  for (auto& slot : UsedTileAnchors) animations.push_back(slot->InstancedTile()->PlayAnimation(tileAnimationType));
  return WhenAll(animations);
}

}  // namespace Ombrel::WordLayouts::Widgets::WordLabeler
