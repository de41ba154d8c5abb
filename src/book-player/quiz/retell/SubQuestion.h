#pragma once
#include "book-player/quiz/LookBack.h"
#include "book-player/quiz/retell/TopicAndRetellOption.h"

namespace Ombrel::TemplatesBookPlayer {

// One step of a retelling: what is asked, the cards to choose from, and the slot for the chosen one.
struct SubQuestion {
  static void Describe(Host::Description<SubQuestion>& d) {
    d.Field("QuestionText", &SubQuestion::QuestionText)
        .Field("QuestionAudioClip", &SubQuestion::QuestionAudioClip)
        .Field("AnswerOptions", &SubQuestion::AnswerOptions)
        .Field("AnswerDropZone", &SubQuestion::AnswerDropZone);
  }

  bool IsTopic = false;
  std::string QuestionText;
  ClipReference QuestionAudioClip;
  std::vector<Host::Ref<TopicAndRetellOption>> AnswerOptions;
  Host::Ref<Host::Image> AnswerDropZone;
};

// What the book is mostly about. Its two lines come before and after the right card is placed for the child.
struct TopicSubQuestion : SubQuestion {
  static void Describe(Host::Description<TopicSubQuestion>& d) {
    d.Bases<SubQuestion>()
        .Field("WAF2MostlyAboutAudioClip", &TopicSubQuestion::WAF2MostlyAboutAudioClip)
        .Field("WAF2AnswerAudioClip", &TopicSubQuestion::WAF2AnswerAudioClip);
  }
  TopicSubQuestion() { IsTopic = true; }

  ClipReference WAF2MostlyAboutAudioClip, WAF2AnswerAudioClip;
};

// What the look back for a detail shows, and its lines: before it, during it if there is one, and after it.
struct DetailWAF : AnswerPlace {
  static void Describe(Host::Description<DetailWAF>& d) {
    d.Bases<AnswerPlace>()
        .Field("WAFAudioClip", &DetailWAF::WAFAudioClip)
        .Field("AnswerContextAudioClip", &DetailWAF::AnswerContextAudioClip)
        .Field("AnswerAudioClip", &DetailWAF::AnswerAudioClip)
        .Field("PageId", &DetailWAF::PageId);
  }

  ClipReference WAFAudioClip, AnswerContextAudioClip, AnswerAudioClip;
  int PageId = 0;
};

// Something that the book tells on one of its pages.
struct DetailSubQuestion : SubQuestion {
  static void Describe(Host::Description<DetailSubQuestion>& d) {
    d.Bases<SubQuestion>().Field("WAF", &DetailSubQuestion::WAF);
  }

  DetailWAF WAF;
};

}  // namespace Ombrel::TemplatesBookPlayer
