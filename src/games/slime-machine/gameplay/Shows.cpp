#include "games/slime-machine/gameplay/BlobtimeGameplayControllerBase.h"

#include "games/slime-machine/machine/MaterialChangers.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

using Games::Common::UntilTag;

// The level's slime

template <class T>
T BlobtimeGameplayControllerBase::OfThisLevel(T levelOne, T levelTwo, T boss, T otherwise) const {
  if (_playerDataService->IsLevelOneGame()) return levelOne;
  if (_playerDataService->IsBossGame()) return boss;
  return _playerDataService->IsLevelTwoGame() ? levelTwo : otherwise;
}

Shared<Texture> BlobtimeGameplayControllerBase::GetLevelTexture() const {
  auto changer = World().SceneTransform()->GetBelow<SlimeMaterialChanger>();
  if (_playerDataService->IsLevelOneGame()) changer->MakeMaterialsPink();
  if (_playerDataService->IsBossGame()) changer->MakeMaterialsGreen();
  if (_playerDataService->IsLevelTwoGame()) changer->MakeMaterialsCyan();
  return OfThisLevel(changer->PinkTexture, changer->CyanTexture, changer->GreenTexture, {});
}

Shared<Texture> BlobtimeGameplayControllerBase::GetLevelTextureSlimeBits() const {
  auto changer = World().SceneTransform()->GetBelow<SlimeMaterialChanger>();
  return OfThisLevel(changer->PinkTextureSlimeBits, changer->CyanTextureSlimeBits, changer->GreenTextureSlimeBits, {});
}

Color BlobtimeGameplayControllerBase::GetLevelColor() const {
  return OfThisLevel(SlimeColorPink, SlimeColorCyan, SlimeColorGreen, Color(0, 0, 0, 0));
}

// The robot flies in and rings the sun.

void BlobtimeGameplayControllerBase::PlaceRobot(const Place& locator) {
  auto& robot = Machine().View()->RobotAnimator->Owner();
  robot.SetParent(locator);
  robot.SetLocalPosition(Vector3(0));
  Machine().View()->IntroOutro->SetActive(true);
}

Routine BlobtimeGameplayControllerBase::StartLevelIntro() {
  auto slime = GetLevelTexture(), bits = GetLevelTextureSlimeBits();
  auto& view = *Machine().View();
  view.SetupSunAndLights(slime, GetLevelColor(), bits);
  for (auto& voxling : World().GamePlayVoxlings()) voxling->SetupSlimeTexture(bits, slime);

  auto robot = view.RobotAnimator;
  PlaceRobot(view.RobotLocatorIntro);
  view.RobotShadow->SetActive(false);
  robot->SetTrigger(_gameWorldData.Robotintrotrigger);
  World().RunCameraIntro();
  _stage->PlaySound(Lines().Letsplayblobbell);

  co_yield UntilTag(robot, _gameWorldData.Robotsunhittag);
  _stage->Run(view.Meter->StartIntroLightShow());
  Machine().Move(SunIntroHitTrigger, Sfx().Chimehit);

  co_yield UntilTag(robot, _gameWorldData.Robotintrofinishedtag);
  view.IntroOutro->SetActive(false);
  _stage->Run(RoundIntroSequence());
}

Routine BlobtimeGameplayControllerBase::LeverAnimation() {
  co_yield Machine().Launch();
  _voxlings->ResetLookAt();
  Machine().Moves().SetBool(Sun_Out_Flag, true);
  _stage->Run(Round().IsTutorialRound() ? StartTutorial() : StartRoundIntro());
  Expect(InactivityState::None);
}

// The outro. A level that is lost is complete too.

Routine BlobtimeGameplayControllerBase::LevelOutroSequence(bool isSuccess) {
  _stage->StopSounds({Sfx().Bgmusic});
  if (!isSuccess) World().RunCameraOutroFail();
  co_yield OutroVO(isSuccess);
  if (isSuccess)
    co_yield SlimeTheRobot();
  else
    _gameRoutineService->KillAll(Tags::OutroFailedLightShow);
  GameEnd(GameEndType::Complete);
}

Routine BlobtimeGameplayControllerBase::OutroVO(bool pass) {
  auto& lines = Lines();
  if (pass) {
    _stage->PlaySound(Sfx().Tada);
    co_yield 1s;
    Machine().Meter().RunOutroLightShow();
    co_yield _stage->Say(lines.Youlitupallthesunbeams, lines.Youlitupallthemoonbeams);
    co_yield _stage->Say(lines.Andwonthegame);
    co_yield _stage->Say(_stage->GetNarratorCongratsAudio());
    co_return;
  }
  int rays = Machine().Meter().GetTotalSunrays();
  auto tally = Format(_stage->ByKind(lines.Sunbeamformat, lines.Moonbeamformat), rays, rays == 1 ? "" : "s");
  co_yield rays > 0 ? _stage->Say(tally) : _stage->Say(lines.Nosunbeams, lines.Nomoonbeams);
  _stage->PlaySound(Sfx().Allsunbeamsflash2);
  Machine().Meter().StartOutroFailedLightShow();
  co_yield _stage->Say(lines.Goodtry);
  co_yield _stage->Say(lines.Butyoudidntwinthistime);
  co_yield _stage->Say(lines.Keeppracticing);
}

Routine BlobtimeGameplayControllerBase::SlimeTheRobot() {
  auto& view = *Machine().View();
  auto robot = view.RobotAnimator;
  _stage->PlaySound(Sfx().Outronibbetslime);
  PlaceRobot(view.RobotLocator);
  view.RobotPuddles->SetActive(true);
  view.RobotShadow->SetActive(true);
  robot->SetTrigger(_gameWorldData.Robotoutrotrigger);
  for (int position = 0; auto& voxling : view.OutroVoxlings)
    _stage->Run(OutroVoxlingEffects(voxling->GetAnimator(), position++));
  World().RunCameraOutro();

  co_yield UntilTag(robot, _gameWorldData.Robotslimetag);
  view.RobotSlimeSplash->SetActive(true);
  view.OutroSlime->SetTrigger("OutroPlay");
  co_yield UntilTag(robot, _gameWorldData.Robotgiggletag);
  co_yield UntilTag(robot, _gameWorldData.Robotoutrofinishedtag);
}

// It splashes twice in its puddle.
Routine BlobtimeGameplayControllerBase::OutroVoxlingEffects(Ref<Animator> animator, int position) {
  animator->SetInt("VoxlingPosition", position);
  animator->SetTrigger("Outros");
  for (int splash = 0; splash < 2; ++splash) {
    co_yield UntilTag(animator, splash == 0 ? "Slime1" : "Slime2", VoxlingController::TripLayer);
    Machine().View()->OutroEffects.at(2 * position + splash)->SetActive(true);
    Machine().View()->OutroPuddleAnimators.at(position)->SetTrigger("Play");
  }
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
