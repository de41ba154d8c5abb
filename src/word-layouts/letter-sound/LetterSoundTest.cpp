#include "content/ActivityContent.h"
#include "templates/testing/TemplateTest.h"
#include "word-layouts/letter-sound/DropZoneView.h"
#include "word-layouts/letter-sound/LetterSoundCorrespondenceWorkspaceController.h"
#include "word-layouts/letter-sound/PhonemeToMnemonicMapping.h"

namespace {
using namespace Host;
using namespace Ombrel::Reading;
using namespace Ombrel::WordLayouts;
using namespace Widgets::LetterSoundCorrespondence;
using namespace testing;
using Host::Ref;

struct LetterSound : Ombrel::Testing::TemplateTest {
  LetterSound() { Ombrel::AddActivityContent("letter-sound", "more-sounds"); }

  static Json RoundOf(const Lines& choices) {
    Json data = {{"CorrectAnswer", "ch"},         {"Phoneme", {{"phoneme", "ch"}}}, {"Choices", choices},
                 {"VoxlingSound", "Phoneme_ch"},  {"MnemonicChant", "Chant_ch"},    {"Waf2DatasetVo", "Phoneme_a"},
                 {"Waf3DatasetVo1", "Phoneme_b"}, {"Waf3DatasetVo2", "Phoneme_d"},  {"Waf3DatasetVo3", "Phoneme_e"},
                 {"Waf3DatasetVo4", "Phoneme_f"}};
    return Round("LetterSoundRound", "LetterSound", JsonText(data));
  }

  void Begin(const Lines& choices = {"ch", "sh", "t"}) {
    Play({RoundOf(choices), RoundOf({"ch", "s", "m"})});
    StepUntil([&] { return Voxling() && Tokens().size() == std::min<std::size_t>(choices.size(), 4); });
    Step();
    Ear.Take();
  }

