#pragma once
#include "host/tasks/Task.h"
#include "presentation/sequences/AnimationListener.h"
#include "presentation/sequences/IAnimationSequence.h"

namespace Ombrel::AnimationSequencing {

// Stands in where there is nothing to show. It begins, links and lets the next screen load as soon as it
// is asked, and is complete and gone 100 ms after its making, whatever it is told.
class BlankAnimationSequence final : public Host::Object, public virtual Interfaces::IAnimationSequence {
 public:
  static void Describe(Host::Description<BlankAnimationSequence>& d) { d.Bases<IAnimationSequence>(); }
  BlankAnimationSequence() { DelayedDestroy().Forget(); }

  std::string Name() const override { return "BlankAnimationSequence"; }
  bool PlayOnAwake() const override { return true; }
  Host::Ref<Host::SceneObject> SceneObject() const override { return nullptr; }

  IAnimationSequence& AddAnimationBeginCallback(Interfaces::AnimationCallback callback) override {
    return CallNow(callback);
  }
  IAnimationSequence& AddAnimationLinkCallback(Interfaces::AnimationCallback callback) override {
    return CallNow(callback);
  }
  IAnimationSequence& AddLoadNextScreenCallback(Interfaces::AnimationCallback callback) override {
    return CallNow(callback);
  }
  IAnimationSequence& AddAnimationCompleteCallback(Interfaces::AnimationCallback callback) override;
  IAnimationSequence& AddOnDestroyedCallback(Interfaces::AnimationCallback callback) override;

  void Play() override {}
  void Pause() override {}
  void Unpause() override {}
  void GlobalPause() override {}
  void GlobalUnpause() override {}
  void Stop(bool forceCallbacks) override {}

  void Dispose() override;

 private:
  static constexpr std::chrono::milliseconds DeleteDelay{100};

  IAnimationSequence& CallNow(const Interfaces::AnimationCallback& callback);
  Host::Task<> DelayedDestroy();

  Utilities::AnimationListener _onDestroyedListener, _onCompleteListener;
};

}  // namespace Ombrel::AnimationSequencing
