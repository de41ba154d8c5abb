#pragma once
#include <array>
#include <vector>

#include "app/asset-loader/AddressableLoader.h"
#include "host/core/Event.h"
#include "host/ui/Button.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword {

// Buttons that show the pictures of which a child's password is one. A button can't be picked before its
// picture shows; a picture that failed to load is tried again at the next showing.
class PictureGrid final : public Host::Object {
 public:
  static constexpr int PictureCount = 12;  // numbered from 1
  static bool IsPicture(int number) { return number >= 1 && number <= PictureCount; }

  using Loader = Host::Injected<AddressableLoadingFramework::Loaders::AddressableLoader>;
  using Buttons = std::vector<Host::Ref<Host::Button>>;

  // Hears which button was picked, and the number of its picture.
  using Handler = Host::Callback<Host::Ref<Host::Button>, int>;

  PictureGrid(Loader addressableLoader, Buttons buttons, Handler onPicked);

  std::vector<int> PicturesFrom(int first) const;  // one for each button; after the last comes picture 1
  void Show(std::vector<int> pictures);
  const Host::Shared<Host::Sprite>& SpriteOf(int picture) const { return _passwordImageIndexMapping.at(picture - 1); }

 private:
  Host::Task<> LoadPasswordSprite(int picture);
  void ShowLoadedPictures();

  Loader _addressableLoader;
  Buttons _buttons;
  Handler _onPicked;
  std::vector<int> _passwordIndexesToDisplay;
  std::array<Host::Shared<Host::Sprite>, PictureCount> _passwordImageIndexMapping;
};

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword
