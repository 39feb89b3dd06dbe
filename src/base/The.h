#pragma once
#include <functional>

// Runs `end` when this run of the client ends (or a test does), later registrations first.
void AtEndOfRun(std::function<void()> end);
void EndRun();

// The one T of this run, made at first use.
template <class T>
T& The() {
  static T* one = nullptr;
  if (!one) {
    // Known before its constructor has run, so what that calls may ask for it again.
    auto* memory = static_cast<T*>(::operator new(sizeof(T), std::align_val_t(alignof(T))));
    one = memory;
    try {
      new (memory) T;
    } catch (...) {
      one = nullptr;
      ::operator delete(memory, std::align_val_t(alignof(T)));
      throw;
    }
    AtEndOfRun([] {
      one->~T();
      ::operator delete(one, std::align_val_t(alignof(T)));
      one = nullptr;
    });
  }
  return *one;
}
