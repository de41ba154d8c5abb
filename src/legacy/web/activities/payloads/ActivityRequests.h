/*
 * Holds the requests by which a game starts and ends plays and checkpoints, keeps an activity's
 * data and logs what a child did. They are plain values behind virtual interfaces: a constructor
 * takes what is needed, and setters can change it until the request is sent. A start names an
 * activity, whereas ends and data name one play of it. Describe links the members to field names,
 * so a new member needs an entry there to be known as a field.
 */
#pragma once
#include "legacy/framework/contracts/ActivityPayloads.h"

namespace Ombrel::ActivityServices::V1::Payloads {

// Asks the platform to begin a play of an activity.
class ActivityStartRequest : public Host::Object, public virtual Interfaces::IActivityStartRequest {
 public:
  static void Describe(Host::Description<ActivityStartRequest>& d);
  explicit ActivityStartRequest(std::string activityId) : _activityId(std::move(activityId)) {}

  std::string ActivityId() const override { return _activityId; }
  void SetActivityId(std::string value) override { _activityId = std::move(value); }

 private:
  std::string _activityId;
};

// Asks it to begin one at a checkpoint.
class CheckpointStartRequest final : public Host::Object, public virtual Interfaces::ICheckpointStartRequest {
 public:
  static void Describe(Host::Description<CheckpointStartRequest>& d);
  // The index is taken as given, with no check of its range.
  CheckpointStartRequest(std::string activityId, int checkpointIndex)
      : _activityId(std::move(activityId)), _checkpointIndex(checkpointIndex) {}

  std::string ActivityId() const override { return _activityId; }
  void SetActivityId(std::string value) override { _activityId = std::move(value); }
  int CheckpointIndex() const override { return _checkpointIndex; }
  void SetCheckpointIndex(int value) override { _checkpointIndex = value; }

 private:
  std::string _activityId;
  int _checkpointIndex = 0;
};

// Asks it to end such a play.
class CheckpointEndRequest final : public Host::Object, public virtual Interfaces::ICheckpointEndRequest {
 public:
  static void Describe(Host::Description<CheckpointEndRequest>& d);
  // Takes the id of the play, not that of the activity: two plays of one activity differ here.
  explicit CheckpointEndRequest(std::string activityInstanceId) : _activityInstanceId(std::move(activityInstanceId)) {}

  std::string ActivityInstanceId() const override { return _activityInstanceId; }
  void SetActivityInstanceId(std::string value) override { _activityInstanceId = std::move(value); }

 private:
  std::string _activityInstanceId;
};

// Holds what a request to end a play is given, whatever of that is sent.
class EndRequestValues : public Host::Object, public virtual Interfaces::IActivityEndRequest {
 public:
  using Log = std::vector<Host::Shared<Interfaces::IActivityInteractionEvent<>>>;

  std::string ActivityInstanceId() const override { return _activityInstanceId; }
  void SetActivityInstanceId(std::string value) override { _activityInstanceId = std::move(value); }
  // An unset value reads as an empty text. The difference shows in the member, not through this
  // getter.
  std::string ActivitySpecificData() const override { return _activitySpecificData.value_or(""); }
  // Setting an empty text still counts as set, and nothing here makes the value unset again.
  void SetActivitySpecificData(std::string value) override { _activitySpecificData = std::move(value); }
  // Returns a copy, empty if no log was set, so adding to it does not change the request; a longer
  // log has to go back through the setter. The events in the copy are the same shared objects.
  Log ActivityInstanceLog() const override { return _activityInstanceLog.value_or(Log()); }
  void SetActivityInstanceLog(Log value) override { _activityInstanceLog = std::move(value); }

 protected:
  // Protected, so that the Describe of a derived class can name them as fields.
  std::string _activityInstanceId;
  std::optional<std::string> _activitySpecificData;
  // Optional, to tell a log that was not given from one that is empty.
  std::optional<Log> _activityInstanceLog;
};

// Asks the platform to end a play, and sends all of that.
class ActivityEndRequest final : public EndRequestValues {
 public:
  static void Describe(Host::Description<ActivityEndRequest>& d);
  // Left out, the specific data stays unset rather than empty. The log is no argument and is set
  // afterwards.
  explicit ActivityEndRequest(std::string activityInstanceId, std::optional<std::string> activitySpecificData = {});
};

// Asks it to keep an activity's own data.
template <class T>
class ActivitySetDataRequest final : public Host::Object, public virtual Interfaces::IActivitySetDataRequest<T> {
 public:
  // Defined here because the class is a template, so the fields are described for each T that it
  // is used with.
  static void Describe(Host::Description<ActivitySetDataRequest>& d) {
    d.Field("ActivityInstanceId", &ActivitySetDataRequest::_activityInstanceId)
        .Field("ActivityData", &ActivitySetDataRequest::_activityData);
  }
  ActivitySetDataRequest(std::string activityInstanceId, T activityData)
      : _activityInstanceId(std::move(activityInstanceId)), _activityData(std::move(activityData)) {}

  std::string ActivityInstanceId() const override { return _activityInstanceId; }
  void SetActivityInstanceId(std::string value) override { _activityInstanceId = std::move(value); }
  // Hands out a copy, so T has to be copyable, and changes to the result reach the request just
  // through SetActivityData.
  T ActivityData() const override { return _activityData; }
  void SetActivityData(T value) override { _activityData = std::move(value); }

 private:
  std::string _activityInstanceId;
  T _activityData;
};

// Something that the child did, for the log of an end request. Its type is the name of its payload's class.
class ActivityInteractionEvent final
    : public Host::Object,
      public virtual Interfaces::IActivityInteractionEvent<Host::Shared<Host::Object>> {
 public:
  static void Describe(Host::Description<ActivityInteractionEvent>& d);
  // The payload must not be null, since its class gives the type. The time is not read from a
  // clock: without an argument it stays 0 until SetTimestamp.
  explicit ActivityInteractionEvent(Host::Shared<Host::Object> payload, std::int64_t timestamp = 0);

  std::string Type() const override { return _type; }
  void SetType(std::string value) override { _type = std::move(value); }
  // Shares the object rather than copying it, so a change made to it later shows in the event too.
  Host::Shared<Host::Object> Payload() const override { return _payload; }
  // Leaves the type as it was, even if the new payload is of another class; SetType changes that
  // separately.
  void SetPayload(Host::Shared<Host::Object> value) override { _payload = std::move(value); }
  std::int64_t Timestamp() const override { return _timestamp; }
  void SetTimestamp(std::int64_t value) override { _timestamp = value; }

 private:
  std::string _type;
  Host::Shared<Host::Object> _payload;
  std::int64_t _timestamp;
};

}  // namespace Ombrel::ActivityServices::V1::Payloads
