#pragma once
#include "games/winter-word-house/rounds/WordRound.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

// A round whose word is spelled with letter tiles: all of them, or the one that is missing. The slider blends them.
class LetterRound : public WordRound {
 public:
  static void Describe(Host::Description<LetterRound>& d) { d.Bases<WordRound>(); }

 protected:
  using Sentence = NarratorLetterSlotVoType;

  IPromise<> PlayBuildIntro();
  IPromise<> PlayIsolateIntro();

  int EmptySlot() const { return _elkoninBoxController->Row().IndexOf(nullptr); }  // the first
  bool IsSingle(int slot) const { return SizeOf(AnswerTile(slot)) == TileSize::Small; }
  NarratorVo SentenceAbout(int slot, Sentence type, bool isSingle) const;
  NarratorVo SentenceAbout(int slot, Sentence type) const { return SentenceAbout(slot, type, IsSingle(slot)); }

  // Pieces of scripts, about the right tile of a box.
  Step Light(int slot, bool isOn);
  Step SayLetter(int slot, Host::Duration before = {}, Host::Duration after = {});
  Step SayDragTheLetter(int slot);
  Step SoundTile(int slot, bool mayBeElongated);
  Step SoundAllTiles(bool mayBeElongated);
  Step IntroduceTile(int slot);  // it dances while the narrator tells which letter of the word it is
  IPromise<> RemindOfGuidedTile();

 private:
  IPromise<> ReadWrongAnswer() final;
  IPromise<> CelebrateWord() final;
  LetterTile TakeWordTile() final { return _elkoninBoxController->GetMergedTile(0, /*removeFromList=*/true); }
  IPromise<> WafbRoundOutro() final;

  IPromise<> PlayFrontIntro(CutScenes::RoundIntroType type);
  LetterTile MergedTile() const { return _elkoninBoxController->GetMergedTile(0, /*removeFromList=*/false); }
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
