/*
 * Describes what an activity paid out, as a tree of pure interfaces with no data or logic of their
 * own. IActivityRewardInfo is the root: it carries plain numbers and flags, and reaches the other
 * records through Shared handles and vectors of them. The root, the awarded experience, the older
 * reward and the honour reward have setters, so a holder can fill them step by step. The remaining
 * records can be read but not changed through their interface, so an implementing class must get
 * their values in some other way. No method here checks a value or derives it from another.
 */
#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "host/core/Object.h"

namespace Ombrel::ActivityServices::V1::Interfaces {

// The experience that one activity earned.
class IExperienceAwardedInfo {
 public:
  // Virtual, so that deleting a record through its interface also runs the destructor of the
  // implementing class. The other interfaces below need it for the same reason.
  virtual ~IExperienceAwardedInfo() = default;

  // An int, while the method of the same name in IActivityRewardInfo gives 64 bits, so copying
  // from there to here can lose the high part of a large number.
  virtual int ExperiencePoints() const = 0;
  virtual void SetExperiencePoints(int value) = 0;
  virtual int HonorExperiencePoints() const = 0;
  virtual void SetHonorExperiencePoints(int value) = 0;
};

// One reward, in the older form.
class IRewardInfo {
 public:
  virtual ~IRewardInfo() = default;

  // Unlike the newer currency, item and experience records, this one holds its kind, Amount and
  // Value in a single class and can be changed after it is made.
  virtual std::string Type() const = 0;
  virtual void SetType(std::string value) = 0;
  virtual int Amount() const = 0;
  virtual void SetAmount(int value) = 0;
  virtual int Value() const = 0;
  virtual void SetValue(int value) = 0;
};

// An amount of one currency.
class ICurrencyInfo {
 public:
  virtual ~ICurrencyInfo() = default;

  virtual std::string Type() const = 0;
  virtual std::string Label() const = 0;
  virtual int Value() const = 0;
};

// A number of one item.
class IItemInfo {
 public:
  virtual ~IItemInfo() = default;

  virtual std::string Name() const = 0;
  virtual std::string Label() const = 0;
  virtual int Value() const = 0;
};

// An amount of one kind of experience.
class IExperienceInfo {
 public:
  virtual ~IExperienceInfo() = default;

  virtual std::string Type() const = 0;
  virtual int Value() const = 0;
};

// Something that has become available.
class IUnlockInfo {
 public:
  virtual ~IUnlockInfo() = default;

  virtual std::string Tag() const = 0;
  virtual std::string Text() const = 0;
  virtual std::string Image() const = 0;
};

// All that an activity or a new level gives.
class IRewardDetail {
 public:
  virtual ~IRewardDetail() = default;

  // The vector comes back by value: adding to it or removing from it leaves the record as it was.
  // The handles inside still lead to the same shared records.
  virtual std::vector<Host::Shared<ICurrencyInfo>> Currencies() const = 0;
  virtual std::vector<Host::Shared<IItemInfo>> Items() const = 0;
  virtual std::vector<Host::Shared<IExperienceInfo>> Experience() const = 0;
  virtual std::vector<Host::Shared<IUnlockInfo>> UnlockInfo() const = 0;
  // IHonorLevelUpReward has the same four lists but no level. The two have no common base, so code
  // for one can't take the other.
  virtual int Level() const = 0;
};

// All that a new honour level gives.
class IHonorLevelUpReward {
 public:
  virtual ~IHonorLevelUpReward() = default;

  virtual std::vector<Host::Shared<ICurrencyInfo>> Currencies() const = 0;
  // Replaces the whole list. To add one entry, read the list, extend the copy and set it again.
  virtual void SetCurrencies(std::vector<Host::Shared<ICurrencyInfo>> value) = 0;
  virtual std::vector<Host::Shared<IItemInfo>> Items() const = 0;
  virtual void SetItems(std::vector<Host::Shared<IItemInfo>> value) = 0;
  virtual std::vector<Host::Shared<IExperienceInfo>> Experience() const = 0;
  virtual void SetExperience(std::vector<Host::Shared<IExperienceInfo>> value) = 0;
  virtual std::vector<Host::Shared<IUnlockInfo>> UnlockInfo() const = 0;
  virtual void SetUnlockInfo(std::vector<Host::Shared<IUnlockInfo>> value) = 0;
};

// An item of the child's inventory that has changed.
class IAdjustedInventoryInfo {
 public:
  virtual ~IAdjustedInventoryInfo() = default;

