/*
 * Ties each family of keys to its audio map and picks the narrator's sentence for a box of the
 * tray. A SoundKey pairs the map's name with the enum member's name, and the audio manager finds
 * the table by the first and the entry by the second.
 */
#include "games/winter-word-house/sound/SoundKeys.h"

#include "games/winter-word-house/data/QuillfinchConstants.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

SoundKey::SoundKey(NarratorVo key) : Map(QuillfinchConstants::NarratorVoAudioMap), Name(NameOf(key)) {}
SoundKey::SoundKey(SoundEffects key) : Map(QuillfinchConstants::SoundEffectsAudioMap), Name(NameOf(key)) {}
SoundKey::SoundKey(ChickadeeSoundKeys key) : Map(QuillfinchConstants::ChickadeeAudioMap), Name(NameOf(key)) {}
SoundKey::SoundKey(WordSoundKeys key) : Map(QuillfinchConstants::TileWordAudioData), Name(NameOf(key)) {}
SoundKey::SoundKey(PhonemeSoundKeys key) : Map(QuillfinchConstants::PhonemeAudioMap), Name(NameOf(key)) {}

NarratorVo GetNarratorVoKeyForSlot(int slotIndex, int traySize, NarratorLetterSlotVoType type, bool isSingle) {
  using enum NarratorVo;
  struct Sentences {
    NarratorVo First, SeveralFirst, Middle, Second, Third, Last, SeveralLast;
  };
  // Rows stand in the order of NarratorLetterSlotVoType, whose number is the index, so a new kind
  // needs its row at the same place. The last row has the same sentence for one letter and for
  // several.
  static constexpr Sentences byType[] = {
      {DragTheFirstLetterOfTheWord, DragTheFirstLettersOfTheWord, DragTheMiddleLetterOfTheWord,
       DragTheSecondLetterOfTheWord, DragTheThirdLetterOfTheWord, DragTheLastLetterOfTheWord,
       DragTheLastLettersOfTheWord},
      {DragItToTheFirstSpot, DragThemToTheFirstSpot, DragItToTheMiddleSpot, DragItToTheSecondSpot, DragItToTheThirdSpot,
       DragItToTheLastSpot, DragThemToTheLastSpot},
      {TheFirstLetterIs, TheFirstLettersAre, TheMiddleLetterIs, TheSecondLetterIs, TheThirdLetterIs, TheLastLetterIs,
       TheLastLettersAre},
      {IsTheFirstLetterInTheWord, AreTheFirstLettersInTheWord, IsTheMiddleLetterInTheWord, IsTheSecondLetterInTheWord,
       IsTheThirdLetterInTheWord, IsTheLastLetterInTheWord, AreTheLastLettersInTheWord},
      {WhatsTheFirstLetterInTheWord, WhatsTheFirstLetterOrLettersInTheWord, WhatsTheMiddleLetterInTheWord,
       WhatsTheSecondLetterInTheWord, WhatsTheThirdLetterInTheWord, WhatsTheLastLetterInTheWord,
       WhatsTheLastLetterOrLettersInTheWord},
      {ThatsTheFirstSoundInTheWord, ThatsTheFirstSoundInTheWord, ThatsTheMiddleSoundInTheWord,
       ThatsTheSecondSoundInTheWord, ThatsTheThirdSoundInTheWord, ThatsTheLastSoundInTheWord,
       ThatsTheLastSoundInTheWord}};

  auto& sentences = byType[static_cast<int>(type)];
  if (slotIndex == 0) return isSingle ? sentences.First : sentences.SeveralFirst;
  // Box 3 is the last whatever the tray size, but box 2 only in a tray of three; in a tray of four
  // it goes on to Third.
  if (slotIndex == 3 || (slotIndex == 2 && traySize == 3)) return isSingle ? sentences.Last : sentences.SeveralLast;
  // The inner boxes have one sentence each, so isSingle plays no part from here on.
  if (slotIndex == 1 && traySize == 3) return sentences.Middle;
  if (slotIndex == 1 && traySize == 4) return sentences.Second;
  if (slotIndex == 2 && traySize == 4) return sentences.Third;
  // Reached by the remaining combinations, such as box 1 of a tray of two, whatever the type asked
  // for.
  return DragTheFirstLetterOfTheWord;
}

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
