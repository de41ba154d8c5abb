#pragma once
#include "games/read-along/gameplay/StoryControls.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

// The title page, which doubles as the tutorial: Pimm explains the ear, the slider and the next button, each when the
// child has used the one before.
class StoryTitle final : public Host::Object {
 public:
  static void Describe(Host::Description<StoryTitle>& d);

  bool IsTutorial() const { return _isTutorial; }  // until the first sentence

  Host::Routine Open();
  Host::Routine ExplainSlider();
  Host::Routine ExplainNextButton();
  Host::Routine EncourageOnFirstSentence();  // of each reading

 private:
  Host::Routine ExplainEar();

  Host::Injected<Storyteller> _pimm;
  Host::Injected<StoryControls> _controls;
  Host::Injected<StoryPages> _pages;
  bool _isTutorial = true;
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
