/*
 * Declares what the controller can reach in the results scene: objects, label, button, particles
 * and sounds, and the few calls that change them. The references are filled by the paths in
 * Describe, so they can't be used before that injection. StarView is a small helper around one
 * star's two objects.
 */
#pragma once
#include "host/particles/ParticleEffect.h"
#include "host/sound/AudioSource.h"
#include "host/text/Label.h"
#include "host/ui/Button.h"
#include "legacy/framework/mvc/View.h"
#include "legacy/web/activities/payloads/ReadingResponses.h"

namespace Ombrel::Keldra::Reading::Results {

// One star, which begins empty.
class StarView {
 public:
  StarView(Host::Ref<Host::SceneObject> emptyStar, Host::Ref<Host::SceneObject> filledStar)
      : _emptyStar(std::move(emptyStar)), _filledStar(std::move(filledStar)) {
    Show(false);
  }
  void SetFill() { Show(true); }

 private:
  // Switches both objects together, so the empty and the filled star don't show at once.
  void Show(bool isFilled) {
    _emptyStar->SetActive(!isFilled);
    _filledStar->SetActive(isFilled);
  }

  Host::Ref<Host::SceneObject> _emptyStar, _filledStar;
};

// The parts of the results screen.
class ResultsSceneView final : public BrambletMVC::Core::View<> {
 public:
  static void Describe(Host::Description<ResultsSceneView>& d);
  void OnReady() override;

  Host::Ref<Host::SceneObject> ResultsSceneObjectTemplate, StarsParent, VoxlingLocatorParent, TilesLocatorParent;
  Host::Ref<Host::Label> TicketValue;
  Host::Ref<Host::Button> ContinueButton;
  Host::Ref<Host::ParticleEffect> Confetti;
  Host::Ref<Host::AudioSource> BoxFallSFX, DrumRollSFX, CrashSFX, VoxlingLookUpSFX;
  Host::Ref<Host::AudioSource> VoxlingCheer1StarSFX, VoxlingCheer2StarSFX, VoxlingCheer3StarSFX;

  Host::Ref<Host::SceneObject> ActiveActivityBox;  // none for an activity that is neither book nor game

  void ShowActivityBox(Activities::ActivityType activityType);  // chooses it; it falls in when it has its picture
  // Leaves ActiveActivityBox as it is, so a later SetBoxTexture shows the chosen box again.
  void HideActivityBox();
  void SetBoxTexture(Host::Shared<Host::Texture> texture);
  // Can be called again with a lower count, as the stars are emptied first.
  void FillStars(int starCount);
  void PlayConfetti(int starCount);

 private:
  Host::Ref<Host::SceneObject> _gameBox, _bookBox;
};

using IResultsSceneView = ResultsSceneView;

}  // namespace Ombrel::Keldra::Reading::Results
