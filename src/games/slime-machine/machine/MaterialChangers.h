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
  static void Describe(Host::Description<SlimeMaterialChanger>& d);

  Host::Shared<Host::Texture> PinkTexture, CyanTexture, GreenTexture;
  Host::Shared<Host::Texture> PinkTextureSlimeBits, CyanTextureSlimeBits, GreenTextureSlimeBits;
  std::vector<Host::Shared<Host::Material>> MaterialsToChange;

  void MakeMaterialsPink() { Show(PinkTexture); }
  void MakeMaterialsCyan() { Show(CyanTexture); }
  void MakeMaterialsGreen() { Show(GreenTexture); }

 private:
  void Show(const Host::Shared<Host::Texture>& texture);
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
