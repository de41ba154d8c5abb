#pragma once
#include <string>
#include <vector>

#include "legacy/sdk/analytics/AnalyticsEvent.h"

// How the child uses the slider, and how Pimm's reading lines up with it. Whole durations are milliseconds.
namespace Ombrel::Keldra::Reading::ReadingWithPimm::Analytics {

using LearningEvents::AnalyticsEvent;

struct Slider_Start final : AnalyticsEvent {
  static void Describe(Host::Description<Slider_Start>& d) {
    d.Bases<AnalyticsEvent>().Field("SentenceWords", &Slider_Start::SentenceWords);
  }
  Slider_Start() : AnalyticsEvent("SystemEvent_SliderStart") {}

  std::vector<std::string> SentenceWords;
};

struct Slider_Read final : AnalyticsEvent {
  static void Describe(Host::Description<Slider_Read>& d) {
    d.Bases<AnalyticsEvent>()
        .Field("Word", &Slider_Read::Word)
        .Field("WordIdx", &Slider_Read::WordIdx)
        .Field("TimeElapsed", &Slider_Read::TimeElapsed);
  }
  Slider_Read() : AnalyticsEvent("SystemEvent_SliderRead") {}

  std::string Word;
  int WordIdx = 0;
  std::int64_t TimeElapsed = 0;  // of this drag
};

struct Slider_End final : AnalyticsEvent {
  static void Describe(Host::Description<Slider_End>& d) {
    d.Bases<AnalyticsEvent>()
        .Field("Duration", &Slider_End::Duration)
        .Field("SentenceDuration", &Slider_End::SentenceDuration);
  }
  Slider_End() : AnalyticsEvent("SystemEvent_SliderEnd") {}

  std::int64_t Duration = 0;
  std::int64_t SentenceDuration = 0;  // of Pimm's last reading, on whichever slide
};

struct Speak_Word final : AnalyticsEvent {
  static void Describe(Host::Description<Speak_Word>& d) {
    d.Bases<AnalyticsEvent>()
        .Field("Word", &Speak_Word::Word)
        .Field("WordIdx", &Speak_Word::WordIdx)
        .Field("SliderWordIdx", &Speak_Word::SliderWordIdx)
        .Field("SliderWordPct", &Speak_Word::SliderWordPct)
        .Field("SliderTotalPct", &Speak_Word::SliderTotalPct);
  }
  Speak_Word() : AnalyticsEvent("SystemEvent_SliderSpeak") {}

  std::string Word;
  int WordIdx = 0;
  int SliderWordIdx = 0;                        // the word that the handle entered last
  float SliderWordPct = 0, SliderTotalPct = 0;  // its place within the spoken word and the track, from 0 to 1
};

struct Speak_Sentence final : AnalyticsEvent {
  static void Describe(Host::Description<Speak_Sentence>& d) {
    d.Bases<AnalyticsEvent>()
        .Field("SentenceDuration", &Speak_Sentence::SentenceDuration)
        .Field("Sentence", &Speak_Sentence::Sentence);
  }
  Speak_Sentence() : AnalyticsEvent("SystemEvent_SpeakSentence") {}

  float SentenceDuration = 0;
  std::string Sentence;
};

}  // namespace Ombrel::Keldra::Reading::ReadingWithPimm::Analytics
