/*
 * Finds the live object behind each key that a timeline asks for. SetTimelineKey must come first,
 * because the numbered tiles are chosen by the timeline that is playing. GetObject then looks the
 * key up in a table of functions and runs the one it finds on this decoder. The table holds no
 * objects, only ways to reach them, so each lookup sees the house, round and tiles as they are at
 * that moment.
 */
#include "games/winter-word-house/timelines/QuillfinchTimelineDecoder.h"

#include "games/winter-word-house/house/BirdHouseController.h"
#include "games/winter-word-house/house/Chickadee.h"
#include "games/winter-word-house/house/ElkoninBoxController.h"
#include "games/winter-word-house/rounds/QuillfinchRoundBase.h"
#include "games/winter-word-house/rounds/QuillfinchRoundManager.h"
#include "games/winter-word-house/sound/QuillfinchAudioManager.h"
#include "games/winter-word-house/timelines/CutScenes.h"
#include "games/winter-word-house/timelines/TimelineDynamicTileManager.h"
#include "games/winter-word-house/world/Cuckoo.h"
#include "games/winter-word-house/world/QuillfinchWorld.h"
#include "games/winter-word-house/world/ScoreTree.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

using Decoder = QuillfinchTimelineDecoder;

// Gives null outside the list, which lets callers pass an index they have only worked out by
// subtraction, even a negative one.
static LetterTile TileAt(const LetterTiles& tiles, int index) {
  return index >= 0 && index < std::ssize(tiles) ? tiles[index] : nullptr;
}

void QuillfinchTimelineDecoder::Describe(Description<QuillfinchTimelineDecoder>& d) {
  d.Bases<ITimelineSetupDecoder>().Mark(
      Injects<&Decoder::_worldController, &Decoder::_birdHouseController, &Decoder::_cuckooController,
              &Decoder::_chickadeeController, &Decoder::_dynamicTileManager, &Decoder::_roundManager,
              &Decoder::_elkoninBoxController, &Decoder::_scoreTreeController, &Decoder::_swingController,
              &Decoder::_audioManager>());
}

void QuillfinchTimelineDecoder::SetTimelineKey(const std::string& timelineKey) {
  auto key = ParseEnum<TimelineKeys>(timelineKey);
  // Thrown before the state is touched, so after an unknown name the decoder still answers for the
  // timeline set before.
  if (!key) throw ArgumentException(Format("\"{0}\" is no timeline of the word-house", timelineKey));
  _timelineEnumState = *key;
}

Ref<Object> QuillfinchTimelineDecoder::GetObject(const TimelineLookupReference& lookupReference) {
  auto source = Sources().find(lookupReference.Key);
  // An unknown key gives null here; a known one may still give null from its own function.
  return source == Sources().end() ? nullptr : source->second(*this);
}

// The keys

auto QuillfinchTimelineDecoder::Sources() -> const SourceTable& {
  // Built once, on first use, and shared by all decoders. That is why each source takes the
  // decoder as an argument instead of capturing one, and why IsKey needs no instance.
  static const SourceTable all = [] {
    auto sources = SingleObjects();
    AddAnchors(sources);
    AddTiles(sources);
    return sources;
  }();
  return all;
}

auto QuillfinchTimelineDecoder::SingleObjects() -> SourceTable {
  // Takes its arguments in two steps: first the controller, then the field of that controller's
  // view. Both are kept as member pointers and followed only at lookup, so a view that was
  // replaced in the meantime is not answered with its old parts.
  auto partOf = [](auto piece) {
    return [piece](auto part) -> Source { return [=](Decoder& d) { return *(d.*piece)->View().*part; }; };
  };
  auto world = partOf(&Decoder::_worldController);
  auto house = partOf(&Decoder::_birdHouseController);
  auto chickadee = partOf(&Decoder::_chickadeeController);
  auto cuckoo = partOf(&Decoder::_cuckooController);
  auto tree = partOf(&Decoder::_scoreTreeController);
  auto swing = partOf(&Decoder::_swingController);
  return {{"BirdHouseAnimator", house(&BirdHouseView::BirdHouseAnimator)},
          {"Birdhouse_Locator_Chick_Transform", house(&BirdHouseView::ChickadeeSpawnLocation)},
          {"ChickadeeTransform", chickadee(&ChickadeeView::ChickadeeSceneObject)},
          {"ChickadeeAnimator", chickadee(&ChickadeeView::ChickadeeAnimator)},
          {"CuckooTransform", cuckoo(&CuckooView::RootObject)},
          {"CuckooAnimator", cuckoo(&CuckooView::CuckooAnimator)},
          {"Cuckoo_ArmRoot", cuckoo(&CuckooView::CuckooArmSceneObject)},
          {"Cuckoo_TileMountPoint", cuckoo(&CuckooView::TalonsTileAttach)},
          {"SwingTransform", swing(&ScoreTreeSwingView::SwingTransform)},
          {"SwingAnimator", swing(&ScoreTreeSwingView::SwingAnimator)},
          {"Swing_TileAttachPoint", swing(&ScoreTreeSwingView::SeatAttachTransform)},
          {"ScoreTree_Locator_Swing", tree(&ScoreTreeView::SwingLocatorTransform)},
          {"CameraAnimator", world(&QuillfinchWorldView::WorldCameraAnimator)},
          {"ScoreCameraAnimator", world(&QuillfinchWorldView::ScoreTreeCameraAnimator)},
          {"ConfettiSceneObject", world(&QuillfinchWorldView::ConfettiSceneObject)},
          {"ChickadeeAudioSource", world(&QuillfinchWorldView::ChickadeeTimelineOverrideAudioSource)},
          {"NarratorAudioSource", world(&QuillfinchWorldView::NarratorTimelineOverrideAudioSource)},
          {"TileAudioSource", world(&QuillfinchWorldView::TileTimelineOverrideAudioSource)},
          {"GeneralSfxAudioSource", world(&QuillfinchWorldView::GeneralSfxTimelineOverrideAudioSource)},
          {"BackgroundMusicAudioSource", [](Decoder& d) { return d._audioManager->FindBackgroundMusic(); }}};
}

