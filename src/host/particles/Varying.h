#pragma once
#include <algorithm>
#include <vector>

#include "host/types/Description.h"

namespace Host {

// A number or colour that may change over an effect's length, and may differ by chance between two bounds.
// Written as one value, as {"between": [a, b]}, as {"course": [first, ..., last]}, or with a "course" and
// an "otherCourse" between which chance decides.
template <class V>
struct Varying {
  Varying() = default;
  Varying(V value) : Course{value} {}
  static Varying Between(V a, V b) { return Along({a}, {b}); }
  static Varying Along(std::vector<V> course, std::vector<V> otherCourse = {}) {
    Varying varying;
    varying.Course = std::move(course);
    varying.OtherCourse = std::move(otherCourse);
    return varying;
  }

  std::vector<V> Course, OtherCourse;  // at even steps from the beginning to the end

  V At(float time, float chance = 0) const {  // both from 0 to 1
    return OtherCourse.empty() ? On(Course, time) : Lerp(On(Course, time), On(OtherCourse, time), chance);
  }

 private:
  static V On(const std::vector<V>& course, float time) {
    if (course.empty()) return {};
    float place = std::clamp(time, 0.f, 1.f) * (course.size() - 1);
    auto step = static_cast<std::size_t>(place);
    return Lerp(course[step], course[std::min(step + 1, course.size() - 1)], place - step);
  }
};

template <class V>
struct Value<Varying<V>> {
  static void Read(Varying<V>& value, const Json& json, JsonReader& reader) {
    if (!json.is_object()) {
      value = V{};
      return reader.Read(value.Course[0], json);
    }
    Written written;
    reader.Read(written, json);
    if (written.Bounds.size() != 2 && written.Course.empty()) reader.FailKind("two bounds or a course", json);
    value = written.Course.empty() ? Varying<V>::Between(written.Bounds[0], written.Bounds[1])
                                   : Varying<V>::Along(written.Course, written.OtherCourse);
  }

  struct Written {
    static void Describe(Description<Written>& d) {
      d.Field("between", &Written::Bounds)
          .Field("course", &Written::Course)
          .Field("otherCourse", &Written::OtherCourse);
    }
    std::vector<V> Bounds, Course, OtherCourse;
  };
};

}  // namespace Host
