/*
 * Command line tool that reads an activity's table of films, gets each film from a store in the
 * user's cache folder and publishes it into the target folder. The store shoots what it lacks, so
 * a repeated run mostly copies. An exception ends the run with a failure code, though films
 * published before it remain.
 */
#include <cstdlib>

#include "content/ActivityContent.h"
#include "content/BuiltInContent.h"
#include "film/FilmStore.h"
#include "host/Types.h"
#include "host/assets/ContentFolders.h"
#include "host/device/UserFolders.h"

using namespace Host;
using namespace Ombrel;

constexpr auto Usage = R"(lumora-film ACTIVITY FOLDER [FILM]

Writes the films of activities/ACTIVITY, or only that one, into FOLDER. See docs/films.md.
)";

namespace {

// What the table of an activity's films says of one.
struct Order {
  static void Describe(Description<Order>& d) { d.Field("size", &Order::Size).Field("lesson", &Order::Lesson); }

  Vector2 Size{1280, 800};
  std::string Lesson;  // whose own files it may use too
};

OrderedMap<std::string, Order> OrdersOf(const std::string& activity) {
  auto file = ActivityContent::FilmsTable(activity);
  OrderedMap<std::string, Order> orders;
  JsonReader(AuthoredRules(), file.string()).ReadMember(orders, ParseJson(Files::Read(file), file.string()), "films");
  return orders;
}

// Flattens the parcels into one list, so that together they form a single layer of the film's
// contents.
Film::Entries EntriesFor(const std::string& activity, const std::string& lesson) {
  Film::Entries entries;
  for (auto& [name, parcel] : ActivityContent::OfFilms(activity, lesson).AllParcels())
    std::ranges::copy(parcel.Entries, std::back_inserter(entries));
  return entries;
}

}  // namespace

int main(int argc, char** argv) {
  if (argc < 3 || argc > 4) {
    fmt::print(stderr, "{0}", Usage);
    return EXIT_FAILURE;
  }
  try {
    RegisterHostTypes();
    FilmStore store(UserFolders("lumora").Cache / "films");
    auto builtIn = ContentFolders(BuiltInContent()).Entries;
    for (auto& [name, order] : OrdersOf(argv[1])) {
      // A fourth argument picks one film; the others are skipped before any of their files is
      // read.
      if (argc == 4 && name != argv[3]) continue;
      // The table's name for the film is also its scene's. The activity's entries come second and
      // so lie above the built-in ones.
      Film film(name, order.Size, {builtIn, EntriesFor(argv[1], order.Lesson)});
      Packer::Publish(Files::Path(argv[2]) / (name + ".mp4"), Files::Read(store.Get(film)));
    }
  } catch (const std::exception& error) {
    fmt::print(stderr, "The films of {0}: {1}\n", argv[1], error.what());
    return EXIT_FAILURE;
  }
}
