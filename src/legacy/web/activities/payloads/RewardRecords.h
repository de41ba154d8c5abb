/*
 * Holds the parts of a reward answer as small objects behind interfaces, so that RewardValues can
 * keep them without knowing these classes. A description fills the private members, and readers
 * use the getters, which return by value. ExperienceAwardedInfo, RewardInfo and HonorLevelUpReward
 * also have setters and can be built in code; the other records offer getters alone. RewardDetail
 * and HonorLevelUpReward gather the smaller records into lists.
 */
#pragma once
#include "legacy/web/activities/payloads/ActivityRewardInfo.h"

// The parts of an `ActivityRewardInfo`, as the platform writes them.
namespace Ombrel::ActivityServices::V1::Payloads {

// The experience that one activity earned.
class ExperienceAwardedInfo final : public Host::Object, public virtual Interfaces::IExperienceAwardedInfo {
 public:
  static void Describe(Host::Description<ExperienceAwardedInfo>& d);

  // An int, while RewardValues keeps its own ExperiencePoints in 64 bits, so a large number from
  // there may not fit here.
  int ExperiencePoints() const override { return _experiencePoints; }
  void SetExperiencePoints(int value) override { _experiencePoints = value; }
  int HonorExperiencePoints() const override { return _honorExperiencePoints; }
  void SetHonorExperiencePoints(int value) override { _honorExperiencePoints = value; }

 private:
  // Set to 0 so that a record with a field left out gives 0 and not an undefined number.
  int _experiencePoints = 0;
  int _honorExperiencePoints = 0;
};

// One reward, in the older form.
class RewardInfo final : public Host::Object, public virtual Interfaces::IRewardInfo {
 public:
  static void Describe(Host::Description<RewardInfo>& d);

  std::string Type() const override { return _type; }
  // Takes the string by value and moves it in, so a caller that passes its own with std::move
  // saves a copy.
  void SetType(std::string value) override { _type = std::move(value); }
  int Amount() const override { return _amount; }
  void SetAmount(int value) override { _amount = value; }
  // Independent of Amount: calling SetAmount(5) on a new record leaves this at 0.
  int Value() const override { return _value; }
  void SetValue(int value) override { _value = value; }

 private:
  std::string _type;
  int _amount = 0;
  int _value = 0;
};

// An amount of one currency.
class CurrencyInfo final : public Host::Object, public virtual Interfaces::ICurrencyInfo {
 public:
  static void Describe(Host::Description<CurrencyInfo>& d);

  std::string Type() const override { return _type; }
  std::string Label() const override { return _label; }
  // Nothing here limits the sign or size, so 0 or a negative number is passed on as it came.
  int Value() const override { return _value; }

 private:
  std::string _type;
  std::string _label;
  int _value = 0;
};

// A number of one item.
class ItemInfo final : public Host::Object, public virtual Interfaces::IItemInfo {
 public:
  // Static, since it describes the fields of the class and not the state of one object.
  static void Describe(Host::Description<ItemInfo>& d);

  std::string Name() const override { return _name; }
  std::string Label() const override { return _label; }
  // The number sits on the record, so three of one item can be a single ItemInfo with Value 3.
  int Value() const override { return _value; }

 private:
  std::string _name;
  std::string _label;
  int _value = 0;
};

// An amount of one kind of experience.
class ExperienceInfo final : public Host::Object, public virtual Interfaces::IExperienceInfo {
 public:
  static void Describe(Host::Description<ExperienceInfo>& d);

  // Plain text and not an enum, so a kind that the program does not know is kept as it came.
  std::string Type() const override { return _type; }
  int Value() const override { return _value; }

 private:
  std::string _type;
  int _value = 0;
};

// Something that has become available.
class UnlockInfo final : public Host::Object, public virtual Interfaces::IUnlockInfo {
 public:
  static void Describe(Host::Description<UnlockInfo>& d);

  // Each of these getters copies its string, so the result stays valid after the record is gone.
  std::string Tag() const override { return _tag; }
  std::string Text() const override { return _text; }
  std::string Image() const override { return _image; }

 private:
  std::string _tag;
  std::string _text;
  std::string _image;
};

// All that an activity or a new level gives.
class RewardDetail final : public Host::Object, public virtual Interfaces::IRewardDetail {
 public:
  static void Describe(Host::Description<RewardDetail>& d);

