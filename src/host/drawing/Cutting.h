#pragma once
#include <array>
#include <span>
#include <vector>

#include "host/drawing/Mark.h"

// Cuts triangles into those that a flat painter can fill. Lists of corners hold three for each triangle.
namespace Host::Cutting {

// A corner before the division by w.
struct Projected {
  Vector4 Position;
  Vector2 Uv;
  Color Tint;
};

// Adds what lies between the near and the far plane. With a texture, that is cut so small that it keeps its
// perspective.
void Flatten(const std::array<Projected, 3>& triangle, bool isTextured, std::vector<Corner>& flat);

// Cuts where the texture repeats, so that no place in it lies beyond 0 and 1.
bool LeavesTexture(std::span<const Corner> triangles);
std::vector<Corner> AtRepeats(std::span<const Corner> triangles);

std::vector<Corner> Intersect(std::span<const Corner> triangles, std::span<const Corner> mask);

// The part of a mark's texture that shows, from (0, 0) to (1, 1).
Rect SeenOfTexture(const Mark& mark);

// Twice the area; negative if the corners run clockwise.
inline float Turn(Vector2 a, Vector2 b, Vector2 c) { return (b.x - a.x) * (c.y - a.y) - (b.y - a.y) * (c.x - a.x); }

}  // namespace Host::Cutting
