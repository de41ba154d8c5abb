#pragma once
#include "choice-activities/frog-and-flies/island/AnimationEvents.h"
#include "choice-activities/frog-and-flies/island/FlyController.h"
#include "choice-activities/frog-and-flies/media/ToadsnackSfxPlayer.h"
#include "host/timelines/TimelinePlayer.h"

namespace Ombrel::Toadsnack {

// Moves one island's frog and flies through their animators, and plays the sounds that their clips ask for.
// A position that is `INVALID` does nothing.
class IslandAnimationController final : public Host::Component {
 public:
  static void Describe(Host::Description<IslandAnimationController>& d);

  void Initialize(Host::Ref<ToadsnackSfxPlayer> sfxPlayer);

  // The fly that the frog looks at is the selected one, until `Reset`. The four after it need one.
  void LookAtBug(FlyPosition position);
  void SetCorrectAnswer(bool isCorrect);
  void ConfirmSelection();  // the frog takes it, or tries and lets it go
  void ContinueAfterWrongAnswer() { _selectedFly->SetTrigger("Continue"); }
  void FrogEat();
  Host::Task<> WaitUntilFrogIsDoneEating();

  void CloseFrogMouth();
  void ResetFrog();
  void ResetSelectedFly();
  void Reset();
  Host::Task<> PlayCelebrationAnimation();

  void GoUp(FlyPosition position) { Send(position, "GoUp", "GoDown"); }  // into view
  void GoDown(FlyPosition position) { Send(position, "GoDown", "GoUp"); }
  void ShowOtherFlies(FlyPosition kept) { SendOthers(kept, "GoUp", "GoDown"); }
  void HideOtherFlies(FlyPosition kept) { SendOthers(kept, "GoDown", "GoUp"); }
  void ShowAllFlies(bool isVisible);

  // Only a fly that has grown shrinks.
  void GrowFly(FlyPosition position) { Grow(position, "Grow"); }
  void ShrinkFly(FlyPosition position) { Shrink(position, "Grow", "Shrink"); }
  void GrowFlyInMouth(FlyPosition position) { Grow(position, "Grow_InMouth"); }
  void ShrinkFlyInMouth(FlyPosition position) { Shrink(position, "Grow_InMouth", "Shrink_InMouth"); }

  void OnLilyPadOpen() { Play(FrogSoundAddresses::toad_snack_lily_pad_open_sfx); }
  void OnLilyPadClose() { Play(FrogSoundAddresses::toad_snack_lily_pad_close_sfx); }

 private:
  void Play(FrogSoundAddresses sound) { _sfxPlayer->PlaySfxWithoutAwait(sound); }
  void PlayOn(Host::Event<>& event, FrogSoundAddresses sound);

  Host::Ref<Host::Animator> FlyAt(FlyPosition position) const;
  void Send(FlyPosition position, const char* trigger, const char* opposite);
  void SendOthers(FlyPosition kept, const char* trigger, const char* opposite);
  void Grow(FlyPosition position, const char* grown);
  void Shrink(FlyPosition position, const char* grown, const char* shrinking);
  void ClearLooks();

  Host::Ref<Host::Animator> _frogAnimator;
  Host::Ref<FrogAnimationEvents> _frogAnimationEvents;
  std::vector<Host::Ref<Host::Animator>> _flyAnimators;  // by position
  std::vector<Host::Ref<BugAnimationEvents>> _bugAnimationEvents;
  Host::Ref<Host::TimelinePlayer> _celebrationTimeline;

  Host::Ref<ToadsnackSfxPlayer> _sfxPlayer;
  Host::Ref<Host::Animator> _selectedFly;
};

}  // namespace Ombrel::Toadsnack
