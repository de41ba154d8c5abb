/*
 * Builds a word from a left and a right part, lets the missing parts be dragged in from a bank,
 * and joins them in one tile at the end. `SetUp` stores the word first, since `PartAt`, and
 * through it nearly every other method, reads it. Checking, speaking, animating and merging then
 * ask `TileAt`, which hides whether a side holds a given tile or a dropped one. Input stays
 * blocked from `SetUp` until `PlayPrompt` has run. Merging destroys the parts, so whatever needs
 * them must come earlier.
 */
#include "word-layouts/completers/workspaces/CompleterWorkspace.h"

#include "host/ui/Layout.h"
#include "word-layouts/core/PlaceTheAnswerHelper.h"

namespace Ombrel::WordLayouts::Widgets::WordCompleter {

using namespace Host;
using namespace Templates;
using namespace Reading::DragAndDrop;

constexpr auto BlueHighlight = "#CDFFFF";

void CompleterWorkspace::Describe(Description<CompleterWorkspace>& d) {
  using Self = CompleterWorkspace;
  d.Bases<FeedbackWorkspaceBase>()
      .Field("_horizontalLayoutGroup", &Self::_horizontalLayoutGroup)
      .Field("_availableTileAnchors", &Self::_availableTileAnchors)
      .Field("prefixDropZone", &Self::_prefixDropZone)
      .Field("suffixDropZone", &Self::_suffixDropZone)
      .Field("prefixDropzoneImage", &Self::_prefixDropzoneImage)
      .Field("suffxiDropzoneImage", &Self::_suffixDropzoneImage)
      .Field("prefixTileAnchor", &Self::_prefixTileAnchor)
      .Field("suffixTileAnchor", &Self::_suffixTileAnchor)
      .Field("mergedTileAnchor", &Self::_mergedTileAnchor)
      .Field("mergeFX", &Self::_mergeFX)
      .Field("_tileSizeMultiplier", &Self::_tileSizeMultiplier);
}

// Setting up

Task<> CompleterWorkspace::SetUp(Word word, Grip grip) {
  if (word.Choices.empty()) throw InvalidOperationException("A word completer needs \"Choices\"");
  _word = std::move(word);

  auto configuration = PlaceTheAnswerHelper::CreateDragDropSchemaConfigurationObject();
  configuration->DragItemsFromInitialPointerPosition = grip == Grip::WhereTouched;
  UseSchema<DragAndDropRaycastSchema>(CameraLayers::Drag2DOrthographic, configuration);
  _dragAndDropService->RegisterInputChangedCallback({this, &CompleterWorkspace::OnViewInputChange});
  WatchInput();
  BlockInput(true);
  AddRaycaster(CameraLayers::Activity2DOrthographic, PhysicsRaycasterType::Raycaster2D);

  // A given part shows its fixed anchor and no frame. An open part shows its frame and is the only
  // kind that becomes a drop zone, so nothing can be dropped on a given one.
  for (Side side : Sides) {
    GivenAnchorAt(side)->Owner().SetActive(PartAt(side).IsGiven);
    FrameAt(side)->SetEnabled(!PartAt(side).IsGiven);
    if (!PartAt(side).IsGiven) _dragAndDropService->RegisterDropZone<WCTileDropzone>(SlotAt(side)->Owner());
  }
  _mergeFX->SetActive(false);
  co_await Await(_audioService->Initialize());

  // Drawn once, before any tile is made, because `CreateTile` hands the same colour to the given,
  // the bank and the merged tiles.
  _tileColor = Reading::TileService::ExhaustiveRandomColorPicker().ResolveRandomColor();
  co_await WhenAll({SetupNonInteractiveTiles(), SetupDragItems()});
}

// Made mute, like the bank tiles; `PlayPrompt` turns their sound on when the child may act.
Task<> CompleterWorkspace::SetupNonInteractiveTiles() {
  for (Side side : Sides)
    if (PartAt(side).IsGiven) co_await CreateTile(GivenAnchorAt(side), PartAt(side).Tile, false);
}

Task<> CompleterWorkspace::SetupDragItems() {
  auto choices = DealChoices();
  // The parent is an anchor's home in the row. Homes without a choice are switched off and the row
  // is laid out again, so the tiles are made and registered with the homes in their final places.
  for (std::size_t i = 0; i < _availableTileAnchors.size(); ++i)
    _availableTileAnchors[i]->Owner().Parent()->SetActive(i < choices.size());
  The<Layout>().RebuildNow(*_horizontalLayoutGroup);

  for (std::size_t i = 0; i < choices.size(); ++i) {
    auto anchor = _availableTileAnchors[i];
    co_await CreateTile(anchor, choices[i].Tile(), false);
    // Registered on the anchor's own object, from which `OnDragItemDragBegin` gets the anchor
    // back.
    auto item = _dragAndDropService->RegisterDragItem<DefaultDragItem>(anchor->Owner(), choices[i].Value);
    item->RegisterOnDragBeginCallback({this, &CompleterWorkspace::OnDragItemDragBegin});
    item->RegisterOnDragEndCallback({this, &CompleterWorkspace::OnDragItemDragEnd});
  }
}

// As many as the bank has room for, in a random order. Only wrong ones are left out.
std::vector<Choice> CompleterWorkspace::DealChoices() const {
  auto shuffled = _word.Choices;
  PlaceTheAnswerHelper::ShuffleArray(shuffled);

  std::vector<std::string> needed;
  for (Side side : Sides)
    if (!PartAt(side).IsGiven) needed.push_back(PartAt(side).Tile.Text);

  std::vector<Choice> dealt;
  // With five choices and three anchors the surplus is 2. If the shuffle gives x, A, y, z, w and A
  // is needed, then x and y are skipped, and A, z and w are dealt. With fewer choices than anchors
  // it is negative and nothing is skipped.
  int surplus = std::ssize(shuffled) - std::ssize(_availableTileAnchors);
  for (auto& choice : shuffled) {
    // A match uses up one need, so a second choice with the same text counts as surplus unless
    // both parts need it.
    if (auto need = std::find(needed.begin(), needed.end(), choice.Value); need != needed.end())
      needed.erase(need);
    else if (surplus-- > 0)
      continue;
    // Keeps the result within the bank, on which `SetupDragItems` relies when it indexes the
    // anchors.
    if (dealt.size() < _availableTileAnchors.size()) dealt.push_back(choice);
  }
  if (dealt.size() < shuffled.size()) PlaceTheAnswerHelper::ShuffleArray(dealt);  // or the right ones would come first
  return dealt;
}

Task<> CompleterWorkspace::CreateTile(Ref<WCTileAnchor> anchor, TileTextData text, bool playAudioOnClick) {
  // The size comes from this text alone and is read before the text is moved away.
  TileSize size = Reading::TileService::TileHelpers::GetLargestTileSizeForSet({text.Text});
  return Await(anchor->CreateTile(std::move(text), size, playAudioOnClick, _tileSizeMultiplier, _tileColor));
}

Task<> CompleterWorkspace::OnDeinit() {
  _dragAndDropService->UnregisterInputChangedCallback({this, &CompleterWorkspace::OnViewInputChange});
  co_return;
}

// The two parts

Ref<WCTileAnchor> CompleterWorkspace::GivenAnchorAt(Side side) const {
  return side == Side::Prefix ? _prefixTileAnchor : _suffixTileAnchor;
}

Ref<Image> CompleterWorkspace::FrameAt(Side side) const {
  return side == Side::Prefix ? _prefixDropzoneImage : _suffixDropzoneImage;
}

// Null for an open part whose slot is empty, so callers must test it.
Ref<WCTileAnchor> CompleterWorkspace::TileAt(Side side) const {
  return PartAt(side).IsGiven ? GivenAnchorAt(side) : SlotAt(side)->TileAnchor();
}

std::string CompleterWorkspace::TextAt(Side side) const {
  auto anchor = TileAt(side);
  return anchor ? anchor->TileTextData().Text : "";
}

// Asks only whether both sides have a tile, right or wrong.
bool CompleterWorkspace::IsInputValid() { return TileAt(Side::Prefix) && TileAt(Side::Suffix); }

bool CompleterWorkspace::IsCorrect() {
  return std::all_of(std::begin(Sides), std::end(Sides), [this](Side side) {
    // A given part counts as right without a look at its tile. An empty slot is wrong even if the
    // expected text were empty too.
    return PartAt(side).IsGiven || (!TextAt(side).empty() && TextAt(side) == PartAt(side).Tile.Text);
  });
}

// Dragging

void CompleterWorkspace::OnDragItemDragBegin(Ref<IDragItem> item, Ref<Pointer>) {
  _heldTile = item->Owner().Get<WCTileAnchor>();
  _heldTile->Animate(TilesAnimationType::Dragging);
  TintFrames(*Color::Parse(BlueHighlight));
  PlayEffect("SFXManipulativePickup");
}

void CompleterWorkspace::OnDragItemDragEnd(Ref<IDragItem>, Ref<Pointer>) {
  LetGo(TilesAnimationType::Dropped);
  PlayEffect("SFXDrop");
}

// A drag that is blocked ends without a release.
void CompleterWorkspace::SetInteractable(bool isInteractable) {
  FeedbackWorkspaceBase::SetInteractable(isInteractable);
  if (!isInteractable) LetGo(TilesAnimationType::Idle);
}

void CompleterWorkspace::LetGo(TilesAnimationType animation) {
  // The exchange settles a held tile just once. If a block has already set it to idle, a later
  // drag end finds none and only whitens the frames again.
  if (auto tile = std::exchange(_heldTile, nullptr)) tile->Animate(animation);
  TintFrames(Color::White());
}

void CompleterWorkspace::TintFrames(Color color) {
  for (Side side : Sides) FrameAt(side)->SetColor(color);
}

// Lines for scripts

Task<> CompleterWorkspace::PlayPrompt(CancelToken token) {
  co_await Wait(1s);
  // The token reaches only the spoken lines. The steps after the loop do not depend on it, so the
  // input is opened even when the prompt was silenced.
  for (auto& key : _word.Prompts) co_await _voice->Say(key, {}, token);
  BlockInput(false);
  ChangePlayAudioOnClick(true);
}

Task<> CompleterWorkspace::OnHighlightWrongAnswer() {
  // Stays in force through the feedback; `OnReset` of the subclasses lifts it.
  BlockInput(true);
  co_return;
}

void CompleterWorkspace::ChangePlayAudioOnClick(bool playAudioOnClick) {
  // A copy, so that adding the two given anchors leaves the bank's own list as it was.
  auto anchors = _availableTileAnchors;
  anchors.insert(anchors.end(), {_prefixTileAnchor, _suffixTileAnchor});
  for (auto& anchor : anchors)
    if (anchor) anchor->SetPlayAudioOnClick(playAudioOnClick);
}

Task<> CompleterWorkspace::Say(Ref<WCTileAnchor> anchor) {
  return anchor ? Await(anchor->PlayAudioClip(RoundToken())) : Task<>();
}

Task<> CompleterWorkspace::PlayCurrentTiles() {
  for (Side side : Sides) co_await Say(TileAt(side));
}

void CompleterWorkspace::AnimateWrongAnswerCurrentTiles() {
  PlayEffect("SFXTileDisappointed");
  for (Side side : Sides)
    if (auto anchor = TileAt(side)) anchor->Animate(TilesAnimationType::WrongAnswer);
}

Task<> CompleterWorkspace::ShowCorrectAnswer() {
  ChangePlayAudioOnClick(false);
  for (Side side : Sides) co_await ShowCorrectPart(side);
}

Task<> CompleterWorkspace::ShowCorrectPart(Side side) {
  if (PartAt(side).IsGiven) co_return;
  co_await EndOfFrame(RoundToken());
  // The tile on the other side is passed over. In a word such as "bye-bye", the tile just put in
  // the first slot would otherwise match again and be pulled into the second.
  auto other = TileAt(side == Side::Prefix ? Side::Suffix : Side::Prefix);
  for (auto& anchor : _availableTileAnchors) {
    // Anchors that were not dealt never got a drag item here, and fall out by that.
    bool isFree = anchor && anchor != other && anchor->GetDragComponent();
    // Compares texts, so the first match in bank order is moved. Without a match the slot stays as
    // it is.
    if (isFree && anchor->TileTextData().Text == PartAt(side).Tile.Text)
      co_return SlotAt(side)->MoveToDropzone(anchor->GetDragComponent());
  }
}

Task<> CompleterWorkspace::MergeAnswerTiles() {
  _mergeFX->SetActive(true);
  // The whole word is in place before its parts go. It answers taps from the start, as
  // `ChangePlayAudioOnClick` does not reach it.
  co_await CreateTile(_mergedTileAnchor, _word.Whole, true);
  for (Side side : Sides) {
    if (auto anchor = TileAt(side)) anchor->Owner().Destroy();
    FrameAt(side)->SetEnabled(false);
  }
}

}  // namespace Ombrel::WordLayouts::Widgets::WordCompleter
