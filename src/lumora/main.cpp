// The program: makes the host, opens a window and the boot scene, and plays.
#include <cstdlib>

#include "host/device/DeepLinks.h"
#include "host/frame/Game.h"
#include "host/screen-reader/ScreenReader.h"
#include "host/screen-reader/SystemVoice.h"
#include "host/sound/Speakers.h"
#include "host/window/Window.h"
#include "lumora/Program.h"
#include "lumora/TerminalLog.h"
#include "packer/AllTypes.h"

using namespace Host;
using Ombrel::Program;

constexpr int ExitWithoutDisplay = 3;  // ./run knows this one

// False if another copy runs, and has taken the link. It asks again, because that copy may end, or another start,
// between the two calls.
static bool BecomeTheRunningProgram(const std::string& link) {
  while (!DeepLinks::HandOver(link))
    if (The<DeepLinks>().Listen()) return true;
  return false;
}

static int Play(const Program& program) {
  RegisterAllTypes();
  Game game;
  program.Introduce();
  if (!BecomeTheRunningProgram(program.Link)) {
    Log::Info("Lumora is running already and comes forward");
    return EXIT_SUCCESS;
  }
  if (!The<Window>().Open(Program::Name)) {
    Log::Error("There is no display to open a window on");
    return ExitWithoutDisplay;
  }
  The<Speakers>().SwitchOn();
  The<ScreenReader>().Voice = {&The<SystemVoice>(), &SystemVoice::Say};
  program.Boot();
  The<Window>().Run(game);
  Program::Finish();
  return EXIT_SUCCESS;
}

int main(int argc, char** argv) {
  if (argc == 2 && argv[1] == std::string_view("--help")) {
    fmt::print("{0}\n", Program::Usage);
    return EXIT_SUCCESS;
  }
  auto program = Program::FromCommandLine({argv + 1, argv + argc});
  if (!program) {
    fmt::print(stderr, "{0}\n", Program::Usage);
    return EXIT_FAILURE;
  }
  program->EraseLink(argv + 1);
  Log::SetWriter(Ombrel::WriteToTerminal);
  int status = EXIT_FAILURE;
  Guarded([&] { status = Play(*program); });
  return status;
}
