/*
 * Checks the list helpers, the lists that use up their entries, the two-way map and the dictionary
 * asset. Where an exact order matters, a test scripts the host's chance and the expected result
 * follows from those draws. Elsewhere it repeats random rounds and checks what must hold for any
 * draw.
 */
#include "host/assets/Resources.h"
#include "host/testing/HostTest.h"
#include "legacy/util/collections/BiDictionary.h"
#include "legacy/util/collections/ExhaustiveList.h"
#include "legacy/util/collections/ScriptableDictionary.h"

namespace {

using namespace Host;
using namespace Ombrel;
using namespace Ombrel::CollectionUtilities;
using Keldra::Reading::Utilities::Collections::BiDictionary;
using testing::ElementsAre;

class Collections : public Testing::HostTest {
 protected:
  template <class List>
  static std::string Draw(List& list, int count) {
    // The items are joined into one string, so a test can compare the order or match the letters
    // in any order.
    std::string drawn;
    while (count--) drawn += list.GetRandom();
    return drawn;
  }
};

TEST_F(Collections, RotationMovesEveryItemByOnePlace) {
  std::string letters = "abc", none;
  RotateElements(letters, true);
  EXPECT_EQ(letters, "cab");
  // From "cab" the first step back gives "abc" and the second "bca".
  RotateElements(letters, false);
  RotateElements(letters, false);
  EXPECT_EQ(letters, "bca");
  RotateElements(none, true);
  EXPECT_EQ(none, "");
}

TEST_F(Collections, AShuffleNeverGivesTheOrderToAvoid) {
  // Some starts equal the avoided order, others can be shuffled into it, and some have repeated
  // letters. For "ba" against "ab" the forced swap yields "ab" itself, and the final swap of
  // unequal neighbours turns it back into "ba".
  for (auto [start, avoided] : {std::pair("ab", "ab"), {"ba", "ab"}, {"xxy", "xxy"}, {"tac", "cat"}, {"noon", "noon"}})
    for (int round = 0; round < 50; ++round) {
      std::string letters = start;
      ShuffleAvoidOrder(letters, avoided);
      ASSERT_NE(letters, avoided);
      ASSERT_TRUE(std::ranges::is_permutation(letters, std::string(start)));
    }

  // Neither list can change: one differs in length from the order to avoid, and the other has no
  // second arrangement.
  std::string shorter = "ab", alike = "ooo";
  ShuffleAvoidOrder(shorter, "abc");
  ShuffleAvoidOrder(alike, alike);
  EXPECT_EQ(shorter + alike, "abooo");
}

TEST_F(Collections, APickWithAConditionTriesEachItemOnceAndEndsOnTheLast) {
  std::vector<int> tried;
  // The first 1 picks index 1, the item 3. Indices 0 and 2 remain, so the second 1 picks the 5.
  // After that only index 0 is left, and the item 1 is returned although it does not fit.
  The<Chance>().Script({1, 1});
  int picked = RandomElementWhich(std::vector{1, 3, 5}, [&](int each) {
    tried.push_back(each);
    return each % 2 == 0;
  });
  EXPECT_THAT(tried, ElementsAre(3, 5, 1));
  EXPECT_EQ(picked, 1);
  EXPECT_THROW(RandomElement(std::vector<int>()), OutOfRangeException);
}

TEST_F(Collections, AnExhaustiveListGivesEachItemOnceACycleAndRereadsItsSource) {
  auto source = std::make_shared<std::vector<std::string>>(Lines{"a", "b", "c"});
  ExhaustiveList<std::string> list(source);
  // The list copied its entries when it was made, so the new item is missing from the first cycle
  // and appears after the refill.
  source->push_back("d");
  EXPECT_THAT(Draw(list, 3), testing::UnorderedElementsAre('a', 'b', 'c'));
  EXPECT_THAT(Draw(list, 4), testing::UnorderedElementsAre('a', 'b', 'c', 'd'));

  list.SetIsResetOnEmpty(false);
  // The seven draws used up both cycles, and with no refill a draw gives a default value, while
  // the forced draw throws.
  EXPECT_EQ(list.GetRandom(), "");
  EXPECT_THROW(list.ForceGetRandom(), OutOfRangeException);
}

TEST_F(Collections, AWeightedListUsesUpItsWeights) {
  WeightedExhaustiveList<std::string> list({{"a", 2}, {"b", 1}});
  // The weights add up to 3, and a draw of 1 falls within the 2 of "a". With 1 and 1 left, the
  // next 1 falls to "b", which is then used up. Only "a" remains for the last draw.
  The<Chance>().Script({1, 1});
  EXPECT_EQ(Draw(list, 3), "aba");
  for (int cycle = 0; cycle < 10; ++cycle) EXPECT_THAT(Draw(list, 3), testing::UnorderedElementsAre('a', 'a', 'b'));
  // The last cycle ended exactly, and a forced draw does not refill.
  EXPECT_THROW(list.ForceGetRandom(), OutOfRangeException);
}

TEST_F(Collections, ABiDictionaryStaysOneToOne) {
  BiDictionary<std::string, int> numbers;
  numbers.Add("one", 1);
  numbers.Reverse().Add(2, "two");
  EXPECT_THROW(numbers.Add("uno", 1), ArgumentException);
  EXPECT_FALSE(numbers.ContainsKey("uno"));
  EXPECT_EQ(numbers["two"], 2);

  // The key held 1 and the value belonged to "two", so both old pairs go and a single one remains.
  numbers.Set("one", 2);
  EXPECT_THAT(numbers.Keys(), ElementsAre("one"));
  EXPECT_THAT(numbers.Reverse().Keys(), ElementsAre(2));

  std::vector<std::pair<int, std::string>> copied(2);
  // The one pair goes to the second place and the first keeps its default. A start of 2 leaves no
  // room for it.
  numbers.Reverse().CopyTo(copied, 1);
  EXPECT_THAT(copied, ElementsAre(testing::Pair(0, ""), testing::Pair(2, "one")));
  EXPECT_THROW(numbers.Reverse().CopyTo(copied, 2), ArgumentException);

  // The key exists but is paired with "one", so nothing is removed.
  EXPECT_FALSE(numbers.Reverse().Remove(2, "two"));
  EXPECT_TRUE(numbers.Reverse().Remove(2, "one"));
  EXPECT_THROW(numbers["one"], KeyNotFoundException);
}

TEST_F(Collections, ALoadedBiDictionaryAnswersFromBothSides) {
  using Numbers = BiDictionary<std::string, int>;
  auto numbers = Read<Numbers>(ParseJson(R"({"one": 1, "two": 2})"));
  // Writing and reading again shows that the reverse side is rebuilt from the one map in the JSON.
  EXPECT_EQ(Read<Numbers>(Write(numbers)).Reverse()[2], "two");
  EXPECT_THROW(Read<Numbers>(ParseJson(R"({"one": 1, "uno": 1})")), ArgumentException);
}

struct Prices final : ScriptableDictionary<SerializableKvp<std::string, int>> {
  static void Describe(Description<Prices>& d) { d.Name("Test.Prices").Bases<ScriptableDictionary>(); }
};

TEST_F(Collections, InADictionaryAssetTheFirstEntryOfAKeyCounts) {
  // The asset's JSON gives its type by name, so the type is registered before the load.
  TypeRegistry::Add<Prices>();
  AddContent("Prices.asset.json", R"({"type": "Test.Prices", "_entries": [
      {"_key": "red", "_value": 1}, {"_key": "blue", "_value": 2}, {"_key": "red", "_value": 3}]})");
  auto prices = The<Resources>().Load<Prices>("Prices");

  EXPECT_EQ(prices->TryGetValue("red"), 1);
  EXPECT_EQ(prices->TryGetValue("green"), std::nullopt);
  // Items that fail are not tried again, so the single blue entry is reached whatever the draws.
  EXPECT_EQ(prices->GetRandomWhich([](auto& entry) { return entry.Key() == "blue"; }).Value(), 2);
}

}  // namespace
