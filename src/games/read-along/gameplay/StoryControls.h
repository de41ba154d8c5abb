#pragma once
#include "games/read-along/gameplay/StoryPages.h"

namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay {

// What the child may touch, and how it reads with the slider: after Pimm and not too fast, or together with him.
// Gates tell what is open: the ear's, for the picture too, the next button's, the slider's `AllowInputs`, and the
// projector's `AllowTaps` for single words.
class StoryControls final : public Host::Object {
 public:
  static void Describe(Host::Description<StoryControls>& d);

  bool IsEarOpen = false, IsNextOpen = false;
  void SetEar(bool isOpen);  // with its look
  void SetNext(bool isOpen);

  // The slider's gate, too.
  void CloseAll() { SetAll({}); }
  void Save() { _saved = {IsEarOpen, IsNextOpen, _pimm->Slider().AllowInputs}; }
  void Restore() { SetAll(_saved); }

  void ReportTap(const std::string& objectName, bool isInteractable);
  void AcceptPress();  // whatever was going on ends, and all gates are shut

  Host::Routine RewindSlider();
  void HandBackSlider();  // it is the child's turn to read
  bool IsPimmReadingAlong() const { return bool(_reading); }
  Host::Event<> SentenceRead;  // by the child; in choral mode Pimm has finished, too

  // Answers to the slider's events.
  void OnSliderStart();
  void OnSliderStop();
  void OnSliderAtEnd();
  void OnTryAgain() { _pimm->Run(AskToReadSlower()); }
  void OnPlayChoralSentence();

 private:
  struct Gates {
    bool Ear = false, Next = false, Slider = false;
  };

  void SetAll(Gates gates);
  Host::Routine AskToReadSlower();
  Host::Routine ReadAlong();

  Host::Injected<Storyteller> _pimm;
  Host::Injected<StoryPages> _pages;
  Host::Injected<ILearningAnalyticsService> _analytics;
  Gates _saved;
  Host::Duration _sliderStartTime{};
  Host::RoutineHandle _reading;  // Pimm's, along with the child
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Gameplay
