/*
 * Collects the content files of an activity, a lesson or its films into named parcels. Shared
 * subjects come in through "uses" lists, which are followed from subject to subject. Their files
 * that belong to a word or to games are kept on demand, and become parcels when a text that is
 * searched contains the word or a lesson is marked as legacy. Subjects must therefore be added
 * before the texts that may ask for them are searched. The functions at the end turn the parcels,
 * asked for or not, into catalogues for the program's resources.
 */
#include "content/ActivityContent.h"

#include <algorithm>

#include "ContentRoots.h"
#include "host/assets/ContentFolders.h"
#include "host/assets/Resources.h"
#include "host/core/Text.h"

namespace Ombrel {

using namespace Host;
namespace fs = std::filesystem;

constexpr auto SubjectFile = "/subject.json";
constexpr auto LessonsFolder = "lessons/";
constexpr auto FilmsFolder = "films/";
constexpr auto BoxArtFolder = "box-art/";
constexpr auto KindsFolder = "shared/kinds";

static Json ReadDocument(const Files::Path& file) { return ParseJson(Files::Read(file), file.string()); }

static std::vector<std::string> ListIn(const Files::Path& file, const std::string& member) {
  std::vector<std::string> list;
  // A document without the member gives an empty list, so "uses", "byWord" and "forGames" may be
  // left out.
  if (auto document = ReadDocument(file); document.contains(member))
    JsonReader(AuthoredRules(), file.string()).Read(list, document[member]);
  return list;
}

// In lower case; whatever is no letter or digit parts them.
static std::vector<std::string> WordsOf(std::string_view text) {
  auto spaced = ToLower(text);
  // "Cat-nap" becomes "cat nap" and then two words. The parameter is unsigned because std::isalnum
  // is undefined for the negative values that a plain char can have.
  std::ranges::replace_if(spaced, [](unsigned char each) { return !std::isalnum(each); }, ' ');
  return Split(Trim(spaced), ' ');
}

static bool IsSubjectFile(const CatalogueEntry& entry) { return entry.Path.ends_with(SubjectFile); }

static bool LiesIn(const CatalogueEntry& entry, const std::vector<std::string>& folders) {
  // The folders end in a slash, added by AddSubject, so "a/b/" does not match a file in "a/bc/".
  return std::ranges::any_of(folders, [&](auto& folder) { return entry.Path.starts_with(folder); });
}

ActivityContent::Roots ActivityContent::Roots::OfProject() { return {WrittenActivities, MadeForActivities}; }

ActivityContent ActivityContent::OfSubjects(const std::vector<std::string>& subjects, const Roots& roots) {
  ActivityContent content(roots);
  for (auto& subject : subjects) content.AddSubject(subject, roots.Written / "shared/content");
  return content;
}

void ActivityContent::AddSubjectsUsedBy(const Files::Path& file) {
  for (auto& subject : ListIn(file, "uses")) AddSubject(subject, file);
}

void ActivityContent::AddSubject(const std::string& subject, const Files::Path& user) {
  // Noted before its own "uses" are followed, so two subjects that use one another do not recurse
  // forever.
  if (!_stock->Subjects.insert(subject).second) return;
  auto written = _roots.Written / "shared/content";
  // An empty name has to be refused separately, since joining it to the path gives the shared
  // folder itself, which is a directory.
  if (subject.empty() || !fs::is_directory(written / subject))
    throw IOException(Format("{0}: there is no shared subject \"{1}\"", user.string(), subject));
  ContentFolders found({written, _roots.Made / "shared"}, subject);
  Folders.push_back(written / subject);
  std::ranges::copy(found.Oddities, std::back_inserter(Oddities));

  // A first pass gathers the word and game folders, because the second needs the complete lists to
  // sort the entries.
  std::vector<Files::Path> subjectFiles;
  std::vector<std::string> wordFolders, gameFolders;
  for (auto& entry : found.Entries) {
    if (!IsSubjectFile(entry)) continue;
    subjectFiles.push_back(written / entry.Path);
    // The folder takes the place of the file name: "words" listed in "animals/subject.json"
    // becomes "animals/words/".
    for (auto [member, folders] : {std::pair("byWord", &wordFolders), std::pair("forGames", &gameFolders)})
      for (auto& folder : ListIn(written / entry.Path, member))
        folders->push_back(Files::Path(entry.Path).replace_filename(folder + "/"));
  }

  for (auto& entry : found.Entries) {
    if (IsSubjectFile(entry) || !_stock->Files.insert(entry.Path).second) continue;
    bool isByWord = LiesIn(entry, wordFolders), isForGames = LiesIn(entry, gameFolders);
    // Files by word share a parcel if they have the same first folder and the same last word in
    // their key: under "animals/", a key "big cat" gives "shared.animals.cat".
    auto word = isByWord ? WordsOf(entry.Key).back() : "";
    auto name = "shared." + (isByWord ? Split(entry.Path, '/').front() + "." + word : Parcel::NameFor(entry));
    (isByWord || isForGames ? _stock->OnDemand : Parcels)[name].Entries.push_back(std::move(entry));
    // An entry that is both by word and for games is listed in both places under one name, and
    // either can ask for it.
    if (isByWord) _stock->ParcelsOfWord[word].insert(name);
    if (isForGames) _stock->ParcelsOfGames.insert(name);
  }
  for (auto& file : subjectFiles) AddSubjectsUsedBy(file);
}

ActivityContent ActivityContent::OfActivity(const std::string& activity, const Roots& roots) {
  auto folder = roots.Written / activity;
  ActivityContent content(roots);
  // Comes first, because the searches below can only find words whose parcels the subjects have
  // brought.
  content.AddSubjectsUsedBy(folder / "activity.json");
  content._activity = activity;
  auto description = ReadDocument(folder / "activity.json");
  // The document of the kind is searched for words just like a lesson.
  if (description.contains("kind")) {
    content.Folders.push_back(roots.Written / KindsFolder);
    content.WantWhatIsAskedIn(
        ReadDocument(content.Folders.back() / (description["kind"].get<std::string>() + ".json")));
  }
  content.WantWhatIsAskedIn(description.value("lessons", Json()));

  ContentFolders found({folder / "content", roots.Made / activity});
  content.Folders.push_back(folder);
  std::ranges::copy(found.Oddities, std::back_inserter(content.Oddities));
  for (auto& entry : found.Entries) {
    // Files of a lesson are set aside under its name, as "7" for "lessons/7/a.png", until OfLesson
    // takes them. Films are left to OfFilms.
    if (entry.Path.starts_with(LessonsFolder))
      content._entriesOfLesson.emplace(Split(entry.Path, '/').at(1), entry);
    else if (!entry.Path.starts_with(FilmsFolder))
      content.AddOwn(entry);
  }
  // Content for a lesson that has no document is reported as an oddity and does not stop the
  // loading.
  for (auto& [lesson, entry] : content._entriesOfLesson)
    if (!Files::Exists(folder / (lesson + ".lesson.json")))
      content.Oddities.push_back(
          Format("{0}: there is no lesson \"{1}\"", (entry.Folder / entry.Path).string(), lesson));
  return content;
}

Files::Path ActivityContent::FilmsTable(const std::string& activity, const Roots& roots) {
  // The file name is taken to drop the constant's leading slash; joining an absolute path would
  // discard the folders before it.
  return roots.Written / activity / "content" / FilmsFolder / Files::Path(SubjectFile).filename();
}

ActivityContent ActivityContent::OfFilms(const std::string& activity, const std::string& lesson, const Roots& roots) {
  auto content = OfActivity(activity, roots);
  content.AddSubjectsUsedBy(FilmsTable(activity, roots));
  content.Parcels[FilmsFolder].Entries =
      ContentFolders({roots.Written / activity / "content", roots.Made / activity}, FilmsFolder).Entries;
  // The lesson comes last, so that its words are also looked up among the subjects that the films
  // use.
  return lesson.empty() ? content : content.OfLesson(lesson);
}

ActivityContent ActivityContent::OfLesson(const std::string& lesson) const {
  // The lesson is added to a copy, so this object's own parcels stay without it.
  auto content = *this;
  content.WantWhatIsAskedIn(ReadDocument(_roots.Written / _activity / (lesson + ".lesson.json")));
  for (auto [each, end] = _entriesOfLesson.equal_range(lesson); each != end; ++each) content.AddOwn(each->second);
  return content;
}

void ActivityContent::AddOwn(const CatalogueEntry& entry) {
  // Box art gets parcels by key, which are not wanted from the start; other files are grouped by
  // the name that Parcel gives them.
  bool isBoxArt = entry.Path.starts_with(BoxArtFolder);
  auto& parcel = Parcels[_activity + "." + (isBoxArt ? entry.Key : Parcel::NameFor(entry))];
  parcel.Entries.push_back(entry);
  parcel.IsWanted = !isBoxArt;
  // With no parcels by word there is nothing to find, which saves reading the document.
  if (entry.Path.ends_with(".json") && !_stock->ParcelsOfWord.empty())
    WantWordsIn(ReadDocument(entry.Folder / entry.Path));
}

Parcels ActivityContent::AllParcels() const {
  auto all = Parcels;
  // Parcels that were asked for are there already and stay as they are; the others are added as
  // not wanted.
  for (auto& [name, parcel] : _stock->OnDemand)
    if (auto [place, isNew] = all.try_emplace(name, parcel); isNew) place->second.IsWanted = false;
  return all;
}

std::string ActivityContent::NamingWrittenFiles(std::string text) const {
  constexpr std::string_view Ending = ".json";
  auto made = _roots.Made.string();
  // With "made" as the made root, "made/zoo/a.json" becomes "zoo/content/a.json.in" under the
  // written root, if that file exists; otherwise the text stays. The search goes on one character
  // after the last start, so it moves forward even if a replacement contains the made root.
  for (auto start = text.find(made); start != text.npos; start = text.find(made, start + 1)) {
    auto end = text.find(Ending, start);
    if (end == text.npos) break;
    auto length = end + Ending.size() - start;
    auto path = Files::Path(text.substr(start, length)).lexically_relative(_roots.Made);
    auto written = _roots.Written / *path.begin() / "content" / path.lexically_relative(*path.begin());
    if (written += ".in"; Files::Exists(written)) text.replace(start, length, written.string());
  }
  return text;
}

std::map<std::string, Files::Path> ActivityContent::WebFiles() const {
  std::map<std::string, Files::Path> files;
  // With an error code the iterator of a folder that does not exist is simply at its end, instead
  // of throwing.
  std::error_code missing;
  // The written folder comes second, so its file replaces a made one with the same relative path.
  for (auto& folder : {_roots.Made / "web" / _activity, _roots.Written / _activity / "web"})
    for (auto& each : fs::recursive_directory_iterator(folder, missing))
      if (each.is_regular_file()) files[each.path().lexically_relative(folder)] = each.path();
  return files;
}

void ActivityContent::Want(const std::string& parcel) {
  // Names that are not on demand are ignored, and asking twice changes nothing, since the insert
  // keeps a parcel that is there.
  if (auto found = _stock->OnDemand.find(parcel); found != _stock->OnDemand.end()) Parcels.insert(*found);
}

void ActivityContent::WantWhatIsAskedIn(const Json& lesson) {
  // A missing "lessons" arrives here as null and asks for nothing.
  if (!lesson.is_object()) return;
  if (lesson.value("legacy", false))
    for (auto& parcel : _stock->ParcelsOfGames) Want(parcel);
  // The text under "about" does not ask for content. This holds for the outermost level; a deeper
  // "about" is searched.
  for (auto member = lesson.begin(); member != lesson.end(); ++member)
    if (member.key() != "about") WantWordsIn(*member);
}

void ActivityContent::WantWordsIn(const Json& value) {
  // Goes down through arrays and objects to the strings in them. The names of members are not
  // searched, nor are numbers.
  if (value.is_structured())
    for (auto& part : value) WantWordsIn(part);
  if (!value.is_string()) return;
  // One word can bring several parcels, for instance one from each of two subjects.
  for (auto& word : WordsOf(value.get_ref<const std::string&>()))
    if (auto parcels = _stock->ParcelsOfWord.find(word); parcels != _stock->ParcelsOfWord.end())
      for (auto& name : parcels->second) Want(name);
}

// Looking through the word bank takes longer than most tests, so a program does it once.
static void AddToResources(const std::string& id, const std::function<ActivityContent()>& find) {
  // Kept by id until the program ends, so an id must stand for one selection: a second call with
  // the same id gets the entries of the first.
  static std::map<std::string, std::vector<CatalogueEntry>> known;
  if (!known.contains(id)) {
    // Stored after the search has succeeded, so an exception leaves the id unknown and a later
    // call tries again.
    std::vector<CatalogueEntry> entries;
    for (auto& [name, parcel] : find().AllParcels()) std::ranges::copy(parcel.Entries, std::back_inserter(entries));
    known[id] = std::move(entries);
  }
  The<Resources>().Add(Make<Catalogue>(id, known[id]));
}

void AddSharedContent(const std::vector<std::string>& subjects) {
  // The order of the subjects is part of the id, so "a+b" and "b+a" are looked up separately.
  AddToResources(Format("shared/{0}", fmt::join(subjects, "+")), [&] { return ActivityContent::OfSubjects(subjects); });
}

void AddFilmsContent(const std::string& activity) {
  AddToResources(activity + "/" + FilmsFolder, [&] { return ActivityContent::OfFilms(activity); });
}

void AddActivityContent(const std::string& activity, const std::string& lesson) {
  AddToResources(activity + "/" + lesson, [&] {
    auto content = ActivityContent::OfActivity(activity);
    return lesson.empty() ? content : content.OfLesson(lesson);
  });
}

}  // namespace Ombrel
