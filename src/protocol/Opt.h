#pragma once
#include <concepts>
#include <type_traits>
#include <utility>

#include <fmt/format.h>

// A field that knows whether it was set. Unset it reads as empty: 0, false, "".
template <class T>
class Opt {
 public:
  constexpr Opt() = default;
  template <std::convertible_to<T> U>
    requires(!std::same_as<std::remove_cvref_t<U>, Opt>)
  constexpr Opt(U&& value) : value(std::forward<U>(value)), set(true) {}

  constexpr bool has() const { return set; }
  constexpr void reset() { *this = {}; }

  constexpr const T& operator*() const { return value; }
  constexpr const T* operator->() const { return &value; }
  constexpr operator const T&() const { return value; }

  // For changing the value in place; it is set from then on.
  constexpr T& edit() {
    set = true;
    return value;
  }

  template <std::convertible_to<T> U>
  friend constexpr bool operator==(const Opt& a, const U& b) {
    return a.value == b;
  }
  friend constexpr bool operator==(const Opt& a, const Opt& b) { return a.value == b.value; }  // unset is 0

 private:
  T value{};
  bool set = false;
};

template <class T>
struct fmt::formatter<Opt<T>> : fmt::formatter<T> {
  auto format(const Opt<T>& field, auto& context) const { return fmt::formatter<T>::format(*field, context); }
};
