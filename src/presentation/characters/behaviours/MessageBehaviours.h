#pragma once
#include <string>
#include <vector>

#include "presentation/characters/behaviours/BaseBehaviour.h"

// The behaviours that call described methods by name.
namespace Ombrel::KeldraAnimationBehaviours {

// Calls a method on the components of the animator's object, and with `Upwards` on those of all above it.
class SendMessageBehaviour : public BaseBehaviour {
 public:
  enum class SendMessageOptions { RequireReceiver, DontRequireReceiver };
  static void Describe(Host::Description<SendMessageBehaviour>& d);

  std::string MethodName;
  bool Upwards = false;

 private:
  void Act(Host::Animator& animator, int hash) final;
  virtual Host::Json Argument() const { return nullptr; }

  SendMessageOptions _options = SendMessageOptions::RequireReceiver;
};

// The same with a number.
class SendMessageFloatBehaviour final : public SendMessageBehaviour {
 public:
  static void Describe(Host::Description<SendMessageFloatBehaviour>& d);

  float Value = 0;

 private:
  Host::Json Argument() const override { return Value; }
};

// Makes the calls that "m_event" lists, written as responses are. Many animators share a chart, so a target's path is
// followed from the animator's object each time.
class EngineEventBehaviour final : public BaseBehaviour {
 public:
  static void Describe(Host::Description<EngineEventBehaviour>& d);

 private:
  struct Call {
    static void Describe(Host::Description<Call>& d);
    std::string Target, Method;
    Host::Json Argument;
  };
  void Act(Host::Animator& animator, int hash) override;

  std::vector<Call> _event;
};

}  // namespace Ombrel::KeldraAnimationBehaviours
