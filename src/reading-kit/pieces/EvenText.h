#pragma once
#include <optional>
#include <string>
#include <vector>

#include "host/scene/SceneObject.h"
#include "host/text/WorldLabel.h"

namespace Ombrel::Reading::Pieces {

// Gives the texts of a row one size, that of the smallest: a child takes a larger word for the important one. A row is
// the nearest ancestor below which there are others, each on a branch of its own. A text joins it when it appears or
// changes, so a piece that is carried away keeps its size.
class EvenText final : public Host::Component {
 public:
  static void Describe(Host::Description<EvenText>&) {}

 private:
  void OnEnabled() override { _text.reset(); }
  void OnLateUpdate() override;
  Host::WorldLabel& Label() const { return *Owner().Get<Host::WorldLabel>(); }
  std::vector<Host::Ref<EvenText>> Row() const;

  std::optional<std::string> _text;
  float _fullSize = 0, _fittingSize = 0, _givenSize = 0;
};

}  // namespace Ombrel::Reading::Pieces
