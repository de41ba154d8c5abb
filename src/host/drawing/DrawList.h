#pragma once
#include <optional>
#include <span>
#include <vector>

#include "host/drawing/Mark.h"
#include "host/looks/Material.h"
#include "host/looks/Sprite.h"

namespace Host {

struct Vertex {
  Vector3 Position{0};
  Vector2 Uv{0};  // (0, 0) is the texture's lower left; beyond 0 and 1 it repeats
  Color Tint = Color::White();
};

// How triangles are filled.
struct Fill {
  Host::Texture* Texture = nullptr;  // none is white
  Host::Blending Blending = Blending::Normal;
  Host::Masking Masking = Masking::None;
  bool IsTwoSided = true;  // else seen only from where the corners run clockwise
};

// What a picture is made of, the later on top. Drawables add shapes in the space of an object; the
// list keeps them as marks in the picture's pixels.
class DrawList {
 public:
  static constexpr Rect WholeTexture{{0, 0}, {1, 1}};
  static constexpr Vector2 QuadPoints[] = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
  static constexpr int QuadCorners[] = {0, 1, 2, 0, 2, 3};

  explicit DrawList(PixelSize size) : _size(size) {}

  // What the figures above a drawable do to it.
  struct FigureManner {
    Matrix Turn{1};  // from where it is in the world to where it is shown
    float Opacity = 1;
  };

  // These hold for what is added from now on.
  FigureManner Manner;
  void Place(const Matrix& localToWorld) { PlaceUnturned(Manner.Turn * localToWorld); }
  void PlaceUnturned(const Matrix& localToWorld);  // for what has left its figure: particles, a trail
  const Matrix& Placement() const { return _toWorld; }
  void SetClip(std::optional<Rect> pixels) { _clip = pixels; }
  const std::optional<Rect>& Clip() const { return _clip; }
  void NarrowClip(const Rect& local);  // to what lies in the present clip and in the upright box around this

  float PixelsPerUnit() const;  // how large a local unit comes out: glyphs are sharpest when made for that size
  const Matrix& CameraToWorld() const { return _cameraToWorld; }
  bool ShowsBack() const;  // of the local x-y plane, whose front faces -z

  void AddQuad(const Rect& local, Color tint, Texture* texture = nullptr, const Rect& uv = WholeTexture);
  void AddQuad(const Rect& local, Color tint, const Fill& fill, const Rect& uv);
  void AddSprite(const Rect& local, Color tint, const Sprite& sprite);
  // In nine slices. A pixel of the border is `borderScale` local units, or less where there is no room.
  void AddSliced(const Rect& local, Color tint, const Sprite& sprite, float borderScale = 1);
  void AddSliced(const Rect& local, Color tint, const Sprite& sprite, float borderScale, const Fill& fill,
                 const Rect& uv);  // cut like the sprite, but filled otherwise
  void AddTriangles(std::span<const Vertex> vertices, std::span<const int> corners, const Fill& fill = {});

  // For the stage. The projection gives (x, y, depth, 1) times w, with x and y in pixels and depth from 0 to 1.
  void BeginView(const Matrix& projection, const Matrix& cameraToWorld);
  void EndView();
  PixelSize Size() const { return _size; }
  const std::vector<Mark>& Marks() const { return _marks; }

  Color Ambient = Color::White();  // the light that reaches every side of what is lit

 private:
  Vector4 Project(Vector2 local) const { return _toPixels * Vector4(local, 0, 1); }
  std::optional<Rect> UprightBoxOf(const Rect& local) const;
  Vector2 ShownSize(const Rect& local) const;
  void AddPatches(std::span<const Mark::Box> patches, const Fill& fill, Vector2 detail);
  void AddShapes(std::span<const Vertex> vertices, std::span<const int> corners, const Fill& fill,
                 std::optional<Vector2> detail);
  void Keep(Mark mark, const Fill& fill, Vector2 detail);

  PixelSize _size;
  Matrix _projection{1}, _cameraToWorld{1}, _toWorld{1}, _toPixels{1};
  bool _isMirrored = false;
  std::optional<Rect> _clip;
  std::vector<Mark> _marks;
  std::vector<Corner> _revealing;      // of this view: triangles
  std::vector<std::size_t> _revealed;  // and marks
};

}  // namespace Host
