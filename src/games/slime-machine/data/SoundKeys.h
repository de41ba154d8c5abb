/*
 * Groups the keys of the game's sounds by use: spoken lines, effects with music, and phonemes. The
 * structs hold strings and no behaviour beyond describing their fields to the host.
 * BasicGameplaySettings has one of each as a member, so the gameplay code reaches every key
 * through the level's settings. Some keys are formats, to be filled in before they name a sound.
 */
#pragma once
#include <string>
#include <vector>

#include "host/types/Description.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

// The narrator's lines, each named after its words.
struct NarratorVoKeys {
  // A line needs both its member below and a field in this description; PhonemeKeys at the end
  // shows the pattern with its single key.
  static void Describe(Host::Description<NarratorVoKeys>& d);

  // The one entry here that is a list, so it can offer several lines for the same occasion.
  std::vector<std::string> Congrats;
  // A count of 1 fills in 1 and nothing more, while a count of 3 fills in 3 and "s".
  std::string Moonbeamformat, Sunbeamformat;  // of a number, and of "s" unless that is 1
  std::string Wordformat;                     // of a word
  // Many lines exist once for rhymes and once for equal sounds, such as Ifyouthinkthesewordsrhyme
  // and Ifyouthinkthesewordsstartwiththesamesound; the gameplay code picks one of the two by the
  // kind of round. The partners don't always say the same:
  // Ifyouthinkallthesewordsrhymetapthecheckmark includes the request to tap, but its partner
  // doesn't, so that request is played after it. Names that differ only in an ending such as alt,
  // emphasized or backup are separate keys. Code uses the members by their exact spelling,
  // including the uneven ones.
  std::string And, Andabonuschime, Bonuschime, But, Doesntendwiththesamesounds, Doesntrhyme,
      Doesntstartwiththesamesound, Doesitrhyme, Dothesewordsallendwiththesamesound, Dothesewordsallendwiththesamesounds,
      Dothesewordsendwiththesamesounds, Dotheyendwiththesamesound, Dotheyendwiththesamesounds, Dotheyrhyme,
      Dotheystartwiththesamesound, Dotheystartwiththesamesoundalt, Dragthetwowordsthatrhymetotheflipper,
      Dragthetwowordsthatstartwiththesamesoundtotheflipper, Dragthewordsthatrhymetotheirflippers,
      Dragthewordsthatstartwiththesamesoundtotheirflippers, Dragthewordthatdoesntrhymehere,
      Dragthewordthatdoesntrhymetotheslime, Dragthiswordhere, Dragthiswordtotheflipper, Endswithdifferentsounds,
      Everytimeyougetachimeyouearnamoonbeam, Everytimeyougetachimeyouearnasunbeam,
      Findthewordsthatrhymetheveryfirsttime, Hidoesntendwiththesamesoundasgoandtoe, Hmmmm,
      Ifyouthinkallthesewordsrhymetapthecheckmark, Ifyouthinkthesewordsrhyme,
      Ifyouthinkthiswordoesntrhymetapthecheckmark, Letsslimethiswordanothertime, Letskeepgoing, Letskeeprhyming,
      Letsplayblobbell, Letsrhymewithnewwords, Letstrytheseagain, Lightupallthemoonbeamstowinthegame,
      Lightupallthesunbeamstowinthegame, Listen, Listenalt, Listentotheendingsoundswhisper, No, Nomoonbeams, Nosunbeams,
      Orsetupforslime, Orshouldweslime, Samestartingsound, Slipperblobtime, Slipperyblobtimealt, Slipintoslime,
      Sooooseeemsoar, Soitdoesntrhymeemphasized, Soitdoesntrhyme, Sotheydontrhyme, Sotheydontrhymeeither, Sotheyrhyme,
      Sotheyrhymeaffirming, Sotheyrhymebackup, Sotheyrhymepitchy, Taponeachvoxlingtocheck, Tapthecheckmark,
      Taptheknobtogetstarted, Taptheknobtolaunchthevoxlings, Thatsarhyme, Thesevoxlingseachsayaword,
      Theseendwithdifferentsounds, Thesewordsbothstartwiththesamesound, Thesewordsbothstartwiththesamesoundalt,
      Theyallendwiththesamesounds, Theydoendwiththesamesound, Theydoendwiththesamesounds, Theydorhyme,
      Theyendwiththedifferentsounds, Theyendwiththesamesoundssotheyrhyme, Theyrhyme, Theyrhymeemphasized,
      Theystartwithdifferentsounds, Theystartwiththesamesound, Theoneswhorhymeearnyouachime,
      Thistimefindthetwowordsthatrhymeandtheoneyoushouldslime, Thistimefindtwosetsofrhymingwords, Timefortakeoff,
      Timeforachime, Timeforslime, Tryagain, Trytofindallthewordsthatrhymetheveryfirsttime,
      Trytogettherhymetheveryfirsttime, Youearnedyourfirstmoonbeam, Youearnedyourfirstsunbeam, Yougotachime,
      Yougotachimealt, Yougotanotherchime, Youlitupallthemoonbeams, Youlitupallthesunbeams, Greatjob, Sotheyrhymealt,
      Andslime, Doesnotrhyme, Tapheretogetstarted, Taphere, Keepgoing, Andthewordyoushouldslime, Andwonthegame,
      Keeppracticing, Goodtry, Butyoudidntwinthistime, Theyendwiththesamesounds, Dothesewordsstartwiththesamesound,
      Dragthewordthatdoesntstartwiththesamesoundtotheslimeseat, Dragthiswordtotheslimeseat,
      Findthewordsthatstartwiththesamesoundtheveryfirsttime, Ifyouthinkallthesewordsstartwiththesamesound,
      Ifyouthinkthesewordsstartwiththesamesound, Ifyouthinkthiswordstartswithadifferentsound, Letsplaywithnewwords,
      Listentothebeginningsoundswhisper, Slipperblobtimealt2, Startswithadifferentsound,
      Thesewordsstartwithdifferentsoundsemphasized, Thesewordsstartwiththesamesound, Theyallstartwiththesamesound,
      Theydostartwiththesamesound, Theystartwiththesamesoundcomparisons, Theystartwiththesamesoundfast,
      Theystartwithdifferentsoundsalt, Thistimefindthetwowordsthatstartwiththesamesound,
      Vandoesntstartwiththesamesoundassayandsit, Ifyouthinkthisworddoesntrhymedragithere, Dragithere,
      Thistimefindtwosetsofwordsthatstartwiththesamesound, Listentothestartingsoundswhisper;
};

