/*
 * Ties the name of each sound key in the content to the string member that holds it. Each group of
 * keys describes itself, and GameAudioData then describes the groups as nested fields, so a key is
 * reached by group name and then by key name. Name and member are written separately: a member can
 * be renamed freely as long as its string stays, while a changed string cuts the content off from
 * the member.
 */
#include "games/carousel/data/GameAudioData.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext::Audio {

// All members are strings, so a name paired with the wrong member still compiles and then plays
// the wrong line. Take care with the two DragTheTile and DragTheTiles keys, which differ by one
// letter.
void NarratorVOBAWKeys::Describe(Description<NarratorVOBAWKeys>& d) {
  using Keys = NarratorVOBAWKeys;
  d.Field("NarrBawDragHereFormat", &Keys::NarrBawDragHereFormat)
      .Field("NarrBawDragTheTileToMakeTheWordFormat", &Keys::NarrBawDragTheTileToMakeTheWordFormat)
      .Field("NarrBawDragTheTilesToMakeTheWordFormat", &Keys::NarrBawDragTheTilesToMakeTheWordFormat)
      .Field("NarrBawGreat", &Keys::NarrBawGreat)
      .Field("NarrBawGreatNowTapHereForTheNextWord", &Keys::NarrBawGreatNowTapHereForTheNextWord)
      .Field("NarrBawPracticePromptAre", &Keys::NarrBawPracticePromptAre)
      .Field("NarrBawLookAtSaysItsNameFormat", &Keys::NarrBawLookAtSaysItsNameFormat)
      .Field("NarrBawThatsRightNowTapHere", &Keys::NarrBawThatsRightNowTapHere)
      .Field("NarrBawWhatsThatWord", &Keys::NarrBawWhatsThatWord)
      .Field("NarrBawYouDidIt", &Keys::NarrBawYouDidIt)
      .Field("NarrRoundIntro", &Keys::NarrRoundIntro);
}

// Three of the prompts, those to click, find and tap, exist both with and without Format. They are
// separate keys, and the plain one has no place for a word.
void NarratorVOITWKeys::Describe(Description<NarratorVOITWKeys>& d) {
  using Keys = NarratorVOITWKeys;
  d.Field("NarrItwClickTheButtonWhenYouSeeTheWord", &Keys::NarrItwClickTheButtonWhenYouSeeTheWord)
      .Field("NarrItwClickTheButtonWhenYouSeeTheWordFormat", &Keys::NarrItwClickTheButtonWhenYouSeeTheWordFormat)
      .Field("NarrItwFindTheWord", &Keys::NarrItwFindTheWord)
      .Field("NarrItwFindTheWordFormat", &Keys::NarrItwFindTheWordFormat)
      .Field("NarrItwTimesAndYouWinFormat", &Keys::NarrItwTimesAndYouWinFormat)
      .Field("NarrItwGetReady", &Keys::NarrItwGetReady)
      .Field("NarrItwGo", &Keys::NarrItwGo)
      .Field("NarrItwNiceWork", &Keys::NarrItwNiceWork)
      .Field("NarrItwNowLetsFindTheCorrectWord", &Keys::NarrItwNowLetsFindTheCorrectWord)
      .Field("NarrItwTapHereWhenYouSeeTheWordFormat", &Keys::NarrItwTapHereWhenYouSeeTheWordFormat)
      .Field("NarrItwTapTheButtonWhenYouSeeTheWord", &Keys::NarrItwTapTheButtonWhenYouSeeTheWord)
      .Field("NarrItwTapTheButtonWhenYouSeeTheWordFormat", &Keys::NarrItwTapTheButtonWhenYouSeeTheWordFormat)
      .Field("NarrItwTapThePhoto", &Keys::NarrItwTapThePhoto)
      .Field("NarrGeneralKeepGoing", &Keys::NarrGeneralKeepGoing);
}

// NarrNormalYayYouEarnedASpecialPhoto is started by the photo sequence when the bonus picture
// comes, and stopped by the same key when the sequence ends.
void NarratorVOSharedKeys::Describe(Description<NarratorVOSharedKeys>& d) {
  using Keys = NarratorVOSharedKeys;
  d.Field("NarrElongatedFormat", &Keys::NarrElongatedFormat)
      .Field("NarrElongatedSegmentedFormat", &Keys::NarrElongatedSegmentedFormat)
      .Field("VoxlingExclamatoryWordFormat", &Keys::VoxlingExclamatoryWordFormat)
      .Field("NarrNormalYayYouEarnedASpecialPhoto", &Keys::NarrNormalYayYouEarnedASpecialPhoto);
}

