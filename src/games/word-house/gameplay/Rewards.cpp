#include "games/word-house/gameplay/QuillfinchGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

using Base = QuillfinchGameplayControllerBase;

using CuckooMove = CuckooAnimationNames;

// A card for the tree

Routine Base::RoundEndCardEarned(Ref<QuillfinchTile> targetTile) {
  HouseView().SetTrigger(BirdHouseAnimationNames::DoorsOpenTrigger);
  co_yield _stage->Say(Sfx().DoorOpen);
  targetTile->Reset();
  co_yield 0s;

  Cuckoo().SetTrigger(CuckooMove::OpenTrigger);
  targetTile->SetTrigger(TileTrigger::ToCuckoo);
  co_yield _stage->Say(Sfx().CuckooClock);
  co_yield _stage->Say(Narrator().ThatsRight);
  _stage->PlaySound(Sfx().SingleYay);
  co_yield 0.25s;
  co_yield Cuckoo().UntilTag("CuckoAudioReady");
  co_yield CuckooTakes(targetTile, "TileAttach");
  co_yield 1.5s;
  co_yield AdmireCard(targetTile);

  _tiles->ResetTilesLookAt();
  targetTile->DestroyAnimalLetters();
  if (Round().IsTutorialRound()) _stage->Run(EarnedWordAudioRoutine());
  co_yield FlyToNest(targetTile);

  if (Round().IsTutorialRound()) {
    co_yield 2s;
    _tiles->DiscardTilesInUse();
    co_yield _stage->Say(Narrator().FillInAllTheNestsBeforeTimesUpToWinTheGame);
  } else {
    _tiles->DiscardTilesInUse();
    co_yield _stage->Say(Narrator().YouveEarnedThisWord);
    co_yield _stage->Say(_stage->Congratulation());
  }
  KeepInNest(targetTile);
}

Routine Base::CorrectAnswerBonusSequence() {
  _tiles->AddFailedMaterial();
  auto card = _tiles->ActiveTiles.at(0);
  std::erase(_tiles->ActiveTiles, card);
  HouseView().SetTrigger(BirdHouseAnimationNames::DoorsOpenTrigger);
  co_yield _stage->Say(Sfx().DoorOpen);

  Cuckoo().SetTrigger(CuckooMove::OpenTrigger);
  card->SetTrigger(TileTrigger::ToCuckoo);
  co_yield _stage->Say(Sfx().CuckooClock);
  co_yield 0.25s;
  co_yield CuckooTakes(card, Cuckoo().GetCuckooAnimString(CuckooMove::TileAttachTag));
  co_yield 2.5s;

  co_yield FlyToNest(card);
  co_yield 1.25s;
  co_yield _stage->Say(Narrator().FillAllTheNestsWithWordsYouMake);
  KeepInNest(card);
  _tiles->DiscardTilesInUse();
}

Routine Base::CuckooTakes(Ref<QuillfinchTile> card, std::string attachTag) {
  _stage->PlaySound(Sfx().CuckooSpring);
  card->SetTrigger(TileTrigger::JumpToCuckoo);
  Cuckoo().SetTrigger(CuckooMove::SpringOutTrigger);
  co_yield Cuckoo().UntilTag(attachTag);
  Mount(card->Owner(), Cuckoo().TileParentSceneObject());
  Cuckoo().SetTrigger(CuckooMove::SpringOutFinishTrigger);
}

