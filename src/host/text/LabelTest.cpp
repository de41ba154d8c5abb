#include "host/text/Label.h"

#include "host/assets/Resources.h"
#include "host/testing/HostTest.h"
#include "host/testing/Pictures.h"
#include "host/text/Utf8.h"
#include "host/text/WorldLabel.h"
#include "host/window/Screen.h"

namespace Host::Testing {
namespace {

using testing::ElementsAre, testing::HasSubstr;

// The screen is 400 by 200 pixels and white; a unit is a pixel, and (0, 0) lies in the middle.
class LabelTest : public HostTest {
 protected:
  LabelTest() {
    The<Screen>().SetSize({400, 200});
    Spawn(R"({"position": [0, 0, -10], "components": [{"type": "Host.Camera", "background": "#FFF",
        "lens": {"orthographic": true, "halfHeight": 100}}]})");
    _canvas = Spawn(R"({"components": [{"type": "Host.Canvas", "referenceSize": [0, 0]}]})");
  }

  Ref<Label> AddLabel(const std::string& text, Vector2 size = {400, 200}, std::string_view fields = "{}") {
    auto label = Spawn(R"({"components": [{"type": "Host.Label", "fontSize": 40}]})", _canvas)->Get<Label>();
    label->Rectangle().SetAnchors(Vector2(0.5f), Vector2(0.5f));
    label->Rectangle().SetSize(size);
    label->SetFields(ParseJson(fields));
    label->SetText(text);
    return label;
  }

  static Lines ShownLines(const Lettering& label) {
    const TextLayout& boxes = label.Boxes();
    Lines lines;
    for (const CharacterBox& character : boxes.Characters())
      if (character.IsShown) {
        lines.resize(character.Line + 1);
        lines.back() += Utf8::Encode({&character.Code, 1});
      }
    if (boxes.EllipsisAt()) lines.back() += "…";
    return lines;
  }
  static std::string ColorNear(Vector2 point) { return ColorAt(200 + point.x, 100 + point.y); }

  Ref<SceneObject> _canvas;
};

TEST_F(LabelTest, CharactersAreCountedWithoutTags) {
  const std::pair<std::string, Lines> cases[] = {
      {"a <b>b</B><br><color=#F00><mark=#00FF0080>c</mark></color>", {"a b\n", "c"}},
      {"</b></color>1 < 2 <what> <color=mauve><i", {"1 < 2 <what> <color=mauve><i"}},
      {RichText::Escape("<b>Mia<br><lt>"), {"<b>Mia<br><lt>"}},
      {R"(<sprite="Icons" name="tick">Zoë 😀)", {"\uFFFCZoë 😀"}},
      {"a\xC3(\xED\xA0\x80\xC0\xAFz\xF0\x9F", {"a�(�����z��"}}};
  for (auto& [text, lines] : cases) EXPECT_EQ(ShownLines(*AddLabel(text, {2000, 200})), lines);
  EXPECT_THAT(ShownLines(*AddLabel("<b>", {400, 200}, R"({"readsTags": false})")), ElementsAre("<b>"));
}

TEST_F(LabelTest, EveryLetterHasAShapeOfItsOwnAndAnAccentSitsOnItsLetter) {
  auto label = AddLabel("ffi fl");
  for (int i : {0, 1, 2, 4, 5}) EXPECT_GT(label->Boxes().Characters()[i].Ink.Size.x, 0) << i;

  label->SetText("é");
  const Rect whole = label->Boxes().Characters()[0].Ink;
  label->SetText("e\u0301");
  EXPECT_EQ(label->Boxes().Characters().size(), 2u);
  EXPECT_EQ(label->Boxes().Characters()[0].Ink, whole);
}

TEST_F(LabelTest, ANameInAnyLettersHasItsShapesAndReadsInItsDirection) {
  const std::pair<std::string, Lines> cases[] = {{"Αλέξης", {"Αλέξης"}},
                                                 {"Ivy אבג 12 דה!", {"Ivy הד 12 גבא!"}},
                                                 {"אבג (Ivy) דה", {"הד )Ivy( גבא"}},  // each is drawn as the other
                                                 {"אבגדה וזחטי", {"הדגבא ", "יטחזו"}}};
  for (auto& [name, fromLeft] : cases) {
    auto label = AddLabel(name, {fromLeft.size() > 1 ? 150.0f : 400.0f, 110});
    const TextLayout& layout = label->Boxes();
    auto boxes = layout.Characters();
    std::ranges::stable_sort(boxes, {}, [](auto& box) { return std::pair(box.Line, box.Box.Min.x); });
    Lines lines(layout.Lines().size());
    for (auto& box : boxes) lines[box.Line] += Utf8::Encode({&box.Code, 1});
    EXPECT_EQ(lines, fromLeft);
    for (auto& character : layout.Text().Characters) EXPECT_TRUE(character.Face->Has(character.Code)) << name;
  }

  const auto faces = AddLabel("Αλέξης")->Boxes().Text().Characters;
  for (auto& character : faces) EXPECT_EQ(character.Face, faces[0].Face);
}

