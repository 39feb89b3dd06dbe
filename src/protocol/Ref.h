#pragma once
#include <concepts>
#include <memory>

#include "base/Errors.h"

namespace msg {

// A record of any class, or none. The codec sees every record in this form.
struct AnyRef {
  std::shared_ptr<void> object;
};

// A record inside a message, or none: a std::shared_ptr that a record can be assigned to as it stands, and that
// throws where an absent record is read. Copies share the record.
template <class T>
class Ref : private AnyRef {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  template <std::same_as<T> U>
  Ref(U record) : AnyRef{std::make_shared<T>(std::move(record))} {}
  Ref(std::shared_ptr<T> record) : AnyRef{std::move(record)} {}

  T* get() const { return static_cast<T*>(object.get()); }
  T& operator*() const { return *Present(); }
  T* operator->() const { return Present(); }
  explicit operator bool() const { return object != nullptr; }
  operator std::shared_ptr<T>() const { return std::static_pointer_cast<T>(object); }
  friend bool operator==(const Ref& a, const Ref& b) { return a.object == b.object; }

 private:
  T* Present() const {
    if (!object) throw MissingArgument("This message does not carry the record that is read");
    return get();
  }
};
}