// In the early modules the cuckoo flips the card to its animal letters and back.
Routine Base::AdmireCard(Ref<QuillfinchTile> card) {
  bool flips = Settings->ShowsAnimalLetters();
  Tweeble().SetBool(TweebleMove::OpenFlag, true);
  _tiles->LookAtTweeble(1s);
  co_yield _stage->Say(_stage->TweebleWord());

  if (flips) {
    Cuckoo().SetTrigger(CuckooMove::FlipTileTrigger);
    card->SetTrigger(TileTrigger::CuckooFlip);
    _stage->PlayDelayedSound(Sfx().TileFlip, 0.5s);
    co_yield 1s;
  }
  if (Round().CurrentRoundIndex() == 0)
    co_yield _stage->Say(Narrator().TheBirdsGotTheWord);
  else if (!flips)
    co_yield 0.75s;

  Tweeble().SetBool(TweebleMove::SpeakingFlag, true);
  _tiles->LookAtTweeble(2s);
  co_yield _stage->Say(_stage->GetTweeblePunctuatingAudio());
  Tweeble().SetBool(TweebleMove::SpeakingFlag, false);
  Tweeble().SetBool(TweebleMove::OpenFlag, false);

  if (flips) {
    Cuckoo().SetTrigger(CuckooMove::FlipTileResetTrigger);
    card->SetTrigger(TileTrigger::CuckooReturn);
    _stage->PlayDelayedSound(Sfx().TileFlip, 1.25s);
  }
  card->ResetFace();
  std::erase(_tiles->ActiveTiles, card);
  co_yield flips ? 1.5s : 0.5s;
}

Routine Base::FlyToNest(Ref<QuillfinchTile> card) {
  ShowTree();
  HouseView().SetTrigger(BirdHouseAnimationNames::DoorsCloseTrigger);
  Mount(Cuckoo().MyTransform(), Tree().GetTransform());
  Cuckoo().SetDropTileTrigger(Tree().GetNumberOfCards());
  _stage->PlayDelayedSound(Sfx().BirdSwoop, 0.15s);
  co_yield Cuckoo().UntilTag(CuckooMove::DropTileTag);

  Mount(card->Owner(), Tree().GetCurrentNestTransform());
  card->Owner().SetLocalAngles({0, 180, 0});
  _worldController->SetScoreCameraPushedIn(true);
  card->SetTrigger(GetDropTileTriggerFromInt(Tree().GetNumberOfCards()));
  card->SetTrigger(TileTrigger::DropIn);
  _stage->PlayDelayedSound(Sfx().TileLand, 0.65s);
}

Routine Base::EarnedWordAudioRoutine() {
  co_yield _stage->Say(Narrator().YouveEarnedAWordForYourTree);
  _stage->PlaySound(_stage->Congratulation());
}

void Base::ShowTree() {
  _worldController->SetScoreCardSceneActive(true);
  Tree().MakeAllNestTilesIdle();
}

void Base::KeepInNest(Ref<QuillfinchTile> card) {
  Cuckoo().Reset();
  _worldController->ResetCuckooPosition();
  Tree().AddNewCard();
  Tree().AddTileReferenceToList(card);
}

// The end of the level, which is complete whether it was won or not

Routine Base::LevelOutroSequence(bool isSuccess) {
  ShowTree();
  co_yield isSuccess ? CelebrateFullTree() : CountTheWords();
  GameEnd(GameEndType::Complete);
}

Routine Base::CelebrateFullTree() {
  co_yield _stage->Say(Sfx().CaTransition);
  co_yield _stage->Say(Narrator().YouFilledInAllTheNests);
  co_yield _stage->Say(Narrator().AndWonTheGame);
  _stage->PlaySound(Sfx().GroupYay);
  Tree().MakeAllNestTilesCelebrate();
  co_yield 0.5s;
  co_yield _stage->Say(_stage->Congratulation());
}

Routine Base::CountTheWords() {
  int cards = Tree().GetNumberOfCards();
  co_yield _stage->Say(cards > 0 ? Format(Narrator().XWordsFormat, cards, cards == 1 ? "" : "s") : Narrator().NoWords);
  co_yield _stage->Say(Narrator().GoodTry);
  co_yield _stage->Say(Narrator().ButYouDidntWinThisTime);
  Tree().MakeAllNestTilesDisappointed();
  co_yield _stage->Say(cards > 1 ? Sfx().GroupFail : Sfx().SingleFail);
  co_yield _stage->Say(Narrator().KeepPracticingYoullGetBetter);
  Tree().MakeAllNestTilesGiggle();
  co_yield _stage->Say(cards > 1 ? Sfx().GroupGiggle : Sfx().SingleLaugh);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
