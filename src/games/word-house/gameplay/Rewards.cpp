/*
 * Plays the scenes that follow an answer, as routines that wait for voices, seconds and animation
 * tags. The cuckoo carries an earned card to a nest, and only then does KeepInNest add it to the
 * tree, because the flight reads the number of cards to choose the drop. Tiles still in the
 * ActiveTiles of RoundTiles are destroyed when a scene discards them, so a card that is to live on
 * in the tree has to leave that list first. BringBonusCard has to come before EarnBonusCard, which
 * takes its card from the front of the list.
 */
#include "games/word-house/gameplay/Rewards.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

using CuckooMove = CuckooAnimationNames;
using TweebleMove = ChickadeeAnimationNames;

void Rewards::Describe(Description<Rewards>& d) {
  d.Mark(Injects<&Rewards::_world, &Rewards::_round, &Rewards::_tiles, &Rewards::_stage>());
}

void Rewards::Setup() {
  int nests = _stage->Settings->TotalAmountOfNests;
  Tree().DisableUnusedNests(nests);
  Tree().UpdateScoreTreeTexture(nests);
}

// The card of the word

Routine Rewards::BlendInto(Ref<QuillfinchTile> card) {
  co_yield _world->BirdHouse->BlendAloud();
  // From here to the sound there is no wait, so the card appears and the letters vanish together,
  // behind the effect.
  card->Owner().SetActive(true);
  _tiles->HideElkoninBoxTiles();
  HouseView().PlayTileMorphVFX();
  _stage->PlaySound(Sfx().Poof);
  co_yield 1.1s;

  card->SetBool(TileBool::Celebrate, true);
  _stage->PlayDelayedSound(Sfx().TileDance, 0.35s);
  co_yield _stage->Say(_stage->ForWord(_stage->Settings->TileKeys.WordFormat));
  co_yield 0.75s;
  card->SetBool(TileBool::Celebrate, false);
}

Routine Rewards::Earn(Ref<QuillfinchTile> card) {
  HouseView().SetTrigger(BirdHouseAnimationNames::DoorsOpenTrigger);
  co_yield _stage->Say(Sfx().DoorOpen);
  card->Reset();
  co_yield 0s;

  Cuckoo().SetTrigger(CuckooMove::OpenTrigger);
  card->SetTrigger(TileTrigger::ToCuckoo);
  co_yield _stage->Say(Sfx().CuckooClock);
  co_yield _stage->Say(Narrator().ThatsRight);
  _stage->PlaySound(Sfx().SingleYay);
  co_yield 0.25s;
  co_yield Cuckoo().UntilTag("CuckoAudioReady");
  co_yield CuckooTakes(card, "TileAttach");
  co_yield 1.5s;
  co_yield AdmireCard(card);

  _tiles->ResetTilesLookAt();
  card->DestroyAnimalLetters();
  bool isTutorial = _round->IsTutorialRound();
  // Run does not wait: in the tutorial this voice accompanies the flight, while in other rounds
  // the praise comes after the landing.
  if (isTutorial) _stage->Run(EarnedWordAudioRoutine());
  co_yield FlyToNest(card);

  // Nothing waits for the voice started above, so this pause is what keeps the next line apart
  // from it.
  if (isTutorial) co_yield 2s;
  // The earned card is spared, since AdmireCard has taken it out of ActiveTiles.
  _tiles->DiscardTilesInUse();
  if (isTutorial) {
    co_yield _stage->Say(Narrator().FillInAllTheNestsBeforeTimesUpToWinTheGame);
  } else {
    co_yield _stage->Say(Narrator().YouveEarnedThisWord);
    co_yield _stage->Say(_stage->Congratulation());
  }
  KeepInNest(card);
}

