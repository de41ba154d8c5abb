/*
 * Gives each test a game of its own in a temporary folder, with a fixed seed, clock and identity,
 * and catches its log. Begin sets all this up, and Restart repeats it over the same folder and
 * log, so files written before are still there. The stepping helpers all end in Step, which moves
 * the game by a given time per frame.
 */
#include "host/testing/HostTest.h"

#include <cmath>
#include <cstdlib>
#include <fstream>
#include <thread>

#include "host/assets/Resources.h"
#include "host/device/Browser.h"
#include "host/frame/Application.h"
#include "host/frame/Chance.h"
#include "host/frame/WallClock.h"
#include "host/web/Web.h"

namespace Host::Testing {

namespace fs = std::filesystem;

static fs::path MakeFolder() {
  std::string pattern = fs::temp_directory_path() / "lumora-test-XXXXXX";
  // mkdtemp writes the real name over the X's, so `pattern` is the folder's path from here on.
  if (!mkdtemp(pattern.data())) throw IOException(pattern + " can't be made");
  for (auto part : {"content", "data"}) fs::create_directory(fs::path(pattern) / part);
  return pattern;
}

static JsonReader TestReader() { return JsonReader(AuthoredRules(), "test", &The<Resources>()); }

HostTest::HostTest() : _folder(MakeFolder()) {
  _writerBefore = Log::SetWriter([this](LogLevel level, const std::string& text) { _log.emplace_back(level, text); });
  Begin();
}

HostTest::~HostTest() {
  // The game ends first, while the writer still catches what it logs on the way out. The lines are
  // passed on before TakeLog empties them.
  _game.reset();
  if (HasFailure())
    for (auto& [level, text] : _log) _writerBefore(level, text);
  EXPECT_THAT(TakeLog(LogLevel::Error), testing::IsEmpty()) << "These were logged and not expected";
  Log::SetWriter(_writerBefore);
  fs::remove_all(_folder);
}

void HostTest::Begin() {
  _game.emplace();
  Log::SetLowestLevel(LogLevel::Info);
  The<Chance>().Seed(1);
  The<WallClock>().Set(std::chrono::sys_days(2026y / 3 / 2) + 9h);
  auto& application = The<Application>();
  application.ProductName = "Lumora";
  application.Identifier = "org.example.lumora";
  application.Version = "1.0.0";
  application.DataFolder = application.CacheFolder = _folder / "data";
  application.IsStepped = true;
  The<Browser>().Launch = nullptr;
  The<Web>().WaitsForTransfers = true;
  The<Resources>().AddFolder(_folder / "content");
}

void HostTest::Restart() {
  _game.reset();
  Begin();
}

void HostTest::Step(int frames, Duration each) {
  while (frames-- > 0) _game->Step(each);
}

// Rounds up to whole frames. Without Slack, a time of exactly 3 frames could come out a hair above
// 3 and take 4.
void HostTest::StepFor(Duration time) { Step(static_cast<int>(std::ceil((time - Frames::Slack) / Frame))); }

int HostTest::StepUntil(const std::function<bool()>& condition, Duration limit) {
  int frames = 0;
  for (; !condition(); ++frames) {
    // Checked only after the condition has failed, so what happens in the last frame allowed still
    // counts. A condition that holds at once returns 0.
    if (frames * Frame >= limit)
      throw InvalidOperationException(Format("What the test waits for did not happen in {0} s", limit.count()));
    Step();
  }
  return frames;
}

void HostTest::PollUntil(const std::function<bool()>& condition) {
  The<Web>().WaitsForTransfers = false;
  // Sleeps before each test to give transfers real time. The limit counts 300 s of stepped time,
  // not the time slept.
  StepUntil([&] { return std::this_thread::sleep_for(1ms), condition(); }, 300s);
}

Shared<Template> HostTest::MakeTemplate(std::string_view json) {
  return Template::Read(ParseJson(json), TestReader(), "");
}

Ref<SceneObject> HostTest::Spawn(std::string_view json, Ref<SceneObject> parent) {
  auto source = MakeTemplate(json);
  auto copy = source->Copy(parent);
  copy->SetName(source->Root().Name());
  return copy;
}

void HostTest::OpenScene(std::string_view json) {
  The<Scenes>().Open(*SceneTemplate::Read(ParseJson(json), TestReader()));
}

Ref<SceneObject> HostTest::Find(std::string_view path) {
  // "Panel/Submit" gives "Panel" here and hands "/Submit" on; without a slash the rest is empty.
  auto name = path.substr(0, path.find('/'));
  auto found = The<Scenes>().Find(name, Inactive::Included);
  if (found) found = found->Find(path.substr(name.size()));
  if (!found) throw KeyNotFoundException(Format("There is no object \"{0}\"", path));
  return found;
}

void HostTest::AddContent(const std::string& path, std::string_view bytes) {
  auto file = _folder / "content" / path;
  fs::create_directories(file.parent_path());
  std::ofstream(file, std::ios::binary) << bytes;
  // Added again because Begin added the folder before this file was in it. The temporary stream
  // has closed by now, so the bytes are written.
  The<Resources>().AddFolder(_folder / "content");
}

HostTest::Lines HostTest::TakeLog(LogLevel lowest) {
  Lines lines;
  // Empties the whole log, so lines below `lowest` are dropped and a later call won't return them.
  for (auto& [level, text] : std::exchange(_log, {}))
    if (level >= lowest) lines.push_back(text);
  return lines;
}

}  // namespace Host::Testing
