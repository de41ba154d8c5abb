#pragma once
#include "app/asset-loader/AddressableLoader.h"
#include "host/text/Label.h"
#include "host/ui/Button.h"
#include "host/ui/CanvasGroup.h"

namespace Ombrel::TemplatesBookPlayer {

// A page's small picture and number in the quick navigation panel.
class QuickNavPageThumbnail final : public Host::Component {
 public:
  using Loader = AddressableLoadingFramework::Loaders::AddressableLoader;

  static void Describe(Host::Description<QuickNavPageThumbnail>& d);

  // A tap calls with its page's id, and true: that page is to read itself.
  Host::Task<> Init(Host::Callback<int, bool> onClick, Host::Shared<Loader> loader);
  void SetPageNumber(int pageId, std::string thumbnailAddressableKey);

  int PageId() const { return _pageId; }
  Host::RectTransform& RectTransform() const { return *Owner().Get<Host::RectTransform>(); }

  void ToggleInteractivity(bool isInteractive) { _button->SetInteractable(isInteractive); }
  Host::Task<> ToggleIcon(bool isVisible);
  void ToggleHighlight(bool isSelected);

 private:
  Host::Ref<Host::Button> _button;
  int _pageId = 0;
  Host::Ref<Host::Image> _image, _selectedFrame;
  Host::Ref<Host::CanvasGroup> _icon;
  Host::Ref<Host::Label> _number;
  std::string _thumbnailAddressableKey;
};

}  // namespace Ombrel::TemplatesBookPlayer