Routine Rewards::PutAside(Ref<QuillfinchTile> card) {
  co_yield _stage->Say(Narrator().ThatsItAlt);
  HouseView().SetBool(BirdHouseAnimationNames::HatchOpenFlag, true);
  card->SetTrigger(TileTrigger::LargeWA);
  _tiles->ResetTilesLookAt();
  if (!_round->IsReadGame()) co_yield 0.75s;

  // UnusedTiles leaves out tiles without a HomeSlot, so it can be dereferenced here.
  for (auto& tile : _tiles->UnusedTiles()) tile->SetTrigger(GetUnusedHopTriggerFromInt(*tile->HomeSlot));
  _stage->PlayDelayedSound(Sfx().BinHop, 0.5s);
  _stage->PlayDelayedSound(Sfx().BinLand, 1.25s);
  co_yield _stage->Say(_round->IsReadGame() ? Narrator().LetsTryThisWordAgainLater
                                            : Narrator().LetsPracticeThatWordAgainLater);

  Tweeble().SetTrigger(TweebleMove::TapClosedTrigger);
  _tiles->LookAtTweeble(1.5s);
  co_yield _stage->Say(_stage->GetTweebleEncouragementAudio());
  co_yield 0.25s;
  HouseView().SetBool(BirdHouseAnimationNames::HatchOpenFlag, false);
  _tiles->DiscardTilesInUse();
}

// The bonus card

Routine Rewards::BringBonusCard() {
  co_yield 0.5s;
  HouseView().SetBool(BirdHouseAnimationNames::HatchOpenFlag, true);
  co_yield 0.5s;
  auto seat = _world->BirdHouse->GetWordTileSnapTransform(1);
  auto card = _tiles->MakeTile("", TileSize::Bonus, seat, seat->Position(), {.IsBonusCard = true});
  card->SetIsDraggableEnabled(false);
  card->InputBlocked = true;
  card->SetTrigger(TileTrigger::HopOutBonus);
  // EarnBonusCard looks for the card at index 0, so no other tile may stand before it.
  _tiles->ActiveTiles.push_back(card);
  co_yield 0.25s;

  HouseView().SetBool(BirdHouseAnimationNames::HatchOpenFlag, false);
  co_yield _stage->Say(Narrator().YouveEarnedABonusWord);
  Tweeble().SetTrigger(TweebleMove::TapClosedTrigger);
  co_yield _stage->Say(_stage->Settings->TweebleKeys.Bonus);
  co_yield 0.5s;
}

