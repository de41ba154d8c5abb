#include "games/boombox/cards/SoundSheetController.h"

#include "games/boombox/world/CameraController.h"
#include "games/boombox/world/GameWorldController.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Bassbangle::inline Cards {

using enum SoundRoundTriggers;

constexpr auto SpeakersTag = "MBR_SoundSheetSpeakers";

void SoundSheetController::Describe(Description<SoundSheetController>& d) {
  using Self = SoundSheetController;
  d.Bases<Controller>().Mark(Injects<&Self::_gameRoutineService, &Self::_world, &Self::_stage>());
}

Creature SoundSheetController::Hopper() const { return _world->SoundSheetVoxlings().front(); }

void SoundSheetController::ResetTransform() {
  auto sheet = View()->MyTransform;
  sheet->SetLocalPosition(Vector3(0));
  sheet->SetLocalRotation(NoRotation);
  sheet->SetActive(false);
}

// Cards

int SoundSheetController::EarnWordCard(const std::string& word) {
  return View()->EarnWordCard(word, _world->WordCard().GetTexture(word));
}

bool SoundSheetController::HasCard(int index) const {
  return index < View()->GetNumberOfSlots() && !View()->SoundSheetCardWords()[index].empty();
}

std::string SoundSheetController::SoundOfCard(int index) const {
  auto& keys = _stage->Settings->CardSfxKeys;
  auto& word = View()->SoundSheetCardWords()[index];
  if (word != BonusWord) return keys.CardSfxFormat + word;
  return Format(keys.BonusSfxFormat, MathUtilities::GetRandom(1, std::max(keys.TotalBonusSfx, 0) + 1));
}

Routine SoundSheetController::JumpOnCard(int index) {
  Tweens::Jump(Hopper()->Transform(), View()->SoundSheetCardTransforms()[index]->Position(), 0.02f, 0.5s);
  co_yield 0.5s;
  PushCard(index);
}

void SoundSheetController::PushCard(int index) {
  _gameRoutineService->KillAll(SpeakersTag);
  View()->SetSpeakers(true);
  _gameRoutineService->Run(DisableSpeakers(0.33s), SpeakersTag);
  View()->SoundSheetCardTransforms()[index]->Get<Animator>()->SetTrigger("Push");
}

Routine SoundSheetController::DisableSpeakers(Duration delay) {
  co_yield delay;
  View()->SetSpeakers(false);
}

// The stage

void SoundSheetController::SetShown(bool isShown) {
  using enum CameraController::Position;
  if (isShown) _world->WordCard().Reset();
  View()->MyTransform->SetActive(isShown);
  _world->ScoreCardScene->SetActive(isShown);
  _world->GetMainCamera()->Owner().Get<CameraController>()->SetPosition(isShown ? Card : Default);
  PlaceVoxling(0, isShown);
}

void SoundSheetController::PlaceVoxling(int index, bool isShown) {
  auto voxling = _world->SoundSheetVoxlings()[index];
  auto spot = _world->SoundSheetVoxlingSpawnLocation[index];
  voxling->SetActive(isShown);
  voxling->SetRootPosition(spot->Position());
  voxling->Transform()->SetRotation(spot->Rotation());
}

void SoundSheetController::ShowDancers() {
  auto& voxlings = _world->SoundSheetVoxlings();
  for (int i = 1; i < std::ssize(voxlings); ++i) {
    PlaceVoxling(i, true);
    voxlings[i]->SetSoundRoundTrigger(SoundRoundIdleTrigger);
    voxlings[i]->PlayReset();
  }
}

Routine SoundSheetController::SoundRoundVoxlingActions() {
  auto voxlings = _world->SoundSheetVoxlings();
  for (int i = 1; i < std::ssize(voxlings); ++i) {
    voxlings[i]->SetSoundRoundTrigger(i % 2 == 1 ? SoundRoundLittleDanceTrigger : SoundRoundIdleTrigger);
    co_yield 0.08s;
  }
}

// The end of the level

