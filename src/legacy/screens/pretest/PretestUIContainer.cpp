/*
 * Sets up the overlay of a pretest and moves its progress bar. Init hands the services to the
 * buttons, starts them, and gives the bar its value and colours; FillProgressBar then slides the
 * bar on from wherever it stands.
 */
#include "legacy/screens/pretest/PretestUIContainer.h"

#include "host/tweens/Tweens.h"
#include "legacy/framework/ioc/Injector.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Pretest {

static Color ColorOf(const std::string& hex) { return Color::Parse("#" + hex).value_or(Color::White()); }

void PretestUIContainer::Describe(Description<PretestUIContainer>& d) {
  using Self = PretestUIContainer;
  d.Field("_uiCamera", &Self::_uiCamera)
      .Field("_progressBar", &Self::_progressBar)
      .Field("_progressBarBorder", &Self::_progressBarBorder)
      .Field("_progressBarFill", &Self::_progressBarFill)
      .Field("_doneButton", &Self::_doneButton)
      .Field("_iDontKnowButton", &Self::_iDontKnowButton)
      .Field("_repeatButton", &Self::_repeatButton);
}

void PretestUIContainer::Init(Ioc::Interfaces::IInjector& injector, const std::string& progressBorderHex,
                              const std::string& progressFillHex) {
  auto buttons = {_doneButton, _iDontKnowButton, _repeatButton};
  // All injection comes first, because a button's Init already uses its injected factory.
  for (auto& button : buttons) injector.Inject(button);
  for (auto& button : buttons) button->Init(/*fadeOnInteractChange=*/true);

  _progressBar->SetValue(0);
  _progressBarBorder->SetColor(ColorOf(progressBorderHex));
  _progressBarFill->SetColor(ColorOf(progressFillHex));
}

void PretestUIContainer::FillProgressBar(float percent) {
  // OutBack runs past its goal and then comes back to it, so a rising bar is given values above
  // the percent on its way.
  Tweens::Property(_progressBar, &Slider::Value, &Slider::SetValue, percent, 0.5s).With(Ease::OutBack);
}

}  // namespace Ombrel::Keldra::Reading::Pretest
