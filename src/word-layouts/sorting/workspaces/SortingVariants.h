#pragma once

#include "word-layouts/sorting/workspaces/SortingWordFamiliesWorkspaceController.h"

namespace Ombrel::WordLayouts::Widgets::Sorting {

// Tiles go to the picture whose word has the same letters. The second hint shows those.
class SortingLetterPatternsWorkspaceController final : public SortingWordFamiliesWorkspaceController {
  Looks ItsLooks() const override { return {.Labels = SortingDropzoneType::Image}; }
  Host::Task<> WrongAnswerFeedbackOne() override;
  Host::Task<> WrongAnswerFeedbackTwo() override;
};

// Voxlings, who only say their word, go to the picture with the same vowel.
class SortingLongShortVowelsWorkspaceController final : public SortingWordFamiliesWorkspaceController {
  Looks ItsLooks() const override;
  Host::Task<> WrongAnswerFeedbackTwo() override;
  Host::Task<> WrongAnswerFeedbackThree() override;
};

// Tiles go to the picture of their kind of syllable. The lesson may have its own lines, and each bin has its own hints.
class SortingSyllablePatternsWorkspaceController final : public SortingWordFamiliesWorkspaceController {
  static Line OwnOr(const std::string& own, const char* usual) { return own.empty() ? Line(usual) : Line(own); }

  Looks ItsLooks() const override { return {.Labels = SortingDropzoneType::Image}; }
  Host::Task<> CorrectAnswerFeedback() override;
  Host::Task<> WrongAnswerFeedbackOne() override;
  Host::Task<> WrongAnswerFeedbackTwo() override;
  Host::Task<> WrongAnswerFeedbackThree() override;
};

}  // namespace Ombrel::WordLayouts::Widgets::Sorting
