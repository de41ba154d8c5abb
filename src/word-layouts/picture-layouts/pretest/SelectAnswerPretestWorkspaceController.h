#pragma once
#include "word-layouts/picture-layouts/PictureWorkspace.h"

namespace Ombrel::Template::SelectAnswerPretest {

namespace Pictures = WordLayouts::Widgets::WordAssociation;

// Its pieces are those of word association.
using ISelectAnswerPretestItem = Pictures::IWordAssociationItem;
using SelectAnswerPretestDraggable = Pictures::WordAssociationDraggable;
using SelectAnswerPretestDropzone = Pictures::WordAssociationDropzone;
using SelectAnswerPretestInteractable = Pictures::WordAssociationInteractable;
using SelectAnswerColorScheme = Pictures::WordAssociationColorScheme;

namespace SelectAnswerPretestGlobalAudioAddressableKeys {
inline constexpr auto SFX_Selection = "SFXSelectAnswerPretest_Selection";
}

struct SelectAnswerPretestWorkspaceData : Pictures::WordAssociationWorkspaceData {
  using Self = SelectAnswerPretestWorkspaceData;
  static void Describe(Host::Description<Self>& d) {
    d.Field("TapMode", &Self::TapMode).Field("FeedbackVO", &Self::FeedbackVO);
  }

  std::string FeedbackVO;  // said after every answer; may be left out
};

// The picture scene of word association, without a verdict: whatever the answer, the child hears the same line.
class SelectAnswerPretestWorkspaceController final
    : public Templates::WithWidgetData<Pictures::PictureWorkspace, SelectAnswerPretestWorkspaceData> {
 private:
  Pictures::PictureRules Rules() const override {
    return {.StartsBlocked = true,
            .NeedsHighlights = false,
            .SkipsFailedPictures = true,
            .SelectionSound = SelectAnswerPretestGlobalAudioAddressableKeys::SFX_Selection};
  }
  SelectAnswerPretestWorkspaceData& Entry() override { return _data; }

  Host::Task<> CorrectAnswerFeedback() override { return FeedbackSequence(); }
  Host::Task<> WrongAnswerFeedbackOne() override { return FeedbackSequence(); }
  Host::Task<> WrongAnswerFeedbackTwo() override { return FeedbackSequence(); }
  Host::Task<> WrongAnswerFeedbackThree() override { return FeedbackSequence(); }

  Host::Task<> FeedbackSequence() {
    if (_data.FeedbackVO.empty()) co_return;
    co_await _voice->Say(_data.FeedbackVO, FeedbackOfRound);
    co_await Wait(Host::Duration(1));
  }
};

}  // namespace Ombrel::Template::SelectAnswerPretest
