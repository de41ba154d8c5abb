#include "games/winter-word-house/rounds/LetterRound.h"

#include "games/winter-word-house/rounds/RoundServices.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// The intros

IPromise<> LetterRound::PlayBuildIntro() {
  SetupTiles(ElkoninBoxTrayMode::FreeForm, _birdHouseController->View()->DraggableTileParentTransforms);
  _elkoninBoxController->TweenTilesToTrayPositions(0s, 0s);  // no timeline brings in a given tile
  return PlayFrontIntro(CutScenes::RoundIntroType::Build);
}

IPromise<> LetterRound::PlayIsolateIntro() {
  SetupTiles(ElkoninBoxTrayMode::Locked, _birdHouseController->View()->DraggableTileParentTransforms);
  _birdHouseController->SetupIsolationTrayTileEntryPositions();
  auto given = CutScenes::IsolationTiles(_elkoninBoxController->Row().Count(), EmptySlot());
  return PromiseUtilities::All({PlaySkippable(TimelineKeys::RoundIntroIsolationTilesEnter, given),
                                PlayFrontIntro(CutScenes::RoundIntroType::Isolation)})
      ->Then(this, [this] { _elkoninBoxController->TweenTilesToTrayPositions(TileRepositionDuration, 0s); });
}

IPromise<> LetterRound::PlayFrontIntro(CutScenes::RoundIntroType type) {
  using enum ChickadeeSoundKeys;
  auto common =
      Data().IsTutorial()
          ? PlayCommonIntro(TimelineKeys::RoundIntroBaseTutorial, {}, {ElongatedWord, ChickadeeSoundKeys::Word})
          : PlayCommonIntro(TimelineKeys::RoundIntroBase, CutScenes::RoundIntro(type), {ChickadeeSoundKeys::Word});
  auto choices = CutScenes::FrontTiles(static_cast<int>(_draggableTiles.size()));
  return PromiseUtilities::All({common, PlaySkippable(TimelineKeys::RoundIntroFrontTilesEnter, choices)});
}

// Talking about letters

NarratorVo LetterRound::SentenceAbout(int slot, Sentence type, bool isSingle) const {
  return GetNarratorVoKeyForSlot(slot, _elkoninBoxController->Row().Count(), type, isSingle);
}

auto LetterRound::Light(int slot, bool isOn) -> Step {
  return Do([=, this] { _elkoninBoxController->ToggleTrayLightVfx(slot, isOn); });
}

auto LetterRound::SayLetter(int slot, Duration before, Duration after) -> Step {
  auto line = IsSingle(slot) ? NarratorVo::NormalLetterFormat : NarratorVo::NormalLettersFormat;
  return Say(line, ValueOf(AnswerTile(slot)), before, after);
}

auto LetterRound::SayDragTheLetter(int slot) -> Step {
  if (IsSingle(slot)) return Say(NarratorVo::DragTheLetterFormat, ValueOf(AnswerTile(slot)));
  return InTurn({Say(NarratorVo::DragTheLetters), SayLetter(slot)});
}

auto LetterRound::SoundTile(int slot, bool mayBeElongated) -> Step {
  auto tile = AnswerTile(slot);
  return InTurn({Do([tile] { tile->PlayPhonemeAnimation(PhonemeOf(tile)); }),
                 Say(mayBeElongated ? PhonemeKeyOf(tile) : PhonemeSoundKeys::Normal, tile->Model()->SoundId)});
}

auto LetterRound::SoundAllTiles(bool mayBeElongated) -> Step {
  Script script;
  for (int slot = 0; slot < _elkoninBoxController->Row().Count(); ++slot)
    script.push_back(SoundTile(slot, mayBeElongated));
  return InTurn(script);
}

auto LetterRound::IntroduceTile(int slot) -> Step {
  auto animator = AnswerTile(slot)->View()->TileAnimator;
  return InTurn({
      Do([animator] { Switch(animator, TileBool::Celebrate, true); }),
      Do([this] { RunBeside({Say(SoundEffects::CafbTileDance, "", 0.35s, 0.25s)}); }),
      SayLetter(slot, 0.1s, 0.25s),
      Do([animator] { Switch(animator, TileBool::Celebrate, false); }),
      Say(SentenceAbout(slot, Sentence::IsTheXLetter)),
      ChickadeeSays(ChickadeeSoundKeys::Word),
      Light(slot, true),
  });
}

// An idle child

IPromise<> LetterRound::RemindOfGuidedTile() {
  int slot = EmptySlot();
  if (slot < 0) return Promise<>::Resolved();
  auto line = IsSingle(slot) ? NarratorVo::DragTheLetterFormat : NarratorVo::DragTheLetters;
  _learningAnalyticsReporter->InactivityPrompt(NameOf(line));
  return Prompt({SayDragTheLetter(slot), Say(NarratorVo::Here)});
}

// Reading what the child has built

IPromise<> LetterRound::ReadWrongAnswer() {
  return _elkoninBoxController->PlayBlendingSequence(
      {.WordBlendingStyle = WordBlendingStyle::PhonemeReading, .SliderEndIndex = _elkoninBoxController->Row().Count()});
}

IPromise<> LetterRound::CelebrateWord() {
  return Run({
      Await([this] { return SoundBlendingSequence(); }),
      Do([this] { _elkoninBoxController->ToggleAllTrayLights(false); }),
      Await([this] { return _elkoninBoxController->CreateMergedTile(); }),
      Do([this] { Switch(MergedTile()->View()->TileAnimator, TileBool::Celebrate, true); }),
      Do([this] { _audioManager->Play(SoundEffects::CafbTileDance); }),
      Say(WordSoundKeys::Exclamatory, Word()),
  });
}

IPromise<> LetterRound::WafbRoundOutro() {
  UnusedTilesHopAway();
  return Run({
      Say(NarratorVo::ThatsItAlt),
      Wait(0.25s),
      Await([this] { return ClearAwayWord(MergedTile(), NarratorVo::LetsPracticeThatWordAgainLater); }),
  });
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
