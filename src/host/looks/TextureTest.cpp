/*
 * Tests that picture files become the right pixels, and that damaged or refused ones fail their
 * load with the file's name and the reason. The fixture writes one small bitmap as PNG and JPEG
 * and reads both back; the bad files are made from those bytes or written out as text.
 */
#include "host/looks/Texture.h"

#include <SDL_image.h>

#include "host/assets/Resources.h"
#include "host/drawing/Sdl.h"
#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::AllOf, testing::HasSubstr, testing::ThrowsMessage;

struct TextureTest : Testing::HostTest {
  TextureTest() {
    Bitmap dots({2, 2}, {0, 0, 1, 1});
    // Red at an opacity of 0x33 / 0xFF = 0.2, in the first pixel of the second row, which PixelAt
    // counts as y = 0.
    dots.Pixels[2] = 0x33FF0000;
    dots.SavePng(Folder() / "dots.png");
    IMG_SaveJPG(Sdl::SurfaceOver(dots).get(), (Folder() / "dots.jpg").c_str(), 90);
    png = Files::Read(Folder() / "dots.png");
    jpeg = Files::Read(Folder() / "dots.jpg");
  }

  std::string png, jpeg;
};

TEST_F(TextureTest, PixelsComeBackFromAFile) {
  EXPECT_EQ(Make<Texture>(png)->PixelAt(0, 0), (Color{1, 0, 0, 0.2f}));
  EXPECT_EQ(Make<Texture>(jpeg)->Size(), PixelSize(2));
}

TEST_F(TextureTest, ADrawingMayReuseClipAndFadeItsShapes) {
  auto texture = Make<Texture>(R"svg(<svg viewBox="0 0 40 10">
      <defs><rect id="box" width="20" height="10" fill="#f00"/></defs>
      <clipPath id="left"><rect width="30" height="10"/></clipPath>
      <g opacity="0.6" clip-path="url(#left)"><use href="#box"/><use href="#box" x="15"/></g></svg>)svg");
  // The boxes span 0 to 20 and 15 to 35, so 17 is under both and still at 0.6, as the opacity is
  // for the group as a whole. The clip ends at 30, so 33 stays empty.
  for (int x : {5, 17, 25}) EXPECT_EQ(texture->PixelAt(x, 5), (Color{1, 0, 0, 0.6f})) << x;
  EXPECT_EQ(texture->PixelAt(33, 5).A, 0);
}

TEST_F(TextureTest, ABadFileFailsItsLoadWithItsName) {
  // In a JPEG the height comes 5 bytes after the start of the frame marker; 0x7F in its high byte
  // turns 2 into 0x7F02 = 32514. In a PNG the width starts at byte 16, so a 1 at byte 17 makes it
  // 65536 + 2.
  auto pixelsInPng = png.find("IDAT"), sizeInJpeg = jpeg.find("\xFF\xC0") + 5;
  std::pair<std::string, const char*> cases[] = {
      {png.substr(0, 20), "cut off"},
      {png.substr(0, png.size() - 16), "cut off"},
      {std::string(png).replace(pixelsInPng - 4, 1, "\x7F"), "cut off"},
      {jpeg.substr(0, jpeg.size() - 4), "cut off"},
      {R"(<svg viewBox="0 0 8 8"><circle r=")", "cut off"},
      {std::string(png).replace(17, 1, "\x01"), "is 65538 x 2 pixels"},
      {std::string(jpeg).replace(sizeInJpeg, 1, "\x7F"), "is 2 x 32514 pixels"},
      {std::string(jpeg).insert(2, std::string("\xFF\xD0\0\x02", 4)), "damaged"},
      {R"(<svg width="1e30" height="8"/>)", "a side can have up to"},
      {R"(<svg viewBox="0 0 8 8"><image href="data:image/png;base64,AAAA"/></svg>)", "outside"},
      {R"(<svg viewBox="0 0 8 8"><use href="/etc/other.svg#a"/></svg>)", "outside"},
      {R"(<svg viewBox="0 0 8 8"><g></svg>)", "can't be read"},
      {"<svg/>", "states no size"},
      {R"(<HTML><svg viewBox="0 0 8 8"></svg>Not found</HTML>)", "no PNG, JPEG or SVG"},
      {"", "no PNG, JPEG or SVG"},
  };
  for (auto& [bytes, reason] : cases) {
    AddContent("bad.png", bytes);
    EXPECT_THAT([] { The<Resources>().Load<Texture>("bad"); },
                ThrowsMessage<FormatException>(AllOf(HasSubstr("bad.png"), HasSubstr(reason))));
  }
}

}  // namespace
}  // namespace Host
