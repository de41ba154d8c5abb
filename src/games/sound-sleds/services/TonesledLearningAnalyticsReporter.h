/*
 * Passes round starts, taps and drags on to the common round reporter, with this game's values put
 * into the form which that takes. A round carries its target and its choices as two named
 * properties. A touch carries its sound as the last argument, marked by one private helper.
 */
#pragma once
#include "games/common/analytics/RoundReporter.h"

namespace Ombrel::Keldra::Reading::Tonesled {

// Reports rounds by their letters, and touches by their sound between slashes.
class TonesledLearningAnalyticsReporter final : public Games::Common::RoundReporter {
 public:
  void StartRound(GameRoundType gameRoundType, int roundIndex, const std::string& targetValue,
                  const std::vector<std::string>& possibleChoices) {
    RoundReporter::StartRound(gameRoundType, roundIndex,
                              {{"target_value", targetValue}, {"possible_choices", possibleChoices}});
  }

  void Tap(Host::Vector2 position, const std::string& objectName, const std::string& phonemeValue,
           bool isInteractable) {
    // The class name is needed: without it the call would find this class's own `Tap`, which hides
    // the base one.
    RoundReporter::Tap(position, objectName, isInteractable, AsSound(phonemeValue));
  }
  void DragBegin(Host::Vector2 position, const std::string& objectName, const std::string& phonemeValue,
                 bool isInteractable) {
    RoundReporter::DragBegin(position, objectName, isInteractable, AsSound(phonemeValue));
  }
  // Where the other two touches tell whether the object is interactable, the end of a drag names
  // its destination.
  void DragEnd(Host::Vector2 position, const std::string& objectName, const std::string& phonemeValue,
               const std::string& destinationObjectName) {
    RoundReporter::DragEnd(position, objectName, destinationObjectName, AsSound(phonemeValue));
  }

 private:
  // The phoneme "m" becomes "/m/", and an empty one becomes "//".
  static AnyValue AsSound(const std::string& phoneme) { return "/" + phoneme + "/"; }
};

using ITonesledLearningAnalyticsReporter = TonesledLearningAnalyticsReporter;

}  // namespace Ombrel::Keldra::Reading::Tonesled
