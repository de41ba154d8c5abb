/*
 * Loads the prop named in the round's data, places it under the given parent and initializes it,
 * then passes feedback and cleanup on to it. `_currentReactiveGameProp` is what the calls share:
 * while it is null, feedback gives a warning and a finished task, and cleanup does nothing.
 */
#include "templates/props/ReactiveGamePropService.h"

namespace Ombrel::Templates {
using namespace Host;

void ReactiveGamePropService::Describe(Description<ReactiveGamePropService>& d) {
  using Self = ReactiveGamePropService;
  d.Inject(&Self::_sceneObjectFactory, &Self::_addressableLoader, &Self::_runtimeDataService);
}

Task<> ReactiveGamePropService::CreateGamePropForCurrentRound(Ref<SceneObject> gamePropParent) {
  Json data = _runtimeDataService->RuntimeData()->RoundData().ReactiveGamePropData;
  if (data.is_null())
    co_return Log::Warning(
        "The reactive game prop data Jtoken is null. This may be intentional but this warning is thrown just case.");

  std::string key = Read<ReactiveGamePropsData>(data).AddressableKey;
  if (key.empty())
    co_return Log::Warning(
        "The current round's reactive game prop addressable key is null or empty. This may be intentional but this "
        "warning is thrown just case.");

  auto objectTemplate = co_await _addressableLoader->LoadAssetAsync<Template>(key);
  auto prop = _sceneObjectFactory->Create(objectTemplate, gamePropParent);
  co_await NextFrame();
  prop->SetActive(true);
  // Stored before `Initialize` is awaited, so that feedback and cleanup reach the prop while it is
  // still initializing.
  _currentReactiveGameProp = prop->Get<IReactiveGameProp>();
  co_await _currentReactiveGameProp->Initialize();
}

void ReactiveGamePropService::CleanUpGamePropForCurrentRound() {
  // The pointer is kept, so later calls still go to the destroyed prop, which must put up with a
  // second `Destroy` and with feedback.
  if (_currentReactiveGameProp) _currentReactiveGameProp->Destroy();
}

Task<> ReactiveGamePropService::PlayReactionToFeedbackEvent(ReactiveGamePropFeedbackEvent feedbackEventEnum) {
  if (_currentReactiveGameProp) return _currentReactiveGameProp->PlayReactionToFeedbackEvent(feedbackEventEnum);
  Log::Warning(
      "The current round's reactive game prop is null. This may be intentional but this warning is thrown just case.");
  return {};
}

}  // namespace Ombrel::Templates
