/*
 * Shows a picture as the round's prompt and plays a timeline as its third wrong-answer feedback.
 * OnInit loads both by the round's label, one after the other, and then lets the base class make
 * the options. The timeline waits inactive under the widget until WrongAnswerFeedbackThree plays
 * it in place of the spoken help of the base class.
 */
#include "choice-activities/multiple-choice/widgets/MultipleChoiceArtTextWidgetController.h"

#include "app/asset-loader/DoWithout.h"

namespace Ombrel::MultipleChoice {
using namespace Host;
using AddressableLoadingFramework::Loaders::DoWithout;
using namespace TimelineImporter::Constants;

void MultipleChoiceArtTextWidgetData::Describe(Description<MultipleChoiceArtTextWidgetData>& d) {
  using Data = MultipleChoiceArtTextWidgetData;
  d.Bases<MultipleChoiceWidgetData>()
      .Field("PromptImageKey", &Data::PromptImageKey)
      .Field("WrongAnswerFeedbackThreeTimelineAddressableKey", &Data::WrongAnswerFeedbackThreeTimelineAddressableKey);
}

void MultipleChoiceArtTextWidgetController::Describe(Description<MultipleChoiceArtTextWidgetController>& d) {
  using Self = MultipleChoiceArtTextWidgetController;
  d.Bases<MultipleChoiceWidgetController>()
      .Field("_imagePrompt", &Self::_imagePrompt)
      .Inject(&Self::_addressableLoader, &Self::_timelineObjectTemplateRehydrator);
}

Task<> MultipleChoiceArtTextWidgetController::OnInit() {
  std::string roundLabel = _runtimeDataService->RuntimeData()->AddressableRoundLabel();
  // Each load is wrapped on its own, so a missing picture keeps neither the timeline from loading
  // nor the options from being made.
  co_await DoWithout(Await(LoadPicture(roundLabel)));
  co_await DoWithout(Await(LoadTimeline(roundLabel)));
  co_await MultipleChoiceWidgetController::OnInit();
}

Task<> MultipleChoiceArtTextWidgetController::LoadPicture(std::string roundLabel) {
  auto picture = co_await _addressableLoader->LoadAssetAsync<Sprite>(_data.PromptImageKey, {roundLabel});
  if (_imagePrompt) _imagePrompt->Sprite = picture;
}

Task<> MultipleChoiceArtTextWidgetController::LoadTimeline(std::string roundLabel) {
  auto timeline = co_await _timelineObjectTemplateRehydrator->LoadAndInstantiateAddressableObjectTemplate(
      TimelineAddressableKeys::TimelineAddressableKey, {roundLabel, TimelineAddressableLabels::WrongAnswerFeedback(3)});
  if (!timeline) co_return;
  // The round may have been cancelled during the load. The new object has not been put under the
  // widget yet, so it is destroyed here rather than left behind.
  if (RoundToken().IsCancelled()) co_return timeline->Destroy();
  timeline->SetParent(Owner());
  timeline->SetActive(false);
  _wrongAnswerFeedbackThreeDirector = timeline->Get<TimelinePlayer>();
}

Task<> MultipleChoiceArtTextWidgetController::WrongAnswerFeedbackThree() {
  // With no timeline this feedback ends at once; it does not fall back to the base class's lines.
  if (!_wrongAnswerFeedbackThreeDirector) co_return;
  _wrongAnswerFeedbackThreeDirector->Owner().SetActive(true);
  _wrongAnswerFeedbackThreeDirector->Play();
  co_await _wrongAnswerFeedbackThreeDirector->UntilStopped(RoundToken());
}

}  // namespace Ombrel::MultipleChoice
