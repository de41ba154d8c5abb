/*
 * Holds the four activity events and gives derived services one way to raise them. A derived class
 * calls Raise with the event from its accessor and the parts of the arguments, and listeners get
 * the service itself as the sender. When an event is raised, and whether it is at all, is up to
 * the derived class.
 */
#pragma once
#include "legacy/framework/contracts/IActivityService.h"

namespace Ombrel::ActivityServices::V1::Core {

// The four events of every activity service, and the names that its operations are written in.
class ActivityServiceBase : public Host::Object, public virtual Interfaces::IActivityService {
 public:
  template <class Args>
  using Event = Events::ActivityEvent<Args>;

  Event<Events::ActivityStartRequestedEventArgs>& ActivityStartRequested() override { return _startRequested; }
  Event<Events::ActivityStartedEventArgs>& ActivityStarted() override { return _started; }
  Event<Events::ActivityEndRequestedEventArgs>& ActivityEndRequested() override { return _endRequested; }
  Event<Events::ActivityEndedEventArgs>& ActivityEnded() override { return _ended; }

 protected:
  using StartRequest = Host::Shared<Interfaces::IActivityStartRequest>;
  using EndRequest = Host::Shared<Interfaces::IActivityEndRequest>;
  using CheckpointStart = Host::Shared<Interfaces::ICheckpointStartRequest>;
  using CheckpointEnd = Host::Shared<Interfaces::ICheckpointEndRequest>;
  using SetDataRequest = Host::Shared<Interfaces::IActivitySetDataRequest<>>;
  using StartResponse = Host::Shared<Interfaces::IActivityStartResponse<>>;
  using EndResponse = Host::Shared<Interfaces::IActivityEndResponse>;
  using InteractionEvents = std::vector<Host::Shared<Interfaces::IActivityInteractionEvent<>>>;

  template <class Args, class... Parts>
  void Raise(Event<Args>& event, const Parts&... parts) {
    // The parts fill Args in the order given, so they must match its fields: the request first,
    // then the response where there is one. All listeners see the same constant object.
    event.Raise(this, std::make_shared<const Args>(Args{parts...}));
  }

 private:
  // The accessors return references to these members, so such a reference is valid only as long as
  // the service lives.
  Event<Events::ActivityStartRequestedEventArgs> _startRequested;
  Event<Events::ActivityStartedEventArgs> _started;
  Event<Events::ActivityEndRequestedEventArgs> _endRequested;
  Event<Events::ActivityEndedEventArgs> _ended;
};

}  // namespace Ombrel::ActivityServices::V1::Core
