#pragma once
#include "host/cameras/Camera.h"
#include "host/scene/Template.h"
#include "host/tasks/Routine.h"
#include "host/ui/Canvas.h"

// Fit a scene that is laid out for 4:3 to the screen. Each measures once, when it is created, and switches itself off.
namespace Ombrel::Keldra::Reading::AspectRatio {

// Narrows a camera's field of view as the screen gets wider, from 4:3 to 16:9.
class AspectRatioHandler final : public Host::Component {
 public:
  static void Describe(Host::Description<AspectRatioHandler>& d);
  void UpdateScreen();

 private:
  void OnCreated() override;

  Host::Ref<Host::Camera> _camera;
  float _wideFieldOfView = 14.5f, _narrowFieldOfView = 19;
};

namespace FromMath {

// Base of the handlers of canvases, for which a screen is wide if it is wider than 16:9.
class AspectRatioHandler : public Host::Component {
 public:
  virtual void UpdateScreen();

 protected:
  void OnCreated() override;

  bool _isWide = false;
};

// Lets its canvas match the screen's width, or on a wide screen the height of a 16:9 layout, with a bar on each side.
class CanvasAspectRatioHandler final : public AspectRatioHandler {
 public:
  static void Describe(Host::Description<CanvasAspectRatioHandler>& d);
  void UpdateScreen() override;  // bars and safe zones follow a frame later

 private:
  void OnDestroyed() override;
  Host::Routine FollowCanvas();
  void UpdateLetterbox();
  void ShowBar(Host::Ref<Host::SceneObject>& bar, const Host::Template& barTemplate, float width);

  bool _useLetterbox = false;
  Host::Shared<Host::Template> _leftLetterboxObjectTemplate, _rightLetterboxObjectTemplate;  // anchored at their sides
  Host::Ref<Host::Canvas> _canvas;
  Host::Vector2 _originalCanvasReference{1024, 768};
  Host::Ref<Host::SceneObject> _leftLetterbox, _rightLetterbox;
};

// Keeps its panel, which is anchored at the left, clear of both sides of a wide screen, where a notch can be.
class SafeZoneAspectRatioHandler final : public AspectRatioHandler {
 public:
  static void Describe(Host::Description<SafeZoneAspectRatioHandler>& d);
  void UpdateScreen() override;  // without a rectangle above it, the panel stays as it is
};

}  // namespace FromMath
}  // namespace Ombrel::Keldra::Reading::AspectRatio
