#include "games/word-house/gameplay/QuillfinchGameplayControllerBase.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay {

using Base = QuillfinchGameplayControllerBase;

// Wrong

Routine Base::CommonWASequence() {
  co_yield 0.5s;
  IncrementWALevel();
  ScoreService->AddWrongAttempt();
  ScoreService->AddAnswered({House().GetCombinedTileString()});
  if (!Round().IsReadGame()) WorldController->SliderUsedAtLeastOnce = false;
  bool almostRight = IsAlmostRight();

  co_yield House().RecitePhonemes(/*elongated=*/true);
  co_yield 0.5s;
  Tweeble().SetTrigger(TweebleMove::NuhUhTrigger);
  LookAtTweeble(1s);
  co_yield Say(Settings->TweebleKeys.Uhhunh);
  PlaySound(Sfx().Wrong);
  co_yield 1.2s;
  PlaySound(Sfx().GroupAww);
  Run(MakeTilesGasp());
  co_yield 1s;

  if (House().ExitWATiles()) Run(House().OpenAndCloseHatch());
  PlayDelayedSound(Sfx().BinHop, 0.5s);
  PlayDelayedSound(Sfx().BinLand, 1.25s);
  Expect(State::None);

  if (WALevel == LastWALevel) {
    co_yield GameRoutineService->Run(WA2Sequence(almostRight), RoutineTags::WA2);
  } else {
    UnlockJustGameplayInput();
    co_yield GameRoutineService->Run(WA1Sequence(), RoutineTags::WA1);
  }
}

// A word that is built from its own letters, or that has the distractor and still two letters in their boxes.
bool Base::IsAlmostRight() const {
  if (!Round().IsBuildGame()) return false;
  auto boxes = House().GetCombinedTileStringArray();
  auto& distractors = Round().Distractors();
  if (distractors.empty() || std::ranges::count(boxes, distractors.front()) == 0) return true;

  int inPlace = 0;
  for (int box = 0; auto& letter : Round().BoxLetters()) inPlace += boxes.at(box++) == letter && !letter.empty();
  return inPlace > 1;
}

// Right

Routine Base::CorrectAnswerSequence() {
  if (WALevel > 0) AddFailedMaterial(CurrentRoundMaterial);
  ScoreService->AddAnswered({House().GetCombinedTileString()});
  co_yield 0.5s;

  if (Round().IsBonusRound()) {
    co_yield CorrectAnswerBonusSequence();
  } else {
    auto wordTile = CreateBlendedWordTile();
    for (auto& tile : UnusedTiles()) {
      tile->KillIdleBreaks();
      tile->LookAtTarget(wordTile->CenterTransform());
    }
    if (!Round().IsReadGame()) co_yield BlendingSequence(wordTile);
    for (auto& tile : UnusedTiles()) tile->SetTrigger(GetHopAwayTriggerFromInt(*tile->HomeSlot));
    co_yield WALevel == 0 ? RoundEndCardEarned(wordTile) : RoundEndCardNotEarned(wordTile);
  }

  _reporter->RoundEnded(WALevel);
  ScoreService->PopulateEndActivityRoundData();
  TryStartNextRound();
}

Routine Base::BlendAloud() {
  return Settings->BlendsSoundBySound() ? House().LongSoundBlending() : House().ShortSoundBlending();
}

Routine Base::BlendingSequence(Ref<QuillfinchTile> correctTile) {
  co_yield BlendAloud();
  correctTile->Owner().SetActive(true);
  HideElkoninBoxTiles();
  HouseView().PlayTileMorphVFX();
  PlaySound(Sfx().Poof);
  co_yield 1.1s;

  correctTile->SetBool(TileBool::Celebrate, true);
  PlayDelayedSound(Sfx().TileDance, 0.35s);
  co_yield Say(ForWord(Settings->TileKeys.WordFormat));
  co_yield 0.75s;
  correctTile->SetBool(TileBool::Celebrate, false);
  SendSliderHome();
}

Routine Base::RoundEndCardNotEarned(Ref<QuillfinchTile> targetTile) {
  co_yield Say(Narrator().ThatsItAlt);
  HouseView().SetBool(BirdHouseAnimationNames::HatchOpenFlag, true);
  targetTile->SetTrigger(TileTrigger::LargeWA);
  ResetTilesLookAt();
  if (!Round().IsReadGame()) co_yield 0.75s;

  for (auto& tile : UnusedTiles()) tile->SetTrigger(GetUnusedHopTriggerFromInt(*tile->HomeSlot));
  PlayDelayedSound(Sfx().BinHop, 0.5s);
  PlayDelayedSound(Sfx().BinLand, 1.25s);
  co_yield Say(Round().IsReadGame() ? Narrator().LetsTryThisWordAgainLater : Narrator().LetsPracticeThatWordAgainLater);

  Tweeble().SetTrigger(TweebleMove::TapClosedTrigger);
  LookAtTweeble(1.5s);
  co_yield Say(GetTweebleEncouragementAudio());
  co_yield 0.25s;
  HouseView().SetBool(BirdHouseAnimationNames::HatchOpenFlag, false);
  DiscardTilesInUse();
}

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Gameplay
