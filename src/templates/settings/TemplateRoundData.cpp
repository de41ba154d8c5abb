/*
 * Gives the host's reader the JSON names of a round's fields. A field that the JSON leaves out
 * keeps its default, so `OriginalRoundIndex` stays -1.
 */
#include "templates/settings/TemplateRoundData.h"

namespace Ombrel::Templates {
using namespace Host;

void TemplateRoundData::Describe(Description<TemplateRoundData>& d) {
  using Self = TemplateRoundData;
  // Both feedback lists are read whole, though `WAFData` and `CafData` hand on just the first
  // entry.
  d.Field("RoundControllerType", &Self::RoundControllerType)
      .Field("LO_ID", &Self::LO_ID)
      .Field("PI_ID", &Self::PI_ID)
      .Field("PromptAudio", &Self::PromptAudio)
      .Field("content_value", &Self::ContentValue)
      .Field("Widgets", &Self::Widgets)
      .Field("WrongAnswerFeedback", &Self::_wafDatas)
      .Field("CorrectAnswerFeedback", &Self::_cafDatas)
      .Field("ReactiveGameProp", &Self::ReactiveGamePropData)
      .Field("RoundControllerData", &Self::RoundControllerData)
      .Field("OriginalRoundIndex", &Self::OriginalRoundIndex);
}

}  // namespace Ombrel::Templates
