/*
 * Keeps the rewards of an activity as plain stored values, with the field names added by a derived
 * class. A description fills the protected members directly, while other code goes through the
 * getters and setters of the interface; both reach the same members. No setter checks its value or
 * updates another member, so whoever fills the object must keep related values in step.
 */
#pragma once
#include "host/types/Description.h"
#include "legacy/framework/contracts/ActivityRewards.h"

namespace Ombrel::ActivityServices::V1::Payloads {

// Copying such a list copies the shared pointers, so both lists then refer to the same elements.
template <class T>
using ListOf = std::vector<Host::Shared<T>>;

// Holds what an activity earned, whatever the platform calls it.
class RewardValues : public Host::Object, public virtual Interfaces::IActivityRewardInfo {
 public:
  std::int64_t ExperiencePoints() const override { return _experiencePoints; }
  void SetExperiencePoints(std::int64_t value) override { _experiencePoints = value; }
  // Stored, not worked out from the levels: setting the previous level to 4 and the level to 5
  // leaves this false until SetLevelUp(true) is called.
  bool LevelUp() const override { return _levelUp; }
  void SetLevelUp(bool value) override { _levelUp = value; }
  bool HonorLevelUp() const override { return _honorLevelUp; }
  void SetHonorLevelUp(bool value) override { _honorLevelUp = value; }
  int PlayerLevel() const override { return _playerLevel; }
  void SetPlayerLevel(int value) override { _playerLevel = value; }
  int PreviousPlayerLevel() const override { return _previousPlayerLevel; }
  void SetPreviousPlayerLevel(int value) override { _previousPlayerLevel = value; }
  // Hands out the shared object itself, so a change made through it shows in this answer too.
  Host::Shared<Interfaces::IExperienceAwardedInfo> ExperienceAwarded() const override { return _experienceAwarded; }
  void SetExperienceAwarded(Host::Shared<Interfaces::IExperienceAwardedInfo> value) override {
    _experienceAwarded = std::move(value);
  }
  // The two thresholds are kept as given; nothing here checks that the current one lies below the
  // next.
  std::int64_t CurrentLevelExperienceThreshold() const override { return _currentLevelExperienceThreshold; }
  void SetCurrentLevelExperienceThreshold(std::int64_t value) override { _currentLevelExperienceThreshold = value; }
  std::int64_t NextLevelExperienceThreshold() const override { return _nextLevelExperienceThreshold; }
  void SetNextLevelExperienceThreshold(std::int64_t value) override { _nextLevelExperienceThreshold = value; }
  // Returns a copy of the vector. Adding to it changes nothing here, so a longer list has to go
  // back through SetRewards.
  ListOf<Interfaces::IRewardInfo> Rewards() const override { return _rewards; }
  void SetRewards(ListOf<Interfaces::IRewardInfo> value) override { _rewards = std::move(value); }
  Host::Shared<Interfaces::IRewardDetail> RewardDetails() const override { return _rewardDetails; }
  void SetRewardDetails(Host::Shared<Interfaces::IRewardDetail> value) override { _rewardDetails = std::move(value); }
  ListOf<Interfaces::IRewardDetail> LevelUpRewards() const override { return _levelUpRewards; }
  void SetLevelUpRewards(ListOf<Interfaces::IRewardDetail> value) override { _levelUpRewards = std::move(value); }
  // Inside this class the name means this method, not the class HonorLevelUpReward of the same
  // namespace.
  ListOf<Interfaces::IHonorLevelUpReward> HonorLevelUpReward() const override { return _honorLevelUpReward; }
  void SetHonorLevelUpReward(ListOf<Interfaces::IHonorLevelUpReward> value) override {
    _honorLevelUpReward = std::move(value);
  }
  std::int64_t BankAccountBalance() const override { return _bankAccountBalance; }
  void SetBankAccountBalance(std::int64_t value) override { _bankAccountBalance = value; }
  ListOf<Interfaces::IAdjustedInventoryInfo> AdjustedInventory() const override { return _adjustedInventory; }
  void SetAdjustedInventory(ListOf<Interfaces::IAdjustedInventoryInfo> value) override {
    _adjustedInventory = std::move(value);
  }
  Host::Shared<Interfaces::IItemTypeBalanceInfo> ItemTypeBalance() const override { return _itemTypeBalance; }
  void SetItemTypeBalance(Host::Shared<Interfaces::IItemTypeBalanceInfo> value) override {
    _itemTypeBalance = std::move(value);
  }

 protected:
  // Protected so that derived classes can point their descriptions at these members. Numbers start
  // at 0 and flags at false, so a field that was never filled reads the same as one that was set
  // to 0 or false.
  std::int64_t _experiencePoints = 0;
  bool _levelUp = false;
  bool _honorLevelUp = false;
  int _playerLevel = 0;
  int _previousPlayerLevel = 0;
  Host::Shared<Interfaces::IExperienceAwardedInfo> _experienceAwarded;
  std::int64_t _currentLevelExperienceThreshold = 0;
  std::int64_t _nextLevelExperienceThreshold = 0;
  ListOf<Interfaces::IRewardInfo> _rewards;
  Host::Shared<Interfaces::IRewardDetail> _rewardDetails;
  ListOf<Interfaces::IRewardDetail> _levelUpRewards;
  ListOf<Interfaces::IHonorLevelUpReward> _honorLevelUpReward;
  std::int64_t _bankAccountBalance = 0;
  ListOf<Interfaces::IAdjustedInventoryInfo> _adjustedInventory;
  Host::Shared<Interfaces::IItemTypeBalanceInfo> _itemTypeBalance;
};

// The same as the platform writes it. Its parts can be read once their interfaces are mapped to the classes of
// "RewardRecords.h".
class ActivityRewardInfo : public RewardValues {
 public:
  // ActivityEndResponse lists this class as a base in its own description, so a changed name here
  // concerns end answers too.
  static void Describe(Host::Description<ActivityRewardInfo>& d);
};

}  // namespace Ombrel::ActivityServices::V1::Payloads
