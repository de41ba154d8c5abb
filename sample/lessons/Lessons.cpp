/*
 * Collects the lessons of the chosen activities, and keeps what is wrong with them as text instead
 * of failing at once. The constructor maps names to activities, reads the lessons, drops those
 * whose id or name is taken, and sorts the rest by order.txt. Problems are kept both in one list
 * and by activity. Lookups by name consult the latter first, so a fault in one activity doesn't
 * stop work on another.
 */
#include "sample/lessons/Lessons.h"

#include <algorithm>
#include <fstream>
#include <iterator>
#include <numeric>
#include <sstream>
#include <stdexcept>

#include "BuiltActivities.h"

namespace Sample {
namespace {

constexpr size_t NamesSuggested = 3;

size_t Remoteness(const std::string& wanted, const Lesson& lesson) {
  if (lesson.Name.find(wanted) != std::string::npos) return 0;
  // The added 1 lets a lesson's own name win over an equally near activity. "frog" is 0 from the
  // activity frog, which makes its lessons 1 away.
  return std::min(Distance(wanted, lesson.Name), Distance(wanted, lesson.Activity()) + 1);
}

std::vector<std::string> WordsOf(const std::string& text) {
  std::istringstream stream(text);
  return {std::istream_iterator<std::string>(stream), {}};
}

}  // namespace

// Keeps one row of the edit distance table: after each letter of `from`, `row[i]` is the distance
// from the letters so far to the first i of `to`. It starts as 0, 1, 2 and so on, the cost of
// adding i letters to nothing. "leters" to "letters" gives 1.
size_t Distance(const std::string& from, const std::string& to) {
  std::vector<size_t> row(to.size() + 1);
  std::iota(row.begin(), row.end(), 0);
  for (char letter : from) {
    size_t diagonal = row[0]++;
    for (size_t i = 1; i < row.size(); ++i) {
      const size_t changed = diagonal + (letter != to[i - 1]);
      // The choices are to change or keep the letter, to drop it, or to add one. `exchange` hands
      // back the old `row[i]`, which is the diagonal for the next i.
      diagonal = std::exchange(row[i], std::min({changed, row[i] + 1, row[i - 1] + 1}));
    }
  }
  return row.back();
}

const Lessons& Lessons::OfProject() {
  static const Lessons lessons(ActivitiesFolder, WordsOf(BuiltActivities));
  return lessons;
}

bool Lessons::AreAllBuilt() { return std::string_view(ChosenActivities).empty(); }

Lessons::Lessons(const std::filesystem::path& root, std::vector<std::string> activities)
    : _activities(std::move(activities)) {
  // The names must be known before order.txt is checked against them. Twins can be in different
  // activities, so they are sought only after all are read.
  FindNames(root);
  for (const std::string& activity : _activities) {
    try {
      // `AllIn` returns either all lessons of the activity or throws, so a broken one leaves none
      // of its activity's lessons here.
      std::ranges::move(Lesson::AllIn(root / activity), std::back_inserter(_lessons));
    } catch (const std::exception& error) {
      Complain(error.what(), {activity});
    }
  }
  LeaveOutTwins();
  PutInOrder(root / "order.txt");
}

void Lessons::FindNames(const std::filesystem::path& root) {
  for (const auto& folder : std::filesystem::directory_iterator(root)) {
    if (!std::filesystem::exists(folder.path() / "activity.json")) continue;
    const std::string activity = folder.path().filename();
    _activityOf[activity] = activity;
    // This looks at file names only and at every activity below `root`, so order.txt may name
    // lessons that can't be read or that this build leaves out.
    for (const std::string& lesson : Lesson::NamesIn(folder)) _activityOf[lesson] = activity;
  }
}

void Lessons::LeaveOutTwins() {
  const std::vector<Lesson> all = std::exchange(_lessons, {});
  for (const Lesson& lesson : all) {
    const auto isTwin = [&](const Lesson& other) { return other.Id == lesson.Id || other.Name == lesson.Name; };
    // The first one read stays: activities come in the order given, and lessons within one by id.
    // Both activities are blamed, since either may have to change.
    const auto twin = std::ranges::find_if(_lessons, isTwin);
    if (twin == _lessons.end()) {
      _lessons.push_back(lesson);
      continue;
    }
    std::string problem = lesson.File().string() + " has the name of " + twin->File().string();
    if (twin->Id == lesson.Id) {
      // Counts over `all`, which still holds the twins left out. With 9 taken twice and 10 once,
      // the answer is 11.
      unsigned long free = std::stoul(lesson.Id);
      while (std::ranges::count(all, std::to_string(free), &Lesson::Id)) ++free;
      problem = lesson.File().string() + " has the id of " + twin->File().string() + ": the next free one is " +
                std::to_string(free);
    }
    Complain(problem, {lesson.Activity(), twin->Activity()});
  }
}

void Lessons::PutInOrder(const std::filesystem::path& orderFile) {
  std::vector<std::string> order;
  std::ifstream lines(orderFile);
  for (std::string line; std::getline(lines, line);) {
    // Without a '#', `find` gives `npos` and `substr` keeps the whole line.
    std::ranges::copy(WordsOf(line.substr(0, line.find('#'))), std::back_inserter(order));
  }
  for (const std::string& name : order) {
    // With no names at all there is no nearest one, and `min_element` would return an end that
    // can't be dereferenced.
    if (_activityOf.empty() || _activityOf.contains(name)) continue;
    const auto distance = [&](const auto& known) { return Distance(name, known.first); };
    const auto& [nearest, activity] = *std::ranges::min_element(_activityOf, {}, distance);
    Complain(orderFile.string() + ": there is no \"" + name + "\"; did you mean \"" + nearest + "\"?", {activity});
  }
  // The key is a position in `order`: the lesson's own if it is listed, else its activity's.
  // `end()` is greater than any other, so unlisted lessons come last, and the stable sort keeps
  // equal ones as they were.
  std::ranges::stable_sort(_lessons, {}, [&](const Lesson& lesson) {
    const auto own = std::ranges::find(order, lesson.Name);
    return own != order.end() ? own : std::ranges::find(order, lesson.Activity());
  });
}

void Lessons::Complain(const std::string& problem, const std::set<std::string>& activities) {
  _problems.push_back(problem);
  for (const std::string& activity : activities) {
    std::string& problems = _problemsOfActivity[activity];
    problems += (problems.empty() ? "" : "\n") + problem;
  }
}

void Lessons::Check(const std::string& name) const {
  const auto activity = _activityOf.find(name);
  // A name that nobody knows passes here; `Named` is what refuses it.
  if (activity == _activityOf.end()) return;
  const auto problems = _problemsOfActivity.find(activity->second);
  if (problems != _problemsOfActivity.end()) throw std::invalid_argument(problems->second);
}

const Lesson* Lessons::WithId(const std::string& id) const {
  const auto found = std::ranges::find(_lessons, id, &Lesson::Id);
  return found == _lessons.end() ? nullptr : &*found;
}

const Lesson& Lessons::Named(const std::string& name) const {
  Check(name);
  if (auto found = std::ranges::find(_lessons, name, &Lesson::Name); found != _lessons.end()) return *found;

  std::vector<const Lesson*> nearest;
  for (const Lesson& lesson : _lessons) nearest.push_back(&lesson);
  std::ranges::stable_sort(nearest, {}, [&](const Lesson* lesson) { return Remoteness(name, *lesson); });
  // The minimum keeps `resize` from padding a short list with null pointers, which the loop below
  // would follow.
  nearest.resize(std::min(nearest.size(), NamesSuggested));

  std::string message = "There is no lesson \"" + name + "\". The nearest:";
  for (const Lesson* lesson : nearest) message += " " + lesson->Name;
  if (!AreAllBuilt()) {
    message += std::string("\nThis build has no activities but ") + BuiltActivities + ": LUMORA_ACTIVITIES names them";
  }
  for (const std::string& problem : _problems) message += "\n" + problem;
  throw std::invalid_argument(message);
}

std::vector<const Lesson*> Lessons::Meant(const std::string& name) const {
  Check(name);
  std::vector<const Lesson*> meant;
  for (const Lesson& lesson : _lessons) {
    if (lesson.Activity() == name) meant.push_back(&lesson);
  }
  // An activity without lessons here falls through to `Named`, which finds the one lesson or
  // throws.
  return meant.empty() ? std::vector{&Named(name)} : meant;
}

}  // namespace Sample
