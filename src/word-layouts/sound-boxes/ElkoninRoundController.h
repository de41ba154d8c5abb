#pragma once
#include "templates/rounds/WorkspaceRoundController.h"
#include "word-layouts/sound-boxes/workspaces/ElkoninSubstitutionWorkspaceController.h"

namespace Ombrel::WordLayouts {

// A round of the sound boxes. Its toy has the tablet and the booths behind the boxes; the workspace reads its word
// before the prompt, and the prompt is repeated after a miss.
class ElkoninRoundController final : public Templates::WorkspaceRoundController {
 public:
  static void Describe(Host::Description<ElkoninRoundController>& d);

 private:
  Templates::RoundRules Rules() const override;
  int CalculateMaxRetries() const override { return _maxRetries; }

  Host::Task<> OnInit() override;
  Host::Task<> OnStartRound() override;
  Host::Task<bool> Judge() override;
  Host::Task<> OnCorrectAnswer() override;
  Host::Task<> PlayRung(int count) override;

  Host::Task<> SetUpToy();
  void ToggleTabletTop();
  Host::Ref<Host::SceneObject> PartOfToy(std::string_view path) const { return _toyRoot->Child(0)->Find(path); }
  ElkoninSubstitutionWorkspaceController& Workspace() const {
    return WorkspaceAs<ElkoninSubstitutionWorkspaceController>();
  }

  int _maxRetries = 0;
  std::string _seatName;  // which of the toy's seats are brought on stage
};

}  // namespace Ombrel::WordLayouts
