/*
 * Keeps a state for each tile, found by its instance id, that ties together its press, its
 * carrying and its idle breaks. Press starts a timeout, and the first of timeout, Lift and Release
 * to come takes the sound that is due, so the others stay silent. Lift and Release both end the
 * press, while carrying lasts from Lift to Drop. Playing a sound starts the tile's idle loop
 * afresh.
 */
#include "legacy/game-kit/elkonin-boxes/TileHandling.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Elkonin {

constexpr int ShortestRest = 2, LongestRest = 6;  // whole seconds before an idle break
constexpr Duration IdleBreakLength = 2s, RestAfterPhoneme = 1s;

void TileHandling::Dispose() {
  StopAllIdleBreaks();
  // The idle breaks had to be stopped first, since this empties the map that holds their handles.
  for (auto& [id, state] : std::exchange(_tiles, {}))
    if (state.Click) The<Routines>().Kill(state.Click->ClickTimeoutRoutine);
}

// Under a finger

void TileHandling::Press(const LetterTile& tile, Vector2 screenPoint) {
  auto& state = StateOf(tile);
  // The old timeout would otherwise go on and sound the new press too early.
  if (state.Click) _routines->KillRoutine(state.Click->ClickTimeoutRoutine);
  // Whether a sound is due is settled at the press. Whether the tile is carried is asked anew in
  // Lift.
  state.Click = TileClickData{screenPoint, tile->Model()->Interactable, _routines->Run(ClickTimeoutCounter(tile))};
  state.IsCarried = false;
}

Routine TileHandling::ClickTimeoutCounter(LetterTile tile) {
  co_yield ClickHoldTimeoutThreshold;
  SoundIfDue(tile, /*hasJump=*/true);
}

void TileHandling::Lift(const LetterTile& tile) {
  EndPress(tile, /*hasJump=*/false);
  StateOf(tile).IsCarried = tile->Model()->Interactable;
}

std::optional<Vector2> TileHandling::Release(const LetterTile& tile) { return EndPress(tile, /*hasJump=*/true); }

std::optional<Vector2> TileHandling::EndPress(const LetterTile& tile, bool hasJump) {
  if (!StateOf(tile).Click) return std::nullopt;
  // This reads the click, so it must come before the click is taken out.
  SoundIfDue(tile, hasJump);
  auto click = std::exchange(StateOf(tile).Click, std::nullopt);
  _routines->KillRoutine(click->ClickTimeoutRoutine);
  return click->ClickStartPos;
}

bool TileHandling::IsCarried(const LetterTile& tile) const {
  // A lookup by find adds no state for a tile that was never touched.
  auto state = _tiles.find(tile->InstanceId());
  return state != _tiles.end() && state->second.IsCarried;
}

bool TileHandling::Drop(const LetterTile& tile) { return std::exchange(StateOf(tile).IsCarried, false); }

void TileHandling::SoundIfDue(const LetterTile& tile, bool hasJump) {
  // Needs a press in progress. The flag falls before the sound starts.
  if (std::exchange(StateOf(tile).Click->IsSoundDue, false)) PlayTilePhonemeSequence(tile, hasJump);
}

void TileHandling::PlayTilePhonemeSequence(const LetterTile& tile, bool hasJump) {
  auto& soundId = tile->Model()->SoundId;
  // Without a sound id there is no animation either, and the idle breaks run on undisturbed.
  if (soundId.empty()) return;
  _sounds->Play(PhonemeSoundKeys::Normal, soundId);
  if (hasJump)
    tile->PlayPhonemeAnimation(PhonemeOf(tile));
  else
    _playNoJumpAnimation(tile, PhonemeOf(tile));
  StartIdleBreaks(tile, RestAfterPhoneme);
}

// Left alone

void TileHandling::SetIdleBreaks(const LetterTile& tile, bool active) {
  if (!tile) return;
  if (active) return StartIdleBreaks(tile, 0s);
  _routines->KillRoutine(StateOf(tile).IdleBreaks);
}

void TileHandling::StopAllIdleBreaks() {
  for (auto& [id, state] : _tiles) The<Routines>().Kill(state.IdleBreaks);
}

void TileHandling::StartIdleBreaks(const LetterTile& tile, Duration delay) {
  auto& loop = StateOf(tile).IdleBreaks;
  // Without this a tile would fidget in two loops at once.
  _routines->KillRoutine(loop);
  loop = _routines->Run(Fidget(tile->View()->TileAnimator, delay));
}

Routine TileHandling::Fidget(Ref<Animator> animator, Duration delay) {
  if (delay > 0s) co_yield delay;
  while (true) {
    // A rest of 2 to 6 seconds and the break's own 2 make the 4 to 8 between fidgets.
    co_yield Duration(The<Chance>().Int(ShortestRest, LongestRest + 1));
    // The tile may have gone while the loop was waiting.
    if (animator) animator->SetTrigger("IdleBreak");
    co_yield IdleBreakLength;
  }
}

}  // namespace Ombrel::Keldra::Reading::Elkonin
