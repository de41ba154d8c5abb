#pragma once
#include "host/animators/Animator.h"
#include "host/tasks/Task.h"
#include "reading-kit/voxlings/VoxlingAnimationSettings.h"
#include "reading-kit/voxlings/VoxlingShaderEffects.h"

namespace Ombrel::Reading::VoxlingService {

enum class VoxlingState { Default, Selected, Correct };

// A small creature that stands for one sound. It mouths it when it is touched or read, lights up when it is
// selected or right, and joins hands with its neighbours to make a word. `VoxlingFactory` makes it.
class Voxling : public Host::Component {
 public:
  static void Describe(Host::Description<Voxling>& d);

  Phonemes::PhonemeType Phoneme() const { return _phoneme; }
  void SetPhoneme(Phonemes::PhonemeType phoneme) { _phoneme = phoneme; }
  VoxlingColor Color() const { return _color; }
  void SetColor(VoxlingColor color);
  void SetScale(Host::Vector3 scale, Host::Duration duration);
  void SetState(VoxlingState state);

  // `Drag` and `Drop` hold until the next call. A newer call, or the creature's end, lets the task end
  // quietly; the caller's token puts the creature back to rest and cancels the task.
  Host::Task<> PlayAnimation(VoxlingAction action, Phonemes::PhonemeType phonemeOverride = Phonemes::PhonemeType::None,
                             Host::CancelToken token = {});

  // Its place in a row that reads aloud.
  void SetHandLinkingLeft() { LinkHandsAt(0); }
  void SetHandLinkingCenter() { LinkHandsAt(1); }
  void SetHandLinkingRight() { LinkHandsAt(2); }
  void ClearHandLinking();

 protected:
  Voxling() = default;
  void Init(const VoxlingData& data);

 private:
  void Fire(const std::string& trigger);
  void Say(Phonemes::PhonemeType phoneme);
  void LinkHandsAt(float position);

  Host::Ref<Host::SceneObject> _scaleRoot;
  Host::Ref<VoxlingShaderEffects> _voxlingShaderEffects;
  Host::Ref<Host::Animator> _animator;

  Phonemes::PhonemeType _phoneme = Phonemes::PhonemeType::None;
  VoxlingColor _color = VoxlingColor::Random;
  Host::CancelSource _animationCts;
  std::string _lastTrigger;
};

// A Voxling that knows which skin it is.
template <class TType>
class VoxlingOf : public Voxling {
 public:
  static void Describe(Host::Description<VoxlingOf>& d) { d.template Bases<Voxling>(); }

  void Init(const VoxlingDataOf<TType>& data) {
    _voxlingType = data.VoxlingType;
    Voxling::Init(data);
  }
  TType VoxlingType() const { return _voxlingType; }

 private:
  TType _voxlingType = TType::Random;
};

struct Voxling2d final : VoxlingOf<VoxlingType2d> {
  static void Describe(Host::Description<Voxling2d>& d) { d.Bases<VoxlingOf>(); }
};

struct Voxling3d final : VoxlingOf<VoxlingType3d> {
  static void Describe(Host::Description<Voxling3d>& d) { d.Bases<VoxlingOf>(); }
};

}  // namespace Ombrel::Reading::VoxlingService
