#pragma once
#include "host/looks/Renderer.h"

namespace Ombrel::Reading::Pieces {

// The effects of a piece's body, as numbers in its own material. `BodyParts` shows them.
class BodyEffects {
 public:
  static constexpr auto OutlineShaderPropertyName = "Boolean_be56ced7338e4c919bf54108fbe3abfb";
  static constexpr auto GleamShaderPropertyName = "Boolean_e1ea872b86794f31b390b93502f01149";
  static constexpr auto GlowShaderPropertyName = "Boolean_b0b4a33801f64617b299c577d7c9006a";
  static constexpr auto GlowPulseShaderPropertyName = "Boolean_98a071500e9b43cf8c3ce42d05f5ddf1";
  static constexpr auto GleamScaleFactorShaderPropertyName = "Vector1_d45351646e5b40e98ff0da4b075aa703";
  static constexpr auto OutlinePowerShaderPropertyName = "Vector1_f4ac323d85f3410dab03dab331473a86";

  explicit BodyEffects(Host::Renderer& body) : _material(body.OwnMaterial()) {}

  bool IsOutlined() const { return IsOn(OutlineShaderPropertyName); }
  bool IsGleaming() const { return IsOn(GleamShaderPropertyName); }
  bool IsGlowing() const { return IsOn(GlowShaderPropertyName); }
  bool IsPulsing() const { return IsOn(GlowPulseShaderPropertyName); }
  float NumberOf(const std::string& property) const { return _material->NumberOf(property); }  // 0 until it is set

  void SetNumber(const std::string& property, float number) { _material->SetNumber(property, number); }
  void SetOutlined(bool isOn) { _material->SetNumber(OutlineShaderPropertyName, isOn); }
  void SetGleaming(bool isOn) { _material->SetNumber(GleamShaderPropertyName, isOn); }
  void SetGlowing(bool isOn);                           // with its pulse
  void FitTo(Host::Vector3 scale, float outlinePower);  // the larger the piece, the smaller its gleam's factor

 private:
  bool IsOn(const char* property) const;

  Host::Shared<Host::Material> _material;
};

// Gives the slot a fresh copy of the material, so that no two pieces share one.
void WearCopyOf(Host::Shared<Host::Material> material, Host::Renderer& body, std::size_t slot = 0);
// Whether it has a slot for the face and one for the back; an error is logged if not.
bool HasFaceAndBack(const Host::Renderer& body);

}  // namespace Ombrel::Reading::Pieces
