#pragma once
#include <string>

#include "games/common/sound/GameSounds.h"
#include "games/read-along/ReadingWithPimm.h"
#include "host/looks/SpriteRenderer.h"
#include "host/physics/BoxCollider.h"
#include "host/pointers/PointerHandlers.h"
#include "host/text/Label.h"
#include "host/ui/LayoutHints.h"
#include "legacy/game-kit/routines/GameRoutineService.h"
#include "legacy/sdk/activity/InactivityService.h"
#include "legacy/sdk/analytics/LearningAnalyticsService.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm {

// One word of the row. It lights green under the slider's handle and yellow while it is spoken, and a tap has Pimm
// say it. Its trigger follows its rectangle, and that its text.
class TextController final : public Host::Component, public Host::IPointerDownHandler, public Host::ITriggerHandler {
 public:
  static void Describe(Host::Description<TextController>& d);

  void SetWord(const std::string& text);  // without one it is hidden
  void SizeFont(float size) { _tmpComponent->SetFontSize(size); }
  const std::string& CurrentText() const { return _tmpComponent->Text(); }
  int WordIndex() const { return _wordIndex; }
  float LeftTextBounds() const { return Owner().Get<Host::RectTransform>()->WorldCorners()[0].x; }
  float RightTextBounds() const { return Owner().Get<Host::RectTransform>()->WorldCorners()[3].x; }

  void TurnHighlightOn();
  void TurnVOHighlightOn();
  void TurnHighlightOff();
  Host::Routine PlayWordVO(std::string word);

  void OnPointerDown(Host::Pointer& pointer) override;
  void OnTriggerEnter(Host::Collider& other) override;
  void OnTriggerExit(Host::Collider& other) override;

  bool LastWord = false;

 private:
  void OnUpdate() override;
  void FitCollider();
  void FitLayout();
  void Highlight(Host::Color color);
  float TextWidth() const { return _tmpComponent->Boxes().Bounds().Size.x; }
  bool FollowsSlider() const;

  Host::Ref<Host::Label> _tmpComponent;
  Host::Ref<Host::BoxCollider> _boxCollider;
  Host::Ref<Host::LayoutHints> _layoutElement;
  Host::Ref<Host::SpriteRenderer> _highlight;  // at a hundredth of the word's scale
  Host::Ref<ProjectorController> _projectorController;
  int _wordIndex = 0;
  bool _pointerInBounds = false;

  Host::Injected<Common::GameSounds> _sounds;
  Host::Injected<IGameAudioService> _gameAudioService;
  Host::Injected<IInactivityService> _inactivityService;
  Host::Injected<ILearningAnalyticsService> _analyticsService;
  Host::Injected<IGameRoutineService> _routineService;
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm
