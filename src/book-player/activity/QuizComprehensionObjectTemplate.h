#pragma once
#include "book-player/util/BookAudio.h"
#include "host/ui/Button.h"
#include "host/ui/CanvasRaycaster.h"

namespace Ombrel::TemplatesBookPlayer {

// The question that closes a book, with a yes and a no button that introduce themselves. While it shows, nothing
// else below its parent takes taps.
class QuizComprehensionObjectTemplate final : public Host::Component {
 public:
  static void Describe(Host::Description<QuizComprehensionObjectTemplate>& d);

  void Initialize(Host::Shared<ITemplatesAudioService> audioService);
  Host::Task<bool> GetComprehensionQuestionResponse(Host::CancelToken token);  // true is yes

 private:
  void Show();
  void Hide();
  static void MoveCameraToEndOfStack(Host::Ref<Host::Camera> moveCamera);
  Host::Task<> IntroduceButtons(Host::CancelToken token);
  void OnYes() { Answer(true); }
  void OnNo() { Answer(false); }
  void Answer(bool isYes);

  Host::Shared<ITemplatesAudioService> _templatesAudioService;
  Host::Ref<Host::SceneObject> _container;
  Host::Ref<Host::Button> _yesButton, _noButton;
  ClipReference _yesAudioReference, _noAudioReference;
  std::vector<Host::Ref<Host::CanvasRaycaster>> _toggledGraphicRaycasters;
  Host::CancelSource _cues;
  bool _isWaitingForResponse = false, _questionResponse = false;
};

}  // namespace Ombrel::TemplatesBookPlayer
