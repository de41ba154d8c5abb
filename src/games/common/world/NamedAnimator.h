#pragma once
#include <functional>
#include <map>
#include <string>

#include "host/animators/Animator.h"

namespace Ombrel::Games::Common {

// For a routine to yield: the layer's state has the tag, or the animator has gone.
inline std::function<bool()> UntilTag(Host::Ref<Host::Animator> animator, std::string tag, int layer = 0) {
  return [=] { return !animator || animator->State(layer).HasTag(tag); };
}

// An animator whose parameters, tags and layers code calls by an enumeration, and content by what its view data says.
// A member that the table lacks has the empty name.
//
//   _animator = {animator, {{OpenTrigger, data.OpenTrigger}, {AttachTag, data.AttachTag}}};
//   _animator.SetTrigger(OpenTrigger);
//   co_yield _animator.UntilTag(AttachTag);
template <class TName>
class NamedAnimator {
 public:
  using Names = std::map<TName, std::string>;

  NamedAnimator() = default;
  NamedAnimator(Host::Ref<Host::Animator> animator, Names names)
      : _animator(std::move(animator)), _names(std::move(names)) {}

  const Host::Ref<Host::Animator>& Animator() const { return _animator; }
  std::string TextOf(TName name) const {
    auto found = _names.find(name);
    return found == _names.end() ? "" : found->second;
  }

  void SetTrigger(TName name) const { _animator->SetTrigger(TextOf(name)); }
  void ResetTrigger(TName name) const { _animator->ResetTrigger(TextOf(name)); }
  void SetBool(TName name, bool isOn) const { _animator->SetBool(TextOf(name), isOn); }
  void SetInt(TName name, int value) const { _animator->SetInt(TextOf(name), value); }
  void SetFloat(TName name, float value) const { _animator->SetFloat(TextOf(name), value); }

  int Layer(TName name) const { return _animator->LayerNamed(TextOf(name)); }
  bool IsCurrentTag(std::string_view tag, int layer = 0) const { return _animator->State(layer).HasTag(tag); }
  bool IsCurrentTag(TName tag, int layer = 0) const { return IsCurrentTag(TextOf(tag), layer); }
  std::function<bool()> UntilTag(TName tag, int layer = 0) const {
    return Common::UntilTag(_animator, TextOf(tag), layer);
  }
  std::function<bool()> UntilTag(TName tag, TName layer) const { return UntilTag(tag, Layer(layer)); }

 private:
  Host::Ref<Host::Animator> _animator;
  Names _names;
};

}  // namespace Ombrel::Games::Common
