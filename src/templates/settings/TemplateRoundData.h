#pragma once
#include "host/Host.h"

namespace Ombrel::Templates {

// One round of an activity's settings. Its fragments go on unread to whoever knows their shape; an absent one is null.
struct TemplateRoundData {
  static void Describe(Host::Description<TemplateRoundData>& d);

  Host::Json WAFData() const { return _wafDatas.empty() ? Host::Json() : _wafDatas.front(); }
  Host::Json CafData() const { return _cafDatas.empty() ? Host::Json() : _cafDatas.front(); }

  std::string RoundControllerType;  // the key of its round template
  std::string LO_ID;                // Use PI_ID instead
  std::string PI_ID;                // its problem item
  std::string PromptAudio;
  std::string ContentValue;  // reported with its scores
  std::vector<Host::Json> Widgets;
  Host::Json ReactiveGamePropData;
  Host::Json RoundControllerData;
  int OriginalRoundIndex = -1;  // its place in the authored activity, where the rounds are a selection of that

 private:
  std::vector<Host::Json> _wafDatas, _cafDatas;
};

}  // namespace Ombrel::Templates
