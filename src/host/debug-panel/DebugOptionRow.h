#pragma once
#include "host/debug-panel/DebugPage.h"
#include "host/scene/Component.h"

namespace Host {

// Shows one option with the control of its kind, which is named like its property, and hands on what is done to it.
class DebugOptionRow final : public Component {
 public:
  static Ref<DebugOptionRow> Create(SceneObject& list, DebugOption option);

  const std::string& Property() const { return _option.Property; }
  void Refresh();  // a field that is being typed into stays as it is

  Event<> Used;  // after the page has heard of it

 private:
  void OnCreated() override;
  void OnTyped(const std::string& text);
  void Write(const Json& value);

  DebugOption _option;
  Ref<SceneObject> _control;
  bool _isRefreshing = false;
};

}  // namespace Host
