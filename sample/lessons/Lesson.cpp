/*
 * Builds a lesson from up to three JSON files, laid over one another from the most general to the
 * most special: the kind, the activity and the lesson itself. `Read` lays the layers over built-in
 * defaults, checks the result, and then swaps marks for the values that the making of the sounds
 * left. The same list of layers later answers which file decided a value, so reading and blaming
 * follow one order. Any failure comes out as an exception.
 */
#include "sample/lessons/Lesson.h"

#include <algorithm>
#include <stdexcept>

#include "BuiltActivities.h"

namespace Sample {
namespace {

namespace fs = std::filesystem;

constexpr std::string_view Ending = ".lesson.json";

// activities/README.md tells what they are.
constexpr std::string_view Members[] = {
    "id",    "about", "type",    "box_art", "settings", "legacy", "packet",
    "files", "words", "journey", "tested",  "restless", "quit",   "test_frames_a_second"};

constexpr const char* Types[] = {"game", "book", "video"};

// Unlike a merge patch it keeps a null, which settings may well hold.
void LayOver(Json& below, const Json& above) {
  // Only two objects are merged member by member; anything else, arrays included, is replaced
  // whole. A member that is new below starts as null through `operator[]`, so it takes this branch
  // and is simply copied.
  if (!below.is_object() || !above.is_object()) {
    below = above;
    return;
  }
  for (auto member = above.begin(); member != above.end(); ++member) LayOver(below[member.key()], *member);
}

void Fill(Json& value, const Json& marks) {
  if (value.is_structured()) {
    for (Json& part : value) Fill(part, marks);
  } else if (value.is_string() && marks.contains(value.get<std::string>())) {
    // The whole string has to be a mark; one inside a longer text stays. What is put in isn't
    // searched for marks again.
    value = marks[value.get<std::string>()];
  }
}

// What is said of a lesson, by files: its activity's kind, its activity and itself. Each lies over those before it.
std::vector<std::pair<fs::path, Json>> LayersOf(const fs::path& file) {
  const fs::path activityFile = file.parent_path() / "activity.json";
  const Json activity = ReadJsonFile(activityFile);
  std::vector<std::pair<fs::path, Json>> layers;
  if (activity.contains("kind")) {
    const fs::path kinds = file.parent_path().parent_path() / "shared/kinds";
    const fs::path kind = kinds / (activity["kind"].get<std::string>() + ".json");
    layers.emplace_back(kind, ReadJsonFile(kind));
  }
  // Only the "lessons" part of activity.json is a layer, so its "kind" never reaches the lesson's
  // document.
  layers.emplace_back(activityFile, activity.value("lessons", Json::object()));
  layers.emplace_back(file, ReadJsonFile(file));
  return layers;
}

}  // namespace

Lesson Lesson::Read(const fs::path& file) {
  const auto require = [&](bool holds, const std::string& what) {
    if (!holds) throw std::runtime_error(file.string() + ": a lesson needs " + what);
  };
  Json document = {{"type", "game"}, {"settings", Json::object()}};
  for (const auto& [layer, text] : LayersOf(file)) {
    LayOver(document, text);
    // Checking each layer by itself, rather than the merged document, lets the message name the
    // file with the misspelt member.
    for (const auto& member : text.items()) {
      if (std::ranges::find(Members, member.key()) != std::end(Members)) continue;
      throw std::runtime_error(layer.string() + ": a lesson has no member \"" + member.key() + '"');
    }
  }

  require(document.is_object(), "to be an object");
  // On a document that isn't const, `[]` adds a missing member as null, so these checks refuse an
  // absent member just like one of the wrong type.
  require(document["id"].is_number_unsigned(), "a whole number as its \"id\"");
  require(document["about"].is_string(), "a line \"about\" it");
  require(document["box_art"].is_string(), "the key of its \"box_art\"");
  require(std::ranges::count(Types, document["type"]), "\"game\", \"book\" or \"video\" as its \"type\"");
  require(document["settings"].is_object(), "an object as its \"settings\"");
  // Two stems take off both endings: "letter-a.lesson.json" becomes "letter-a.lesson", then
  // "letter-a".
  Lesson lesson{file.stem().stem(), document["id"].dump(), file.parent_path(), document};
  lesson.FillMarks(MadeFolder);
  return lesson;
}

void Lesson::FillMarks(const fs::path& made) {
  const fs::path marks = made / Activity() / ("." + Name + ".marks.json");
  // Without a marks file the marks stay in the document as they are.
  if (fs::exists(marks)) Fill(Document, ReadJsonFile(marks));
}

std::vector<Lesson> Lesson::AllIn(const fs::path& activityFolder) {
  std::vector<Lesson> lessons;
  for (const std::string& name : NamesIn(activityFolder)) {
    lessons.push_back(Read(activityFolder / (name + std::string(Ending))));
  }
  // The ids are compared as JSON numbers, so 9 comes before 10, which the texts in `Id` would turn
  // round. The name decides between equal ids and keeps the result independent of the directory's
  // order.
  std::sort(lessons.begin(), lessons.end(), [](const Lesson& a, const Lesson& b) {
    return std::tie(a.Document["id"], a.Name) < std::tie(b.Document["id"], b.Name);
  });
  return lessons;
}

std::vector<std::string> Lesson::NamesIn(const fs::path& activityFolder) {
  std::vector<std::string> names;
  for (const auto& entry : fs::directory_iterator(activityFolder)) {
    if (entry.path().native().ends_with(Ending)) names.push_back(entry.path().stem().stem());
  }
  return names;
}

fs::path Lesson::File() const { return Folder / (Name + std::string(Ending)); }

fs::path Lesson::JourneyFile() const {
  const fs::path own = Folder / (Name + ".journey");
  return fs::exists(own) ? own : Folder / (Document.value("journey", Name) + ".journey");
}

fs::path Lesson::FileThatSays(const Json::json_pointer& place) const {
  const auto layers = LayersOf(File());
  const auto says = [&](const auto& layer) { return layer.second.contains(place); };
  // Searched from the back, because a later layer lies over the earlier ones. If none has the
  // place, the lesson's own file is the answer.
  const auto last = std::find_if(layers.rbegin(), layers.rend(), says);
  return last == layers.rend() ? File() : last->first;
}

}  // namespace Sample
