#include "games/read-along/gameplay/Storyteller.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

void Storyteller::Describe(Description<Storyteller>& d) {
  d.Bases<StorytellerOf>().Mark(Injects<&Storyteller::_inactivity>());
}

Routine Storyteller::SayAndPause(std::string line) {
  co_yield UntilEnded(PlaySound(line));
  RestartTimer();
  co_yield Pause;
}

void Storyteller::GiveWay() {
  StopVoices();
  RestartTimer();
  HideHelpingHand();
}

const std::string& Storyteller::SliderInstruction() const {
  return ReadsFirst() ? Lines().DragTheSliderAndReadOutLoud : Lines().DragTheSliderAndReadOutLoudWithMe;
}

void Storyteller::ShowSliderHint() {
  _hand->TweenFromTo(Projector().Slider->Position(), Projector().SliderEndPosition->Position(), 2s,
                     /*isLooping=*/true, /*continuePulsing=*/true);
}

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
