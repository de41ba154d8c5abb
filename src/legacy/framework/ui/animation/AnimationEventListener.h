#pragma once
#include <vector>

#include "host/core/Callback.h"
#include "host/scene/Component.h"

namespace Ombrel::UIServices::V1::Components {

// Turns the number in a clip's event back into the callback that it stands for. Clips are shared, so no two callbacks
// of a run have one key. A callback that was added twice keeps its key until it has been removed twice; a lambda equals
// no other, and so can't be removed.
class AnimationEventListener final : public Host::Component {
 public:
  static constexpr auto EventHandlerMethod = "OnEvent";
  static constexpr int NoKey = -1;
  static void Describe(Host::Description<AnimationEventListener>& d);

  int AddCallback(const Host::Callback<>& callback);  // these two give its key
  int RemoveCallback(const Host::Callback<>& callback);
  bool HasCallback(const Host::Callback<>& callback) const;
  void OnEvent(int callbackKey);

 private:
  struct Entry {
    int Key;
    Host::Callback<> Callback;
  };

  std::vector<Entry> _callbacks;
};

}  // namespace Ombrel::UIServices::V1::Components
