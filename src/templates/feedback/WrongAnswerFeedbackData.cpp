/*
 * Turns a round's JSON into a flat list of feedback items. From reads the nested containers and
 * blocks, with WAFItemConverter choosing the concrete class of each item, and Items then joins the
 * blocks into one list. A position in that list stands for an attempt, so neither step may reorder
 * items.
 */
#include "templates/feedback/WrongAnswerFeedbackData.h"

namespace Ombrel::Templates {
using namespace Host;

namespace {

// Chooses an item's class by its "WAFType". A name that is none of them, be it only by its letter case, plays nothing.
class WAFItemConverter final : public JsonConverter {
 public:
  // Claims just the shared pointer to the base class, as that is where the concrete class is still
  // open.
  bool Converts(const ValueType& type) const override { return type.Type == typeid(Shared<WAFItem>); }

  void Read(void* value, const ValueType&, const Json& json, JsonReader& reader) const override {
    if (!json.is_object()) reader.FailKind("an object", json);
    std::string kind;
    // The kind has to be known before the object is read, because it decides which fields are
    // filled.
    reader.ReadMember(kind, json, "WAFType");
    *static_cast<Shared<WAFItem>*>(value) = reader.ReadObject(ClassOf(kind), json).As<WAFItem>();
  }

  Json Write(const void*, const ValueType&, JsonWriter&) const override {
    throw NotImplementedException("Items of feedback can only be read");
  }

 private:
  static const TypeInfo& ClassOf(const std::string& kind) {
    // An unknown name becomes None rather than an error, so one odd item doesn't cost the round
    // its other feedback, and the attempts after it keep their numbers.
    switch (ParseEnum<WAFType>(kind).value_or(WAFType::None)) {
      case WAFType::None:
        return TypeInfo::Of<NoneWAFItem>();
      case WAFType::ProblemType:
        return TypeInfo::Of<ProblemTypeWAFItem>();
      case WAFType::DatasetAnimation:
        return TypeInfo::Of<DatasetAnimationWAFItem>();
      case WAFType::ProblemTypeVO:
        return TypeInfo::Of<ProblemTypeVOWAFItem>();
      case WAFType::DatasetVO:
        return TypeInfo::Of<DatasetVOWAFItem>();
      case WAFType::GlobalVO:
        return TypeInfo::Of<GlobalVOWAFItem>();
    }
    // Each enumerator has its case above, so this is reached only by a value outside them, such as
    // a new enumerator that was given no case here.
    throw JsonError(Format("WAFType {0} Not Defined", kind));
  }
};

}  // namespace

void DatasetAnimationWAFItem::Describe(Description<DatasetAnimationWAFItem>& d) {
  using Self = DatasetAnimationWAFItem;
  d.Field("TemplateType", &Self::TemplateType)
      .Field("AddressableKey", &Self::AddressableKey)
      .Field("TimelineAsset", &Self::TimelineAsset)
      .Field("EnginePackage", &Self::EnginePackage);
}

void DatasetVOWAFItem::Describe(Description<DatasetVOWAFItem>& d) { d.Field("WAFVO", &DatasetVOWAFItem::WAFVO); }

void WrongAnswerFeedbackContainer::Block::Describe(Description<Block>& d) {
  // The names in the document differ from those of the members, here and in the two descriptions
  // below.
  d.Field("Items", &Block::Items).Named("waf");
}

void WrongAnswerFeedbackContainer::Describe(Description<WrongAnswerFeedbackContainer>& d) {
  d.Field("Data", &WrongAnswerFeedbackContainer::Data).Named("dataArray");
}

void WrongAnswerFeedbackData::Describe(Description<WrongAnswerFeedbackData>& d) {
  d.Field("Container", &WrongAnswerFeedbackData::Container).Named("WAFContainer");
}

WrongAnswerFeedbackData WrongAnswerFeedbackData::From(const Json& fragment) {
  if (fragment.is_null()) throw JsonError("The round has no feedback on a wrong answer");
  // The converter is handed over for this read, since JSON read without it has no rule here for
  // choosing an item's class.
  return Read<WrongAnswerFeedbackData>(fragment, {.Converters = {std::make_shared<WAFItemConverter>()}});
}

std::vector<Shared<WAFItem>> WrongAnswerFeedbackData::Items() const {
  std::vector<Shared<WAFItem>> items;
  for (auto& container : Container) {
    // Empty containers and blocks are skipped and take up no attempt. Blocks with two items and
    // one item give a list of three, so attempt 3 plays the item of the second block.
    if (!container) continue;
    for (auto& block : container->Data)
      if (block) items.insert(items.end(), block->Items.begin(), block->Items.end());
  }
  return items;
}

}  // namespace Ombrel::Templates
