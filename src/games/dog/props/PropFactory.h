#pragma once
#include "games/dog/Names.h"
#include "host/looks/MeshRenderer.h"
#include "legacy/game-kit/ControllerFactory.h"

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone {

// Puts a controller and its view on an object that is there already.
class PropFactory final : public ControllerFactory {
 public:
  using ControllerFactory::Build;
};

// Base of the factories that copy a hidden object of the scene, and give the copy's mesh a material.
class CopyingFactory : public ControllerFactory {
 protected:
  void SetOriginal(Place original, Place container, Host::Shared<Host::Material> material) {
    original->SetName(original->Name() + Suffix);
    _original = std::move(original);
    _container = std::move(container);
    _material = std::move(material);
  }

  Place Copy(const Host::CopyOptions& options) const {
    auto copy = _original->Copy(_container, options);
    copy->SetName(Host::Replace(copy->Name(), Suffix, ""));
    copy->SetActive(true);
    copy->GetBelow<Host::MeshRenderer>()->SetMaterial(_material);
    return copy;
  }

 private:
  static constexpr auto Suffix = ".InactivePrefab";

  Place _original, _container;
  Host::Shared<Host::Material> _material;
};

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone
