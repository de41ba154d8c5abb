/*
 * Answers a wrong answer: the host reacts, then the item for the current attempt is played as a
 * timeline in a bubble or as a spoken line. PlayWAF picks the item and passes it to PlayWAFByType,
 * which leads to a timeline or to a voice path, and the voice paths meet in PlaySound. The attempt
 * is kept in _retryCount, from which KeyOfProblem builds its keys, so it must be set before an
 * item is played.
 */
#include "templates/feedback/WAFeedbackService.h"

namespace Ombrel::Templates {
using namespace Host;

void WAFeedbackService::Describe(Description<WAFeedbackService>& d) {
  using Self = WAFeedbackService;
  d.Bases<FeedbackServiceBase, IWAFeedbackService>().Inject(&Self::_wafTimelineOverlayService,
                                                            &Self::_runtimeDataService, &Self::_uiBlockEvent);
}

Task<> WAFeedbackService::ConfigureVFXAnchor(Ref<SceneObject> anchor) {
  return _themedVfxProcessor->CreateVFX({"incorrectAnswer", "VFX"}, anchor);
}

Task<WAFActionType> WAFeedbackService::PlayWAF(Json wafData, int retryCount, bool skipHostAnimation) {
  if (!skipHostAnimation) co_await PlayHostAnimation();

  std::vector<Shared<WAFItem>> items;
  try {
    // Unreadable data is only logged: the list then stays empty, and the range check below ends
    // the round.
    items = WrongAnswerFeedbackData::From(wafData).Items();
  } catch (const std::exception& error) {
    Log::Error("<color=white>Deserialization of WAF Data string failed in PlayWAF. Exception was</color> {0}",
               error.what());
  }
  _retryCount = retryCount;
  // Attempts count from 1. With three items, 1 to 3 are played, while 0 and 4 play nothing and
  // move on to the next round.
  if (retryCount < 1 || retryCount > std::ssize(items)) co_return WAFActionType::NextRound;

  co_await PlayWAFByType(items[retryCount - 1]);
  // With three items, attempts 1 and 2 lead to a retry and attempt 3 to the next round.
  co_return retryCount < std::ssize(items) ? WAFActionType::RetryRound : WAFActionType::NextRound;
}

Task<> WAFeedbackService::PlayWAFByType(Shared<WAFItem> item) {
  Log::Info("PlayWAFByType {0}", NameOf(item->WAFType()));
  switch (item->WAFType()) {
    case WAFType::ProblemType:
      return PlayTimeline(KeyOfProblem("ZUV_WAF{0}_{1}"), "Error from PlayWAF_ProblemType {0}");
    case WAFType::DatasetAnimation:
      return PlayTimeline(item.As<DatasetAnimationWAFItem>()->AddressableKey,
                          "Error from PlayWAF_DatasetAnimation {0}");
    case WAFType::DatasetVO:
      return PlayDatasetVO(item.As<DatasetVOWAFItem>()->WAFVO);
    case WAFType::GlobalVO:
      return PlayGlobalVO();
    // None and ProblemTypeVO end here with nothing to wait for, yet they still use up an attempt.
    default:
      return {};
  }
}

Task<> WAFeedbackService::PlayTimeline(std::string key, std::string failureText) {
  _uiBlockEvent->RaiseEvent(true);
  Error error = co_await _wafTimelineOverlayService->DisplayTimeline(key).Outcome();
  // A cancellation is passed on and ends PlayWAF as well. Any other failure is only logged, so the
  // buttons are given back and the round goes on.
  if (error.Is<OperationCancelledException>()) error.Throw();
  if (error) Log::Error(failureText, error.Text());
  _uiBlockEvent->RaiseEvent(false);
}

// Tries three clips in turn: the item's own, the one for this problem and attempt, and the generic
// one.
Task<> WAFeedbackService::PlayDatasetVO(std::string key) {
  std::string keyOfProblem = KeyOfProblem("WAF{0}_VO_{1}");
  bool hasPlayed = co_await PlaySound(key);
  if (!hasPlayed) hasPlayed = co_await PlaySound(keyOfProblem);
  if (!hasPlayed) co_await PlayGlobalVO();
}

Task<> WAFeedbackService::PlayGlobalVO() {
  Log::Info("PlayWAF_GlobalVO");
  return PlaySound("GenericWA_VO");
}

Task<bool> WAFeedbackService::PlaySound(std::string key) {
  auto line = LoadLine(key);
  Error error = co_await line.Outcome();
  // Without this check, a service that is shutting down would take its cancelled load for a
  // missing clip and go on to the next fallback.
  _lifetime.Token().ThrowIfCancelled();
  if (error || !line.Result()) co_return false;
  co_await Narrate(line.Result());
  co_return true;
}

std::string WAFeedbackService::KeyOfProblem(std::string_view format) const {
  auto runtimeData = _runtimeDataService->RuntimeData();
  if (!runtimeData) throw OperationCancelledException();  // the child has left during the host's reaction
  auto& round = runtimeData->RoundData();
  // PI_ID wins over LO_ID unless it is empty. On attempt 2 with an empty PI_ID and the LO_ID "7",
  // "WAF{0}_VO_{1}" becomes "WAF2_VO_7".
  return Format(format, _retryCount, round.PI_ID.empty() ? round.LO_ID : round.PI_ID);
}

}  // namespace Ombrel::Templates
