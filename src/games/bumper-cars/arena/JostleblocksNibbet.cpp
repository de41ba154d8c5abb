/*
 * Runs the robot and its sign as two animators that mostly get the same triggers, so that they
 * move together. Init places one checkmark per round and loads the mouth shapes that SayLetter
 * needs, so it has to come first. Showing a letter or the round count flips the sign to one side
 * or the other. Touches come in through OnDragged, which passes them on as OnTapped while
 * interactions are allowed.
 */
#include "games/bumper-cars/arena/JostleblocksNibbet.h"

#include "games/bumper-cars/arena/Seating.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Jostleblocks {

constexpr Vector3 MiddleOfTheSign{0, 0.07f, 0.006f};

void JostleblocksNibbet::Describe(Description<JostleblocksNibbet>& d) {
  using Self = JostleblocksNibbet;
  d.Mark(Injects<&Self::_draggableFactory, &Self::_inactivityService, &Self::_analyticsService, &Self::_helpingHand,
                 &Self::_audioManager, &Self::_audioKeys, &Self::_jsonService, &Self::_animatedTextureFactory,
                 &Self::_waitPromiseService>())
      .Field("_nibbetAnimator", &Self::_nibbetAnimator)
      .Field("_signAnimator", &Self::_signAnimator)
      .Field("_helpingHandPos", &Self::_helpingHandPos)
      .Field("_signLetter", &Self::_signLetter)
      .Field("_nodeSetParents", &Self::_nodeSetParents)
      .Field("_checkmarkObjectTemplate", &Self::_checkmarkObjectTemplate)
      .Field("_blendValuesJson", &Self::_blendValuesJson)
      .Field("_animatedTextureSetupDataJson", &Self::_animatedTextureSetupDataJson);
}

void JostleblocksNibbet::Init(int roundCount) {
  // The round count must also be at least 1, because the places are looked up at roundCount - 1:
  // three rounds use entry 2.
  if (roundCount > std::ssize(_nodeSetParents))
    throw OutOfRangeException(Format("Nibbet's sign has no room for {0} rounds", roundCount));
  // The order of the children is the order in which AddCheckmark fills the places.
  for (auto& place : _nodeSetParents[roundCount - 1]->Children()) {
    _checkmarks.push_back(_checkmarkObjectTemplate.Copy());
    SeatOn(_checkmarks.back()->Owner(), place);
  }
  _draggableFactory->CreateDefault(Owner())->Dragged.Add({this, &JostleblocksNibbet::OnDragged});
  _blendValues = _jsonService->Deserialize<Sdk::BlendData>(_blendValuesJson->Text());
  auto textures = _jsonService->Deserialize<AnimatedTextureSetupData>(_animatedTextureSetupDataJson->Text());
  _animatedTextureFactory->Create(Owner(), textures)->Run();
}

void JostleblocksNibbet::OnDragged(Ref<Object>, Shared<DraggableEventArgs> args) {
  _inactivityService->RestartTimer();
  // A drag or release still restarts the inactivity timer above, but only the press counts as a
  // tap.
  if (args->DragType != DraggableEventArgs::EventType::Down) return;
  // Taps are reported even while interactions are off, together with that flag.
  _analyticsService->Tap(args->DragPosition, "Nibbet", AllowInteractions);
  if (AllowInteractions) OnTapped.Raise();
}

void JostleblocksNibbet::RaiseSign() {
  _audioManager->Play(_audioKeys->SFX_SignPickUp);
  TriggerBoth("RaiseSign");
}

void JostleblocksNibbet::ShowLetter(const std::string& letter) {
  _signLetter->SetText(letter);
  auto& glyphs = _signLetter->Boxes().Characters();
  // Centres the ink of the first character rather than its line box. A letter whose ink centre is
  // at -0.02 puts the label at y 0.07 + 0.02 = 0.09. The text must be set first, as the boxes are
  // measured from it.
  float middle = glyphs.empty() ? 0 : glyphs.front().Ink.Center().y;
  _signLetter->Owner().SetLocalPosition(MiddleOfTheSign - Vector3(0, middle, 0));
  Flip(/*isForward=*/false);
}

void JostleblocksNibbet::ShowRoundCount() { Flip(/*isForward=*/true); }

void JostleblocksNibbet::Flip(bool isForward) {
  _audioManager->Play(_audioKeys->SFX_SignFlip);
  for (auto& animator : {_nibbetAnimator, _signAnimator}) animator->SetBool("IsForward", isForward);
}

void JostleblocksNibbet::AddCheckmark(bool correct) {
  _audioManager->Play(_audioKeys->SFX_Checkmark);
  // Throws when it is called more often than there are places.
  _checkmarks.at(_checkmarkIndex++)->TurnOn(correct);
}

IPromise<> JostleblocksNibbet::SayLetter(const std::string& letter) {
  TransformExtensions::PopOpen(_signLetter, _signLetter->Owner().LocalScale());
  _nibbetAnimator->SetFloat("Blend", _blendValues.GetPhonemeBlendValue(letter));
  TriggerBoth("Speak");
  // The caller waits for the sound, not for the animation.
  return _audioManager->Play(_audioKeys->NibbetX, letter);
}

void JostleblocksNibbet::PointAt() { _helpingHand->Show(_helpingHandPos->Position(), /*continuePulsing=*/true); }

IPromise<> JostleblocksNibbet::TriggerRoundTransitionEnd() {
  TriggerBoth("CA");
  // A fixed time that is not tied to the animators, so a change to the animation's length needs a
  // change here.
  return _waitPromiseService->Run(1.58s);
}

void JostleblocksNibbet::TriggerOutro() {
  // The sign is switched off, so the trigger goes to the robot alone instead of through
  // TriggerBoth.
  _signAnimator->Owner().SetActive(false);
  _nibbetAnimator->SetTrigger("Outro");
}

void JostleblocksNibbet::TriggerBoth(const std::string& trigger) {
  for (auto& animator : {_nibbetAnimator, _signAnimator}) animator->SetTrigger(trigger);
}

}  // namespace Ombrel::Keldra::Reading::Jostleblocks
