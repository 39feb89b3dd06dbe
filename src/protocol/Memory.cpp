/*
 * Hands out memory for records from chunks and frees it all at once, this object included, when
 * the last record is given back.
 */
#include "protocol/Memory.h"

#include <algorithm>
#include <new>

namespace msg {
Memory& Memory::Make(size_t expected) {
  char* place = static_cast<char*>(::operator new(sizeof(Memory) + expected));
  return *new (place) Memory(place + sizeof(Memory), expected);
}

void Memory::Grow(size_t size) {
  size = std::max(size, nextSize);
  // Chunks double up to 32 KiB: after a first block of 100 bytes come 200, then 400. A larger
  // record still gets what it needs.
  nextSize = std::min<size_t>(2 * size, 32 << 10);
  last = new (::operator new(sizeof(Chunk) + size)) Chunk{last};
  next = reinterpret_cast<char*>(last + 1);
  end = next + size;
}

void Memory::GiveBack(size_t count) {
  // If `count` is all that is left, nobody else holds a record, and the dearer atomic subtraction
  // can be skipped.
  if (records.load(std::memory_order_acquire) != count && records.fetch_sub(count, std::memory_order_acq_rel) != count)
    return;
  while (last) ::operator delete(std::exchange(last, last->previous));
  ::operator delete(this);
}
}
