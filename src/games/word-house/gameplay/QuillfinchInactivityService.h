#pragma once
#include "games/common/idle/SequencePrompts.h"
#include "games/word-house/data/PlayerDataService.h"

namespace Ombrel::Keldra::Reading::Quillfinch::inline Inactivity {

// What the child is expected to do next.
enum class InactivityState {
  None,
  PendulumInitial,
  PendulumSubsequent,
  DragTile,
  DoneButton,
  TapTheCheckMark,
  TutorialTapCheckMark,
  WA0Idle,
  WA1Idle,
  WA2Idle,
  DragLetterXHere,
  DragLetterXToTheBox,
  DragTheSlider,
  DragItToTheXSpot,
  Blend
};

// Reminds an idle child of that: soon of the small steps that end a task, after ten seconds of all others.
class QuillfinchInactivityService final : public SequencePrompts<InactivityState> {
 public:
  static void Describe(Host::Description<QuillfinchInactivityService>& d);
  QuillfinchInactivityService();

  Host::Ref<IGameWorldController> WorldController;

 private:
  void OnRestart(bool fromSet) override;

  Host::Injected<IPlayerDataService> _playerDataService;
};

using IQuillfinchInactivityService = QuillfinchInactivityService;

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Inactivity
