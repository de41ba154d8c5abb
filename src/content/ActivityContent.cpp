#include "content/ActivityContent.h"

#include <algorithm>

#include "ContentRoots.h"
#include "host/assets/ContentFolders.h"
#include "host/assets/Resources.h"
#include "host/core/Text.h"

namespace Ombrel {

using namespace Host;
namespace fs = std::filesystem;

constexpr auto SubjectFile = "subject.json";
constexpr auto LessonsFolder = "lessons/";
constexpr auto BoxArtFolder = "box-art/";

static Json ReadDocument(const Files::Path& file) { return ParseJson(Files::Read(file), file.string()); }

static std::vector<std::string> ListIn(const Files::Path& file, const std::string& member) {
  std::vector<std::string> list;
  if (auto document = ReadDocument(file); document.contains(member))
    JsonReader(AuthoredRules(), file.string()).Read(list, document[member]);
  return list;
}

// In lower case; whatever is no letter or digit parts them.
static std::vector<std::string> WordsOf(std::string_view text) {
  auto spaced = ToLower(text);
  std::ranges::replace_if(
      spaced, [](unsigned char each) { return !std::isalnum(each); }, ' ');
  return Split(Trim(spaced), ' ');
}

static bool IsSubjectFile(const CatalogueEntry& entry) { return Files::Path(entry.Path).filename() == SubjectFile; }

ActivityContent::Roots ActivityContent::Roots::OfProject() { return {WrittenActivities, MadeForActivities}; }

ActivityContent ActivityContent::OfSubjects(const std::vector<std::string>& subjects, const Roots& roots) {
  ActivityContent content(roots);
  for (auto& subject : subjects) content.AddSubject(subject);
  return content;
}

void ActivityContent::AddSubject(const std::string& subject) {
  if (!_subjects.insert(subject).second) return;
  auto written = _roots.Written / "shared/content";
  if (subject.empty() || !fs::is_directory(written / subject))
    throw IOException(Format("There is no shared subject \"{0}\" in {1}", subject, written.string()));
  ContentFolders found({written, _roots.Made / "shared"}, subject);
  Folders.push_back(written / subject);
  std::ranges::copy(found.Oddities, std::back_inserter(Oddities));

  std::vector<std::string> used, wordFolders;
  for (auto& entry : found.Entries) {
    if (!IsSubjectFile(entry)) continue;
    std::ranges::copy(ListIn(written / entry.Path, "uses"), std::back_inserter(used));
    for (auto& folder : ListIn(written / entry.Path, "byWord"))
      wordFolders.push_back(Files::Path(entry.Path).replace_filename(folder + "/"));
  }

  for (auto& entry : found.Entries) {
    if (IsSubjectFile(entry) || !_sharedFiles.insert(entry.Folder / entry.Path).second) continue;
    bool isByWord = std::ranges::any_of(wordFolders, [&](auto& folder) { return entry.Path.starts_with(folder); });
    auto word = isByWord ? WordsOf(entry.Key).back() : "";
    auto name =
        "shared." + (isByWord ? entry.Path.substr(0, entry.Path.find('/')) + "." + word : Parcel::NameFor(entry));
    Parcels[name].Entries.push_back(entry);
    Parcels[name].IsWanted = !isByWord;
    if (isByWord) _parcelsOfWord[word].insert(name);
  }
  for (auto& other : used) AddSubject(other);
}

ActivityContent ActivityContent::OfActivity(const std::string& activity, const Roots& roots) {
  auto folder = roots.Written / activity;
  auto content = OfSubjects(ListIn(folder / "activity.json", "uses"), roots);
  content._activity = activity;
  content.WantWordsIn(ReadDocument(folder / "activity.json"));

  ContentFolders found({folder / "content", roots.Made / activity});
  content.Folders.push_back(folder);
  std::ranges::copy(found.Oddities, std::back_inserter(content.Oddities));
  for (auto& entry : found.Entries) {
    if (entry.Path.starts_with(LessonsFolder))
      content._entriesOfLesson.emplace(Split(entry.Path, '/').at(1), entry);
    else
      content.AddOwn(entry);
  }
  for (auto& [lesson, entry] : content._entriesOfLesson)
    if (!Files::Exists(folder / (lesson + ".lesson.json")))
      content.Oddities.push_back(
          Format("{0}: there is no lesson \"{1}\"", (entry.Folder / entry.Path).string(), lesson));
  return content;
}

ActivityContent ActivityContent::OfLesson(const std::string& lesson) const {
  auto content = *this;
  content.WantWordsIn(ReadDocument(_roots.Written / _activity / (lesson + ".lesson.json")));
  for (auto [each, end] = _entriesOfLesson.equal_range(lesson); each != end; ++each) content.AddOwn(each->second);
  return content;
}

void ActivityContent::AddOwn(const CatalogueEntry& entry) {
  bool isBoxArt = entry.Path.starts_with(BoxArtFolder);
  auto& parcel = Parcels[_activity + "." + (isBoxArt ? entry.Key : Parcel::NameFor(entry))];
  parcel.Entries.push_back(entry);
  parcel.IsWanted = !isBoxArt;
  if (entry.Path.ends_with(".json") && !_parcelsOfWord.empty()) WantWordsIn(ReadDocument(entry.Folder / entry.Path));
}

void ActivityContent::WantWordsIn(const Json& value) {
  if (value.is_structured())
    for (auto& part : value) WantWordsIn(part);
  if (!value.is_string()) return;
  for (auto& word : WordsOf(value.get_ref<const std::string&>()))
    if (auto parcels = _parcelsOfWord.find(word); parcels != _parcelsOfWord.end())
      for (auto& name : parcels->second) Parcels[name].IsWanted = true;
}

// Looking through the word bank takes longer than most tests, so a program does it once.
static void AddToResources(const std::string& id, const std::function<ActivityContent()>& find) {
  static std::map<std::string, std::vector<CatalogueEntry>> known;
  if (!known.contains(id)) {
    std::vector<CatalogueEntry> entries;
    for (auto content = find(); auto& [name, parcel] : content.Parcels)
      std::ranges::copy(parcel.Entries, std::back_inserter(entries));
    std::ranges::stable_sort(entries, {}, &CatalogueEntry::Path);
    known[id] = std::move(entries);
  }
  The<Resources>().Add(Make<Catalogue>(id, known[id]));
}

void AddSharedContent(const std::vector<std::string>& subjects) {
  AddToResources(Format("shared/{0}", fmt::join(subjects, "+")), [&] { return ActivityContent::OfSubjects(subjects); });
}

void AddActivityContent(const std::string& activity, const std::string& lesson) {
  AddToResources(activity + "/" + lesson, [&] {
    auto content = ActivityContent::OfActivity(activity);
    return lesson.empty() ? content : content.OfLesson(lesson);
  });
}

}  // namespace Ombrel
