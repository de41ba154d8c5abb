/*
 * Keeps a reward bar in the preferences, under keys that end in the user's id, so the object
 * itself holds nothing but that id. Play time raises the fill, a full and unclaimed bar counts as
 * earned, and claiming sets a flag that holds the bar until UpdateProgressBar finds another local
 * day. DidUserEarnReward has to run before ClaimReward: the claim stores no time, and a claimed
 * bar is no longer reported as earned.
 */
#include "legacy/web/activities/ProgressBarService.h"

#include "app/config/PlayerPrefKeys.h"
#include "host/frame/WallClock.h"
#include "host/storage/Preferences.h"

using namespace Host;
using namespace std::chrono;

namespace Ombrel::Keldra::Reading {

using Keys = KeldraClientInfoConfiguration::PlayerPreferenceKeys::Data::PlayerPrefKeys;

// Each is followed by the user's id.
static constexpr auto TimeKey = Keys::PlayerPrefNameLastRewardTime;
static constexpr auto PercentKey = Keys::PlayerPrefNamePercent;
static constexpr auto AddPercentKey = Keys::PlayerPrefNameAddPercent;
static constexpr auto GotRewardKey = Keys::PlayerPrefNameGotReward;
static constexpr auto HasSeenTutorialKey = Keys::PlayerPrefNameHasSeenTutorial;

// A local time is stored as tenths of a microsecond since the year 1.
using Ticks = duration<std::int64_t, std::ratio<1, 10'000'000>>;

// The start of 2024 is 638396640000000000 ticks, and 23:58 on that day is 86280 seconds, or
// 862800000000 ticks, later.
static Ticks TicksAt(WallClock::Moment localTime) { return localTime - sys_days(1y / January / 1); }

static Ticks StoredTime(const std::string& key) {
  // Text that is no number, zero and negative counts give the default moment, so a claimed bar
  // without a usable time counts as one of another day.
  auto ticks = ParseNumber<std::int64_t>(The<Preferences>().Text(key)).value_or(0);
  return ticks > 0 ? Ticks(ticks) : TicksAt({});
}

static void StoreTime(const std::string& key, WallClock::Moment localTime) {
  The<Preferences>().SetText(key, std::to_string(TicksAt(localTime).count()));
}

void ProgressBarService::AddPlayTime(float timeInSeconds) {
  float before = GetCurrentProgressPercent();
  // From an empty bar, 450 seconds give 0.5. Another 600 would make 1050, are cut at 900 and give
  // 1, so the total of added shares grows by just 0.5.
  float after = std::min(before * Duration + timeInSeconds, Duration) / Duration;
  if (after > before) The<Preferences>().SetFloat(AddPercentKey + UserId, GetProgressPercentAdded() + (after - before));
  SetFill(after);
}

float ProgressBarService::GetCurrentProgressPercent() const { return The<Preferences>().Float(PercentKey + UserId); }

float ProgressBarService::GetProgressPercentAdded() const { return The<Preferences>().Float(AddPercentKey + UserId); }

void ProgressBarService::ClearAddTime() { The<Preferences>().SetFloat(AddPercentKey + UserId, 0); }

bool ProgressBarService::DidUserEarnReward() {
  if (IsClaimed() || GetCurrentProgressPercent() < 1) return false;
  // Stored anew at each call that returns true, so the last such call before the claim sets the
  // day.
  StoreTime(TimeKey + UserId, The<WallClock>().LocalNow());
  return true;
}

void ProgressBarService::ClaimReward() { The<Preferences>().SetInt(GotRewardKey + UserId, 1); }

bool ProgressBarService::UpdateProgressBar() {
  // Whole local days are compared, not 24 hours: a bar earned at 23:58 and claimed can be emptied
  // at 00:01.
  auto today = floor<days>(TicksAt(The<WallClock>().LocalNow()));
  if (!IsClaimed() || floor<days>(StoredTime(TimeKey + UserId)) == today) return false;
  The<Preferences>().SetInt(GotRewardKey + UserId, 0);
  // The added share is left alone here; ClearAddTime is what takes it back to 0.
  SetFill(0);
  return true;
}

bool ProgressBarService::HasSeenTutorial() const { return The<Preferences>().Int(HasSeenTutorialKey + UserId) == 1; }

void ProgressBarService::MarkTutorialSeen() { The<Preferences>().SetInt(HasSeenTutorialKey + UserId, 1); }

void ProgressBarService::ResetProgressBarForFTUEDone() {
  StoreTime(TimeKey + UserId, {});
  The<Preferences>().SetInt(GotRewardKey + UserId, 0);
  ClearAddTime();
  SetFill(0);
  The<Preferences>().SetInt(HasSeenTutorialKey + UserId, 0);
}

bool ProgressBarService::IsClaimed() const { return The<Preferences>().Int(GotRewardKey + UserId) == 1; }

void ProgressBarService::SetFill(float fill) {
  // The clamp also holds for a negative play time, which stops at 0.
  The<Preferences>().SetFloat(PercentKey + UserId, std::clamp(fill, 0.f, 1.f));
}

}  // namespace Ombrel::Keldra::Reading
