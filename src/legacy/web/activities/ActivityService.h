#pragma once
#include "legacy/web/activities/ActivityServiceBase.h"
#include "legacy/web/api/ApiService.h"

namespace Ombrel::ActivityServices::V1::Core {

// The plain client of the platform's general activity endpoints. It sends each call once and logs nothing.
// Interaction events wait for the next end request, or are dropped by a start that succeeds.
class ActivityService final : public ActivityServiceBase {
 public:
  static constexpr auto StartActivityKey = "activity_start";
  static constexpr auto EndActivityKey = "activity_finish";
  static constexpr auto SetDataKey = "activity_set_data";
  static constexpr auto CheckpointStartKey = "checkpoint_start";
  static constexpr auto CheckpointEndKey = "checkpoint_finish";

  explicit ActivityService(Host::Injected<ApiServices::IApiService> apiService) : _apiService(std::move(apiService)) {}

  IPromise<> SetData(SetDataRequest request) override;
  void AddInteractionEvent(Host::Shared<Host::Object> eventPayload) override;

 private:
  using Response = Host::Shared<ApiServices::IWebResponse>;

  IPromise<StartResponse> StartActivityAs(const Host::TypeInfo& type, StartRequest request) override;
  IPromise<EndResponse> EndActivityAs(const Host::TypeInfo& type, EndRequest request) override;
  IPromise<StartResponse> StartCheckpointAs(const Host::TypeInfo& type, CheckpointStart request) override;
  IPromise<EndResponse> EndCheckpointAs(const Host::TypeInfo& type, CheckpointEnd request) override;

  template <class T>
  IPromise<T> SendFor(const char* endpointKey, Host::Shared<Host::Object> argument, const Host::TypeInfo& type,
                      Host::Callback<const T&> onPayload = nullptr);
  void Send(const char* endpointKey, Host::Shared<Host::Object> argument, IPromise<> result,
            Host::Callback<const Response&> finish);

  Host::Injected<ApiServices::IApiService> _apiService;
  InteractionEvents _interactionEvents;
};

}  // namespace Ombrel::ActivityServices::V1::Core
