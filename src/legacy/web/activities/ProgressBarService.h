#pragma once
#include <string>

#include "host/core/Object.h"

namespace Ombrel::Keldra::Reading {

// The daily reward bar, kept in the preferences. A quarter of an hour of play fills it; once its reward is claimed it
// stays full until another day than that on which it was earned. Fills go from 0 to 1.
class ProgressBarService final : public Host::Object {
 public:
  static constexpr float Duration = 900;  // seconds

  std::string UserId = "1234567890";  // whose bar it is

  void AddPlayTime(float timeInSeconds);
  float GetCurrentProgressPercent() const;
  float GetProgressPercentAdded() const;  // since `ClearAddTime`
  void ClearAddTime();

  bool DidUserEarnReward();  // the bar is full and not yet claimed; notes the time
  void ClaimReward();
  bool UpdateProgressBar();  // empties a claimed bar of another day, and says whether it did

  bool HasSeenTutorial() const;
  void MarkTutorialSeen();
  void ResetProgressBarForFTUEDone();

 private:
  bool IsClaimed() const;
  void SetFill(float fill);
};

using IProgressBarService = ProgressBarService;

}  // namespace Ombrel::Keldra::Reading
