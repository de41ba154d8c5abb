/*
 * Checks the property store by itself, then levels and saves against a test server. The first
 * fixture needs only a JSON service and sends values through stored text into a second store. The
 * second builds a game and both services over the general client, and its tests compare the
 * requests that were posted with the order in which promises and events arrive.
 */
#include "legacy/framework/json/JsonService.h"
#include "legacy/sdk/progress/GameLevelService.h"
#include "legacy/sdk/progress/PersistentPlayerPropertyService.h"
#include "legacy/sdk/testing/LegacyGameTest.h"
#include "legacy/web/activities/ActivityService.h"

namespace {

using namespace Host;
using namespace Ombrel;
using Sdk::PropertyValue;
using testing::ElementsAre;

class Properties : public Host::Testing::HostTest {
 protected:
  Shared<Sdk::PlayerProperties> ExportedAndImported() {
    auto copy = Make<Sdk::PlayerProperties>(_json);
    // Goes through JSON text and not just the payload object, so the described field names and the
    // text of each value are tested too.
    auto stored = _json->Serialize(_properties->GetPropertiesPayload());
    copy->ImportPropertiesPayload(_json->Deserialize<Sdk::PlayerPropertiesPayload>(stored));
    return copy;
  }

  // Declared before the store, whose initializer uses it.
  Shared<Sdk::PlayerProperties::IJsonService> _json = Make<JsonServices::Default::V1::Core::JsonService>();
  Shared<Sdk::PlayerProperties> _properties = Make<Sdk::PlayerProperties>(_json);
};

TEST_F(Properties, ThreeStarsAndAHalfAreASingleFloatAlsoInAnotherStore) {
  // The literal's type picks the overload: 1 adds a whole number and keeps the int32, while 0.5f
  // below makes it a float.
  for (int i = 0; i < 3; ++i) _properties->Increment("stars", 1);
  EXPECT_EQ(_properties->Get("stars"), PropertyValue(3));
  _properties->Increment("stars", 0.5f);
  EXPECT_EQ(_properties->Get("stars"), PropertyValue(3.5f));
  EXPECT_EQ(ExportedAndImported()->Get("stars"), PropertyValue(3.5f));
}

TEST_F(Properties, ANumberKeepsOrWidensItsKind) {
  struct Case {
    PropertyValue Before, LessTwo, LessAHalf;
  };
  // Each row gives a value, the same less the int 2 and the same less the float 0.5. The first
  // starts from the empty value, which counts as 0. The unsigned 1 shows the widening: less 2 it
  // is an int64, but less a half only a float.
  for (auto& each : std::vector<Case>{{{}, -2, -0.5f},
                                      {std::int64_t{5}, std::int64_t{3}, 4.5},
                                      {1u, std::int64_t{-1}, 0.5f},
                                      {std::uint64_t{5}, std::uint64_t{3}, 4.5},
                                      {5.0f, 3.0f, 4.5f},
                                      {5.0, 3.0, 4.5},
                                      {"5", 3, 4.5f}}) {
    _properties->Set("whole", each.Before);
    // A second key, so that the second subtraction also starts from the value before.
    _properties->Set("part", each.Before);
    _properties->Decrement("whole", 2);
    _properties->Decrement("part", 0.5f);
    EXPECT_EQ(_properties->Get("whole"), each.LessTwo);
    EXPECT_EQ(_properties->Get("part"), each.LessAHalf);
  }
}

TEST_F(Properties, EveryKindSurvivesStorageAndNoOtherGetsIn) {
  // The extremes would show a kind that is stored too narrowly, and the two forms of 0.1 a float
  // that comes back as a double.
  for (auto value : std::vector<PropertyValue>{true, -1, INT64_MIN, UINT32_MAX, UINT64_MAX, 0.1f, 0.1, "say \"7\""}) {
    _properties->Set("kept", value);
    EXPECT_EQ(ExportedAndImported()->Get("kept"), value);
  }
  _properties->Set("kept", {});
  EXPECT_FALSE(ExportedAndImported()->HasKey("kept"));

  // The order of the entries matters: the unknown type is skipped, "good" is stored, and only then
  // does "bad" throw.
  EXPECT_THROW(_properties->ImportPropertiesPayload(
                   {{{"camera", "Host.Camera", "{}"}, {"good", "int32", "1"}, {"bad", "uint64", "-1"}}}),
               JsonServices::V1::Exceptions::JsonDeserializationException);
  EXPECT_FALSE(_properties->HasKey("camera"));
  EXPECT_TRUE(_properties->HasKey("good"));
  EXPECT_THROW(_properties->ImportPropertiesPayload({{{std::nullopt, "int32", "1"}}}), ArgumentNullException);
  EXPECT_THROW(_properties->Increment("", 1), ArgumentException);
}

TEST_F(Properties, ATypedReadConvertsNumbersAndStoresItsDefault) {
  // Both halves go to the even number, 2.5 down to 2 and 3.5 up to 4.
  for (auto [stored, read] : {std::pair<PropertyValue, int>(2.5, 2), {3.5f, 4}, {std::int64_t{7}, 7}, {"12", 12}}) {
    _properties->Set("level", stored);
    EXPECT_EQ(_properties->Get("level", 0), read);
  }
  _properties->Set("level", INT64_MAX);
  EXPECT_THROW(_properties->Get("level", 0), OutOfRangeException);
  // A bool is not among the converted types, so the stored int64 is an error and not true.
  EXPECT_THROW(_properties->Get("level", false), InvalidCastException);

  EXPECT_EQ(_properties->Get<std::string>("hat", "red"), "red");
  // The first read stored "red", so this default is no longer used.
  EXPECT_EQ(_properties->Get<std::string>("hat", "blue"), "red");
}

// Over the general activity client: the reading app's own sends neither checkpoints nor data.
class Progress : public Ombrel::Testing::LegacyGameTest {
 protected:
  Progress() {
    using Client = ActivityServices::V1::Core::ActivityService;
    Container->Bind<Client>().AsSingleton();
    _levels = Make<Sdk::GameLevelService>(Get<Client>());
    // The saving test sets values through the game and saves them through this service, so both
    // must have the same property store.
    _saves = Make<Sdk::PersistentPlayerPropertyService>(Get<Sdk::IPlayerProperties>(), Get<Client>());
    _levels->SetTrackedGame(_game);
    _saves->SetTrackedGame(_game);
  }

