/*
 * Runs a round as a sequence of intro, gameplay and outro, with Setup called before Play. From the
 * intro on, the fixed update moves the cars, and it goes on after Play has ended until
 * StopUpdating or Dispose unhooks it. During gameplay each car tap goes through OnCarTap, which
 * reports it and hands it to the right or the wrong branch. The last right tap leads to EndTaps,
 * which resolves the promise that holds the sequence in gameplay.
 */
#include "games/bumper-cars/gameplay/JostleblocksRound.h"

#include "games/common/GuardedSequence.h"
#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Jostleblocks {

using Round = JostleblocksRound;

constexpr Vector3 HelpingHandScale{0.8f};

void JostleblocksRound::Describe(Description<JostleblocksRound>& d) {
  d.Mark(Injects<&Round::_audioManager, &Round::_helpingHand, &Round::_inactivityService, &Round::_analyticsService,
                 &Round::_audioKeys, &Round::_updateService, &Round::_waitPromiseService>());
}

// Car i gets letter i and placement i. The first round keeps the letters in the order of its data,
// later ones mix them. Fewer cars or placements than letters make at throw.
void JostleblocksRound::Setup(Shared<JostleblocksRoundDataPayload> roundData, JostleblocksCar::Cars cars,
                              const std::vector<Vector3>& carPlacements, Ref<JostleblocksArena> arena) {
  _roundData = roundData;
  _cars = std::move(cars);
  _arena = arena;

  auto letters = roundData->AllLetters();
  if (roundData->RoundIndex > 0) CollectionUtilities::Shuffle(letters);
  for (std::size_t i = 0; i < letters.size(); ++i)
    _cars.at(i)->Setup(letters[i], arena->GameCamera, carPlacements.at(i), roundData->CarSpeed);
  _helpingHand->SetScaleOffset(HelpingHandScale);
}

IPromise<> JostleblocksRound::Play() {
  return Games::Common::GuardedSequence(
      {{this, &Round::RoundIntro}, {this, &Round::RoundGameplay}, {this, &Round::RoundOutro}});
}

IPromise<> JostleblocksRound::RoundIntro() {
  _updateService->OnFixedUpdate().Add({this, &Round::ManualUpdate});
  _analyticsService->StartRound(GameRoundType::Gameplay, _roundData->RoundIndex, Target());
  // The handler is added here, but RoundGameplay is what lets the robot be tapped.
  Nibbet().OnTapped.Add({this, &Round::OnTapNibbet});
  _inactivityService->Init({this, &Round::RepeatInstructions}, Target());

  // The first question starts as the last step, so it does not include the time of the greeting
  // and the instructions.
  return Games::Common::GuardedSequence({{this, &Round::Greet},
                                         {this, &Round::GiveInstructions},
                                         {this, &Round::Say, _audioKeys->ReadySetGo},
                                         {this, [this] { _analyticsService->StartQuestion(); }}});
}

IPromise<> JostleblocksRound::RoundGameplay() {
  // Made before the taps are let in, because EndTaps resolves it.
  _roundGameplay = Make<Promise<>>();
  _inactivityService->RestartTimer();
  for (auto& car : _cars) {
    car->AllowInteractions = car->IsDriving = true;
    car->OnTapped.Add({this, &Round::OnCarTap});
  }
  Nibbet().AllowInteractions = true;
  // The last tap does not end the gameplay at once: the crane first finishes with the cars it was
  // given.
  return _roundGameplay->Chain(this, [this] { return _arena->Crane->WaitUntilDoneCollecting(); });
}

IPromise<> JostleblocksRound::RoundOutro() {
  bool isCorrect = Score() == 1;
  // Neither the checkmark nor the praise is waited for. The outro lasts as long as the robot's
  // transition, and the praise is spoken whatever the score.
  _waitPromiseService->Run(0.3s)->Then(_arena->Nibbet, &JostleblocksNibbet::AddCheckmark, isCorrect);
  Say(CollectionUtilities::RandomElement(
      std::array{_audioKeys->Terrific, _audioKeys->NiceWork, _audioKeys->Fantastic}));
  return Nibbet().TriggerRoundTransitionEnd()->Then(this, [this, isCorrect] {
    // Attempts are right and wrong taps together, so two slips give TargetsPerRound + 2.
    _analyticsService->EndRound(isCorrect, /*usedScaffolding=*/!_slips.empty(), std::ssize(_slips) + TargetsPerRound);
  });
}

