#include "tests/child/Playground.h"

#include <cstdlib>

#include "host/device/Browser.h"
#include "host/frame/Application.h"
#include "host/frame/Chance.h"
#include "host/sound/AudioClip.h"
#include "host/sound/Sounds.h"
#include "host/web/Web.h"
#include "host/window/Window.h"
#include "lumora/Program.h"
#include "lumora/TerminalLog.h"
#include "sample/platform/AppSettings.h"

namespace Journeys {

using namespace Host;
using Ombrel::Program;

static Files::Path MakeFolder() {
  std::string pattern = std::filesystem::temp_directory_path() / "lumora-journey-XXXXXX";
  if (!mkdtemp(pattern.data())) throw IOException(pattern + " can't be made");
  return pattern;
}

Playground::Playground(PlaygroundOptions options)
    : Platform({.Offered = {"picture-words"}, .ContentFolders = {SAMPLE_NETWORK}, .Log = options.Log}),
      _options(options),
      _folder(MakeFolder()) {
  Sample::WriteAppSettings(Platform, OverlayFolder());
  _writerBefore = Log::SetWriter([this](LogLevel level, const std::string& text) {
    LogLines.push_back(Ombrel::TerminalLine(level, text));
    if (level >= LogLevel::Error) Errors.push_back(LogLines.back());
  });
}

Playground::~Playground() {
  End();
  Log::SetWriter(_writerBefore);
  std::filesystem::remove_all(_folder);
}

void Playground::Start(const std::string& link) {
  End();
  _game.emplace();
  The<Chance>().Seed(++_starts);
  The<Web>().WaitsForTransfers = true;
  The<Browser>().Launch = nullptr;
  The<Sounds>().Began.Add([this](const AudioClip& clip, const AudioSource&) { Heard.push_back(clip.Name()); });
  if (_options.HasWindow && !The<Window>().Open(Program::Name)) throw IOException("There is no display");

  Program program{.DataFolder = DataFolder(), .OverlayFolders = {OverlayFolder()}, .Link = link};
  program.Introduce();
  program.Boot();
}

void Playground::End() {
  if (_game) Program::Finish();
  _game.reset();
}

bool Playground::IsRunning() const { return _game && The<Application>().IsPlaying(); }

void Playground::Step() {
  if (!IsRunning()) throw InvalidOperationException("The app is not running");
  _game->Step(_options.Frame);
  _time += _options.Frame;
}

}  // namespace Journeys