  // Created before the constructor's body runs, which hands it to both services.
  Ref<Sdk::IGame> _game = CreateGame("{}");
  Shared<Sdk::GameLevelService> _levels;
  Shared<Sdk::PersistentPlayerPropertyService> _saves;
};

TEST_F(Progress, SavesGoOneAfterTheOtherWithThePersistentPropertiesAsTheyWere) {
  // Every save is refused, which shows that a failure does not stop the queue.
  Refuse("activity_set_data");
  // Restoring makes "stars" persistent; "mood" is only set and must not turn up in a save.
  _saves->Restore({{{"stars", "int32", "0"}}});
  _game->PlayerProperties->Set("mood", "happy");
  for (int i = 0; i < 2; ++i) {
    _game->PlayerProperties->Increment("stars", 1);
    _saves->Save();
  }
  // Clears the keys but not the queue: the two saves before it keep their "stars", and the one
  // after it has an empty list.
  _saves->Reset();
  _saves->Save();

  Step();
  // After one step the three saves must not all be out, or they would not be waiting for each
  // other.
  EXPECT_LT(Posts("activity_set_data").size(), 3u);
  StepFor(0.2s);
  Lines saved;
  for (auto& argument : Arguments("activity_set_data")) saved.push_back(JsonText(argument["activity_data"]));
  EXPECT_THAT(saved,
              ElementsAre(R"({"properties":[{"key":"stars","type":"int32","value":"1"}]})",
                          R"({"properties":[{"key":"stars","type":"int32","value":"2"}]})", R"({"properties":[]})"));
}

TEST_F(Progress, ALevelIsACheckpointWhoseEventsFollowItsPromises) {
  Lines heard;
  _levels->LevelStarted.Add([&](auto, auto args) { heard.push_back("started " + args.LevelInfo.InstanceId); });
  _levels->LevelEnded.Add([&](auto, auto) { heard.push_back("ended"); });
  Answer("checkpoint_start", R"({"activity_instance_id": "i-9"})");
  Answer("checkpoint_finish", R"({"completed": true})");

  auto level = Settled(_levels->StartLevel(3)->Then([&] { heard.push_back("resolved"); }));
  EXPECT_EQ(Settled(_levels->EndLevel(level))->Completed(), true);
  // The refused start must add nothing to what was heard and must leave level 3 as the current
  // one.
  Refuse("checkpoint_start");
  EXPECT_NE(FailureOf(_levels->StartLevel(4)), "");

  EXPECT_THAT(heard, ElementsAre("resolved", "started i-9", "ended"));
  EXPECT_EQ(_levels->CurrentLevelId(), 3);
  EXPECT_EQ(JsonText(Arguments("checkpoint_start").at(0)), R"({"activity_id":"77","checkpoint_index":3})");
  EXPECT_EQ(Arguments("checkpoint_finish").at(0)["activity_instance_id"], "i-9");
}

TEST_F(Progress, TheReadingAppsOwnClientStartsALevelWithoutAnId) {
  EXPECT_EQ(Settled(Get<Sdk::ILevelService>()->StartLevel(1)).InstanceId, "");
}

}  // namespace