void JostleblocksRound::StopUpdating() {
  // Unhooked first, so that no further update turns the wheels after their reset.
  Dispose();
  for (auto& car : _cars) car->ResetWheels();
}

void JostleblocksRound::Dispose() {
  // The service is unset if the round is disposed of before its injection.
  if (_updateService) _updateService->OnFixedUpdate().Remove({this, &Round::ManualUpdate});
}

// Driving

void JostleblocksRound::ManualUpdate(float deltaTime) {
  // The pause holds the cars and the pointing hand. Taps do not look at this flag.
  if (_isPaused) return;
  for (auto& car : _cars) car->ManualUpdate(_cars, deltaTime);
  if (IsTutorial()) UpdateTutorialHand();
}

void JostleblocksRound::UpdateTutorialHand() {
  // The hand stays with its car while that car still qualifies, and does not jump to another that
  // does as well.
  if (!_helpingHandCar || !CanBePointedAt(*_helpingHandCar)) {
    auto found = std::ranges::find_if(_cars, [this](auto& car) { return CanBePointedAt(*car); });
    _helpingHandCar = found == _cars.end() ? nullptr : *found;
  }
  if (_helpingHandCar) {
    _isShowingTutorialHand = true;
    _helpingHand->Show(_helpingHandCar->Owner().Position());
  } else if (std::exchange(_isShowingTutorialHand, false)) {
    // Hidden once, on the change from shown to not shown, and not again at each update.
    _helpingHand->Hide();
  }
}

bool JostleblocksRound::CanBePointedAt(const JostleblocksCar& car) const {
  auto isCovered = [&](auto& other) { return car.IsOtherCarBelow(*other); };
  return car.IsDriving && car.Tile->Letter() == Target() && std::ranges::none_of(_cars, isCovered);
}

// Taps

void JostleblocksRound::OnCarTap(Car car) {
  _inactivityService->RestartTimer();
  bool isCorrect = car->Tile->Letter() == Target();
  if (!isCorrect && IsTutorial()) {
    car->SetTileAnimTrigger("WA");
    // In the tutorial a wrong car still reacts, but while the explanation is running the tap is
    // neither reported nor allowed to cut it off.
    if (IsPending(_wrongAnswerFeedbackPromise)) return;
  }

  using Submit = LearningEvents::SubmitEvent::EventType;
  // Must come before OnWrongTap, which overwrites the feedback promise: after that the old
  // voice-over could no longer be cancelled.
  CancelVoiceOvers();
  _analyticsService->Submit(isCorrect, IsTutorial() ? Submit::Hint : Submit::Normal, car->Tile->Letter(), Target());
  isCorrect ? OnCorrectTap(car) : OnWrongTap(car);
}

void JostleblocksRound::OnCorrectTap(Car car) {
  car->OnCorrectTap(_roundData->SayLetterOnTap);
  _arena->Crane->CollectCar(car);
  _analyticsService->EndQuestion();
  // Each right tap closes a question and opens the next, except the last one, which has no car
  // left to ask for.
  if (++_collectedCars == TargetsPerRound) return EndTaps();
  _analyticsService->StartQuestion();
}

void JostleblocksRound::OnWrongTap(Car car) {
  _inactivityService->CancelTimer();
  // Added before the feedback is chosen, since GiveSlipFeedback goes by the number of slips.
  // Tutorial mistakes are not kept, so they cost no score.
  if (!IsTutorial()) _slips.push_back({car->Tile->Letter()});
  _wrongAnswerFeedbackPromise = IsTutorial() ? GiveTutorialFeedback() : GiveSlipFeedback(car);
  _wrongAnswerFeedbackPromise->Then(this, [this] { _inactivityService->RestartTimer(); });
}

void JostleblocksRound::EndTaps() {
  _inactivityService->CancelTimer();
  for (auto& car : _cars) {
    car->AllowInteractions = false;
    car->OnTapped.Remove({this, &Round::OnCarTap});
  }
  Nibbet().OnTapped.Remove({this, &Round::OnTapNibbet});
  Nibbet().AllowInteractions = false;
  // Resolved last, when no car or robot can be tapped any more, because this lets the outro begin.
  _roundGameplay->Resolve();
}

// The robot has restarted the idle timer already.
void JostleblocksRound::OnTapNibbet() { RepeatInstructions(); }

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
