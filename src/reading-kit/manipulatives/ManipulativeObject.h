#pragma once
#include <vector>

#include "host/physics/Collider.h"
#include "host/physics/Collider2D.h"
#include "host/ui/Graphic.h"
#include "reading-kit/manipulatives/IManipulativeObject.h"

namespace Ombrel::Reading::Manipulatives {

// Makes its object a manipulative. The object carries a handler for an event only while that has listeners,
// so every other event goes on to its ancestors. `Interactable` switches the graphics and colliders, at and
// below it, that caught pointers when it started.
class ManipulativeObject final : public Host::Component, public virtual IManipulativeObject {
 public:
  static void Describe(Host::Description<ManipulativeObject>& d);

  Host::Ref<Host::SceneObject> SceneObject() const override { return Owner(); }
  bool Interactable() const override { return _interactable; }
  void SetInteractable(bool interactable) override;

  void AddClickListener(const ManipulativeListener& callback) override;
  void AddPointerDownListener(const ManipulativeListener& callback) override;
  void AddPointerUpListener(const ManipulativeListener& callback) override;
  void AddPointerEnterListener(const ManipulativeListener& callback) override;
  void AddPointerExitListener(const ManipulativeListener& callback) override;

  void RemoveClickListener(const ManipulativeListener& callback) override;
  void RemovePointerDownListener(const ManipulativeListener& callback) override;
  void RemovePointerUpListener(const ManipulativeListener& callback) override;
  void RemovePointerEnterListener(const ManipulativeListener& callback) override;
  void RemovePointerExitListener(const ManipulativeListener& callback) override;

 protected:
  void OnStart() override;

 private:
  template <class T>
  void AddEventListener(const ManipulativeListener& callback);
  template <class T>
  void RemoveEventListener(const ManipulativeListener& callback);

  void GatherGraphics();
  void GatherColliders();
  void GatherCollider2Ds();
  void ToggleAllColliders(bool enabled);

  std::vector<Host::Ref<Host::Graphic>> _graphics;
  std::vector<Host::Ref<Host::Collider>> _colliders;
  std::vector<Host::Ref<Host::Collider2D>> _collider2Ds;
  bool _interactable = true;
};

}  // namespace Ombrel::Reading::Manipulatives
