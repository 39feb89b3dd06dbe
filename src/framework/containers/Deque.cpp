#include "framework/containers/Deque.h"

int ArrayTools::EnsureCapacity(int current, int minimum) {
  const int grown = current < 1 ? 4 : current < 257 ? current * 2 : current + 256;
  return std::max(grown, minimum);
}
