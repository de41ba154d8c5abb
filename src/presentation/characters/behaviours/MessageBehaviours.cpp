/*
 * Calls methods by name on scene objects when an animator behaviour acts. A single message goes to
 * the animator's own object and, if asked, up through its parents, while a list of calls resolves
 * each target from that object by path. Calls that reach nobody end up in the log and stop
 * nothing.
 */
#include "presentation/characters/behaviours/MessageBehaviours.h"

#include "host/core/Log.h"

namespace Ombrel::KeldraAnimationBehaviours {

using namespace Host;

void SendMessageBehaviour::Describe(Description<SendMessageBehaviour>& d) {
  d.Bases<BaseBehaviour>()
      .Field("m_methodName", &SendMessageBehaviour::MethodName)
      .Field("m_upwards", &SendMessageBehaviour::Upwards)
      .Field("m_options", &SendMessageBehaviour::_options);
}

void SendMessageBehaviour::Act(Animator& animator, int) {
  bool isReceived = false;
  // Without `Upwards` the loop ends after the owner. With it, the climb goes on to the top even
  // after a receiver is found, because `|=` still evaluates each Send.
  for (Ref<SceneObject> object = animator.Owner(); object; object = Upwards ? object->Parent() : nullptr)
    isReceived |= object->Send(MethodName, Argument());
  if (!isReceived && _options == SendMessageOptions::RequireReceiver)
    Log::Error("The message \"{0}\" of \"{1}\" has no receiver", MethodName, animator.Owner().Name());
}

void SendMessageFloatBehaviour::Describe(Description<SendMessageFloatBehaviour>& d) {
  d.Bases<SendMessageBehaviour>().Field("m_value", &SendMessageFloatBehaviour::Value);
}

void EngineEventBehaviour::Call::Describe(Description<Call>& d) {
  d.Field("target", &Call::Target).Field("method", &Call::Method).Required().Field("argument", &Call::Argument);
}

void EngineEventBehaviour::Describe(Description<EngineEventBehaviour>& d) {
  d.Bases<BaseBehaviour>().Field("m_event", &EngineEventBehaviour::_event);
}

void EngineEventBehaviour::Act(Animator& animator, int) {
  // A failed call is only logged, so the later ones in the list are still made.
  for (auto& call : _event) {
    auto target = animator.Owner().Find(call.Target);
    if (!target || !target->Send(call.Method, call.Argument))
      Log::Warning("\"{0}\" finds no method \"{1}\" at \"{2}\"", animator.Owner().Name(), call.Method, call.Target);
  }
}

}  // namespace Ombrel::KeldraAnimationBehaviours
