#pragma once
#include "templates/settings/GeneralSettings.h"

namespace Ombrel::Templates {

// How far a running activity has come.
class TemplateRuntimeData final : public Host::Object {
 public:
  explicit TemplateRuntimeData(Host::Shared<Templates::RoundData> rounds) : _rounds(std::move(rounds)) {}

  std::vector<TemplateRoundData>& Rounds() const { return _rounds->Rounds; }  // those of the settings, not a copy
  int RoundCount() const { return static_cast<int>(Rounds().size()); }
  const TemplateRoundData& RoundData() const;  // the current round; an error after the last
  std::string AddressableRoundLabel() const;   // the label of the assets that belong to it

  int Round = 0;
  int RetryCount = 0;  // wrong answers in this round
  const int MaxRetryCount = 3;

 private:
  Host::Shared<Templates::RoundData> _rounds;
};

}  // namespace Ombrel::Templates