// The three numbered drag prompts are separate fields and not a list, so a fourth would need its
// own member and its own line here.
void NarratorVOWAFBKeys::Describe(Description<NarratorVOWAFBKeys>& d) {
  using Keys = NarratorVOWAFBKeys;
  d.Field("NarrBawWafbDragToTheCarouselFormat1", &Keys::NarrBawWafbDragToTheCarouselFormat1)
      .Field("NarrBawWafbDragToTheCarouselFormat2", &Keys::NarrBawWafbDragToTheCarouselFormat2)
      .Field("NarrBawWafbDragToTheCarouselFormat3", &Keys::NarrBawWafbDragToTheCarouselFormat3)
      .Field("NarrBawWafbListen", &Keys::NarrBawWafbListen)
      .Field("NarrBawWafbOopsListen", &Keys::NarrBawWafbOopsListen)
      .Field("NarrBawWafbUhOhListen", &Keys::NarrBawWafbUhOhListen)
      .Field("NarrItwWafbGreatLetsTryAnother", &Keys::NarrItwWafbGreatLetsTryAnother)
      .Field("NarrItwWafbOops", &Keys::NarrItwWafbOops)
      .Field("NarrItwWafbRememberWereLookingForTheWordFormat", &Keys::NarrItwWafbRememberWereLookingForTheWordFormat)
      .Field("NarrItwWafbUhOh", &Keys::NarrItwWafbUhOh);
}

// Some keys serve more than one event. SfxButtonPressCorrect sounds for a right answer and also
// when the button turns the carousel in a build round, and SfxExtendedPlayWin also greets the
// bonus photo, so new content for a key is heard in all its places.
void SFXKeys::Describe(Description<SFXKeys>& d) {
  using Keys = SFXKeys;
  d.Field("SfxIntroPractice", &Keys::SfxIntroPractice)
      .Field("SfxAnimalCelebration", &Keys::SfxAnimalCelebration)
      .Field("SfxButtonPressWrong", &Keys::SfxButtonPressWrong)
      .Field("SfxButtonPressCorrect", &Keys::SfxButtonPressCorrect)
      .Field("SfxButtonReveal", &Keys::SfxButtonReveal)
      .Field("SfxCorrectBaw", &Keys::SfxCorrectBaw)
      .Field("SfxMascotTap", &Keys::SfxMascotTap)
      .Field("SfxTilePickup", &Keys::SfxTilePickup)
      .Field("SfxTileDrop", &Keys::SfxTileDrop)
      .Field("SfxTileMove1", &Keys::SfxTileMove1)
      .Field("SfxTileMove2", &Keys::SfxTileMove2)
      .Field("SfxTileMove3", &Keys::SfxTileMove3)
      .Field("SfxTileMove4", &Keys::SfxTileMove4)
      .Field("SfxTilesExit", &Keys::SfxTilesExit)
      .Field("SfxCheckmarkSpawn", &Keys::SfxCheckmarkSpawn)
      .Field("SfxExtendedPlayWin", &Keys::SfxExtendedPlayWin)
      .Field("SfxExtendedPlayLose", &Keys::SfxExtendedPlayLose)
      .Field("SfxPhotoSequenceIntro", &Keys::SfxPhotoSequenceIntro)
      .Field("SfxPhotoChange", &Keys::SfxPhotoChange)
      .Field("SfxScoreboardFlip", &Keys::SfxScoreboardFlip);
}

// The single key is still nested, so content gives it as Music inside MusicKeys.
void MusicKeys::Describe(Description<MusicKeys>& d) {
  using Keys = MusicKeys;
  d.Field("Music", &Keys::Music);
}

// The strings here name whole groups, and each group's type needs a Describe of its own for its
// keys to be read. A group without a line here would keep its strings empty.
void GameAudioData::Describe(Description<GameAudioData>& d) {
  using Keys = GameAudioData;
  d.Field("NarratorVOBAWKeys", &Keys::NarratorVOBAWKeys)
      .Field("NarratorVOITWKeys", &Keys::NarratorVOITWKeys)
      .Field("NarratorVOSharedKeys", &Keys::NarratorVOSharedKeys)
      .Field("NarratorVOWAFBKeys", &Keys::NarratorVOWAFBKeys)
      .Field("SFXKeys", &Keys::SFXKeys)
      .Field("MusicKeys", &Keys::MusicKeys);
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext::Audio
