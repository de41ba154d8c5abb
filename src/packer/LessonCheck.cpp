/*
 * Finds mistakes in a lesson by having the classes that will get its data read it, with notes
 * taken of what they read. Each value is then looked at for reading errors, bad names, words whose
 * parts don't fit, and members that nothing read. One reader serves activities with a catalogue,
 * the other legacy games with sound banks; they differ in who reads and in which names count as
 * known. The mistakes of all lessons gather in the LessonCheck, so ThrowIfAnyIsWrong has to come
 * after the last lesson.
 */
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
#include "host/types/Enums.h"
#include "packer/ReadingNotes.h"
#include "reading-kit/phonemes/PhonemeType.h"
#include "sample/lessons/Lessons.h"
#include "shell/activity-loading/ActivitySettings.h"

namespace Ombrel {

using namespace Host;

namespace {

using ActivityRemoteLoader::Loader::Data::ActivitySettings;
using ActivityRemoteLoader::Loader::Data::LegacyActivitySettings;
using ApplicationFramework::ActivityConfiguration;
using Names = ReadingNotes::Names;
using Place = Json::json_pointer;

constexpr std::string_view WebMark = "{web}/";

// What the keys of the word bank begin with.
constexpr std::string_view WordKeys[] = {"Word_", "WordSlow_", "Picture_"};
constexpr std::string_view BonusWord = "bonus";  // stands for the games' bonus card
// What the games' data calls words that they say.
constexpr std::string_view SpokenMembers[] = {"word",   "words",      "correct_word", "anchor",
                                              "target", "distractor", "distractors",  "rhyme_pairs"};

// Members with a word that a child builds, and those with its parts from left to right.
const std::pair<std::string, std::vector<std::string>> BuiltWords[] = {
    {"WholeWord", {"SinglePhonemes"}},
    {"Word", {"Prefix", "CorrectAnswer"}},
    {"Word", {"CorrectAnswer", "Suffix"}},
};

// An empty step counts as an index too, as it has no character that isn't a digit.
bool IsIndex(std::string_view step) { return step.find_first_not_of("0123456789") == step.npos; }

// "settings.rounds[1].word", as a reader's errors have it.
std::string PathOf(Place place) {
  if (place.empty()) return "";
  auto step = place.back();
  place.pop_back();
  auto path = PathOf(place);
  // A first step gets no dot: "settings", then "settings.rounds", then "settings.rounds[1]".
  return path + (IsIndex(step) ? "[" + step + "]" : path.empty() ? step : "." + step);
}

// The member that holds the value at that place, also in lists. The place becomes that of the member's owner.
std::string TakeMember(Place& place) {
  // Starts as an index so that the loop takes at least one step. From "/settings/words/2" it drops
  // "2" and returns "words", leaving "/settings". A second call on the place then gives the
  // owner's name.
  std::string step = "0";
  for (; !place.empty() && IsIndex(step); place.pop_back()) step = place.back();
  return step;
}

// Acts on a value before its parts, and passes each with its full place. Values that are neither
// object nor list have no parts to go into.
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
  // Longer names may differ more: four letters allow a distance of 2, eight allow 3. Capitals
  // don't count, and without known names there is no suggestion.
  bool isNear = nearest != known.end() && distance(*nearest) <= 1 + name.size() / 4;
  return isNear ? Format("; did you mean \"{0}\"?", *nearest) : "";
}

// Adds a text, that of a tile, or those of a list. What follows "a_e" goes into its gap.
void Spell(const Json& part, std::string& word) {
  // Without a gap the text goes to the end. "c", "a_e" and "k" give "c", then "ca_e", then "cake".
  if (part.is_string()) word.replace(std::min(word.find('_'), word.size()), 1, part.get<std::string>());
  for (auto& inner : part.items())
    if (part.is_array() || inner.key() == "Text") Spell(inner.value(), word);
}

std::string MistakeInBuiltWord(const Json& data) {
  // Only members that are there and not empty count, so an unfinished or differently built object
  // is passed over, as are numbers and lists.
  auto has = [&](auto& member) { return data.contains(member) && data.at(member) != ""; };
  for (auto& [whole, parts] : BuiltWords) {
    if (!has(whole) || !std::ranges::all_of(parts, has)) continue;
    std::string word, built;
    Spell(data.at(whole), word);
    // The order in the table matters here: "Prefix" must be spelled before "CorrectAnswer", and
    // that before "Suffix".
    for (auto& part : parts) Spell(data.at(part), built);
    if (!EqualIgnoringCase(built, word))
      return Format("{0} make \"{1}\", not \"{2}\"", fmt::join(parts, " and "), built, word);
  }
  return "";
}

}  // namespace

