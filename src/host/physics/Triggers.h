#pragma once
#include <map>
#include <vector>

#include "host/physics/Collider.h"

namespace Host {

// Finds out who enters and leaves triggers, and tells them. It serves `Physics`.
class Triggers {
 public:
  // Follows every move since the last call. Each frame does, so that one without a fixed step cuts no corner.
  void Track();
  void Report();  // what was tracked, in the order of travel; then who stays

 private:
  using Message = void (ITriggerHandler::*)(Collider&);
  struct Party {
    Party(Collider& collider) : Who(collider), Waking(collider._wakings) {}
    bool IsStillThere() const { return Who && Who->IsRunning() && Who->_wakings == Waking; }

    Ref<Collider> Who;
    int Waking;
  };
  struct Contact {
    bool Holds() const { return A.IsStillThere() && B.IsStillThere(); }

    Party A, B;
    bool IsNew = true;
  };
  struct News {
    float When;  // as a part of the way
    Message What;
    Contact Between;
  };
  using Contacts = std::map<std::pair<int, int>, Contact>;  // by the colliders' ids, the lower first

  void Follow(Collider& a, Collider& b, Contacts& touching);
  static Vector3 Travel(const Collider& collider);
  static void Tell(const Contact& contact, Message message);

  Contacts _contacts;
  std::vector<News> _news;
};

}  // namespace Host
