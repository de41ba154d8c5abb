/*
 * Turns lessons into the JSON that the hub and the games receive. Offer sets which lessons
 * Recommend may choose from, while the start payloads look a lesson up by id whether it is offered
 * or not. Both lay the lesson's own settings over generated defaults and fill in web addresses
 * last, so that marks inside the settings are replaced too. The offered list points at lessons
 * owned elsewhere, so the Lessons object must outlive this one.
 */
#include "sample/platform/Curriculum.h"

#include <algorithm>
#include <iterator>

#include "sample/platform/Reply.h"

namespace Sample {
namespace {

constexpr size_t Recommendations = 6;
constexpr const char* NodeMap = "sample-1";
constexpr int ModuleId = 1;
constexpr std::string_view WebMark = "{web}";

// Walks objects and arrays to any depth. Only a mark at the start of a text counts: with the
// address "A", "{web}/x" becomes "A/x", but "see {web}" stays as it is.
void FillInWebAddress(Json& value, const std::string& address) {
  if (value.is_structured()) {
    for (Json& part : value) FillInWebAddress(part, address);
  } else if (auto text = value.get_ptr<std::string*>(); text && text->starts_with(WebMark)) {
    text->replace(0, WebMark.size(), address);
  }
}

}  // namespace

Curriculum::Curriculum(const Lessons& lessons, std::string contentRoot)
    : _lessons(lessons), _contentRoot(std::move(contentRoot)) {
  Offer({});
}

void Curriculum::Offer(const std::vector<std::string>& names) {
  // Built aside and assigned at the end, so that an exception on the way leaves the former offer
  // in place.
  std::vector<const Lesson*> offered;
  for (const std::string& name : names) std::ranges::copy(_lessons.Meant(name), std::back_inserter(offered));
  if (names.empty()) {
    for (const Lesson& lesson : _lessons.All()) offered.push_back(&lesson);
  }
  _offered = offered;
}

Json Curriculum::Recommend(const Progress& progress) const {
  std::vector<const Lesson*> lessons = _offered;
  // Lowest recency comes first. The sort must be stable, so that lessons of equal recency keep the
  // order in which they were offered.
  std::ranges::stable_sort(lessons, {}, [&](const Lesson* lesson) { return progress.Recency(lesson->Id); });
  // A list shorter than six keeps its length; resizing it to six would append null pointers.
  lessons.resize(std::min(lessons.size(), Recommendations));

  Json boxes = Json::array();
  for (const Lesson* lesson : lessons) {
    boxes.push_back({{"activity_id", lesson->Id},
                     {"module_id", std::to_string(ModuleId)},
                     {"node_id", lesson->Id},
                     {"activity_type", lesson->Document.at("type")},
                     {"hub_data",
                      {{"catalog_urls", Json::array({Address(lesson->BoxCataloguePath())})},
                       {"box_art_addressable_key", lesson->Document.at("box_art")}}}});
  }
  return boxes;
}

Json Curriculum::StartPayload(const std::string& activityId) const {
  const Lesson& lesson = LessonWithId(activityId);
  if (lesson.IsLegacy()) {
    return {{"legacy_game", true},
            {"legacy_activity_info", LegacyStartPayload(activityId)},
            {"adaptive_info", AdaptiveInfo()}};
  }
  Json settings = {{"activity_id", lesson.Id},
                   {"module_id", ModuleId},
                   {"node_id", lesson.Document.at("id")},
                   {"adaptive_process_data", Json::object()},
                   {"catalog_urls", Json::array({Address(lesson.CataloguePath())})}};
  // This replaces whole top-level values: an object in the lesson's settings takes the place of a
  // default object of the same name.
  settings.update(lesson.Document.at("settings"));
  FillInWebAddress(settings, Address(lesson.WebPath()));
  return {{"legacy_game", false}, {"activity_info", settings}, {"adaptive_info", AdaptiveInfo()}};
}

Json Curriculum::LegacyStartPayload(const std::string& activityId) const {
  const Lesson& lesson = LessonWithId(activityId);
  if (!lesson.IsLegacy()) throw Refusal(404, "No such game");
  Json payload = {{"activity_id", "play-" + lesson.Id},
                  {"activity_data",
                   {{"id", lesson.Id},
                    {"type", "Game"},
                    {"hub_icon", "Game"},
                    {"name", lesson.Name},
                    {"label", lesson.Document.at("about")},
                    {"level", "1"},
                    {"module_id", std::to_string(ModuleId)},
                    {"node_id", lesson.Id}}},
                  {"game_data", Json::object()}};
  // Here nested objects are merged, so settings with {"activity_data": {"level": "2"}} change the
  // level and keep the generated id and name.
  payload.update(lesson.Document.at("settings"), /*merge_objects=*/true);
  FillInWebAddress(payload, Address(lesson.WebPath()));
  return payload;
}

Json Curriculum::AdaptiveInfo() const { return {{"node_map", NodeMap}}; }

const Lesson& Curriculum::LessonWithId(const std::string& activityId) const {
  if (const Lesson* lesson = _lessons.WithId(activityId)) return *lesson;
  throw Refusal(404, "No such activity");
}

}  // namespace Sample