// Has all that a lesson reaches read it, and then looks at each of its values.
class LessonCheck::Reader {
 public:
  Reader(LessonCheck& check, const Sample::Lesson& lesson, const ActivityContent& content)
      : _lesson(lesson), _content(content), _check(check) {
    // The notes take part in each reading under these rules, so they gather what all the readers
    // together have read.
    _rules.Converters = {_notes};
    FindWhatJourneysRead();
  }
  virtual ~Reader() = default;

  void Run() {
    ++_check._lessons;
    // Must come before the look through the values: with nothing read yet, there would be no notes
    // to judge them by.
    LetAllRead();
    for (auto& part : {Settings, Packet})
      if (_lesson.Document.contains(part)) LookThrough(_lesson.Document.at(part), part, "");
    for (auto& [file, document] : _files) LookThrough(document, Place(), file);
  }

 protected:
  virtual void LetAllRead() = 0;
  // What is wrong with a text as the name of a sound or picture; empty if it is none.
  virtual std::string MistakeIn(const std::string& text, Place place) const = 0;

  void LetRead(const TypeInfo& type, const Place& place) {
    // A class may leave it to a base to say what it reads, so the marks of its bases count as
    // well.
    for (auto mark : type.MarksOf<DataReader>()) LetRead(*mark, place);
    for (auto base : type.Bases)
      for (auto mark : base->MarksOf<DataReader>()) LetRead(*mark, place);
  }
  void LetRead(const DataReader& mark, const Place& place) {
    // A mark without a file name reads from the lesson itself, at the given place. One with a name
    // reads each of the lesson's files whose name, without extension, ends with it, from the top.
    if (mark.File.empty()) return LetRead(mark, _lesson.Document.at(place), place, _rules);
    for (auto& [file, document] : _files)
      if (Files::Path(file).stem().string().ends_with(mark.File)) LetRead(mark, document, Place(), _rules);
  }
  static void LetRead(const DataReader& mark, const Json& data, const Place& place, const JsonRules& rules) {
    JsonReader reader(rules);
    // Gives the reader the path down to this place, so that its errors name the value as seen from
    // the whole document.
    JsonReader::Place within(reader, PathOf(place));
    mark.Read(data, mark.Member, reader);
  }

  std::string AdviceForWords() const {
    auto bank = _lesson.Folder.parent_path() / "shared/content/words/words.txt";
    return Format(" (a new word, and the name of its picture, belong in {0})", bank.string());
  }

  inline static const Place Settings{"/settings"}, Packet{"/packet"};

  const Sample::Lesson& _lesson;
  const ActivityContent& _content;
  std::map<std::string, Json> _files;  // that only this lesson gets
  JsonRules _rules;
  std::shared_ptr<ReadingNotes> _notes = std::make_shared<ReadingNotes>();

 private:
  // Members of a lesson that only its tests need: "$(WrongColumn)".
  void FindWhatJourneysRead() {
    for (auto& file : std::filesystem::directory_iterator(_lesson.Folder)) {
      if (file.path().extension() != ".journey") continue;
      auto text = Files::Read(file.path());
      // "$(Round.Word)" adds both "Round" and "Word". These count by name alone, wherever a member
      // with that name stands.
      for (auto at = text.find("$("); at != text.npos; at = text.find("$(", at + 1))
        for (auto& step : Split(text.substr(at + 2, text.find(')', at) - at - 2), '.')) _readByJourneys.insert(step);
    }
  }

  void LookThrough(const Json& document, const Place& start, const std::string& file) {
    ForEach(document, start, [&](auto& value, auto& place) {
      // A reader's error already has its path, while a mistake found here still needs one in
      // front.
      if (auto error = _notes->ErrorIn(value)) Tell(file, place, *error);
      if (auto mistake = MistakeAt(value, place); !mistake.empty()) Tell(file, place, PathOf(place) + ": " + mistake);
      // Only a value whose members the notes know can have unread ones; for the rest there is
      // nothing to compare with.
      if (auto members = _notes->MembersOf(value)) LookForUnread(value, *members, place, file);
    });
  }

  void LookForUnread(const Json& object, const Names& members, const Place& place, const std::string& file) {
    for (auto& part : object.items())  // whoever reads the rest may be just what is missing
      if (!MistakeAt(part.value(), place / part.key()).empty()) return;
    for (auto& part : object.items()) {
      if (_notes->IsRead(part.value()) || _readByJourneys.contains(part.key())) continue;
      auto advice = Suggestion(part.key(), members);
      // With no name near enough, all members that could stand here are listed instead.
      if (advice.empty()) advice = Format("; there are: {0}", fmt::join(members, ", "));
      Tell(file, place / part.key(), Format("{0}: nothing reads this{1}", PathOf(place / part.key()), advice));
    }
  }

