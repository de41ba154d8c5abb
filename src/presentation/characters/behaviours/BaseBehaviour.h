#pragma once
#include <vector>

#include "host/animators/Animator.h"
#include "host/animators/StateBehaviour.h"

namespace Ombrel::KeldraAnimationBehaviours {

// Base of the small behaviours that content puts on an animator's states and groups for variety without code. It
// decides when one acts: at the moments that "m_states" lists. What it counts lasts from visit to visit.
class BaseBehaviour : public Host::StateBehaviour {
 public:
  enum class State {
    OnStateMachineEnter,  // its group is entered
    OnStateMachineExit,
    OnStateEnter,
    OnStateUpdate,
    OnStateExit,
    OnStateLoop,        // a round is over
    OnStateIterations,  // a random number of rounds is over
    OnStatePosition,    // a round passes one of the trigger positions
    OnStateEnd,         // the first round is over
    OnStateMove,        // this and the next: each frame, when the pose is written
    OnStateIK,
  };

  // Counts rounds down from a number that is drawn anew each time.
  class StateIterations {
   public:
    static void Describe(Host::Description<StateIterations>& d);
    int Iteration() const { return _iteration; }
    void SetIteration(int iteration);  // which counts as a round
    bool Triggered();

    int Min = 1, Max = 2;
    bool RandomStart = false;

   private:
    void Initialize();
    int _iteration = 0, _iterationsRequired = 0;
    bool _initialized = false;
  };

  // Places within a round. Each fires once a round, and at most one in a frame.
  struct StateTriggerPosition {
    enum class StateMode { Percent, Time };  // from 0 to 1, or in seconds

    class StateValue {
     public:
      static void Describe(Host::Description<StateValue>& d);
      void Initialize() { _triggered = false; }
      bool Triggered(float position) { return Value <= position && !std::exchange(_triggered, true); }

      float Value = 0.5f;

     private:
      bool _triggered = false;
    };

    static void Describe(Host::Description<StateTriggerPosition>& d);
    void Initialize();
    float PositionIn(const Host::StateInfo& stateInfo) const;
    bool Triggered(const Host::StateInfo& stateInfo, bool newIteration);

    std::vector<StateValue> Values;
    StateMode Mode = StateMode::Percent;
  };

  static void Describe(Host::Description<BaseBehaviour>& d);

  // The first of that class whose last entry was into the state or group with this path hash.
  template <class T>
  static Host::Shared<T> FindBehaviourOnState(Host::Animator& animator, int hash) {
    for (auto& each : animator.Behaviours<T>())
      if (each->_hash == hash) return each;
    return nullptr;
  }

  bool HasState(State state) const;

  void OnGroupEnter(Host::Animator& animator, int pathHash) final;
  void OnGroupExit(Host::Animator& animator, int pathHash) final;
  void OnEnter(Host::Animator& animator, const Host::StateInfo& stateInfo) final;
  void OnUpdate(Host::Animator& animator, const Host::StateInfo& stateInfo) final;
  void OnPosed(Host::Animator& animator, const Host::StateInfo& stateInfo) final;
  void OnExit(Host::Animator& animator, const Host::StateInfo& stateInfo) final;

  std::vector<State> States{State::OnStateEnter};
  StateIterations Iterations;
  StateTriggerPosition TriggerPosition;

 protected:
  // One that does the same for states and groups overrides `Act`; the hash is that of their path.
  virtual void Act(Host::Animator& animator, int hash) {}
  virtual void StateMachineAction(Host::Animator& animator, int stateMachinePathHash, State state);
  virtual void StateAction(Host::Animator& animator, const Host::StateInfo& stateInfo, State state);
  virtual void OnStateLoop(Host::Animator& animator, const Host::StateInfo& stateInfo, int iteration);
  virtual bool IsAtTriggerPosition(const Host::StateInfo& stateInfo, bool newIteration);

 private:
  void ActIfSelected(Host::Animator& animator, const Host::StateInfo& stateInfo, State state);

  int _hash = 0;
};

}  // namespace Ombrel::KeldraAnimationBehaviours
