#pragma once
#include "templates/settings/BaseDataJsonConverter.h"

namespace Ombrel::Templates {

enum class CAFType { None, DatasetVO, GlobalVO };

// What is played for the right answer, after the host's reaction.
struct CAFItem : Host::Object {
  virtual CAFType Type() const = 0;
};

struct NoneCAFItem final : CAFItem {
  CAFType Type() const override { return CAFType::None; }
};

// A line of its own.
struct DatasetVOCAFItem final : CAFItem {
  static void Describe(Host::Description<DatasetVOCAFItem>& d) { d.Field("CAFVO", &DatasetVOCAFItem::CAFVO); }
  CAFType Type() const override { return CAFType::DatasetVO; }
  std::string CAFVO;
};

// One of the service's own lines.
struct GlobalVOCAFItem final : CAFItem {
  CAFType Type() const override { return CAFType::GlobalVO; }
};

// Which class belongs to each kind. A number that is no kind gives none.
struct CAFDataFactory {
  static const Host::TypeInfo* GetMapping(CAFType type) {
    switch (type) {
      case CAFType::None:
        return &Host::TypeInfo::Of<NoneCAFItem>();
      case CAFType::DatasetVO:
        return &Host::TypeInfo::Of<DatasetVOCAFItem>();
      case CAFType::GlobalVO:
        return &Host::TypeInfo::Of<GlobalVOCAFItem>();
    }
    return nullptr;
  }
  static Host::Shared<CAFItem> Create(CAFType type) {
    auto mapping = GetMapping(type);
    return mapping ? mapping->Make().As<CAFItem>() : nullptr;
  }
};

// Reads an item of correct-answer feedback as the class that its "CAFType" names.
class CAFDataJsonConverter final : public BaseDataJsonConverter<CAFType, CAFItem> {
 public:
  CAFDataJsonConverter() : BaseDataJsonConverter("CAFType") {}

 private:
  const Host::TypeInfo* GetType(CAFType kind) const override { return CAFDataFactory::GetMapping(kind); }
};

// A round's feedback on the right answer: {"caf1": [{"CAFType": "DatasetVO", "CAFVO": "Yes_cat"}]}.
class CAFData {
 public:
  static void Describe(Host::Description<CAFData>& d) { d.Field("_caf1", &CAFData::_caf1).Named("caf1"); }

  static CAFData From(const Host::Json& fragment) {  // throws if it is absent or can't be read
    if (fragment.is_null()) throw Host::JsonError("The round has no feedback on the right answer");
    if (fragment.contains("caf1") && fragment["caf1"].is_object()) throw Host::JsonError("\"caf1\" must be a list");
    return Host::Read<CAFData>(fragment, {.Converters = {std::make_shared<CAFDataJsonConverter>()}});
  }

  Host::Shared<CAFItem> CAF1() const { return _caf1.empty() ? nullptr : _caf1.front(); }

 private:
  std::vector<Host::Shared<CAFItem>> _caf1;
};

}  // namespace Ombrel::Templates
