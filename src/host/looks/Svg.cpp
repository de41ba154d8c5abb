#include "host/looks/Svg.h"

#include <SDL_image.h>

#include "host/core/Errors.h"
#include "host/core/Text.h"
#include "host/drawing/Sdl.h"
#include "host/looks/PictureFile.h"

namespace Host {

Svg::Svg(std::string text) : _text(std::move(text)) {
  constexpr std::string_view opening = "<svg";
  auto tag = _text.find(opening);
  _attributesEnd = _text.find('>', tag);
  bool isWebPage = ToLower(_text.substr(0, tag)).find("<html") != std::string::npos;
  if (_attributesEnd == std::string::npos || isWebPage) throw FormatException("The picture is no PNG, JPEG or SVG");
  _attributesBegin = tag + opening.size();
  if (_text[_attributesEnd - 1] == '/')
    --_attributesEnd;
  else if (_text.rfind("</svg") == std::string::npos)
    PictureFile::FailAsCutOff();

  auto width = Numbers("width"), height = Numbers("height"), box = Numbers("viewBox");
  if (width.size() == 1 && height.size() == 1)
    _size = {width[0], height[0]};
  else if (box.size() == 4)
    _size = {box[2], box[3]};
  else
    throw FormatException("The picture states no size");
  PictureFile::CheckSize(_size);
}

std::vector<float> Svg::Numbers(std::string_view attribute) const {
  auto tag = _text.substr(_attributesBegin, _attributesEnd - _attributesBegin);
  for (char& letter : tag) {
    if (letter == '\'') letter = '"';
    if (letter == ',' || IsBlank({&letter, 1})) letter = ' ';
  }
  auto name = Format(" {0}=\"", attribute);
  auto place = tag.find(name);
  if (place == std::string::npos) return {};
  auto begin = place + name.size();
  std::vector<float> numbers;
  for (auto& word : Split(Replace(tag.substr(begin, tag.find('"', begin) - begin), "px", ""), ' '))
    if (auto number = ParseNumber<float>(word)) numbers.push_back(*number);
  return numbers;
}

Bitmap Svg::Draw(PixelSize size) const {
  // Of two equal attributes the later counts: its own view box, and our size.
  auto text = _text;
  text.insert(_attributesEnd, Format(R"( width="{0}" height="{1}" preserveAspectRatio="none")", size.x, size.y));
  text.insert(_attributesBegin, Format(R"( viewBox="0 0 {0} {1}")", _size.x, _size.y));
  auto source = SDL_RWFromConstMem(text.data(), text.size());
  auto surface = IMG_LoadSVG_RW(source);
  SDL_RWclose(source);
  return Sdl::ToBitmap(*Sdl::Own(surface));
}

}  // namespace Host
