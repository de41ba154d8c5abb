#pragma once
#include "templates/feedback/Onlookers.h"
#include "templates/widgets/FeedbackWorkspace.h"
#include "word-layouts/word-parts/breaker/BreakableWord.h"
#include "word-layouts/word-parts/breaker/WordBreakerWorkspaceData.h"
#include "word-layouts/word-parts/breaker/WorkBreakerDragAndDropSchema.h"

namespace Ombrel::WordLayouts::Widgets::WordBreaker {

// The child slides a splitter through a compound word, and lets go where it has fallen into its two words.
class WordBreakerWorkspaceController final : public Templates::FeedbackWorkspace<WordBreakerWorkspaceData> {
 public:
  static void Describe(Host::Description<WordBreakerWorkspaceController>& d);

  bool IsInputValid() override { return !_isDraggingBreaker && _word->IsBroken(); }
  bool IsCorrect() override;
  Host::Task<> OnReset() override;

 private:
  using Item = Host::Ref<Reading::DragAndDrop::IDragItem>;
  using Animation = Reading::TileService::TilesAnimationType;

  Host::Task<> OnInit() override;
  Host::Task<> OnDeinit() override;
  Host::Task<> SetupWorkspace();
  void SetupSplitterDragObject();

  void OnDragBegin(Item, Host::Ref<Host::Pointer>);
  void OnDrag(Item splitter, Host::Ref<Host::Pointer> pointer);
  void OnDragEnd(Item splitter, Host::Ref<Host::Pointer> pointer);
  void OnTileTapped(Host::Ref<SceneObject>);
  void ShowSplitterAside(float distance);
  void ReturnSplitterToOrigin(bool restoreInteractivityAfterMove);

  Host::Task<> CorrectAnswerFeedback() override;
  Host::Task<> WrongAnswerFeedbackOne() override;
  Host::Task<> WrongAnswerFeedbackTwo() override;
  Host::Task<> WrongAnswerFeedbackThree() override;
  Host::Task<> ShakeHalves();
  Host::Task<> PresentHalves(std::string voiceOver);
  Host::Task<> MoveSplitterToCorrectPosition();
  void ReplayPromptVo();

  Host::Ref<BreakableWord> _word;
  Host::Ref<SceneObject> _breakerImageObject, _breakerParent;  // the splitter, and its home
  Host::Ref<SceneObject> _breakerLook;                         // what is seen and touched of the splitter
  Host::Ref<SceneObject> _wafb3SplitTransform;                 // where it is sent to show the answer
  Host::Ref<Templates::Onlookers> _onlookers;

  Host::Shared<WordBreakerDragAndDropSchemaConfigData> _dragConfiguration;
  Item _breakerSplitterDragItem;
  bool _isDraggingBreaker = false;
  Host::CancelSource _promptVo;
};

}  // namespace Ombrel::WordLayouts::Widgets::WordBreaker
