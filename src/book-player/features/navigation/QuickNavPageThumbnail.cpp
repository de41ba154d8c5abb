/*
 * Sets up a thumbnail's tap, number and picture, and animates its icon and selection frame. `Init`
 * wires the button, hides the frame and then loads the sprite under the key that the thumbnail
 * holds at that moment. A key set through `SetPageNumber` afterwards therefore changes no picture.
 */
#include "book-player/features/navigation/QuickNavPageThumbnail.h"

#include "book-player/util/TweenAnimationExtensions.h"
#include "host/tweens/LookTweens.h"

namespace Ombrel::TemplatesBookPlayer {

using namespace Host;

constexpr Duration IconFadeTime = 0.2s;

void QuickNavPageThumbnail::Describe(Description<QuickNavPageThumbnail>& d) {
  using Self = QuickNavPageThumbnail;
  d.Field("_button", &Self::_button)
      .Field("_pageId", &Self::_pageId)
      .Field("_image", &Self::_image)
      .Field("_icon", &Self::_icon)
      .Field("_number", &Self::_number)
      .Field("_selectedFrame", &Self::_selectedFrame)
      .Field("_thumbnailAddressableKey", &Self::_thumbnailAddressableKey);
}

Task<> QuickNavPageThumbnail::Init(Callback<int, bool> onClick, Shared<Loader> loader) {
  // The id is read at the tap, so a page number set later is the one that gets opened.
  _button->Clicked.Add([onClick, self = Ref(this)] { onClick(self->PageId(), true); });
  _selectedFrame->Owner().SetActive(false);
  SetPageNumber(_pageId, _thumbnailAddressableKey);

  auto load = loader->LoadAssetAsync<Sprite>(_thumbnailAddressableKey);
  // A failed load comes back as a value and is not thrown. The image may also be gone by the time
  // the load ends, so it is checked before use.
  Error error = co_await load.Outcome();
  if (!_image || error.Is<OperationCancelledException>()) co_return;
  if (!error && load.Result())
    _image->SetSprite(load.Result());
  else
    Log::Warning("Page Thumbnail with key {0} cannot be found.", _thumbnailAddressableKey);
}

void QuickNavPageThumbnail::SetPageNumber(int pageId, std::string thumbnailAddressableKey) {
  _pageId = pageId;
  // Ids count from 0 and printed numbers from 1: id 4 shows "5".
  _number->SetText(std::to_string(pageId + 1));
  _thumbnailAddressableKey = std::move(thumbnailAddressableKey);
}

Task<> QuickNavPageThumbnail::ToggleIcon(bool isVisible) {
  return Tweens::Fade(_icon, isVisible ? 1 : 0, IconFadeTime).Done();
}

void QuickNavPageThumbnail::ToggleHighlight(bool isSelected) {
  if (!isSelected) {
    Tweens::Fade(_selectedFrame, 0, 0.15s);
    return;
  }
  SceneObject& frame = _selectedFrame->Owner();
  // Deselecting leaves the frame active at alpha 0, so the alpha must be restored here or the
  // frame would pop open unseen.
  _selectedFrame->SetAlpha(1);
  frame.SetActive(true);
  frame.SetLocalScale(Vector3(1));
  TweenAnimationExtensions::PopOpen(frame, Vector3(1), 1.05f, 0.5s);
}

}  // namespace Ombrel::TemplatesBookPlayer
