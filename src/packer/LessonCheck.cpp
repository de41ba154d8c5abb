#include "packer/LessonCheck.h"

#include <algorithm>
#include <functional>
#include <map>
#include <optional>
#include <set>

#include "app/states/StateConfiguration.h"
#include "dev-tools/validation/TemplateActivityValidationService.h"
#include "host/assets/Resources.h"
#include "host/core/Text.h"
#include "host/json/DataReader.h"
#include "sample/lessons/Lessons.h"
#include "shell/activity-loading/ActivitySettings.h"

namespace Ombrel {

using namespace Host;

namespace {

using ActivityRemoteLoader::Loader::Data::ActivitySettings;
using ActivityRemoteLoader::Loader::Data::LegacyActivitySettings;
using ApplicationFramework::ActivityConfiguration;
using Names = std::set<std::string>;
using Place = Json::json_pointer;

constexpr std::string_view WebMark = "{web}/";

// What the keys of the word bank begin with.
constexpr std::string_view WordKeys[] = {"Word_", "WordSlow_", "Picture_"};
constexpr std::string_view BonusWord = "bonus";  // stands for the games' bonus card
// What the games' data calls words that they say.
constexpr std::string_view SpokenMembers[] = {"word",   "words",      "correct_word", "anchor",
                                              "target", "distractor", "distractors",  "rhyme_pairs"};

bool IsIndex(std::string_view step) { return step.find_first_not_of("0123456789") == step.npos; }

// "settings.rounds[1].word", as a reader's errors have it.
std::string PathOf(Place place) {
  if (place.empty()) return "";
  auto step = place.back();
  place.pop_back();
  auto path = PathOf(place);
  return path + (IsIndex(step) ? "[" + step + "]" : path.empty() ? step : "." + step);
}

// The member that holds the value at that place, also in lists. The place becomes that of the member's owner.
std::string TakeMember(Place& place) {
  std::string step = "0";
  for (; !place.empty() && IsIndex(step); place.pop_back()) step = place.back();
  return step;
}

void ForEach(const Json& value, const Place& place, const std::function<void(const Json&, const Place&)>& act) {
  act(value, place);
  if (value.is_object())
    for (auto& part : value.items()) ForEach(part.value(), place / part.key(), act);
  if (value.is_array())
    for (std::size_t i = 0; i < value.size(); ++i) ForEach(value[i], place / i, act);
}

std::string Suggestion(const std::string& name, const Names& known) {
  auto distance = [&](auto& each) { return Sample::Distance(ToLower(name), ToLower(each)); };
  auto nearest = std::ranges::min_element(known, {}, distance);
  bool isNear = nearest != known.end() && distance(*nearest) <= 1 + name.size() / 4;
  return isNear ? Format("; did you mean \"{0}\"?", *nearest) : "";
}

// Among a reader's converters it sees all that is read, and lets the reader go on after a mistake.
class Notes final : public JsonConverter {
 public:
  bool Converts(const ValueType&) const override { return true; }
  void Read(void* value, const ValueType& type, const Json& json, JsonReader& reader) const override {
    _read.insert(&json);
    try {
      type.Read(value, json, reader);
    } catch (const std::exception& error) {
      _errors.try_emplace(&json, error.what());
    }
    if (!json.is_object() || type.Type == typeid(Json)) return;

    // What it writes again are all the members that it can read.
    JsonWriter writer(reader.Rules());
    auto known = type.Write(value, writer);
    if (!known.is_object()) return;
    for (auto& member : known.items()) _members[&json].insert(member.key());
  }
  Json Write(const void*, const ValueType&, JsonWriter&) const override { return true; }  // their names are enough

  bool IsRead(const Json& value) const { return _read.contains(&value); }
  const Names* MembersOf(const Json& object) const { return Find(_members, object); }  // none: it is only kept whole
  const std::string* ErrorIn(const Json& value) const { return Find(_errors, value); }

 private:
  template <class V>
  static const V* Find(const std::map<const Json*, V>& all, const Json& value) {
    auto found = all.find(&value);
    return found == all.end() ? nullptr : &found->second;
  }

  mutable std::set<const Json*> _read;
  mutable std::map<const Json*, Names> _members;
  mutable std::map<const Json*, std::string> _errors;
};

// Has all that the lesson reaches read it, and then looks at each of its values.
class LessonReader {
 public:
  LessonReader(const Sample::Lesson& lesson, const ActivityContent& content) : _lesson(lesson), _content(content) {
    _rules.Converters = {_notes};
    FindWhatJourneysRead();
  }
  virtual ~LessonReader() = default;

  std::vector<std::string> Mistakes() {
    LetAllRead();
    for (auto part : {"settings", "packet"})
      if (_lesson.Document.contains(part))
        ForEach(_lesson.Document[part], Place() / part, [&](auto& value, auto& place) { LookAt(value, place); });
    return _mistakes;
  }