  std::string MistakeAt(const Json& value, const Place& place) const {
    // Anything but a text can only be wrong as a word with its parts, and only an object has
    // those.
    if (!value.is_string()) return MistakeInBuiltWord(value);
    std::string text = value;
    // "{web}/cat.mp4" is looked for as "cat.mp4" among the web files. Blank texts stand for
    // nothing and are passed over, so MistakeIn gets a text with something in it.
    if (!text.starts_with(WebMark)) return IsBlank(text) ? "" : MistakeIn(text, place);
    auto file = text.substr(WebMark.size());
    return _content.WebFiles().contains(file) ? "" : Format("web/{0} is neither a file nor a film", file);
  }

  void Tell(const std::string& file, const Place& place, const std::string& mistake) {
    auto sayer = file.empty() ? _lesson.FileThatSays(place) : Files::Path(_content.NamingWrittenFiles(file));
    auto text = Format("{0}: {1}", sayer.string(), mistake);
    // What another file says reaches several lessons, so it is only counted here, by its full
    // text. What the lesson's own file or one of its assets says is a mistake at once.
    if (file.empty() && sayer != _lesson.File())
      ++_check._lessonsWith[text];
    else
      _check._mistakes.insert(text);
  }

  LessonCheck& _check;
  Names _readByJourneys;
};

// Of an activity that gets a catalogue.
class LessonCheck::ReaderWithCatalogue final : public Reader {
 public:
  ReaderWithCatalogue(LessonCheck& check, const Sample::Lesson& lesson, const ActivityContent& content,
                      const AssetLocations& assets)
      : Reader(check, lesson, content), _catalogues(The<Resources>().Catalogues()) {
    std::vector<CatalogueEntry> entries;
    for (auto& location : assets) {
      auto& path = entries.emplace_back(location.Entry()).Path;
      if (path.starts_with("lessons/") && path.ends_with(".json"))
        _files[location.File()] = ParseJson(Files::Read(location.File()));
    }
    _catalogues.push_back(Make<Catalogue>(lesson.Name, std::move(entries)));
  }

 private:
  void LetAllRead() override {
    LetRead(Reads<ActivitySettings>(), Settings);
    LetRead(Reads<DevTools::TemplateActivityPayload>(), Settings);
    ForEach(_lesson.Document.at(Settings), Settings, [&](auto& value, auto& place) {
      if (value.is_string())
        for (auto type : ComponentsOf(value)) LetRead(*type, place.parent_pointer());
    });
  }

  // Of a template, or of the scene of an activity.
  const std::set<const TypeInfo*>& ComponentsOf(const std::string& key) {
    // Each key is loaded once. A text that is no key leaves an empty set, so it isn't searched for
    // again either.
    auto [known, isNew] = _components.try_emplace(key);
    if (!isNew) return known->second;
    auto add = [&](const SceneObject& root) {
      // Switched-off objects count too, since their components can read data just the same.
      for (auto& component : root.GetAllBelow<Component>(Inactive::Included)) known->second.insert(&component->Type());
    };
    if (auto found = Locate(key, TypeInfo::Of<Template>()))
      add(found.Read(TypeInfo::Of<Template>()).As<Template>()->Root());
    // An activity's key leads to its components in two steps: from the configuration to its main
    // scene, and from that to what the scene holds.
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
  std::string MistakeIn(const std::string& textOrWord, Place place) const override {
    auto member = TakeMember(place);
    if (member == "Phoneme") return MistakeInPhoneme(textOrWord);
    // This member lists plain words, so "cat" is looked up as "WordSlow_cat".
    auto text = member == "_stretchWords" ? "WordSlow_" + textOrWord : textOrWord;  // in a book
    // Other members hold free text as well. There a text counts as a key only if it starts with a
    // capital, has an underscore, and has no space, dot or slash.
    bool isKey = member == "RoundControllerType" || member.ends_with("AddressableKey") ||
                 (text.front() >= 'A' && text.front() <= 'Z' && text.find('_') != text.npos &&
                  text.find_first_of(" ./") == text.npos);
    // Any class of asset will do, because the text alone doesn't tell which one is meant.
    if (!isKey || member == "name" || Locate(text, TypeInfo::Of<Asset>())) return "";
    Names keys;
    // Suggestions come from all the content, not just from what this lesson gets, so the advice
    // can name an asset that exists but isn't in the lesson.
    for (auto& [name, parcel] : _content.AllParcels())
      for (auto& entry : parcel.Entries) keys.insert(entry.Key);
    auto advice = Suggestion(text, keys);
    for (auto beginning : WordKeys)
      if (text.starts_with(beginning)) advice += AdviceForWords();
    return Format("the lesson gets no \"{0}\"{1}", text, advice);
  }

  static std::string MistakeInPhoneme(const std::string& text) {
    Names phonemes;
    // Names are compared in lower case, so a lesson may write a phoneme with or without capitals.
    for (auto& member : EnumInfo::Of<Reading::Phonemes::PhonemeType>().Members()) phonemes.insert(ToLower(member.Name));
    return phonemes.contains(ToLower(text)) ? "" : Format("there is no such phoneme{0}", Suggestion(text, phonemes));
  }

  std::vector<Shared<const Catalogue>> _catalogues;
  std::map<std::string, std::set<const TypeInfo*>> _components;
};

// A legacy game plays the sounds of its banks, by their names there.
class LessonCheck::ReaderOfGame final : public Reader {
 public:
  ReaderOfGame(LessonCheck& check, const Sample::Lesson& lesson, const ActivityContent& content,
               const std::vector<GameBundle>& bundles)
      : Reader(check, lesson, content) {
    // Legacy data writes "word_format" for the field WordFormat. Under other rules its members
    // would look unread.
    _rules.Naming = Naming::SnakeCaseEveryCapital;
    // The banks of all bundles count as one set, so it doesn't matter which of them has a sound.
    for (auto& bundle : bundles)
      for (auto& sound : bundle.Sounds.items()) _sounds.insert(sound.key());
  }

