#pragma once
#include "host/core/Callback.h"

namespace Ombrel {
namespace Keldra::Reading::Utilities {

enum class UpdateType { Normal, Fixed, Late };

using UpdateCallback = Host::Callback<float>;  // gets the step's length in seconds

// Calls those of the legacy side that are no components once a frame, or once a fixed step.
//
//   _updates->OnUpdate().Add({this, &Walker::Move});
class IUpdateService {
 public:
  // The callbacks of one type, in the manner of an event.
  struct Subscriptions {
    IUpdateService& Service;
    UpdateType Type;

    void Add(UpdateCallback callback) const { Service.AddUpdateCallback(Type, std::move(callback)); }
    void Remove(const UpdateCallback& callback) const { Service.RemoveUpdateCallback(Type, callback); }
  };

  virtual ~IUpdateService() = default;

  Subscriptions OnUpdate() { return {*this, UpdateType::Normal}; }
  Subscriptions OnFixedUpdate() { return {*this, UpdateType::Fixed}; }
  Subscriptions OnLateUpdate() { return {*this, UpdateType::Late}; }

  // Both count from the next step on. A callback that is added again moves to the end.
  virtual void AddUpdateCallback(UpdateType type, UpdateCallback callback) = 0;
  virtual void RemoveUpdateCallback(UpdateType type, const UpdateCallback& callback) = 0;

  virtual void Dispose() = 0;  // nobody is called any more, not even in the running step
};

}  // namespace Keldra::Reading::Utilities

using Keldra::Reading::Utilities::IUpdateService;
using Keldra::Reading::Utilities::UpdateType;

}  // namespace Ombrel
