#pragma once
#include "templates/widgets/FeedbackWorkspace.h"

namespace Ombrel::WordLayouts {

// A round as its lesson writes it.
struct TapItData {
  static void Describe(Host::Description<TapItData>& d) {
    d.Field("Answer", &TapItData::Answer)
        .Field("AudioAddressableKey", &TapItData::Audio)
        .Field("SlowAudioAddressableKey", &TapItData::SlowAudio)
        .Field("Others", &TapItData::Others);
  }

  std::string Answer;
  std::string Audio, SlowAudio;  // whole keys, which the packer looks up
  std::vector<std::string> Others;
};

// Buttons with a word each, of which the child taps the one that it hears.
class TapItWorkspace final : public Templates::FeedbackWorkspace<TapItData> {
 public:
  static void Describe(Host::Description<TapItWorkspace>& d);

  bool IsInputValid() override { return bool(_tapped); }
  bool IsCorrect() override { return _tapped == _answer; }
  Host::Task<> OnHighlightCorrectAnswer() override;
  Host::Task<> OnHighlightWrongAnswer() override;
  Host::Task<> OnReset() override;

 private:
  Host::Task<> OnInit() override;
  void OnTap(Host::Ref<SceneObject> button);

  Host::Task<> CorrectAnswerFeedback() override;
  Host::Task<> WrongAnswerFeedbackOne() override;
  Host::Task<> WrongAnswerFeedbackTwo() override;
  Host::Task<> WrongAnswerFeedbackThree() override;

  Host::Shared<Host::Template> _button;
  Host::Ref<SceneObject> _answer, _tapped;
};

}  // namespace Ombrel::WordLayouts
