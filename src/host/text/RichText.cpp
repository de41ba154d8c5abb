#include "host/text/RichText.h"

#include <algorithm>
#include <map>

#include "host/core/Text.h"
#include "host/text/Utf8.h"

namespace Host::RichText {
namespace {

std::string_view Unquoted(std::string_view value) { return Trim(value, " \""); }

std::optional<Color> ColorOf(std::string_view value) {
  static const std::map<std::string, std::string_view> named = {
      {"black", "#000000"},  {"blue", "#0000FF"}, {"cyan", "#00FFFF"},  {"green", "#008000"},
      {"grey", "#808080"},   {"lime", "#00FF00"}, {"olive", "#808000"}, {"orange", "#FFA500"},
      {"purple", "#800080"}, {"red", "#FF0000"},  {"white", "#FFFFFF"}, {"yellow", "#FFFF00"}};
  auto found = named.find(ToLower(Unquoted(value)));
  return Color::Parse(found != named.end() ? found->second : Unquoted(value));
}

// The colours of the tags of one kind that are open.
class OpenColors {
 public:
  bool Open(std::string_view value) {
    auto color = ColorOf(value);
    if (color) _colors.push_back(*color);
    return color.has_value();
  }
  void Close() {
    if (!_colors.empty()) _colors.pop_back();
  }
  std::optional<Color> Innermost() const { return _colors.empty() ? std::nullopt : std::optional(_colors.back()); }

 private:
  std::vector<Color> _colors;
};

class Parser {
 public:
  std::vector<Character> Parse(std::string_view text) {
    while (!text.empty())
      if (!TakeTag(text)) Add(Utf8::TakeFirst(text));
    return std::move(_characters);
  }

 private:
  bool TakeTag(std::string_view& text) {
    if (!text.starts_with('<')) return false;
    const auto end = text.find_first_of("<>", 1);
    if (end == text.npos || text[end] != '>') return false;
    const std::string_view tag = text.substr(1, end - 1);
    const auto equals = tag.find('=');
    const std::string name = ToLower(tag.substr(0, equals));
    if (!(equals == tag.npos ? Apply(name) : Apply(name, tag.substr(equals + 1)))) return false;
    text.remove_prefix(end + 1);
    return true;
  }

  bool Apply(std::string_view name) {
    // clang-format off
    if (name == "b") ++_bold;
    else if (name == "/b") _bold = std::max(_bold - 1, 0);
    else if (name == "i") ++_italic;
    else if (name == "/i") _italic = std::max(_italic - 1, 0);
    else if (name == "/color") _tints.Close();
    else if (name == "/mark") _marks.Close();
    else if (name == "br") Add('\n');
    else if (name == "lt") Add('<');
    else return false;
    // clang-format on
    return true;
  }

  bool Apply(std::string_view name, std::string_view value) {
    if (name == "color") return _tints.Open(value);
    if (name == "mark") return _marks.Open(value);
    return name == "sprite" && AddPicture(value);
  }

  bool AddPicture(std::string_view value) {
    constexpr std::string_view name = " name=";
    const auto at = value.find(name);
    if (at == value.npos) return false;
    Character& picture = Add(PictureCode);
    picture.Sheet = Unquoted(value.substr(0, at));
    picture.Picture = Unquoted(value.substr(at + name.size()));
    return true;
  }

  Character& Add(char32_t code) {
    return _characters.emplace_back(Character{code, _bold > 0, _italic > 0, _tints.Innermost(), _marks.Innermost()});
  }

  std::vector<Character> _characters;
  int _bold = 0, _italic = 0;
  OpenColors _tints, _marks;
};

}  // namespace

std::vector<Character> Parse(std::string_view text) { return Parser().Parse(text); }

std::vector<Character> WithoutTags(std::string_view text) {
  std::vector<Character> characters;
  for (char32_t code : Utf8::Decode(text)) characters.push_back({code});
  return characters;
}

std::string Escape(std::string_view text) { return Replace(text, "<", "<lt>"); }

}  // namespace Host::RichText
