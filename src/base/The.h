#pragma once
#include <atomic>
#include <functional>
#include <mutex>
#include <new>

// Runs `end` when this run of the client ends (or a test does), later registrations first.
void AtEndOfRun(std::function<void()> end);
void EndRun();

namespace detail {
std::recursive_mutex& TheLock();

template <class T>
struct TheOne {
  static inline std::atomic<T*> made = nullptr;
  static inline T* making = nullptr;
};
}

// None before the first use of The<T>(), and while that still constructs it.
template <class T>
T* IfMade() {
  return detail::TheOne<T>::made.load(std::memory_order_acquire);
}

// The one T of this run, made at first use by whichever thread that is.
template <class T>
T& The() {
  using One = detail::TheOne<T>;
  if (T* made = IfMade<T>()) return *made;
  std::lock_guard guard(detail::TheLock());
  if (T* made = IfMade<T>()) return *made;
  if (One::making) return *One::making;  // asked for by what its own constructor calls
  constexpr auto alignment = std::align_val_t(alignof(T));
  One::making = static_cast<T*>(::operator new(sizeof(T), alignment));
  try {
    new (One::making) T;
  } catch (...) {
    ::operator delete(std::exchange(One::making, nullptr), alignment);
    throw;
  }
  One::made = std::exchange(One::making, nullptr);
  AtEndOfRun([] {
    T* one = One::made;
    one->~T();
    One::made = nullptr;
    ::operator delete(one, alignment);
  });
  return *One::made;
}
