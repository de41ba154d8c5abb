#pragma once

namespace Ombrel::WordLayouts::Builders {

// What a word builder's round asks of its workspace beside what every round does.
class IBuilderTemplatesWorkspaceController {
 public:
  virtual ~IBuilderTemplatesWorkspaceController() = default;

  virtual bool IsReadyToCheckAnswer() const = 0;  // no tile is still on its way into a slot
};

}  // namespace Ombrel::WordLayouts::Builders
