#pragma once
#include <string>
#include <vector>

#include "host/debug-panel/DebugPage.h"
#include "host/scene/Component.h"

namespace Host {

// What is seen of the debug panel: a small tab at the top of the screen that opens it, and a window with the
// categories on the left and the options of one on the right. The report sheet takes the place of both lists.
class DebugPanelView final : public Component {
 public:
  static Ref<DebugPanelView> Create();

  void SetOpen(bool isOpen);
  void ShowCategories(const std::vector<std::string>& categories, const std::string& chosen);
  void ShowOptions(const DebugPage::DebugOptions& options);
  void Refresh(const std::string& property);
  void ShowReport(std::string description);

  Event<> OpenRequested, CloseRequested;
  Event<std::string> CategoryChosen;

 private:
  void OnCreated() override;
  Ref<SceneObject> Part(std::string_view name) const;
  SceneObject& Emptied(std::string_view list) const;
  void RefreshAll();
  void SetReportOpen(bool isOpen);
  void CopyReport();
};

}  // namespace Host
