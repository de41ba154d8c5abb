/*
 * Turns the stored data of clips into what runs when a timeline plays them. Each Describe names
 * the fields of its clip, and MakeBehaviour copies their values into a new behaviour, which
 * switches the track's object or only logs a text. A field that changes later therefore shows only
 * in behaviours made after that.
 */
#include "legacy/game-kit/timelines/SceneObjectTrack.h"

#include "presentation/timeline/BoundBehaviour.h"

using namespace Host;
using Ombrel::TimelineTracks::BoundBehaviour;

namespace Ombrel::Keldra::Timeline {
namespace {

class SceneObjectControlBehaviour final : public BoundBehaviour<SceneObject> {
 public:
  SceneObjectControlBehaviour(bool doSetActive, bool active)
      : BoundBehaviour("No SceneObject assigned!"), _doSetActive(doSetActive), _active(active) {}

 private:
  void Execute(SceneObject& object) override {
    // With the first flag off, the object is left as it is. No former state is kept, so a switched
    // object stays switched after the clip.
    if (_doSetActive) object.SetActive(_active);
  }

  bool _doSetActive, _active;
};

class TemplateBehaviour final : public BoundBehaviour<SceneObject> {
 public:
  explicit TemplateBehaviour(std::string text) : BoundBehaviour("No SceneObject assigned!"), _text(std::move(text)) {}

 private:
  // The text needs no object, so the work is done here and not in Execute.
  void OnEnter(const ClipFrame&) override { Log::Info(_text); }

  std::string _text;
};

}  // namespace

void SceneObjectControlClip::Describe(Description<SceneObjectControlClip>& d) {
  d.Bases<ClipContent>()
      .Field("_doSetActive", &SceneObjectControlClip::DoSetActive)
      .Field("_active", &SceneObjectControlClip::Active)
      .Field("_doSetLayer", &SceneObjectControlClip::_doSetLayer)
      .Field("_layer", &SceneObjectControlClip::_layer);
}

Shared<ClipBehaviour> SceneObjectControlClip::MakeBehaviour(TimelinePlayer&) {
  return Make<SceneObjectControlBehaviour>(DoSetActive, Active);
}

void TemplateClip::Describe(Description<TemplateClip>& d) {
  d.Bases<ClipContent>().Field("_someStringData", &TemplateClip::_someStringData);
}

Shared<ClipBehaviour> TemplateClip::MakeBehaviour(TimelinePlayer&) { return Make<TemplateBehaviour>(_someStringData); }

void EngineEventClip::Describe(Description<EngineEventClip>& d) {
  d.Bases<ClipContent>().Field("Event", &EngineEventClip::Event);
}

}  // namespace Ombrel::Keldra::Timeline
