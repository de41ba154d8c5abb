#include "book-player/Types.h"

#include "book-player/activity/BookBootstrap.h"
#include "book-player/activity/BookPlayerGameplayController.h"
#include "book-player/activity/QuizComprehensionObjectTemplate.h"
#include "book-player/carousel/CarouselNavigationController.h"
#include "book-player/features/buttons/RepeatButtons.h"
#include "book-player/features/navigation/NavigationFeatures.h"
#include "book-player/features/navigation/QuickNavButton.h"
#include "book-player/features/pictures/FloatingVideo.h"
#include "book-player/features/pictures/Images.h"
#include "book-player/features/teaching/LinkClips.h"
#include "book-player/features/teaching/TeachingMoment.h"
#include "book-player/features/text/Typesetter.h"
#include "book-player/features/think-alouds/AudioThinkAloud.h"
#include "book-player/features/think-alouds/VideoThinkAloud.h"
#include "book-player/features/timer/PageTimer.h"
#include "book-player/features/vocabulary/VocabPopOver.h"
#include "book-player/quiz/Quiz.h"
#include "book-player/quiz/choice/EmbeddedMultipleChoiceQuestion.h"
#include "book-player/quiz/choice/MultipleChoiceQuestion.h"
#include "book-player/quiz/retell/TopicAndRetellQuestion.h"
#include "book-player/quiz/sequence/SequenceQuestion.h"
#include "book-player/widgets/BookUIController.h"
#include "book-player/widgets/ButtonReminder.h"
#include "book-player/widgets/ProgressMeterController.h"
#include "templates/Types.h"

using namespace Host;
using namespace Ombrel::TemplatesBookPlayer;

void RegisterBookPlayerTypes() {
  RegisterTemplatesTypes();
  TypeRegistry::Add<BookBootstrap, BookPlayerTemplateManager, BookPlayerGameplayController>();
  TypeRegistry::Add<QuizComprehensionObjectTemplate, CarouselNavigationController, CardContainer>();
  TypeRegistry::Add<BookUIController, ButtonSelectionHelper, ButtonReminder>();
  TypeRegistry::Add<ProgressMeterController, FloatingPointer>();

  TypeRegistry::Add<PageContent, BackgroundImage, FloatingImage, FloatingVideo, ZelviListeningIcon>();
  TypeRegistry::Add<AutoHighlightTextBox, ManualTextBox, ManualHighlightTextBox, ReadingHighlight>();
  TypeRegistry::Add<Typesetter, OverText>();
  TypeRegistry::Add<PageRepeatButton, FeatureRepeatButton, LabelButton, StretchWordButton>();
  TypeRegistry::Add<VocabPopOverButton, VocabPopOverContent, InteractableHandler>();
  TypeRegistry::Add<PageTimer, AudioThinkAloud, VideoThinkAloud>();
  TypeRegistry::Add<TeachingMoment, TeachingMomentContent, PointerWebFormLinker, TextHighlightWebFormLinker>();
  TypeRegistry::Add<FinishBookButton, PageUnlockSystem, CursorHoverZone, QuickNavButton, QuickNavPageThumbnail>();

  TypeRegistry::Add<Quiz, QuizSharedReferences, MultipleChoiceQuestion, MultipleChoiceOption>();
  TypeRegistry::Add<EmbeddedMultipleChoiceQuestion, EmbeddedMultipleChoiceOption>();
  TypeRegistry::Add<SequenceQuestion, SequenceOption, SequenceDropSlot, TopicAndRetellQuestion, TopicAndRetellOption>();
}
