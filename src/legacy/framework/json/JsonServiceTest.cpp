#include "legacy/framework/json/JsonService.h"

#include "host/testing/HostTest.h"
#include "legacy/framework/json/EmptyCollectionConverter.h"
#include "legacy/framework/json/SerializationService.h"

using namespace Host;
using namespace Ombrel::JsonServices::V1::Exceptions;
using namespace Ombrel::JsonServices::V1::Interfaces;
using Ombrel::JsonServices::Default::V1::Core::JsonService;

namespace {

struct Names {
  int ActivityId = 1, URL = 2, Item2D = 3, _count = 4, ContentItems = 5, Secret = 6;
  static void Describe(Description<Names>& d) {
    d.Field("ActivityId", &Names::ActivityId)
        .Field("URL", &Names::URL)
        .Field("Item2D", &Names::Item2D)
        .Field("_count", &Names::_count)
        .Field("ContentItems", &Names::ContentItems)
        .Named("contentItems");
  }
};

struct IGameData {
  virtual ~IGameData() = default;
};

template <int Game>
struct GameData : Object, virtual IGameData {
  int RoundCount = 0;
  static void Describe(Description<GameData>& d) { d.Field("RoundCount", &GameData::RoundCount); }
};

enum class Level { Easy, Hard };
using Scores = std::map<Level, int>;

struct Payload {
  std::optional<Scores> BestScores;
  Shared<IDynamicObject> ClientData;
  Shared<IGameData> Game;
  static void Describe(Description<Payload>& d) {
    d.Field("BestScores", &Payload::BestScores).Field("ClientData", &Payload::ClientData).Field("Game", &Payload::Game);
  }
};

class JsonServiceTest : public Testing::HostTest {
 protected:
  Shared<JsonService> _json = Make<JsonService>();
};

TEST_F(JsonServiceTest, EveryCapitalOfAFieldGetsAnUnderscoreButKeysStay) {
  EXPECT_EQ(_json->Serialize(Names()), R"({"activity_id":1,"u_r_l":2,"item2_d":3,"count":4,"contentItems":5})");
  EXPECT_EQ(_json->Serialize(std::map<std::string, int>{{"MyKey", 1}}), R"({"MyKey":1})");

  const Names read = _json->Deserialize<Names>(R"({"u_r_l": 7, "contentItems": 8, "secret": 9})");
  EXPECT_EQ(std::tuple(read.URL, read.ContentItems, read.Secret), std::tuple(7, 8, 6));
}

TEST_F(JsonServiceTest, IndentationIsSettledByTheFirstUse) {
  _json->EnableIndentFormatting = true;
  EXPECT_EQ(_json->Serialize(std::vector{1}, false), "[1]");
  _json->EnableIndentFormatting = false;
  EXPECT_EQ(_json->Serialize(std::vector{1}), "[\n  1\n]");
}

TEST_F(JsonServiceTest, AMapTakesAListForNoneAndNullForEmpty) {
  const std::pair<std::string, std::optional<Scores>> cases[] = {
      {"[]", std::nullopt},
      {"[[1], []]", std::nullopt},
      {"null", Scores()},
      {R"({"Easy": 3, "1": "4"})", Scores{{Level::Easy, 3}, {Level::Hard, 4}}}};
  for (auto& [text, scores] : cases) {
    auto payload = _json->Deserialize<Payload>(R"({"best_scores": )" + text + R"(, "client_data": {}})");
    EXPECT_EQ(payload.BestScores, scores) << text;
    EXPECT_TRUE(payload.ClientData) << text;
  }
}

TEST_F(JsonServiceTest, AViewKeepsItsJsonUntilItIsGivenAType) {
  const std::string data = R"({"n":"12","inner":{"round_count":3},"twice":"{\"round_count\":4}"})";
  auto view = _json->Deserialize<Payload>(R"({"client_data":)" + data + "}").ClientData;
  EXPECT_EQ(view->GetValue<int>("n"), 12);
  EXPECT_EQ(view->GetValue<int>("N"), 0);
  EXPECT_EQ(view->GetValue<IDynamicObject>("inner")->ToObject<GameData<1>>()->RoundCount, 3);
  auto twice = view->GetValue<IDynamicObject>("twice");
  EXPECT_EQ(twice->ToObject(TypeInfo::Of<GameData<1>>()).As<GameData<1>>()->RoundCount, 4);
  EXPECT_THROW(twice->GetValue<int>("round_count"), JsonError);
  EXPECT_EQ(_json->Serialize(view), data);
  EXPECT_EQ(_json->FromObject(Names())->GetValue<int>("u_r_l"), 2);

