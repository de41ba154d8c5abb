#include "host/assets/Assets.h"

#include "host/assets/AssetReference.h"
#include "host/assets/Resources.h"
#include "host/assets/TextAsset.h"
#include "host/looks/Sprite.h"
#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

struct Recipe : Asset {
  static void Describe(Description<Recipe>& d) {
    d.Name("Recipe").Field("note", &Recipe::Note).Field("extra", &Recipe::Extra);
  }
  Shared<TextAsset> Note;
  AssetReference<TextAsset> Extra;
};

struct Menu : Asset {
  static void Describe(Description<Menu>& d) { d.Name("Menu").Field("next", &Menu::Next); }
  Shared<Menu> Next;
};

struct AssetsTest : Testing::HostTest {
  AssetsTest() {
    TypeRegistry::Add<Recipe, Menu>();
    AddContent("sea/bg.txt", "waves");
    AddContent("sea/labels.json", R"({"*": ["sea"]})");
    AddContent("toy/bg.txt", "blocks");
    AddContent("toy/cars/red.txt", "red");
    AddContent("toy/soup.asset.json", R"({"type": "Recipe", "note": "bg", "extra": "red"})");
    AddContent("toy/labels.json", R"({"*": ["toy"], "red": ["round_1"]})");
  }
  template <class T>
  Shared<T> Await(const AssetHandle& handle) {
    return HostTest::Await(handle.Loaded<T>());
  }
  void UnloadUnused() { HostTest::Await(assets.UnloadUnused()); }

  Assets& assets = The<Assets>();
};

TEST_F(AssetsTest, LabelsAndClassesNarrowTheAnswer) {
  auto& text = TypeInfo::Of<TextAsset>();
  struct Case {
    Host::Labels Labels;
    MergeMode Mode;
    const TypeInfo& Type;
    Lines Paths;
  } cases[] = {
      {{"toy", "round_1"}, MergeMode::Intersection, text, {"toy/cars/red.txt"}},
      {{"round_1", "sea"}, MergeMode::Union, text, {"sea/bg.txt", "toy/cars/red.txt"}},
      {{"sea", "toy"}, MergeMode::FirstLabel, text, {"sea/bg.txt"}},
      {{"sea", "toy"}, MergeMode::Intersection, text, {}},
      {{}, MergeMode::Intersection, TypeInfo::Of<Recipe>(), {"toy/soup.asset.json"}},
      {{}, MergeMode::Intersection, TypeInfo::Of<Menu>(), {}},
  };
  for (auto& each : cases) {
    Lines paths;
    for (auto& location : assets.Locate(each.Labels, each.Mode, each.Type)) paths.push_back(location.Entry().Path);
    EXPECT_EQ(paths, each.Paths);
  }
}

TEST_F(AssetsTest, AnAssetIsOneObjectHoweverItIsAskedFor) {
  auto handle = assets.Load<Recipe>("soup");
  EXPECT_FALSE(handle.IsDone());
  auto soup = Await<Recipe>(handle);
  EXPECT_EQ(soup->Note->Text(), "blocks") << "of two with one key a file gets the nearer";
  EXPECT_EQ(The<Resources>().Load<Recipe>("toy/soup"), soup);
  EXPECT_EQ(assets.Load<TextAsset>("toy/bg").Result<TextAsset>(), soup->Note);
}

TEST_F(AssetsTest, WhatNothingHoldsIsUnloaded) {
  auto first = assets.Load<Recipe>("soup"), second = assets.Load<Recipe>("soup");
  Ref<Recipe> soup = Await<Recipe>(first);
  Ref<TextAsset> note = soup->Note;
  EXPECT_EQ(assets.LoadCount(*soup), 2);

  assets.Release(*soup);
  EXPECT_FALSE(second.IsValid());
  UnloadUnused();
  ASSERT_TRUE(soup);

  Shared<TextAsset> shown = note;
  first.Release();
  UnloadUnused();
  EXPECT_FALSE(soup);
  EXPECT_EQ(Await<Recipe>(assets.Load<Recipe>("soup"))->Note, shown);
}

TEST_F(AssetsTest, AReferenceLoadsOnlyWhenAskedAndThenHoldsItsAsset) {
  auto soup = The<Resources>().Load<Recipe>("soup");
  EXPECT_TRUE(soup->Extra.IsKeyValid());
  EXPECT_FALSE(soup->Extra.Loaded());

  Ref<TextAsset> red = HostTest::Await(soup->Extra.Load());
  UnloadUnused();
  EXPECT_EQ(soup->Extra.Loaded()->Text(), "red");

  soup->Extra.Release();
  UnloadUnused();
  EXPECT_FALSE(red);
}

TEST_F(AssetsTest, ASpriteOfASheetHasAKeyOfItsOwn) {
  AddContent("art.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="20" height="10"/>)");
  AddContent("icons.sheet.json", R"({"sprites": {"star": {"texture": "art", "region": [0, 0, 8, 10]}}})");
  auto star = Await<Sprite>(assets.Load<Sprite>("icons[star]"));
  EXPECT_EQ(star->Size(), Vector2(8, 10));
  EXPECT_EQ(star->Texture, The<Resources>().Load<Sprite>("art")->Texture) << "the picture is read once";
  EXPECT_TRUE(assets.Load<Sprite>("icons[moon]").Failure().Is<UnknownKeyException>());
  EXPECT_FALSE(The<Resources>().Load<Sprite>("icons[moon]"));
}

TEST_F(AssetsTest, AFailedLoadSaysWhy) {
  AddContent("cut.asset.json", R"({"type": "Menu", )");
  AddContent("loop.asset.json", R"({"type": "Menu", "next": "loop"})");
  AddContent("lost.asset.json", R"({"type": "Menu", "next": "nowhere"})");
  std::pair<const char*, const char*> cases[] = {{"absent", "there is no Menu \"absent\""},
                                                 {"soup", "there is no Menu \"soup\""},
                                                 {"cut", "cut.asset.json"},
                                                 {"loop", "refers to itself"},
                                                 {"lost", "there is no Menu \"nowhere\""}};
  for (auto [key, reason] : cases) {
    auto handle = assets.Load<Menu>(key);
    StepUntil([&] { return handle.IsDone(); });
    EXPECT_THAT(handle.Failure().Message(), HasSubstr(reason));
  }
}

TEST_F(AssetsTest, ABurstOfLoadsIsSpreadOverFrames) {
  std::vector<AssetHandle> handles;
  for (int i = 0; i <= Assets::ReadsPerFrame; ++i) handles.push_back(assets.Load<TextAsset>("red"));
  Step();
  EXPECT_EQ(assets.LoadCount(*handles.front().Result()), Assets::ReadsPerFrame);
  Step();
  EXPECT_TRUE(handles.back().IsDone());
}

}  // namespace
}  // namespace Host
