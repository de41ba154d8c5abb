/*
 * Switches the parts of a template on and off to suit the missing half of a word. `Init` picks the
 * drop zone on the missing side and the fixed place on the other, and hides all answer containers,
 * so it belongs before the first `AddContainer`. After that, containers appear in list order, with
 * the length of `UsedContainers` as the position of the next.
 */
#pragma once

#include "word-layouts/core/views/RefCarrier.h"

namespace Ombrel::WordLayouts::Widgets::WordCompleter {

// The places of a completer's template, for a template that wants to switch them itself. The workspace does not use it.
class WordCompleterWorkspaceView final : public Host::Component {
 public:
  using Self = WordCompleterWorkspaceView;
  static void Describe(Host::Description<Self>& d) {
    d.Field("AnswerContainers", &Self::AnswerContainers)
        .Field("UsedContainers", &Self::UsedContainers)
        .Field("PrefixDropZone", &Self::PrefixDropZone)
        .Field("SuffixDropZone", &Self::SuffixDropZone)
        .Field("PrefixNonInteractive", &Self::PrefixNonInteractive)
        .Field("SuffixNonInteractive", &Self::SuffixNonInteractive)
        .Field("AnswerBank", &Self::AnswerBank)
        .Field("FieldText", &Self::FieldText);
  }

  std::vector<Host::Ref<RefCarrier>> AnswerContainers, UsedContainers;
  Host::Ref<RefCarrier> PrefixDropZone, SuffixDropZone, PrefixNonInteractive, SuffixNonInteractive;
  // Not among the described fields: they are derived, and unset until then.
  Host::Ref<RefCarrier> DropZone, NonInteractiveContainer;  // chosen by `Init`
  Host::Ref<Host::SceneObject> AnswerBank;
  Host::Ref<Host::Lettering> FieldText;

  // `isPrefix`: the beginning is missing.
  void Init(bool isPrefix) {
    for (auto& container : AnswerContainers) container->Owner().SetActive(false);
    // With the beginning missing, the prefix side takes the drop and the suffix side shows the
    // given part.
    DropZone = isPrefix ? PrefixDropZone : SuffixDropZone;
    NonInteractiveContainer = isPrefix ? SuffixNonInteractive : PrefixNonInteractive;
    PrefixNonInteractive->Owner().SetActive(!isPrefix);
    SuffixNonInteractive->Owner().SetActive(isPrefix);
  }

  void AddContainer() {
    // With two in use this takes index 2, the third. When none is left, `at` throws before
    // anything has changed.
    auto next = AnswerContainers.at(UsedContainers.size());
    UsedContainers.push_back(next);
    next->Owner().SetActive(true);
  }

  void SetContainersAvailable(int count) {
    // Adds to those already shown: 2 and then 1 make three. Zero or less adds none.
    for (int i = 0; i < count; ++i) AddContainer();
  }

  void ToggleVisibility(bool isVisible) { Owner().SetActive(isVisible); }
  Host::Task<> UpdateView() { return {}; }
};

}  // namespace Ombrel::WordLayouts::Widgets::WordCompleter
