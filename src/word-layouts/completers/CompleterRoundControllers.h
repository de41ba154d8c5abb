#pragma once

#include "templates/rounds/WorkspaceRoundController.h"

namespace Ombrel::WordLayouts {

// A round around a completer. The prompt is the workspace's, and every round has a fresh toy.
class CompleterRoundController : public Templates::WorkspaceRoundController {
 public:
  static void Describe(Host::Description<CompleterRoundController>& d);

 private:
  Templates::RoundRules Rules() const final;
  Host::Task<> OnInit() final;
  Host::Task<> PlayPromptVO(Host::CancelToken token, Host::Duration preDelay) final;

  Host::Ref<AnimatedCharacters::Resolvers::BaseCharacterResolver> _resolver;
};

// Two tries at a missing beginning or end.
class WordCompleterRoundController final : public CompleterRoundController {
  int CalculateMaxRetries() const override { return 2; }
};

// Three tries at a compound word.
class WordCompleterCompoundRoundController final : public CompleterRoundController {};

}  // namespace Ombrel::WordLayouts