 protected:
  virtual void LetAllRead() = 0;
  // What is wrong with a text as the name of a sound or picture; empty if it is none.
  virtual std::string MistakeIn(const std::string& text, Place place) const = 0;

  const Json& Settings() const { return _lesson.Document.at("settings"); }
  static Place SettingsPlace() { return Place("/settings"); }

  void LetRead(const DataReader& mark, const Json& data, const Place& place) { LetRead(mark, data, place, _rules); }
  void LetRead(const DataReader& mark, const Json& data, const Place& place, const JsonRules& rules) {
    JsonReader reader(rules);
    JsonReader::Place within(reader, PathOf(place));
    mark.Read(data, mark.Member, reader);
  }
  void LetRead(const TypeInfo& type, const Json& data, const Place& place) {
    for (auto mark : type.MarksOf<DataReader>()) LetRead(*mark, data, place);
    for (auto base : type.Bases)
      for (auto mark : base->MarksOf<DataReader>()) LetRead(*mark, data, place);
  }

  std::string AdviceForWord(const std::string& word) const {
    return Format("; \"{0}\" belongs into {1}", word,
                  (_lesson.Folder.parent_path() / "shared/content/words/words.txt").string());
  }

  const Sample::Lesson& _lesson;
  const ActivityContent& _content;
  JsonRules _rules;
  std::shared_ptr<Notes> _notes = std::make_shared<Notes>();

 private:
  // Members of a lesson that only its tests need: "$(WrongColumn)".
  void FindWhatJourneysRead() {
    for (auto& file : std::filesystem::directory_iterator(_lesson.Folder)) {
      if (file.path().extension() != ".journey") continue;
      auto text = Files::Read(file.path());
      for (auto at = text.find("$("); at != text.npos; at = text.find("$(", at + 1))
        for (auto& step : Split(text.substr(at + 2, text.find(')', at) - at - 2), '.')) _readByJourneys.insert(step);
    }
  }

  void LookAt(const Json& value, const Place& place) {
    if (auto error = _notes->ErrorIn(value)) Tell(place, *error);
    if (auto mistake = MistakeAt(value, place); !mistake.empty()) Tell(place, PathOf(place) + ": " + mistake);

    auto members = _notes->MembersOf(value);
    if (!members) return;
    for (auto& part : value.items())  // whoever reads the rest may be just what is missing
      if (!MistakeAt(part.value(), place / part.key()).empty()) return;
    for (auto& part : value.items())
      if (!_notes->IsRead(part.value()) && !_readByJourneys.contains(part.key()))
        Tell(place / part.key(),
             Format("{0}: nothing reads \"{1}\"{2}", PathOf(place), part.key(), Suggestion(part.key(), *members)));
  }

  std::string MistakeAt(const Json& value, const Place& place) const {
    if (!value.is_string()) return "";
    std::string text = value;
    if (!text.starts_with(WebMark)) return IsBlank(text) ? "" : MistakeIn(text, place);
    auto file = text.substr(WebMark.size());
    return _content.WebFiles().contains(file) ? "" : Format("web/{0} is neither a file nor a film", file);
  }

  void Tell(const Place& place, const std::string& mistake) {
    _mistakes.push_back(Format("{0}: {1}", _lesson.FileThatSays(place).string(), mistake));
  }

  Names _readByJourneys;
  std::vector<std::string> _mistakes;
};

// Of an activity that gets a catalogue.
class TemplateLessonReader final : public LessonReader {
 public:
  TemplateLessonReader(const Sample::Lesson& lesson, const ActivityContent& content, const AssetLocations& assets)
      : LessonReader(lesson, content), _catalogues(The<Resources>().Catalogues()) {
    std::vector<CatalogueEntry> entries;
    for (auto& location : assets) entries.push_back(location.Entry());
    _catalogues.push_back(Make<Catalogue>(lesson.Name, std::move(entries)));
  }

 private:
  void LetAllRead() override {
    LetRead(Reads<ActivitySettings>(), Settings(), SettingsPlace());
    LetRead(Reads<DevTools::TemplateActivityPayload>(), Settings(), SettingsPlace());
    ForEach(Settings(), SettingsPlace(), [&](auto& value, auto& place) {
      if (value.is_object())
        for (auto& part : value)
          if (part.is_string())
            for (auto type : ComponentsOf(part)) LetRead(*type, value, place);
    });
  }

  // Of a template, or of the scene of an activity.
  const std::set<const TypeInfo*>& ComponentsOf(const std::string& key) {
    auto [known, isNew] = _components.try_emplace(key);
    if (!isNew) return known->second;
    auto add = [&](const SceneObject& root) {
      for (auto& component : root.GetAllBelow<Component>(Inactive::Included)) known->second.insert(&component->Type());
    };
    if (auto found = Locate(key, TypeInfo::Of<Template>()))
      add(found.Read(TypeInfo::Of<Template>()).As<Template>()->Root());
    if (auto found = Locate(key, TypeInfo::Of<ActivityConfiguration>())) {
      auto configuration = found.Read(TypeInfo::Of<ActivityConfiguration>()).As<ActivityConfiguration>();
      auto scene = Locate(configuration->MainScene().Key(), TypeInfo::Of<SceneTemplate>());
      add(scene.Read(TypeInfo::Of<SceneTemplate>()).As<SceneTemplate>()->Root());
    }
    return known->second;
  }

