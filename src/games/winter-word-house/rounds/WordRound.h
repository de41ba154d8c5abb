#pragma once
#include "games/winter-word-house/data/QuillfinchAnimationData.h"
#include "games/winter-word-house/house/ElkoninBoxController.h"
#include "games/winter-word-house/rounds/QuillfinchRoundBase.h"
#include "games/winter-word-house/timelines/CutScenes.h"
#include "games/winter-word-house/world/Anchors.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// A round in which the chickadee says a word, and the child drags tiles into the tray until that spells it. After a
// first wrong answer the child tries again freely; after a later one the round guides each right tile to its box.
class WordRound : public QuillfinchRoundBase {
 public:
  static void Describe(Host::Description<WordRound>& d) { d.Bases<QuillfinchRoundBase>(); }

  void InterruptInactivity() override;

 protected:
  IPromise<> PendulumWait() final;
  IPromise<> RoundOutro() final;
  void OnSubmitPressed() final;
  void OnChickadeePressed() final;
  IPromise<> InactivityCallback() final;

  virtual bool ShowsHowToStart() const { return false; }
  virtual bool IsGuided() const { return NumAnswerAttempts() >= 2; }
  virtual IPromise<> Remind() = 0;  // an idle child, once the pendulum has been tapped

  virtual IPromise<> ReadWrongAnswer() = 0;
  virtual IPromise<> ResumeGameplayWafb1() = 0;
  virtual IPromise<> ResumeGameplayWafb2() = 0;

  virtual IPromise<> CelebrateWord() = 0;
  virtual LetterTile TakeWordTile() = 0;  // out of the tray's keeping
  virtual IPromise<> WafbRoundOutro() = 0;

  // Pieces of scripts.
  Step ChickadeeSays(SoundKey key);  // the word, while the tiles look at it
  Step ChickadeeStretchesWord();
  Step LeadToBox(int slot);  // the hand shows the way of the right tile, which can now be dragged
  Step UntilPlaced();
  IPromise<> RemindWith(NarratorVo line, Script rest = {}, std::function<void()> tidyUp = nullptr);
  IPromise<> RemindToSubmit(NarratorVo question);

  IPromise<> PlayCommonIntro(TimelineKeys key, TimelineMetadata metadata,
                             std::vector<ChickadeeSoundKeys> chickadeeLines);
  void AllowFreePlay();
  void TakeTurnFromChild();  // restarts the idle timer and holds it; no tile can be moved
  void SetChickadee(ChickadeeAnimationBools flag, bool isOn);
  void LookAtChickadee();
  LetterTile AnswerTile(int slot) const { return _elkoninBoxController->GetCorrectAnswerTiles().at(slot); }
  const std::vector<std::string>& AttemptedWord() const { return _attemptedWord; }  // box by box
  void ReportFeedback(NarratorVo line);

  // WordRoundTiles.cpp
  void SetupTiles(ElkoninBoxTrayMode mode, const AnchorList& homes);
  LetterTiles AllTiles() const;
  void SetTilesLookAt(Host::Ref<Host::SceneObject> target) { Elkonin::SetTilesLookAt(AllTiles(), target); }
  Host::Vector3 HomeOf(const LetterTile& tile) const;
  Host::Vector3 HandOn(Host::Vector3 tilePosition) const;

  // WordRoundOutro.cpp
  IPromise<> SoundBlendingSequence();
  static std::vector<std::string> CharactersOf(const std::string& letters);
  void UnusedTilesHopAway();
  IPromise<> ClearAwayWord(const LetterTile& wordTile, NarratorVo line);

 private:
  void OnPendulumPressed();
  void PointAtPendulum();
  IPromise<> PlayWafbSequence();
  IPromise<> ResumeGameplay();
  bool CanBeSolved() const;

  LetterTile CreateTile(const QuillfinchTileData& data, Host::Ref<Host::SceneObject> parent);
  void OnTileRemoved(LetterTile tile);
  void OnTileButtonDown(LetterTile tile, Host::Shared<ClickableEventArgs> args);
  void OnDragged(LetterTile tile, Host::Shared<DraggableEventArgs> args);
  void OnDragDown(const LetterTile& tile, const DraggableEventArgs& args);
  void OnDragBegin(const LetterTile& tile, const DraggableEventArgs& args);
  void CalculateFreeDrag(const LetterTile& tile, const DraggableEventArgs& args);
  void OnDragUp(const LetterTile& tile, const DraggableEventArgs& args);
  void OnDragEnd(const LetterTile& tile, const DraggableEventArgs& args);
  void PlaceGuidedTile(const LetterTile& tile, const DraggableEventArgs& args);
  void HoldInactivity();

  IPromise<> CafbRoundOutro();
  IPromise<> PresentWordTile();
  IPromise<> DeliverWordTile();

  Anchors _draggableTileParents;
  std::vector<std::string> _attemptedWord;
  IPromise<> _guidedTilePlaced;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
