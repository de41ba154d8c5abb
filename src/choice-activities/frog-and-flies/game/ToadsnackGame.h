#pragma once
#include "choice-activities/frog-and-flies/game/ToadsnackCameraController.h"
#include "choice-activities/frog-and-flies/game/ToadsnackInput.h"
#include "choice-activities/frog-and-flies/game/ToadsnackUiController.h"
#include "choice-activities/frog-and-flies/island/RoundController.h"
#include "choice-activities/frog-and-flies/island/ToadsnackAnimations.h"

namespace Ombrel::Toadsnack {

// The course of the game. For each question it names two prompt words, brings the flies, and lets the child feed one
// to the frog. After a round's questions its words open on lily pads, the frog celebrates, and the board turns.
//
// Several scripts can be under way at once, but only one line is heard: a new one cuts the last off, which ends the
// script that was saying it. Repeated instructions and reminders also look at their token after each wait. All end
// with the game.
class ToadsnackGame final : public Host::Component {
 public:
  static void Describe(Host::Description<ToadsnackGame>& d);

  // An ArgumentException if the lesson does not fit the islands.
  void Initialize(Host::Shared<ToadsnackCoreModel> model, Host::Shared<ImageLoader> imageLoader);
  Host::Task<> StartFirstRound();  // after the intro
  Host::Task<> PlayInstructions(bool startInactiveTimer, bool cancelInactiveTimer);
  void OnPause(bool isPaused);  // afterwards the idle time begins anew

  Host::Event<> OnRoundStarted, OnRoundEnded, OnCompleteActivity;
  Host::Event<> OnQuestionStarted, OnQuestionEnded;  // from when the child may answer until the fly is eaten
  Host::Event<bool> OnPlayerGotFeedback;             // whether the answer was right
  Host::Event<std::string> OnElementClicked;

 private:
  void CheckPlayable() const;
  void PlayIntroSfx() { PlaySfx(FrogSoundAddresses::toad_snack_intro_sfx).Forget(); }
  void PlayIntroVo();

  // Asking
  Host::Task<> StartRound();
  Host::Task<> StartQuestion();
  void LetChildAnswer();

  // Answering
  Host::Task<> ClickedChoice(std::string answerChoice, FlyPosition position);
  Host::Task<> ClickedPrompt(Host::Ref<PromptController> promptController);
  Host::Task<> ConfirmedChoice();

  // Reminding
  Host::Task<> StartInactiveTimer();
  Host::CancelToken CancelInactiveTimer();  // these two return the token of what begins next
  Host::CancelToken CancelInstructions() { return _instructions.Renew(); }
  Host::Task<> RemindToChoose(Host::CancelToken token);
  Host::Task<> RemindToConfirm(Host::CancelToken token);
  Host::Task<> PulseFlies(Host::Duration time);

  // Feedback
  Host::Task<> ChoseCorrectAnswer(std::string correctAnswerFeedback);
  Host::Task<> ChoseWrongAnswer(Explanation highlightData);
  Host::Task<> ChoseWrongAnswerFinal(Explanation highlightData);
  Host::Task<> ReachForFly(bool isCorrect);
  Host::Task<> Explain(HighlightData line);
  Host::Task<> EatCorrectAnswer();

  // Moving on
  Host::Task<> OnQuestionFinished();
  Host::Task<> PlayChainSequence();
  Host::Task<> TransitionRound();
  Host::Task<> OnLastRoundComplete();
  void PassOverVideoRounds();

  // Lines for the scripts
  Host::Task<> Wait(Host::Duration time) { co_await Host::Delay(time, _lifetime); }
  Host::Task<> PlaySfx(FrogSoundAddresses sound) { return Host::WaitFor(_sfxPlayer->PlaySfx(sound), _lifetime); }
  Host::Task<> PlayVo(const std::string& address) { return Host::WaitFor(_sfxPlayer->PlayVo(address), _lifetime); }
  Host::Task<> PlayAndAwaitVoWithDelay(std::string voAddress, Host::Duration delay);
  Host::Task<> EnlargePromptDuringVO(Host::Ref<PromptController> promptController, Host::Duration delayAfterVO,
                                     std::string audioAddress = "");

  RoundController& Round() const { return *_roundControllers.at(_model->State.CurrentDefaultRoundIndex()); }
  IslandAnimationController& Island() const { return _animations->Island(_model->State.CurrentDefaultRoundIndex()); }
  FlyPosition PositionOf(const WordData& word) const { return Round().GetPositionOfFlyFromText(word.Word); }

  Host::Ref<ToadsnackUiController> _uiController;
  Host::Ref<ToadsnackSfxPlayer> _sfxPlayer;
  Host::Ref<Host::SceneObject> _gameboardTransform;
  Host::Ref<ToadsnackAnimations> _animations;
  Host::Ref<Host::TimelinePlayer> _introTimeline;
  Host::Ref<ToadsnackCameraController> _cameraController;
  std::vector<Host::Ref<RoundController>> _roundControllers;
  std::vector<Host::Shared<Host::Material>> _frogColors;  // one for each island

  Host::Shared<ToadsnackCoreModel> _model;
  Host::Ref<ToadsnackInput> _input;
  Host::CancelSource _instructions, _inactiveTimer;
};

}  // namespace Ombrel::Toadsnack
