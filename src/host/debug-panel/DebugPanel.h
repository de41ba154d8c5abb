#pragma once
#include <string>
#include <vector>

#include "host/debug-panel/DebugPage.h"
#include "host/frame/Facility.h"

namespace Host {

class DebugPanelView;

// The developers' overlay, which shows the options of its pages by category. Pages may come and go at any time, but
// nothing is seen or can be opened unless the app has called `Initialize`.
class DebugPanel final : public Facility {
 public:
  static constexpr auto Name = "Debug Panel";     // of its object, which survives all scenes
  static constexpr auto TriggerName = "Trigger";  // of that object's child around the opener

  void Initialize();  // a second call does nothing

  void AddPage(Shared<DebugPage> page);  // keeps it until it is removed, and turns to its first category
  void RemovePage(Ref<DebugPage> page);

  bool IsVisible() const { return _isVisible; }
  void Show() { SetVisible(true); }
  void Hide() { SetVisible(false); }
  Event<bool> VisibilityChanged;

  void ShowReport(std::string description);  // opens the panel with a sheet on which the text can be read and copied

  void Dispose() override { _pages.clear(); }

 private:
  void SetVisible(bool isVisible);
  void TurnTo(std::string category);
  void OnPropertyChanged(Ref<DebugPage> page, std::string property);

  std::vector<Shared<DebugPage>> _pages;
  Ref<DebugPanelView> _view;
  std::string _category;
  bool _isVisible = false;
};

}  // namespace Host