  for (auto empty : {_json->Deserialize<Payload>(R"({"client_data": [1]})").ClientData, _json->Deserialize("null"),
                     view->GetValue<IDynamicObject>("absent")}) {
    EXPECT_EQ(empty->GetValue<int>("n"), 0);
    EXPECT_FALSE(empty->ToObject<GameData<1>>());
  }
}

TEST_F(JsonServiceTest, AMemberWithoutAViewIsWrittenAndReadBack) {
  EXPECT_FALSE(_json->Deserialize<Payload>(_json->Serialize(Payload())).ClientData);
}

TEST_F(JsonServiceTest, AnInterfaceIsReadAsTheClassThatAnyServiceMappedLast) {
  const std::string text = R"({"game": {"round_count": 2}})";
  EXPECT_THROW(_json->Deserialize<Payload>(text), JsonDeserializationException);
  _json->MapInteropType<IGameData, GameData<1>>();
  EXPECT_TRUE(_json->Deserialize<Payload>(text).Game.As<GameData<1>>());

  Make<JsonService>()->MapInteropType<IGameData, GameData<2>>();
  auto game = _json->Deserialize<Payload>(text).Game;
  EXPECT_TRUE(game.As<GameData<2>>());
  EXPECT_EQ(_json->Serialize(game), R"({"round_count":2})");
}

TEST_F(JsonServiceTest, OnlyTheErrorsOfReaderAndWriterAreWrapped) {
  for (auto text : {"{", R"({"best_scores": {"Easy": "many"}})"})
    EXPECT_THAT([&] { _json->Deserialize<Payload>(text); },
                testing::Throws<JsonDeserializationException>(testing::Truly([](const Exception& error) {
                  return error.Inner.Is<JsonError>() && error.Inner.Message() == error.what();
                })))
        << text;
  EXPECT_THROW(_json->Deserialize<Payload>(R"({"best_scores": {"Medium": 1}})"), FormatException);
  EXPECT_THROW(_json->Deserialize("[]"), InvalidCastException);
  EXPECT_THROW(_json->FromObject(7), ArgumentException);
}

TEST_F(JsonServiceTest, TheEmptyCollectionConverterMakesAnEmptyListAnEmptyObject) {
  const JsonRules rules{
      .Converters = {std::make_shared<Ombrel::JsonServices::Utility::EmptyCollectionConverter<GameData<1>>>()}};
  auto games = Read<std::vector<Shared<GameData<1>>>>(ParseJson(R"([[], {"RoundCount": 2}])"), rules);
  EXPECT_EQ(games[0]->RoundCount, 0);
  EXPECT_EQ(games[1]->RoundCount, 2);
}

TEST_F(JsonServiceTest, ThePlainServiceKeepsNamesAndHasErrorsOfItsOwn) {
  namespace Plain = Ombrel::Core::SerializationService::Json;
  auto json = Make<Plain::JsonService>();
  EXPECT_EQ(json->Serialize(json->Deserialize<GameData<1>>(R"({"RoundCount": 2})"), false), R"({"RoundCount":2})");
  EXPECT_THROW(json->Deserialize<int>("{"), Plain::JsonDeserializationException);
}

}  // namespace