  // Copies the vector at each call, so a loop by index does better to keep the result in a
  // variable first.
  ListOf<Interfaces::ICurrencyInfo> Currencies() const override { return _currencies; }
  ListOf<Interfaces::IItemInfo> Items() const override { return _items; }
  ListOf<Interfaces::IExperienceInfo> Experience() const override { return _experience; }
  // Within this class UnlockInfo means this method; to name the class, write Payloads::UnlockInfo.
  ListOf<Interfaces::IUnlockInfo> UnlockInfo() const override { return _unlockInfo; }
  int Level() const override { return _level; }

 private:
  ListOf<Interfaces::ICurrencyInfo> _currencies;
  ListOf<Interfaces::IItemInfo> _items;
  ListOf<Interfaces::IExperienceInfo> _experience;
  ListOf<Interfaces::IUnlockInfo> _unlockInfo;
  // Stays 0 until filled, so a reward that came without a level also gives 0.
  int _level = 0;
};

// All that a new honour level gives.
class HonorLevelUpReward final : public Host::Object, public virtual Interfaces::IHonorLevelUpReward {
 public:
  static void Describe(Host::Description<HonorLevelUpReward>& d);

  ListOf<Interfaces::ICurrencyInfo> Currencies() const override { return _currencies; }
  // Replaces the whole list and does not add to it. To add one currency, take the result of
  // Currencies(), append to it and set it back.
  void SetCurrencies(ListOf<Interfaces::ICurrencyInfo> value) override { _currencies = std::move(value); }
  ListOf<Interfaces::IItemInfo> Items() const override { return _items; }
  void SetItems(ListOf<Interfaces::IItemInfo> value) override { _items = std::move(value); }
  ListOf<Interfaces::IExperienceInfo> Experience() const override { return _experience; }
  void SetExperience(ListOf<Interfaces::IExperienceInfo> value) override { _experience = std::move(value); }
  ListOf<Interfaces::IUnlockInfo> UnlockInfo() const override { return _unlockInfo; }
  void SetUnlockInfo(ListOf<Interfaces::IUnlockInfo> value) override { _unlockInfo = std::move(value); }

 private:
  // These lists start empty, so a loop over one that was never filled simply does nothing.
  ListOf<Interfaces::ICurrencyInfo> _currencies;
  ListOf<Interfaces::IItemInfo> _items;
  ListOf<Interfaces::IExperienceInfo> _experience;
  ListOf<Interfaces::IUnlockInfo> _unlockInfo;
};

// An item of the child's inventory that has changed.
class AdjustedInventoryInfo final : public Host::Object, public virtual Interfaces::IAdjustedInventoryInfo {
 public:
  static void Describe(Host::Description<AdjustedInventoryInfo>& d);

  // Type, category and subcategory are three separate strings; no check here ties them together.
  std::string UserInventoryEquippableType() const override { return _userInventoryEquippableType; }
  std::string UserInventoryEquippableCategory() const override { return _userInventoryEquippableCategory; }
  std::string UserInventoryEquippableSubcategory() const override { return _userInventoryEquippableSubcategory; }
  std::string UserInventoryItemName() const override { return _userInventoryItemName; }
  // Kept as given and not compared with the counts in ItemTypeBalanceInfo.
  int UserInventoryCount() const override { return _userInventoryCount; }
  // Only carried along; nothing in this class sorts by it.
  int UserInventoryCustomOrder() const override { return _userInventoryCustomOrder; }

 private:
  std::string _userInventoryEquippableType;
  std::string _userInventoryEquippableCategory;
  std::string _userInventoryEquippableSubcategory;
  std::string _userInventoryItemName;
  // Both numbers start at 0, so an order that was never given looks the same as an order of 0.
  int _userInventoryCount = 0;
  int _userInventoryCustomOrder = 0;
};

// How many items of each type the child has.
class ItemTypeBalanceInfo final : public Host::Object, public virtual Interfaces::IItemTypeBalanceInfo {
 public:
  static void Describe(Host::Description<ItemTypeBalanceInfo>& d);

  // The counts are stored one by one and no total is kept. If only 3 tops and 2 shoes are filled
  // in, the getters give 3, 0, 2, 0 and 0.
  int Tops() const override { return _tops; }
  int Bottoms() const override { return _bottoms; }
  int Shoes() const override { return _shoes; }
  int Back() const override { return _back; }
  int GeneralEmotes() const override { return _generalEmotes; }

 private:
  // Here 0 stands both for having none and for a type that was never filled in.
  int _tops = 0;
  int _bottoms = 0;
  int _shoes = 0;
  int _back = 0;
  int _generalEmotes = 0;
};

}  // namespace Ombrel::ActivityServices::V1::Payloads
