/*
 * Enlarges a full heap, roughly doubling it, and throws when it would reach 65535 entries.
 */
#include "scene/navigation/BinaryHeapM.h"

void BinaryHeapM::Grow() {
  // Lengths are one root plus whole groups of four: 10 items ask for 20 and get 21.
  const int length = RoundUp(std::max(numberOfItems + D, std::min(65533, numberOfItems * 2)));
  if (length >= 65535) {
    throw InvalidOperation(
        "Binary Heap Size really large (>65534). A heap size this large is probably the cause of pathfinding running "
        "in an infinite loop. ");
  }
  heap.resize(length);
}