TEST_F(LabelTest, TooMuchTextWrapsOrIsCut) {
  const std::tuple<std::string, std::string, Lines> cases[] = {
      {"The cat sat on the mat", "{}", {"The cat ", "sat on ", "the mat"}},
      {"hide-and-seek", "{}", {"hide-", "and-", "seek"}},
      {"mmmmmm", "{}", {"mmmm", "mm"}},
      {"The cat sat", R"({"wraps": false})", {"The cat sat"}},
      {"The cat sat on the mat", R"({"overflow": "Ellipsis"})", {"The cat ", "sat on…"}},
      {"mmmmmm", R"({"overflow": "Ellipsis", "wraps": false})", {"mmm…"}},
      {"mmmmmm", R"({"overflow": "Shrink"})", {"mmmmmm"}},
      {"mmmmmm mmm", R"({"overflow": "Shrink", "minFontSize": 39})", {"mmmm", "mm…"}}};
  for (auto& [text, fields, lines] : cases) EXPECT_EQ(ShownLines(*AddLabel(text, {150, 110}, fields)), lines) << fields;
  EXPECT_THAT(ShownLines(*AddLabel("ab", {0, 0})), ElementsAre("a", "b"));
}

TEST_F(LabelTest, ItShrinksOnlyAsFarAsItMust) {
  auto label = AddLabel("caterpillar", {150, 110}, R"({"overflow": "Shrink"})");
  EXPECT_NEAR(label->Boxes().Bounds().Size.x, 149.5f, 0.6f);
  label->SetText("cat");
  EXPECT_EQ(label->Boxes().FontSize(), 40);
}

TEST_F(LabelTest, AlignmentPlacesLinesWithoutTheBlanksThatEndThem) {
  auto label = AddLabel("The cat sat on", {160, 200});
  label->Owner().SetActive(false);
  auto sides = [&](TextAlignment alignment, int line) {
    label->SetAlignment(alignment);
    const auto& characters = label->Boxes().Characters();
    return glm::round(Vector2(characters[line ? 8 : 0].Box.Min.x, characters[line ? 13 : 6].Box.Max().x));
  };
  EXPECT_EQ(sides(TextAlignment::Left, 0).x, -80);
  EXPECT_EQ(sides(TextAlignment::Right, 0).y, 80);
  EXPECT_EQ(sides(TextAlignment::Center, 0).x, -sides(TextAlignment::Center, 0).y);
  EXPECT_EQ(sides(TextAlignment::Justified, 0), Vector2(-80, 80));
  EXPECT_EQ(sides(TextAlignment::Justified, 1), sides(TextAlignment::Left, 1));
  EXPECT_EQ(sides(TextAlignment::Flush, 1), Vector2(-80, 80));

  EXPECT_NEAR(label->Boxes().Lines()[0].Box.Min.y, 0, 0.01f);
  label->SetVerticalAlignment(VerticalAlignment::Bottom);
  EXPECT_NEAR(label->Boxes().Lines()[1].Box.Min.y, -100, 0.01f);
}

TEST_F(LabelTest, ACaretStandsBetweenAnyTwoCharactersAndOnEmptyLines) {
  auto label = AddLabel("", {400, 200}, R"({"alignment": "Left"})");
  EXPECT_EQ(label->Boxes().CaretAt(0).Center().x, -200);
  label->SetText("hi \n\nyou \n");
  const TextLayout& boxes = label->Boxes();
  for (int i = 0; i <= 10; ++i) EXPECT_EQ(boxes.CaretNearest(boxes.CaretAt(i).Center()), i);
  EXPECT_EQ(boxes.CaretNearest({500, 500}), 3);
}

TEST_F(LabelTest, InALayoutItGetsTheRoomThatItsTextNeeds) {
  auto column = Spawn(R"({"components": [{"type": "Host.RectTransform", "size": [150, 0]},
      {"type": "Host.ColumnLayout"}, {"type": "Host.SizeFitter", "height": true}],
      "children": [{"name": "Story", "components": [{"type": "Host.Label", "fontSize": 40, "text": "The cat"}]}]})",
                      _canvas);
  Step();
  EXPECT_NEAR(column->Get<RectTransform>()->Height(), 52, 0.01f);
  Find<Label>("Story")->SetText("The cat sat on the mat");
  Step();
  EXPECT_NEAR(column->Get<RectTransform>()->Height(), 3 * 52, 0.01f);
}

