#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "sample/platform/Json.h"

namespace Sample {

// One NAME.lesson.json of an activity's folder; activities/README.md tells what it holds.
struct Lesson {
  // Both throw, naming the file, if one can't be read or lacks something.
  static Lesson Read(const std::filesystem::path& file);
  static std::vector<Lesson> AllIn(const std::filesystem::path& activityFolder);  // by their ids
  static std::vector<std::string> NamesIn(const std::filesystem::path& activityFolder);

  // Puts in what marks like "@stamps(WordSlow_cat)" stand for, as the making of the activity's sounds left it below
  // `made`. `Read` does so with the sounds of this build.
  void FillMarks(const std::filesystem::path& made);

  std::string Activity() const { return Folder.filename(); }
  std::filesystem::path File() const;
  std::filesystem::path JourneyFile() const;  // its own if there is one, else the one that it names
  bool IsLegacy() const { return Document.value("legacy", false); }
  bool IsTested() const { return Document.value("tested", true); }

  // Paths on the content network.
  std::string CataloguePath() const { return "catalogues/" + Name + ".json"; }
  std::string BoxCataloguePath() const { return "catalogues/" + Name + ".box.json"; }
  std::string ManifestPath() const { return "Game/" + Id; }  // a legacy lesson has this, and no catalogue
  std::string WebPath() const { return "web/" + Activity(); }

  // Which of the files that it is laid together from has the last word there.
  std::filesystem::path FileThatSays(const Json::json_pointer& place) const;

  std::string Name;
  std::string Id;  // a decimal number
  std::filesystem::path Folder;
  Json Document;  // laid over what its activity and that one's kind say for all lessons
};

}  // namespace Sample
