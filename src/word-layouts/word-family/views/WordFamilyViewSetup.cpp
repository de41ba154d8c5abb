#include "word-layouts/word-family/views/WordFamilyViewSetup.h"

#include "host/frame/Chance.h"
#include "host/text/Utf8.h"

namespace Ombrel::WordLayouts::Widgets::WordFamily {

using namespace Host;
using namespace Reading::DragAndDrop;
using namespace Tile;
using Reading::TileService::TileMaterialColor;
using Reading::TileService::TileSize;

// Lessons count the length of a text in 16-bit units.
static int UnitsOf(char32_t character) { return character > 0xFFFF ? 2 : 1; }

static std::string OnsetOf(const std::string& word, const std::string& rime) {
  int units = 0;
  for (char32_t character : Utf8::Decode(rime)) units += UnitsOf(character);
  auto onset = Utf8::Decode(word);
  for (; units > 0; onset.pop_back()) {
    if (onset.empty()) throw FormatException(Format("The word \"{0}\" is shorter than its rime \"{1}\"", word, rime));
    units -= UnitsOf(onset.back());
  }
  return Utf8::Encode(onset);
}

void WordFamilyViewSetup::SetupAnswers(WordFamilyWorkspaceData& data) {
  if (data.RimeTileLabel.empty() || data.WordFamilyTiles.empty())
    throw FormatException("A word family needs its \"RimeTileLabel\" and \"WordFamilyTiles\"");
  for (auto& word : data.WordFamilyTiles) word.Answer = OnsetOf(word.Label, data.RimeTileLabel);
}

WordFamilyViewSetup::WordFamilyViewSetup(Injected<Templates::ITemplateCameraUtilitiesProvider> cameraUtilities,
                                         Injected<IDragAndDropService> dragAndDropService,
                                         Ref<WordFamilyWorkspaceView> view, CancelToken token)
    : _cameraUtilities(std::move(cameraUtilities)),
      _dragAndDropService(std::move(dragAndDropService)),
      _view(std::move(view)),
      _token(std::move(token)) {}

template <class TRecord>
Task<Ref<TRecord>> WordFamilyViewSetup::MakeTile(std::string letters, std::string voiceOver, TileSize size,
                                                 Place parent) {
  Place anchor =
      co_await WaitFor(_view->CreateTileWithAnchor(letters, TileMaterialColor::Purple, size, parent), _token);
  _cameraUtilities->ConvertSceneObjectToCameraLayer(Templates::CameraLayers::Activity3DPerspective, anchor);
  auto record = anchor->Add<TRecord>();
  record->Init(letters, voiceOver, anchor->GetBelow<LetterTile>());
  co_return record;
}

Task<WordFamilyViewSetup::Onsets> WordFamilyViewSetup::SetupDraggables(WordFamilyWorkspaceData data) {
  The<Chance>().Shuffle(data.WordFamilyTiles);
  Onsets onsets;
  for (auto& word : data.WordFamilyTiles) {
    auto onset = co_await MakeTile<WordFamilyTileInfo>(word.Answer, word.TileFragmentVO, TileSize::TileFourLetter,
                                                       _view->GetNextParentForTile());
    onsets.push_back(_dragAndDropService->RegisterDragItem<WordFamilyDragTile>(
        onset->Owner(), word.Answer, Make<DragItemData>(DragDropColliderType::Collider_3D)));
  }
  co_return onsets;
}

Task<WordFamilyViewSetup::Words> WordFamilyViewSetup::SetupCATiles(WordFamilyWorkspaceData data) {
  Words words;
  for (auto& word : data.WordFamilyTiles) {
    auto tile = co_await MakeTile<WordFamilyCATileInfo>(word.Label, word.WordVO, TileSize::TileSevenLetter,
                                                        _view->CAStartPosition());
    tile->CorrectAnswer = word.Answer;
    tile->NarratorVO = word.WordVONarrator;
    tile->Owner().SetLocalScale({1, 0.9f, 1});
    tile->Owner().SetActive(false);
    words.push_back(tile);
  }
  The<Chance>().Shuffle(words);
  co_return words;
}

Ref<IDropZone> WordFamilyViewSetup::SetupDropZone() {
  return _dragAndDropService->RegisterDropZone<DefaultDropZone>(_view->DropZone(),
                                                                Make<DropZoneData>(DragDropColliderType::Collider_3D));
}

Task<Ref<WordFamilyRimeTile>> WordFamilyViewSetup::SetupRimeTile(WordFamilyWorkspaceData data) {
  return MakeTile<WordFamilyRimeTile>(data.RimeTileLabel, data.RimeTileVO, TileSize::TileFourLetter,
                                      _view->RimeTileParent());
}

}  // namespace Ombrel::WordLayouts::Widgets::WordFamily
