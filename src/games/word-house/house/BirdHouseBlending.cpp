/*
 * Blends the boxed letters into a word by sliding tiles together, moving the slider and shaping
 * the tiles' mouths in time with the sound. Tiles close up against the last one of a group, which
 * stays put, and their places follow from their widths. BlendAloud chooses between sounding out
 * the letters first and saying the whole word at once. The waits are taken from the length of the
 * sound less the time already spent, so a change to one pause has to be matched in the others.
 */
#include "games/common/tiles/Glide.h"
#include "games/word-house/house/BirdHouseController.h"
#include "games/word-house/world/GameWorldController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline BirdHouse {

constexpr float SliderNearEnough = 0.0005f, CloseUpSpeed = 2.5f;

static Vector3 LeftEdge(const QuillfinchTile& tile) { return tile.CenterPosition() - tile.ColliderXSizeHalf(); }
static Vector3 RightEdge(const QuillfinchTile& tile) { return tile.CenterPosition() + tile.ColliderXSizeHalf(); }

// Where one of the tiles stands when all have closed up against the one at `last`.
static Vector3 ClosedUp(const TileList& tiles, int index, int last) {
  // Starts at the left edge of the fixed tile and takes off the full width of each tile between.
  // With half widths 1, 2 and 1 and the last tile centred at x 10, the edge is 9: the middle tile
  // stands at 7, the first at 9 - 4 - 1 = 4.
  auto edge = LeftEdge(*tiles[last]);
  for (int between = index + 1; between < last; ++between) edge -= 2.f * tiles[between]->ColliderXSizeHalf();
  return edge - tiles[index]->ColliderXSizeHalf();
}

// Animates without sound, and can give a tile the mouth of another tile's letter while the word
// itself is playing.
static void Mouth(QuillfinchTile& tile, const QuillfinchTile& soundOf) {
  tile.PlayPhoneme({.JustAnimate = true, .SpecificPhoneme = soundOf.SoundId, .IgnoreLookAt = true});
}

// The slider

Routine BirdHouseController::SliderLerpToSpecificPosition(Vector3 toPosition, float speed) {
  return GlideAlongX(SliderLocator(), toPosition.x, speed, SliderNearEnough);
}

void BirdHouseController::MoveSlider(Vector3 toPosition, float speed) {
  // Two moves at once would pull the slider to different places, so the newest one replaces the
  // rest.
  _gameRoutineService->KillAll(RoutineTags::SliderLerp);
  _gameRoutineService->Run(SliderLerpToSpecificPosition(toPosition, speed), RoutineTags::SliderLerp);
}

// In that time it covers most of the way.
void BirdHouseController::SliderLerpToEnd(Vector3 toPosition, Duration timeToTake) {
  // The floor of 1ms keeps a length of zero from dividing by zero: 4s gives speed 0.5, zero gives
  // 2000.
  MoveSlider(toPosition, 2s / std::max<Duration>(timeToTake, 1ms));
}

// Blending

Routine BirdHouseController::RecitePhonemes(bool elongated, bool moveSlider) {
  for (auto& tile : BoxedTiles()) {
    if (moveSlider && !_playerDataService->IsReadGame())
      MoveSlider(GetWordTileSnapTransform(tile->CurrentTarget->DropTargetNumber())->Position(), 15);
    // The wait follows what the tile says it played, not what it was asked for.
    elongated = tile->PlayPhoneme({.PlayElongated = elongated});
    co_yield elongated ? 1.0s : 0.5s;
  }
  co_yield 0s;
}

Routine BirdHouseController::BlendAloud() {
  return WorldController->Settings->BlendsSoundBySound() ? LongSoundBlending() : ShortSoundBlending();
}

Routine BirdHouseController::LongSoundBlending() {
  auto tiles = BoxedTiles();
  for (std::size_t x = 0; x < tiles.size(); ++x) {
    co_yield SoundOut(tiles[x]);
    // The first two tiles join as soon as the second has been sounded; a third is sounded after
    // that.
    if (x == 1) co_yield BlendFirstTwo(tiles);
  }
  if (tiles.size() < BoxCount) co_return;

  // The slider goes back to the start of the word and gets a moment to arrive before the whole
  // word is played.
  MoveSlider(LeftEdge(*tiles[0]), 15);
  co_yield 0.45s;
  // PlayWholeWord runs first, as the argument, so the word is already sounding when the mouths
  // begin to move.
  co_yield MouthTheVowel(tiles, PlayWholeWord());
}

Routine BirdHouseController::ShortSoundBlending() {
  auto tiles = BoxedTiles();
  auto length = PlayWholeWord();
  if (tiles.size() == BoxCount) {
    co_yield MouthTheVowel(tiles, length);
    co_return;
  }
  Mouth(*tiles.front(), *tiles.back());
  co_yield 0.5s;
  Mouth(*tiles.back(), *tiles.back());
  co_yield length - 1s;
  co_yield length - 1.5s;
}

