/*
 * Turns the JSON that starts the activity into settings, by fields that each type describes under
 * its own names. The rounds are checked before the settings are handed out, so play can count on
 * at least one round, each with its word's picture.
 */
#include "sample/activity/PictureWordsSettings.h"

namespace Sample {

using namespace Host;

void PictureWordsRound::Describe(Description<PictureWordsRound>& d) {
  d.Field("Word", &PictureWordsRound::Word).Field("Pictures", &PictureWordsRound::Pictures);
}

std::vector<std::string> PictureWordsRound::Distractors() const {
  auto others = Pictures;
  std::erase(others, Word);
  return others;
}

void PictureWordsSettings::Describe(Description<PictureWordsSettings>& d) {
  d.Field("ActivityId", &PictureWordsSettings::ActivityId)
      .Field("ModuleId", &PictureWordsSettings::ModuleId)
      .Field("NodeId", &PictureWordsSettings::NodeId)
      .Field("Mode", &PictureWordsSettings::Mode)
      .Field("Title", &PictureWordsSettings::Title)
      .Field("AdaptiveProcessData", &PictureWordsSettings::AdaptiveProcessData)
      .Field("Rounds", &PictureWordsSettings::Rounds);
}

PictureWordsSettings PictureWordsSettings::Parse(const std::string& json) {
  auto settings = Read<PictureWordsSettings>(ParseJson(json), {.Naming = Naming::SnakeCase});
  if (settings.Rounds.empty()) throw FormatException(Format("{0} has no rounds", settings.ActivityId));
  // `Distractors` drops every copy of the word, so an unchanged size means that its picture is
  // missing: "cow" among cow and pig leaves 1 of 2 and passes, among pig and hen 2 of 2 and
  // throws. A round without pictures throws too, as 0 equals 0.
  for (auto& round : settings.Rounds)
    if (round.Distractors().size() == round.Pictures.size())
      throw FormatException(Format("{0} asks for \"{1}\" without its picture", settings.ActivityId, round.Word));
  return settings;
}

}  // namespace Sample
