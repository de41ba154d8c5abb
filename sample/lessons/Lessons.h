#pragma once

#include <map>
#include <set>

#include "sample/lessons/Lesson.h"

namespace Sample {

// The fewest letters to add, drop or change to make one text of the other.
size_t Distance(const std::string& from, const std::string& to);

// The lessons of many activities. A folder that can't be read takes only its own lessons away.
class Lessons {
 public:
  // Those of the activities that this build has, read once.
  static const Lessons& OfProject();
  static bool AreAllBuilt();  // false if the build was told to have only some

  // `activities` are folders of `root`, where order.txt stands too.
  Lessons(const std::filesystem::path& root, std::vector<std::string> activities);

  const std::vector<std::string>& Activities() const { return _activities; }
  const std::vector<Lesson>& All() const { return _lessons; }  // in teaching order
  const std::vector<std::string>& Problems() const { return _problems; }

  // Throws if anything is wrong with the activity of that name, or the one with that lesson.
  void Check(const std::string& name) const;

  const Lesson* WithId(const std::string& id) const;
  // Throws what is wrong with it or, if there is none, the nearest names.
  const Lesson& Named(const std::string& name) const;
  // The lessons of the activity of that name, else the one lesson.
  std::vector<const Lesson*> Meant(const std::string& name) const;

 private:
  void FindNames(const std::filesystem::path& root);
  void LeaveOutTwins();
  void PutInOrder(const std::filesystem::path& orderFile);
  void Complain(const std::string& problem, const std::set<std::string>& activities);

  std::vector<std::string> _activities;
  std::vector<Lesson> _lessons;
  std::vector<std::string> _problems;
  std::map<std::string, std::string> _problemsOfActivity;
  std::map<std::string, std::string> _activityOf;  // by all names that there are, also of what can't be read
};

}  // namespace Sample
