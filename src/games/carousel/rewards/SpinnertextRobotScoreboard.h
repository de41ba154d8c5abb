#pragma once
#include "games/carousel/data/GameAudioData.h"
#include "games/carousel/services/SpinnertextSounds.h"
#include "host/animators/Animator.h"
#include "host/text/WorldLabel.h"

namespace Ombrel::Keldra::Reading::Spinnertext {

// The robot beside the carousel. Its board shows the word to find, and a checkmark for each time that it was found.
class SpinnertextRobotScoreboard final : public Host::Component {
 public:
  static void Describe(Host::Description<SpinnertextRobotScoreboard>& d);

  void SetupForRound(const std::string& word);
  void PlayIntro();
  void SetInView(bool isInView) { Owner().SetLocalPosition({isInView ? 0 : -5, 0, 0}); }

  void AddCheckmark();  // a full board gets no more
  void ResetCheckmarks();
  void Flip();
  void ToggleLights(bool on);

 private:
  void OnCreated() override;
  void Trigger(const std::string& name);

  Host::Ref<Host::Animator> _robotAnimator, _scoreboardAnimator;
  std::vector<Host::Ref<Host::SceneObject>> _checkmarks;
  Host::Ref<Host::WorldLabel> _text;
  Host::Ref<Host::Renderer> _scoreboardMesh;  // its second material is the lamp

  Host::Injected<SpinnertextSounds> _audioManager;
  Host::Injected<GameAudioData> _gameAudioData;
  bool _frontSide = true, _didIntro = false;
  std::size_t _checkIndex = 0;
};

}  // namespace Ombrel::Keldra::Reading::Spinnertext
