/*
 * Loads small asset containers from content written in the tests and looks animals up in them by
 * letter. `Holding` turns a few JSON pairs into an asset named "Zoo", and the tests then check
 * what a known letter gives and what a missing one leaves in the log.
 */
#include "legacy/game-kit/containers/AssetContainers.h"

#include "host/assets/Resources.h"
#include "host/testing/HostTest.h"

using namespace Host;
using namespace Ombrel;

namespace {

class AssetContainersTest : public Host::Testing::HostTest {
 protected:
  template <class T>
  Shared<T> Holding(std::string_view pairs) {
    // The content names its type by what `TypeInfo` holds for T, so one helper serves all three
    // containers. Doubled braces come out of `Format` as single ones.
    auto& type = TypeInfo::Of<T>();
    AddContent("Zoo.asset.json", Format(R"({{"type": "{0}", "_animalPairs": [{1}]}})", type.Name, pairs));
    return The<Resources>().Load<T>("Zoo");
  }
};

TEST_F(AssetContainersTest, TheFirstAnimalOfALetterIsMadeAnewEachTime) {
  AddContent("Ant.template.json", R"({"scale": 2, "components": [{"type": "Host.Animator"}]})");
  AddContent("Ape.template.json", "{}");
  // Two entries share the letter "a"; the scale of 2 below shows that the first, Ant, wins over
  // Ape.
  auto zoo = Holding<AnimalLettersContainer>(
      R"({"Letter": "a", "AnimalObjectTemplate": "Ant"}, {"Letter": "a", "AnimalObjectTemplate": "Ape"})");
  auto ant = zoo->CreateAnimal("a");
  EXPECT_EQ(ant->Owner().LocalScale().x, 2);
  EXPECT_NE(zoo->CreateAnimalLetterSceneObject("a")->Get<Animator>(), ant);
  EXPECT_TRUE(zoo->AnimalLetterExists("a"));

  // Letters are matched by case. The existence check logs nothing, so three misses leave two
  // lines.
  EXPECT_FALSE(zoo->AnimalLetterExists("A") || zoo->CreateAnimal("A") || zoo->CreateAnimalLetterSceneObject("b"));
  EXPECT_EQ(TakeLog(LogLevel::Error),
            (Lines{"Failed to load animal phoneme for letter: A", "Failed to load animal gameobject for letter: b"}));
}

TEST_F(AssetContainersTest, AMissingMeshOnlyWarns) {
  auto zoo = Holding<AnimalMeshContainer>(R"({"Letter": "a", "AnimalMesh": {"points": [[1, 2, 3]]}})");
  EXPECT_EQ(zoo->CreateAnimalMesh("a")->Points.size(), 1);
  EXPECT_FALSE(zoo->CreateAnimalMesh("b"));
  EXPECT_EQ(TakeLog(), Lines{"Failed to load animal mesh for letter: b"});
}

TEST_F(AssetContainersTest, AMissingPictureIsNotWorthALine) {
  AddContent("Ant.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8"/>)");
  auto zoo = Holding<AnimalSpritesContainer>(R"({"Letter": "a", "Sprite": "Ant"})");
  EXPECT_EQ(zoo->GetSprite("a")->Name(), "Ant");
  EXPECT_FALSE(zoo->GetSprite("b"));
  EXPECT_EQ(TakeLog(), Lines{});
}

}  // namespace
