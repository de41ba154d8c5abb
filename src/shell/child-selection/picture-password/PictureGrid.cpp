#include "shell/child-selection/picture-password/PictureGrid.h"

#include "host/scene/SceneObject.h"

namespace Ombrel::Keldra::ChildSelection::PicturePassword {

using namespace Host;

constexpr auto PasswordKeyString = "picturePass_{0}";

PictureGrid::PictureGrid(Loader addressableLoader, Buttons buttons, Handler onPicked)
    : _addressableLoader(std::move(addressableLoader)), _buttons(std::move(buttons)), _onPicked(std::move(onPicked)) {
  for (std::size_t i = 0; i < _buttons.size(); ++i)
    _buttons[i]->Clicked.Add(
        [self = Ref(this), i] { self->_onPicked(self->_buttons[i], self->_passwordIndexesToDisplay.at(i)); });
}

std::vector<int> PictureGrid::PicturesFrom(int first) const {
  std::vector<int> pictures;
  for (int i = 0; i < std::ssize(_buttons); ++i) pictures.push_back((first + i - 1) % PictureCount + 1);
  return pictures;
}

void PictureGrid::Show(std::vector<int> pictures) {
  _passwordIndexesToDisplay = std::move(pictures);
  ShowLoadedPictures();
  for (int picture : _passwordIndexesToDisplay)
    if (!SpriteOf(picture)) LoadPasswordSprite(picture).Forget();
}

Task<> PictureGrid::LoadPasswordSprite(int picture) {
  auto sprite = co_await _addressableLoader->LoadAssetAsync<Sprite>(Format(PasswordKeyString, picture));
  _passwordImageIndexMapping[picture - 1] = sprite;
  ShowLoadedPictures();
}

void PictureGrid::ShowLoadedPictures() {
  for (std::size_t i = 0; i < _buttons.size(); ++i) {
    auto& button = _buttons[i];
    if (!button) return;  // closed while a picture was loading
    const int picture = _passwordIndexesToDisplay.at(i);
    auto& sprite = SpriteOf(picture);
    button->Owner().SetName(Format("Picture {0}", picture));
    button->TargetImage()->SetSprite(sprite);
    button->TargetImage()->SetEnabled(bool(sprite));
    button->SetInteractable(bool(sprite));
  }
}

}  // namespace Ombrel::Keldra::ChildSelection::PicturePassword
