/*
 * Fits a canvas to the screen by choosing which side of its reference size is matched. Both forms
 * of UpdateLetterBox end in MatchScreen, which from the first call on also runs when the screen is
 * resized.
 */
#include "legacy/screens/video/LetterBoxHandler.h"

#include "host/ui/Canvas.h"
#include "host/ui/Canvases.h"
#include "host/window/Screen.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Videos {

void LetterBoxHandler::Describe(Description<LetterBoxHandler>& d) {
  d.Requires<Canvas>().Field("_setLetterBoxOnAwake", &LetterBoxHandler::_setLetterBoxOnAwake);
}

void LetterBoxHandler::OnCreated() {
  if (_setLetterBoxOnAwake) UpdateLetterBox();
}

void LetterBoxHandler::UpdateLetterBox(Vector2 videoTextureDimensions) {
  Owner().Get<Canvas>()->SetReferenceSize(videoTextureDimensions);
  UpdateLetterBox();
}

void LetterBoxHandler::UpdateLetterBox() {
  // The flag keeps later calls from adding the listener again.
  if (!std::exchange(_followsScreen, true)) The<Screen>().Resized.Add({this, &LetterBoxHandler::MatchScreen});
  MatchScreen();
}

void LetterBoxHandler::MatchScreen() {
  constexpr float width = 0, height = 1;
  auto canvas = Owner().Get<Canvas>();
  Vector2 screen = The<Screen>().Size(), video = canvas->ReferenceSize();
  // Compares the shapes without dividing. A screen of 2000 x 1000 and a video of 960 x 540 give
  // 1080000 >= 960000: the screen is wider, so the height is matched and the bars lie at the
  // sides.
  canvas->SetMatch(screen.x * video.y >= video.x * screen.y ? height : width);
  The<Canvases>().UpdateNow();
}

}  // namespace Ombrel::Keldra::Reading::Videos
