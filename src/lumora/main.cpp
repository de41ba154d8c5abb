// The program: makes the host, opens the boot scene and plays.
#include <cstdlib>
#include <iostream>

#include "host/Types.h"
#include "host/assets/Resources.h"
#include "host/drawing/Stage.h"
#include "host/frame/Application.h"
#include "host/frame/Game.h"
#include "host/scene/Scenes.h"
#include "host/sound/Speakers.h"
#include "host/window/Window.h"

using namespace Host;

static Files::Path DataFolder() {
  if (auto data = std::getenv("XDG_DATA_HOME"); data && *data) return Files::Path(data) / "lumora";
  auto home = std::getenv("HOME");
  return Files::Path(home ? home : ".") / ".local/share/lumora";
}

static void OpenBootScene() {
  auto scene = The<Resources>().Load<SceneTemplate>("Boot");
  if (!scene) throw IOException("The content has no boot scene");
  The<Scenes>().Open(*scene);
}

static void SaveFirstPicture(Game& game) {
  constexpr int framesToSettle = 120;
  for (int frame = 0; frame < framesToSettle; ++frame) game.Step(Duration(1.0 / 60));
  auto file = Files::Path(LUMORA_PICTURES) / "boot.png";
  The<Stage>().Snapshot().SavePng(file);
  std::cout << "There is no display, so Lumora drew off-screen: " << file.string() << '\n';
}

static void Play() {
  RegisterHostTypes();
  Game game;
  The<Application>().DataFolder = DataFolder();
  The<Resources>().AddFolder(LUMORA_CONTENT);
  bool hasWindow = The<Window>().Open("Lumora");
  if (hasWindow) The<Speakers>().SwitchOn();
  OpenBootScene();
  hasWindow ? The<Window>().Run(game) : SaveFirstPicture(game);
}

int main() { return Guarded(Play) ? EXIT_SUCCESS : EXIT_FAILURE; }
