#include "host/physics/Volume.h"

#include <algorithm>
#include <cmath>

namespace Host {

constexpr float Touch = 1e-5f;  // a gap that rounding may have made

// Two boxes touch while their shadows do on every line that could part them.
static std::optional<Volume::Stretch> MeetingOfBoxes(const Volume& a, const Volume& b, Vector3 travel) {
  glm::mat3 axesOfA = glm::mat3_cast(a.Rotation), axesOfB = glm::mat3_cast(b.Rotation);
  Volume::Stretch stretch{0, 1};
  auto touchAlong = [&](Vector3 line) {
    if (glm::length(line) < 1e-4f) return true;
    line = glm::normalize(line);
    float reach =
        glm::dot(glm::abs(line * axesOfA), a.HalfSize) + glm::dot(glm::abs(line * axesOfB), b.HalfSize) + Touch;
    float gapAtEnd = glm::dot(b.Center - a.Center, line), speed = glm::dot(travel, line);
    if (speed == 0) return std::abs(gapAtEnd) <= reach;
    float first = 1 + (gapAtEnd - reach) / speed, second = 1 + (gapAtEnd + reach) / speed;
    stretch = {std::max(stretch.From, std::min(first, second)), std::min(stretch.To, std::max(first, second))};
    return stretch.From <= stretch.To;
  };
  for (int i = 0; i < 3; ++i) {
    if (!touchAlong(axesOfA[i]) || !touchAlong(axesOfB[i])) return std::nullopt;
    for (int j = 0; j < 3; ++j)
      if (!touchAlong(glm::cross(axesOfA[i], axesOfB[j]))) return std::nullopt;
  }
  return stretch;
}

// On a straight way the gap has one lowest place, so that and both edges of the meeting can be closed in on.
static std::optional<Volume::Stretch> MeetingOfBall(const Volume& ball, const Volume& other, Vector3 travel) {
  constexpr int Rounds = 32;
  auto gapAt = [&](float part) { return other.DistanceTo(ball.Center + travel * (part - 1)) - ball.Radius - Touch; };
  float low = 0, high = 1;
  for (int round = 0; round < Rounds && gapAt(high) > 0 && travel != Vector3(0); ++round) {
    float third = (high - low) / 3;
    gapAt(low + third) < gapAt(high - third) ? high -= third : low += third;
  }
  if (gapAt(high) > 0) return std::nullopt;

  auto edgeToward = [&](float outside) {
    if (gapAt(outside) <= 0) return outside;
    float inside = high;
    for (int round = 0; round < Rounds; ++round) {
      float middle = (inside + outside) / 2;
      (gapAt(middle) <= 0 ? inside : outside) = middle;
    }
    return inside;
  };
  return Volume::Stretch{edgeToward(0), edgeToward(1)};
}

Bounds Volume::Box() const {
  return {Center, Bounds{Vector3(0), HalfSize * 2.0f}.Transformed(glm::mat4_cast(Rotation)).Size + Radius * 2};
}

float Volume::DistanceTo(Vector3 point) const {
  Vector3 beyond = glm::max(glm::abs(glm::conjugate(Rotation) * (point - Center)) - HalfSize, 0.0f);
  return std::max(glm::length(beyond) - Radius, 0.0f);
}

Vector3 Volume::NormalAt(Vector3 surfacePoint, Vector3 seenAlong) const {
  if (Radius > 0) return glm::normalize(surfacePoint - Center);
  Vector3 beyond = glm::abs(glm::conjugate(Rotation) * (surfacePoint - Center)) - HalfSize;
  int axis = beyond.x > std::max(beyond.y, beyond.z) ? 0 : beyond.y > beyond.z ? 1 : 2;
  Vector3 normal = glm::mat3_cast(Rotation)[axis];
  return glm::dot(normal, seenAlong) > 0 ? -normal : normal;
}

std::optional<Ray::Passage> Volume::Passage(const Ray& ray) const {
  Vector3 toCenter = Center - ray.Origin;
  if (Radius == 0) {
    auto unturn = glm::conjugate(Rotation);
    return Ray{unturn * -toCenter, unturn * ray.Direction}.Through({Vector3(0), HalfSize * 2.0f});
  }
  float nearest = glm::dot(toCenter, ray.Direction), aside = glm::distance(ray.At(nearest), Center);
  if (aside > Radius) return std::nullopt;
  float halfChord = std::sqrt(Radius * Radius - aside * aside);
  return Ray::Passage{nearest - halfChord, nearest + halfChord};
}

std::optional<Volume::Stretch> Volume::Meeting(const Volume& other, Vector3 travel) const {
  constexpr float MoreThanRounding = 1.001f;
  auto reach = [](const Volume& each) { return glm::length(each.HalfSize) + each.Radius + Touch; };
  float farthest = (reach(*this) + reach(other) + glm::length(travel)) * MoreThanRounding;
  if (glm::distance(Center, other.Center) > farthest) return std::nullopt;  // as most are
  if (Radius > 0) return MeetingOfBall(*this, other, travel);
  if (other.Radius > 0) return MeetingOfBall(other, *this, -travel);
  return MeetingOfBoxes(*this, other, travel);
}

}  // namespace Host
