/*
 * Speaks the round's lines and keeps the robot's sign in step with them. Each method chains its
 * lines into one promise, so that a caller can wait for the whole or cancel it. Replayed
 * instructions and wrong-tap feedback are kept in fields for CancelVoiceOvers, while the greeting
 * and the first instructions belong to the intro's sequence alone.
 */
#include "games/bumper-cars/gameplay/JostleblocksRound.h"
#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Jostleblocks {

IPromise<> JostleblocksRound::Greet() {
  if (_roundData->RoundIndex > 0) return Promise<>::Resolved();
  Nibbet().RaiseSign();
  return Say(_audioKeys->LetsPlayJostleblocks);
}

IPromise<> JostleblocksRound::GiveInstructions() {
  // A hard round that hides its letter shows it from the second slip on. In the intro there are no
  // slips yet, so there ShowLetter alone decides.
  bool needsHelp = _roundData->Difficulty == DifficultySetting::Hard && _slips.size() > 1;
  bool showsLetter = _roundData->ShowLetter || needsHelp;
  if (showsLetter) Nibbet().ShowLetter(Target());
  return _audioManager->PlayWithDelays(_audioKeys->TapAllOfTheTilesThatHaveTheLetter, "", 0s, 0.15s)
      ->Chain(this, &JostleblocksRound::SayTarget)
      ->Then(this, [this, showsLetter] {
        // The count takes the place of the letter after it has been spoken. A sign that did not
        // show the letter is left as it is.
        if (showsLetter) Nibbet().ShowRoundCount();
      });
}

IPromise<> JostleblocksRound::ReplayInstructions() {
  return _instructionPromise = ShowingRoundCountIfCancelled(GiveInstructions());
}

// It leaves the idle timer alone, whose gaps must go on growing.
IPromise<> JostleblocksRound::RepeatInstructions() {
  // A second tap on the robot lets the running sentence finish and does not start it over.
  if (IsPending(_instructionPromise)) return Promise<>::Resolved();
  CancelVoiceOvers();
  return ReplayInstructions();
}

IPromise<> JostleblocksRound::GiveSlipFeedback(Car car) {
  return car->OnWrongTap(_roundData->Difficulty)->Chain(this, [this] {
    // The slips are counted when the car's reaction is over. The first brings encouragement, the
    // second and later ones the instructions again, which on a hard round now show the letter.
    if (_slips.size() == 1) return Encourage();
    _analyticsService->Feedback("Tap_All_Of_The_Tiles_That_Have_The_Letter_" + Target(), 2);
    return ReplayInstructions();
  });
}

IPromise<> JostleblocksRound::Encourage() {
  using Line = std::pair<std::string, std::string>;
  // The pair keeps the reported name and the spoken line together.
  auto [name, key] = CollectionUtilities::RandomElement(std::array{Line("Good_Try", _audioKeys->GoodTry),
                                                                   Line("Nice_Try", _audioKeys->NiceTry),
                                                                   Line("Try_Again", _audioKeys->TryAgain)});
  // In the first round the hint about the robot comes before the encouragement, and only the hint
  // is reported.
  if (_roundData->RoundIndex == 0) return PointOutNibbet()->Chain(this, &JostleblocksRound::Say, key);
  _analyticsService->Feedback(name, 1);
  return Say(key);
}

IPromise<> JostleblocksRound::PointOutNibbet() {
  _analyticsService->Feedback("If_You_Want_To_Hear_The_Letter_Youre_Looking_For_Tap_Here", 1);
  Nibbet().PointAt();
  return Say(_audioKeys->IfYouWantToHearTheLetterYoureLookingForTapHere)->Then(this, [this] { _helpingHand->Hide(); });
}

IPromise<> JostleblocksRound::GiveTutorialFeedback() {
  _analyticsService->Feedback("The_Letter_" + Target() + "_Looks_Like_This", 1);
  Nibbet().ShowLetter(Target());
  return ShowingRoundCountIfCancelled(
      _audioManager->PlayWithDelays(_audioKeys->TheLetterXLooksLikeThis, ToLower(Target()), 0s, LinePause)
          ->Chain(this, &JostleblocksRound::Say, _audioKeys->OnlyTapTheLetterTilesThatHaveTheLetter)
          ->Chain(this, &JostleblocksRound::SayTarget)
          ->Then(_arena->Nibbet, &JostleblocksNibbet::ShowRoundCount));
}

IPromise<> JostleblocksRound::ShowingRoundCountIfCancelled(IPromise<> voiceOver) {
  // Covers the broken-off case alone. When the lines run to their end, the callers' own last step
  // takes care of the count.
  return voiceOver->Catch(this, [this](const Error&) { Nibbet().ShowRoundCount(); });
}

void JostleblocksRound::CancelVoiceOvers() {
  for (auto voiceOver : {_instructionPromise, _wrongAnswerFeedbackPromise})
    if (voiceOver) voiceOver->RequestCancel();
  // Hides the hand that PointOutNibbet may have left on the robot. In the tutorial the hand
  // belongs to UpdateTutorialHand, which would otherwise lose it in the middle of pointing.
  if (!IsTutorial()) _helpingHand->Hide();
}

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
