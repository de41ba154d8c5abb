/*
 * Steers the story from the title to the goodbye by answering events from the buttons and the
 * slider. On a page, the ear button leads to ReadPage, which hands the slider to the child.
 * Reading the sentence opens the next button, and pressing that turns to another page or to the
 * end. The state lies in the injected parts, which share one storyteller: IsEarOpen and IsNextOpen
 * decide whether a tap counts. Longer stretches of speech run as routines, and an idle timer
 * brings in reminders between them.
 */
#include "games/read-along/gameplay/PracticeGameplayController.h"

#include "games/read-along/projector/TextController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

PracticeGameplayController::PracticeGameplayController()
    : LevelController({.Banks = Common::LevelOptions::BankSource::Bundles,
                       .AmbientColor = "E2E2E2",
                       .AppEvents = Common::AppEvents::TimedToLearningAnalytics}) {}

// The five injected parts are bound in the bootstrap, and a new one needs a binding there as well.
void PracticeGameplayController::Describe(Description<PracticeGameplayController>& d) {
  d.Bases<LevelController>()
      .Mark(Injects<&Story::_pimm, &Story::_pages, &Story::_controls, &Story::_title, &Story::_end>())
      .Method("SaveInputState", &Story::SaveInputState)
      .Method("DisableAllInputs", &Story::DisableAllInputs)
      .Method("ReenableInputs", &Story::ReenableInputs)
      .Method("OnReadingOutLoudPressed", &Story::OnReadingOutLoudPressed);
}

// Setting up

PracticeGameplayController::Steps PracticeGameplayController::SetupSteps() {
  // SetupStory reaches into the world's controls, so it has to follow the world controller's step,
  // and it precedes the intro and the first round, which need the events connected.
  return {{this, &Story::SetupWorldData},
          {this, &Story::SetupWorldController},
          {this, &Story::SetupSounds},
          {this, &Story::SavePreviousLightingSettings},
          {this, &Story::ApplyBaseLightSettings},
          {this, &Story::SetNewAmbientLightColor},
          {this, &Story::SetupBackButton},
          {this, &Story::SetupInactivityService},
          {this, &Story::ResetForLevel},
          {this, &Story::SetupCardSprites},
          {this, &Story::SetupStory},
          {this, &Story::PlayLevelIntroSequence},
          {this, &Story::TryStartNextRound},
          {this, &Story::HideLoadingScreen}};
}

IPromise<> PracticeGameplayController::SetupWorld() {
  // The storyteller gets the world and the settings here because SetupStory later reaches the
  // projector and the slider through it.
  _pimm->WorldController = *_worldController;
  _pimm->Settings = Settings;
  return _worldController->Setup(Owner(), _gameWorldData, Entity()->Scene(), Settings);
}

IPromise<> PracticeGameplayController::SetupCardSprites() {
  return LoadItem<SpriteDictionary>(Settings->CardSpritesDictionaryName)
      ->Chain(_worldController->ProjectorController, &ProjectorController::SetSprites);
}

void PracticeGameplayController::SetupStory() {
  // The title takes the first entry, so a list with just a title passes this check.
  if (Settings->Sentences.empty()) throw InvalidOperationException("The story has no sentences.");
  for (auto& [event, handler] : Handlers()) event->Add(handler);
  _worldController->HelpingHand = _helpingHandService;
  _helpingHandService->SetScaleOffset(Vector3(0.6f));

  auto& projector = _pimm->Projector();
  projector.SetServices(_pimm, *_injector);
  projector.ToggleFFButton(true);
  for (auto& word : projector.TextControllers()) _injector->Inject(word);
  _pimm->Slider().SetServices(_learningAnalyticsService, this);
  projector.OutroAnimatorsObjectTemplateArray = _worldController->OutroAnimators;
  // Both take the same answer, so the projector and the slider agree on whether Pimm reads first.
  projector.EchoMode = _pimm->Slider().TryAgainEnabled = _pimm->ReadsFirst();
  projector.SetUpStoryMaterials();
  _pimm->RestartTimer();
}

