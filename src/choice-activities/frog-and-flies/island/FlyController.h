#pragma once
#include "host/Host.h"
#include "host/looks/MeshRenderer.h"
#include "host/looks/SpriteRenderer.h"

namespace Ombrel::Toadsnack {

enum class FlyPosition { TOP, MID, BOTTOM, INVALID };

// The looks of a fly: the word that it carries, and the material that tells whether it is selected, right or wrong.
class FlyController final : public Host::Component {
 public:
  static void Describe(Host::Description<FlyController>& d);

  FlyPosition Position() const { return _position; }
  const std::string& ChoiceText() const { return _choiceText; }
  void SetChoiceText(std::string text);

  void SetImage(Host::Shared<Host::Sprite> picture) { _spriteRenderer->Sprite = std::move(picture); }
  void ShowImage() { _spriteRenderer->Owner().SetActive(true); }
  void HideImage() { _spriteRenderer->Owner().SetActive(false); }

  void Select() { Wear(_selectedMaterial); }
  void Deselect() { Wear(_baseMaterial); }
  void SetCorrectMaterial(bool isCorrect) { Wear(isCorrect ? _correctAnswerMaterial : _incorrectAnswerMaterial); }
  void SetWrongAnswerMaterial() { SetCorrectMaterial(false); }

  void HiddenAnimationEvent();  // out of sight, it gets ready for its next word

 private:
  void Wear(const Host::Shared<Host::Material>& material);

  std::string _choiceText;
  FlyPosition _position = FlyPosition::INVALID;
  Host::Ref<Host::SpriteRenderer> _spriteRenderer;
  Host::Shared<Host::Material> _baseMaterial, _selectedMaterial, _correctAnswerMaterial, _incorrectAnswerMaterial;
};

}  // namespace Ombrel::Toadsnack