 private:
  // The packet names the game's classes, and what some of them are set up with: "settingsType" and "settings".
  void LetAllRead() override {
    LetRead(Reads<LegacyActivitySettings>(), Settings);
    auto& packet = _lesson.Document.at(Packet);
    for (auto& part : packet.items()) {
      // A "controller" that names a class makes that class a reader of the lesson's settings.
      // Texts that name no registered class are passed over.
      if (part.value().is_string())
        if (auto type = TypeRegistry::Find(part.value().get<std::string>())) LetRead(*type, Settings);
      if (auto type = TypeRegistry::Find(packet.value(part.key() + "Type", ""))) {
        // A copy, because the class chosen here is right for this one member only. Its notes are
        // still the common ones.
        auto rules = _rules;
        // The packet's class stands in only where the declared one is plain Object; members with a
        // class of their own keep it.
        rules.ClassFor = [&](auto& declared, auto&) { return declared == TypeInfo::Of<Object>() ? type : nullptr; };
        LetRead(Reads<Shared<Object>>(), part.value(), Packet / part.key(), rules);
      }
    }
  }

  std::string MistakeIn(const std::string& text, Place place) const override {
    // Has to be asked before TakeMember shortens the place. "/packet/settings" doesn't start with
    // "/settings", so what the packet sets up is not taken for the lesson's data.
    bool isData = place.to_string().starts_with(Settings.to_string());
    // For "/packet/settings/sound_keys/greeting" the member is "greeting" and the owner
    // "sound_keys"; the second call goes on where the first stopped.
    auto member = TakeMember(place), owner = TakeMember(place);
    if (isData && std::ranges::count(SpokenMembers, member) && text != BonusWord && !SaysWord(text))
      return Format("the game has no sound for \"{0}\"{1}", text, AdviceForWords());
    bool isFormat = text.find('{') != text.npos || text.ends_with('_');  // the sounds of all its words are in no lesson
    // Outside the lesson's data, a text is held to be a sound only below an owner such as
    // "sound_keys".
    if (!isData && owner.ends_with("_keys") && !isFormat && !_sounds.contains(text))
      return Format("the game has no sound \"{0}\"{1}", text, Suggestion(text, _sounds));
    return "";
  }

  bool SaysWord(const std::string& word) const {
    // "dog" is found in "tile_word_dog". The underscore keeps "at" from being found in
    // "tile_word_cat".
    return std::ranges::any_of(_sounds, [&](auto& name) { return ToLower(name).ends_with("_" + ToLower(word)); });
  }

  Names _sounds;
};

void LessonCheck::Add(const Sample::Lesson& lesson, const ActivityContent& content, const AssetLocations& assets) {
  // The reader and its notes last for this one lesson; what it finds stays in the check.
  ReaderWithCatalogue(*this, lesson, content, assets).Run();
}

void LessonCheck::AddOfGame(const Sample::Lesson& lesson, const ActivityContent& content,
                            const std::vector<GameBundle>& bundles) {
  ReaderOfGame(*this, lesson, content, bundles).Run();
}

// What is said for all lessons is wrong only if it is so in each: a lesson may leave some of it unused.
void LessonCheck::ThrowIfAnyIsWrong() const {
  auto mistakes = _mistakes;
  for (auto& [mistake, lessons] : _lessonsWith)
    if (lessons == _lessons) mistakes.insert(mistake);
  // A set keeps each mistake once and in order, and all are told together, one to a line.
  if (!mistakes.empty()) throw InvalidOperationException(Format("{0}", fmt::join(mistakes, "\n")));
}

}  // namespace Ombrel
