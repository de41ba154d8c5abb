/*
 * Holds the answers to starting and ending an activity, and a list of favourite ones. The start
 * values sit in a base without field names, so that two families of endpoints can describe the
 * same members under different names. Derived classes add those names, and a template adds typed
 * content. Getters return by value, so changing a returned string or list does not alter the
 * answer.
 */
#pragma once
#include "legacy/framework/contracts/ActivityPayloads.h"
#include "legacy/framework/json/IDynamicObject.h"
#include "legacy/web/activities/payloads/ActivityRewardInfo.h"

namespace Ombrel::ActivityServices::V1::Payloads {

// Holds the play that has begun, whatever the platform calls its parts.
class StartResponseValues : public Host::Object, public virtual Interfaces::IActivityStartResponse<> {
 public:
  Host::Shared<Interfaces::IActivityInfo> ActivityInfo() const override { return _activityInfo; }
  void SetActivityInfo(Host::Shared<Interfaces::IActivityInfo> value) override { _activityInfo = std::move(value); }
  std::string ActivityInstanceId() const override { return _activityInstanceId; }
  void SetActivityInstanceId(std::string value) override { _activityInstanceId = std::move(value); }
  void ReadActivityData(void* data, const Host::ValueType& type) const override;

  // Public and without a setter. ReadActivityData reads through it when it is set.
  Host::Shared<JsonServices::V1::Interfaces::IDynamicObject> ActivitySpecificClientData;  // or none

 protected:
  Host::Shared<Interfaces::IActivityInfo> _activityInfo;
  std::string _activityInstanceId;
};

// The default argument stands on this first declaration so that ActivityStartResponse<> means the
// void form. That form must be defined before the general template, which has it as its base
// class.
template <class T = void>
class ActivityStartResponse;

// The same as the general activity endpoints write it.
template <>
class ActivityStartResponse<void> : public StartResponseValues {
 public:
  static void Describe(Host::Description<ActivityStartResponse>& d);
};

// The same with the activity's content.
template <class T>
class ActivityStartResponse : public ActivityStartResponse<>, public virtual Interfaces::IActivityStartResponse<T> {
 public:
  static void Describe(Host::Description<ActivityStartResponse>& d) {
    // The word template is needed because d depends on T; without it the < would be parsed as
    // less-than.
    d.template Bases<ActivityStartResponse<>>().Field("ActivityContentInfo",
                                                      &ActivityStartResponse::_activityContentInfo);
  }

  T ActivityContentInfo() const override { return _activityContentInfo; }
  void SetActivityContentInfo(T value) override { _activityContentInfo = std::move(value); }

 private:
  // The braces give a T such as int the value 0, not an undefined one, until an answer fills it. T
  // must therefore be default-constructible, and copyable for the getter.
  T _activityContentInfo{};
};

// What came of a play.
class ActivityEndResponse : public ActivityRewardInfo, public virtual Interfaces::IActivityEndResponse {
 public:
  using InfoByActivity = Host::OrderedMap<std::string, Host::Shared<Interfaces::IUserActivityInfo>>;
  static void Describe(Host::Description<ActivityEndResponse>& d);

  std::optional<bool> Completed() const override { return _completed; }
  void SetCompleted(std::optional<bool> value) override { _completed = value; }
  // This list and the map after it have no setter here; they are filled through the pointers in
  // Describe.
  std::vector<std::string> RelatedActivities() const override { return _relatedActivities; }
  InfoByActivity UserActivityInfo() const override { return _userActivityInfo; }

 private:
  // Has three states: empty until it is set or read, then true or false. Empty is not the same as
  // false.
  std::optional<bool> _completed;
  std::vector<std::string> _relatedActivities;
  InfoByActivity _userActivityInfo;
};

// A child's favourites.
class FavoriteActivityListPayload final : public Host::Object, public virtual Interfaces::IFavoriteActivityListPayload {
 public:
  static void Describe(Host::Description<FavoriteActivityListPayload>& d);

  std::vector<std::string> ActivityIds() const override { return _activityIds; }
  void SetActivityIds(std::vector<std::string> value) override { _activityIds = std::move(value); }

 private:
  std::vector<std::string> _activityIds;
};

}  // namespace Ombrel::ActivityServices::V1::Payloads
