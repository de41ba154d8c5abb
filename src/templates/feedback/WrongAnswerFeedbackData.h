#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

enum class WAFType { None, ProblemType, DatasetAnimation, ProblemTypeVO, DatasetVO, GlobalVO };

// What is played for one wrong answer.
struct WAFItem : Host::Object {
  virtual Templates::WAFType WAFType() const = 0;
};

template <WAFType Kind>
struct WAFItemOf : WAFItem {
  Templates::WAFType WAFType() const final { return Kind; }
};

using NoneWAFItem = WAFItemOf<WAFType::None>;                    // nothing
using ProblemTypeVOWAFItem = WAFItemOf<WAFType::ProblemTypeVO>;  // nothing either
using ProblemTypeWAFItem = WAFItemOf<WAFType::ProblemType>;      // the timeline of this round and attempt
using GlobalVOWAFItem = WAFItemOf<WAFType::GlobalVO>;            // the line that fits every wrong answer

// That timeline too: the key only names it in an error.
struct DatasetAnimationWAFItem final : WAFItemOf<WAFType::DatasetAnimation> {
  static void Describe(Host::Description<DatasetAnimationWAFItem>& d);
  std::string TemplateType, AddressableKey, TimelineAsset, EnginePackage;
};

// A line of its own.
struct DatasetVOWAFItem final : WAFItemOf<WAFType::DatasetVO> {
  static void Describe(Host::Description<DatasetVOWAFItem>& d);
  std::string WAFVO;
};

struct WrongAnswerFeedbackContainer {
  struct Block {
    static void Describe(Host::Description<Block>& d);
    std::vector<Host::Shared<WAFItem>> Items;
  };

  static void Describe(Host::Description<WrongAnswerFeedbackContainer>& d);
  std::vector<std::optional<Block>> Data;
};

// A round's feedback on wrong answers: {"WAFContainer": [{"dataArray": [{"waf": [{"WAFType": "GlobalVO"}]}]}]}.
struct WrongAnswerFeedbackData {
  static void Describe(Host::Description<WrongAnswerFeedbackData>& d);
  static WrongAnswerFeedbackData From(const Host::Json& fragment);  // throws if it is absent or can't be read

  std::vector<Host::Shared<WAFItem>> Items() const;  // one for each attempt, in the order of the document

  std::vector<std::optional<WrongAnswerFeedbackContainer>> Container;
};

}  // namespace Ombrel::Templates
