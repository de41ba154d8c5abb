#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "host/core/OrderedMap.h"
#include "legacy/framework/contracts/ActivityInfo.h"
#include "legacy/framework/contracts/ActivityRewards.h"
#include "legacy/framework/contracts/UserActivityInfo.h"

namespace Ombrel::ActivityServices::V1::Interfaces {

using DescriptiveDataServices::V1::Payloads::IActivityInfo;
using DescriptiveDataServices::V1::Payloads::IUserActivityInfo;

// Asks the platform to begin a play of an activity.
class IActivityStartRequest {
 public:
  virtual ~IActivityStartRequest() = default;

  virtual std::string ActivityId() const = 0;
  virtual void SetActivityId(std::string value) = 0;
};

template <class T = void>
class IActivityStartResponse;

// The play that has begun.
template <>
class IActivityStartResponse<void> {
 public:
  virtual ~IActivityStartResponse() = default;

  virtual Host::Shared<IActivityInfo> ActivityInfo() const = 0;
  virtual void SetActivityInfo(Host::Shared<IActivityInfo> value) = 0;
  virtual std::string ActivityInstanceId() const = 0;
  virtual void SetActivityInstanceId(std::string value) = 0;

  // What the activity stored in earlier plays, or the empty value.
  template <class T>
  T GetActivityData() const {
    T data{};
    ReadActivityData(&data, Host::ValueType::Of<T>());
    return data;
  }
  virtual void ReadActivityData(void* data, const Host::ValueType& type) const = 0;
};

// The same with the activity's content.
template <class T>
class IActivityStartResponse : public virtual IActivityStartResponse<> {
 public:
  virtual T ActivityContentInfo() const = 0;
  virtual void SetActivityContentInfo(T value) = 0;
};

template <class T = void>
class IActivityInteractionEvent;

// Something that the child did during a play.
template <>
class IActivityInteractionEvent<void> {
 public:
  virtual ~IActivityInteractionEvent() = default;

  virtual std::int64_t Timestamp() const = 0;
  virtual void SetTimestamp(std::int64_t value) = 0;
};

// The same with what it was.
template <class T>
class IActivityInteractionEvent : public virtual IActivityInteractionEvent<> {
 public:
  virtual std::string Type() const = 0;
  virtual void SetType(std::string value) = 0;
  virtual T Payload() const = 0;
  virtual void SetPayload(T value) = 0;
};

// Asks the platform to end a play.
class IActivityEndRequest {
 public:
  virtual ~IActivityEndRequest() = default;

  virtual std::string ActivityInstanceId() const = 0;
  virtual void SetActivityInstanceId(std::string value) = 0;
  virtual std::string ActivitySpecificData() const = 0;
  virtual void SetActivitySpecificData(std::string value) = 0;
  virtual std::vector<Host::Shared<IActivityInteractionEvent<>>> ActivityInstanceLog() const = 0;
  virtual void SetActivityInstanceLog(std::vector<Host::Shared<IActivityInteractionEvent<>>> value) = 0;
};

// What came of a play.
class IActivityEndResponse : public virtual IActivityRewardInfo {
 public:
  virtual std::optional<bool> Completed() const = 0;
  virtual void SetCompleted(std::optional<bool> value) = 0;
  virtual std::vector<std::string> RelatedActivities() const = 0;
  virtual Host::OrderedMap<std::string, Host::Shared<IUserActivityInfo>> UserActivityInfo() const = 0;
};

template <class T = void>
class IActivitySetDataRequest;

// Asks the platform to keep an activity's own data.
template <>
class IActivitySetDataRequest<void> {
 public:
  virtual ~IActivitySetDataRequest() = default;

  virtual std::string ActivityInstanceId() const = 0;
  virtual void SetActivityInstanceId(std::string value) = 0;
};

// The same with the data.
template <class T>
class IActivitySetDataRequest : public virtual IActivitySetDataRequest<> {
 public:
  virtual T ActivityData() const = 0;
  virtual void SetActivityData(T value) = 0;
};

// Asks the platform to begin a play at a checkpoint.
class ICheckpointStartRequest {
 public:
  virtual ~ICheckpointStartRequest() = default;

  virtual std::string ActivityId() const = 0;
  virtual void SetActivityId(std::string value) = 0;
  virtual int CheckpointIndex() const = 0;
  virtual void SetCheckpointIndex(int value) = 0;
};

// Asks the platform to end such a play.
class ICheckpointEndRequest {
 public:
  virtual ~ICheckpointEndRequest() = default;

  virtual std::string ActivityInstanceId() const = 0;
  virtual void SetActivityInstanceId(std::string value) = 0;
};

// A child's favourites.
class IFavoriteActivityListPayload {
 public:
  virtual ~IFavoriteActivityListPayload() = default;

  virtual std::vector<std::string> ActivityIds() const = 0;
  virtual void SetActivityIds(std::vector<std::string> value) = 0;
};

}  // namespace Ombrel::ActivityServices::V1::Interfaces
