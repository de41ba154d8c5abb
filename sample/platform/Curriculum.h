#pragma once

#include <string>

#include "sample/platform/Json.h"
#include "sample/platform/Progress.h"

namespace Sample {

/// The activities on offer, as the activities file gives them, and the order in which a child gets them.
class Curriculum {
 public:
  /// `contentRoot` is put before the activities' catalogue paths.
  Curriculum(Json document, std::string contentRoot);

  /// The hub's boxes: what the child has never played, in the file's order, then what was played longest ago.
  Json Recommend(const Progress& progress) const;

  Json StartPayload(const std::string& activityId) const;
  Json AdaptiveInfo() const;

  /// Throws a Refusal if there is no such activity.
  const Json& Activity(const std::string& activityId) const;

 private:
  Json CatalogUrls(const Json& activity) const;

  Json _document;
  std::string _contentRoot;
};

}  // namespace Sample
