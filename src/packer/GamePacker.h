#pragma once
#include <map>
#include <optional>
#include <string>

#include "content/ActivityContent.h"
#include "packer/GameBundles.h"
#include "packer/LessonCheck.h"
#include "sample/lessons/Lesson.h"

namespace Ombrel {

// Makes of the lessons of one legacy game what the content network serves: for each a manifest and a packet below
// "Game/ID", and the bundles that the manifests list. Lessons and games share the bundles that are alike.
class GamePacker {
 public:
  // Loads every asset that they need, and throws if anything is wrong.
  GamePacker(const ActivityContent& content, const std::vector<Sample::Lesson>& lessons);

  void WriteTo(const Host::Files::Path& network) const;

 private:
  using Version = std::optional<std::string>;

  void AddLesson(const ActivityContent& content, const Sample::Lesson& lesson, const Version& version);
  void ListBundle(Host::Json& manifest, const GameBundle& bundle, const Version& version);

  std::string _activity;
  LessonCheck _check;
  std::map<std::string, std::string> _files;  // their bytes, by their paths on the network
};

}  // namespace Ombrel
