/*
 * Provides the stage effects that the rest of the gameplay calls for: curtains, speakers,
 * audience, the read-aloud icon and the helping hand. They work mainly by setting triggers and
 * flags on animators. A trigger can stay pending there, so several methods reset one before they
 * set another. StartOvation leaves audience and speakers running until StopOvation, while
 * PlayOnSpeakers ends what it starts.
 */
#include "games/sentence-stage/gameplay/Stagecraft.h"

#include "legacy/util/math/MathUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay {

constexpr auto CurtainSound = "DSA_Curtain_Opens-Closes_SFX";
constexpr std::size_t MostWordsOnNarrowStage = 5;

void Stagecraft::Describe(Description<Stagecraft>& d) {
  using Self = Stagecraft;
  d.Bases<GameSounds>().Mark(
      Injects<&Self::_world, &Self::_hand, &Self::_playerData, &Self::_routines, &Self::_inactivity>());
}

Routine Stagecraft::PlayDelayedSound(Duration delay, std::string sound) {
  co_yield delay;
  PlaySound(sound);
}

Duration Stagecraft::Breathe() {
  // Waits for nothing itself: the caller has to co_yield the returned duration.
  RestartTimer();
  return VoDelay;
}

void Stagecraft::CueAfresh(const std::string& trigger) const {
  Animator().ResetTrigger(trigger);
  Cue(trigger);
}

void Stagecraft::CueAll(const std::vector<SpawnLocator::Actor>& animators, const std::string& trigger) {
  for (auto& animator : animators) animator->SetTrigger(trigger);
}

void Stagecraft::ToggleReadOutLoudIcon(bool toggle) {
  auto& icon = *SpawnLocations->ReadOutLoudIcon;
  // The icon is activated before its triggers are set, and it isn't deactivated for Off, so that
  // animation can play.
  if (toggle) icon.Owner().SetActive(true);
  icon.ResetTrigger("On");
  icon.ResetTrigger("Off");
  icon.SetTrigger(toggle ? "On" : "Off");
}

// Curtains

void Stagecraft::DrawCurtainsOpen() {
  // A sentence of 5 words sets CurtainsOpen, one of 6 sets CurtainsBOpen.
  bool isLong = _playerData->CorrectAnswer().size() > MostWordsOnNarrowStage;
  Animator().SetBool(isLong ? "CurtainsBOpen" : "CurtainsOpen", true);
}

void Stagecraft::DrawCurtainsShut() {
  // Both are cleared because the sentence may have changed since the opening, so its word count
  // can't tell which one is set.
  Animator().SetBool("CurtainsOpen", false);
  Animator().SetBool("CurtainsBOpen", false);
}

void Stagecraft::OpenCurtains() {
  DrawCurtainsOpen();
  PlaySound(CurtainSound);
}

void Stagecraft::CloseCurtains() {
  DrawCurtainsShut();
  PlaySound(CurtainSound);
}

// Speakers and audience

void Stagecraft::TurnSpeakersToFront() {
  Cue("SpeakerLSpeaker");
  Cue("SpeakerRSpeaker");
}

void Stagecraft::StartSpeakers() {
  Cue("SpeakerLCelebrate");
  Cue("SpeakerRCelebrate");
}

void Stagecraft::StopSpeakers() {
  Cue("SpeakerLOff");
  Cue("SpeakerROff");
}

Routine Stagecraft::PlayOnSpeakers(std::string sound) {
  StartSpeakers();
  // Waits until the sound has ended; otherwise the speakers would stop at once.
  co_yield Say(sound);
  StopSpeakers();
}

void Stagecraft::PlayAudienceCelebrate(Cheer cheer) {
  bool isSmall = cheer == Cheer::Small;
  for (auto& spectator : _world->AudienceTiles) {
    auto& animator = *spectator->Animator;
    // StopAudienceCelebrate sets both Off triggers, and one left pending could end this cheer
    // early.
    animator.ResetTrigger(isSmall ? "CelebrateSmOff" : "CelebrateOff");
    animator.SetInt(isSmall ? "RandomSmInt" : "RandomInt", MathUtilities::GetRandom(0, 5));
    animator.SetTrigger(isSmall ? "CelebrateSm" : "Celebrate");
  }
}

void Stagecraft::StopAudienceCelebrate() {
  for (auto& spectator : _world->AudienceTiles) {
    // Nothing records which cheer was started, so the Off triggers of both sizes are set.
    spectator->Animator->SetTrigger("CelebrateSmOff");
    spectator->Animator->SetTrigger("CelebrateOff");
  }
}

IPromise<> Stagecraft::StartOvation(const std::string& sound, Cheer cheer) {
  PlayAudienceCelebrate(cheer);
  StartSpeakers();
  return PlaySound(sound);
}

void Stagecraft::StopOvation() {
  StopAudienceCelebrate();
  StopSpeakers();
}

// The helping hand

void Stagecraft::PointHandAt(Vector3 point) { Hand().Show(point, /*continuePulsing=*/true); }

void Stagecraft::DemonstrateSlider() {
  Slider().PlaySliderAttract();
  Hand().TweenFromTo(Slider().StartingPosition(), Slider().EndingPosition(), 2s);
  // Input is allowed at once, without waiting for the hand's two-second move to end.
  Slider().AllowInputs = true;
}

}  // namespace Ombrel::Keldra::Reading::Phrasefest::inline Gameplay
