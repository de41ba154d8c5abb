#pragma once
#include <string>

#include "host/animators/Animator.h"
#include "host/animators/StateBehaviour.h"

// What the charts of figures put on their states.
namespace Ombrel::Reading::Pieces {

// Lets a copy of the template "Speech" mouth the sound whose blend value stands in a parameter of the chart;
// without a parameter, a whole word.
class Speak final : public Host::StateBehaviour {
 public:
  static void Describe(Host::Description<Speak>& d);
  void OnEnter(Host::Animator& animator, const Host::StateInfo& state) override;

 private:
  std::string _mouth, _sound;
};

// Begins its loop at a place of its own, so that a row of figures does not breathe and blink as one.
// It cuts a fade short, so it suits a layer that has one state.
class OutOfStep final : public Host::StateBehaviour {
 public:
  static void Describe(Host::Description<OutOfStep>& d) { d.Bases<StateBehaviour>(); }
  void OnEnter(Host::Animator& animator, const Host::StateInfo& state) override;
};

}  // namespace Ombrel::Reading::Pieces
