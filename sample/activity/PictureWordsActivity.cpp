/*
 * Runs a lesson in which the child hears a word and taps its picture. OnStart sets off Run, which
 * loads the assets, waits for the loading screen to go and plays the rounds one by one. A round
 * waits on `_answer`, which a tapped card completes. `_playing` ends the game's waits, and its
 * cancelled state also tells Leave that the activity is already over.
 */
#include "sample/activity/PictureWordsActivity.h"

#include "host/tweens/LookTweens.h"
#include "shell/analytics/AnalyticsConstants.h"
#include "shell/popups/TroublePopups.h"

namespace Sample {

using namespace Host;
using Ombrel::AudioService::MixerGroupNames;
using Constants = Ombrel::Shell::ActivityAnalyticsConstants;

constexpr auto QuestionType = "picture_choice";
constexpr auto FailureCancelReason = "error";
constexpr Duration BetweenCards = 0.08s;
constexpr Color DoneDotColor{1, 0.84f, 0.4f, 1};

void PictureWordsActivity::Describe(Description<PictureWordsActivity>& d) {
  using Self = PictureWordsActivity;
  d.Bases<ActivityState>().Inject(&Self::_loader, &Self::_audioService, &Self::_analytics, &Self::_popupService,
                                  &Self::_sharedPopups);
  d.Field("_title", &Self::_title).Field("_word", &Self::_word);
  d.Field("_replayButton", &Self::_replayButton).Field("_backButton", &Self::_backButton);
  d.Field("_cardRow", &Self::_cardRow).Field("_cardTemplate", &Self::_cardTemplate);
  d.Field("_dotRow", &Self::_dotRow).Field("_dotTemplate", &Self::_dotTemplate);
  d.Field("_task", &Self::_task).Field("_tryAgain", &Self::_tryAgain);
  d.Field("_chime", &Self::_chime).Field("_praises", &Self::_praises);
}

void PictureWordsActivity::OnStart() {
  _narrator = Make<Narrator>(_audioService);
  ActivityEvents->PauseEvent->Register({_narrator, &Narrator::SetPaused});
  _replayButton->Clicked.Add({this, &PictureWordsActivity::OnReplay});
  _backButton->Clicked.Add({this, &PictureWordsActivity::OnBack});
  Run().Forget();
}

void PictureWordsActivity::OnDestroyed() {
  // The object can go before OnStart has run, and then nothing was registered.
  if (!_narrator) return;
  ActivityEvents->PauseEvent->DeRegister({_narrator, &Narrator::SetPaused});
  _narrator->Hush();
}

// Setting up

Task<> PictureWordsActivity::Initialize() {
  _settings = PictureWordsSettings::Parse(Container->Configuration()->Data());
  _title->SetText(_settings.Title);
  // The first word is already in place when the loading screen goes.
  _word->SetText(_settings.Rounds.front().Word);
  std::vector<Task<>> loads;
  for (auto& round : _settings.Rounds) {
    _dotTemplate.Copy(_dotRow);
    for (auto& word : round.Pictures)
      if (_words.try_emplace(word).second) loads.push_back(LoadWord(word));
  }
  co_await WaitFor(WhenAll(loads), _playing);
}

// The word is taken by value because the task still needs it after its waits.
Task<> PictureWordsActivity::LoadWord(std::string word) {
  auto picture = co_await _loader->LoadAssetAsync<Sprite>("Picture_" + word);
  auto sound = co_await _loader->LoadAssetAsync<AudioClip>("Word_" + word);
  _words[word] = {picture, sound};
}

// Playing

// The loader stops all sounds once this scene has opened, so nothing is said before the loading screen has gone.
Task<> PictureWordsActivity::Run() {
  // Outcome hands over a failure instead of throwing it, so the loading screen is dismissed in
  // either case and the popup can follow.
  Error error = co_await Initialize().Outcome();
  // A cancelled load also arrives here as a mere outcome, so the end of the lifetime has to be
  // checked by hand before going on.
  _lifetime.Token().ThrowIfCancelled();
  co_await WaitFor(LoadingScreenActions->DismissLoadingScreen(), _lifetime);
  if (!error) co_return co_await Play();

  Log::Exception(error);
  auto leave = [self = Ref(this)] { self->Leave(FailureCancelReason); };
  co_await _popupService->ShowGenericPopup(Ombrel::Shell::TroublePopups::ActivityFailed(leave));
}

Task<> PictureWordsActivity::Play() {
  StartState();
  _analytics->DispatchActivityStartAnalyticsEvent(_settings.ActivityId, _settings.Mode, _settings.ModuleId,
                                                  _settings.NodeId, {}, "", _settings.AdaptiveProcessData);
  for (int index = 0; index < std::ssize(_settings.Rounds); ++index) co_await PlayRound(index);

  // From here on Leave does nothing, so a finished activity isn't reported as cancelled as well.
  _playing.Cancel();
  _analytics->DispatchActivityCompleteAnalyticsEvent();
  EndState();
}

// Plays one round from its first events to its last. If the child leaves, the waits on `_playing`
// throw, and the end events of question and round aren't sent.
Task<> PictureWordsActivity::PlayRound(int index) {
  auto round = _settings.Rounds[index];
  _analytics->DispatchRoundStartAnalyticsEvent(index, Constants::RoundTypePractice, round.Word);
  _analytics->DispatchQuestionStartAnalyticsEvent(0, round.Word, QuestionType, _settings.Mode, round.Word,
                                                  round.Distractors());
  ShowRound(round);
  auto sound = _words[round.Word].Sound;
  // The task is explained only before the first word. Nobody waits for the voice, so the child may
  // answer while it speaks.
  _narrator->Say(index == 0 ? std::vector{_task, sound} : std::vector{sound}).Forget();

  auto found = co_await AskUntilFound(round.Word);
  co_await Praise(found, index);
  _analytics->DispatchQuestionEndAnalyticsEvent();
  _analytics->DispatchRoundEndAnalyticsEvent();
}

void PictureWordsActivity::ShowRound(const PictureWordsRound& round) {
  _word->SetText(round.Word);
  // The cards of the last round go at once, so that the row holds only the new ones when Praise
  // walks through it.
  for (auto& card : _cardRow->Children()) card->DestroyNow();
  for (int place = 0; auto& word : round.Pictures) {
    auto card = _cardTemplate.Copy(_cardRow);
    // The cards appear from first to last: after 0, 0.08, 0.16 seconds and so on.
    card->Appear(word, _words[word].Picture, BetweenCards * place++);
    card->Tapped.Add({this, &PictureWordsActivity::OnCardTapped});
  }
}

// Asks until the right card is tapped and gives that card. There is no limit to the attempts.
Task<Ref<PictureCard>> PictureWordsActivity::AskUntilFound(std::string word) {
  for (int attempt = 0;; ++attempt) {
    // Each attempt needs a new answer, as OnCardTapped takes the old one away.
    auto card = co_await WaitFor(_answer.emplace().Task(), _playing);
    bool isRight = card->Word() == word;
    // Attempts count from 0 and every wrong one brings a hint, so both numbers are the same: a
    // child who is right at the third try sends 2 and 2.
    _analytics->DispatchActivityScoringAnalyticsEvent(attempt, isRight ? 1 : 0, card->Word(), /*hints=*/attempt);
    _analytics->DispatchFeedbackAnalyticsEvent(
        attempt, isRight ? Constants::CorrectAnswerFeedbackType : Constants::HintFeedbackType);
    if (isRight) co_return card;

    card->StepBack();
    // This cuts short whatever is being said, so quick wrong taps don't pile up speech.
    _narrator->Say({_tryAgain, _words[word].Sound}).Forget();
  }
}

Task<> PictureWordsActivity::Praise(Ref<PictureCard> found, int roundIndex) {
  // Cards that were tapped wrongly step back a second time, which leaves them as they are.
  for (auto& card : _cardRow->GetAllBelow<PictureCard>()) card == found ? card->Celebrate() : card->StepBack();
  Tweens::Tint(_dotRow->Child(roundIndex)->Get<Image>(), DoneDotColor, 0.3s);
  _audioService->PlaySound(_chime, {.MixerGroup = MixerGroupNames::UiSFX});
  // The praises take turns: with three of them, the fourth round has index 3 and gets the first
  // again. There must be at least one.
  auto praise = _praises[roundIndex % _praises.size()];
  // The only speech that is waited for, so the next round begins when it has ended.
  co_await WaitFor(_narrator->Say({praise, _words[found->Word()].Sound}), _playing);
}

// What the child does

void PictureWordsActivity::OnCardTapped(Ref<PictureCard> card) {
  // The answer is taken out before it is completed. Further taps then find none and do nothing,
  // and a new answer that the resumed task may set isn't wiped out.
  if (auto answer = std::exchange(_answer, {})) answer->Complete(card);
}

void PictureWordsActivity::OnReplay() {
  // Only while an answer is awaited. During the praise, a new Say would cancel the speech that
  // Praise waits for, and the rounds would break off with it.
  if (_answer) _narrator->Say({_words[_word->Text()].Sound}).Forget();
}

void PictureWordsActivity::OnBack() {
  // Only the popup's choice leads to Leave, so the game goes on behind it until then.
  auto leave = [self = Ref(this)] { self->Leave(Constants::PlayerQuitCancelReason); };
  _sharedPopups->DisplayActivityExitPopup(leave, nullptr).Forget();
}

void PictureWordsActivity::Leave(const std::string& reason) {
  // Leaves at most once, and not after the last round, since Play cancels `_playing` too.
  if (_playing.IsCancelled()) return;
  // Ends the wait for a tap or for the praise, so that no further round starts.
  _playing.Cancel();
  _narrator->Hush();
  _analytics->DispatchActivityCancelAnalyticsEvent(reason);
  CancelState();
}

}  // namespace Sample
