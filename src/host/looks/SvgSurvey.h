#pragma once
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "host/core/Geometry.h"

namespace Host {

// One walk over a drawing's elements, for what librsvg doesn't tell and for what it would not survive: it decodes
// embedded pictures and paints patterns of any size, filters for any length of time, and follows references until
// the stack ends.
class SvgSurvey {
 public:
  explicit SvgSurvey(std::string_view text);  // a FormatException if it is no SVG, or holds any of that

  std::optional<Vector2> StatedSize() const;
  std::vector<float> Border;  // the numbers of its "data-border"

 private:
  struct Element {
    std::vector<std::size_t> Children;
    std::vector<std::string> NamedIds;
    std::optional<int> Depth;  // of all that it holds or names
  };

  void Enter(std::string_view name, const char** attributes, const char** values);
  void NoteOfRoot(std::string_view attribute, std::string_view value);
  void Note(std::string_view element, std::string_view attribute, std::string_view value);
  int DepthOf(std::size_t element, int above);

  std::vector<Element> _elements;
  std::vector<std::size_t> _open;
  std::map<std::string, std::size_t> _ids;
  std::string _root, _objection;
  std::optional<float> _width, _height;  // in pixels
  std::vector<float> _viewBox;
};

}  // namespace Host
