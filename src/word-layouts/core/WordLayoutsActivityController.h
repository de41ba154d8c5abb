#pragma once
#include "templates/activity/ActivityController.h"

namespace Ombrel::WordLayouts {

// What a word-layout activity's settings may say about it. Its music is the theme's all the same.
struct WordLayoutsActivityData {
  static void Describe(Host::Description<WordLayoutsActivityData>& d) {
    d.Field("BackgroundMusicAddressableKey", &WordLayoutsActivityData::BackgroundMusicAddressableKey);
  }
  std::string BackgroundMusicAddressableKey;
};

// An activity that hears one finger at a time, from its intro to its outro.
class WordLayoutsActivityController final
    : public Templates::ActivityController<Templates::EmptyActivityControllerData> {
 public:
  static void Describe(Host::Description<WordLayoutsActivityController>& d) { d.Bases<ActivityController>(); }

 private:
  Host::Task<> StartActivity() override;
  Host::Task<> EndActivity() override;

  bool _appMultiTouchSetting = false;
};

}  // namespace Ombrel::WordLayouts
