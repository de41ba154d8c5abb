#pragma once
#include "games/dog/Names.h"
#include "legacy/sdk/ErrorReporting.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameData {

// Knows which sound stands in which box, and judges that by the rule of a level.
class ValidityStrategy : public Host::Object {
 public:
  static void Describe(Host::Description<ValidityStrategy>& d);

  int ForceScaffoldingIndex = 0;

  // The box that takes every drop, if there is one.
  virtual std::optional<int> ShouldForceSnapVoxlingToGoal() const = 0;
  virtual bool AreVoxlingsReadyForSubmission() const = 0;
  virtual bool IsAnswerCorrect() const = 0;

  void SetAnswer(Sounds answer) { _answer = std::move(answer); }
  bool TryPlaceOption(const std::string& sound, int box);  // logs that a box is taken

  // By their sound these find the first box or place. A word may have a sound twice: then go by the box.
  bool TryRemoveOption(const std::string& sound);
  int GetCorrectIndexForOption(const std::string& sound) const;  // or -1
  void RemoveOptionAt(int box) { _placedOptions.at(box).clear(); }

 protected:
  bool IsFilled(int box) const { return !_placedOptions.at(box).empty(); }
  bool IsRight(int box) const { return box < std::ssize(_answer) && _placedOptions.at(box) == _answer[box]; }

 private:
  Host::Injected<ILogService> _logService;
  Sounds _answer;
  std::array<std::string, BoxCount> _placedOptions;
};

// All three sounds, in their order.
class WordValidityStrategy final : public ValidityStrategy {
 public:
  std::optional<int> ShouldForceSnapVoxlingToGoal() const override;
  bool AreVoxlingsReadyForSubmission() const override { return IsFilled(0) && IsFilled(1) && IsFilled(2); }
  bool IsAnswerCorrect() const override { return IsRight(0) && IsRight(1) && IsRight(2); }
};

// Only the sound of the forced box.
class SingleSoundValidityStrategy final : public ValidityStrategy {
 public:
  std::optional<int> ShouldForceSnapVoxlingToGoal() const override { return ForceScaffoldingIndex; }
  bool AreVoxlingsReadyForSubmission() const override { return IsFilled(ForceScaffoldingIndex); }
  bool IsAnswerCorrect() const override { return IsRight(ForceScaffoldingIndex); }
};

using IValidityStrategy = ValidityStrategy;

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline GameData
