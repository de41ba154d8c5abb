/*
 * Plays the opening and closing scenes of a level as routines that follow the robot's animation.
 * Sounds, lights and splashes are timed by waiting until an animator reaches a tagged state, so
 * the tags in the world data must match those of the animations. Both scenes end by calling
 * whatFollows, which hands control back to the gameplay controller.
 */
#include "games/slime-machine/gameplay/Ceremonies.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay {

using Games::Common::UntilTag;

void Ceremonies::Describe(Description<Ceremonies>& d) { d.Mark(Injects<&Ceremonies::_world, &Ceremonies::_stage>()); }

void Ceremonies::PlaceRobot(const Place& locator) {
  auto& robot = View().RobotAnimator->Owner();
  robot.SetParent(locator);
  // Zeroing the local position after the change of parent puts the robot exactly on the locator,
  // wherever it stood before.
  robot.SetLocalPosition(Vector3(0));
  View().IntroOutro->SetActive(true);
}

Routine Ceremonies::RingTheSun(Callback<> whatFollows) {
  auto& names = _world->Data();
  auto robot = View().RobotAnimator;
  PlaceRobot(View().RobotLocatorIntro);
  View().RobotShadow->SetActive(false);
  robot->SetTrigger(names.Robotintrotrigger);
  _world->RunCameraIntro();
  _stage->PlaySound(Lines().Letsplayblobbell);

  // The chime and the light show wait for this tag so that they coincide with the robot's blow.
  co_yield UntilTag(robot, names.Robotsunhittag);
  _stage->Run(Meter().StartIntroLightShow());
  _world->PinballMachine().Move(PinballMachineAnimationNames::SunIntroHitTrigger, Sfx().Chimehit);

  co_yield UntilTag(robot, names.Robotintrofinishedtag);
  // The scene is switched off before play goes on; PlaceRobot switches it on again for the outro.
  View().IntroOutro->SetActive(false);
  whatFollows();
}

// The end

Routine Ceremonies::End(Callback<> whatFollows) {
  // Read once, so that the speech and the sliming that may follow it agree on the result.
  bool isWon = Meter().SunRaysAtMax();
  _stage->StopSounds({Sfx().Bgmusic});
  co_yield isWon ? Congratulate() : CountTheRays();
  if (isWon) co_yield SlimeTheRobot();
  whatFollows();
}

Routine Ceremonies::Congratulate() {
  _stage->PlaySound(Sfx().Tada);
  co_yield 1s;
  // The light show is not waited for and runs while the narrator speaks.
  Meter().RunOutroLightShow();
  co_yield _stage->Say(Lines().Youlitupallthesunbeams, Lines().Youlitupallthemoonbeams);
  co_yield _stage->Say(Lines().Andwonthegame);
  co_yield _stage->Say(_stage->GetNarratorCongratsAudio());
}

Routine Ceremonies::CountTheRays() {
  _world->RunCameraOutroFail();
  int rays = Meter().GetTotalSunrays();
  // One ray gets an empty plural ending and three rays get "s". With no rays the tally is still
  // built, but the line below says another phrase instead.
  auto tally = Format(_stage->ByKind(Lines().Sunbeamformat, Lines().Moonbeamformat), rays, rays == 1 ? "" : "s");
  co_yield rays > 0 ? _stage->Say(tally) : _stage->Say(Lines().Nosunbeams, Lines().Nomoonbeams);
  _stage->PlaySound(Sfx().Allsunbeamsflash2);
  Meter().StartOutroFailedLightShow();
  co_yield _stage->Say(Lines().Goodtry);
  co_yield _stage->Say(Lines().Butyoudidntwinthistime);
  co_yield _stage->Say(Lines().Keeppracticing);
}

Routine Ceremonies::SlimeTheRobot() {
  auto& names = _world->Data();
  auto robot = View().RobotAnimator;
  _stage->PlaySound(Sfx().Outronibbetslime);
  PlaceRobot(View().RobotLocator);
  View().RobotPuddles->SetActive(true);
  View().RobotShadow->SetActive(true);
  robot->SetTrigger(names.Robotoutrotrigger);
  // Each creature gets a routine of its own, so the splashes follow their own animations while
  // this routine goes on with the robot.
  for (int position = 0; auto& voxling : View().OutroVoxlings)
    _stage->Run(SplashInPuddle(voxling->GetAnimator(), position++));
  _world->RunCameraOutro();

  co_yield UntilTag(robot, names.Robotslimetag);
  View().RobotSlimeSplash->SetActive(true);
  View().OutroSlime->SetTrigger("OutroPlay");
  co_yield UntilTag(robot, names.Robotgiggletag);
  co_yield UntilTag(robot, names.Robotoutrofinishedtag);
}

Routine Ceremonies::SplashInPuddle(Ref<Animator> animator, int position) {
  animator->SetInt("VoxlingPosition", position);
  animator->SetTrigger("Outros");
  for (int splash = 0; splash < 2; ++splash) {
    co_yield UntilTag(animator, splash == 0 ? "Slime1" : "Slime2", VoxlingController::TripLayer);
    // Each creature has two neighbouring effects but one puddle: position 2 uses effects 4 and 5,
    // and plays puddle 2 twice. OutroEffects therefore needs two entries for each creature, in the
    // same order.
    View().OutroEffects.at(2 * position + splash)->SetActive(true);
    View().OutroPuddleAnimators.at(position)->SetTrigger("Play");
  }
}

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline Gameplay