// Effects and music.
struct SfxKeys {
  // Declared here and defined elsewhere, so a key added below has to be added to that definition
  // as well.
  static void Describe(Host::Description<SfxKeys>& d);

  // Not to be mixed up with the narrator's Sunbeamformat: that one takes a count and a plural
  // ending, these take the number of a note. The first note is 1, so an index that starts at 0
  // needs one added.
  std::string Sunbeamformat, Sunbeamaltformat;  // of a note, from 1
  // Here, too, numbered names such as Voxlingwee1 to Voxlingwee3 are independent members and not a
  // list, so choosing among them is up to the code that plays them.
  std::string CorrectAnswerBellAlt, CorrectAnswerBell, ButtonClick, BackgroundMusic, Voxlingmovement,
      Voxlingchorusemotegasp, Voxlingchoruswee, Greenbutton, Blobtimechimehitding, Blobtimechimelightshow,
      Blobtimeflipperlift, Blobtimetubelaunch, Voxlingwee1, Voxlingwee2, Voxlingwee3, Voxlingemoteamazed,
      Voxlingsholdhands2, Voxlingsholdhands3, Allsunbeamsflash, Allsunbeamsflash2, Voxlingflyoffwa, Voxlinggasp,
      Voxlingreaction, Voxlingshake, Chimehit, Flipper, Launchbullseyeimpact, Voxlingscheerinair,
      Voxlingslaughafterchime, Voxlingslaunched, Slimevoxlingflyoffwa, Voxlingswoahh, Swiveldoor, Slimedrop,
      Nibbetgiggle, Tada, Bgmusic, Slimeoutoftube, Outronibbetslime;
};

// Part of the format only.
struct PhonemeKeys {
  // Short enough to be defined in place, unlike the two long descriptions above.
  static void Describe(Host::Description<PhonemeKeys>& d) { d.Field("PhonemeFormat", &PhonemeKeys::PhonemeFormat); }

  std::string PhonemeFormat;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
