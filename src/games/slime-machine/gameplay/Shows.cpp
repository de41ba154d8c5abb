#include "games/slime-machine/gameplay/BlobtimeGameplayControllerBase.h"

#include "legacy/util/collections/CollectionUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

using Games::Common::UntilTag;

void BlobtimeGameplayControllerBase::PlaceRobot(const Place& locator) {
  auto& robot = Machine().RobotAnimator()->Owner();
  robot.SetParent(locator);
  robot.SetLocalPosition(Vector3(0));
  Machine().IntroOutro()->SetActive(true);
}

// The robot flies in and rings the sun.

Routine BlobtimeGameplayControllerBase::StartLevelIntro() {
  auto slime = GetLevelTexture(), bits = GetLevelTextureSlimeBits();
  Machine().SetupSunAndLights(slime, GetLevelColor(), bits);
  for (auto& voxling : World().GamePlayVoxlings()) voxling->SetupSlimeTexture(bits, slime);

  auto robot = Machine().RobotAnimator();
  PlaceRobot(Machine().RobotLocatorIntro());
  Machine().SetOutroShadowEnabled(false);
  robot->SetTrigger(GameWorldData.Robotintrotrigger);
  World().RunCameraIntro();
  PlaySound(Lines().Letsplayblobbell);

  co_yield UntilTag(robot, GameWorldData.Robotsunhittag);
  Run(Machine().StartIntroLightShow());
  Move(SunIntroHitTrigger, Sfx().Chimehit);

  co_yield UntilTag(robot, GameWorldData.Robotintrofinishedtag);
  Machine().IntroOutro()->SetActive(false);
  Run(RoundIntroSequence());
}

// The launch

Routine BlobtimeGameplayControllerBase::LeverAnimation() {
  Machine().SetTrigger(Spring_Release);
  co_yield Machine().Until(ReleaseTag, SpringLayerName);

  Run(CloseDoor(0.25s));
  World().CameraLaunch();
  PlaySound(Sfx().Blobtimetubelaunch);
  for (auto& voxling : _voxlingsInTube) {
    voxling->SetTrigger(LaunchTrigger);
    Run(WaitForVoxlingToLand(voxling, /*isFirst=*/voxling == _voxlingsInTube.front()));
  }
  Words cries{Sfx().Voxlingwee1, Sfx().Voxlingwee2, Sfx().Voxlingwee3};
  PlaySound(_voxlingsInTube.size() > 1 ? Sfx().Voxlingchoruswee : CollectionUtilities::RandomElement(cries));

  co_yield [this] { return _voxlingsThatLanded == std::ssize(_voxlingsInTube); };
  _voxlingsInTube.clear();
  _voxlingsThatLanded = 0;
  Run(CommonIntro());
}

Routine BlobtimeGameplayControllerBase::CloseDoor(Duration delay) {
  co_yield delay;
  Machine().SetTrigger(Door_Close);
}

Routine BlobtimeGameplayControllerBase::WaitForVoxlingToLand(Creature voxling, bool isFirst) {
  if (isFirst) {
    co_yield voxling->Until(TargetHitTag);
    Run(PlaySlimeEffects(), Tags::SlimeEffects);
    PlayDelayedSound(Sfx().Slimeoutoftube, 0.5s);
  }
  PlaySound(Sfx().Launchbullseyeimpact);

  co_yield voxling->Until(EndEntranceTag);
  voxling->StandOn(voxling->HomeLocator);
  voxling->SetTrigger(ResetToIdleTrigger);
  ++_voxlingsThatLanded;
}

Routine BlobtimeGameplayControllerBase::PlaySlimeEffects() {
  using Slime = SlimeAnimationNames;
  auto& machine = Machine();
  for (auto trigger : {Slime::TargetHitTrigger, Slime::SlimeDrainTrigger, Slime::SlimeScrollTrigger})
    machine.SetSlimeTrigger(trigger);
  co_yield machine.Until(Slime::StartTag);
  machine.PlaySlimeGushFX();
  co_yield machine.Until(Slime::SplashTag);
  machine.SetTrigger(PoolFillTrigger);
  machine.PlaySlimeSplashFX();
  co_yield machine.Until(Slime::DetachTag);
  machine.PlaySlimeDetachFX();
}

// The outro. A level that is lost is complete too.

Routine BlobtimeGameplayControllerBase::LevelOutroSequence(bool isSuccess) {
  StopSounds({Sfx().Bgmusic});
  if (!isSuccess) World().RunCameraOutroFail();
  co_yield OutroVO(isSuccess);
  if (isSuccess)
    co_yield SlimeTheRobot();
  else
    GameRoutineService->KillAll(Tags::OutroFailedLightShow);
  GameEnd(GameEndType::Complete);
}

Routine BlobtimeGameplayControllerBase::OutroVO(bool pass) {
  auto& lines = Lines();
  if (pass) {
    PlaySound(Sfx().Tada);
    co_yield 1s;
    Machine().RunOutroLightShow();
    co_yield Say(lines.Youlitupallthesunbeams, lines.Youlitupallthemoonbeams);
    co_yield Say(lines.Andwonthegame);
    co_yield Say(GetNarratorCongratsAudio());
    co_return;
  }
  int rays = Machine().GetTotalSunrays();
  auto tally = Format(ByKind(lines.Sunbeamformat, lines.Moonbeamformat), rays, rays == 1 ? "" : "s");
  co_yield rays > 0 ? Say(tally) : Say(lines.Nosunbeams, lines.Nomoonbeams);
  PlaySound(Sfx().Allsunbeamsflash2);
  Machine().StartOutroFailedLightShow();
  co_yield Say(lines.Goodtry);
  co_yield Say(lines.Butyoudidntwinthistime);
  co_yield Say(lines.Keeppracticing);
}

Routine BlobtimeGameplayControllerBase::SlimeTheRobot() {
  auto& machine = Machine();
  auto robot = machine.RobotAnimator();
  PlaySound(Sfx().Outronibbetslime);
  PlaceRobot(machine.RobotLocator());
  machine.TurnOutroPuddlesOn();
  machine.SetOutroShadowEnabled(true);
  robot->SetTrigger(GameWorldData.Robotoutrotrigger);
  for (int position = 0; auto& voxling : machine.OutroVoxlings())
    Run(OutroVoxlingEffects(voxling->GetAnimator(), position++));
  World().RunCameraOutro();

  co_yield UntilTag(robot, GameWorldData.Robotslimetag);
  machine.TurnOutroSlimeOn();
  machine.OutroSlime()->SetTrigger("OutroPlay");
  co_yield UntilTag(robot, GameWorldData.Robotgiggletag);
  co_yield UntilTag(robot, GameWorldData.Robotoutrofinishedtag);
}

// It splashes twice in its puddle.
Routine BlobtimeGameplayControllerBase::OutroVoxlingEffects(Ref<Animator> animator, int position) {
  animator->SetInt("VoxlingPosition", position);
  animator->SetTrigger("Outros");
  for (int splash = 0; splash < 2; ++splash) {
    co_yield UntilTag(animator, splash == 0 ? "Slime1" : "Slime2", VoxlingController::TripLayer);
    Machine().OutroEffects.at(2 * position + splash)->SetActive(true);
    Machine().OutroPuddleAnimators.at(position)->SetTrigger("Play");
  }
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
