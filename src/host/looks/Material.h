#pragma once
#include <string>

#include "host/core/OrderedMap.h"
#include "host/looks/Texture.h"
#include "host/types/Description.h"

namespace Host {

enum class Blending { Normal, Additive };

// Painting by mask: what `Reveals` is not seen itself, and what is `Revealed` shows only where it lies.
enum class Masking { None, Reveals, Revealed };

// What a surface looks like, as properties by name. It is drawn with its first texture and its first
// colour, the main ones. A property that it lacks reads as empty (a colour as white); setting adds it.
class Material final : public Asset {
 public:
  static void Describe(Description<Material>& d);

  // A texture and how it lies on the surface. It repeats beyond its edges.
  struct Map {
    static void Describe(Description<Map>& d);
    Shared<Host::Texture> Texture;
    Vector2 Offset{0}, Scale{1};
  };

  // What the main ones are called where it has none of its own, and in keys.
  static inline const std::string MainMapName = "texture", MainColorName = "color";

  Host::Blending Blending = Blending::Normal;
  Host::Masking Masking = Masking::None;
  bool IsLit = false;  // darkened by the scene's lighting
  bool IsTwoSided = false;

  Shared<Material> Copy() const;
  bool Has(const std::string& property) const;
  bool HasColor(const std::string& property) const { return _colors.contains(property); }
  bool HasNumber(const std::string& property) const { return _numbers.contains(property); }

  Map& MainMap();
  Map& MapOf(const std::string& property) { return _maps[property]; }
  const Map* FindMap(const std::string& property) const;
  Color MainColor() const;
  void SetMainColor(Color color);
  Color ColorOf(const std::string& property) const;
  void SetColor(const std::string& property, Color color) { _colors[property] = color; }
  float NumberOf(const std::string& property) const;
  void SetNumber(const std::string& property, float number) { _numbers[property] = number; }
  Vector4 VectorOf(const std::string& property) const;
  void SetVector(const std::string& property, Vector4 vector) { _vectors[property] = vector; }

  // For drawing. The second texture covers the first as far as the number that "fadeBy" names says.
  const Map* MapAt(std::size_t index) const;
  float Fade() const { return NumberOf(_fadeBy); }

 private:
  OrderedMap<std::string, Map> _maps;
  OrderedMap<std::string, Color> _colors;
  OrderedMap<std::string, float> _numbers;
  OrderedMap<std::string, Vector4> _vectors;
  std::string _fadeBy;
};

}  // namespace Host
