/*
 * Fills the sound keys of the game from JSON, through a table that ties each JSON name to the
 * string that receives its value. A new sound needs both a member in the header and a row here, or
 * its key stays empty.
 */
#include "games/bumper-cars/services/JostleblocksAudio.h"

#include "games/common/sound/SoundKeys.h"

namespace Ombrel::Keldra::Reading::Jostleblocks {

// The rows spell each name twice, as text and as member. A row with the wrong member would play
// one sound in place of another, and the compiler would not notice, since all members are strings.
void JostleblocksAudio::Apply(std::string_view json) {
  Games::Common::SoundKeys keys{
      {"Music", Music},
      {"CarMotors", CarMotors},
      {"NibbetX", NibbetX},
      {"TileX", TileX},
      {"TileConfusedX", TileConfusedX},
      {"TimeToLearnSomeNewLetters", TimeToLearnSomeNewLetters},
      {"Fantastic", Fantastic},
      {"NiceWork", NiceWork},
      {"Terrific", Terrific},
      {"GreatJobYouLearnedSomeNewLetters", GreatJobYouLearnedSomeNewLetters},
      {"IfYouWantToHearTheLetterYoureLookingForTapHere", IfYouWantToHearTheLetterYoureLookingForTapHere},
      {"LetsPlayJostleblocks", LetsPlayJostleblocks},
      {"NiceTry", NiceTry},
      {"GoodTry", GoodTry},
      {"TryAgain", TryAgain},
      {"OnlyTapTheLetterTilesThatHaveTheLetter", OnlyTapTheLetterTilesThatHaveTheLetter},
      {"ReadySetGo", ReadySetGo},
      {"TapAllOfTheTilesThatHaveTheLetter", TapAllOfTheTilesThatHaveTheLetter},
      {"TheLetterXLooksLikeThis", TheLetterXLooksLikeThis},
      {"TileDisappointed1", TileDisappointed1},
      {"TileDisappointed2", TileDisappointed2},
      {"TileExcited1", TileExcited1},
      {"TileExcited2", TileExcited2},
      {"TileExcited3", TileExcited3},
      {"TileExcited4", TileExcited4},
      {"TileExcited5", TileExcited5},
      {"SFX_CorrectAnswer", SFX_CorrectAnswer},
      {"SFX_WrongAnswer", SFX_WrongAnswer},
      {"SFX_CarPickUp", SFX_CarPickUp},
      {"SFX_Intro", SFX_Intro},
      {"SFX_Outro", SFX_Outro},
      {"SFX_SignPickUp", SFX_SignPickUp},
      {"SFX_SignFlip", SFX_SignFlip},
      {"SFX_Checkmark", SFX_Checkmark},
      {"SFX_FlagWipe", SFX_FlagWipe},
      {"SFX_CraneMove1", SFX_CraneMove1},
      {"SFX_CraneMove2", SFX_CraneMove2},
  };
  // The table lives only for this call, but the strings it fills are the object's own and keep
  // their values.
  Games::Common::ReadSoundKeys(json, keys);
}

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