Routine SoundSheetController::SoundRoundSequence() {
  SetShown(true);
  bool hasWon = View()->WordsEarned() >= _stage->Settings->CardPassThreshold;
  if (hasWon) {
    ShowDancers();
    Hopper()->SetSoundRoundTrigger(SoundRoundIdleTrigger);
  }
  co_yield 1s;
  co_yield hasWon ? Win() : Console();
  Hopper()->SetSoundRoundTrigger(SoundRoundIdleTrigger);
  co_yield 1s;
}

Routine SoundSheetController::Win() {
  co_yield _stage->Say(Lines().YouFilledInAllTheCards, 2s);
  _gameRoutineService->Run(SoundRoundVoxlingActions(), DancersTag);
  co_yield _stage->Say(Lines().AndWonTheGame, 1.75s);
  _stage->PlaySound(_stage->Sfx().WinVoxlings);
  co_yield 1s;
  Hopper()->SetSoundRoundTrigger(SoundRoundLittleDanceTrigger);
  if (!Lines().Congrats.empty()) co_yield _stage->Say(CollectionUtilities::RandomElement(Lines().Congrats), 2s);
  _stage->PlaySound(Lines().HitIt);
  co_yield 0.5s;
  Hopper()->SetSoundRoundTrigger(SoundRoundIdleTrigger);
  co_yield PlayAllCards();
  co_yield 2s;
}

Routine SoundSheetController::PlayAllCards() {
  auto hopper = Hopper()->Transform();
  auto ahead = hopper->Rotation();
  int turnIndex = View()->GetNumberOfSlots() == 5 ? 2 : 3;
  for (int i = 0; i < View()->WordsEarned() && HasCard(i); ++i) {
    Hopper()->SetSoundRoundTrigger(SoundRoundHappyJumpTrigger);
    co_yield 0.3s;
    auto fromCard = hopper->Position() - View()->SoundSheetCardTransforms()[i]->Position();
    if (i == turnIndex) Tweens::Turn(hopper, LookRotation(fromCard, {0, 1, 0}), 0.2s);
    co_yield JumpOnCard(i);
    Tweens::Turn(hopper, ahead, 0.25s);
    _stage->PlaySound(SoundOfCard(i));
  }
}

Routine SoundSheetController::Console() {
  int cards = View()->WordsEarned();
  co_yield _stage->Say(Format(Lines().XCards, cards, cards == 1 ? "" : "s"), 1.5s);
  co_yield _stage->Say(Lines().GoodTry, 1s);
  co_yield _stage->Say(Lines().ButYouDidntWinThisTime, 2s);
  co_yield _stage->Say(Lines().KeepPracticingYoullGetBetter, 2s);
}

// What the sheet is for

Routine SoundSheetController::VisitFirstCard() {
  Hopper()->SetAnimatorTrigger("Tap");
  co_yield 0.3s;
  co_yield JumpOnCard(0);
}

Routine SoundSheetController::PracticeTutorialSequence() {
  SetShown(true);
  co_yield 0.75s;
  if (HasCard(0)) {
    co_yield VisitFirstCard();
    co_yield _stage->Say(SoundOfCard(0), 2s);
  }
  co_yield 1s;
  co_yield _stage->Say(Lines().FillInAllTheSlotsToPlayAllTheSoundsAndWin, 5s);
  SetShown(false);
}

Routine SoundSheetController::BonusTutorialSequence() {
  SetShown(true);
  co_yield 0.75s;
  if (HasCard(0)) {
    co_yield VisitFirstCard();
    if (View()->SoundSheetCardWords()[0] == BonusWord)
      _stage->PlaySound(SoundOfCard(0));
    else
      co_yield _stage->WaitUntilSoundDone(SoundOfCard(0));
    co_yield 2s;
  }
  co_yield _stage->Say(Lines().EarnMoreWordCardsAsYouPlayTheGame, 3s);
  co_yield _stage->Say(Lines().FillInAllTheSlotsToPlayAllTheSoundsAndWin, 5s);
  SetShown(false);
}

}  // namespace Ombrel::Keldra::Reading::Bassbangle::inline Cards
