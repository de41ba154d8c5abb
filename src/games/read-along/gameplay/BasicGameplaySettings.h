#pragma once
#include <string>
#include <vector>

#include "games/common/gameplay/LevelSettings.h"
#include "games/read-along/ReadingWithPimm.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

// The sound keys of Pimm's lines.
struct NarratorVoKeys {
  static void Describe(Host::Description<NarratorVoKeys>& d);

  std::string ReadyToReadWithPimm, YipYippityYay, PimmWillReadFirst, TapTheEarButtonToHearMeRead;
  std::string NowItsYourTurnToRead, DragTheSliderAndReadOutLoud, KeepReadingOutLoudAfterPimm;
  std::string NowLetsReadTogether, DragTheSliderAndReadOutLoudWithMe, KeepReadingOutLoudWithPimm;
  std::string WhoaThatWasALittleTooFast, TryReadingThatAgain;
  std::string LetsGoToTheNextPage, TapTheArrowButtonToGoToTheNextPage, TapTheArrowButton;
  std::string TheEnd, WeDidIt, HipHippityHurray, StorySpecificPimmLiked;
  std::string LetsReadTheStoryAgain, TapYesToReadTheStoryAgain, YepYippityYes, LetsGoToTheFirstPage;
  std::string NoppityNo, OhKiddyDoke, ThanksForReadingWithPimm, BibBibbityByeBye;
};

// For each slide, what the sound keys of its words begin with. They end in 1, 2, 3 ...
struct StoryVoKeys {
  static void Describe(Host::Description<StoryVoKeys>& d);
  std::vector<std::string> BySlide() const;  // the list, or if that is empty the fourteen single keys

  std::string StorySentence0, StorySentence1, StorySentence2, StorySentence3, StorySentence4, StorySentence5,
      StorySentence6, StorySentence7, StorySentence8, StorySentence9, StorySentence10, StorySentence11, StorySentence12,
      StorySentence13;
  std::vector<std::string> NewStoryFormat;
};

struct ModeSettings {
  static void Describe(Host::Description<ModeSettings>& d);
  bool IsEcho() const { return Mode == "echo"; }  // anything else is choral

  std::string Mode, Story;
};

struct DynamicBundles {
  static void Describe(Host::Description<DynamicBundles>& d);
  std::string Text() const { return Host::Format("Index={0}, ArtBundleName={1}", Index, ArtBundleName); }

  int Index = 0;
  std::string ArtBundleName;
};

// A story's text as a document of its own.
struct Sentences {
  static void Describe(Host::Description<Sentences>& d);

  std::vector<std::string> SentencesArray;
};

// One story, and the world in which it is read.
struct BasicGameplaySettings final : Common::LevelSettings {
  static void Describe(Host::Description<BasicGameplaySettings>& d);

  bool IsGameVersion2 = false;
  int VehicleSetIndex = 0, IntroIndex = 0;  // of the second version
  float FontSize = 0;
  std::vector<std::string> Sentences;  // the title first
  std::string CardSpritesDictionaryName;
  Gameplay::NarratorVoKeys NarratorVoKeys;
  Gameplay::StoryVoKeys StoryVoKeys;
  Gameplay::ModeSettings ModeSettings;
  std::vector<Gameplay::DynamicBundles> DynamicBundles;
};

using IGameplaySettings = BasicGameplaySettings;

namespace GameResources {
inline constexpr auto RoutineTag = "readingwithpimm.coroutines";
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