Routine Rewards::EarnBonusCard() {
  // Queues the colour of this round, to be used again once the rounds outnumber the colours.
  _tiles->AddFailedMaterial();
  auto card = _tiles->ActiveTiles.at(0);
  // Out of the list before the tiles are discarded at the end, or the card in the nest would be
  // destroyed with them.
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

// Its way to the tree

Routine Rewards::CuckooTakes(Ref<QuillfinchTile> card, std::string attachTag) {
  _stage->PlaySound(Sfx().CuckooSpring);
  card->SetTrigger(TileTrigger::JumpToCuckoo);
  Cuckoo().SetTrigger(CuckooMove::SpringOutTrigger);
  co_yield Cuckoo().UntilTag(attachTag);
  // Only at the tag does the card become a child of the cuckoo; from then on it moves with the
  // bird, also on the flight to the tree.
  Mount(card->Owner(), Cuckoo().TileParentSceneObject());
  Cuckoo().SetTrigger(CuckooMove::SpringOutFinishTrigger);
}

// In the early modules the cuckoo flips the card to its animal letters and back.
Routine Rewards::AdmireCard(Ref<QuillfinchTile> card) {
  bool flips = _stage->Settings->ShowsAnimalLetters();
  Tweeble().SetBool(TweebleMove::OpenFlag, true);
  _tiles->LookAtTweeble(1s);
  co_yield _stage->Say(_stage->TweebleWord());

  if (flips) {
    Cuckoo().SetTrigger(CuckooMove::FlipTileTrigger);
    card->SetTrigger(TileTrigger::CuckooFlip);
    _stage->PlayDelayedSound(Sfx().TileFlip, 0.5s);
    co_yield 1s;
  }
  // The first round fills the gap with a line. Later rounds have had one second from the flip, or
  // wait 0.75 seconds here if there was none.
  if (_round->CurrentRoundIndex() == 0)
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
  // Once out of the list the card is no longer reached by ResetTilesLookAt, so its own face is
  // reset here.
  card->ResetFace();
  std::erase(_tiles->ActiveTiles, card);
  co_yield flips ? 1.5s : 0.5s;
}

Routine Rewards::FlyToNest(Ref<QuillfinchTile> card) {
  ShowTree();
  HouseView().SetTrigger(BirdHouseAnimationNames::DoorsCloseTrigger);
  Mount(Cuckoo().MyTransform(), Tree().GetTransform());
  // The number does not yet count this card: with two in the tree it is 2, which picks the drop
  // for the third.
  Cuckoo().SetDropTileTrigger(Tree().GetNumberOfCards());
  _stage->PlayDelayedSound(Sfx().BirdSwoop, 0.15s);
  co_yield Cuckoo().UntilTag(CuckooMove::DropTileTag);

  // Moves the card from the cuckoo to the nest, so it stays behind when KeepInNest sends the bird
  // back.
  Mount(card->Owner(), Tree().GetCurrentNestTransform());
  card->Owner().SetLocalAngles({0, 180, 0});
  _world->SetScoreCameraPushedIn(true);
  card->SetTrigger(GetDropTileTriggerFromInt(Tree().GetNumberOfCards()));
  card->SetTrigger(TileTrigger::DropIn);
  _stage->PlayDelayedSound(Sfx().TileLand, 0.65s);
}

Routine Rewards::EarnedWordAudioRoutine() {
  co_yield _stage->Say(Narrator().YouveEarnedAWordForYourTree);
  _stage->PlaySound(_stage->Congratulation());
}

void Rewards::ShowTree() {
  _world->SetScoreCardSceneActive(true);
  Tree().MakeAllNestTilesIdle();
}

void Rewards::KeepInNest(Ref<QuillfinchTile> card) {
  Cuckoo().Reset();
  _world->ResetCuckooPosition();
  Tree().AddNewCard();
  Tree().AddTileReferenceToList(card);
}

// The end of the level

Routine Rewards::EndLevel() {
  ShowTree();
  co_yield IsTreeFull() ? CelebrateFullTree() : CountTheWords();
}

Routine Rewards::CelebrateFullTree() {
  co_yield _stage->Say(Sfx().CaTransition);
  co_yield _stage->Say(Narrator().YouFilledInAllTheNests);
  co_yield _stage->Say(Narrator().AndWonTheGame);
  _stage->PlaySound(Sfx().GroupYay);
  Tree().MakeAllNestTilesCelebrate();
  co_yield 0.5s;
  co_yield _stage->Say(_stage->Congratulation());
}

Routine Rewards::CountTheWords() {
  int cards = Tree().GetNumberOfCards();
  // An empty tree has a line of its own. Otherwise the count and a plural ending fill the key: 1
  // with an empty ending, 3 with "s".
  co_yield _stage->Say(cards > 0 ? Format(Narrator().XWordsFormat, cards, cards == 1 ? "" : "s") : Narrator().NoWords);
  co_yield _stage->Say(Narrator().GoodTry);
  co_yield _stage->Say(Narrator().ButYouDidntWinThisTime);
  Tree().MakeAllNestTilesDisappointed();
  // Zero and one card both take the single sound, here and for the laugh below.
  co_yield _stage->Say(cards > 1 ? Sfx().GroupFail : Sfx().SingleFail);
  co_yield _stage->Say(Narrator().KeepPracticingYoullGetBetter);
  Tree().MakeAllNestTilesGiggle();
  co_yield _stage->Say(cards > 1 ? Sfx().GroupGiggle : Sfx().SingleLaugh);
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
