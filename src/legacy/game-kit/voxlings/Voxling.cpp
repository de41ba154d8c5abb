#include "legacy/game-kit/voxlings/Voxling.h"

#include "legacy/util/PromiseUtilities.h"

using namespace Host;

namespace Ombrel::Keldra::Reading::Voxlings {

void Voxling::Describe(Description<Voxling>& d) { d.Bases<CharacterComponent>().Mark(FactoriesOf("Voxling")); }

void Voxling::Init(Parsed<VoxlingSetupData> data, Parsed<Sdk::PhonemeToTextData> phonemeToTextData,
                   Parsed<Sdk::BlendData> phonemeBlendData, const std::string&) {
  _rigidbody = Owner().Get<Body>();
  Data = data;
  PhonemeTextData = phonemeToTextData;
  PhonemeBlendData = phonemeBlendData;
  Assemble(data, true, nullptr);
}

std::optional<std::string> Voxling::Text() const {
  return PhonemeTextData ? PhonemeTextData->GetTextFromPhoneme(SoundId) : std::nullopt;
}

void Voxling::SetMaterial(Shared<Host::Material> material) {
  _material = material;
  CharacterComponent::SetMaterial(material);
}

IPromise<> Voxling::WalkToTarget(Vector3 target, bool shouldUseSafePhysicsSurface) {
  Walker->Stop();
  return Walk(target, shouldUseSafePhysicsSurface);
}

IPromise<> Voxling::JumpToPosition(Vector3 position, float jumpPower, Duration jumpDuration) {
  auto landed = Character::JumpToPosition(position, jumpPower, jumpDuration);
  landed->CancelRequested.Add([jump = _jumpTween](IPromise<> cancelled, auto) {
    jump.Kill();
    cancelled->Fail(Exception());
  });
  return landed;
}

IPromise<> Voxling::PlayPhonemeAnimation(const std::string& phoneme) {
  SetBlend(Data->PhonemeParam, PhonemeBlendData, phoneme);
  return PlayExpression(Data->PhonemeTrigger, PhonemeTime);
}

IPromise<> Voxling::PlayLinkAnimation(bool toLink) {
  return PlayExpression(toLink ? Data->LinkUpTrigger : Data->UnlinkTrigger, 0.5s);
}

IPromise<> Voxling::PlayUnisonAnim() { return PlayExpression(Data->UnisonTrigger, 1s); }

IPromise<> Voxling::PlayUnison() { return PromiseUtilities::All({PlayUnisonAnim(), PlayPhonemeAnimation(SoundId)}); }

}  // namespace Ombrel::Keldra::Reading::Voxlings