  Ref<VoxlingService::Voxling3d> Voxling() { return Shown<VoxlingService::Voxling3d>(); }
  std::vector<Ref<TokenService::IToken>> Tokens() {
    return Shown<LetterSoundCorrespondenceWorkspaceView>()->Owner().GetAllBelow<TokenService::IToken>();
  }
  Lines Letters() {
    Lines letters;
    for (auto& token : Tokens()) letters.push_back(token->Text());
    return letters;
  }
  Ref<SceneObject> Seat(const std::string& letters) {
    for (auto& token : Tokens())
      if (token->Text() == letters) return token->Owner().Parent()->Find("Seat");
    throw Exception("No seat for " + letters);
  }
  // The letters of the seats that are blue.
  Lines Lit() {
    Lines lit;
    for (std::size_t i = 0; i < Tokens().size(); ++i) {
      auto mesh = Find("Shuttle")->Child(i + 1)->GetBelow<Renderer>();
      if (mesh->SharedMaterial()->MainMap().Offset == Vector2(0, 1)) lit.push_back(Letters()[i]);
    }
    return lit;
  }
  void SeatOn(const std::string& letters) {
    Child.Drag(Ref(Voxling()->Owner()), Seat(letters));
    StepFor(0.5s);
    Ear.Take();
  }
  void Hear(const std::string& clip) {
    StepUntil([&] { return Ear.Heard(clip); });
  }
};

TEST_F(LetterSound, AWrongSeatWigglesAndTheRightOneMakesATileWithItsPicture) {
  Begin();
  Vector3 home = Voxling()->Owner().Position();
  SeatOn("sh");
  EXPECT_THAT(Lit(), ElementsAre("sh"));
  Submit();
  StepUntil([&] { return Seat("sh")->LocalRotation() != NoRotation; });
  EXPECT_NEAR(StepUntil([&] { return Seat("sh")->GetBelow<VoxlingService::Voxling>() == nullptr; }), 45, 2);
  EXPECT_NEAR(StepUntil([&] { return glm::distance(Voxling()->Owner().Position(), home) < 1e-4; }), 20, 2);
  Hear("LetterSoundCorrespondence_WAF1_Global");
  EXPECT_THAT(Lit(), ElementsAre("sh"));
  WaitForTurn();
  EXPECT_THAT(Lit(), IsEmpty());

  auto color = NameOf(Voxling()->Color());
  SeatOn("ch");
  Submit();
  Hear("Chant_ch");
  StepFor(0.6s);
  auto tile = Shown<TileService::Tile>();
  EXPECT_THAT(Ear.Take(), ElementsAre("SFXAnswerSubmission", "SFXCorrectSubmit", "Chant_ch"));
  EXPECT_THAT(Letters(), UnorderedElementsAre("sh", "t"));
  EXPECT_FALSE(Voxling());
  EXPECT_EQ(tile->Text(), "ch");
  EXPECT_EQ(NameOf(tile->Color()), color);
  EXPECT_EQ(tile->BackAttachPoint()->Child(0)->Name(), "MnemonicsCheetah(Clone)");
  EXPECT_LT(glm::distance(tile->Owner().Position(), Vector3(-0.015f, 0.13f, -0.41f)), 1e-4);

  StepUntil([&] { return Reports("activity.round.start").size() == 2; });
  EXPECT_THAT(Scores(), ElementsAre(Pair(0, 0), Pair(1, 1)));
  EXPECT_THAT(TakeLog(LogLevel::Warning), IsEmpty());
}

TEST_F(LetterSound, TheThirdMissIsExplainedAndTheTileAppearsOnTheRightSeat) {
  Begin();
  for (int miss = 1; miss <= 2; ++miss) {
    SeatOn("t");
    Submit();
    WaitForTurn();
  }
  EXPECT_THAT(Ear.Take(), IsSupersetOf({"LetterSoundCorrespondence_WAF2_Global", "Phoneme_a"}));
  auto rightSeat = Seat("ch");
  SeatOn("t");
  Submit();
  Hear("SFXIncorrectSubmit");
  Ear.Take();
  StepUntil([&] { return Shown<TileService::Tile>() && !Voxling(); });
  EXPECT_THAT(Ear.Take(),
              ElementsAre("LetterSoundCorrespondence_WAF3_Global", "Phoneme_b", "Phoneme_d", "Phoneme_e", "Phoneme_f"));
  EXPECT_LT(glm::distance(Shown<TileService::Tile>()->Owner().Position(), rightSeat->Position()), 1e-4);
}

TEST_F(LetterSound, OnlyTheSeatUnderADraggedVoxlingIsLit) {
  Begin({"ch", "sh", "t", "m"});
  Child.Tap(Ref(Voxling()->Owner()));
  StepFor(1s);
  EXPECT_THAT(Ear.Take(), ElementsAre("Phoneme_ch"));

  Child.Press(Ref(Voxling()->Owner()));
  Child.MoveTo(Seat("t"));
  Child.MoveTo(Seat("m"));
  EXPECT_THAT(Lit(), ElementsAre("m"));
  Child.MoveTo(Vector2(1000, 600));
  Child.Release();
  StepFor(0.5s);
  EXPECT_THAT(Lit(), IsEmpty());
  EXPECT_FALSE(SubmitButton()->IsActive());
}

TEST_F(LetterSound, OfTooManyChoicesTheRightOneKeepsItsSeat) {
  Begin({"a", "b", "d", "e", "f", "g", "h", "i", "j", "k", "l", "m", "n", "o", "p", "ch"});
  EXPECT_THAT(Letters(), AllOf(SizeIs(4), Contains("ch")));
  EXPECT_THAT(TakeLog(LogLevel::Warning), AllOf(SizeIs(12), Each(HasSubstr("no seat"))));
}

TEST_F(LetterSound, ARoundWithoutChoicesOrSeatsCancelsTheActivity) {
  AddContent("Shuttle_Seats_Three.template.json", R"({"children": [{"name": "Hull"}]})");
  for (auto& round : {Round("LetterSoundRound", "LetterSound"), RoundOf({"ch", "sh", "t"})}) {
    Open(JsonText(Settings({round})));
    WaitForTheEnd();
    EXPECT_EQ(Cancels, 1);
    EXPECT_THAT(TakeLog(LogLevel::Error), Not(IsEmpty()));
  }
}

TEST_F(LetterSound, EveryMnemonicHasItsPictureAndItsChant) {
  auto loader = Get<Ombrel::AddressableLoadingFramework::Loaders::AddressableLoader>();
  int count = 0;
  for (auto phoneme : MembersOf<Phonemes::PhonemeType>()) {
    auto key = PhonemeToMnemonicMapping::GetMnemonicsAddressableFromPhonemeType(phoneme);
    if (key.empty()) continue;
    ++count;
    EXPECT_TRUE(Await(loader->LoadAssetAsync<Template>(key)));
    EXPECT_TRUE(Await(loader->LoadAssetAsync<AudioClip>("Chant_" + std::string(Trim(NameOf(phoneme), "_")))));
  }
  EXPECT_EQ(count, 27);
}

struct CellView : Host::Testing::HostTest {};

TEST_F(CellView, ItShowsEachKindOfValue) {
  auto cell = Spawn(R"({"components": [{"type": "Host.Image", "color": "#FF0000"},
    {"type": "Ombrel.WordLayouts.Widgets.LetterSoundCorrespondence.DropZoneView",
     "_text": "Text", "_image": "", "_highlight": "Glow"}], "children": [
    {"name": "Text", "components": [{"type": "Host.Label"}]}, {"name": "Glow", "components": [{"type": "Host.Image"}]}]})")
                  ->Get<DropZoneView>();
  cell->Init();
  auto shown = [&](CellValue value) {
    cell->Value = value;
    cell->UpdateView();
    EXPECT_EQ(cell->Image()->Color().A, Find("Text")->IsActive());
    return Format("{0} {1}", cell->IsActive(), Find("Text")->IsActive() ? Find<Label>("Text")->Text() : "hidden");
  };
  EXPECT_EQ(shown({}), "false hidden");
  EXPECT_EQ(shown({CellType::Text, 0}), "true 0");
  EXPECT_EQ(shown({CellType::ImageAsset, 5, "", "Picture_cat"}), "true 0");
  EXPECT_EQ(shown({CellType::Symbol, 0, " 3x4*X/2-1 "}), "true 3×4×X÷2−1");
  EXPECT_EQ(shown({CellType::Symbol}), "false ");

  cell->Highlight(Color::Black());
  EXPECT_EQ(Find<Image>("Glow")->Color(), Color::Black());
  cell->UnHighlight();
  EXPECT_EQ(Find<Image>("Glow")->Color(), Color::White());
}

}  // namespace
