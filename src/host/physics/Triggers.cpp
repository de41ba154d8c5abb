#include "host/physics/Triggers.h"

#include <algorithm>

#include "host/physics/Physics.h"
#include "host/scene/Delivery.h"

namespace Host {

// Each two colliders once of which one is a trigger and one has a body, unless they have the same.
static std::vector<std::pair<Collider*, Collider*>> WatchedPairs() {
  auto& physics = The<Physics>();
  std::vector<std::pair<Collider*, Collider*>> pairs;
  std::vector<Collider*> done;
  physics.Bodies.Walk([&](Body& body) {
    auto own = body.Colliders();
    done.insert(done.end(), own.begin(), own.end());
    for (auto a : own)
      physics.Colliders.Walk([&](Collider& b) {
        if ((a->IsTrigger || b.IsTrigger) && physics.Collide(a->Owner().Layer(), b.Owner().Layer()) &&
            std::find(done.begin(), done.end(), &b) == done.end())
          pairs.emplace_back(a, &b);
      });
  });
  return pairs;
}

void Triggers::Track() {
  std::erase_if(_contacts, [](auto& each) { return !each.second.Holds(); });
  auto known = _news.size();
  Contacts touching;
  for (auto [a, b] : WatchedPairs()) Follow(*a, *b, touching);
  _contacts = std::move(touching);
  std::stable_sort(_news.begin() + known, _news.end(), [](auto& a, auto& b) { return a.When < b.When; });

  auto& physics = The<Physics>();
  bool isWatched = physics.Bodies.Count() > 0;
  physics.Colliders.Walk(
      [&](Collider& each) { each._lastCenter = isWatched ? std::optional(each.Shape().Center) : std::nullopt; });
}

void Triggers::Follow(Collider& a, Collider& b, Contacts& touching) {
  std::pair<int, int> key = std::minmax({a.InstanceId(), b.InstanceId()});
  auto before = _contacts.find(key);
  bool didTouch = before != _contacts.end();
  Vector3 travel = a._lastCenter && b._lastCenter ? Travel(a) - Travel(b) : Vector3(0);
  auto meeting = a.Shape().Meeting(b.Shape(), travel);
  if (!meeting && !didTouch) return;

  Contact contact = didTouch ? before->second : Contact{a, b};
  if (!didTouch) _news.push_back({meeting->From, &ITriggerHandler::OnTriggerEnter, contact});
  if (meeting && meeting->To == 1)
    touching.emplace(key, contact);
  else
    _news.push_back({meeting ? meeting->To : 0, &ITriggerHandler::OnTriggerExit, contact});
}

Vector3 Triggers::Travel(const Collider& collider) { return collider.Shape().Center - *collider._lastCenter; }

void Triggers::Report() {
  for (auto& news : std::exchange(_news, {})) Tell(news.Between, news.What);
  for (auto& [key, contact] : _contacts)
    if (!std::exchange(contact.IsNew, false)) Tell(contact, &ITriggerHandler::OnTriggerStay);
}

void Triggers::Tell(const Contact& contact, Message message) {
  if (!contact.Holds()) return;
  auto tell = [message](Ref<Collider> own, Ref<Collider> other) {
    if (!own || !other) return;
    Ref<SceneObject> object = own->Owner();
    auto body = object->GetAbove<Body>();
    Deliver(object, message, *other);
    if (body && other && object != &body->Owner()) Deliver(body->Owner(), message, *other);
  };
  tell(contact.B.Who, contact.A.Who);
  tell(contact.A.Who, contact.B.Who);
}

}  // namespace Host
