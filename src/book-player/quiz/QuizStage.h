#pragma once
#include "book-player/page/QuizFeature.h"
#include "book-player/quiz/QuizPiece.h"
#include "book-player/quiz/QuizSharedReferences.h"

namespace Ombrel::TemplatesBookPlayer {

// Where the questions of a quiz come on: in the page, in a panel over it, or on a glade that covers it. It stays as one
// question leaves it, and changes only what the next one needs.
class QuizStage final : public QuizPiece {
 public:
  void Initialize(Host::Shared<ITemplatesAudioService> audioService, Host::Ref<QuizSharedReferences> sharedReferences,
                  QuizFeature::GetShiftablePageFeaturesDelegate getShiftablePageFeatures,
                  QuizFeature::EnablePageFeaturesDelegate enablePageFeatures,
                  QuizFeature::DisablePageFeaturesDelegate disablePageFeatures);

  Host::Task<> Set(QuizPresentationType presentationType, std::string questionText);
  Host::Task<> SetBare();   // the glade alone, for a question that brings its own words
  Host::Task<> GiveBack();  // the page is as it was
  void GiveUp();            // the same at once, whatever is under way

  Host::Task<> ClosePanel(bool isPutAside);  // put aside, it can be taken back, and the page is free meanwhile
  Host::Task<> TakePanelBack();

  void EnablePageFeatures(QuizPresentationType presentationType) { _enablePageFeatures(presentationType); }
  void DisablePageFeatures(bool shouldHide) { _disablePageFeatures(shouldHide); }

 private:
  Host::Task<> CoverPage();
  void UncoverPage();
  void ShiftFeatures(bool shiftDown);

  Host::Task<> ShowQuestion(std::string questionText);
  Host::Task<> HideTopBar();

  Host::Task<> OpenPanel();
  Host::Task<> DismissPanel();

  Host::Ref<QuizSharedReferences> _sharedReferences;
  QuizFeature::GetShiftablePageFeaturesDelegate _getShiftablePageFeatures;
  QuizFeature::EnablePageFeaturesDelegate _enablePageFeatures;
  QuizFeature::DisablePageFeaturesDelegate _disablePageFeatures;
  bool _isPanelOpen = false, _isShiftedDown = false;
};

// A question's bubble is as wide as its words.
Host::Tween FitBubble(Host::Ref<Host::RectTransform> bubble, float textWidth);

}  // namespace Ombrel::TemplatesBookPlayer
