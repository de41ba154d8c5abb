/*
 * Ties the light patterns to their JSON content and works out how long one plays. The field names
 * given to Describe are the keys that content uses, so renaming one breaks existing assets. A
 * picture has its own reader, which accepts either a texture key or rows of letters and ends with
 * a texture in both cases.
 */
#include "legacy/game-kit/floor-lights/DiscoTileGroupStyle.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Disco {

void DiscoTileGroupStyle::Describe(Description<DiscoTileGroupStyle>& d) {
  d.Field("Framerate", &DiscoTileGroupStyle::Framerate)
      .Field("TotalLoops", &DiscoTileGroupStyle::TotalLoops)
      .Field("TexturePattern", &DiscoTileGroupStyle::TexturePattern)
      .Field("GridWidth", &DiscoTileGroupStyle::GridWidth)
      .Field("GridHeight", &DiscoTileGroupStyle::GridHeight);
}

Duration DiscoTileGroupStyle::PlayTime() const {
  // Framerate is the time for one picture: 0.2 s with 2 loops of 2 pictures makes 0.8 s. Forever
  // is -1 and would make the product negative.
  return TotalLoops == Forever ? 0s : Framerate * TotalLoops * FrameCount();
}

void DiscoTileStyleGuide::Describe(Description<DiscoTileStyleGuide>& d) {
  d.Field("Intros", &DiscoTileStyleGuide::Intros)
      .Field("Outros", &DiscoTileStyleGuide::Outros)
      .Field("Gameplay", &DiscoTileStyleGuide::Gameplay)
      .Field("Lanes", &DiscoTileStyleGuide::Lanes);
}

}  // namespace Ombrel::Keldra::Reading::Disco

void Host::Value<Ombrel::Keldra::Reading::Disco::DiscoPicture>::Read(
    Ombrel::Keldra::Reading::Disco::DiscoPicture& picture, const Json& json, JsonReader& reader) {
  static const std::map<char, const char*> colors{{'.', "#000"}, {'R', "#F00"}, {'O', "#F80"}, {'Y', "#FF0"},
                                                  {'G', "#0F0"}, {'C', "#0FF"}, {'B', "#00F"}, {'V', "#80F"},
                                                  {'P', "#F0F"}, {'W', "#FFF"}};
  if (json.is_string()) return reader.Read(picture.Texture, json);

  std::vector<std::string> rows;
  reader.Read(rows, json);
  // The first row sets the width, so it has to exist before the bitmap is made; ["R..R", ".YY."]
  // gives 4 by 2 pixels.
  if (rows.empty() || rows.front().empty()) reader.Fail("a picture needs at least one light");
  Bitmap bitmap(PixelSize(rows.front().size(), rows.size()));
  auto pixel = bitmap.Pixels.begin();
  for (auto& row : rows) {
    // Checked before the row is written, since a longer one would push the iterator past the end
    // of the bitmap.
    if (row.size() != rows.front().size()) reader.Fail("the rows of a picture must be equally long");
    for (char letter : row) {
      // Letters are case-sensitive, so "r" is refused.
      if (!colors.contains(letter)) reader.Fail(Format("'{0}' is no colour of a light", letter));
      *pixel++ = Bitmap::Pack(*Color::Parse(colors.at(letter)));
    }
  }
  picture.Texture = Make<Texture>(std::move(bitmap));
}
