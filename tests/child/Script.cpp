#include "tests/child/Script.h"

#include "host/core/Files.h"

namespace Journeys {

using namespace Host;

static std::string Head(std::string_view text) { return std::string(text.substr(0, text.find(' '))); }
static std::string Tail(std::string_view text) { return std::string(Trim(text.substr(Head(text).size()))); }

std::string Step::FirstWord() const { return Head(Text); }
std::string Step::AfterFirstWord() const { return Tail(Text); }
std::string Step::Line() const { return std::string(Trim(ToLower(NameOf(Verb)) + " " + Text)); }

static Verb VerbOf(std::string_view line) {
  for (auto verb : MembersOf<Verb>())
    if (Head(line) == ToLower(NameOf(verb))) return verb;
  throw FormatException(Format("No step begins like \"{0}\"", line));
}

Script ParseScript(std::string_view text) {
  Script script;
  for (auto& written : Split(text, '\n')) {
    auto line = Trim(written);
    if (line.empty() || line.starts_with('#')) continue;
    auto steps = Head(line) == "play" ? LoadScript(Tail(line)) : Script{{VerbOf(line), Tail(line)}};
    script.insert(script.end(), steps.begin(), steps.end());
  }
  return script;
}

Script LoadScript(const std::string& name) {
  return ParseScript(Files::Read(Files::Path(SAMPLE_FOLDER) / "../tests/journeys" / (name + ".journey")));
}

}  // namespace Journeys
