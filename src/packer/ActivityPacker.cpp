/*
 * Packs one activity in two stages. The constructor gathers its content and lessons and proves
 * that the common part loads alone; then `Check` or `WriteTo` packs each lesson and its box.
 * `IsGame` sends a legacy activity through `GamePacker` instead of `PackLessons`, but boxes take
 * the same path for both. Problems are collected as lines and leave as one exception through
 * `ThrowIfAny`.
 */
#include "packer/ActivityPacker.h"

#include <algorithm>

#include "host/core/Text.h"
#include "packer/GamePacker.h"
#include "packer/LessonCheck.h"

namespace Ombrel {

using namespace Host;
namespace fs = std::filesystem;

// Folders are listed as well as files. A missing folder gives an empty list, because the error
// code keeps the iterator from throwing.
static std::vector<Files::Path> AllBelow(const Files::Path& folder) {
  std::error_code missing;
  return {fs::recursive_directory_iterator(folder, missing), {}};
}

ActivityPacker::ActivityPacker(const std::string& activity, const ActivityContent::Roots& roots)
    : _folder(roots.Written / activity),
      _content(ActivityContent::OfActivity(activity, roots)),
      _lessons(Sample::Lesson::AllIn(_folder)) {
  ThrowIfAny(_content.Oddities);
  bool hasFilms = Files::Exists(ActivityContent::FilmsTable(activity, roots));
  // `Sources` walks these folders, so a change to what only the films use counts as well.
  if (hasFilms) _content.Folders = ActivityContent::OfFilms(activity, "", roots).Folders;  // they may use more
  if (IsGame()) return;

  // What all lessons have is loaded by itself and first, so that it can't lean on the files of one.
  Packer common(_content.AllParcels());
  ThrowIfAny(common.Problems());
  // Must come before any `OfLesson`, so that the lessons' content is taken from one that already
  // wants the common bundles.
  for (auto& location : common.Packed()) _content.Want(common.BundleOf(location));
}

void ActivityPacker::ThrowIfAny(const std::vector<std::string>& problems) const {
  if (problems.empty()) return;
  throw InvalidOperationException(_content.NamingWrittenFiles(Format("{0}", fmt::join(problems, "\n"))));
}

// One legacy lesson makes the whole activity a game; without lessons it is none.
bool ActivityPacker::IsGame() const { return std::ranges::any_of(_lessons, &Sample::Lesson::IsLegacy); }

// The packers stand in the order of `_lessons`, and `WriteTo` pairs the two by index. Files that
// don't load stop at the first lesson concerned, while `LessonCheck` throws only after it has seen
// all lessons.
std::vector<Packer> ActivityPacker::PackLessons() const {
  std::vector<Packer> packers;
  LessonCheck check;
  for (auto& lesson : _lessons) {
    auto content = _content.OfLesson(lesson.Name);
    ThrowIfAny(packers.emplace_back(content.Parcels).Problems());
    check.Add(lesson, content, packers.back().Packed());
  }
  check.ThrowIfAnyIsWrong();
  return packers;
}

Packer ActivityPacker::PackBox(const Sample::Lesson& lesson) const {
  std::string key = lesson.Document.at("box_art");
  auto parcels = _content.OfLesson(lesson.Name).Parcels;
  // Overwrites what the lesson wanted: only a parcel that holds the picture's key stays on. If
  // none does, nothing is packed, and the check below names the lesson's file.
  for (auto& [name, parcel] : parcels) parcel.IsWanted = std::ranges::count(parcel.Entries, key, &CatalogueEntry::Key);
  Packer box(parcels);
  if (box.Packed().empty())
    throw KeyNotFoundException(Format("{0}: there is no box art \"{1}\"", lesson.File().string(), key));
  return box;
}

// Packs as `WriteTo` does but keeps nothing: the packers are dropped, and only their exceptions
// matter.
void ActivityPacker::Check() const {
  if (IsGame())
    GamePacker(_content, _lessons);
  else
    PackLessons();
  for (auto& lesson : _lessons) ThrowIfAny(PackBox(lesson).Problems());
}

void ActivityPacker::WriteTo(const Files::Path& network) const {
  PackedBundles bundles;
  if (IsGame()) {
    GamePacker(_content, _lessons).WriteTo(network);
  } else {
    // All lessons are packed before the first catalogue is written, so whatever `PackLessons`
    // rejects leaves the network's files alone.
    auto packers = PackLessons();
    for (std::size_t i = 0; i < packers.size(); ++i)
      packers[i].WriteCatalogue(network / _lessons[i].CataloguePath(), bundles);
  }
  for (auto& lesson : _lessons) PackBox(lesson).WriteCatalogue(network / lesson.BoxCataloguePath(), bundles);
  // The files of `web/` belong to the activity, so they are copied once, to the first lesson's
  // path.
  if (!_lessons.empty()) CopyWebFiles(network / _lessons.front().WebPath());
}

void ActivityPacker::CopyWebFiles(const Files::Path& target) const {
  // Emptied first, or a file deleted from `web/` would stay on the network.
  fs::remove_all(target);
  for (auto& [path, file] : _content.WebFiles()) Packer::Publish(target / path, Files::Read(file));
}

// A folder's date tells that a file has come or gone.
std::vector<Files::Path> ActivityPacker::Sources() const {
  // The folders themselves come first, then what lies below them. Files ending in `.journey` or
  // `.md` are left out, so editing one doesn't count as a change.
  auto sources = _content.Folders;
  for (auto& folder : _content.Folders)
    for (auto& path : AllBelow(folder))
      if (path.extension() != ".journey" && path.extension() != ".md") sources.push_back(path);
  return sources;
}

}  // namespace Ombrel
