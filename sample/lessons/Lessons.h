#pragma once

#include "sample/lessons/Lesson.h"

namespace Sample {

/// The fewest letters to add, drop or change to make one text of the other.
size_t Distance(const std::string& from, const std::string& to);

/// The lessons of many activities. A folder that can't be read takes only its own lessons away.
class Lessons {
 public:
  /// Those of the activities that this build has, read once.
  static const Lessons& OfProject();
  static bool AreAllBuilt();  ///< False if the build was told to have only some.

  /// `activities` are folders of `root`, where order.txt stands too.
  Lessons(const std::filesystem::path& root, std::vector<std::string> activities);

  const std::vector<std::string>& Activities() const { return _activities; }
  const std::vector<Lesson>& All() const { return _lessons; }  ///< In teaching order.
  const std::vector<std::string>& Problems() const { return _problems; }

  const Lesson* WithId(const std::string& id) const;
  /// Throws with the nearest names if there is none.
  const Lesson& Named(const std::string& name) const;
  /// The lessons of the activity of that name, else the one lesson.
  std::vector<const Lesson*> Meant(const std::string& name) const;

 private:
  void Add(Lesson lesson);
  void PutInOrder(const std::filesystem::path& orderFile);

  std::vector<std::string> _activities;
  std::vector<Lesson> _lessons;
  std::vector<std::string> _problems;
};

}  // namespace Sample
