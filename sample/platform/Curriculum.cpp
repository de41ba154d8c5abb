#include "sample/platform/Curriculum.h"

#include <algorithm>

#include "sample/platform/Reply.h"

namespace Sample {

Curriculum::Curriculum(Json document, std::string contentRoot)
    : _document(std::move(document)), _contentRoot(std::move(contentRoot)) {}

Json Curriculum::Recommend(const Progress& progress) const {
  std::vector<const Json*> activities;
  for (const Json& activity : _document.at("activities")) activities.push_back(&activity);
  std::ranges::stable_sort(activities, {}, [&](const Json* activity) { return progress.Recency(activity->at("id")); });
  activities.resize(std::min(activities.size(), _document.at("recommendations").get<size_t>()));

  Json boxes = Json::array();
  for (const Json* activity : activities) {
    boxes.push_back(
        {{"activity_id", activity->at("id")},
         {"module_id", activity->at("module_id").dump()},
         {"node_id", activity->at("node_id").dump()},
         {"activity_type", activity->at("type")},
         {"hub_data",
          {{"catalog_urls", CatalogUrls(*activity)}, {"box_art_addressable_key", activity->at("box_art")}}}});
  }
  return boxes;
}

Json Curriculum::StartPayload(const std::string& activityId) const {
  const Json& activity = Activity(activityId);
  Json settings = {{"activity_id", activityId},
                   {"module_id", activity.at("module_id")},
                   {"node_id", activity.at("node_id")},
                   {"adaptive_process_data", Json::object()},
                   {"catalog_urls", CatalogUrls(activity)}};
  settings.update(activity.at("settings"));

  const bool legacy = activity.value("legacy", false);
  return {{"legacy_game", legacy},
          {legacy ? "legacy_activity_info" : "activity_info", settings},
          {"adaptive_info", AdaptiveInfo()}};
}

Json Curriculum::AdaptiveInfo() const { return {{"node_map", _document.at("node_map")}}; }

const Json& Curriculum::Activity(const std::string& activityId) const {
  for (const Json& activity : _document.at("activities")) {
    if (activity.at("id") == activityId) return activity;
  }
  throw Refusal(404, "No such activity");
}

Json Curriculum::CatalogUrls(const Json& activity) const {
  Json urls = Json::array();
  for (const Json& path : activity.at("catalogs")) urls.push_back(_contentRoot + "/" + path.get<std::string>());
  return urls;
}

}  // namespace Sample
