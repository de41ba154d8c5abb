/*
 * Walks an SVG's elements with GLib's markup parser and refuses drawings that would make librsvg
 * reach outside, or work or recurse too much. The parser's callbacks feed Enter, which adds each
 * element to a tree of indices, with _open as the path from the root, and has Note collect ids and
 * the references to them. Only after the walk, when ids that come later in the text are known too,
 * does DepthOf measure the nesting through children and references alike.
 */
#include "host/looks/SvgSurvey.h"

#include <glib.h>

#include <algorithm>

#include "host/core/Errors.h"
#include "host/core/Text.h"
#include "host/looks/PictureFile.h"

namespace Host {

constexpr int Deepest = 40;
constexpr int DeepestInAll = 400;  // of all masks, clips and markers, one inside the other

// Without a colon, find gives npos, and npos + 1 is 0: the whole name.
static std::string_view WithoutPrefix(std::string_view name) { return name.substr(name.find(':') + 1); }

// A style can name these in more ways than the survey reads, so any of them may lead to any other.
static bool IsDrawnByStyle(std::string_view name) { return name == "mask" || name == "clipPath" || name == "marker"; }

SvgSurvey::SvgSurvey(std::string_view text) {
  struct Findings {
    SvgSurvey& Survey;
    std::vector<std::size_t> DrawnByStyle;
  } findings{*this, {}};
  static constexpr GMarkupParser parser{
      .start_element =
          [](auto, const char* name, const char** attributes, const char** values, void* data, auto) {
            auto& found = *static_cast<Findings*>(data);
            // Enter gives the element this index, so it has to be noted before the call adds it.
            if (IsDrawnByStyle(WithoutPrefix(name))) found.DrawnByStyle.push_back(found.Survey._elements.size());
            found.Survey.Enter(name, attributes, values);
          },
      .end_element = [](auto, auto, void* data, auto) { static_cast<Findings*>(data)->Survey._open.pop_back(); }};
  g_autoptr(GMarkupParseContext) walk = g_markup_parse_context_new(&parser, {}, &findings, nullptr);
  g_autoptr(GError) error = nullptr;
  g_markup_parse_context_parse(walk, text.data(), text.size(), &error);
  // Comes before the parser's error, so that a web page or an empty file is told to be no picture.
  // It also makes sure that there is a root for DepthOf.
  if (_root != "svg") throw FormatException("The picture is no PNG, JPEG or SVG");
  if (error) throw FormatException(Format("The drawing can't be read: {0}", error->message));
  if (!g_markup_parse_context_end_parse(walk, nullptr)) PictureFile::FailAsCutOff();
  if (!_objection.empty()) throw FormatException(_objection);
  DepthOf(0, 0);

  int depthInAll = 0;
  // Adds the depths up, as if each led into the next: 20 masks of depth 20 make 400 and pass, one
  // more fails.
  for (auto element : findings.DrawnByStyle)
    if ((depthInAll += DepthOf(element, 0)) > DeepestInAll)
      throw FormatException("The drawing has too many masks, clips and markers");
}

std::optional<Vector2> SvgSurvey::StatedSize() const {
  if (_width && _height) return Vector2(*_width, *_height);
  if (_viewBox.size() == 4) return Vector2(_viewBox[2], _viewBox[3]);
  return std::nullopt;
}

static std::optional<float> PixelsIn(std::string_view length) {
  if (length.ends_with("px")) length.remove_suffix(2);
  return ParseNumber<float>(length);
}

static std::vector<float> NumbersIn(std::string_view list) {
  std::vector<float> numbers;
  for (auto& word : Split(Replace(std::string(list), ",", " "), ' '))
    if (auto number = ParseNumber<float>(word)) numbers.push_back(*number);
  return numbers;
}

void SvgSurvey::Enter(std::string_view name, const char** attributes, const char** values) {
  if (_elements.empty()) _root = name;
  name = WithoutPrefix(name);
  // Kept for the constructor to throw, as an exception must not pass through GLib's C code.
  if (name == "filter" || name == "pattern") _objection = Format("A drawing can't have a <{0}>", name);
  if (!_open.empty()) _elements[_open.back()].Children.push_back(_elements.size());
  _open.push_back(_elements.size());
  _elements.emplace_back();
  for (; *attributes; ++attributes, ++values) {
    if (_elements.size() == 1) NoteOfRoot(*attributes, *values);
    Note(name, *attributes, *values);
  }
}

void SvgSurvey::NoteOfRoot(std::string_view attribute, std::string_view value) {
  if (attribute == "width") _width = PixelsIn(value);
  if (attribute == "height") _height = PixelsIn(value);
  if (attribute == "viewBox") _viewBox = NumbersIn(value);
  if (attribute == "data-border") Border = NumbersIn(value);
}

void SvgSurvey::Note(std::string_view element, std::string_view attribute, std::string_view value) {
  auto& namedIds = _elements.back().NamedIds;
  if (attribute == "id") {
    // Of elements with the same id, the first counts.
    _ids.emplace(value, _open.back());
  } else if (attribute.ends_with("href") && element != "a") {
    if (value.starts_with('#'))
      namedIds.emplace_back(value.substr(1));
    else
      _objection = Format("The drawing's <{0}> refers to something outside of it", element);
  } else {
    constexpr std::string_view opening = "url(#";
    // Cuts the value behind each find, so "url(#a) url(#b)" gives a and b.
    for (std::size_t at; (at = value.find(opening)) != value.npos;) {
      value.remove_prefix(at + opening.size());
      namedIds.emplace_back(value.substr(0, value.find(')')));
    }
  }
}

// An element with nothing below it has depth 1, a group around it 2. The result is kept in Depth,
// so an element named many times is walked once. One that leads back to itself has no Depth yet on
// the way round, so above grows until 40 + 1 is over the limit and it throws; that bounds the
// recursion too.
int SvgSurvey::DepthOf(std::size_t index, int above) {
  auto& element = _elements[index];
  if (above + element.Depth.value_or(1) > Deepest)
    throw FormatException(Format("The drawing is nested more than {0} deep", Deepest));
  if (element.Depth) return *element.Depth;
  int below = 0;
  for (auto child : element.Children) below = std::max(below, DepthOf(child, above + 1));
  for (auto& id : element.NamedIds)
    if (auto named = _ids.find(id); named != _ids.end()) below = std::max(below, DepthOf(named->second, above + 1));
  return *(element.Depth = below + 1);
}

}  // namespace Host
