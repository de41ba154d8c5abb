#include "sample/lessons/Lesson.h"

#include <algorithm>
#include <stdexcept>

#include "BuiltActivities.h"

namespace Sample {
namespace {

namespace fs = std::filesystem;

constexpr std::string_view Ending = ".lesson.json";

/// Unlike a merge patch it keeps a null, which settings may well hold.
void LayOver(Json& below, const Json& above) {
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
    value = marks[value.get<std::string>()];
  }
}

}  // namespace

Lesson Lesson::Read(const fs::path& file) {
  const auto require = [&](bool holds, const std::string& what) {
    if (!holds) throw std::runtime_error(file.string() + ": a lesson needs " + what);
  };
  const fs::path folder = file.parent_path();
  const Json activity = ReadJsonFile(folder / "activity.json");
  Json document = {{"type", "game"}, {"settings", Json::object()}};
  if (activity.contains("kind")) {
    LayOver(document, ReadJsonFile(folder / "../shared/kinds" / (activity["kind"].get<std::string>() + ".json")));
  }
  if (activity.contains("lessons")) LayOver(document, activity["lessons"]);
  LayOver(document, ReadJsonFile(file));

  require(document.is_object(), "to be an object");
  require(document["id"].is_number_unsigned(), "a whole number as its \"id\"");
  require(document["about"].is_string(), "a line \"about\" it");
  require(document["box_art"].is_string(), "the key of its \"box_art\"");
  require(document["settings"].is_object(), "an object as its \"settings\"");
  Lesson lesson{file.stem().stem(), document["id"].dump(), folder, document};
  lesson.FillMarks(MadeFolder);
  return lesson;
}

void Lesson::FillMarks(const fs::path& made) {
  const fs::path marks = made / Activity() / ("." + Name + ".marks.json");
  if (fs::exists(marks)) Fill(Document, ReadJsonFile(marks));
}

std::vector<Lesson> Lesson::AllIn(const fs::path& activityFolder) {
  std::vector<Lesson> lessons;
  for (const auto& entry : fs::directory_iterator(activityFolder)) {
    if (entry.path().native().ends_with(Ending)) lessons.push_back(Read(entry));
  }
  std::sort(lessons.begin(), lessons.end(), [](const Lesson& a, const Lesson& b) {
    return std::tie(a.Document["id"], a.Name) < std::tie(b.Document["id"], b.Name);
  });
  return lessons;
}

fs::path Lesson::File() const { return Folder / (Name + std::string(Ending)); }

fs::path Lesson::JourneyFile() const {
  const fs::path own = Folder / (Name + ".journey");
  return fs::exists(own) ? own : Folder / (Document.value("journey", Name) + ".journey");
}

}  // namespace Sample
