#pragma once
#include "games/sentence-stage/gameplay/Prompter.h"

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

// What the child may touch: the tiles, the slider, the ear button and the check mark. The last is up while the bench
// is full, and a child who then only looks on is asked to read the sentence along the slider first.
class StageControls final : public Host::Object {
 public:
  static void Describe(Host::Description<StageControls>& d);

  bool IsEarOn() const { return _isEarOn; }
  bool IsCheckMarkOn() const { return _isCheckMarkOn; }
  void SetEar(bool isOn, bool glows = false);
  void SetCheckMark(bool isOn, bool glows = false);
  void OnBenchChanged();
  bool HasAskedToCheck = false;  // since a tile last went home

  void AllowBuilding(bool isAllowed);  // tiles, slider and ear
  void LockEverything();
  void PrepareForRound() { HasAskedToCheck = _hasCheckMarkTurned = false; }

 private:
  void ShowButton(const std::string& button, bool isUp, bool glows);
  Host::Routine AskToCheck();

  Host::Injected<Stagecraft> _stage;
  Host::Injected<RoundTiles> _tiles;
  Host::Injected<Prompter> _prompter;
  Host::RoutineHandle _question;
  bool _isEarOn = false, _isCheckMarkOn = false;
  bool _hasCheckMarkTurned = false;  // to the front, on the right speaker
};

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