Routine BirdHouseController::SoundBlending() {
  auto tiles = BoxedTiles();
  for (std::size_t x = 0; x < tiles.size(); ++x) {
    co_yield SoundOut(tiles[x]);
    if (x == 2) MoveSlider(RightEdge(*tiles[2]), 5);
    if (x != 1) continue;
    JoinFirstTwo(tiles);
    Mouth(*tiles[0], *tiles[1]);
    Mouth(*tiles[1], *tiles[1]);
    // Under its own tag, so that the spoken part can be stopped by that tag.
    co_yield _gameRoutineService->Run(_sounds->Say(BegunWordKey(), 0.25s, 0.25s), RoutineTags::WaitForSound);
  }
}

Routine BirdHouseController::AutomaticTileSlidingSequence() {
  auto tiles = BoxedTiles();
  for (int x = 0; x < std::ssize(tiles); ++x) {
    tiles[x]->KillSlideRoutine();
    if (x == 0) continue;
    // For three tiles, the first slides to the second at speed 10. Then the second sets off for
    // the third at 5 while the first follows at the same speed, so the pair stays together. Only
    // the first tile's slide clicks and is waited for.
    float speed = x == 1 ? 10 : 5;
    if (x == 2) tiles[1]->LerpToSpecificPosition(ClosedUp(tiles, 1, x), /*playClick=*/false, speed);
    auto slide = tiles[0]->LerpToSpecificPositionRoutine(ClosedUp(tiles, 0, x), /*playClick=*/true, speed);
    co_yield _gameRoutineService->Run(std::move(slide), RoutineTags::TileBlend);
  }
  co_yield 0s;
}

Routine BirdHouseController::OpenAndCloseHatch() {
  View()->SetBool(BirdHouseAnimationNames::HatchOpenFlag, true);
  co_yield 1s;
  View()->SetBool(BirdHouseAnimationNames::HatchOpenFlag, false);
}

// Their pieces

Routine BirdHouseController::SoundOut(Ref<QuillfinchTile> tile) {
  tile->KillSlideRoutine();
  // The pause fits the sound that was really played, since not every letter can be drawn out.
  co_yield tile->PlayPhoneme({.PlayElongated = true, .IgnoreLookAt = true}) ? 1.35s : 1.0s;
}

void BirdHouseController::JoinFirstTwo(const TileList& tiles) {
  // With only two tiles the slider runs further past the second: for a half width of 2 it goes 1
  // beyond the edge, with three tiles only 0.2.
  float beyond = tiles.size() > 2 ? 0.1f : 0.5f;
  tiles[0]->LerpToSpecificPosition(ClosedUp(tiles, 0, 1), /*playClick=*/true, 10);
  MoveSlider(RightEdge(*tiles[1]) + beyond * tiles[1]->ColliderXSizeHalf(), 5);
}

// The list is taken by value because the routine goes on after the call that made it has returned.
Routine BirdHouseController::BlendFirstTwo(TileList tiles) {
  JoinFirstTwo(tiles);
  auto length = _sounds->PlayImmediately(BegunWordKey()).Length;
  Mouth(*tiles[0], *tiles[1]);
  co_yield 0.25s;
  Mouth(*tiles[1], *tiles[1]);
  // Together with the 0.25s above this waits 0.1s longer than the sound: 2.1s for one of 2s.
  co_yield length - 0.15s;
}

// Needs a full set of tiles, as the callers ensure. Every tile mouths the second one's sound, for
// 0.5s, 0.5s and 1s. Those 2s are taken off the last wait, so a word of 3s leaves 1s.
Routine BirdHouseController::MouthTheVowel(TileList tiles, Duration wordLength) {
  for (auto& tile : tiles) {
    Mouth(*tile, *tiles[1]);
    co_yield tile == tiles.back() ? 1.0s : 0.5s;
  }
  co_yield wordLength - 2s;
}

void BirdHouseController::CloseUpWord(Duration timeToTake) {
  auto tiles = BoxedTiles();
  int last = std::ssize(tiles) - 1;
  // At least one box must be filled, as at() throws on an empty list. The last tile stays where it
  // is, and of the others only the first clicks.
  SliderLerpToEnd(RightEdge(*tiles.at(last)), timeToTake);
  for (int i = last - 1; i >= 0; --i)
    tiles[i]->LerpToSpecificPosition(ClosedUp(tiles, i, last), /*playClick=*/i == 0, CloseUpSpeed);
}

// Starts the sound and the closing up together and returns the sound's length, from which callers
// work out their waits.
Duration BirdHouseController::PlayWholeWord() {
  auto& format = WorldController->Settings->TileKeys.Tilewordelongatedformat;
  auto length = _sounds->PlayImmediately(Format(format, _playerDataService->CurrentCorrectWord())).Length;
  CloseUpWord(length);
  return length;
}

std::string BirdHouseController::BegunWordKey() const {
  auto& format = WorldController->Settings->TileKeys.WordPartiallyElongatedFormat;
  return Format(format, _playerDataService->CurrentCorrectWord());
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline BirdHouse
