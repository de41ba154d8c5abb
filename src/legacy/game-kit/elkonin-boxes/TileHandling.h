#pragma once
#include <map>

#include "legacy/game-kit/elkonin-boxes/LetterTiles.h"

namespace Ombrel::Keldra::Reading::Elkonin {

// The life of a round's tiles under a finger and without one. A pressed tile makes its sound once: when it is let go,
// lifted or held for a moment, whichever comes first. One that is left alone fidgets every 4 to 8 seconds.
class TileHandling final : public Host::Object {
 public:
  using NoJumpAnimation = Host::Callback<LetterTile, std::string>;  // of a tile and its phoneme

  TileHandling(Host::Ref<IGameRoutineService> routines, Host::Ref<ITraySounds> sounds, NoJumpAnimation noJump)
      : _routines(std::move(routines)), _sounds(std::move(sounds)), _playNoJumpAnimation(std::move(noJump)) {}
  void Dispose() override;

  void Press(const LetterTile& tile, Host::Vector2 screenPoint);  // takes the place of a press that never ended
  void Lift(const LetterTile& tile);                              // only an interactable tile is then carried
  std::optional<Host::Vector2> Release(const LetterTile& tile);   // where it was pressed, unless it has been lifted
  bool IsCarried(const LetterTile& tile) const;
  bool Drop(const LetterTile& tile);  // whether it was carried

  void PlayTilePhonemeSequence(const LetterTile& tile, bool hasJump);  // its idle breaks rest for a second
  void SetIdleBreaks(const LetterTile& tile, bool active);
  void StopAllIdleBreaks();

 private:
  struct TileClickData {
    Host::Vector2 ClickStartPos;
    bool IsSoundDue;
    Host::RoutineHandle ClickTimeoutRoutine;
  };
  struct TileState {
    std::optional<TileClickData> Click;
    bool IsCarried = false;
    Host::RoutineHandle IdleBreaks;
  };

  TileState& StateOf(const LetterTile& tile) { return _tiles[tile->InstanceId()]; }
  std::optional<Host::Vector2> EndPress(const LetterTile& tile, bool hasJump);
  void SoundIfDue(const LetterTile& tile, bool hasJump);
  void StartIdleBreaks(const LetterTile& tile, Host::Duration delay);
  Host::Routine ClickTimeoutCounter(LetterTile tile);
  Host::Routine Fidget(Host::Ref<Host::Animator> animator, Host::Duration delay);

  Host::Ref<IGameRoutineService> _routines;
  Host::Ref<ITraySounds> _sounds;
  NoJumpAnimation _playNoJumpAnimation;
  std::map<int, TileState> _tiles;
};

}  // namespace Ombrel::Keldra::Reading::Elkonin
