#include "games/read-along/data/SliderEvents.h"
#include "games/read-along/gameplay/PracticeGameplayController.h"
#include "games/read-along/projector/TextController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

constexpr int MostVoicedWords = 6;

static float PartOfSpan(float x, float from, float to) {
  return from == to ? 0 : std::clamp((x - from) / (to - from), 0.f, 1.f);
}

// Turning a page

void PracticeGameplayController::OnNextButtonPressed() {
  LogTap("done_button", _ffButtonEnabled);
  RestartTimer();
  if (!_ffButtonEnabled) return;

  _tappedEarButtonOnce = false;
  _projector->ToggleReadOutLoudIcon(false);
  AcceptPress();
  PlayNextButton();
}

// Whatever was going on ends, and all gates are shut.
void PracticeGameplayController::AcceptPress() {
  AbandonChoralReading();
  DisableAllInputs();
  StopVoices();
  PlaySound("Button_Click_SFX");
  _projector->TurnOffAllHighlights();
  _projector->AllowTaps = false;
  _projector->Resetting = false;
  DisableHelpingHand();
}

void PracticeGameplayController::PlayNextButton() {
  EndRoundLog();
  if (++_sentenceCounter > EndPage()) return RepeatStorySequence();
  _projector->ShowThatItSearches();
  _projector->SetNextMaterial(_sentenceCounter)->Then(this, [this] {
    if (HasEnded()) return;
    TurnPage();
    Run(_sentenceCounter == EndPage() ? TransitionToEndPage() : NextPageSequence());
  });
}

void PracticeGameplayController::TurnPage() {
  PlaySound("Projector_Slide_Change_SFX");
  _projector->TurnStoryPage();
}

Routine PracticeGameplayController::NextPageSequence() {
  _projector->SetStoryText(Sentence(), _sentenceCounter);
  _projector->Resetting = true;
  co_yield RewindSlider();
  _projector->Resetting = false;
  SetEarButton(true);
  _projector->EnablePlayButtonFlash();
  StartRoundLog();

  bool isFirstSentence = _sentenceCounter == 1;
  _earButtonEnabled = _projector->AllowTaps = !isFirstSentence;
  if (isFirstSentence) Run(PlayNextButtonTutorialAudio());
}

// Listening

void PracticeGameplayController::OnEarButtonPressed() { Listen("listen_button"); }

void PracticeGameplayController::OnPictureButtonPressed() { Listen("screen"); }

void PracticeGameplayController::Listen(const std::string& objectName) {
  LogTap(objectName, _earButtonEnabled);
  if (!_earButtonEnabled || _projector->Resetting) return;

  _tappedEarButtonOnce = true;
  _ffButtonInputState = _ffButtonEnabled;
  RestartTimer();
  AcceptPress();
  _gameRoutineService->KillAll();  // one that pauses between two lines would speak into the story
  Run(PlayStoryAudio());
}

Routine PracticeGameplayController::PlayStoryAudio() {
  _projector->ToggleReadOutLoudIcon(false);
  _sliderController->StopSliderAttract();
  co_yield PlaySplitAudio();

  if (_isTutorial) {
    if (_sliderController->HasLeftStart()) co_yield RewindSlider();
    Run(PlayTitlePageTutorialPromptTwo());
    co_return;
  }
  _projector->TurnOffAllHighlights();
  _projector->Resetting = true;
  if (_sliderController->HasLeftStart()) co_yield RewindSlider();
  SetNextButton(_ffButtonInputState);
  HandBackSlider();
}

// Reads the slide's sentence, a clip for each word. A slide without audio keys stays silent.
Routine PracticeGameplayController::PlaySplitAudio() {
  _projector->AllowTaps = false;
  auto words = Words();
  auto prefix = _sentenceCounter < std::ssize(_storyAudioStrings) ? _storyAudioStrings[_sentenceCounter] : "";
  auto start = Now();
  RestartTimer();

  for (int index = 0; index < std::ssize(words) && index < MostVoicedWords; ++index) {
    auto shown = _projector->WordAt(index);
    if (shown) shown->TurnVOHighlightOn();
    if (!prefix.empty()) co_yield Say(prefix + std::to_string(index + 1));
    if (shown) shown->TurnHighlightOff();
    if (_choralAudioPlaying) LogSpokenWord(words[index], index);
  }

  _audioDuration = MillisecondsSince(start);
  RestartTimer();
  _projector->AllowTaps = true;
}

void PracticeGameplayController::LogSpokenWord(const std::string& word, int index) {
  auto& slider = *_sliderController;
  auto spoken = Make<Analytics::Speak_Word>();
  spoken->Word = word;
  spoken->WordIdx = index;
  spoken->SliderWordIdx = _projector->SliderIndex;
  spoken->SliderTotalPct = PartOfSpan(slider.X(), slider.MinX(), slider.MaxX());
  if (auto shown = _projector->WordAt(index))
    spoken->SliderWordPct = PartOfSpan(slider.X(), shown->LeftTextBounds(), shown->RightTextBounds());
  _learningAnalyticsService->AddAnalyticsEvent(spoken);
}

std::vector<std::string> PracticeGameplayController::Words() const { return Split(Replace(Sentence(), ".", ""), ' '); }

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
