#pragma once
#include <gmock/gmock.h>

#include <optional>
#include <string>
#include <vector>

#include "host/Host.h"
#include "host/frame/Game.h"
#include "host/scene/Scenes.h"

namespace Host::Testing {

// The fixture of every test that needs the host: a fresh run with seeded chance, a set wall clock and
// empty folders, stepped at 60 frames a second. An error or exception that is logged and that the test
// does not take with `TakeLog` fails it.
class HostTest : public testing::Test {
 public:
  static constexpr Duration Frame{1.0 / 60};
  using Lines = std::vector<std::string>;

  void Step(int frames = 1, Duration each = Frame);
  void StepFor(Duration time);
  // Gives the number of frames that it took; throws after `limit`.
  int StepUntil(const std::function<bool()>& condition, Duration limit = 60s);
  void PollUntil(const std::function<bool()>& condition);  // from now on frames don't wait for a slow server
  template <class T>
  T Await(Task<T> task) {
    StepUntil([&] { return task.IsDone(); });
    return task.Result();
  }

  Shared<Template> MakeTemplate(std::string_view json);
  Ref<SceneObject> Spawn(std::string_view json, Ref<SceneObject> parent = nullptr);  // a copy under its own name
  void OpenScene(std::string_view json);
  Container& Services() { return The<Scenes>().AppServices(); }

  // The object of that name, or at that path from it ("Panel/Title"), active or not. Throws if there is none.
  Ref<SceneObject> Find(std::string_view path);
  template <class T>
  Ref<T> Find(std::string_view path) {
    return Find(path)->Get<T>();
  }

  // Writes a file among the built-in content, e.g. "Lamp.template.json".
  void AddContent(const std::string& path, std::string_view bytes);
  const Files::Path& Folder() const { return _folder; }  // the test's own, removed afterwards

  Lines TakeLog(LogLevel lowest = LogLevel::Info);  // the lines of at least that level since the last take
  void Restart();                                   // as if the program had ended and begun again; files stay

 protected:
  HostTest();
  ~HostTest() override;

 private:
  void Begin();

  Files::Path _folder;
  std::vector<std::pair<LogLevel, std::string>> _log;
  Log::Writer _writerBefore;
  std::optional<Game> _game;
};

}  // namespace Host::Testing
