#pragma once
#include <concepts>
#include <cstddef>
#include <new>
#include <type_traits>
#include <utility>

#include "host/core/Errors.h"

namespace Host {

template <class T>
class Shared;
template <class T, class... A>
Shared<T> Make(A&&... arguments);

// Base of everything that has an identity: what others hold, listen to or wait for. It lives until
// the end of the frame in which its last owner let go, so nobody is deleted inside its own methods.
class Object {
 public:
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;
  virtual ~Object();

  virtual void Dispose() {}  // called once by the container that made the object
  bool IsDestroyed() const { return _isDestroyed; }
  int InstanceId() const { return _instanceId; }

  static void DeleteUnowned();  // the host, at the end of a frame

 protected:
  Object();
  void MarkDestroyed() { _isDestroyed = true; }       // Refs test false
  void MarkGone() { _isDestroyed = _isGone = true; }  // and may not be used any more

 private:
  template <class T>
  friend class Shared;
  template <class T>
  friend class Ref;
  template <class T, class... A>
  friend Shared<T> Make(A&&... arguments);

  // What Refs share, and what stays of the object as long as one of them does.
  struct Life {
    const Object* Alive;
    int Refs;
    void LetGo() {
      if (!--Refs) delete this;
    }
  };

  // The memory of an object that Make is constructing. Only such objects can have owners.
  class Cradle {
   public:
    explicit Cradle(std::size_t size);
    ~Cradle();
    static bool Claim(const Object* object);
    void* Memory;  // given back unless Make takes it

   private:
    std::size_t _unclaimedSize;
    Cradle* _outer;
    static Cradle* _innermost;
  };

  void Own() const {
    if (!_canBeOwned) RefuseOwner();
    ++_owners;
  }
  void LetGo() const {
    if (!--_owners) Bury();
  }
  [[noreturn]] void RefuseOwner() const;
  void Bury() const;
  Life* Watch() const;

  mutable Life* _life = nullptr;
  mutable int _owners = 0;
  const int _instanceId;
  mutable bool _isBuried = false;
  bool _isDestroyed = false, _isGone = false;
  const bool _canBeOwned;
};

// The object behind a pointer to one of its classes or interfaces.
template <class T>
const Object* ObjectOf(T* target) {
  if constexpr (std::is_base_of_v<Object, T>)
    return target;
  else
    return dynamic_cast<const Object*>(target);
}

// A Shared, Ref or Injected whose target is a T. They all convert to Shared<T> and Ref<T>.
template <class H, class T>
concept HolderOf = std::is_convertible_v<typename H::Target*, T*>;

[[noreturn]] void ThrowEmptyReference();
[[noreturn]] void ThrowDestroyedReference();

// Owns an object together with others. Using an empty one is an error, never a crash.
template <class T>
class Shared {
 public:
  using Target = T;

  Shared() = default;
  Shared(std::nullptr_t) {}
  Shared(T* target) : _target(target), _object(ObjectOf(target)) {
    if (_object)
      _object->Own();
    else if (target)
      throw InvalidOperationException("Only a Host::Object can be shared");
  }
  template <HolderOf<T> H>
  Shared(const H& other) : Shared(other.Get()) {}
  Shared(const Shared& other) : _target(other._target), _object(other._object) {
    if (_object) _object->Own();
  }
  Shared(Shared&& other) noexcept { Swap(other); }
  ~Shared() {
    if (_object) _object->LetGo();
  }
  Shared& operator=(Shared other) noexcept {
    Swap(other);
    return *this;
  }

  explicit operator bool() const { return _target; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!_target) ThrowEmptyReference();
    return *_target;
  }
  T* Get() const { return _target; }
  template <class U>
  Shared<U> As() const {
    return dynamic_cast<U*>(_target);
  }  // empty if it is no U

  template <class U>
  bool operator==(const Shared<U>& other) const {
    return _object == other._object;
  }
  bool operator==(const T* other) const { return _target == other; }

 private:
  template <class U>
  friend class Shared;
  void Swap(Shared& other) {
    std::swap(_target, other._target);
    std::swap(_object, other._object);
  }
  T* _target = nullptr;
  const Object* _object = nullptr;
};

template <class T>
void MakeKnown();  // in "host/types/Description.h"

template <class T, class... A>
Shared<T> Make(A&&... arguments) {
  static_assert(std::is_base_of_v<Object, T> && alignof(T) <= __STDCPP_DEFAULT_NEW_ALIGNMENT__);
  if constexpr (requires { &T::Describe; }) MakeKnown<T>();
  Object::Cradle cradle(sizeof(T));
  T* made = ::new (cradle.Memory) T(std::forward<A>(arguments)...);
  cradle.Memory = nullptr;
  return made;
}

// Knows an object without owning it: false as soon as that is destroyed, an error to use once it is gone.
template <class T>
class Ref {
 public:
  using Target = T;

  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* target) : _target(target) {
    if (auto object = ObjectOf(target))
      ++(_life = object->Watch())->Refs;
    else if (target)
      throw InvalidOperationException("Only a Host::Object can be referred to");
  }
  Ref(T& target) : Ref(&target) {}
  template <HolderOf<T> H>
  Ref(const H& other) : Ref(other.Get()) {}
  template <class U>
    requires std::is_convertible_v<U*, T*>
  Ref(const Ref<U>& other) : _target(other.Get()), _life(other._life) {
    if (_life) ++_life->Refs;
  }
  Ref(const Ref& other) : _target(other._target), _life(other._life) {
    if (_life) ++_life->Refs;
  }
  Ref(Ref&& other) noexcept { Swap(other); }
  ~Ref() {
    if (_life) _life->LetGo();
  }
  Ref& operator=(Ref other) noexcept {
    Swap(other);
    return *this;
  }

  explicit operator bool() const { return _life && _life->Alive && !_life->Alive->_isDestroyed; }
  bool IsThere() const { return _life && _life->Alive && !_life->Alive->_isGone; }  // destroyed or not, it can be used
  bool IsSet() const { return _life; }  // it has been given a target, whatever became of that

  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!IsThere()) _life ? ThrowDestroyedReference() : ThrowEmptyReference();
    return *_target;
  }
  T* Get() const { return IsThere() ? _target : nullptr; }
  template <class U>
  Ref<U> As() const {
    return dynamic_cast<U*>(Get());
  }  // empty if it is no U

  // Equal when they have the same target. One that tests false equals nullptr.
  template <class U>
  bool operator==(const Ref<U>& other) const {
    return _life == other._life;
  }
  bool operator==(const T* other) const { return other ? Get() == other : !*this; }

 private:
  template <class U>
  friend class Ref;
  void Swap(Ref& other) {
    std::swap(_target, other._target);
    std::swap(_life, other._life);
  }
  T* _target = nullptr;
  Object::Life* _life = nullptr;
};

}  // namespace Host
