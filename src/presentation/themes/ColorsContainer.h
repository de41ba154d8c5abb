/*
 * Holds five colours that are filled in by name from an asset's data and read through getters,
 * with no setters. The strings in Describe are the names the data uses, so renaming one there cuts
 * existing assets off from its field.
 */
#pragma once
#include "host/assets/Asset.h"
#include "host/core/Color.h"
#include "host/types/Description.h"

namespace Ombrel::ThemeService::Containers {

// The colours of a theme, as a data asset.
class ColorsContainer final : public Host::Asset {
 public:
  static void Describe(Host::Description<ColorsContainer>& d) {
    d.Field("_roundTracker", &ColorsContainer::_roundTracker)
        .Field("_dropzone", &ColorsContainer::_dropzone)
        .Field("_activeButton", &ColorsContainer::_activeButton)
        .Field("_disabledButton", &ColorsContainer::_disabledButton)
        .Field("_grids", &ColorsContainer::_grids);
  }

  Host::Color RoundTracker() const { return _roundTracker; }
  Host::Color Dropzone() const { return _dropzone; }
  Host::Color ActiveButton() const { return _activeButton; }
  Host::Color DisabledButton() const { return _disabledButton; }
  Host::Color Grids() const { return _grids; }

 private:
  // A colour added here also needs its entry in Describe to be filled.
  Host::Color _roundTracker, _dropzone, _activeButton, _disabledButton, _grids;
};

}  // namespace Ombrel::ThemeService::Containers
