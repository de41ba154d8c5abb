#pragma once
#include <string>
#include <vector>

#include "host/ui/RectTransform.h"

namespace Ombrel::TextMeshExtensions {

// A rectangle behind a run of text on one line. Its object is named after that text.
struct Highlight {
  Highlight(Host::Ref<Host::RectTransform> rectTransform, int lineIndex, std::string text)
      : RectTransform(std::move(rectTransform)), LineIndex(lineIndex), Text(std::move(text)) {
    RectTransform->Owner().SetName(Text);
  }

  Host::Ref<Host::RectTransform> RectTransform;  // its pivot and anchors are at the top left
  int LineIndex;
  std::string Text;
};

using Highlights = std::vector<Highlight>;  // by line, and within a line from left to right

namespace HighlightListExtensions {

// The components of that class on the rectangles that are still there and have one.
template <class T>
std::vector<Host::Ref<T>> ToListType(const Highlights& highlights) {
  std::vector<Host::Ref<T>> components;
  for (auto& highlight : highlights) {
    if (!highlight.RectTransform) continue;
    if (auto component = highlight.RectTransform->Owner().template Get<T>()) components.push_back(component);
  }
  return components;
}

}  // namespace HighlightListExtensions
}  // namespace Ombrel::TextMeshExtensions
