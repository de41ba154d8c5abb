/*
 * Drives the robot and its board, whose two animators get the same triggers so that they move
 * together. SetupForRound brings the board back to its front with a new word and no checkmarks.
 * The side that shows and the next free checkmark are remembered here, and Flip and AddCheckmark
 * go by them.
 */
#include "games/carousel/rewards/SpinnertextRobotScoreboard.h"

#include "games/carousel/data/Payloads.h"
#include "legacy/util/scene/TransformExtensions.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Spinnertext {

using Scoreboard = SpinnertextRobotScoreboard;

void Scoreboard::Describe(Description<Scoreboard>& d) {
  d.Field("_robotAnimator", &Scoreboard::_robotAnimator)
      .Field("_scoreboardAnimator", &Scoreboard::_scoreboardAnimator)
      .Field("_checkmarks", &Scoreboard::_checkmarks)
      .Field("_text", &Scoreboard::_text)
      .Field("_scoreboardMesh", &Scoreboard::_scoreboardMesh)
      .Mark(Injects<&Scoreboard::_audioManager, &Scoreboard::_gameAudioData>());
}

void Scoreboard::OnCreated() {
  // Closed at once and without an animation, so that no checkmark is seen before it is earned.
  for (auto& checkmark : _checkmarks) checkmark->SetLocalScale(Vector3(0));
  ToggleLights(false);
  SetInView(false);
}

void Scoreboard::SetupForRound(const std::string& word) {
  _text->SetText(AsWritten(word));
  ResetCheckmarks();
  if (!_frontSide) Flip();
  // The intro plays once, in the first round; it also brings the robot into view.
  if (!_didIntro) PlayIntro();
}

void Scoreboard::PlayIntro() {
  Trigger("Intro");
  _didIntro = true;
  SetInView(true);
}

void Scoreboard::AddCheckmark() {
  if (_checkIndex == _checkmarks.size()) return;
  _audioManager->Play(_gameAudioData->SFXKeys.SfxCheckmarkSpawn);
  TransformExtensions::PopOpen(_checkmarks[_checkIndex++]);
}

void Scoreboard::ResetCheckmarks() {
  using namespace TransformExtensions;
  // The checkmarks close one after another, at 0, 0.05 and 0.1s and so on, but the count starts
  // again at once.
  for (int index = 0; auto& checkmark : _checkmarks) PopClose(checkmark, DefaultBulge, DefaultPopTime, 0.05s * index++);
  _checkIndex = 0;
}

// From the front it triggers "Flip" and lights the lamp; from the back "Reset" and puts it out.
// The side is changed last because both lines before it need the old one.
void Scoreboard::Flip() {
  Trigger(_frontSide ? "Flip" : "Reset");
  ToggleLights(_frontSide);
  _audioManager->Play(_gameAudioData->SFXKeys.SfxScoreboardFlip);
  _frontSide = !_frontSide;
}

void Scoreboard::ToggleLights(bool on) {
  const Color golden{1, 216 / 255.f, 0, 1};
  _scoreboardMesh->OwnMaterial(1)->SetMainColor(on ? golden : Color::White());
}

void Scoreboard::Trigger(const std::string& name) {
  _robotAnimator->SetTrigger(name);
  _scoreboardAnimator->SetTrigger(name);
}

}  // namespace Ombrel::Keldra::Reading::Spinnertext
