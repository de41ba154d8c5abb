#include "host/testing/HostTest.h"

namespace Host {
namespace {

using testing::ElementsAre, testing::HasSubstr, testing::Not, testing::ThrowsMessage;

enum class Mood { Unknown = -1, Calm, Glad = 5 };

struct Pet {
  static void Describe(Description<Pet>& d) { d.Field("Name", &Pet::Name).Required().Field("Mood", &Pet::Mood); }
  std::string Name;
  Host::Mood Mood = Mood::Calm;
};

struct Tagged {
  static void Describe(Description<Tagged>& d) { d.Field("NodeID", &Tagged::NodeID); }
  std::int64_t NodeID = 0;
};
struct Padding {
  double Unused = 0;
};
struct Home : Padding, Tagged {
  static void Describe(Description<Home>& d) {
    d.Bases<Tagged>()
        .Field("SFXVolume", &Home::SFXVolume)
        .Field("Pets", &Home::Pets)
        .Field("Rooms", &Home::Rooms)
        .Field("Extra", &Home::Extra)
        .Named("$extra")
        .Field("Note", &Home::Note)
        .OmittedWhenNull()
        .Field("Title", &Home::Title)
        .Computed<&Home::PetCount>("PetCount");
  }
  int PetCount() const { return static_cast<int>(Pets.size()); }
  float SFXVolume = 0.1f;
  std::vector<Pet> Pets;
  OrderedMap<std::string, int> Rooms;
  Json Extra;
  std::optional<std::string> Note, Title;
};

TEST(ValuesTest, ARecordIsReadLenientlyAndWrittenExactly) {
  JsonRules rules{.Naming = Naming::SnakeCase};
  auto home =
      Read<Home>(ParseJson(R"({"NODE_ID": 9007199254740993, "unknown": 1, "pets": [{"name": true, "mood": "glad"}],
                                       "rooms": {"Zoo": "2", "Attic": 1.0}, "$extra": {"b": [], "a": null}})"),
                 rules);
  EXPECT_EQ(JsonText(Write(home, rules)),
            R"({"node_id":9007199254740993,"sfx_volume":0.1,"pets":[{"name":"true","mood":5}],)"
            R"("rooms":{"Zoo":2,"Attic":1},"$extra":{"b":[],"a":null},"title":null,"pet_count":1})");
  EXPECT_EQ(ApplyNaming(Naming::SnakeCaseEveryCapital, "SoftTHWords"), "soft_t_h_words");
  EXPECT_EQ(ApplyNaming(Naming::SnakeCase, "SFX_Volume"), "sfx_volume");
}

struct Medal : Object {};
struct GoldMedal : Medal {
  static void Describe(Description<GoldMedal>& d) { d.Field("Stars", &GoldMedal::Stars); }
  int Stars = 3;
};

using ObjectValuesTest = Testing::HostTest;

TEST_F(ObjectValuesTest, AClassThatWasNeverReadIsWrittenThroughItsBase) {
  Shared<Medal> medal = Make<GoldMedal>();
  EXPECT_EQ(Write(medal, JsonRules())["Stars"], 3);
}

TEST(ValuesTest, AnErrorNamesItsPlace) {
  std::string manyMembers = "\"0\": 0";
  for (int i = 1; i <= 10'000; ++i) manyMembers += Format(", \"{0}\": 0", i);
  const std::pair<std::string, const char*> faults[] = {
      {R"({"Pets": [{"Name": "a"}, {}]})", "Pets[1]: the required member \"Name\" is missing"},
      {R"({"Pets": [{"Mood": "Cross"}]})", "Pets[0].Mood: \"Cross\" is none of Unknown, Calm, Glad"},
      {R"({"Rooms": {"Hall": 3000000000}})", "Rooms.Hall: 3000000000 is not within"},
      {R"({"NodeID": 1.5})", "NodeID: a whole number was expected"},
      {R"({"Rooms": []})", "Rooms: an object was expected, not this array"},
      {"{\n<html>", "line 2"},
      {std::string(100'000, '['), "nested too deeply"},
      {std::string("//\0", 3) + std::string(100'000, '['), "nested too deeply"},
      {"{" + manyMembers + "}", "too many members"},
  };
  for (auto& fault : faults)
    EXPECT_THAT([&] { Read<Home>(ParseJson(fault.first)); }, ThrowsMessage<JsonError>(HasSubstr(fault.second)));
  EXPECT_THAT([] { ParseJson(R"({"token": "secret)"); }, ThrowsMessage<JsonError>(Not(HasSubstr("secret"))));
}

TEST(ValuesTest, AConverterTakesOverItsType) {
  struct MoodsByName : JsonConverter {
    bool Converts(const ValueType& type) const override { return type.Type == typeid(Mood); }
    Json Write(const void* value, const ValueType&, JsonWriter&) const override {
      return NameOf(*static_cast<const Mood*>(value));
    }
  };
  JsonRules rules{.Converters = {std::make_shared<MoodsByName>()}};
  EXPECT_EQ(JsonText(Write(Read<std::vector<Mood>>(ParseJson("[-1, 5, 7]"), rules), rules)),
            R"(["Unknown","Glad","7"])");
  EXPECT_THAT(MembersOf<Mood>(), ElementsAre(Mood::Unknown, Mood::Calm, Mood::Glad));
  EXPECT_EQ(ParseEnum<Mood>("glad"), std::nullopt);
}

}  // namespace
}  // namespace Host
