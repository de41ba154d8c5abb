#pragma once
#include "templates/audio/TemplatesAudioService.h"
#include "templates/widgets/WorkspaceController.h"
#include "word-layouts/timed-words/TimedWordIDWorkspaceView.h"

namespace Ombrel::WordLayouts::Widgets::TimedWordID {

// The game of one round: words ride past on four lanes until the child has tapped the named one often enough, or
// three others. It gives its own feedback, and raises its input change once, when all is over.
class TimedWordIDWorkspaceController final : public Templates::WorkspaceController<TimedWordIDWorkspaceData> {
 public:
  static constexpr int MaxIncorrectCount = 3;
  static void Describe(Host::Description<TimedWordIDWorkspaceController>& d);

  bool IsInputValid() override { return true; }
  bool IsCorrect() override { return _view->Scoreboard().CorrectCount == _data.CorrectCount; }
  Host::Task<> OnReset() override;  // the score begins anew

  Host::Task<> StartLoop();     // ends when the first car sets off; nothing while the loop runs
  Host::Task<> PlayPromptVO();  // ends when the line has begun, or was dropped because another one is playing
  void StopLoop();
  bool IsLoopRunning() const { return _isLoopRunning; }

  void ToggleWordTileViewInteractivity(bool isOn);
  int GetWordTileFlippedCount() const;
  int GetWordTileCorrectCount() const;  // tiles that carry the target and were tapped on this ride

  Host::UniqueEvent<> PlayPromptVOStart, PlayPromptVOEnd;
  Host::UniqueEvent<int> WAFStart, WAFEnd;  // with the number of wrong taps

 private:
  using Self = TimedWordIDWorkspaceController;
  using Tile = Host::Ref<WordTileView>;
  using Word = Host::Shared<WordTileData>;

  Host::Task<> OnInit() override;
  Host::Task<> OnDeinit() override;

  // The lanes.
  void DealWords();
  void ClearLanes();
  Host::Task<> Loop(Host::CancelToken run);
  Host::Task<> LaunchWordTile(int lane, Host::CancelToken run);
  Host::Task<> TakeLaunchSlot(Host::CancelToken run);
  Host::Task<> OnFlipPointReached(Tile tile);
  Host::Task<> OnHidePointReached(Tile tile);
  void OnDownHillPointReached(Tile tile) { tile->GoDownHill(); }
  void SetRandomizedNegatedWordTileData(Tile tile);

  // Taps.
  void OnWordTileClicked(Tile tile);
  void OnCorrectTap(Tile tile);
  void OnWrongTap(Tile tile);
  void NextCycle(bool isCorrect);
  bool IsInputCountExceeded() const;
  void CancelAllLanes();

  // Feedback.
  Host::Task<> PlayWAF1AndOr2();
  Host::Task<> TriggerEventFeedbackOne();
  Host::Task<> TriggerEventFeedbackTwo() { return TriggerEventFeedbackOne(); }
  Host::Task<> TriggerEventFeedbackThree(Host::CancelToken run);
  Host::Task<> OnDemonstrationFlip(Tile tile);
  Host::Task<> PlayVO(std::string key);
  bool IsSpeaking() const { return _soundPlayInstance && !_soundPlayInstance->HasEnded(); }

  Host::Ref<TimedWordIDWorkspaceView> _view;
  Host::Injected<Templates::ITemplatesAudioService> _audioService;

  Host::CancelSource _round = Host::CancelSource::LinkedTo({_lifetime});
  Host::CancelSource _run;  // of the last `StartLoop`
  bool _isLoopRunning = false;
  Templates::ITemplatesAudioService::Sound _soundPlayInstance;
  Word _correctWordTileData;                // the one that the prompt asks for
  int _correctWordTileDataCount = 0;        // extra targets on the lanes, each to be made up for by a distractor
  std::vector<Word> _removedWordTileDatas;  // tapped rightly
};

}  // namespace Ombrel::WordLayouts::Widgets::TimedWordID
