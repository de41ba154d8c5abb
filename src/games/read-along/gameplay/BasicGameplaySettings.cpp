/*
 * Maps a story's content onto the settings structs, one Describe function to a struct, with the
 * nested structs described on their own. The quoted names, or those given to Named, tie the data
 * to the members, so they have to stay in step with the content while a member can be renamed
 * freely. BySlide is the one function with logic: it turns two ways of writing the story's sound
 * keys into one list.
 */
#include "games/read-along/gameplay/BasicGameplaySettings.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

// A line added to the struct needs an entry here too, or its key stays the empty string that it
// starts as.
void NarratorVoKeys::Describe(Description<NarratorVoKeys>& d) {
  using Keys = NarratorVoKeys;
  d.Field("StorySpecificPimmLiked", &Keys::StorySpecificPimmLiked)
      .Field("DragTheSliderAndReadOutLoud", &Keys::DragTheSliderAndReadOutLoud)
      .Field("DragTheSliderAndReadOutLoudWithMe", &Keys::DragTheSliderAndReadOutLoudWithMe)
      .Field("BibBibbityByeBye", &Keys::BibBibbityByeBye)
      .Field("HipHippityHurray", &Keys::HipHippityHurray)
      .Field("KeepReadingOutLoudAfterPimm", &Keys::KeepReadingOutLoudAfterPimm)
      .Field("KeepReadingOutLoudWithPimm", &Keys::KeepReadingOutLoudWithPimm)
      .Field("LetsGoToTheFirstPage", &Keys::LetsGoToTheFirstPage)
      .Field("LetsGoToTheNextPage", &Keys::LetsGoToTheNextPage)
      .Field("LetsReadTheStoryAgain", &Keys::LetsReadTheStoryAgain)
      .Field("PimmWillReadFirst", &Keys::PimmWillReadFirst)
      .Field("NoppityNo", &Keys::NoppityNo)
      .Field("NowItsYourTurnToRead", &Keys::NowItsYourTurnToRead)
      .Field("NowLetsReadTogether", &Keys::NowLetsReadTogether)
      .Field("OhKiddyDoke", &Keys::OhKiddyDoke)
      .Field("ReadyToReadWithPimm", &Keys::ReadyToReadWithPimm)
      .Field("TapTheArrowButton", &Keys::TapTheArrowButton)
      .Field("TapTheArrowButtonToGoToTheNextPage", &Keys::TapTheArrowButtonToGoToTheNextPage)
      .Field("TapTheEarButtonToHearMeRead", &Keys::TapTheEarButtonToHearMeRead)
      .Field("TapYesToReadTheStoryAgain", &Keys::TapYesToReadTheStoryAgain)
      .Field("ThanksForReadingWithPimm", &Keys::ThanksForReadingWithPimm)
      .Field("TheEnd", &Keys::TheEnd)
      .Field("TryReadingThatAgain", &Keys::TryReadingThatAgain)
      .Field("WeDidIt", &Keys::WeDidIt)
      .Field("WhoaThatWasALittleTooFast", &Keys::WhoaThatWasALittleTooFast)
      .Field("YepYippityYes", &Keys::YepYippityYes)
      .Field("YipYippityYay", &Keys::YipYippityYay);
}

// Named replaces the name of the field just added, because the content spells the numbers out
// where the members use digits. NewStoryFormat keeps its own name.
void StoryVoKeys::Describe(Description<StoryVoKeys>& d) {
  d.Field("StorySentence0", &StoryVoKeys::StorySentence0).Named("story_sentence_zero");
  d.Field("StorySentence1", &StoryVoKeys::StorySentence1).Named("story_sentence_one");
  d.Field("StorySentence2", &StoryVoKeys::StorySentence2).Named("story_sentence_two");
  d.Field("StorySentence3", &StoryVoKeys::StorySentence3).Named("story_sentence_three");
  d.Field("StorySentence4", &StoryVoKeys::StorySentence4).Named("story_sentence_four");
  d.Field("StorySentence5", &StoryVoKeys::StorySentence5).Named("story_sentence_five");
  d.Field("StorySentence6", &StoryVoKeys::StorySentence6).Named("story_sentence_six");
  d.Field("StorySentence7", &StoryVoKeys::StorySentence7).Named("story_sentence_seven");
  d.Field("StorySentence8", &StoryVoKeys::StorySentence8).Named("story_sentence_eight");
  d.Field("StorySentence9", &StoryVoKeys::StorySentence9).Named("story_sentence_nine");
  d.Field("StorySentence10", &StoryVoKeys::StorySentence10).Named("story_sentence_ten");
  d.Field("StorySentence11", &StoryVoKeys::StorySentence11).Named("story_sentence_eleven");
  d.Field("StorySentence12", &StoryVoKeys::StorySentence12).Named("story_sentence_twelve");
  d.Field("StorySentence13", &StoryVoKeys::StorySentence13).Named("story_sentence_thirteen");
  d.Field("NewStoryFormat", &StoryVoKeys::NewStoryFormat);
}

// A filled NewStoryFormat wins outright, even if single keys are set as well: three entries there
// give a result of three. Without it the result has fourteen entries, with empty strings for the
// keys that the content left out, so its size does not tell how many slides the story has.
std::vector<std::string> StoryVoKeys::BySlide() const {
  if (!NewStoryFormat.empty()) return NewStoryFormat;
  return {StorySentence0,  StorySentence1,  StorySentence2,  StorySentence3, StorySentence4,
          StorySentence5,  StorySentence6,  StorySentence7,  StorySentence8, StorySentence9,
          StorySentence10, StorySentence11, StorySentence12, StorySentence13};
}

// IsEcho compares Mode exactly, so "Echo" with a capital or a missing mode gives a choral story.
void ModeSettings::Describe(Description<ModeSettings>& d) {
  d.Field("Mode", &ModeSettings::Mode).Field("Story", &ModeSettings::Story);
}

void DynamicBundles::Describe(Description<DynamicBundles>& d) {
  d.Field("Index", &DynamicBundles::Index).Field("ArtBundleName", &DynamicBundles::ArtBundleName);
}

// The content writes this key in lower case, hence Named. BasicGameplaySettings does not use this
// struct: its own Sentences is a plain list of strings.
void Sentences::Describe(Description<Sentences>& d) {
  d.Field("SentencesArray", &Sentences::SentencesArray).Named("sentences");
}

// Bases brings in the settings that levels of other games share. Some members have the same name
// as their type, and here the names after Settings:: mean the members. Sentences counts the title,
// so a story of five sentences has six entries.
void BasicGameplaySettings::Describe(Description<BasicGameplaySettings>& d) {
  using Settings = BasicGameplaySettings;
  d.Bases<LevelSettings>()
      .Field("IsGameVersion2", &Settings::IsGameVersion2)
      .Field("VehicleSetIndex", &Settings::VehicleSetIndex)
      .Field("IntroIndex", &Settings::IntroIndex)
      .Field("FontSize", &Settings::FontSize)
      .Field("Sentences", &Settings::Sentences)
      .Field("CardSpritesDictionaryName", &Settings::CardSpritesDictionaryName)
      .Field("NarratorVoKeys", &Settings::NarratorVoKeys)
      .Field("StoryVoKeys", &Settings::StoryVoKeys)
      .Field("ModeSettings", &Settings::ModeSettings)
      .Field("DynamicBundles", &Settings::DynamicBundles);
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
