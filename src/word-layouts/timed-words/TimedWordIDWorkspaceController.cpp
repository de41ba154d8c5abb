/*
 * Sends four word tiles riding past, judges the taps on them and reports the end of the game
 * through one input change. StartLoop deals the words, asks for the target and starts Loop, which
 * waits for four coroutines, one per lane. On the way, the tiles' flip and hide events decide what
 * the child can see and tap. Taps write to the scoreboard, and the lanes read it after a ride to
 * learn whether to go on. _round is cancelled at deinit and takes the linked _run with it, while
 * _run covers a single StartLoop.
 */
#include "word-layouts/timed-words/TimedWordIDWorkspaceController.h"

#include "host/frame/Chance.h"
#include "host/frame/Standstill.h"
#include "reading-kit/pieces/ShuffleByKey.h"

namespace Ombrel::WordLayouts::Widgets::TimedWordID {
using namespace Host;
using Templates::MixerGroupNames;

static constexpr auto DefaultVOAddressableKey = "TimedWordID_Prompt_Global",
                      WAF3GlobalVOAddressableKey = "TimedWordID_WAF3_Global";
static constexpr int MaxLaneCount = 4, MaxFlipCount = 2, DemonstrationLane = 1;
static constexpr Duration PauseDelay = 1s;  // a tapped tile stands still for this long
static constexpr LaunchData UsualLaunch{0.25f, 12.5s}, WA3Launch{1, 2.5s};
static constexpr Templates::ITemplatesAudioService::Settings Restarting{.MultiPlay = MultiPlayHandlingType::Restart};

template <class T>
static std::vector<T> ShuffledByTheSecond(const std::vector<T>& list) {
  // The key is the time cut to a whole number, so shuffles at 12.3 and 12.9 both get 12.
  return Reading::Pieces::ShuffleByKey(list, static_cast<unsigned>(The<Frames>().UnscaledTime().count()));
}

void TimedWordIDWorkspaceController::Describe(Description<TimedWordIDWorkspaceController>& d) {
  d.Bases<WithWidgetData>().Field("_view", &Self::_view).Inject(&Self::_audioService);
}

// Setting up and taking down

Task<> TimedWordIDWorkspaceController::OnInit() {
  // Unplayable data throws here, before the view has loaded anything.
  _data.PadCorrectWordTileDatas();
  co_await _view->Init(_round);
  _view->OnWordTileClicked.Add({this, &TimedWordIDWorkspaceController::OnWordTileClicked});
}

Task<> TimedWordIDWorkspaceController::OnDeinit() {
  // Taps and flip points that still arrive during the teardown find the loop stopped and return at
  // once.
  _isLoopRunning = false;
  _round.Cancel();
  if (IsSpeaking()) _soundPlayInstance->Stop();  // or it would speak into the next round's prompt
  co_await _view->Deinit();
}

Task<> TimedWordIDWorkspaceController::OnReset() {
  _removedWordTileDatas.clear();
  _view->Lights().ResetScoreboard();
  // The tap that decided the last run cancelled the lanes, so they have to be released for a new
  // one.
  for (auto& lane : _view->Lanes()) lane->ToggleCancel(false);
  co_await _view->Lights().ToggleLightsOff();
}

// The lanes

Task<> TimedWordIDWorkspaceController::StartLoop() {
  if (std::exchange(_isLoopRunning, true)) co_return;
  _run.Cancel();  // the last rides or the demonstration of the run before
  _run = CancelSource::LinkedTo({_round});
  // A copy, because a later StartLoop replaces _run while this coroutine may still be waiting, and
  // the lanes of this run must keep to their own token.
  CancelToken run = _run;

  ClearLanes();
  // Dealing sets _correctWordTileData, without which the prompt below would say nothing.
  DealWords();
  PlayPromptVO().Forget();
  co_await Delay(1.5s, run);
  Loop(run).Forget();
}

// Each lane that ends a decided game calls this, so it can run four times; the first call already
// shuts off taps and flips.
void TimedWordIDWorkspaceController::StopLoop() {
  ToggleWordTileViewInteractivity(false);
  _isLoopRunning = false;
}

void TimedWordIDWorkspaceController::ToggleWordTileViewInteractivity(bool isOn) {
  for (auto& lane : _view->Lanes()) lane->Tile()->ToggleInteractivity(isOn);
}

void TimedWordIDWorkspaceController::DealWords() {
  auto words = _data.WordTileDatas();
  // The target stands first and at least three distractors follow, so the cut to four keeps the
  // target and leaves no empty entry. Of seven words the last three are not dealt, but they can
  // still be drawn when a tile changes its word.
  words.resize(MaxLaneCount);
  words = ShuffledByTheSecond(words);
  for (int lane = 0; lane < MaxLaneCount; ++lane) {
    Tile tile = _view->GetWordTileView(lane);
    tile->Data = words[lane];
    if (tile->Data->IsCorrect()) _correctWordTileData = tile->Data;
  }
}

// A retry may find a tile on its way, or as the demonstration left it.
void TimedWordIDWorkspaceController::ClearLanes() {
  for (auto& lane : _view->Lanes()) {
    Tile tile = lane->Tile();
    tile->OnFlipPointReached.Remove({this, &TimedWordIDWorkspaceController::OnDemonstrationFlip});
    if (tile->State().Flipped) tile->FlipTile().Forget();
    // This reset runs under the new _run, since the old one has been cancelled by now.
    if (tile->Owner().IsActive()) tile->Reset(_run).Forget();
  }
}

Task<> TimedWordIDWorkspaceController::Loop(CancelToken run) {
  std::vector<Task<>> lanes;
  for (int lane : ShuffledByTheSecond<int>({0, 1, 2, 3})) lanes.push_back(LaunchWordTile(lane, run));
  // The result waits for the slowest lane, so all tiles have been reset before the demonstration
  // or the next round begins.
  co_await WhenAll(lanes);

  if (_view->Scoreboard().IncorrectCount == MaxIncorrectCount) {
    WAFStart.Raise(MaxIncorrectCount);
    co_await TriggerEventFeedbackThree(run);
    WAFEnd.Raise(MaxIncorrectCount);
  }
  InvokeOnInputChange();
}

// The lane's tile rides again and again, until the round is won or lost.
Task<> TimedWordIDWorkspaceController::LaunchWordTile(int lane, CancelToken run) {
  Tile tile = _view->GetWordTileView(lane);
  tile->OnFlipPointReached.Add({this, &Self::OnFlipPointReached});
  tile->OnHidePointReached.Add({this, &Self::OnHidePointReached});
  tile->OnDownHillPointReached.Add({this, &Self::OnDownHillPointReached});
  // The score is read after the ride, so a lane launches at least once.
  do {
    co_await TakeLaunchSlot(run);
    co_await _view->LaunchWordTile(lane, UsualLaunch, run);
  } while (!IsInputCountExceeded());

  co_await tile->Reset(run);
  if (IsInputCountExceeded()) StopLoop();
}

Task<> TimedWordIDWorkspaceController::TakeLaunchSlot(CancelToken run) {
  // 12.5 s times 0.25 gives 3.125 s between launches, whichever lanes they are on: after one at 10
  // s the next waits until 13.125 s. No wait lies between the check and the new launch time, so
  // another waiting lane sees that time and goes on waiting.
  constexpr Duration spacing = UsualLaunch.LaneSpeed * UsualLaunch.BeforeLaunchingScale;
  while (_view->LastLaunchTime > 0s && The<Standstill>().SceneTime() - _view->LastLaunchTime < spacing)
    co_await NextFrame(run);
  _view->UpdateLastLaunchTime();
}

Task<> TimedWordIDWorkspaceController::OnFlipPointReached(Tile tile) {
  // A tile that finds two others face up rides on face down and can't be tapped.
  if (!_isLoopRunning || GetWordTileFlippedCount() >= MaxFlipCount) co_return;
  // The tile stands still while it turns, and takes taps only when its word is showing.
  tile->PauseMove();
  co_await WaitFor(tile->FlipTile(), _run);
  tile->ToggleInteractivity(true);
  tile->ResumeMove(0s);
}

Task<> TimedWordIDWorkspaceController::OnHidePointReached(Tile tile) {
  tile->ToggleInteractivity(false);
  // A tile that stayed face down has shown the child nothing, so it keeps its word for the next
  // ride.
  if (!tile->State().Flipped) co_return;
  co_await WaitFor(tile->FlipTile(), _run);
  // The word changes after the flip back; done earlier, the child would see it change.
  SetRandomizedNegatedWordTileData(tile);
}

// A distractor that has been seen comes back as the target, and the target as a distractor.
void TimedWordIDWorkspaceController::SetRandomizedNegatedWordTileData(Tile tile) {
  Word old = tile->Data, target = _data.CorrectWordTileDatas.front();
  if (!old) return;
  // With a count of 0, lanes dealt cat, hat, mat and cut come back, once turned, as a random
  // distractor, cat, cat and cat, so several targets can ride at once. A count above 0 forces a
  // distractor even where a distractor was, and drops by one for it. PadCorrectWordTileDatas made
  // sure that there are distractors to draw from.
  if (_correctWordTileDataCount > 0 || old->IsCorrect()) {
    auto& distractors = _data.IncorrectWordTileDatas;
    tile->Data = distractors[The<Chance>().Int(0, static_cast<int>(distractors.size()))];
    _correctWordTileDataCount = std::max(0, _correctWordTileDataCount - 1);
  } else {
    // Matters when the prompt asks for some other word than the first correct one: unless that one
    // was already tapped, the prompt moves on to it and the extra target is counted.
    if (target != _correctWordTileData && std::ranges::count(_removedWordTileDatas, target) == 0) {
      _correctWordTileData = target;
      ++_correctWordTileDataCount;
    }
    tile->Data = _correctWordTileData;
  }
  Log::Info("<color=yellow>Was \"{0}\", now it's \"{1}\"</color>", old->Word, tile->Data->Word);
}

int TimedWordIDWorkspaceController::GetWordTileFlippedCount() const {
  return static_cast<int>(
      std::ranges::count_if(_view->Lanes(), [](auto& lane) { return lane->Tile()->State().Flipped; }));
}

int TimedWordIDWorkspaceController::GetWordTileCorrectCount() const {
  return static_cast<int>(std::ranges::count_if(_view->Lanes(), [](auto& lane) {
    Tile tile = lane->Tile();
    return tile->State().Clicked && tile->Data && tile->Data->IsCorrect();
  }));
}

// Taps

void TimedWordIDWorkspaceController::OnWordTileClicked(Tile tile) {
  if (!_isLoopRunning) return;
  // Without this, a second tap during the same ride would be judged again.
  tile->ToggleInteractivity(false);
  tile->PauseMove();
  tile->Data->IsCorrect() ? OnCorrectTap(tile) : OnWrongTap(tile);
  tile->ResumeMove(PauseDelay);
}

void TimedWordIDWorkspaceController::OnCorrectTap(Tile tile) {
  tile->PlayCA().Forget();
  _audioService->PlayAudio("SFXCorrectSubmit", {}, MixerGroupNames::UiSFX, Restarting).Forget();
  _removedWordTileDatas.push_back(tile->Data);
  // The score has to change before the check below. The winning tap stops the lanes and asks for
  // no further word.
  NextCycle(true);
  if (IsInputCountExceeded()) return CancelAllLanes();
  PlayPromptVO().Forget();
  tile->SpeedupMove();
}

void TimedWordIDWorkspaceController::OnWrongTap(Tile tile) {
  tile->PlayWA().Forget();
  _audioService->PlayAudio("SFXIncorrectSubmit", {}, MixerGroupNames::UiSFX, Restarting).Forget();
  NextCycle(false);
  // Has to follow NextCycle, because the feedback is chosen by the new number of misses.
  PlayWAF1AndOr2().Forget();
  if (IsInputCountExceeded()) CancelAllLanes();
}

void TimedWordIDWorkspaceController::NextCycle(bool isCorrect) {
  // Right and wrong taps share one row of lamps, so one right and three wrong taps take four. Once
  // the game is decided, a late tap lights nothing.
  if (!IsInputCountExceeded()) _view->ToggleScoreboardLight(_view->Scoreboard().Index++, isCorrect);
}

bool TimedWordIDWorkspaceController::IsInputCountExceeded() const {
  auto& score = _view->Scoreboard();
  return score.CorrectCount >= _data.CorrectCount || score.IncorrectCount >= MaxIncorrectCount;
}

void TimedWordIDWorkspaceController::CancelAllLanes() {
  for (auto& lane : _view->Lanes()) lane->ToggleCancel(true);
}

// Feedback

Task<> TimedWordIDWorkspaceController::PlayWAF1AndOr2() {
  // On the third miss neither branch below runs; the demonstration belongs to Loop, which raises
  // both events again around it.
  int count = _view->Scoreboard().IncorrectCount;
  WAFStart.Raise(count);
  if (count == 1) co_await TriggerEventFeedbackOne();
  if (count == 2) co_await TriggerEventFeedbackTwo();
  // Read again, because another miss may have come meanwhile: if the second falls into the quarter
  // second after the first, the first feedback ends with 2.
  WAFEnd.Raise(_view->Scoreboard().IncorrectCount);
}

Task<> TimedWordIDWorkspaceController::TriggerEventFeedbackOne() {
  co_await Delay(0.25s, _round);
  co_await PlayPromptVO();
}

// The target rides alone, waits while it is named, and rolls away.
Task<> TimedWordIDWorkspaceController::TriggerEventFeedbackThree(CancelToken run) {
  auto lane = _view->Lanes()[DemonstrationLane];
  Tile tile = lane->Tile();
  tile->Data = _data.CorrectWordTileDatas.front();
  // The usual flip handler can stay, because StopLoop has run and it returns at once. The hide and
  // downhill handlers have to go, or the tile would turn back with another word and roll on before
  // it has been named. LaunchWordTile adds them again on a retry.
  tile->OnFlipPointReached.Add({this, &Self::OnDemonstrationFlip});
  tile->OnHidePointReached.Remove({this, &Self::OnHidePointReached});
  tile->OnDownHillPointReached.Remove({this, &Self::OnDownHillPointReached});
  lane->ToggleCancel(false);

  co_await lane->LaunchToWA3Point(WA3Launch, run);
  tile->OnFlipPointReached.Remove({this, &Self::OnDemonstrationFlip});
  co_await Delay(3s, run);
  tile->GoDownHill();
  co_await lane->DropInGutter(WA3Launch, run);
}

Task<> TimedWordIDWorkspaceController::OnDemonstrationFlip(Tile tile) {
  CancelToken run = _run;
  co_await WaitFor(WhenAll({PlayVO(WAF3GlobalVOAddressableKey), tile->FlipTile()}), run);
  // PlayVO returns when a line begins and drops one that would overlap, so the word itself has to
  // wait for silence. The captured reference keeps the controller alive meanwhile.
  co_await Until([self = Shared(this)] { return !self->IsSpeaking(); }, run, FrameWait::Moment::EndOfFrame);
  if (_correctWordTileData) PlayVO(_correctWordTileData->CorrectAnswerVO).Forget();
}

Task<> TimedWordIDWorkspaceController::PlayPromptVO() {
  if (!_correctWordTileData) co_return;
  PlayPromptVOStart.Raise();
  co_await PlayVO(_correctWordTileData->PromptVO);
  // Raised also when PlayVO dropped the line, so that a replay button hidden at the start is
  // offered again.
  PlayPromptVOEnd.Raise();
}

Task<> TimedWordIDWorkspaceController::PlayVO(std::string key) {
  if (IsSpeaking()) co_return;
  if (key.empty()) key = DefaultVOAddressableKey;
  _soundPlayInstance =
      co_await WaitFor(_audioService->PlayAudio(key, {}, MixerGroupNames::Narrator, Restarting), _round);
}

}  // namespace Ombrel::WordLayouts::Widgets::TimedWordID
