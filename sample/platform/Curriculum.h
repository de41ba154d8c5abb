#pragma once

#include <string>

#include "sample/lessons/Lessons.h"
#include "sample/platform/Progress.h"

namespace Sample {

// The lessons as the web API tells of them, and the order in which a child gets them.
class Curriculum {
 public:
  // `contentRoot` is put before the lessons' paths on the content network.
  Curriculum(const Lessons& lessons, std::string contentRoot);

  // The hub gets only these lessons or activities; with none, all. Any lesson can still be started by its id.
  void Offer(const std::vector<std::string>& names);

  // The hub's boxes: what the child has never played, in teaching order, then what was played longest ago.
  Json Recommend(const Progress& progress) const;

  Json StartPayload(const std::string& activityId) const;
  // What a legacy game is told at its start, by either API.
  Json LegacyStartPayload(const std::string& activityId) const;
  Json AdaptiveInfo() const;

  // Throws a Refusal if there is none.
  const Lesson& LessonWithId(const std::string& activityId) const;

 private:
  std::string Address(const std::string& path) const { return _contentRoot + "/" + path; }

  const Lessons& _lessons;
  std::vector<const Lesson*> _offered;
  std::string _contentRoot;
};

}  // namespace Sample
