#pragma once
#include <string>

#include "host/core/Event.h"
#include "host/text/Label.h"
#include "host/ui/Button.h"

namespace Ombrel::Keldra::ChildSelection::UI {

enum class DropdownButtonType { StudentList, HelpCenter, LogOut, RedeemCode };
enum class DropdownImage { Top, Middle, Bottom, Full };

// One entry of the grown-up's menu.
class DropdownSelection final : public Host::Component {
 public:
  using Handler = Host::Callback<Host::Ref<DropdownSelection>>;

  static void Describe(Host::Description<DropdownSelection>& d);

  void SetupButton(DropdownButtonType buttonType, const std::string& text);
  void SetLabelBold(bool isBold) { _label->SetBold(isBold); }
  void SetButtonImage(DropdownImage image);  // `Middle` takes its picture away, the others change nothing
  void AddOnClickCallback(Handler callback) { _onClicked.Add(std::move(callback)); }
  void RemoveOnClickCallback(const Handler& callback) { _onClicked.Remove(callback); }

  DropdownButtonType ButtonType = DropdownButtonType::StudentList;
  std::string Tag;
  std::string ClassroomId;  // names may repeat; empty for all classrooms

 private:
  void OnStart() override;
  void OnButtonClicked() { _onClicked.Raise(this); }

  Host::Ref<Host::Label> _label;
  Host::Ref<Host::Button> _button;
  Host::Event<Host::Ref<DropdownSelection>> _onClicked;
};

}  // namespace Ombrel::Keldra::ChildSelection::UI
