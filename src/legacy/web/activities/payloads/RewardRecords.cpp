/*
 * Describes the parts of a reward answer: each class names its interface as its base and pairs
 * field names with private members. The Describe methods belong to their classes and may therefore
 * point at private fields, which is how the classes without setters get their values. RewardDetail
 * and HonorLevelUpReward hold lists of interfaces, so reading their elements depends on those
 * interfaces being mapped to classes.
 */
#include "legacy/web/activities/payloads/RewardRecords.h"

using namespace Host;

namespace Ombrel::ActivityServices::V1::Payloads {

void ExperienceAwardedInfo::Describe(Description<ExperienceAwardedInfo>& d) {
  // ExperiencePoints is also a field of ActivityRewardInfo, but there it is a 64-bit number and
  // here an int.
  d.Bases<Interfaces::IExperienceAwardedInfo>()
      .Field("ExperiencePoints", &ExperienceAwardedInfo::_experiencePoints)
      .Field("HonorExperiencePoints", &ExperienceAwardedInfo::_honorExperiencePoints);
}

void RewardInfo::Describe(Description<RewardInfo>& d) {
  // Amount and Value are separate numbers; neither is worked out from the other.
  d.Bases<Interfaces::IRewardInfo>()
      .Field("Type", &RewardInfo::_type)
      .Field("Amount", &RewardInfo::_amount)
      .Field("Value", &RewardInfo::_value);
}

void CurrencyInfo::Describe(Description<CurrencyInfo>& d) {
  // CurrencyInfo has no setters and no constructor that takes values, so an object not filled
  // through this description keeps empty strings and 0.
  d.Bases<Interfaces::ICurrencyInfo>()
      .Field("Type", &CurrencyInfo::_type)
      .Field("Label", &CurrencyInfo::_label)
      .Field("Value", &CurrencyInfo::_value);
}

void ItemInfo::Describe(Description<ItemInfo>& d) {
  // The first field is Name, where CurrencyInfo has Type; the other two match.
  d.Bases<Interfaces::IItemInfo>()
      .Field("Name", &ItemInfo::_name)
      .Field("Label", &ItemInfo::_label)
      .Field("Value", &ItemInfo::_value);
}

void ExperienceInfo::Describe(Description<ExperienceInfo>& d) {
  // There is no Label here, unlike in CurrencyInfo and ItemInfo.
  d.Bases<Interfaces::IExperienceInfo>().Field("Type", &ExperienceInfo::_type).Field("Value", &ExperienceInfo::_value);
}

void UnlockInfo::Describe(Description<UnlockInfo>& d) {
  d.Bases<Interfaces::IUnlockInfo>()
      .Field("Tag", &UnlockInfo::_tag)
      .Field("Text", &UnlockInfo::_text)
      .Field("Image", &UnlockInfo::_image);
}

void RewardDetail::Describe(Description<RewardDetail>& d) {
  // The field UnlockInfo is singular in name but points at a list, like the three before it.
  d.Bases<Interfaces::IRewardDetail>()
      .Field("Currencies", &RewardDetail::_currencies)
      .Field("Items", &RewardDetail::_items)
      .Field("Experience", &RewardDetail::_experience)
      .Field("UnlockInfo", &RewardDetail::_unlockInfo)
      .Field("Level", &RewardDetail::_level);
}

void HonorLevelUpReward::Describe(Description<HonorLevelUpReward>& d) {
  // Has the same four lists as RewardDetail but no Level. The two classes have no common base that
  // holds the lists, so a change to one of these fields has to be made in both.
  d.Bases<Interfaces::IHonorLevelUpReward>()
      .Field("Currencies", &HonorLevelUpReward::_currencies)
      .Field("Items", &HonorLevelUpReward::_items)
      .Field("Experience", &HonorLevelUpReward::_experience)
      .Field("UnlockInfo", &HonorLevelUpReward::_unlockInfo);
}

void AdjustedInventoryInfo::Describe(Description<AdjustedInventoryInfo>& d) {
  // The names keep the whole UserInventory prefix of the members, so no Named is needed.
  d.Bases<Interfaces::IAdjustedInventoryInfo>()
      .Field("UserInventoryEquippableType", &AdjustedInventoryInfo::_userInventoryEquippableType)
      .Field("UserInventoryEquippableCategory", &AdjustedInventoryInfo::_userInventoryEquippableCategory)
      .Field("UserInventoryEquippableSubcategory", &AdjustedInventoryInfo::_userInventoryEquippableSubcategory)
      .Field("UserInventoryItemName", &AdjustedInventoryInfo::_userInventoryItemName)
      .Field("UserInventoryCount", &AdjustedInventoryInfo::_userInventoryCount)
      .Field("UserInventoryCustomOrder", &AdjustedInventoryInfo::_userInventoryCustomOrder);
}

void ItemTypeBalanceInfo::Describe(Description<ItemTypeBalanceInfo>& d) {
  // The item types are fixed: a further one needs a member, a getter and a line here.
  d.Bases<Interfaces::IItemTypeBalanceInfo>()
      .Field("Tops", &ItemTypeBalanceInfo::_tops)
      .Field("Bottoms", &ItemTypeBalanceInfo::_bottoms)
      .Field("Shoes", &ItemTypeBalanceInfo::_shoes)
      .Field("Back", &ItemTypeBalanceInfo::_back)
      .Field("GeneralEmotes", &ItemTypeBalanceInfo::_generalEmotes);
}

}  // namespace Ombrel::ActivityServices::V1::Payloads
