#include "host/window/Window.h"

#include <chrono>
#include <thread>

#include "host/device/DeepLinks.h"
#include "host/device/Device.h"
#include "host/drawing/Stage.h"
#include "host/frame/Application.h"
#include "host/frame/Frames.h"
#include "host/pointers/Keyboard.h"

namespace Host {

namespace {

using Clock = std::chrono::steady_clock;

constexpr int MillisecondsBetweenCalls = 200;

struct Turn {
  Orientation Ours;
  SDL_DisplayOrientation Reported;
  const char* Name;
};

constexpr Turn Turns[] = {{Orientation::Portrait, SDL_ORIENTATION_PORTRAIT, "Portrait "},
                          {Orientation::PortraitUpsideDown, SDL_ORIENTATION_PORTRAIT_FLIPPED, "PortraitUpsideDown "},
                          {Orientation::LandscapeLeft, SDL_ORIENTATION_LANDSCAPE, "LandscapeLeft "},
                          {Orientation::LandscapeRight, SDL_ORIENTATION_LANDSCAPE_FLIPPED, "LandscapeRight "}};

// Asking SDL would load an emulated card, which costs more memory than all the rest.
bool WantsGraphicsCard() {
  if (auto driver = SDL_GetHint(SDL_HINT_RENDER_DRIVER)) return std::string_view(driver) != "software";
  std::error_code ignored;
  return std::filesystem::exists("/dev/dri/renderD128", ignored);
}

bool ConnectToDisplay() {
  if (!SDL_getenv("DISPLAY") && !SDL_getenv("WAYLAND_DISPLAY") && !SDL_GetHint(SDL_HINT_VIDEODRIVER)) return false;
  SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
  if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) return false;
  if (std::string_view(SDL_GetCurrentVideoDriver()) != "offscreen") return true;
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
  return false;
}

}  // namespace

bool Window::Open(const std::string& title) {
  if (!ConnectToDisplay()) return false;
  PixelSize size = The<Screen>().Size();
  if (SDL_Rect room; SDL_GetDisplayUsableBounds(0, &room) == 0) size = glm::min(size, {room.w, room.h});
  _window = Sdl::Own(SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y,
                                      SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI));
  SDL_SetWindowMinimumSize(_window.get(), 480, 300);
  if (auto card = WantsGraphicsCard() ? SDL_CreateRenderer(_window.get(), -1, SDL_RENDERER_ACCELERATED) : nullptr)
    _card.emplace(Sdl::Own(card));
  else
    _easel.emplace();
  ReportScreen();
  The<Frames>().On(Phase::Output).Add({this, &Window::Show});
  The<DeepLinks>().Called.Add({this, &Window::ComeForward});
  The<Keyboard>().Copied.Add([](const std::string& text) { SDL_SetClipboardText(text.c_str()); });
  return true;
}

void Window::Dispose() {
  if (!_window) return;
  _card.reset();
  _easel.reset();
  _cursor = {};
  _systemCursor.reset();
  _window.reset();
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

void Window::Run(Game& game) {
  auto& application = The<Application>();
  auto last = Clock::now(), due = last;
  while (application.IsPlaying()) {
    if (application.IsPaused()) {
      SDL_WaitEventTimeout(nullptr, MillisecondsBetweenCalls);
      The<DeepLinks>().TakeCalls();
      last = Clock::now();
    }
    TakeEvents();
    auto now = Clock::now();
    game.Step(now - std::exchange(last, now));
    Duration frame(1.0 / std::max(The<Frames>().TargetRate, 1));
    due = std::max(due + std::chrono::round<Clock::duration>(frame), now);
    std::this_thread::sleep_until(due);
  }
}

void Window::TakeEvents() {
  for (SDL_Event event; SDL_PollEvent(&event);) {
    if (event.type == SDL_WINDOWEVENT || event.type == SDL_DISPLAYEVENT) {
      _isUncovered = true;
      Guarded([&] { ReportScreen(); });
    }
    Guarded([&] { _input.Handle(event); });
  }
}

void Window::ComeForward() {
  if (SDL_GetWindowFlags(_window.get()) & SDL_WINDOW_MINIMIZED) SDL_RestoreWindow(_window.get());
  SDL_RaiseWindow(_window.get());
}

void Window::ReportScreen() {
  auto& screen = The<Screen>();
  PixelSize points, pixels;
  SDL_GetWindowSize(_window.get(), &points.x, &points.y);
  SDL_GetWindowSizeInPixels(_window.get(), &pixels.x, &pixels.y);
  _input.PixelsPerPoint = float(pixels.x) / points.x;

  int display = SDL_GetWindowDisplayIndex(_window.get());
  if (SDL_GetDisplayDPI(display, nullptr, &screen.Dpi, nullptr) != 0) screen.Dpi = 0;
  if (SDL_DisplayMode mode; SDL_GetCurrentDisplayMode(display, &mode) == 0 && mode.refresh_rate > 0)
    The<Device>().RefreshRate = mode.refresh_rate;
  for (auto& turn : Turns)
    if (turn.Reported == SDL_GetDisplayOrientation(display)) screen.SetOrientation(turn.Ours);
  screen.SetSize(pixels);
}

void Window::FollowKeyboard() {
  bool wantsText = bool(The<Keyboard>().Focus);
  if (wantsText != bool(SDL_IsTextInputActive())) wantsText ? SDL_StartTextInput() : SDL_StopTextInput();
}

void Window::FollowCursor() {
  if (_cursor == The<Screen>().Pointer) return;
  _cursor = The<Screen>().Pointer;
  _systemCursor.reset();  // which brings back the system's own
  if (!_cursor.Picture) return;
  auto& pixels = _cursor.Picture->Pixels();
  auto hotSpot = glm::clamp(glm::ivec2(_cursor.HotSpot), glm::ivec2(0), pixels.Size - 1);
  _systemCursor.reset(SDL_CreateColorCursor(Sdl::SurfaceOver(pixels).get(), hotSpot.x, hotSpot.y));
  SDL_SetCursor(_systemCursor.get());
}

void Window::FollowOrientations() {
  if (_orientations == The<Screen>().AllowedOrientations) return;
  _orientations = The<Screen>().AllowedOrientations;
  std::string names;
  for (auto& turn : Turns)
    if (_orientations.contains(turn.Ours)) names += turn.Name;
  SDL_SetHint(SDL_HINT_ORIENTATIONS, names.c_str());
}

void Window::Show() {
  FollowKeyboard();
  FollowCursor();
  FollowOrientations();
  auto list = The<Stage>().Compose();
  _card ? _card->Show(list, _isUncovered) : ShowFromMemory(list);
  _isUncovered = false;
}

void Window::ShowFromMemory(const DrawList& list) {
  auto changes = _easel->Show(list);
  if (_isUncovered) changes = {{{0, 0}, list.Size()}};
  if (changes.empty()) return;
  auto shown = SDL_GetWindowSurface(_window.get());
  if (!shown) Sdl::ThrowLastError();
  auto picture = Sdl::SurfaceOver(_easel->Picture());
  SDL_SetSurfaceBlendMode(picture.get(), SDL_BLENDMODE_NONE);
  std::vector<SDL_Rect> rects;
  for (auto& area : changes) {
    SDL_Rect from = Sdl::ToRect(area, list.Size().y);
    SDL_BlitSurface(picture.get(), &from, shown, &rects.emplace_back(from));
  }
  SDL_UpdateWindowSurfaceRects(_window.get(), rects.data(), rects.size());
}

}  // namespace Host
