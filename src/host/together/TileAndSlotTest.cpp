// Pointers, interface, physics, tweens, animators, timelines and drawing in one scene, with and without a window.
#include "host/animators/Animator.h"
#include "host/assets/Resources.h"
#include "host/frame/Application.h"
#include "host/physics/Collider.h"
#include "host/pointers/ScriptedFinger.h"
#include "host/testing/HostTest.h"
#include "host/testing/Pictures.h"
#include "host/testing/PointerLog.h"
#include "host/testing/VirtualDisplay.h"
#include "host/timelines/TimelinePlayer.h"
#include "host/tweens/Tweens.h"
#include "host/ui/Button.h"
#include "host/window/Window.h"

// The system's message bus, which a window connects to, keeps a buffer for good.
extern "C" const char* __lsan_default_suppressions() { return "leak:libdbus-1"; }

namespace Host {
namespace {

using Testing::ColorAt;

// The log that both tests must give, in this order. The finger goes from 586 to 636 in moves of 10
// pixels, and the drag begins with the third, at 616.
const std::vector<std::string> Story{"Button clicked",    "Tile enter",      "Tile down",         "Tile begin 616,240",
                                     "Tile drag 616,240", "Tile exit",       "Tile drag 626,240", "Tile drag 636,240",
                                     "Slot enter",        "Tile up",         "Slot drop",         "Tile end",
                                     "Slot exit",         "Tile is home",    "Tile is idle",      "Opening",
                                     "Closing",           "Timeline stopped"};

struct Tile : Testing::DragLog, IMarkerListener {
  void OnBeginDrag(Pointer& pointer) override {
    DragLog::OnBeginDrag(pointer);
    // With its collider off, the dragged tile no longer catches the pointer, which can then enter
    // the slot and drop there.
    Owner().Get<Collider>()->SetEnabled(false);
  }
  void OnDrag(Pointer& pointer) override {
    DragLog::OnDrag(pointer);
    // 70 pixels make one unit, so a movement of 10 shifts the tile by about 0.14.
    Owner().SetPosition(Owner().Position() + Vector3(pointer.Movement / 70.0f, 0));
  }
  void OnMarker(Marker& marker) override { Log::Info("{0}", dynamic_cast<SignalMarker&>(marker).Signal->Name()); }
};

Ref<SceneObject> OpenStage() {
  auto& scenes = The<Scenes>();
  // The folder must be known before the template is loaded from it by name.
  The<Resources>().AddFolder(TOGETHER_FOLDER);
  scenes.Open(*The<Resources>().Load<SceneTemplate>("TileAndSlot"));
  scenes.Find<Button>()->Clicked.Add([] { Log::Info("Button clicked"); });
  scenes.Find("Slot")->Add<Testing::PointerLog>();
  return scenes.Find("Tile")->Add<Tile>()->Owner();
}

Task<> Touch() {
  auto finger = Make<ScriptedFinger>();
  co_await finger->Tap(The<Scenes>().Find<Button>());
  // Five moves from the tile's side to the slot's, 10 pixels each.
  co_await finger->Drag({586, 240}, {636, 240}, 5);
}

Task<> CarryHome(Ref<SceneObject> tile, Vector3 home) {
  co_await Tweens::Move(tile, home, 0.25s);
  Log::Info("Tile is home");
}

Task<> Land(Ref<Animator> animator) {
  animator->SetTrigger("Land");
  co_await Until([=] { return animator->State().HasTag("Idle"); });
  Log::Info("Tile is idle");
}

Task<> Celebrate(Ref<TimelinePlayer> player) {
  player->Play();
  co_await player->UntilStopped();
  Log::Info("Timeline stopped");
}

Task<> PlayAll(Ref<SceneObject> tile) {
  // Taken before the touch, which drags the tile away from here.
  Vector3 home = tile->Position();
  // Each part is awaited before the next begins, which gives the log its fixed order.
  co_await Touch();
  co_await CarryHome(tile, home);
  co_await Land(tile->Get<Animator>());
  co_await Celebrate(tile->Get<TimelinePlayer>());
}

using TileAndSlotTest = Testing::HostTest;

TEST_F(TileAndSlotTest, AFingerDropsTheTileAndItComesHome) {
  auto tile = OpenStage();
  Vector3 home = tile->Position();
  // One frame has to pass before there is a picture to save.
  Step();
  auto picture = Testing::SavePicture("TileAndSlot");
  EXPECT_EQ(ColorAt(picture, 560, 240), "#FFBB44");
  EXPECT_EQ(ColorAt(picture, 720, 240), "#77AACC");
  EXPECT_EQ(ColorAt(picture, 470, 285), "#FF7766");  // the button, over the tile
  // Counts the frames until the task is done and turns them into seconds, so the result doesn't
  // depend on how fast the test runs.
  auto secondsOf = [&](Task<> task) { return (StepUntil([&] { return task.IsDone(); }) * Frame).count(); };

  Await(Touch());
  // Three drags of 10 pixels already give 30 / 70, about 0.43.
  EXPECT_GT(tile->Position().x, home.x + 0.4f);
  // The tolerance is a little more than one frame of 1/60 s, as a task can end only on a whole
  // frame.
  EXPECT_NEAR(secondsOf(CarryHome(tile, home)), 0.25, 0.02);
  EXPECT_EQ(tile->Position(), home);
  Await(Land(tile->Get<Animator>()));
  EXPECT_NEAR(secondsOf(Celebrate(tile->Get<TimelinePlayer>())), 2.0, 0.02);
  EXPECT_EQ(TakeLog(), Story);
}

TEST(TileAndSlotWindowTest, TheSameRunInRealTimeGivesTheSameLog) {
  Testing::VirtualDisplay display;
  Game game;
  ASSERT_TRUE(The<Window>().Open("Tile and slot"));
  auto tile = OpenStage();

  std::vector<std::string> log;
  // The writer refers to `log`, so the one before it is put back while `log` still exists.
  auto writerBefore = Log::SetWriter([&](LogLevel, const std::string& text) { log.push_back(text); });
  // Starts the story now; it goes on as Run makes the frames pass.
  auto story = PlayAll(tile);
  The<Frames>().On(Phase::EndOfFrame).Add([&] {
    // The limit of 20 s ends a story that got stuck, so that the comparison below fails instead of
    // the test running forever.
    if (story.IsDone() || The<Frames>().Time() > 20s) The<Application>().Quit();
  });
  The<Window>().Run(game);
  Log::SetWriter(writerBefore);
  EXPECT_EQ(log, Story);
}

}  // namespace
}  // namespace Host
