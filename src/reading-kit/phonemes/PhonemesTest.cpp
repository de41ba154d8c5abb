/*
 * Checks the lookups between texts, phonemes and mouths, and the frames that a proxy's scale
 * selects. The lookup tests also read the log, because a warning is the only thing that tells an
 * unknown phoneme from a valid `None` or 0. The animation test steps single frames, since a value
 * is shown only after it has come to rest.
 */
#include "host/testing/HostTest.h"
#include "reading-kit/phonemes/AnimatedTextureSceneComponent.h"
#include "reading-kit/phonemes/PhonemeData.h"

namespace Ombrel::Reading::Phonemes {

namespace {

using namespace Host;
using testing::ElementsAre, testing::HasSubstr, testing::IsEmpty;
using PhonemesTest = Testing::HostTest;

TEST_F(PhonemesTest, ATextNamesAPhonemeWithItsStoredNumberAndItsMouth) {
  struct Row {
    const char* Text;
    int Number, Blend;
  };
  // Stored data relies on these numbers, so a member inserted in the middle of the enum makes the
  // later rows fail. The rows from `oi` to `ow` show the swap: 55, 57, 56, 58.
  for (auto [text, number, blend] : {Row{"NONE", 0, 0},
                                     {"Silent", 1, 94},
                                     {"a", 2, 0},
                                     {"ful", 28, 26},
                                     {"oi", 57, 55},
                                     {"oo", 58, 57},
                                     {"or", 59, 56},
                                     {"ow", 60, 58},
                                     {"Sh", 70, 68},
                                     {"z", 95, 93}}) {
    auto phoneme = PhonemeSettings::GetPhonemeTypeFromText(text);
    EXPECT_EQ(static_cast<int>(phoneme), number) << text;
    EXPECT_EQ(PhonemeSettings::GetAnimationBlendValue(phoneme), blend) << text;
  }
  EXPECT_EQ(Read<PhonemeData>(Json{{"phoneme", "th"}}).PhonemeType(), PhonemeType::th);
  // An empty text is answered without a lookup, and so without a warning.
  EXPECT_EQ(PhonemeData().PhonemeType(), PhonemeType::a);
  EXPECT_THAT(TakeLog(), IsEmpty());
}

TEST_F(PhonemesTest, WhatIsNoPhonemeIsWarnedOf) {
  EXPECT_EQ(PhonemeSettings::GetPhonemeTypeFromText("IGH"), PhonemeType::None);
  EXPECT_EQ(PhonemeSettings::GetPhonemeTypeFromText("5"), PhonemeType::None);
  EXPECT_EQ(PhonemeSettings::GetAnimationBlendValue(PhonemeType{96}), 0);
  EXPECT_THAT(TakeLog(), ElementsAre(HasSubstr(">igh<"), HasSubstr(">5<"), HasSubstr(">96<")));
}

TEST_F(PhonemesTest, AProxysScaleChoosesFrameAndSheetOnceItRests) {
  auto proxy = Spawn(R"({"components": [{"type": "Host.MeshRenderer"},
    {"type": "Ombrel.Reading.Phonemes.AnimatedTextureSceneComponent",
     "Info": [{"Change": "", "Renderer": "", "SpriteColumns": 4, "SpriteRows": 2}],
     "TextureSheets": [{"numbers": {"Sheet": 1}}, {"numbers": {"Sheet": 2}}]}]})");
  auto show = [&](Vector3 scale, int frames) {
    proxy->SetLocalScale(scale);
    Step(frames);
    auto material = proxy->Get<Renderer>()->OwnMaterial();
    return Vector3(material->MapOf("_BaseMap").Offset, material->NumberOf("Sheet"));
  };
  EXPECT_EQ(show({0, 0, 1}, 2), Vector3(0, 0, 1));
  // Column and row have just jumped, so after one frame the old offset still shows.
  EXPECT_EQ(show({2, 1, 1}, 1), Vector3(0, 0, 1));
  // The column moved by only 0.1 and the row not at all, so they count as 2 and 1: 2/4 and 1/2.
  EXPECT_EQ(show({2.1f, 1, 1}, 1), Vector3(0.5f, 0.5f, 1));
  EXPECT_EQ(show({1, 1, 2}, 2), Vector3(0, 0, 2));  // the offset went to the sheet before
  // There is no sheet 7, so the second one stays while the offset moves to 3/4.
  EXPECT_EQ(show({3, 0, 7}, 2), Vector3(0.75f, 0, 2));

  proxy->Get<AnimatedTextureSceneComponent>()->SetPaused(true);
  // While paused, the proxy's new scale has no effect.
  EXPECT_EQ(show({0, 0, 1}, 2), Vector3(0.75f, 0, 2));
}

}  // namespace

}  // namespace Ombrel::Reading::Phonemes
