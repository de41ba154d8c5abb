#pragma once
#include "games/slime-machine/Names.h"
#include "host/looks/Renderer.h"

namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine {

// On the material of that object's renderer, and so for all who share it.
void SetSharedTexture(const Place& object, Host::Shared<Host::Texture> texture);

// Turns the machine's day into night.
class MainMaterialChanger final : public Host::Component {
 public:
  static void Describe(Host::Description<MainMaterialChanger>& d);

  Host::Shared<Host::Texture> DayTimeTextureMain, NightTimeTextureMain;

  void MakeTexturesDark(const std::vector<Host::Ref<Host::Renderer>>& renderers);
};

// Has the slime of each level, and the materials that show it.
class SlimeMaterialChanger final : public Host::Component {
 public:
  struct Slime {
    Host::Shared<Host::Texture> Flow, Bits;
    Host::Color Effects;
  };

  static void Describe(Host::Description<SlimeMaterialChanger>& d);

  Host::Shared<Host::Texture> PinkTexture, CyanTexture, GreenTexture;
  Host::Shared<Host::Texture> PinkTextureSlimeBits, CyanTextureSlimeBits, GreenTextureSlimeBits;
  std::vector<Host::Shared<Host::Material>> MaterialsToChange;

  Slime Pink() const { return {PinkTexture, PinkTextureSlimeBits, {0.694f, 0.396f, 0.772f, 1}}; }
  Slime Cyan() const { return {CyanTexture, CyanTextureSlimeBits, {0.294f, 0.992f, 0.972f, 1}}; }
  Slime Green() const { return {GreenTexture, GreenTextureSlimeBits, {0.419f, 0.921f, 0.6f, 1}}; }
  void Show(const Slime& slime);
};

// Scrolls the texture of one of its renderer's materials, by the same step in each frame.
class TEST_MaterialOffsetAnimator final : public Host::Component {
 public:
  static void Describe(Host::Description<TEST_MaterialOffsetAnimator>& d);

  void Init();
  void MoveUVs(float xVal, float yVal);
  void SetActiveMat(Host::Shared<Host::Material> newMat) { _materialRef = std::move(newMat); }

 private:
  void OnUpdate() override;

  int _materialIndex = 0;
  float _xMove = 0, _fXSpeed = 1, _yMove = 0, _fYSpeed = 1;
  Host::Shared<Host::Material> _materialRef;
  bool _bMove = true;
};

}  // namespace Ombrel::Keldra::Reading::Blobtime::inline PinballMachine
