#pragma once
#include "base/Errors.h"
#include "base/Object.h"
#include "base/TypeName.h"

// Holds an object weakly: reads as none once the object is destroyed, and throws `Gone` when it is used all the same.
template <class T>
class Handle {
 public:
  Handle() = default;
  Handle(std::nullptr_t) {}
  Handle(T* object) : Handle(object ? Handle(*object) : Handle()) {}
  Handle(T& object) : Handle(object, object) {}
  template <class U>
    requires std::convertible_to<U*, T*>
  Handle(const Handle<U>& other) : slot(other.slot), serial(other.serial), pointer(other.pointer) {}

  T* Get() const { return slot && slot->serial == serial ? pointer : nullptr; }
  T& operator*() const { return Checked(); }
  T* operator->() const { return &Checked(); }
  explicit operator bool() const { return Get(); }
  operator T*() const { return Get(); }
  uint64_t Serial() const { return serial; }

  // By serial, so two handles to objects that are gone still differ.
  template <class U>
  bool operator==(const Handle<U>& other) const {
    return serial == other.serial;
  }
  template <class U>
  bool operator==(U* object) const {
    return Get() == object;
  }
  bool operator==(std::nullptr_t) const { return !Get(); }

 private:
  template <class U>
  friend class Handle;

  // Seen as an Object, since classes have operations of their own called Place.
  Handle(T& object, const Object& seen) : slot(seen.Place()), serial(seen.Serial()), pointer(&object) {}

  T& Checked() const {
    if (T* object = Get()) return *object;
    ThrowGone(TypeName<T>());
  }
  [[noreturn]] static void ThrowGone(const std::string& name) { throw Gone(name + " is gone"); }

  Object::Slot* slot = nullptr;
  uint64_t serial = 0;
  T* pointer = nullptr;
};

template <class T>
struct std::hash<Handle<T>> {
  size_t operator()(const Handle<T>& handle) const { return std::hash<uint64_t>()(handle.Serial()); }
};
