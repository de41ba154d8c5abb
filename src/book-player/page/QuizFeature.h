#pragma once
#include "book-player/page/PageFeature.h"

namespace Ombrel::TemplatesBookPlayer {

// How a question stands to its page: it covers it, lies in a panel that can be put aside, or is asked in it.
enum class QuizPresentationType { FullScreen, Modal, Embedded };

// A quiz as its page knows it. A page keeps its first one, and none once it is complete.
class QuizFeature : public EndOfPageFeature {
 public:
  using GetShiftablePageFeaturesDelegate = std::function<std::vector<Host::Ref<PageFeature>>()>;
  using EnablePageFeaturesDelegate = Host::Callback<QuizPresentationType>;
  using DisablePageFeaturesDelegate = Host::Callback<bool>;  // true hides them too

  // Comes before `Initialize`.
  virtual void Setup(int pageId, bool isLastPage, GetShiftablePageFeaturesDelegate getShiftableFeaturesDelegate,
                     EnablePageFeaturesDelegate enablePageFeatures,
                     DisablePageFeaturesDelegate disablePageFeatures) = 0;

  virtual bool IsTakingQuiz() const = 0;
  virtual bool IsCompleted() const = 0;
  virtual QuizPresentationType CurrentQuestionPresentationType() const = 0;

  virtual void ToggleAnswerOptions(bool toShow) = 0;  // off while the page is read again
  virtual void InterruptVO() = 0;                     // another feature wants to speak

 protected:
  bool CanRepeat() const final { return false; }
};

}  // namespace Ombrel::TemplatesBookPlayer
