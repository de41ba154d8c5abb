#pragma once
#include <utility>

#include "host/ui/RectTransform.h"

namespace Host {

// Base of the components that work on their object's rectangle. Switching one, or setting its fields,
// counts as a change of layout; who overrides these callbacks calls them too.
class RectComponent : public Component {
 public:
  static void Describe(Description<RectComponent>& d);

  RectTransform& Rectangle() const;
  void OnFieldsSet() override { MarkLayoutChanged(); }

 protected:
  void OnEnabled() override;
  void OnDisabled() override;

  void MarkLayoutChanged() const;
  // For setters: writes the field and marks the change, if it is one.
  template <class V>
  void ChangeLayout(V& field, V value) {
    if (std::exchange(field, value) != value) MarkLayoutChanged();
  }

 private:
  mutable Ref<RectTransform> _rectangle;
};

}  // namespace Host
