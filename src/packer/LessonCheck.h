#pragma once
#include <map>
#include <set>
#include <string>
#include <vector>

#include "content/ActivityContent.h"
#include "packer/GameBundles.h"
#include "sample/lessons/Lesson.h"

namespace Ombrel {

// Looks at the lessons of one activity as strictly as the packer does at templates. All that read their data in the app
// read it here too: they say that they do by the mark `Host::Reads`. So it finds what none of them reads, and what they
// can't. It also finds the sounds and pictures that a lesson names and doesn't get.
class LessonCheck {
 public:
  void Add(const Sample::Lesson& lesson, const ActivityContent& content, const Host::AssetLocations& assets);
  void AddOfGame(const Sample::Lesson& lesson, const ActivityContent& content, const std::vector<GameBundle>& bundles);

  // With a line for each mistake, once all lessons are added.
  void ThrowIfAnyIsWrong() const;

 private:
  class Reader;
  class ReaderWithCatalogue;
  class ReaderOfGame;

  int _lessons = 0;
  std::set<std::string> _mistakes;
  std::map<std::string, int> _lessonsWith;  // for each mistake in what the activity says for all lessons
};

}  // namespace Ombrel
