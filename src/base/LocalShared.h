/*
 * Copies share one heap block that carries the value and an unguarded count, and the last of them
 * to go deletes it.
 */
#pragma once
#include <utility>

// A `std::shared_ptr` for one thread only, so that holding it costs a plain count.
template <class T>
class LocalShared {
 public:
  LocalShared() = default;
  explicit LocalShared(T value) : held(new Held{std::move(value)}) {}
  LocalShared(const LocalShared& other) : held(other.held) {
    if (held) ++held->count;
  }
  LocalShared(LocalShared&& other) noexcept : held(std::exchange(other.held, nullptr)) {}
  // Taking `other` by value copies or moves first; after the swap it leaves with the old block, so
  // self-assignment ends with the count unchanged.
  LocalShared& operator=(LocalShared other) noexcept {
    std::swap(held, other.held);
    return *this;
  }
  ~LocalShared() {
    if (held && --held->count == 0) delete held;
  }

  T& operator*() const { return held->value; }
  T* operator->() const { return &held->value; }
  explicit operator bool() const { return held; }
  int Count() const { return held ? held->count : 0; }

 private:
  struct Held {
    T value;
    int count = 1;
  };
  Held* held = nullptr;
};
