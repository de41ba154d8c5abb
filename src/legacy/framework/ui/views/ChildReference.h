#pragma once
#include <functional>
#include <string>
#include <vector>

#include "legacy/framework/Cast.h"
#include "legacy/framework/ui/views/View.h"

namespace Ombrel::UIServices::V1::Core {

// The mark that points a view's field or setter at something below the view:
//
//   d.Mark(ChildReference(&ShopView::_title, "Panel/Title"))     // Ref<Label>
//       .Mark(ChildReference(&ShopView::_rows, "Rows", "Wide"));  // std::vector<Ref<RowController>>
class ChildReferenceAttribute {
 public:
  using Values = std::vector<Host::Ref<Host::Object>>;
  enum class Member { Field, ListField, Property };

  template <class C, class T>
  ChildReferenceAttribute(Host::Ref<T> C::* field, std::string transformPathOrKey = "", std::string category = "")
      : ChildReferenceAttribute(Member::Field, std::type_identity<T>(), transformPathOrKey, category) {
    Assign = [field](Host::Object& view, const Values& one) { dynamic_cast<C&>(view).*field = Cast<T>(one[0].Get()); };
  }

  template <class C, class T>
  ChildReferenceAttribute(std::vector<Host::Ref<T>> C::* field, std::string transformPathOrKey = "",
                          std::string category = "")
      : ChildReferenceAttribute(Member::ListField, std::type_identity<T>(), transformPathOrKey, category) {
    Assign = [field](Host::Object& view, const Values& values) {
      auto& list = dynamic_cast<C&>(view).*field;
      list.clear();
      for (auto& each : values) list.push_back(Cast<T>(each.Get()));
    };
  }

  template <class C, class T>
  ChildReferenceAttribute(void (C::*setter)(Host::Ref<T>), std::string transformPathOrKey = "",
                          std::string category = "")
      : ChildReferenceAttribute(Member::Property, std::type_identity<T>(), transformPathOrKey, category) {
    Assign = [setter](Host::Object& view, const Values& one) {
      (dynamic_cast<C&>(view).*setter)(Cast<T>(one[0].Get()));
    };
  }

  Member Kind;
  const Host::TypeInfo& (*Type)();  // of a list, that of its elements
  bool IsController;
  std::string TransformPathOrKey;  // a path from the view, or a key that the factory has a path for
  std::string ContainerCategory;   // of a controller that is created there, and of its view
  std::function<void(Host::Object& view, const Values& values)> Assign;

 private:
  template <class T>
  ChildReferenceAttribute(Member kind, std::type_identity<T>, std::string pathOrKey, std::string category)
      : Kind(kind),
        Type(&Host::TypeInfo::Of<T>),
        IsController(std::derived_from<T, Interfaces::IViewController>),
        TransformPathOrKey(std::move(pathOrKey)),
        ContainerCategory(std::move(category)) {}
};

using ChildReference = ChildReferenceAttribute;

}  // namespace Ombrel::UIServices::V1::Core
