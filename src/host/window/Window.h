#pragma once
#include <optional>
#include <set>
#include <string>

#include "host/drawing/Easel.h"
#include "host/drawing/GraphicsCard.h"
#include "host/frame/Game.h"
#include "host/window/Screen.h"
#include "host/window/WindowInput.h"

namespace Host {

// Shows a run of the host and feeds it what people do.
class Window final : public Facility {
 public:
  bool Open(const std::string& title);  // false if there is no display
  void Run(Game& game);                 // in real time, until the app quits

  void Dispose() override;

 private:
  void TakeEvents();
  void ComeForward();
  void ReportScreen();
  void FollowKeyboard();
  void FollowCursor();
  void FollowOrientations();
  void Show();
  void ShowFromMemory(const DrawList& list);

  Sdl::Owned<SDL_Window> _window;
  std::optional<GraphicsCard> _card;
  std::optional<Easel> _easel;  // where there is no graphics card
  WindowInput _input;
  bool _isUncovered = true;  // the system has lost its picture
  Screen::Cursor _cursor;
  Sdl::Owned<SDL_Cursor> _systemCursor;
  std::set<Orientation> _orientations;
};

}  // namespace Host