// Serves SetupStory for adding and Dispose for removing, so an event listed here is handled in
// both. The list is built anew on each call, which means that removal has to find a handler by
// equality. It dereferences the world's controls, so they must exist before the call.
std::vector<std::pair<Event<>*, Callback<>>> PracticeGameplayController::Handlers() {
  auto& world = *_worldController;
  auto& slider = *world.SliderController;
  return {{&world.PlayButton->OnPlayButtonPressed, {this, &Story::OnEarButtonPressed}},
          {&world.PictureButton->OnPictureButtonPressed, {this, &Story::OnPictureButtonPressed}},
          {&world.NextButton->OnNextButtonPressed, {this, &Story::OnNextButtonPressed}},
          {&slider.SliderStart, {_controls, &StoryControls::OnSliderStart}},
          {&slider.SliderMoving, {this, &Story::OnSliderMoving}},
          {&slider.PlayChoralSentence, {_controls, &StoryControls::OnPlayChoralSentence}},
          {&slider.SliderAtEnd, {_controls, &StoryControls::OnSliderAtEnd}},
          {&slider.TryAgainSequence, {_controls, &StoryControls::OnTryAgain}},
          {&slider.SliderStop, {_controls, &StoryControls::OnSliderStop}},
          {&_controls->SentenceRead, {this, &Story::OnSentenceRead}},
          {&world.YesButton->OnYesButtonPressed, {_end, &StoryEnd::OnYesButtonPressed}},
          {&world.NoButton->OnNoButtonPressed, {_end, &StoryEnd::OnNoButtonPressed}},
          {&_end->SaidGoodbye, {this, &Story::OnSaidGoodbye}}};
}

IPromise<> PracticeGameplayController::PlayRoundIntroSequence() {
  // Keeps reminders from talking into the title. The promise is resolved at once while the title
  // runs on as a routine, so whatever waits for it does not wait for the title to finish.
  _inactivityService->PauseTimer(true);
  _pimm->Run(_title->Open());
  return Promise<>::Resolved();
}

void PracticeGameplayController::PauseWorld(bool isPaused) {
  if (auto& hand = _worldController->HelpingHand) isPaused ? hand->Pause() : hand->Resume();
}

// The course

void PracticeGameplayController::OnNextButtonPressed() {
  // A tap on a closed button is reported too, with the flag to tell it apart, and it also restarts
  // the idle timer. Nothing else happens then.
  _controls->ReportTap("done_button", _controls->IsNextOpen);
  _pimm->RestartTimer();
  if (!_controls->IsNextOpen) return;

  _pimm->Projector().ToggleReadOutLoudIcon(false);
  _controls->AcceptPress();
  _pages->EndRound();
  // This asks about the page being left, and the same question below is about the page just
  // reached. If page 6 is the end, next on page 5 turns to 6 and opens the end, and next on page 6
  // leaves.
  if (_pages->IsEnd()) return _end->Leave();
  _pimm->Projector().ShowThatItSearches();
  _pages->TurnTo(_pages->Number() + 1)->Then(this, [this] { _pimm->Run(_pages->IsEnd() ? _end->Open() : OpenPage()); });
}

Routine PracticeGameplayController::OpenPage() {
  _pages->ShowSentence();
  // Waits until the slider is back, so the ear and the new round start with the handle in place.
  co_yield _controls->RewindSlider();
  _controls->SetEar(true);
  _pimm->Projector().EnablePlayButtonFlash();
  _pages->StartRound();

  bool isFirstSentence = _pages->Number() == 1;
  // On page 1 the ear and the taps on the projector stay off while the title's encouragement
  // starts. From page 2 on they are open at once.
  _controls->IsEarOpen = _pimm->Projector().AllowTaps = !isFirstSentence;
  if (isFirstSentence) _pimm->Run(_title->EncourageOnFirstSentence());
}

// The name goes into the report alone. A tap is reported even when the ear is closed or the
// projector is resetting, and then goes no further.
void PracticeGameplayController::Listen(const std::string& objectName) {
  _controls->ReportTap(objectName, _controls->IsEarOpen);
  if (!_controls->IsEarOpen || _pimm->Projector().Resetting) return;

  _pages->WasAskedFor = true;
  // Read before AcceptPress, so that ReadPage can put the next button back as it was. A child who
  // has read the sentence and wants to hear it again keeps the way forward.
  bool wasNextOpen = _controls->IsNextOpen;
  _controls->AcceptPress();
  _gameRoutineService->KillAll();  // one that pauses between two lines would speak into the story
  _pimm->Run(ReadPage(wasNextOpen));
}

Routine PracticeGameplayController::ReadPage(bool wasNextOpen) {
  _pimm->Projector().ToggleReadOutLoudIcon(false);
  _pimm->Slider().StopSliderAttract();
  co_yield _pages->ReadAloud();
  // Skips the wait if the handle is still at the start.
  if (_pimm->Slider().HasLeftStart()) co_yield _controls->RewindSlider();
  // In the tutorial the explanation of the slider takes over, and wasNextOpen is not used.
  if (_title->IsTutorial()) {
    _pimm->Run(_title->ExplainSlider());
  } else {
    _controls->SetNext(wasNextOpen);
    _controls->HandBackSlider();
  }
}

