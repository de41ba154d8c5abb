#pragma once
#include "host/ui/Slider.h"
#include "legacy/screens/pretest/PretestButton.h"

namespace Ombrel::Keldra::Reading::Pretest {

// What lies over every screen of a pretest: a progress bar and three buttons. The template "PretestUI" has one.
class PretestUIContainer final : public Host::Component {
 public:
  static void Describe(Host::Description<PretestUIContainer>& d);

  // The colours are written without "#"; one that can't be read is white.
  void Init(Ioc::Interfaces::IInjector& injector, const std::string& progressBorderHex,
            const std::string& progressFillHex);
  void FillProgressBar(float percent);  // in the range of the slider

  const Host::Ref<Host::Camera>& UICamera() const { return _uiCamera; }
  const Host::Ref<PretestButton>& DoneButton() const { return _doneButton; }
  const Host::Ref<PretestButton>& IDontKnowButton() const { return _iDontKnowButton; }
  const Host::Ref<PretestButton>& RepeatButton() const { return _repeatButton; }

 private:
  Host::Ref<Host::Camera> _uiCamera;
  Host::Ref<Host::Slider> _progressBar;
  Host::Ref<Host::Image> _progressBarBorder, _progressBarFill;
  Host::Ref<PretestButton> _doneButton, _iDontKnowButton, _repeatButton;
};

}  // namespace Ombrel::Keldra::Reading::Pretest
