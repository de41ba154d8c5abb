#pragma once
#include <map>
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "host/assets/Packer.h"

namespace Ombrel {

// For tests and tools: these lay content among the built-in assets, as it lies in its folders and with the subjects
// that it uses. The library's TESTS_CONTENT must name it, so that its sounds are made.
void AddSharedContent(const std::vector<std::string>& subjects);
void AddActivityContent(const std::string& activity, const std::string& lesson = "");
void AddFilmsContent(const std::string& activity);

// The files that an activity or some shared subjects stand on, in the parcels in which they travel.
// activities/README.md tells the rules.
class ActivityContent {
 public:
  // Where the activities' folders are, and the sounds made from them.
  struct Roots {
    static Roots OfProject();
    Host::Files::Path Written, Made;
  };

  static ActivityContent OfSubjects(const std::vector<std::string>& subjects, const Roots& roots = Roots::OfProject());
  static ActivityContent OfActivity(const std::string& activity, const Roots& roots = Roots::OfProject());

  // What its films stand on: its own content, that of one lesson if it is named, and what their folder has and uses.
  static ActivityContent OfFilms(const std::string& activity, const std::string& lesson = "",
                                 const Roots& roots = Roots::OfProject());
  static Host::Files::Path FilmsTable(const std::string& activity, const Roots& roots = Roots::OfProject());

  // Of an activity, which lacks the lessons' own folders: with that of this lesson, and with the words that it names.
  ActivityContent OfLesson(const std::string& lesson) const;

  // What comes only on demand is left out of `Parcels` until it is wanted. These have it too, as not wanted.
  Host::Parcels AllParcels() const;
  void Want(const std::string& parcel);

  // The text with each FILE.json that was made from a FILE.json.in replaced by that: it is the one to mend.
  std::string NamingWrittenFiles(std::string text) const;

  // Of an activity: the files of its `web/` and its films, by their paths from there.
  std::map<std::string, Host::Files::Path> WebFiles() const;

  Host::Parcels Parcels;
  std::vector<std::string> Oddities;       // see `ContentFolders`
  std::vector<Host::Files::Path> Folders;  // the written ones that were looked through

 private:
  struct Stock {
    std::set<std::string> Subjects, Files;
    Host::Parcels OnDemand;
    std::map<std::string, std::set<std::string>> ParcelsOfWord;
    std::set<std::string> ParcelsOfGames;
  };

  explicit ActivityContent(Roots roots) : _roots(std::move(roots)) {}

  void AddSubjectsUsedBy(const Host::Files::Path& file);
  void AddSubject(const std::string& subject, const Host::Files::Path& user);
  void AddOwn(const Host::CatalogueEntry& entry);
  void WantWhatIsAskedIn(const Host::Json& lesson);
  void WantWordsIn(const Host::Json& value);

  Roots _roots;
  std::string _activity;
  std::shared_ptr<Stock> _stock = std::make_shared<Stock>();  // the same for all its lessons
  std::multimap<std::string, Host::CatalogueEntry> _entriesOfLesson;
};

}  // namespace Ombrel
