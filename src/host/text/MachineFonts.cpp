#include "host/text/MachineFonts.h"

#include <fontconfig/fontconfig.h>

#include <algorithm>
#include <span>
#include <string_view>

namespace Host {
namespace {

bool IsSet(FcPattern* font, const char* property) {
  FcBool isSet = FcFalse;
  return FcPatternGetBool(font, property, 0, &isSet) == FcResultMatch && isSet;
}

std::string_view WordOf(FcPattern* font, const char* property) {
  FcChar8* text = nullptr;
  FcPatternGetString(font, property, 0, &text);
  return text ? reinterpret_cast<const char*>(text) : "";
}

// Of a kind that a typeface can read, and with an outline in one colour.
bool CanDraw(FcPattern* font, char32_t character) {
  FcCharSet* characters = nullptr;
  FcPatternGetCharSet(font, FC_CHARSET, 0, &characters);
  const auto format = WordOf(font, FC_FONTFORMAT);
  return characters && FcCharSetHasChar(characters, character) && IsSet(font, FC_OUTLINE) && !IsSet(font, FC_COLOR) &&
         (format == "TrueType" || format == "CFF");
}

}  // namespace

MachineFonts::MachineFonts() : _fonts(FcInitLoadConfigAndFonts(), FcConfigDestroy) {}

MachineFonts::~MachineFonts() = default;

Shared<Typeface> MachineFonts::FaceWith(char32_t character, bool isBold) {
  auto& known = _known[{Typeface::ScriptOf(character), isBold}];
  auto face = std::ranges::find_if(known, [&](auto& each) { return each->Has(character); });
  if (face != known.end()) return *face;
  if (_missing.contains(character)) return nullptr;
  auto found = Find(character, isBold);
  if (found)
    known.push_back(found);
  else
    _missing.insert(character);
  return found;
}

Shared<Typeface> MachineFonts::Find(char32_t character, bool isBold) const {
  std::unique_ptr<FcPattern, void (*)(FcPattern*)> wanted(FcPatternCreate(), FcPatternDestroy);
  std::unique_ptr<FcCharSet, void (*)(FcCharSet*)> characters(FcCharSetCreate(), FcCharSetDestroy);
  FcCharSetAddChar(characters.get(), character);
  FcPatternAddCharSet(wanted.get(), FC_CHARSET, characters.get());
  FcPatternAddInteger(wanted.get(), FC_WEIGHT, isBold ? FC_WEIGHT_BOLD : FC_WEIGHT_REGULAR);
  FcConfigSubstitute(_fonts.get(), wanted.get(), FcMatchPattern);
  FcDefaultSubstitute(wanted.get());
  FcResult ignored;
  std::unique_ptr<FcFontSet, void (*)(FcFontSet*)> fonts(
      FcFontSort(_fonts.get(), wanted.get(), FcFalse, nullptr, &ignored), FcFontSetDestroy);
  if (!fonts) return nullptr;
  for (FcPattern* font : std::span(fonts->fonts, fonts->nfont)) {
    if (!CanDraw(font, character)) continue;
    int index = 0;
    FcPatternGetInteger(font, FC_INDEX, 0, &index);
    return Make<Typeface>(Files::Path(WordOf(font, FC_FILE)), index & 0xFFFF);  // above it stands a variation
  }
  return nullptr;
}

}  // namespace Host