void PracticeGameplayController::OnSentenceRead() {
  // Outside the tutorial the way forward opens at once. Within it the slider is locked first, so
  // the child cannot drag while the next button is explained.
  if (!_title->IsTutorial()) return _controls->SetNext(true);
  _pimm->Slider().AllowInputs = false;
  _pimm->Run(_title->ExplainNextButton());
}

// Reminders

IPromise<> PracticeGameplayController::OnInactiveThresholdReached() {
  // Stops the count while the prompt is being spoken. PlayInactivity starts it again at its end.
  _inactivityService->PauseTimer(true);
  _pimm->Run(PlayInactivity());
  return Promise<>::Resolved();
}

// A prompt that is cut off goes no further. Whatever cut it off restarts the timer.
Routine PracticeGameplayController::PlayInactivity() {
  // Both are taken before the line is spoken: the prompt fits the moment the child fell idle, and
  // the report gets the time that led to it.
  auto prompt = ChoosePrompt();
  auto idleTime = _inactivityService->InactivityTimer();
  if (prompt) {
    co_yield _pimm->Say(prompt->Line);
    // A prompt without a target is the one for the slider, whose hint is left out if the hand is
    // already showing. The report follows the line, so a prompt that is cut off during the line is
    // not reported.
    if (prompt->Target)
      _pimm->PointAt(prompt->Target);
    else if (!_helpingHandService->IsVisible())
      _pimm->ShowSliderHint();
    _learningAnalyticsService->LogInactivityPrompt(Format("IP_{0}", prompt->Line), idleTime);
  }
  _inactivityService->PauseTimer(false);
}

// The first match wins, and the furthest step comes first: the question at the end, the next
// button, the slider, the ear. With both next and ear open, the child is pointed to next. An empty
// result means there is nothing to ask for, and the timer simply goes on.
std::optional<PracticeGameplayController::Prompt> PracticeGameplayController::ChoosePrompt() const {
  auto& lines = _pimm->Lines();
  auto& projector = _pimm->Projector();
  if (_end->IsAsking()) return Prompt{lines.TapYesToReadTheStoryAgain, _worldController->YesButton->Owner()};
  if (_controls->IsNextOpen)
    return Prompt{_pages->IsEnd() ? lines.TapTheArrowButton : lines.TapTheArrowButtonToGoToTheNextPage,
                  projector.FFButton};
  // Until the child has asked for a reading, this is passed over in favour of the ear.
  if (_pimm->Slider().AllowInputs && _pages->WasAskedFor) return Prompt{_pimm->SliderInstruction()};
  if (_controls->IsEarOpen) return Prompt{lines.TapTheEarButtonToHearMeRead, projector.EarButton};
  return std::nullopt;
}

// Restarting the timer on each move keeps a long, slow drag from counting as idle. The hand and
// the reminders listed here have done their work once the child drags, and other lines play on.
void PracticeGameplayController::OnSliderMoving() {
  auto& lines = _pimm->Lines();
  _pimm->RestartTimer();
  _pimm->HideHelpingHand();
  _pimm->StopSounds({lines.TapTheEarButtonToHearMeRead, lines.DragTheSliderAndReadOutLoudWithMe,
                     lines.DragTheSliderAndReadOutLoud, lines.TapTheArrowButtonToGoToTheNextPage,
                     lines.TapTheArrowButton});
}

// Ending

void PracticeGameplayController::GameEnd(GameEndType endType) {
  // An early exit is passed on as its end type, but the result is still a passing one.
  Finish(endType, Make<GameData::ReadingWithPimmEndActivityDataPayload>(endType, /*isPassingScore=*/true),
         {.NamesActivity = true});
}

void PracticeGameplayController::Dispose() {
  // A level dropped before its world has controls has no handlers to take off, and Handlers would
  // reach for controls that are not there. Taking them off first keeps events from reaching the
  // story while sounds and routines are stopped.
  if (_worldController && _worldController->HasControls()) {
    for (auto& [event, handler] : Handlers()) event->Remove(handler);
    _pimm->Projector().AllowTaps = false;
  }
  if (_gameAudioService) _gameAudioService->StopAll();
  _gameRoutineService->KillAll();
  LevelController::Dispose();
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
