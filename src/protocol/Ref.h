#pragma once
#include <atomic>
#include <concepts>
#include <cstddef>
#include <cstdint>
#include <utility>

#include "base/Errors.h"

struct MessageClass;

namespace msg {
class Memory;

// Shared ownership of a record of any class, or none. Every record stands behind a head that counts its owners.
// The records of a received message share memory, which stays while anybody holds one of them.
class AnyRef {
 public:
  AnyRef() = default;
  AnyRef(const AnyRef& other) : object(other.object) {
    if (object) HeadOf(object).owners.fetch_add(1, std::memory_order_relaxed);
  }
  AnyRef(AnyRef&& other) noexcept : object(std::exchange(other.object, nullptr)) {}
  AnyRef& operator=(AnyRef other) noexcept {
    std::swap(object, other.object);
    return *this;
  }
  ~AnyRef() {
    if (object) Release(HeadOf(object));
  }

  // A new record, in memory of its own or beside others.
  explicit AnyRef(const MessageClass& type);
  AnyRef(const MessageClass& type, Memory& memory);

  void* Object() const { return object; }
  const MessageClass* Class() const { return object ? HeadOf(object).type : nullptr; }
  explicit operator bool() const { return object != nullptr; }
  friend bool operator==(const AnyRef&, const AnyRef&) = default;

 private:
  struct Head {
    const MessageClass* type;
    Memory* memory;
    std::atomic<uint64_t> owners;
  };
  void* object = nullptr;

  static Head& HeadOf(void* object) { return static_cast<Head*>(object)[-1]; }
  static void Release(Head& head) {
    // A sole owner has nobody to race with.
    if (head.owners.load(std::memory_order_acquire) == 1 || head.owners.fetch_sub(1, std::memory_order_acq_rel) == 1)
      Destroy(head);
  }
  static void Destroy(Head& head);
};

// A record inside a message, or none. A record can be assigned as it stands; copies share it. Reading an absent one
// throws.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  template <std::same_as<T> U>
  Ref(U value) : record(T::Class) {
    *get() = std::move(value);
  }
  // None where the record is of another class.
  explicit Ref(AnyRef any) : record(any.Class() == &T::Class ? std::move(any) : AnyRef()) {}

  T* get() const { return static_cast<T*>(record.Object()); }
  T& operator*() const { return *Present(); }
  T* operator->() const { return Present(); }
  explicit operator bool() const { return bool(record); }
  friend bool operator==(const Ref&, const Ref&) = default;

 private:
  AnyRef record;

  T* Present() const {
    if (!record) throw MissingArgument("This message does not carry the record that is read");
    return get();
  }
};
}
