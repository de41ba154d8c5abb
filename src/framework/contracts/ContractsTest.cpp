/*
 * Checks the records and card events that the framework's parts exchange. Records are parsed from
 * JSON as in use, then compared with a twin and with copies that differ in one member.
 */
#include "framework/contracts/ActivityCards.h"
#include "framework/contracts/IActivityService.h"
#include "framework/contracts/IDescriptiveDataService.h"
#include "framework/json/JsonService.h"
#include "host/testing/HostTest.h"

using namespace Host;
using namespace Ombrel::ActivityServices::V1::Events;
using namespace Ombrel::DescriptiveDataServices::V1::Payloads;

namespace {

struct ContractsTest : Testing::HostTest {
  template <class T>
  Shared<T> Parse(std::string_view json) {
    return Make<Ombrel::JsonServices::Default::V1::Core::JsonService>()->Deserialize<T>(json);
  }

  // Another value in any one member makes another record.
  template <class T>
  void ExpectEqualityByValue(const Json& members) {
    // Parsed twice, so that the two are separate objects and can't be equal by identity alone.
    auto record = Parse<T>(JsonText(members)), twin = Parse<T>(JsonText(members));
    EXPECT_TRUE(record->Equals(twin.Get()));
    EXPECT_EQ(record->GetHashCode(), twin->GetHashCode());
    EXPECT_FALSE(record->Equals(nullptr));
    // An object of an unrelated type must compare as unequal, not fail.
    EXPECT_FALSE(record->Equals(&Services()));
    for (auto& [name, value] : members.items()) {
      auto other = members;
      // Zero stands in for texts, numbers and flags alike, so no sample member may itself be 0 or
      // false.
      other[name] = 0;
      EXPECT_FALSE(record->Equals(*Parse<T>(JsonText(other)))) << name;
    }
  }
};

TEST_F(ContractsTest, ActivityRecordsAreEqualByTheirValues) {
  ExpectEqualityByValue<ActivityInfo>(
      {{"id", "7"}, {"type", "Game"}, {"label", "Frogs"}, {"name", "frogs"}, {"build_id", 2}});
  ExpectEqualityByValue<UserActivityInfo>({{"plays", 3}, {"is_favorite", true}, {"build_id", 2}});
}

TEST_F(ContractsTest, CardEventsTakeTheirIdFromThePayload) {
  // Only the id is given, as the events take nothing else from the record here.
  auto frogs = Parse<ActivityInfo>(R"({"id": "7"})");
  EXPECT_EQ(ActivityClickedEventArgs(frogs).Id, "7");
  EXPECT_EQ(ActivitySetFavoriteEventArgs(frogs, false).Id, "7");
  // Made from a bare id, the event has no record to offer.
  EXPECT_FALSE(ActivityClickedEventArgs("7").Payload);
}

}  // namespace
