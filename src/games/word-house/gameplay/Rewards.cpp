#include "games/word-house/gameplay/QuillfinchGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

using Base = QuillfinchGameplayControllerBase;

using CuckooMove = CuckooAnimationNames;

// A card for the tree

Routine Base::RoundEndCardEarned(Ref<QuillfinchTile> targetTile) {
  HouseView().SetTrigger(BirdHouseAnimationNames::DoorsOpenTrigger);
  co_yield Say(Sfx().DoorOpen);
  targetTile->Reset();
  co_yield 0s;

  Cuckoo().SetTrigger(CuckooMove::OpenTrigger);
  targetTile->SetTrigger(TileTrigger::ToCuckoo);
  co_yield Say(Sfx().CuckooClock);
  co_yield Say(Narrator().ThatsRight);
  PlaySound(Sfx().SingleYay);
  co_yield 0.25s;
  co_yield Cuckoo().UntilTag("CuckoAudioReady");
  co_yield CuckooTakes(targetTile, "TileAttach");
  co_yield 1.5s;
  co_yield AdmireCard(targetTile);

  ResetTilesLookAt();
  targetTile->DestroyAnimalLetters();
  if (Round().IsTutorialRound()) Run(EarnedWordAudioRoutine());
  co_yield FlyToNest(targetTile);

  if (Round().IsTutorialRound()) {
    co_yield 2s;
    DiscardTilesInUse();
    co_yield Say(Narrator().FillInAllTheNestsBeforeTimesUpToWinTheGame);
  } else {
    DiscardTilesInUse();
    co_yield Say(Narrator().YouveEarnedThisWord);
    co_yield Say(Congratulation());
  }
  KeepInNest(targetTile);
}

Routine Base::CorrectAnswerBonusSequence() {
  AddFailedMaterial(CurrentRoundMaterial);
  auto card = ActiveTiles.at(0);
  std::erase(ActiveTiles, card);
  HouseView().SetTrigger(BirdHouseAnimationNames::DoorsOpenTrigger);
  co_yield Say(Sfx().DoorOpen);

  Cuckoo().SetTrigger(CuckooMove::OpenTrigger);
  card->SetTrigger(TileTrigger::ToCuckoo);
  co_yield Say(Sfx().CuckooClock);
  co_yield 0.25s;
  co_yield CuckooTakes(card, Cuckoo().GetCuckooAnimString(CuckooMove::TileAttachTag));
  co_yield 2.5s;

  co_yield FlyToNest(card);
  co_yield 1.25s;
  co_yield Say(Narrator().FillAllTheNestsWithWordsYouMake);
  KeepInNest(card);
  DiscardTilesInUse();
}

Routine Base::CuckooTakes(Ref<QuillfinchTile> card, std::string attachTag) {
  PlaySound(Sfx().CuckooSpring);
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
  LookAtTweeble(1s);
  co_yield Say(TweebleWord());

  if (flips) {
    Cuckoo().SetTrigger(CuckooMove::FlipTileTrigger);
    card->SetTrigger(TileTrigger::CuckooFlip);
    PlayDelayedSound(Sfx().TileFlip, 0.5s);
    co_yield 1s;
  }
  if (Round().CurrentRoundIndex() == 0)
    co_yield Say(Narrator().TheBirdsGotTheWord);
  else if (!flips)
    co_yield 0.75s;

  Tweeble().SetBool(TweebleMove::SpeakingFlag, true);
  LookAtTweeble(2s);
  co_yield Say(GetTweeblePunctuatingAudio());
  Tweeble().SetBool(TweebleMove::SpeakingFlag, false);
  Tweeble().SetBool(TweebleMove::OpenFlag, false);

  if (flips) {
    Cuckoo().SetTrigger(CuckooMove::FlipTileResetTrigger);
    card->SetTrigger(TileTrigger::CuckooReturn);
    PlayDelayedSound(Sfx().TileFlip, 1.25s);
  }
  card->ResetFace();
  std::erase(ActiveTiles, card);
  co_yield flips ? 1.5s : 0.5s;
}

Routine Base::FlyToNest(Ref<QuillfinchTile> card) {
  ShowTree();
  HouseView().SetTrigger(BirdHouseAnimationNames::DoorsCloseTrigger);
  Mount(Cuckoo().MyTransform(), Tree().GetTransform());
  Cuckoo().SetDropTileTrigger(Tree().GetNumberOfCards());
  PlayDelayedSound(Sfx().BirdSwoop, 0.15s);
  co_yield Cuckoo().UntilTag(CuckooMove::DropTileTag);

  Mount(card->Owner(), Tree().GetCurrentNestTransform());
  card->Owner().SetLocalAngles({0, 180, 0});
  WorldController->SetScoreCameraPushedIn(true);
  card->SetTrigger(GetDropTileTriggerFromInt(Tree().GetNumberOfCards()));
  card->SetTrigger(TileTrigger::DropIn);
  PlayDelayedSound(Sfx().TileLand, 0.65s);
}

Routine Base::EarnedWordAudioRoutine() {
  co_yield Say(Narrator().YouveEarnedAWordForYourTree);
  PlaySound(Congratulation());
}

void Base::ShowTree() {
  WorldController->SetScoreCardSceneActive(true);
  Tree().MakeAllNestTilesIdle();
}

void Base::KeepInNest(Ref<QuillfinchTile> card) {
  Cuckoo().Reset();
  WorldController->ResetCuckooPosition();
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
  co_yield Say(Sfx().CaTransition);
  co_yield Say(Narrator().YouFilledInAllTheNests);
  co_yield Say(Narrator().AndWonTheGame);
  PlaySound(Sfx().GroupYay);
  Tree().MakeAllNestTilesCelebrate();
  co_yield 0.5s;
  co_yield Say(Congratulation());
}

Routine Base::CountTheWords() {
  int cards = Tree().GetNumberOfCards();
  co_yield Say(cards > 0 ? Format(Narrator().XWordsFormat, cards, cards == 1 ? "" : "s") : Narrator().NoWords);
  co_yield Say(Narrator().GoodTry);
  co_yield Say(Narrator().ButYouDidntWinThisTime);
  Tree().MakeAllNestTilesDisappointed();
  co_yield Say(cards > 1 ? Sfx().GroupFail : Sfx().SingleFail);
  co_yield Say(Narrator().KeepPracticingYoullGetBetter);
  Tree().MakeAllNestTilesGiggle();
  co_yield Say(cards > 1 ? Sfx().GroupGiggle : Sfx().SingleLaugh);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
