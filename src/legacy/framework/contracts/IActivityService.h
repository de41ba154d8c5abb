/*
 * Lets callers start and end plays and checkpoints, with the answer typed as a class of their
 * choice. A virtual method can't be a template, so the public templates turn T into a TypeInfo and
 * call the protected virtual methods, which an implementation overrides. Their promises carry the
 * base response, and Narrowed() converts it to T.
 */
#pragma once
#include <concepts>

#include "legacy/framework/contracts/ActivityEvents.h"
#include "legacy/promises/Promise.h"

namespace Ombrel::ActivityServices::V1::Interfaces {

// The legacy side's way to tell the platform about plays. A caller names the class T that the answer is read as.
class IActivityService {
 public:
  virtual ~IActivityService() = default;

  virtual Events::ActivityEvent<Events::ActivityStartRequestedEventArgs>& ActivityStartRequested() = 0;
  virtual Events::ActivityEvent<Events::ActivityStartedEventArgs>& ActivityStarted() = 0;
  virtual Events::ActivityEvent<Events::ActivityEndRequestedEventArgs>& ActivityEndRequested() = 0;
  virtual Events::ActivityEvent<Events::ActivityEndedEventArgs>& ActivityEnded() = 0;

  // The constraint rejects an unrelated class at compile time. It accepts the base interface
  // itself too, for callers that need nothing more.
  template <std::derived_from<IActivityStartResponse<>> T>
  IPromise<Host::Shared<T>> StartActivity(Host::Shared<IActivityStartRequest> request) {
    return Narrowed<T>(StartActivityAs(Host::TypeInfo::Of<T>(), request));
  }
  template <std::derived_from<IActivityEndResponse> T>
  IPromise<Host::Shared<T>> EndActivity(Host::Shared<IActivityEndRequest> request) {
    return Narrowed<T>(EndActivityAs(Host::TypeInfo::Of<T>(), request));
  }
  template <std::derived_from<IActivityStartResponse<>> T>
  IPromise<Host::Shared<T>> StartCheckpoint(Host::Shared<ICheckpointStartRequest> request) {
    return Narrowed<T>(StartCheckpointAs(Host::TypeInfo::Of<T>(), request));
  }
  template <std::derived_from<IActivityEndResponse> T>
  IPromise<Host::Shared<T>> EndCheckpoint(Host::Shared<ICheckpointEndRequest> request) {
    return Narrowed<T>(EndCheckpointAs(Host::TypeInfo::Of<T>(), request));
  }

  virtual IPromise<> SetData(Host::Shared<IActivitySetDataRequest<>> request) = 0;
  // Returns nothing, so unlike SetData() it gives the caller no promise to learn of a failure
  // from.
  virtual void AddInteractionEvent(Host::Shared<Host::Object> eventPayload) = 0;

 protected:
  // An implementation should answer with an object of the given type. The signature promises just
  // the base response, so the compiler can't check this.
  virtual IPromise<Host::Shared<IActivityStartResponse<>>> StartActivityAs(
      const Host::TypeInfo& type, Host::Shared<IActivityStartRequest> request) = 0;
  virtual IPromise<Host::Shared<IActivityEndResponse>> EndActivityAs(const Host::TypeInfo& type,
                                                                     Host::Shared<IActivityEndRequest> request) = 0;
  virtual IPromise<Host::Shared<IActivityStartResponse<>>> StartCheckpointAs(
      const Host::TypeInfo& type, Host::Shared<ICheckpointStartRequest> request) = 0;
  virtual IPromise<Host::Shared<IActivityEndResponse>> EndCheckpointAs(const Host::TypeInfo& type,
                                                                       Host::Shared<ICheckpointEndRequest> request) = 0;

  template <class T, class Response>
  static IPromise<Host::Shared<T>> Narrowed(const IPromise<Host::Shared<Response>>& answer) {
    // Runs when the answer has a value. A failed answer skips it and hands its error on to the
    // caller's promise.
    return answer->Then([](const Host::Shared<Response>& response) { return response.template As<T>(); });
  }
};

}  // namespace Ombrel::ActivityServices::V1::Interfaces
