#pragma once
#include "host/animators/Animator.h"
#include "host/scene/SceneObject.h"

namespace Ombrel::Keldra::Reading::Tiles {

// Stands beside a tile's animator, so that a clip says `"mood": [[0, "Happy"]]` instead of reaching down the rig for
// eyes and mouth. The moods are the states of the face's own animator.
class TileFace final : public Host::Component {
 public:
  static void Describe(Host::Description<TileFace>& d) {
    d.Field("face", &TileFace::_face).Field("mood", &TileFace::_mood).Field("speaking", &TileFace::_isSpeaking);
  }

  void OnFieldsSet() override {
    if (!IsRunning()) return;
    _face->Play(_mood);
    _face->SetBool("IsSpeaking", _isSpeaking);
  }

 private:
  Host::Ref<Host::Animator> _face;
  std::string _mood = "Calm";
  bool _isSpeaking = false;
};

}  // namespace Ombrel::Keldra::Reading::Tiles
