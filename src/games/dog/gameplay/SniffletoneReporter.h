#pragma once
#include "games/common/analytics/RoundReporter.h"
#include "games/dog/Names.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

// Tells learning analytics of drops and of changes to the answer, beside what every game reports.
class SniffletoneReporter final : public Games::Common::RoundReporter {
 public:
  using Change = LearningEvents::AnswerChangeEvent::EventType;

  static constexpr auto AnyBox = "answer_box", Home = "home", Mouth = "hound_mouth", BoneName = "bone";
  static std::string BoxName(int box);

  void Drop(Host::Vector2 position, const std::string& objectName, const std::string& destination,
            bool isDestinationEmpty, ObjectValue value = {});
  void ChangeAnswer(Change change, const std::string& sound, const Sounds& placedPhonemes, const std::string& dropzone);
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
