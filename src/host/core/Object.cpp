#include "host/core/Object.h"

#include <cstdint>
#include <vector>

#include "host/core/TypeName.h"

namespace Host {

static std::vector<const Object*>& Unowned() {
  static auto& objects = *new std::vector<const Object*>;  // outlives every other static
  return objects;
}

static int NextInstanceId() {
  static std::uint32_t last = 0;
  return static_cast<int>(++last);
}

void ThrowEmptyReference() { throw NullReferenceException("The reference is not set"); }
void ThrowDestroyedReference() { throw MissingReferenceException("The object has been destroyed"); }

Object::Cradle* Object::Cradle::_innermost = nullptr;

Object::Cradle::Cradle(std::size_t size)
    : Memory(::operator new(size)), _unclaimedSize(size), _outer(std::exchange(_innermost, this)) {}

Object::Cradle::~Cradle() {
  _innermost = _outer;
  ::operator delete(Memory);
}

bool Object::Cradle::Claim(const Object* object) {
  if (!_innermost) return false;
  auto offset = reinterpret_cast<std::uintptr_t>(object) - reinterpret_cast<std::uintptr_t>(_innermost->Memory);
  if (offset >= _innermost->_unclaimedSize) return false;
  _innermost->_unclaimedSize = 0;  // a member that is an object too has no owners of its own
  return true;
}

Object::Object() : _instanceId(NextInstanceId()), _canBeOwned(Cradle::Claim(this)) {}

Object::~Object() {
  if (_isBuried) std::erase(Unowned(), this);  // its constructor failed
  if (!_life) return;
  _life->Alive = nullptr;
  _life->LetGo();
}

void Object::RefuseOwner() const {
  throw InvalidOperationException("Only objects made with Host::Make can be shared, and this " +
                                  FullTypeName(typeid(*this)) + " was not");
}

void Object::Bury() const {
  if (!std::exchange(_isBuried, true)) Unowned().push_back(this);
}

void Object::DeleteUnowned() {
  while (!Unowned().empty()) {
    for (auto object : std::exchange(Unowned(), {})) {
      object->_isBuried = false;
      if (!object->_owners) delete object;
    }
  }
}

Object::Life* Object::Watch() const {
  if (!_life) _life = new Life{this, 1};
  return _life;
}

}  // namespace Host
