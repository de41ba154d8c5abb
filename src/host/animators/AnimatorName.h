#pragma once
#include <string>
#include <string_view>

namespace Host {

// The 32-bit number that stands for the name of a parameter or a state.
constexpr int HashOf(std::string_view name) {
  unsigned hash = 2166136261u;  // FNV-1a
  for (unsigned char each : name) hash = (hash ^ each) * 16777619u;
  return static_cast<int>(hash);
}

// How a call names a parameter or a state: by its text, or by the hash of that. Only for passing.
class AnimatorName {
 public:
  AnimatorName(std::string_view text) : _hash(HashOf(text)), _text(text) {}
  AnimatorName(const std::string& text) : AnimatorName(std::string_view(text)) {}
  AnimatorName(const char* text) : AnimatorName(std::string_view(text)) {}
  AnimatorName(int hash) : _hash(hash) {}

  int Hash() const { return _hash; }
  std::string Text() const { return _hash == HashOf(_text) ? std::string(_text) : std::to_string(_hash); }

 private:
  int _hash;
  std::string_view _text;
};

}  // namespace Host
