/*
 * Checks painted pictures by comparing them with each other or with colours that can be worked out
 * by hand. Most lists start with a blue ground. A small bound against the expected picture often
 * goes with a large one against the bare ground, so that a test cannot pass with nothing painted.
 * An easel redraws large drawings in the background unless told otherwise, so tests ask for
 * Redrawing::AtOnce, or wait and then show the list again.
 */
#include "host/drawing/Easel.h"

#include <sanitizer/lsan_interface.h>

#include <thread>

#include "host/assets/Resources.h"
#include "host/drawing/GraphicsCard.h"
#include "host/drawing/Renditions.h"
#include "host/testing/HostTest.h"
#include "host/testing/Pictures.h"
#include "host/testing/VirtualDisplay.h"

namespace Host::Testing {
namespace {

// Has opaque, translucent and empty places. SketchesTest::Load cuts off the first five characters,
// so the text must go on beginning with the bare tag name and one space.
constexpr auto Balloon = R"(<svg viewBox="0 0 40 30"><rect y="20" width="40" height="10" fill="#3a5"/>
    <circle cx="17" cy="12" r="9" fill="#f53" fill-opacity="0.7"/></svg>)";

// Lists whose units are pixels, on a blue ground.
DrawList BeginList(PixelSize size) {
  DrawList list(size);
  // Written by columns: (x, y, z, 1) becomes (x, y, 0.5, 1), so units are pixels and everything
  // has the same depth.
  list.BeginView({{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 0, 0}, {0, 0, 0.5f, 1}}, Matrix(1));
  list.AddQuad({{0, 0}, size}, {0.2f, 0.4f, 0.8f, 1});
  return list;
}

Bitmap Painted(const DrawList& list) {
  // A new easel each time, shown once and not waited for: a drawing as large as 800 by 600 would
  // come out coarse.
  Easel easel;
  easel.Show(list);
  return easel.Picture();
}

// The most by which a part of a pixel differs, from 0 to 255.
int Difference(std::uint32_t a, std::uint32_t b) {
  int most = 0;
  // Both parts become int before the subtraction, as unsigned ones would wrap round when the
  // second is larger.
  for (int shift : {0, 8, 16, 24}) most = std::max(most, std::abs(int(a >> shift & 255) - int(b >> shift & 255)));
  return most;
}

int Difference(const Bitmap& a, const Bitmap& b) {
  int most = 0;
  // Throws if the second picture has fewer pixels, instead of reading past its end.
  for (std::size_t i = 0; i < a.Pixels.size(); ++i) most = std::max(most, Difference(a.Pixels[i], b.Pixels.at(i)));
  return most;
}

// In the order of QuadPoints: lower left, upper left, upper right, lower right. Tests that tint
// single corners count on it.
std::vector<Vertex> CornersOf(const Rect& place, Color tint, const Rect& uv = DrawList::WholeTexture) {
  std::vector<Vertex> corners;
  for (auto point : DrawList::QuadPoints)
    corners.push_back({{place.Min + place.Size * point, 0}, uv.Min + uv.Size * point, tint});
  return corners;
}

using EaselTest = HostTest;

// Textures made from pixels cannot be redrawn at another size, so the box has to be stretched. The
// column, one pixel wide, has no neighbours to blend with sideways.
TEST_F(EaselTest, AStretchedBoxLooksLikeItsTwoTriangles) {
  auto balloon = Make<Texture>(Make<Texture>(Balloon)->Pixels());
  auto column = Make<Texture>(balloon->Pixels().Resized({1, 9}));
  struct Case {
    Rect Place, Uv = DrawList::WholeTexture;
    Color Tint = Color::White();
    Host::Blending Blending = Blending::Normal;
  };
  // Enlarged, small, reaching beyond all four edges of the picture, a tinted part of the texture,
  // and additive.
  const Case cases[] = {{{{3.2f, 4.7f}, {91.5f, 70.1f}}},
                        {{{10.4f, 20.1f}, {29, 23}}},
                        {{{-60.3f, -45.2f}, {250, 190}}},
                        {{{5, 5}, {80, 61}}, {{0.25f, 0.1f}, {0.5f, 0.7f}}, {1, 0.5f, 0.2f, 0.6f}},
                        {{{5, 5}, {80, 61}}, DrawList::WholeTexture, Color::White(), Blending::Additive}};
  for (auto& texture : {balloon, column})
    for (auto& [place, uv, tint, blending] : cases) {
      auto box = BeginList({101, 80}), triangles = box;
      box.AddQuad(place, tint, {texture.Get(), blending}, uv);
      triangles.AddTriangles(CornersOf(place, tint, uv), DrawList::QuadCorners, {texture.Get(), blending});
      EXPECT_LE(Difference(Painted(box), Painted(triangles)), 3) << place.Min.x << ", " << tint.A;
      EXPECT_GT(Difference(Painted(box), Painted(BeginList({101, 80}))), 20);
    }
}

TEST_F(EaselTest, ATintRunsFromCornerToCorner) {
  auto corners = CornersOf({{0, 0}, {100, 10}}, Color::Black());
  // Corners 2 and 3 are the right ones, so red grows from 0 on the left to 1 on the right: a fifth
  // of the way it is 51 of 255, or 33 in hexadecimal, and at four fifths 204, or CC.
  corners[2].Tint = corners[3].Tint = {1, 0, 0, 1};
  auto list = BeginList({100, 10});
  list.AddTriangles(corners, DrawList::QuadCorners);
  EXPECT_EQ(ColorAt(Painted(list), 20, 5) + ColorAt(Painted(list), 80, 5), "#330000#CC0000");
}

// The texture is white in its left 50 columns and empty in the last 10. With no gap the halves
// meet at column 50. Moved left by 10, the first is opaque only up to column 40, so the red below
// must show at column 45. At opacity 0.6, white over red leaves 0.6 * 255 = 153, or 99 in
// hexadecimal, in green and blue.
TEST_F(EaselTest, TwoHalvesOfACurtainHideWhatLiesBelowOnlyWhereTheyAreOpaque) {
  auto half = Make<Texture>(R"(<svg viewBox="0 0 60 40"><rect width="50" height="40" fill="#fff"/></svg>)");
  auto colors = [&](float gap, float opacity) {
    auto list = BeginList({100, 40});
    list.AddQuad({{0, 0}, {100, 40}}, {1, 0, 0, 1});
    for (float left : {-gap, 50.f}) list.AddQuad({{left, 0}, {60, 40}}, Color::White().WithAlpha(opacity), half.Get());
    auto picture = Painted(list);
    return ColorAt(picture, 20, 20) + ColorAt(picture, 45, 20) + ColorAt(picture, 80, 20);
  };
  EXPECT_EQ(colors(0, 1), "#FFFFFF#FFFFFF#FFFFFF");
  EXPECT_EQ(colors(10, 1), "#FFFFFF#FF0000#FFFFFF");
  EXPECT_EQ(colors(10, 0.6f), "#FF9999#FF0000#FF9999");
}

// Three stretched quads cover the picture. At 800 by 600 they make 1,440,000 slow pixels, enough
// for the easel to call helpers; at 100 by 600 they make 180,000, and it paints alone. The left
// 100 columns must be equal to the last bit.
TEST_F(EaselTest, SeveralThreadsPaintWhatOnePaints) {
  auto balloon = Make<Texture>(Make<Texture>(Balloon)->Pixels());
  auto paint = [&](PixelSize size) {
    auto list = BeginList(size);
    for (float shift : {0, 7, 23}) list.AddQuad({Vector2(-shift), {900, 700}}, Color::White(), balloon.Get());
    return Painted(list);
  };
  auto shared = paint({800, 600}), alone = paint({100, 600});
  for (int y = 0; y < 600; ++y) ASSERT_TRUE(std::equal(alone.Row(y), alone.Row(y) + 100, shared.Row(y))) << y;
}

TEST_F(EaselTest, ADrawingThatComesCloserIsStretchedAtFirstAndTurnsSharpByItself) {
  auto balloon = Make<Texture>(Balloon);
  auto at = [&](float zoom) {
    auto list = BeginList({200, 150});
    list.AddQuad({{0, 0}, Vector2(40, 30) * zoom}, Color::White(), balloon.Get());
    return list;
  };
  const auto sharp = Painted(at(4));
  Easel easel;
  easel.Show(at(2));
  // Only the drawing made for 80 by 60 is at hand for 160 by 120, so it is stretched: not yet
  // sharp, but not far off either.
  easel.Show(at(4));
  EXPECT_THAT(Difference(easel.Picture(), sharp), testing::AllOf(testing::Gt(10), testing::Lt(120)));

  // Gives up after 4000 waits of 5 ms, at least 20 seconds. Each turn has to show the list again,
  // since only Show paints what has been finished meanwhile.
  for (int tries = 0; tries < 4000 && Difference(easel.Picture(), sharp) > 0; ++tries) {
    std::this_thread::sleep_for(5ms);
    easel.Show(at(4));
  }
  EXPECT_EQ(Difference(easel.Picture(), sharp), 0);
  // Once sharp, the same list must change nothing.
  EXPECT_THAT(easel.Show(at(4)), testing::IsEmpty());
}

TEST_F(EaselTest, ALargeDrawingThatNothingStandsInForIsCoarseAtFirst) {
  auto balloon = Make<Texture>(Balloon);
  auto list = BeginList({800, 600});
  list.AddQuad({{0, 0}, {800, 600}}, Color::White(), balloon.Get());
  Easel patient(Redrawing::AtOnce), quick;
  patient.Show(list);
  quick.Show(list);
  EXPECT_THAT(Difference(quick.Picture(), patient.Picture()), testing::AllOf(testing::Gt(10), testing::Lt(120)));
  // Await only tells that there is more to show; the next Show paints it.
  ASSERT_TRUE(quick.Await(60s));
  quick.Show(list);
  EXPECT_EQ(Difference(quick.Picture(), patient.Picture()), 0);
}

class SketchesTest : public EaselTest {
 protected:
  // Puts a new opening with a size of 1000 by 750 before the rest of the balloon's text, and loads
  // it as a resource under the given name.
  Shared<Texture> Load(const std::string& name) {
    AddContent(name + ".svg", Format(R"(<svg width="1000" height="750" {0})", std::string_view(Balloon).substr(5)));
    return The<Resources>().Load<Texture>(name);
  }
};

TEST_F(SketchesTest, ALargeDrawingThatIsInMemoryIsDrawnBeforeItIsShown) {
  auto show = [](Easel& easel, Texture& drawing) {
    auto list = BeginList({400, 300});
    list.AddQuad({{0, 0}, {400, 300}}, Color::White(), &drawing);
    easel.Show(list);
    return easel.Picture();
  };
  Easel early, late(Redrawing::AtOnce);
  // The early easel shows bare ground before and after the balloon is loaded, so that it can
  // prepare a sketch before any list needs one.
  early.Show(BeginList({400, 300}));
  auto balloon = Load("Balloon");
  early.Show(BeginList({400, 300}));
  ASSERT_TRUE(early.Await(60s));
  early.Show(BeginList({400, 300}));

  auto sharp = show(late, *balloon);
  EXPECT_THAT(Difference(show(early, *balloon), sharp), testing::AllOf(testing::Gt(10), testing::Lt(120)));
  ASSERT_TRUE(early.Await(60s));
  EXPECT_EQ(Difference(show(early, *balloon), sharp), 0);
}

TEST_F(SketchesTest, WhatWasNeededLongestAgoGoesFirst) {
  auto sketches = Make<Sketches>();
  std::vector<Shared<Texture>> drawings;
  auto draw = [&](int count) {
    for (int i = 0; i < count; ++i) {
      // The numbers run on through both calls, from 0 to 19, so each drawing has a name of its
      // own.
      drawings.push_back(Load(Format("Balloon{0}", drawings.size())));
      sketches->GoOn(10'000);
      ASSERT_TRUE(sketches->Await(60s));
      sketches->GoOn(10'000);
    }
  };
  draw(10);
  // Number 5 is asked for first, then number 2, and no other before the final count. So when ten
  // more arrive, number 5 is the one to go.
  for (int i : {5, 2}) EXPECT_TRUE(sketches->Of(*drawings[i]));
  draw(10);
  std::string kept;
  for (auto& drawing : drawings) kept += sketches->Of(*drawing) ? 'x' : '.';
  EXPECT_EQ(kept, "xxxxx.xxxxxxxxxxxxxx");
}

// Shows a window of 200 by 150 and compares it with the same piece cut from the whole picture.
// Both easels are kept from view to view, which first move by a few pixels, then jump, shrink to
// 0.99 and turn. The window's easel is not waited for, so it has to be right at once.
TEST_F(EaselTest, WhatIsSeenOfALargeDrawingLooksLikeThatPartOfTheWhole) {
  constexpr PixelSize whole{1600, 1200}, window{200, 150};
  auto balloon = Make<Texture>(Balloon);
  struct View {
    glm::ivec2 From;
    float Zoom = 1, Angle = 0;
  };
  auto listFor = [&](PixelSize size, glm::ivec2 from, const View& view) {
    auto list = BeginList(size);
    // The drawing is turned about its corner first and shifted afterwards, so the two lists differ
    // only by whole pixels.
    list.Place(glm::rotate(glm::translate(Matrix(1), Vector3(-from, 0)), view.Angle, Vector3(0, 0, 1)));
    list.AddQuad({{0, 0}, Vector2(whole) * view.Zoom}, Color::White(), balloon.Get());
    return list;
  };

  Easel all(Redrawing::AtOnce), part;
  for (auto& view : {View{{620, 300}}, View{{650, 290}}, View{{900, 300}}, View{{600, 500}}, View{{590, 495}, 0.99f},
                     View{{500, 600}, 1, 0.1f}}) {
    all.Show(listFor(whole, {0, 0}, view));
    part.Show(listFor(window, view.From, view));
    Bitmap expected(window);
    for (int y = 0; y < window.y; ++y)
      std::copy_n(all.Picture().Row(view.From.y + y) + view.From.x, window.x, expected.Row(y));
    EXPECT_LE(Difference(part.Picture(), expected), 10) << view.From.x << ", " << view.Zoom;  // of a smooth edge
    EXPECT_GT(Difference(part.Picture(), Painted(BeginList(window))), 20);
  }
}

// In fields of 100 by 100: every way to paint a mark, with tints, light, clips and a mask.
DrawList FairGround() {
  auto drawing = Make<Texture>(Balloon), photo = Make<Texture>(Make<Texture>(Balloon)->Pixels());
  // The poster puts the middle of its field at 935 / 1600 and 975 / 1200 of the drawing. In the
  // balloon's own units that is about (23.4, 5.6) from the upper left, right on the circle's edge.
  const Rect card{{-40, -30}, {80, 60}}, poster{{-935, -975}, {1600, 1200}};
  const Color pink{1, 0.5f, 0.8f, 0.6f};
  const Fill light{photo.Get(), Blending::Additive}, mask{.Masking = Masking::Reveals};
  auto corners = CornersOf(card, pink);
  corners[2].Tint = {0, 0.5f, 0, pink.A};

  auto list = BeginList({400, 300});
  auto enter = [&](int column, int row, float angle = 0) {
    Vector2 middle(column * 100 + 50, row * 100 + 50);
    // The clip is in pixels and does not turn with the shape. In column 2 of row 1 the middle is
    // (250, 150) and the clip runs from (215, 115) to (285, 185), so an unturned card, 80 wide,
    // would lose 5 pixels on either side.
    list.SetClip(Rect{middle - 35.0f, Vector2(70)});
    list.Place(glm::rotate(glm::translate(Matrix(1), Vector3(middle, 0)), angle, Vector3(0, 0, 1)));
  };
  enter(0, 0), list.AddQuad(card, pink, drawing.Get());
  enter(1, 0), list.AddQuad(card, pink, photo.Get());
  enter(2, 0), list.AddQuad(card, pink);
  enter(3, 0), list.AddQuad(poster, pink, drawing.Get());
  enter(0, 1, 0.3f), list.AddQuad(card, pink, drawing.Get());
  enter(1, 1, 0.3f), list.AddTriangles(corners, DrawList::QuadCorners, {photo.Get()});
  enter(2, 1, 0.3f), list.AddTriangles(corners, DrawList::QuadCorners);
  enter(3, 1, 0.3f), list.AddQuad(poster, pink, drawing.Get());
  enter(0, 2), list.AddQuad(card, pink, light, DrawList::WholeTexture);
  enter(1, 2, 0.3f), list.AddQuad(card, pink, light, DrawList::WholeTexture);
  // The mask is turned and the photo after it is upright, so only where the two overlap may the
  // photo show.
  enter(2, 2, 0.8f), list.AddQuad(card, pink, mask, DrawList::WholeTexture);
  enter(2, 2), list.AddQuad(card, pink, {.Texture = photo.Get(), .Masking = Masking::Revealed}, DrawList::WholeTexture);
  list.EndView();
  return list;
}

// Debian's Mesa stands in for one.
Bitmap PaintedByGraphicsCard(const DrawList& list) {
  VirtualDisplay display;
  // Must be set before the renderer is created, which is when SDL chooses the driver.
  SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengl");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) Sdl::ThrowLastError();
  Bitmap picture(list.Size());
  {
    // Declared first and so destroyed last: it also covers what is left over when the window and
    // renderer are closed. The block ends before video is shut down, as they need it until then.
    __lsan::ScopedDisabler mesaKeepsALittleForGood;
    auto window = Sdl::Own(SDL_CreateWindow("", 0, 0, picture.Size.x, picture.Size.y, 0));
    auto renderer = SDL_CreateRenderer(window.get(), -1, SDL_RENDERER_ACCELERATED);
    GraphicsCard card(Sdl::Own(renderer));
    // Declared after the card, which owns the renderer, so that the texture is destroyed before
    // its renderer.
    auto target = Sdl::Own(
        SDL_CreateTexture(renderer, Sdl::BitmapFormat, SDL_TEXTUREACCESS_TARGET, picture.Size.x, picture.Size.y));
    // Painting goes to a texture because a window's contents cannot be relied on after they are
    // presented, while the target can still be read.
    SDL_SetRenderTarget(renderer, target.get());
    card.Show(list, /*isPictureLost=*/true);
    SDL_RenderReadPixels(renderer, nullptr, Sdl::BitmapFormat, picture.Pixels.data(), picture.Pitch());
  }
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
  SDL_ResetHint(SDL_HINT_RENDER_DRIVER);
  return picture;
}

// But for the outlines of triangles, which it leaves jagged.
TEST_F(EaselTest, AGraphicsCardPaintsTheSame) {
  auto list = FairGround();
  auto card = PaintedByGraphicsCard(list), easel = Painted(list);
  int different = 0;
  // Counts the pixels that are off by more than 32 in some part; fewer than 300 of the 120,000 may
  // be.
  for (std::size_t i = 0; i < card.Pixels.size(); ++i) different += Difference(card.Pixels[i], easel.Pixels[i]) > 32;
  EXPECT_LT(different, 300);
}

TEST_F(EaselTest, ALargerScreenKeepsMoreOfWhatItHasShown) {
  auto keepsTheFirstOfTen = [](PixelSize screen) {
    Renditions renditions(Redrawing::AtOnce);
    auto showsStandIn = [&](Texture& drawing, int side) {
      renditions.BeginPicture(screen);
      bool isStandIn = renditions.For(drawing, {side, side}, DrawList::WholeTexture).IsStandIn;
      renditions.EndPicture();
      return isStandIn;
    };
    std::vector<Shared<Texture>> drawings;
    for (int i = 0; i < 10; ++i) showsStandIn(*drawings.emplace_back(Make<Texture>(Balloon)), 1000);
    return showsStandIn(*drawings.front(), 900);
  };
  EXPECT_FALSE(keepsTheFirstOfTen({1280, 800}));
  EXPECT_TRUE(keepsTheFirstOfTen({1920, 1200}));
}

}  // namespace
}  // namespace Host::Testing
