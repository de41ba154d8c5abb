/*
 * Keeps the pages, the chosen category and whether the panel is open, and tells the view what to
 * show. The view's requests come back as calls to Show, Hide and TurnTo. TurnTo asks the pages for
 * their options anew, so it also serves to redraw after a page has come or gone.
 */
#include "host/debug-panel/DebugPanel.h"

#include <algorithm>
#include <map>

#include "host/debug-panel/DebugPanelView.h"

namespace Host {

void DebugPanel::Initialize() {
  if (_view) return;
  _view = DebugPanelView::Create();
  _view->OpenRequested.Add({this, &DebugPanel::Show});
  _view->CloseRequested.Add({this, &DebugPanel::Hide});
  _view->CategoryChosen.Add({this, &DebugPanel::TurnTo});
}

void DebugPanel::AddPage(Shared<DebugPage> page) {
  if (std::ranges::count(_pages, page) > 0) return;
  _pages.push_back(page);
  page->PropertyChanged.Add({this, &DebugPanel::OnPropertyChanged});
  auto options = page->Options();
  // While the panel is hidden this just remembers the category for the next opening.
  TurnTo(options.empty() ? _category : options.front().Category);
}

void DebugPanel::RemovePage(Ref<DebugPage> page) {
  if (std::erase_if(_pages, [&](auto& each) { return each.Get() == page.Get(); }) == 0) return;
  page->PropertyChanged.Remove({this, &DebugPanel::OnPropertyChanged});
  TurnTo(_category);
}

void DebugPanel::SetVisible(bool isVisible) {
  // Without a view the flag must stay false, so the view is tested before the exchange.
  if (!_view || std::exchange(_isVisible, isVisible) == isVisible) return;
  _view->SetOpen(isVisible);
  TurnTo(_category);
  VisibilityChanged.RaiseGuarded(isVisible);
}

void DebugPanel::ShowReport(std::string description) {
  Show();
  if (_view) _view->ShowReport(std::move(description));
}

void DebugPanel::TurnTo(std::string category) {
  _category = std::move(category);
  if (!_isVisible || !_view) return;

  std::map<std::string, DebugPage::DebugOptions> byCategory;
  for (auto& page : _pages)
    for (auto& option : page->Options()) byCategory[option.Category].push_back(option);
  std::vector<std::string> categories;
  for (auto& [name, options] : byCategory) categories.push_back(name);
  // A category that has gone gives way to the first by name, as the map is sorted.
  if (!byCategory.contains(_category) && !categories.empty()) _category = categories.front();

  // With no pages left this makes an empty list, which clears the rows.
  auto& options = byCategory[_category];
  std::ranges::stable_sort(options, {}, &DebugOption::Sort);
  _view->ShowCategories(categories, _category);
  _view->ShowOptions(options);
}

void DebugPanel::OnPropertyChanged(Ref<DebugPage>, std::string property) {
  if (_isVisible && _view) _view->Refresh(property);
}

}  // namespace Host
