#pragma once
#include "choice-activities/multiple-choice/widgets/MultipleChoiceWidgetController.h"
#include "host/timelines/TimelinePlayer.h"
#include "presentation/timeline/rehydration/TimelineObjectTemplateRehydrator.h"

namespace Ombrel::MultipleChoice {

struct MultipleChoiceArtTextWidgetData : MultipleChoiceWidgetData {
  static void Describe(Host::Description<MultipleChoiceArtTextWidgetData>& d);

  std::string PromptImageKey;
  std::string WrongAnswerFeedbackThreeTimelineAddressableKey;  // lessons may name it; it is found by its labels
};

// Asks with a picture. Its last help is wholly the round's own timeline. Either may be missing, which is logged.
class MultipleChoiceArtTextWidgetController final
    : public MultipleChoiceWidgetController<MultipleChoiceArtTextWidgetData> {
 public:
  static void Describe(Host::Description<MultipleChoiceArtTextWidgetController>& d);

 private:
  Host::Task<> OnInit() override;
  Host::Task<> LoadPicture(std::string roundLabel);
  Host::Task<> LoadTimeline(std::string roundLabel);
  Host::Task<> WrongAnswerFeedbackThree() override;

  Host::Ref<Host::SpriteRenderer> _imagePrompt;
  Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader> _addressableLoader;
  Host::Injected<TimelineImporter::Services::TimelineObjectTemplateRehydrator> _timelineObjectTemplateRehydrator;
  Host::Ref<Host::TimelinePlayer> _wrongAnswerFeedbackThreeDirector;
};

}  // namespace Ombrel::MultipleChoice
