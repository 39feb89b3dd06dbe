#pragma once
#include <atomic>
#include <cstddef>

namespace msg {
// Memory of the records of one message: handed out in a row by the thread that makes them, and freed when the last
// of them is gone.
class Memory {
 public:
  static Memory& Make(size_t expected);

  void* Take(size_t size) {
    if (size_t(end - next) < size) Grow(size);
    char* taken = next;
    next += size;
    records.store(records.load(std::memory_order_relaxed) + 1, std::memory_order_relaxed);
    return taken;
  }
  void GiveBack(size_t count);

 private:
  struct Chunk {
    Chunk* previous;
  };
  std::atomic<size_t> records = 0;
  char* next;
  char* end;
  size_t nextSize;
  Chunk* last = nullptr;

  Memory(char* next, size_t size) : next(next), end(next + size), nextSize(2 * size) {}
  void Grow(size_t size);
};
}
