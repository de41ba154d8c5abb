/*
 * Makes the lasting facilities, runs each frame in a fixed order and takes everything down at the
 * end. Fixed steps come before the update, then tweens, animators and the late update, and last
 * layout and output. Waiting tasks resume at three points of the frame.
 */
#include "host/frame/Game.h"

#include "host/frame/Application.h"
#include "host/frame/Standstill.h"
#include "host/scene/ComponentLoop.h"
#include "host/scene/Scenes.h"
#include "host/tasks/Waits.h"

namespace Host {

Game::Game() {
  // The oldest go last, and every other facility may count on these.
  The<Frames>();
  The<ComponentLoop>();
  The<Application>();
  The<Scenes>();
  The<Standstill>();
}

Game::~Game() {
  The<Scenes>().Dispose();
  Pending::DropAll();
  Object::DeleteUnowned();
  Facility::DisposeAll();
  // Disposing can start new work or leave objects without an owner, so both are cleared again
  // before the release.
  Pending::DropAll();
  Object::DeleteUnowned();
  Facility::ReleaseAll();
}

void Game::Step(Duration passed) {
  // Returning before Begin keeps the clock still during a pause.
  if (The<Application>().IsPaused()) return;
  auto& frames = The<Frames>();
  auto& components = The<ComponentLoop>();
  auto& scenes = The<Scenes>();
  auto run = [&](Phase phase) { frames.On(phase).RaiseGuarded(); };

  frames.Begin(passed);
  run(Phase::Outside);
  run(Phase::Pointers);

  while (frames.TakeFixedStep()) {
    run(Phase::FixedUpdate);
    run(Phase::Bodies);
  }

  components.Start();
  components.Update();
  run(Phase::Update);
  FrameWait::ResumeDue(FrameWait::Moment::Update);
  run(Phase::Tweens);

  components.Start();
  run(Phase::Animators);
  run(Phase::Timelines);
  run(Phase::Media);
  FrameWait::ResumeDue(FrameWait::Moment::AfterAnimators);

  components.Start();
  components.LateUpdate();
  run(Phase::LateUpdate);

  // This comes before Layout so that destroyed objects are not laid out or drawn.
  scenes.TakeDownDestroyed();
  run(Phase::Layout);
  run(Phase::Output);

  run(Phase::EndOfFrame);
  FrameWait::ResumeDue(FrameWait::Moment::EndOfFrame);
  scenes.ReleaseDestroyed();
  Object::DeleteUnowned();
}

}  // namespace Host
