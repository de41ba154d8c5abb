/*
 * Tests the reading of settings, colours and items that name their kind, and the progress kept
 * while an activity runs. Settings go from JSON text through the deserializer service into the
 * runtime data service, while the kinded items are read with a small converter for pets.
 */
#include "host/testing/HostTest.h"
#include "templates/settings/BaseDataJsonConverter.h"
#include "templates/settings/ColorExtensions.h"
#include "templates/settings/GeneralSettingsDeserializerService.h"
#include "templates/settings/RuntimeDataService.h"

namespace {

using namespace Host;
using namespace Host::Testing;
using namespace Ombrel::Templates;
using namespace testing;

struct Settings : HostTest {
  static Shared<GeneralSettings> From(std::string_view json) {
    return Make<GeneralSettingsDeserializerService>()->Deserialize(json);
  }
};

TEST_F(Settings, ARoundHandsOnItsFirstFeedbackAndNamesItsAssetsByItsAuthoredPlace) {
  auto service = Make<RuntimeDataService>();
  // The rounds must be found although "rounddata" differs in case from the described name and
  // "unknown" has no field.
  service->Init(From(R"({"unknown": 1, "rounddata": {"Rounds": [
    {"WrongAnswerFeedback": [{"first": 1}, {"second": 2}], "CorrectAnswerFeedback": []},
    {"OriginalRoundIndex": 5}, {}, {"OriginalRoundIndex": 0}]}})"));
  auto runtime = service->RuntimeData();
  EXPECT_EQ(runtime->RoundData().WAFData(), ParseJson(R"({"first": 1})"));
  EXPECT_TRUE(runtime->RoundData().CafData().is_null());

  Lines labels;
  for (; runtime->Round < runtime->RoundCount(); ++runtime->Round) labels.push_back(runtime->AddressableRoundLabel());
  // Round 1 is labelled by its authored place 5, rounds 0 and 2 name none and use their own
  // number, and round 3 names place 0, which counts as given.
  EXPECT_THAT(labels, ElementsAre("round_0", "round_5", "round_2", "round_0"));
  // The loop left `Round` at 4, one past the last index.
  EXPECT_THROW(runtime->RoundData(), OutOfRangeException);
}

TEST_F(Settings, ASecondActivityHidesTheFirstUntilItEnds) {
  auto service = Make<RuntimeDataService>();
  service->Init(From(R"({"RoundData": {"Rounds": [{}]}})"));
  service->Init(From(R"({"mode": "second", "RoundData": {"Rounds": [{}, {}]}})"));
  EXPECT_EQ(service->RuntimeData()->RoundCount(), 2);

  service->Deinit();
  EXPECT_EQ(service->RuntimeData()->RoundCount(), 1);
  service->Deinit();
  EXPECT_FALSE(service->RuntimeData());
  EXPECT_EQ(service->GeneralSettings()->Mode, "second");
}

TEST_F(Settings, AColourIsFourWholeNumbersOfWhichTheLastIsNotScaled) {
  using ColorExtensions::RGBAToColor;
  EXPECT_EQ(RGBAToColor("RGBA(255, 51, 0, 1)"), Color(1, 0.2f, 0, 1));
  EXPECT_EQ(RGBAToColor(""), Color(0, 0, 0, 0));
  EXPECT_THROW(RGBAToColor("rgba(1,2,3,0.5)"), FormatException);
  // Three parts leave the fourth channel without a number.
  EXPECT_THROW(RGBAToColor("rgb(1,2,3)"), FormatException);
}

enum class PetKind { None, Dog };
struct Pet : Object {};
struct Dog final : Pet {
  static void Describe(Description<Dog>& d) { d.Bases<Pet>().Field("Name", &Dog::Name); }
  std::string Name;
};
struct PetConverter final : BaseDataJsonConverter<PetKind, Pet> {
  PetConverter() : BaseDataJsonConverter("Kind") {}
  const TypeInfo* GetType(PetKind kind) const override { return kind == PetKind::Dog ? &TypeInfo::Of<Dog>() : nullptr; }
};

struct KindedItems : HostTest {
  template <class V>
  V ReadAs(std::string_view json) {
    return Read<V>(ParseJson(json), {.Converters = {std::make_shared<PetConverter>()}});
  }
};

TEST_F(KindedItems, AreReadAsTheKindThatTheyNameAndOnlyTheFirstOfAList) {
  // The second pet has an invalid kind and would throw if it were read.
  auto pets = ReadAs<std::vector<Shared<Pet>>>(R"([{"Kind": "dog", "Name": "Rex"}, {"Kind": "nonsense"}])");
  ASSERT_THAT(pets, SizeIs(1));
  EXPECT_EQ(pets[0].As<Dog>()->Name, "Rex");
  // The text "1" is the number of `Dog`, accepted in place of the name.
  EXPECT_TRUE(ReadAs<Shared<Pet>>(R"({"Kind": "1"})").As<Dog>());
  // The converter takes `Shared<Pet>` and lists of it but not the subclass, so this is read the
  // plain way and needs no "Kind".
  EXPECT_EQ(ReadAs<Shared<Dog>>(R"({"Name": "Of no kind"})")->Name, "Of no kind");
}

TEST_F(KindedItems, SayWhatIsWrongWithTheirKind) {
  // The property name must match in case, though its value need not. "Cat" is refused as a value,
  // while "none" and "7" get as far as the mapping: one is a member without a type, the other a
  // number that no member has.
  std::pair<const char*, const char*> cases[] = {
      {"[]", "Empty array"},
      {"[3]", "an object"},
      {R"({"kind": "Dog"})", R"(Unable to deserialize data. Property "Kind" is not found)"},
      {R"({"Kind": 1})", R"(Use a string as for the property "Kind")"},
      {R"({"Kind": ""})", R"(Unable to deserialize data. Property "Kind" is null or empty)"},
      {R"({"Kind": "Cat"})", R"(Unable to deserialize data. Property "Kind" value is not valid: "Cat")"},
      {R"({"Kind": "none"})", R"(Unable to deserialize data. There is no mapping for type "None")"},
      {R"({"Kind": "7"})", R"(There is no mapping for type "7")"}};
  for (auto& each : cases)
    EXPECT_THAT([&] { ReadAs<Shared<Pet>>(each.first); }, ThrowsMessage<Exception>(HasSubstr(each.second)));
}

}  // namespace
