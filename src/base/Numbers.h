#pragma once
#include <cmath>
#include <functional>
#include <limits>
#include <vector>

// Cuts toward zero; what does not fit becomes the nearest number that does, and NaN 0.
template <class T = int>
T ToInt(double value) {
  using Limits = std::numeric_limits<T>;
  if (std::isnan(value)) return 0;
  if (value <= static_cast<double>(Limits::min())) return Limits::min();
  if (value >= static_cast<double>(Limits::max())) return Limits::max();
  return static_cast<T>(value);
}

inline float Round(float value) { return std::nearbyint(value); }  // halves go to the even neighbour
inline double Round(double value) { return std::nearbyint(value); }

inline float Ratio(double part, double whole) { return whole > 0 ? static_cast<float>(part / whole) : 0; }

namespace numbers {
void SortIndices(std::vector<uint32_t>& indices, const std::function<bool(uint32_t, uint32_t)>& before);

// A comparison answers "a before b" as a truth, or as a number below, at or above 0.
template <class Compare, class T>
bool Before(Compare& compare, const T& a, const T& b) {
  if constexpr (!std::is_invocable_v<Compare&, const T&, const T&>) {
    return std::invoke(compare, a) < std::invoke(compare, b);
  } else if constexpr (std::is_same_v<std::invoke_result_t<Compare&, const T&, const T&>, bool>) {
    return std::invoke(compare, a, b);
  } else {
    return std::invoke(compare, a, b) < 0;
  }
}
}

// Sorts by a key (`&Hero::level`) or by a comparison of two. Equal ones keep their order, and a comparison that
// contradicts itself, as some rules of the game do, gives some order and never harms.
template <class T, class Compare>
void SortBy(std::vector<T>& list, Compare compare) {
  std::vector<uint32_t> order(list.size());
  std::iota(order.begin(), order.end(), 0);
  numbers::SortIndices(order, [&](uint32_t a, uint32_t b) { return numbers::Before(compare, list[a], list[b]); });
  std::vector<T> sorted;
  sorted.reserve(list.size());
  for (auto index : order) sorted.push_back(std::move(list[index]));
  list.swap(sorted);
}
