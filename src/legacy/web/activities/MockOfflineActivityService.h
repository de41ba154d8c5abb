#pragma once
#include "legacy/web/activities/ActivityServiceBase.h"

namespace Ombrel::Keldra::Reading::Activities::Mock {

// Answers every call at once and by itself, for running a game without a platform. Asking for a class that its
// plain answers are not is an InvalidCastException. It raises only the two events of a request.
class MockOfflineActivityService final : public ActivityServices::V1::Core::ActivityServiceBase {
 public:
  IPromise<> SetData(SetDataRequest request) override { return Promise<>::Resolved(); }
  void AddInteractionEvent(Host::Shared<Host::Object> eventPayload) override;

 private:
  IPromise<StartResponse> StartActivityAs(const Host::TypeInfo& type, StartRequest request) override;
  IPromise<EndResponse> EndActivityAs(const Host::TypeInfo& type, EndRequest request) override;
  IPromise<StartResponse> StartCheckpointAs(const Host::TypeInfo& type, CheckpointStart request) override;
  IPromise<EndResponse> EndCheckpointAs(const Host::TypeInfo& type, CheckpointEnd request) override;

  InteractionEvents _interactionEvents;
};

}  // namespace Ombrel::Keldra::Reading::Activities::Mock