  AssetLocation Locate(const std::string& key, const TypeInfo& type) const {
    return Catalogue::Locate(_catalogues, key, type);
  }

  // Keys look like "Word_cat", or stand where only a key can.
  std::string MistakeIn(const std::string& text, Place place) const override {
    auto member = TakeMember(place);
    bool isKey = member == "RoundControllerType" || member.ends_with("AddressableKey") ||
                 (std::isupper(text.front()) && text.find('_') != text.npos && text.find_first_of(" .") == text.npos);
    if (!isKey || Locate(text, TypeInfo::Of<Asset>())) return "";
    Names keys;
    for (auto& [name, parcel] : _content.AllParcels())
      for (auto& entry : parcel.Entries) keys.insert(entry.Key);
    auto advice = Suggestion(text, keys);
    for (auto beginning : WordKeys)
      if (text.starts_with(beginning)) advice += AdviceForWord(text.substr(beginning.size()));
    return Format("the lesson gets no \"{0}\"{1}", text, advice);
  }

  std::vector<Shared<const Catalogue>> _catalogues;
  std::map<std::string, std::set<const TypeInfo*>> _components;
};

// A legacy game plays the sounds of its banks, by their names there.
class GameLessonReader final : public LessonReader {
 public:
  GameLessonReader(const Sample::Lesson& lesson, const ActivityContent& content, const std::vector<GameBundle>& bundles)
      : LessonReader(lesson, content) {
    _rules.Naming = Naming::SnakeCaseEveryCapital;
    for (auto& bundle : bundles)
      for (auto& sound : bundle.Sounds.items()) _sounds.insert(sound.key());
  }

 private:
  // The packet names the game's classes, and what some of them are set up with: "settingsType" and "settings".
  void LetAllRead() override {
    LetRead(Reads<LegacyActivitySettings>(), Settings(), SettingsPlace());
    auto& packet = _lesson.Document.at("packet");
    for (auto& part : packet.items()) {
      if (part.value().is_string())
        if (auto type = TypeRegistry::Find(part.value().get<std::string>()))
          LetRead(*type, Settings(), SettingsPlace());
      if (auto type = TypeRegistry::Find(packet.value(part.key() + "Type", ""))) {
        auto rules = _rules;
        rules.ClassFor = [&](auto& declared, auto&) { return declared == TypeInfo::Of<Object>() ? type : nullptr; };
        LetRead(Reads<Shared<Object>>(), part.value(), Place("/packet") / part.key(), rules);
      }
    }
  }

  std::string MistakeIn(const std::string& text, Place place) const override {
    bool isData = place.to_string().starts_with(SettingsPlace().to_string());
    auto member = TakeMember(place), owner = TakeMember(place);
    if (isData && std::ranges::count(SpokenMembers, member) && text != BonusWord && !SaysWord(text))
      return Format("the game has no sound for \"{0}\"{1}", text, AdviceForWord(text));
    bool isFormat = text.find('{') != text.npos || text.ends_with('_');  // the sounds of all its words are in no lesson
    if (!isData && owner.ends_with("_keys") && !isFormat && !_sounds.contains(text))
      return Format("the game has no sound \"{0}\"{1}", text, Suggestion(text, _sounds));
    return "";
  }

  bool SaysWord(const std::string& word) const {
    return std::ranges::any_of(_sounds, [&](auto& name) { return ToLower(name).ends_with("_" + ToLower(word)); });
  }

  Names _sounds;
};

}  // namespace

void LessonCheck::Add(const Sample::Lesson& lesson, const ActivityContent& content, const AssetLocations& assets) {
  Add(TemplateLessonReader(lesson, content, assets).Mistakes());
}

void LessonCheck::AddOfGame(const Sample::Lesson& lesson, const ActivityContent& content,
                            const std::vector<GameBundle>& bundles) {
  Add(GameLessonReader(lesson, content, bundles).Mistakes());
}

void LessonCheck::Add(const std::vector<std::string>& mistakes) {
  ++_lessons;
  for (auto& mistake : mistakes) ++_lessonsWith[mistake];
}

// What an activity says for all its lessons is wrong only if it is so in each: they may leave some of it unused.
void LessonCheck::ThrowIfAnyIsWrong() const {
  std::vector<std::string> mistakes;
  for (auto& [mistake, lessons] : _lessonsWith)
    if (lessons == _lessons || mistake.find(".lesson.json: ") != mistake.npos) mistakes.push_back(mistake);
  if (!mistakes.empty()) throw InvalidOperationException(Format("{0}", fmt::join(mistakes, "\n")));
}

}  // namespace Ombrel