TEST_F(LabelTest, AWorldLabelHasBoundsAndIsSeenByTheCamera) {
  auto tile = Spawn(R"({"scale": 100, "components": [{"type": "Host.WorldLabel", "text": "l", "color": "#00F"}]})");
  auto label = tile->Get<WorldLabel>();
  EXPECT_EQ(ColorNear(label->Boxes().Characters()[0].Ink.Center() * 100.f), "#0000FF");

  label->SetText("a long line");
  label->SetAlignment(TextAlignment::Left);
  EXPECT_NEAR(label->WorldBounds().Min().x, 0, 0.01f);
  EXPECT_NEAR(label->WorldBounds().Size.y, 130, 0.01f);
  label->SetSize(Vector2(3, 3));
  EXPECT_THAT(ShownLines(*label), ElementsAre("a long ", "line"));
}

TEST_F(LabelTest, AFontIsAnAssetThatFallsBackToItsRegularFace) {
  AddContent("Broken.ttf", "no typeface");
  EXPECT_THROW(The<Resources>().Load<Typeface>("Broken"), FormatException);

  AddContent("Heavy.ttf", Files::Read("/usr/share/fonts/truetype/andika/Andika-Bold.ttf"));
  AddContent("Titles.asset.json", R"({"type": "Host.Font", "regular": "Heavy"})");
  auto title =
      Spawn(R"({"components": [{"type": "Host.Label", "font": "Titles", "fontSize": 40, "text": "<i>Hello"}]})");
  EXPECT_EQ(title->Get<Label>()->PreferredSize(), AddLabel("<b>Hello")->PreferredSize());
  EXPECT_NE(title->Get<Label>()->PreferredSize(), AddLabel("Hello")->PreferredSize());
}

TEST_F(LabelTest, TagsAndOutlineShowInThePicture) {
  AddContent("tick.svg", R"(<svg viewBox="0 0 2 2"><path d="M0 0H2V2H0Z" fill="#f0f"/></svg>)");
  auto label =
      AddLabel(R"(<color=red>I<color=#00F>I</color>I</color><mark=#00FF00FF>I I</mark><sprite="tick" name="tick">)",
               {400, 200}, R"({"fontSize": 60, "bold": true, "outlineWidth": 0.06, "outlineColor": "#FF0"})");
  const auto characters = label->Boxes().Characters();
  Lines colors;
  for (const CharacterBox& character : characters) colors.push_back(ColorNear(character.Box.Center()));
  EXPECT_THAT(colors, ElementsAre("#FF0000", "#0000FF", "#FF0000", "#000000", "#00FF00", "#000000", "#FF00FF"));
  EXPECT_EQ(ColorNear({characters[0].Ink.Center().x, characters[0].Ink.Max().y + 1.5f}), "#FFFF00");

  label->SetAlpha(0.4f);
  EXPECT_EQ(ColorNear(characters[6].Box.Center()), "#FF99FF");

  label->SetText(R"(<sprite="Icons" name="gone">)");
  TakePicture();
  TakePicture();
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr("Icons[gone]")));
}

TEST_F(LabelTest, ScalingMakesFewGlyphsAndEndsAsSharpAsALargerFont) {
  auto large = AddLabel("cat", {400, 200}, R"({"fontSize": 80})");
  const Bitmap sharp = TakePicture();
  const std::size_t oneSize = The<GlyphCache>().Bytes();
  large->Owner().DestroyNow();

  auto growing = AddLabel("cat");
  for (int i = 0; i <= 20; ++i) {
    growing->Owner().SetLocalScale(Vector3(1 + i / 20.f));
    Step();
    TakePicture();
  }
  Step();
  EXPECT_TRUE(TakePicture().Pixels == sharp.Pixels);
  EXPECT_LT(The<GlyphCache>().Bytes(), 5 * oneSize);
}

TEST_F(LabelTest, TheGlyphCacheKeepsWhatIsUsedWithinItsLimit) {
  const Typeface& face = *Font::Default()->Face(false, false);
  const unsigned glyph = face.Shape(U"W")[0].Id;
  auto& cache = The<GlyphCache>();
  const auto used = cache.Get(face, glyph, 20, 0).Texture, unused = cache.Get(face, glyph, 21, 0).Texture;
  for (int size = 500; size < 512; ++size) {
    cache.Get(face, glyph, size, 0);
    EXPECT_EQ(cache.Get(face, glyph, 20, 0).Texture, used);
  }
  EXPECT_NE(cache.Get(face, glyph, 21, 0).Texture, unused);
  EXPECT_LE(cache.Bytes(), GlyphCache::ByteLimit);
}

}  // namespace
}  // namespace Host::Testing
