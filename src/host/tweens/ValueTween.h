#pragma once
#include <functional>
#include <memory>

#include "host/tweens/RunningTween.h"

namespace Host {

// A tween that writes some value for each part of its way.
class ValueTween final : public RunningTween {
 public:
  using Writer = std::function<void(float part)>;      // eased, so it may lie beyond 0 and 1
  using Starter = std::function<Writer(TweenManner)>;  // called when the tween begins, to read the start value

  ValueTween(Ref<const Object> target, Duration length, Starter start);

  void Anticipate() override;

 private:
  Duration RoundLength() const override { return _length; }
  bool Show(Duration time) override;
  void TakeBack() override;
  void LetGo() override;
  bool Write(float part);

  Duration _length;
  Starter _start;
  std::shared_ptr<const Writer> _write;  // shared with a call in which the tween may be killed
  bool _hasAnticipated = false;
};

}  // namespace Host
