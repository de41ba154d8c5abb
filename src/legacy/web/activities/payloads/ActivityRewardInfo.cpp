/*
 * Gives each value held by RewardValues the field name under which the general endpoints write it.
 */
#include "legacy/web/activities/payloads/ActivityRewardInfo.h"

using namespace Host;

namespace Ombrel::ActivityServices::V1::Payloads {

void ActivityRewardInfo::Describe(Description<ActivityRewardInfo>& d) {
  // RewardValues has no description of its own, so a member added there stays unnamed until it
  // gets a line here. ReadingActivityEndResponse derives from RewardValues directly and does not
  // take these names on. HonorLevelUpReward is a list despite its singular name, whereas
  // RewardDetails is a single object.
  d.Bases<RewardValues, Interfaces::IActivityRewardInfo>()
      .Field("ExperiencePoints", &ActivityRewardInfo::_experiencePoints)
      .Field("LevelUp", &ActivityRewardInfo::_levelUp)
      .Field("HonorLevelUp", &ActivityRewardInfo::_honorLevelUp)
      .Field("PlayerLevel", &ActivityRewardInfo::_playerLevel)
      .Field("PreviousPlayerLevel", &ActivityRewardInfo::_previousPlayerLevel)
      .Field("ExperienceAwarded", &ActivityRewardInfo::_experienceAwarded)
      .Field("CurrentLevelExperienceThreshold", &ActivityRewardInfo::_currentLevelExperienceThreshold)
      .Field("NextLevelExperienceThreshold", &ActivityRewardInfo::_nextLevelExperienceThreshold)
      .Field("Rewards", &ActivityRewardInfo::_rewards)
      .Field("RewardDetails", &ActivityRewardInfo::_rewardDetails)
      .Field("LevelUpRewards", &ActivityRewardInfo::_levelUpRewards)
      .Field("HonorLevelUpReward", &ActivityRewardInfo::_honorLevelUpReward)
      .Field("BankAccountBalance", &ActivityRewardInfo::_bankAccountBalance)
      .Field("AdjustedInventory", &ActivityRewardInfo::_adjustedInventory)
      .Field("ItemTypeBalance", &ActivityRewardInfo::_itemTypeBalance);
}

}  // namespace Ombrel::ActivityServices::V1::Payloads
