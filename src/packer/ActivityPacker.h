#pragma once
#include <string>
#include <vector>

#include "content/ActivityContent.h"
#include "sample/lessons/Lesson.h"

namespace Ombrel {

// Makes of one activity's folder what the content network serves: for each lesson a catalogue with all that it needs,
// another with its box's picture, and the files of `web/`. All catalogues share their bundles. A legacy game
// gets what the `GamePacker` makes in place of the first. It throws
// with a line for each file that is wrong.
class ActivityPacker {
 public:
  explicit ActivityPacker(const std::string& activity,
                          const ActivityContent::Roots& roots = ActivityContent::Roots::OfProject());

  void Check() const;
  void WriteTo(const Host::Files::Path& network) const;

  std::vector<Host::Files::Path> Sources() const;  // the written files and folders that it depends on

 private:
  void ThrowIfAny(const std::vector<std::string>& problems) const;
  bool IsGame() const;
  std::vector<Host::Packer> PackLessons() const;
  Host::Packer PackBox(const Sample::Lesson& lesson) const;
  void CopyWebFiles(const Host::Files::Path& target) const;

  Host::Files::Path _folder;
  ActivityContent _content;
  std::vector<Sample::Lesson> _lessons;
};

}  // namespace Ombrel
