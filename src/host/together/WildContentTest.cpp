// Content from the network may hold anything. It is shown or refused by name, and never takes the app down.
#include "host/testing/HostTest.h"
#include "host/testing/Pictures.h"
#include "host/window/Screen.h"

namespace Host::Testing {
namespace {

using testing::AllOf, testing::HasSubstr;

// One case of the table. The name up to its first dot is also the key by which the content is
// asked for and the name of the test, so that part must differ from case to case.
struct WildFile {
  const char* Name;
  std::string Bytes;
  const char* Refusal = nullptr;  // none: it is shown
};

// Doubled braces stand for single ones in the result, while the inserted text is taken as it is.
// Callers therefore write plain braces in `component`.
std::string Holding(std::string_view component) { return Format(R"({{"components": [{{{0}}}]}})", component); }

std::string OnACanvas(std::string_view imageFields) {
  return Format(R"({{"components": [{{"type": "Host.Canvas"}}, {{"type": "Host.Image", {0}}}]}})", imageFields);
}

// Each link names the one before it.
std::string ChainOf(const char* link) {
  // Link 1 names a0, which nothing defines, and link 5000 names a4999. The closing `use` starts
  // from a5000, so resolving it leads through the whole chain.
  std::string links;
  // The pattern is known only at run time, hence `fmt::runtime`. Braces meant literally must be
  // doubled in it, as the style rule of StyledMasks.svg does.
  for (int i = 0; i < 5000; ++i) links += fmt::format(fmt::runtime(link), i + 1, i);
  return R"(<svg viewBox="0 0 8 8"><defs>)" + links + R"(</defs><use href="#a5000"/></svg>)";
}

// A refusal is a piece of the expected message. In the JSON cases 1e300 is beyond a float and must
// be refused, while 3e38 still fits below its limit of about 3.4e38 and must be shown. Bytes that
// contain zeros need their explicit length, or the string would end at the first zero.
const WildFile WildFiles[] = {
    {"Uses.svg", ChainOf(R"(<use id="a{0}" href="#a{1}"/>)"), "nested"},
    {"Masks.svg", ChainOf(R"svg(<mask id="a{0}"><rect width="8" height="8" mask="url(#a{1})"/></mask>)svg"), "nested"},
    {"StyledMasks.svg",
     ChainOf(R"svg(<style>#r{0} {{mask: url('#a{1}')}}</style><mask id="a{0}"><rect id="r{0}"/></mask>)svg"),
     "too many masks"},
    {"Pattern.svg", R"(<svg viewBox="0 0 8 8"><pattern id="p" width="1200" height="1200"/></svg>)", "<pattern>"},
    {"Noise.svg", R"(<svg viewBox="0 0 8 8"><filter><feTurbulence numOctaves="1000000"/></filter></svg>)", "<filter>"},
    {"Gradient.svg", R"svg(<svg viewBox="0 0 8 8"><linearGradient id="g" x1="1e300" x2="0" y2="1">
        <stop offset="0" stop-color="red"/><stop offset="1" stop-color="blue"/></linearGradient>
        <rect width="8" height="8" fill="url(#g)"/></svg>)svg"},
    {"Nested.svg",
     R"(<svg viewBox="0 0 8 8"><svg width="30000" height="30000"><rect width="8" height="8"/></svg></svg>)"},
    {"Commented.svg", R"(<!-- <svg viewBox="0 0 8 8"> --><svg width="30000" height="30000"/>)", "is 30000 x 30000"},
    {"Arithmetic.png",
     {"\xFF\xD8\xFF\xC9\0\x0B\x08\x4E\x20\x4E\x20\x01\x01\x11\0\xFF\xDA\xFF\xD9", 19},
     "is 20000 x 20000"},
    {"EndlessShadow.template.json", OnACanvas(R"("shadow": 1e300)"), "too large"},
    {"HugeShadow.template.json", OnACanvas(R"("shadow": 3e38, "radius": 3e38)")},
    {"EndlessScale.template.json", R"({"scale": 1e300})", "too large"},
    {"EndlessKey.template.json",
     Holding(R"("type": "Host.ClipPlayer", "clips": {"Go": {"keys": {"scale": [[0, 1e300]]}}})"), "too large"},
    {"EndlessRate.template.json", Holding(R"("type": "Host.ParticleEffect", "rate": 1e300)"), "too large"},
    {"HugeRate.template.json", Holding(R"("type": "Host.ParticleEffect", "rate": 3e38, "size": 0.01)")},
    {"NegativeRate.template.json", Holding(R"("type": "Host.ParticleEffect", "rate": -3e38)")},
    {"HugeStillBurst.template.json", Holding(R"("type": "Host.ParticleEffect", "burst": 2000000000, "life": 0)")},
};

class WildContentTest : public HostTest, public testing::WithParamInterface<WildFile> {};

TEST_P(WildContentTest, IsShownOrRefusedByItsName) {
  auto [name, bytes, refusal] = GetParam();
  The<Screen>().SetSize({64, 64});
  Spawn(R"({"position": [0, 0, -1], "components": [{"type": "Host.Camera"}]})");
  AddContent(name, bytes);
  // Spawning, stepping and taking the picture are all in one callable, so that a refusal counts
  // whichever of them throws it.
  auto show = [this, file = std::string(name)] {
    auto key = file.substr(0, file.find('.'));
    // A JSON file is spawned as a template under its key, and everything else becomes the sprite
    // of a renderer.
    Spawn(file.ends_with(".json") ? Format(R"({{"template": "{0}"}})", key)
                                  : Holding(Format(R"("type": "Host.SpriteRenderer", "sprite": "{0}")", key)));
    Step(2);
    TakePicture();
  };
  // The message must contain both the full file name and the reason. Without a refusal, `show`
  // runs bare, and an exception from it fails the test.
  if (refusal)
    EXPECT_THAT(show, testing::ThrowsMessage<Exception>(AllOf(HasSubstr(name), HasSubstr(refusal))));
  else
    show();
}

// GoogleTest takes no dots in test names, so "Uses.svg" runs as "Uses".
INSTANTIATE_TEST_SUITE_P(Files, WildContentTest, testing::ValuesIn(WildFiles), [](auto& each) {
  std::string name = each.param.Name;
  return name.substr(0, name.find('.'));
});

}  // namespace
}  // namespace Host::Testing