void QuillfinchTimelineDecoder::AddAnchors(SourceTable& sources) {
  // The {0} becomes 1 to 4, while the lists count from 0:
  // "BirdHouse_Locator_BossTileStart01_Transform" is the first anchor of its list. An anchor that
  // the house lacks gives null through At.
  const std::pair<const char*, AnchorList BirdHouseView::*> listsOfFour[] = {
      {"BirdHouse_Locator_BossTileStart0{0}_Transform", &BirdHouseView::DraggableBossTileParentTransforms},
      {"Birdhouse_Locator_IsolationTile0{0}_Start", &BirdHouseView::DraggableIsolationTrayTileEntryStartTransforms},
      {"Birdhouse_Locator_IsolationTile0{0}_MidPoint", &BirdHouseView::DraggableIsolationTrayTileEntryMiddleTransforms},
      {"Birdhouse_Locator_IsolationTile0{0}_EndPoint", &BirdHouseView::DraggableIsolationTrayTileEntryEndTransforms}};
  for (auto& [key, list] : listsOfFour)
    for (int i = 0; i < 4; ++i)
      sources[Format(key, i + 1)] = [i, list = list](Decoder& d) {
        return (*d._birdHouseController->View().*list).At(i);
      };

  // One key for each nest that has a drop timeline, "ScoreTree_DropPos1" for index 0 up to
  // "ScoreTree_DropPos6" for index 5.
  for (int i = 0; i < CutScenes::NestsWithDrop; ++i)
    sources[Format("ScoreTree_DropPos{0}", i + 1)] = [i](Decoder& d) {
      return d._scoreTreeController->View()->DropLocations.At(i);
    };
}

void QuillfinchTimelineDecoder::AddTiles(SourceTable& sources) {
  // Every tile gets two keys, such as "Tile3Transform" and "Tile3Animator". Both use the same
  // choice, made anew at each lookup, and both give null when there is no such tile.
  auto add = [&](const std::string& name, std::function<LetterTile(Decoder&)> choose) {
    sources[name + "Transform"] = [choose](Decoder& d) {
      auto tile = choose(d);
      return tile ? RootOf(tile) : nullptr;
    };
    sources[name + "Animator"] = [choose](Decoder& d) {
      auto tile = choose(d);
      return tile ? tile->View()->TileAnimator : nullptr;
    };
  };
  for (int number = 1; number <= 9; ++number)
    add(Format("Tile{0}", number), [number](Decoder& d) { return d.NumberedTile(number); });
  // Unlike the numbered tiles, this one does not depend on the timeline that was set.
  add("BonusTile", &Decoder::RoundsTile);
}

// The tiles

LetterTile QuillfinchTimelineDecoder::NumberedTile(int number) {
  using enum TimelineKeys;
  // The tile that the current round offers at this place, or null between rounds.
  auto choice = [&] {
    auto round = _roundManager->GetCurrentRound();
    return round ? TileAt(round->GetDraggableTiles(), number - 1) : nullptr;
  };
  // The tree has tiles for numbers 1 to 6 only, so higher numbers are not asked of it.
  auto nested = [&] { return number <= 6 ? _scoreTreeController->GetScoreTreeTile(number - 1) : nullptr; };
  // clang-format off
  switch (_timelineEnumState) {
    case Intro: return number <= 3 ? BlankTile(number) : nullptr;
    case RoundIntroBossTilesEnter: return number <= 3 ? choice() : nullptr;
    case RoundIntroFrontTilesEnter: return number <= 5 ? choice() : nullptr;
    // The tray uses numbers 6 to 9 for its indices 0 to 3. Tile7 is the second tile in the tray,
    // and Tile1 to Tile5 become negative indices and give null.
    case RoundIntroIsolationTilesEnter: return TileAt(_elkoninBoxController->GetAllTilesInTray(), number - 6);
    case RoundOutroPresentedToScreen: return number == 1 ? RoundsTile() : nullptr;
    case ScoreTreeDropBase:
    case GameOutro_NonPerfect: return nested();
    // Numbers 7 and 8 are blank tiles 1 and 2, beside the six on the tree. The third blank tile is
    // number 9 of the timeline below.
    case GameOutro_PerfectBase: return number == 7 || number == 8 ? BlankTile(number - 6) : nested();
    case GameOutro_Perfect: return number == 9 ? BlankTile(3) : nullptr;
    // What is left are the drops into a single nest, where only the tile with that nest's number
    // exists. In ScoreTreeDropPos3, Tile3 is the round's tile and all others give null.
    default: return number <= 6 && _timelineEnumState == CutScenes::DropInto(number - 1) ? RoundsTile() : nullptr;
  }
  // clang-format on
}

LetterTile QuillfinchTimelineDecoder::RoundsTile() const {
  auto round = _roundManager->GetCurrentRound();
  return round ? round->GetTileForScoreTree() : nullptr;
}

LetterTile QuillfinchTimelineDecoder::BlankTile(int number) {
  // The name is the key under which the tile is kept, so the intro and the perfect outro get the
  // same tiles back unless they were cleared in between.
  return _dynamicTileManager->GetTileForKey(Format("Tile {0}", number));
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
