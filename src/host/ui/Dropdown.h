#pragma once
#include <string>
#include <vector>

#include "host/scene/Responses.h"
#include "host/ui/Control.h"

namespace Host {

// Shows one of several texts; a click opens the list of them over everything else. It brings its own
// caption and list; an image beside it is its ground.
class Dropdown final : public Control, public virtual IClickHandler {
 public:
  static void Describe(Description<Dropdown>& d);

  Event<int> Changed;  // by a finger or by code

  void SetValue(int value);  // kept within the options

  bool IsOpen() const { return bool(_list); }
  void Open();
  void Close();

  void OnClick(Pointer& pointer) override;
  void OnFieldsSet() override;

 private:
  void OnCreated() override;
  void OnDisabled() override;
  void ShowCaption();
  void AddRow(SceneObject& rows, int index);
  void PlacePanel(RectTransform& panel) const;
  void Write(SceneObject& part, const std::string& text) const;

  std::vector<std::string> _options;
  int _value = 0;
  float _fontSize = 30;
  Color _textColor{0.15f, 0.22f, 0.35f, 1};
  Responses _onChanged;
  Ref<SceneObject> _caption, _list;
};

}  // namespace Host
