#pragma once
#include <ranges>

#include "base/Random.h"

// One of a list, each as likely as the others. The list must have some.
template <class List>
auto& AnyOf(List&& list) {
  return list[static_cast<size_t>(Random::Int(0, static_cast<int>(std::ranges::size(list))))];
}