  virtual std::string UserInventoryEquippableType() const = 0;
  virtual std::string UserInventoryEquippableCategory() const = 0;
  virtual std::string UserInventoryEquippableSubcategory() const = 0;
  virtual std::string UserInventoryItemName() const = 0;
  virtual int UserInventoryCount() const = 0;
  virtual int UserInventoryCustomOrder() const = 0;
};

// How many items of each type the child has.
class IItemTypeBalanceInfo {
 public:
  virtual ~IItemTypeBalanceInfo() = default;

  // The item types are fixed as methods and not as keys of a map. One more type means one more
  // pure virtual method, which each concrete implementing class must then provide.
  virtual int Tops() const = 0;
  virtual int Bottoms() const = 0;
  virtual int Shoes() const = 0;
  virtual int Back() const = 0;
  virtual int GeneralEmotes() const = 0;
};

// What an activity earned, and where the child stands after it.
class IActivityRewardInfo {
 public:
  virtual ~IActivityRewardInfo() = default;

  virtual std::int64_t ExperiencePoints() const = 0;
  virtual void SetExperiencePoints(std::int64_t value) = 0;
  // The flag and the two levels below are set separately, and nothing in the interface keeps them
  // in step. Whoever fills the record must see that they agree.
  virtual bool LevelUp() const = 0;
  virtual void SetLevelUp(bool value) = 0;
  virtual bool HonorLevelUp() const = 0;
  virtual void SetHonorLevelUp(bool value) = 0;
  virtual int PlayerLevel() const = 0;
  virtual void SetPlayerLevel(int value) = 0;
  virtual int PreviousPlayerLevel() const = 0;
  virtual void SetPreviousPlayerLevel(int value) = 0;
  // A nested record is a Shared and can be empty, unlike the numbers around it, so check it before
  // reading through it.
  virtual Host::Shared<IExperienceAwardedInfo> ExperienceAwarded() const = 0;
  virtual void SetExperienceAwarded(Host::Shared<IExperienceAwardedInfo> value) = 0;
  virtual std::int64_t CurrentLevelExperienceThreshold() const = 0;
  virtual void SetCurrentLevelExperienceThreshold(std::int64_t value) = 0;
  virtual std::int64_t NextLevelExperienceThreshold() const = 0;
  virtual void SetNextLevelExperienceThreshold(std::int64_t value) = 0;
  // clang-format off
  [[deprecated("This field is being replaced by the RewardDetails field.")]]
  virtual std::vector<Host::Shared<IRewardInfo>> Rewards() const = 0;
  // The attribute stands on getter and setter alike, because it warns just about the function that
  // carries it.
  [[deprecated("This field is being replaced by the RewardDetails field.")]]
  virtual void SetRewards(std::vector<Host::Shared<IRewardInfo>> value) = 0;
  // clang-format on
  virtual Host::Shared<IRewardDetail> RewardDetails() const = 0;
  virtual void SetRewardDetails(Host::Shared<IRewardDetail> value) = 0;
  virtual std::vector<Host::Shared<IRewardDetail>> LevelUpRewards() const = 0;
  virtual void SetLevelUpRewards(std::vector<Host::Shared<IRewardDetail>> value) = 0;
  // A list in spite of the singular name, and one letter away from the name of its element type.
  virtual std::vector<Host::Shared<IHonorLevelUpReward>> HonorLevelUpReward() const = 0;
  virtual void SetHonorLevelUpReward(std::vector<Host::Shared<IHonorLevelUpReward>> value) = 0;
  virtual std::int64_t BankAccountBalance() const = 0;
  virtual void SetBankAccountBalance(std::int64_t value) = 0;
  virtual std::vector<Host::Shared<IAdjustedInventoryInfo>> AdjustedInventory() const = 0;
  virtual void SetAdjustedInventory(std::vector<Host::Shared<IAdjustedInventoryInfo>> value) = 0;
  virtual Host::Shared<IItemTypeBalanceInfo> ItemTypeBalance() const = 0;
  virtual void SetItemTypeBalance(Host::Shared<IItemTypeBalanceInfo> value) = 0;
};

}  // namespace Ombrel::ActivityServices::V1::Interfaces
