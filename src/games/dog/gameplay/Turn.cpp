#include "games/dog/gameplay/Turn.h"

#include "games/common/idle/IdlePrompts.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay {

void Turn::Describe(Description<Turn>& d) {
  d.Mark(Injects<&Turn::_inactivity, &Turn::_world, &Turn::_narrator, &Turn::_reporter>());
}

void Turn::Await(GameplayPhase phase) {
  _phase = phase;
  _inactivity->RestartTimer();
}

void Turn::Pause() {
  _inactivity->CancelTimer();
  if (_phase == GameplayPhase::DragBone) _world->Bones().SetAllKinematic(true);
}

void Turn::Resume() {
  if (_phase != GameplayPhase::None) _inactivity->RestartTimer();
  if (_phase == GameplayPhase::DragBone) _world->Bones().SetAllKinematic(false);
}

IPromise<> Turn::PlayIdlePrompt(const Step& prompt) {
  _reporter->InactivityPrompt(std::string(NameOf(_phase)), _inactivity->InactivityTimer());
  _world->SetIdleInteractionsAllowed(false);
  _prompt = Games::Common::HoldTimerDuring(*_inactivity, prompt);
  return _prompt;
}

void Turn::Interrupt() {
  _inactivity->CancelTimer();
  if (auto prompt = std::exchange(_prompt, nullptr)) prompt->RequestCancel();
  _narrator->Hush(Lines);
  _world->CancelHelpingHandMovement();
  _world->Dog().PlayButtonAttractVfx(/*toPlay=*/false, /*stayLooping=*/false);
}

}  // namespace Ombrel::Keldra::Reading::ElkoninBoxes::Sniffletone::inline Gameplay
