/*
 * Connects the creature's stored settings with the names that code uses for its animator. Describe
 * ties each listed key to a member, and Names then pairs enumerators with the strings those
 * members hold. VoxlingView::OnReady passes that map to its NamedAnimator, so game code can ask
 * for an enumerator while the actual parameter or tag name stays in the data.
 */
#include "games/slime-machine/voxlings/VoxlingViewData.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings {

// The quoted names are the keys of the data format, and their mixed capitals, as in "Dunktrigger"
// beside "ExitToFloorTrigger", are part of them. A member can be renamed freely as long as its key
// keeps its spelling. Values aren't only strings: Slimerigpath is a list, LookAtViewData a nested
// structure and FaceOffset a vector.
void VoxlingViewData::Describe(Description<VoxlingViewData>& d) {
  using Self = VoxlingViewData;
  // The base has to be included because code relies on fields that aren't declared in this struct:
  // Names reads ExitTrigger, and the view reads PhonemeParam, PhonemeTrigger, TappedTrigger and
  // IsLinkedToggle.
  d.Bases<VoxlingViewDataBase>()
      .Field("WordFormat", &Self::WordFormat)
      .Field("WordOnsetFormat", &Self::WordOnsetFormat)
      .Field("FacePath", &Self::FacePath)
      .Field("Slimerigpath", &Self::Slimerigpath)
      .Field("Voxlingslimebitsparticlepath", &Self::Voxlingslimebitsparticlepath)
      .Field("SlimePoolTag", &Self::SlimePoolTag)
      .Field("LookAtViewData", &Self::LookAtViewData)
      .Field("FaceAnchor", &Self::FaceAnchor)
      .Field("FaceOffset", &Self::FaceOffset)
      .Field("Dunktrigger", &Self::Dunktrigger)
      .Field("Exitpooltrigger", &Self::Exitpooltrigger)
      .Field("Versionfloat", &Self::Versionfloat)
      .Field("Voxlingpositionint", &Self::Voxlingpositionint)
      .Field("Voxlingcountint", &Self::Voxlingcountint)
      .Field("Launchtrigger", &Self::Launchtrigger)
      .Field("Chimelaunchtrigger", &Self::Chimelaunchtrigger)
      .Field("Resettoemptytrigger", &Self::Resettoemptytrigger)
      .Field("Resettoidletrigger", &Self::Resettoidletrigger)
      .Field("Tolaunchtubetrigger", &Self::Tolaunchtubetrigger)
      .Field("Wordstrigger", &Self::Wordstrigger)
      .Field("Droprolltrigger", &Self::Droprolltrigger)
      .Field("Dropreacttrigger", &Self::Dropreacttrigger)
      .Field("ExitToFloorTrigger", &Self::ExitToFloorTrigger)
      .Field("ExitFromFloorTrigger", &Self::ExitFromFloorTrigger)
      .Field("Waexittrigger", &Self::Waexittrigger)
      .Field("Botharmsflag", &Self::Botharmsflag)
      .Field("Flipperint", &Self::Flipperint)
      .Field("Chimelaunchint", &Self::Chimelaunchint)
      .Field("Watrigger", &Self::Watrigger)
      .Field("Outrotrigger", &Self::Outrotrigger)
      .Field("Catrigger", &Self::Catrigger)
      .Field("IdleTag", &Self::IdleTag)
      .Field("TargetHitTag", &Self::TargetHitTag)
      .Field("ChimeTag", &Self::ChimeTag)
      .Field("ReadyToLaunchTag", &Self::ReadyToLaunchTag)
      .Field("SlimeFinishedTag", &Self::SlimeFinishedTag)
      .Field("EndEntranceTag", &Self::EndEntranceTag)
      .Field("EndChimeTag", &Self::EndChimeTag)
      .Field("StartFallingTag", &Self::StartFallingTag)
      .Field("HitPoolTag", &Self::HitPoolTag)
      .Field("SlimeExitingTag", &Self::SlimeExitingTag)
      .Field("Voxlingslimepuddletag1", &Self::Voxlingslimepuddletag1)
      .Field("Voxlingslimepuddletag2", &Self::Voxlingslimepuddletag2)
      .Field("Voxlingslimepuddletag3", &Self::Voxlingslimepuddletag3)
      .Field("Voxlingslimeparticlestag", &Self::Voxlingslimeparticlestag)
      .Field("Idlebreaktag", &Self::Idlebreaktag)
      .Field("Puddleplaytag", &Self::Puddleplaytag);
}

// Builds a new map with copies of the strings on each call, so a map already handed out doesn't
// follow later changes to the data. Call it after the fields are filled, and keep the result
// instead of calling it for each lookup.
std::map<VoxlingAnimationNames, std::string> VoxlingViewData::Names() const {
  using Name = VoxlingAnimationNames;
  // Enumerator and member names don't always match: SlimePuddle2Tag takes its string from
  // Voxlingslimepuddletag2, and WA_Exit_Trigger from Waexittrigger. A new animator name needs an
  // enumerator, a member, a key in Describe and a pair here. The order of pairs is free since the
  // map sorts by enumerator, but an enumerator listed twice would keep its first string. Paths and
  // word formats are left out, as the view reads them straight from the data.
  return {{Name::DunkTrigger, Dunktrigger},
          {Name::ExitPoolTrigger, Exitpooltrigger},
          {Name::VersionFloat, Versionfloat},
          {Name::VoxlingPositionInt, Voxlingpositionint},
          {Name::VoxlingCountInt, Voxlingcountint},
          {Name::LaunchTrigger, Launchtrigger},
          {Name::ChimeLaunchTrigger, Chimelaunchtrigger},
          {Name::ResetToEmptyTrigger, Resettoemptytrigger},
          {Name::ResetToIdleTrigger, Resettoidletrigger},
          {Name::ToLaunchTubeTrigger, Tolaunchtubetrigger},
          {Name::WordsTrigger, Wordstrigger},
          {Name::DropRollTrigger, Droprolltrigger},
          {Name::DropReactTrigger, Dropreacttrigger},
          {Name::IdleTag, IdleTag},
          {Name::TargetHitTag, TargetHitTag},
          {Name::ChimeTag, ChimeTag},
          {Name::ReadyToLaunchTag, ReadyToLaunchTag},
          {Name::SlimeFinishedTag, SlimeFinishedTag},
          {Name::EndEntranceTag, EndEntranceTag},
          {Name::EndChimeTag, EndChimeTag},
          {Name::StartFallingTag, StartFallingTag},
          {Name::HitPoolTag, HitPoolTag},
          {Name::ExitTrigger, ExitTrigger},
          {Name::ExitToFloorTrigger, ExitToFloorTrigger},
          {Name::ExitFromFloorTrigger, ExitFromFloorTrigger},
          {Name::SlimeExitingTag, SlimeExitingTag},
          {Name::WA_Exit_Trigger, Waexittrigger},
          {Name::BothArmsFlag, Botharmsflag},
          {Name::FlipperInt, Flipperint},
          {Name::ChimeLaunchInt, Chimelaunchint},
          {Name::WATrigger, Watrigger},
          {Name::OutroTrigger, Outrotrigger},
          {Name::CATrigger, Catrigger},
          {Name::SlimePuddle1Tag, Voxlingslimepuddletag1},
          {Name::SlimePuddle2Tag, Voxlingslimepuddletag2},
          {Name::SlimePuddle3Tag, Voxlingslimepuddletag3},
          {Name::SlimeParticlesTag, Voxlingslimeparticlestag},
          {Name::IdleBreakTag, Idlebreaktag},
          {Name::PuddlePlayTag, Puddleplaytag}};
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Voxlings
