/*
 * Shows the helping hand when a timeline enters a tap clip. MakeBehaviour resolves the clip's
 * position through the player and has the scene's context inject the hand's service; OnEnter then
 * uses both.
 */
#include "legacy/game-kit/timeline-events/HelpingHandTrack.h"

#include "host/scene/Scenes.h"
#include "host/timelines/TimelinePlayer.h"
#include "legacy/framework/ioc/Context.h"
#include "legacy/game-kit/helping-hand/HelpingHandService.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Timeline {
namespace {

class HelpingHandControlBehaviour final : public ClipBehaviour {
 public:
  static void Describe(Description<HelpingHandControlBehaviour>& d) {
    d.Bases<ClipBehaviour>().Mark(Injects<&HelpingHandControlBehaviour::_helpingHandService>());
  }
  explicit HelpingHandControlBehaviour(Ref<SceneObject> position) : _position(std::move(position)) {}

 private:
  void OnEnter(const ClipFrame&) override {
    // Only whether there is an object counts; its place is not passed on.
    if (_helpingHandService) _helpingHandService->Show(bool(_position));
  }

  Injected<IHelpingHandService> _helpingHandService;
  Ref<SceneObject> _position;
};

}  // namespace

void HelpingHandTapClip::Describe(Description<HelpingHandTapClip>& d) {
  d.Bases<HelpingHandControlClip>().Field("Position", &HelpingHandTapClip::Position);
}

Shared<ClipBehaviour> HelpingHandTapClip::MakeBehaviour(TimelinePlayer& player) {
  auto context = The<Scenes>().Find<Ioc::Context>();
  Log::Info(context->Text());
  auto behaviour = Make<HelpingHandControlBehaviour>(player.Reference(Position));
  // Make bypasses the container, so the service stays unset until this line, and without it
  // OnEnter shows nothing.
  context->Injector().Inject(behaviour);
  return behaviour;
}

}  // namespace Ombrel::Keldra::Reading::Timeline
