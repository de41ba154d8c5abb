#pragma once
#include "games/common/idle/SequencePrompts.h"
#include "games/word-house/Quillfinch.h"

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
  using enum InactivityState;

 public:
  QuillfinchInactivityService()
      : SequencePrompts({{.Gap = 2s, .States = {TutorialTapCheckMark, Blend}},
                         {.Gap = 1s, .States = {PendulumSubsequent, DoneButton}},
                         {.Gap = 7s},
                         {.Gap = 20s},
                         {.Gap = 30s, .Repeats = true}}) {}

  Host::Callback<> ChildActed;  // and needs no reminder

 private:
  void OnRestart(bool isForNewState) override {
    if (!isForNewState) ChildActed();
  }
};

using IQuillfinchInactivityService = QuillfinchInactivityService;

}  // namespace Ombrel::Keldra::Reading::Quillfinch::inline Inactivity
