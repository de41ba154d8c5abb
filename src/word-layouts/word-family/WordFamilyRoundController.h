#pragma once

#include "templates/rounds/WorkspaceRoundController.h"
#include "word-layouts/core/WordLayoutsRoundView.h"

namespace Ombrel::WordLayouts::Widgets::WordFamily {

class WordFamilyWorkspaceController;
using WordFamilyRoundView = WordLayoutsRoundView;

// A round that asks for every word of a family. It has no submit button: an onset is judged when it comes to rest.
// The three tries are those of the whole family; after the last the remaining words build themselves.
class WordFamilyRoundController final : public Templates::WorkspaceRoundController {
 private:
  using Sender = Templates::IWorkspaceController::Sender;
  using Args = Templates::IWorkspaceController::Args;

  Templates::RoundRules Rules() const override;
  Host::Task<> OnInit() override;
  Host::Task<> OnStartRound() override;
  Host::Task<> PlayPromptVO(Host::CancelToken token, Host::Duration preDelay) override;
  void OnInputChanged(Sender, Args) override;
  Host::Task<> OnWrongAnswer() override;
  Host::Task<> FollowCorrectAnswer() override;
  Host::Task<> GiveUp() override;
  Host::Task<> ShowCorrectAnswer() override;

  WordFamilyWorkspaceController& Workspace() const;
  Host::Task<> SetUpToy();
  Host::Task<> SayOpeningPrompt(Host::CancelToken token, Host::Duration preDelay);
  Host::Task<> WithoutReplayButton(Host::Task<> prompt);
  void UpdateReplayButton();
  Host::Task<> FinalCelebration();
  Host::Task<> LoggingFailure(Host::Task<> step);

  Host::Ref<Host::SceneObject> _celebrationReceiver;  // the toy's timeline, which is on only while it celebrates
  Host::CancelSource _prompt;                         // an answer ends it, and so does the next one
};

}  // namespace Ombrel::WordLayouts::Widgets::WordFamily
