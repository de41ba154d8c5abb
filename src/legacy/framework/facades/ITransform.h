#pragma once
#include <string>
#include <vector>

#include "legacy/framework/facades/IFacade.h"

namespace Ombrel::FacadeService::Engine::V1::Interfaces {

// A place in the scene's tree, without the host type behind it.
class ITransform : public virtual Ombrel::FacadeService::V1::Interfaces::IFacade {
 public:
  virtual std::string Name() const = 0;
  virtual void SetName(std::string name) = 0;
  virtual Host::Shared<ITransform> Parent() = 0;  // remembered: it does not notice moves that went past this facade
  virtual int ChildCount() const = 0;
  virtual std::vector<Host::Shared<ITransform>> Children() const = 0;  // new facades at each call
  virtual std::string GetHierarchy() = 0;                              // "Root/Panel/Ok"
  virtual int GetSiblingIndex() const = 0;
  virtual void SetParent(Host::Shared<ITransform> transform, bool worldPositionStays = true) = 0;
  virtual void AddAsChild(Host::Shared<ITransform> transform, bool worldPositionStays = true) = 0;
};

}  // namespace Ombrel::FacadeService::Engine::V1::Interfaces
