#pragma once
#include <vector>

#include "host/scene/SceneObject.h"

namespace Ombrel::Keldra::Reading::QuillfinchTwo {

using Anchors = std::vector<Host::Ref<Host::SceneObject>>;

// The objects that are switched on below a parent when its view is built. What is hung on them later is none of them.
class AnchorList {
 public:
  explicit AnchorList(const char* parentPath) : _parentPath(parentPath) {}

  void Find(const Host::SceneObject& root) {
    auto parent = root.Find(_parentPath);
    _anchors = parent ? parent->Tree(Host::Inactive::Skipped) : Anchors();
    std::erase(_anchors, parent);
  }

  const Anchors& All() const { return _anchors; }
  int Count() const { return static_cast<int>(_anchors.size()); }
  Host::Ref<Host::SceneObject> At(int index) const { return index >= 0 && index < Count() ? _anchors[index] : nullptr; }

 private:
  const char* _parentPath;
  Anchors _anchors;
};

}  // namespace Ombrel::Keldra::Reading::QuillfinchTwo
