#pragma once
#include "games/sound-sleds/board/TonesledBoard.h"

namespace Ombrel::Keldra::Reading::Tonesled {

// A pose of the camera within its parent.
struct CameraShot {
  Host::Vector3 Position, Rotation;
};

// One round: the child slides the first creature of the queue down the lane of its letter. Each wrong lane brings more
// help, and the third a walk-through. Only a tile that is won at the first slide is kept, and scores.
class TonesledRound final : public Host::Object {
 public:
  static void Describe(Host::Description<TonesledRound>& d);

  void Setup(int roundIndex, Host::Shared<TonesledRoundDataPayload> roundData, Host::Ref<Host::Camera> camera,
             Host::Ref<TonesledBoard> gameBoard, TonesledBoard::Voxlings voxlings, bool forceMechanicalTutorial,
             bool canSkipTeachingLetter);
  IPromise<> Play();

  bool Score() const { return _attempts.size() == 1; }
  TonesledRoundSummary GetSummary() const { return {_roundData->TargetKey(), _attempts}; }

 private:
  using Token = Host::Ref<TonesledToken>;
  using WonTile = Host::Ref<ITonesledTile>;
  static constexpr std::size_t AttemptsBeforeWalkThrough = 3;

  IPromise<> RoundIntro();
  IPromise<> GiveInstructions();
  IPromise<> RoundGameplay();
  IPromise<> RoundOutro();
  IPromise<> RunBesideGameplay(Promise<>::Factories steps);
  void Submit(const TonesledToken& token, bool isCorrect);
  void AllowInput(bool isAllowed);

  IPromise<> OnCorrectAnswer(Token token);
  IPromise<> GoStraightToSlot(WonTile tile);
  IPromise<> ShowOffAtFront(WonTile tile);
  void KeepOrSendAway(WonTile tile);
  IPromise<> Praise();

  // The help, in TonesledRoundHelp.cpp
  IPromise<> OnWrongAnswer(Token token);
  IPromise<> WrongAnswerFeedback1();
  IPromise<> WrongAnswerFeedback2();
  IPromise<> WrongAnswerFeedback3();
  IPromise<> SayWhatToFind();
  void ResumePlay();
  IPromise<> ZoomIn();
  IPromise<> ZoomOut();
  IPromise<> MoveCamera(const CameraShot& shot);
  IPromise<> MechanicalTutorial();
  IPromise<> AskForTap();
  void LeadToLane();
  void StartWiggle() { _wiggle = _gameBoard->WiggleTargetToken(); }
  void StopWiggle() { _wiggle->Resolve(); }

  IPromise<> Wait(Host::Duration time) { return _waitPromiseService->Run(time); }
  IPromise<> Say(const std::string& key) { return _audioManager->Narrate(key); }
  IPromise<> SayInTutorial(const std::string& key) {
    return _forceMechanicalTutorial ? Say(key) : Promise<>::Resolved();
  }
  template <class T>
  T OneOrTwo(T forOneLetter, T forTwoLetters) const {
    return _roundData->IsTonesledV2() ? forTwoLetters : forOneLetter;
  }

  Host::Injected<IWaitPromiseService> _waitPromiseService;
  Host::Injected<ITonesledAudioManager> _audioManager;
  Host::Injected<IHelpingHandService> _helpingHand;
  Host::Injected<ITonesledBlackFade> _blackFade;
  Host::Injected<ITonesledInactivityService> _inactivityService;
  Host::Injected<ITonesledLearningAnalyticsReporter> _analyticsService;
  Host::Injected<TonesledAudio> _audioKeys;

  int _roundIndex = 0;
  Host::Shared<TonesledRoundDataPayload> _roundData;
  Host::Ref<Host::Camera> _camera;
  Host::Ref<TonesledBoard> _gameBoard;
  TonesledBoard::Voxlings _voxlings;  // the queue
  Host::Ref<ITonesledVoxling> _voxling;
  bool _forceMechanicalTutorial = false, _canSkipTeachingLetter = false;

  std::vector<TonesledAttemptData> _attempts;
  IPromise<> _roundGameplay = Host::Make<Promise<>>();  // from the start: a child may answer during the intro
  IPromise<> _wiggle;
};

using ITonesledRound = TonesledRound;

}  // namespace Ombrel::Keldra::Reading::Tonesled
