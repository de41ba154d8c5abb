#pragma once
#include <string>
#include <type_traits>

#include "host/core/Event.h"
#include "host/core/TypeName.h"
#include "host/timelines/SignalResponder.h"
#include "host/timelines/TimelinePlayer.h"

namespace Ombrel::TimelineSignals {

// Answers the signals of one name.
class ISignalHandler {
 public:
  virtual ~ISignalHandler() = default;
  virtual std::string SignalAssetName() const = 0;
};

// Sits beside a timeline player and calls its listener whenever that reaches the signal of its name.
// T is `Host::Event<>` for a plain action; a handler with another kind of listener overrides `InvokeCallback`.
template <class T>
class SignalHandler : public Host::Component, public virtual ISignalHandler, public virtual Host::IMarkerListener {
 public:
  static void Describe(Host::Description<SignalHandler>& d) {
    d.template Bases<ISignalHandler, Host::IMarkerListener>()
        .template Requires<Host::TimelinePlayer, Host::SignalResponder>();
  }

  void OnMarker(Host::Marker& marker) final {
    auto emitter = dynamic_cast<Host::SignalMarker*>(&marker);
    if (emitter && emitter->Gives(SignalAssetName())) InvokeCallback(*emitter);
  }

  T SignalListener;

 protected:
  virtual void InvokeCallback(Host::SignalMarker& emitter) {
    if (!HasListener()) return Host::Log::Warning("{0} callback not set.", SignalAssetName());
    if constexpr (IsPlainAction)
      SignalListener.Raise();
    else
      Host::Log::Error("Invoke Callback must be overwritten by class {0} for delegate type {1}", Type().Name,
                       Host::FullTypeName(typeid(T)));
  }

  bool HasListener() const {
    if constexpr (IsPlainAction)
      return !SignalListener.IsEmpty();
    else
      return bool(SignalListener);
  }
  Host::Ref<Host::TimelinePlayer> Player() const { return Owner().template Get<Host::TimelinePlayer>(); }

 private:
  static constexpr bool IsPlainAction = std::is_same_v<T, Host::Event<>>;
};

using ActionSignalHandler = SignalHandler<Host::Event<>>;

}  // namespace Ombrel::TimelineSignals
