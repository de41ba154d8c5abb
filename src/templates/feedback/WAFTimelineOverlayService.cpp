/*
 * Teaches after a wrong answer by playing a timeline inside a speech bubble on the popup layer.
 * DisplayTimeline loads both and clears up, while PlayInBubble runs the sequence of intro,
 * timeline, pause and outro. Waits are tied to _lifetime, so they end as cancelled when the
 * service goes.
 */
#include "templates/feedback/WAFTimelineOverlayService.h"

#include "host/timelines/TimelinePlayer.h"
#include "presentation/timeline/OnCompleteSignalHandler.h"
#include "templates/feedback/LearningBubbleOverlay.h"

namespace Ombrel::Templates {
using namespace Host;
using namespace TimelineImporter::Constants;

constexpr auto learningBubbleOverlayAddressableKey = "LearningBubbleOverlay";
constexpr Duration TimeToLook = 2s;

void WAFTimelineOverlayService::Describe(Description<WAFTimelineOverlayService>& d) {
  using Self = WAFTimelineOverlayService;
  d.Inject(&Self::_addressableLoader, &Self::_templateCameraUtilitiesProvider, &Self::_sceneObjectFactory,
           &Self::_runtimeDataService, &Self::_timelineObjectTemplateRehydrator);
}

Task<> WAFTimelineOverlayService::DisplayTimeline(std::string timelineAddressableKey) {
  auto runtimeData = _runtimeDataService->RuntimeData();
  auto bubbleTemplate =
      co_await WaitFor(_addressableLoader->LoadAssetAsync<Template>(learningBubbleOverlayAddressableKey), _lifetime);
  if (!bubbleTemplate) co_return Log::Error("Error loading addressable LearningBubbleOverlay");
  auto overlayPanel = _templateCameraUtilitiesProvider->GetRootParentTransformForCameraLayer(CameraLayers::Popup);

  // The labels pick the timeline: round 0 with a RetryCount of 2 gives the one for
  // "@round_0/@wa_2". The key passed in only appears in the error below.
  Labels labels{runtimeData->AddressableRoundLabel(),
                TimelineAddressableLabels::WrongAnswerFeedback(runtimeData->RetryCount)};
  auto timeline = co_await WaitFor(_timelineObjectTemplateRehydrator->LoadAndInstantiateAddressableObjectTemplate(
                                       TimelineAddressableKeys::TimelineAddressableKey, labels),
                                   _lifetime);
  if (!timeline) co_return Log::Error("Error loading addressable {0}", timelineAddressableKey);

  // Created after the timeline has loaded, so a failed load leaves no empty bubble behind.
  auto bubble = _sceneObjectFactory->Create(bubbleTemplate, overlayPanel);
  // The failure is held back instead of thrown, so that the clearing up below runs first and it
  // can be thrown on at the end.
  Error error = co_await PlayInBubble(bubble, timeline).Outcome();
  // After a cancel the objects are left alone, as they go with their scene.
  _lifetime.Token().ThrowIfCancelled();
  // Empty after a normal run, which has removed the timeline already; only a failed one still has
  // it here.
  if (timeline) co_await Remove(timeline);
  if (bubble) bubble->Destroy();
  if (error) error.Throw();
}

Task<> WAFTimelineOverlayService::PlayInBubble(Ref<SceneObject> bubbleObject, Ref<SceneObject> timeline) {
  for (auto& object : {bubbleObject, timeline})
    _templateCameraUtilitiesProvider->ConvertSceneObjectToCameraLayer(CameraLayers::Popup, object);
  auto bubble = bubbleObject->Get<LearningBubbleOverlay>();
  co_await bubble->ShowOverlay();

  TaskSource<> complete;
  bubble->ParentTemplate(*timeline);
  // The listener is added before the timeline plays, so an early signal isn't missed.
  timeline->GetBelow<TimelineSignals::OnCompleteSignalHandler>()->SignalListener.Add(
      [complete] { complete.Complete(); });
  // Without a player on the timeline's root, the wait simply relies on the signal coming from
  // elsewhere.
  if (auto director = timeline->Get<TimelinePlayer>()) director->Play();
  co_await WaitFor(complete.Task(), _lifetime);
  co_await Delay(TimeToLook, _lifetime);

  co_await Remove(timeline);
  co_await bubble->HideOverlay();
}

Task<> WAFTimelineOverlayService::Remove(Ref<SceneObject> timeline) {
  // The object goes first, then the assets it was built from are released.
  timeline->Destroy();
  return _timelineObjectTemplateRehydrator->ReleaseLoadedAssetsLoaded();
}

}  // namespace Ombrel::Templates
