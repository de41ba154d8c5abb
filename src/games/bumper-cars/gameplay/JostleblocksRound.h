/*
 * Declares a round with its lifecycle, its tap handling and its voice lines, which share the state
 * at the end of the class. The owner calls Setup, then Play, and later StopUpdating, since the end
 * of Play does not stop the updates. Wrong taps gather in the slips, from which both the score and
 * the spoken help are worked out. The kept promises let a new tap cut off what is being said.
 */
#pragma once
#include "games/bumper-cars/arena/JostleblocksArena.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

// One round: the robot names a letter, and the child taps the three cars that carry it. Its cars drive on after its
// end, until it is told to stop.
class JostleblocksRound final : public Host::Object {
 public:
  static void Describe(Host::Description<JostleblocksRound>& d);

  void Setup(Host::Shared<JostleblocksRoundDataPayload> roundData, JostleblocksCar::Cars cars,
             const std::vector<Host::Vector3>& carPlacements, Host::Ref<JostleblocksArena> arena);
  IPromise<> Play();
  void SetPause(bool paused) { _isPaused = paused; }
  void StopUpdating();
  void Dispose() override;

  // No slip or one slip scores 1, two or more score 0. Tutorial rounds keep no slips and so score
  // 1.
  int Score() const { return _slips.size() < 2 ? 1 : 0; }
  JostleblocksRoundSummary GetSummary() const { return {Target(), _slips}; }

 private:
  using Car = Host::Ref<JostleblocksCar>;

  IPromise<> RoundIntro();
  IPromise<> RoundGameplay();
  IPromise<> RoundOutro();

  void ManualUpdate(float deltaTime);
  void UpdateTutorialHand();
  bool CanBePointedAt(const JostleblocksCar& car) const;

  void OnCarTap(Car car);
  void OnCorrectTap(Car car);
  void OnWrongTap(Car car);
  void EndTaps();
  void OnTapNibbet();

  // What is said, in JostleblocksRoundVoice.cpp
  IPromise<> Greet();
  IPromise<> GiveInstructions();
  IPromise<> ReplayInstructions();
  IPromise<> RepeatInstructions();  // in place of what else is being said
  IPromise<> GiveSlipFeedback(Car car);
  IPromise<> Encourage();
  IPromise<> PointOutNibbet();
  IPromise<> GiveTutorialFeedback();
  // Shows the round count on the robot's sign also when the voice-over breaks off before it would
  // have done so.
  IPromise<> ShowingRoundCountIfCancelled(IPromise<> voiceOver);
  // Only the sound takes the lower-case letter. Taps are compared with the target as it stands in
  // the data.
  IPromise<> SayTarget() { return Nibbet().SayLetter(Host::ToLower(Target())); }
  IPromise<> Say(const std::string& key) { return _audioManager->PlayWithDelays(key, "", {}, LinePause); }
  void CancelVoiceOvers();

  static constexpr Host::Duration LinePause{0.25};
  // A promise that was never set counts as not pending.
  static bool IsPending(const IPromise<>& promise) { return promise && promise->State() == PromiseState::Pending; }
  bool IsTutorial() const { return _roundData->Difficulty == DifficultySetting::Tutorial; }
  const std::string& Target() const { return _roundData->Target(); }
  JostleblocksNibbet& Nibbet() const { return *_arena->Nibbet; }

  Host::Injected<IJostleblocksAudioManager> _audioManager;
  Host::Injected<IHelpingHandService> _helpingHand;
  Host::Injected<IJostleblocksInactivityService> _inactivityService;
  Host::Injected<IJostleblocksLearningAnalyticsReporter> _analyticsService;
  Host::Injected<JostleblocksAudio> _audioKeys;
  Host::Injected<IUpdateService> _updateService;
  Host::Injected<IWaitPromiseService> _waitPromiseService;

  Host::Shared<JostleblocksRoundDataPayload> _roundData;
  Host::Ref<JostleblocksArena> _arena;
  JostleblocksCar::Cars _cars;
  // Nothing sets this or the slips back, so a further round needs an object of its own.
  int _collectedCars = 0;
  std::vector<JostleblocksAttemptData> _slips;
  // The first is resolved by EndTaps. The other two are empty until something is said, and are
  // what CancelVoiceOvers cancels.
  IPromise<> _roundGameplay, _wrongAnswerFeedbackPromise, _instructionPromise;
  Car _helpingHandCar;
  bool _isShowingTutorialHand = false, _isPaused = false;
};

using IJostleblocksRound = JostleblocksRound;

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
