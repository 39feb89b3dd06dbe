/*
 * Keeps pointers to the caller's items in a binary heap, with the children of slot i at 2i + 1 and
 * 2i + 2. Put changes a slot and the item's HeapIndex together, on which Contains relies. The
 * items are not owned and must stay at their address while they are inside.
 */
#pragma once
#include "base/Errors.h"

// The least item first. Each item knows its slot, so that `Contains` needs no search.
template <class T>
class AStarMinHeap {
 public:
  explicit AStarMinHeap(size_t maxHeapSize) { items.reserve(maxHeapSize); }

  int Count() const { return static_cast<int>(items.size()); }
  // HeapIndex stays set after removal or Clear, so the slot must also still hold this very item.
  bool Contains(const T& item) const { return item.HeapIndex < Count() && items[item.HeapIndex] == &item; }
  void Clear() { items.clear(); }

  void Add(T& item) {
    if (items.size() == items.capacity()) Grow();
    item.HeapIndex = Count();
    items.push_back(&item);
    SortUp(item);
  }

  T& RemoveFirst() {
    if (items.empty()) throw OutOfRange("IndexOutOfBoundsException");
    T& first = *items.front();
    Put(*items.back(), 0);
    items.pop_back();
    if (!items.empty()) SortDown(*items.front());
    return first;
  }

 private:
  void Grow() {
    constexpr size_t most = 65534;
    // From 100 the size doubles up to 51200; the next step, 102400, throws.
    const size_t size = std::max<size_t>(items.size() * 2, 1);
    if (size > most) {
      throw InvalidOperation(
          "Binary Heap Size really large (>65534). A heap size this large is probably the cause of "
          "pathfinding running in an infinite loop. ");
    }
    items.reserve(size);
  }

  void Put(T& item, int slot) {
    items[slot] = &item;
    item.HeapIndex = slot;
  }
  void Swap(T& a, T& b) {
    const int slot = a.HeapIndex;
    Put(a, b.HeapIndex);
    Put(b, slot);
  }
  // At the root the parent slot is (0 - 1) / 2 = 0, so the item is compared with itself and the
  // loop ends.
  void SortUp(T& item) {
    while (item < *items[(item.HeapIndex - 1) / 2]) Swap(item, *items[(item.HeapIndex - 1) / 2]);
  }
  void SortDown(T& item) {
    for (int child; (child = item.HeapIndex * 2 + 1) < Count();) {
      if (child + 1 < Count() && *items[child + 1] < *items[child]) ++child;
      if (!(*items[child] < item)) return;
      Swap(item, *items[child]);
    }
  }

  std::vector<T*> items;
};
