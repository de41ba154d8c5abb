#pragma once
#include "templates/rounds/RoundController.h"
#include "word-layouts/timed-words/TimedWordIDWorkspaceController.h"

namespace Ombrel::WordLayouts {

// A round without a submit button: its widget plays until it has a result, which is reported as one right answer or
// as three wrong ones. Meanwhile the replay button keeps in step with the widget's prompts.
class TimedWordIDRoundController final : public Templates::RoundController<> {
 public:
  std::string GetCameraLayerForInstantiation() const override { return Templates::CameraLayers::Activity3DPerspective; }

 private:
  using Workspace = Widgets::TimedWordID::TimedWordIDWorkspaceController;
  static constexpr int MaxIncorrectCount = Workspace::MaxIncorrectCount;

  Host::Task<> OnInit() override;
  Host::Task<> OnStartRound() override;
  Host::Task<> OnRetryRound() override;
  Host::Task<> OnEndRound() override;
  Host::Task<> OnDeinit() override;
  Host::Task<> ActivateWrongAnswerFeedback() override { return {}; }
  Host::Task<> PlayPromptVO(Host::CancelToken, Host::Duration) override;

  void OnInputChanged(Workspace::Sender, Workspace::Args);
  void OnWAFStart(int wrongTaps);
  void OnWAFEnd(int wrongTaps);
  void OnPlayPromptVOStart() { _globalReplayButtonView->ToggleVisibility(false); }
  void OnPlayPromptVOEnd() { OfferReplay(true); }
  void FollowPrompts(bool isFollowing);
  void OfferReplay(bool isOffered);

  Host::Shared<Workspace> _workspaceController;
};

}  // namespace Ombrel::WordLayouts
