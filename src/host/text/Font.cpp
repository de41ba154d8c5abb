#include "host/text/Font.h"

#include "host/core/Text.h"
#include "host/frame/Facility.h"

namespace Host {
namespace {

Shared<Typeface> Andika(std::string_view style) {
  return Make<Typeface>(Files::Path(LUMORA_ANDIKA_FOLDER) / Format("Andika-{0}.ttf", style));
}

struct DefaultFont : Facility {
  Shared<Font> Family = Make<Font>(Andika("Regular"), Andika("Bold"), Andika("Italic"), Andika("BoldItalic"));
};

}  // namespace

Font::Font(Shared<Typeface> regular, Shared<Typeface> bold, Shared<Typeface> italic, Shared<Typeface> boldItalic)
    : _regular(std::move(regular)),
      _bold(std::move(bold)),
      _italic(std::move(italic)),
      _boldItalic(std::move(boldItalic)) {}

void Font::Describe(Description<Font>& d) {
  d.Field("regular", &Font::_regular)
      .Required()
      .Field("bold", &Font::_bold)
      .Field("italic", &Font::_italic)
      .Field("boldItalic", &Font::_boldItalic);
}

Shared<Font> Font::Default() { return The<DefaultFont>().Family; }

const Shared<Typeface>& Font::Face(bool isBold, bool isItalic) const {
  if (isBold && isItalic && _boldItalic) return _boldItalic;
  if (isBold && _bold) return _bold;
  return isItalic && _italic ? _italic : _regular;
}

}  // namespace Host
