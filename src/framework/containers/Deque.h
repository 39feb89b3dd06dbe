#pragma once
#include "base/Errors.h"
#include "base/Format.h"
#include "base/Text.h"

namespace ArrayTools {
int EnsureCapacity(int current, int minimum);  // doubles small arrays, and lets large ones grow by 256
}

// A queue with two ends, kept in a ring that grows. Walking it throws once it has changed.
template <class T>
class Deque {
 public:
  explicit Deque(int capacity = 0) : items(std::max(capacity, 0)) {}

  int Count() const { return size; }
  void PushBack(T item) {
    ++version;
    if (size == Capacity()) Grow();
    items[tail] = std::move(item);
    tail = (tail + 1) % Capacity();
    ++size;
  }
  T PopFront() {
    ++version;
    T item = std::exchange(items[Checked(head)], T());
    head = (head + 1) % Capacity();
    --size;
    return item;
  }
  T PopBack() {
    ++version;
    tail = Checked(Last());
    --size;
    return std::exchange(items[tail], T());
  }
  const T& Front() const { return items[Checked(head)]; }
  const T& Back() const { return items[Checked(Last())]; }
  T operator[](int index) const { return index >= 0 && index < size ? items[Place(index)] : T(); }  // or a blank one
  bool Contains(const T& item) const { return std::find(begin(), end(), item) != end(); }

  void RemoveAt(int index) {
    if (index < 0 || index >= size) throw OutOfRange("index is out of range.");
    for (int i = index; i + 1 < size; ++i) items[Place(i)] = std::move(items[Place(i + 1)]);
    PopBack();
  }
  void Clear() {
    ++version;
    std::ranges::fill(items, T());
    size = head = tail = 0;
  }

  std::string ToString() const {
    std::vector<std::string> texts;
    for (const T& item : *this) texts.push_back(text::Of(item));
    return fmt::format("Count={}, capacity={}, head={}, tail={}\n     items=[{}]", size, Capacity(), head, tail,
                       fmt::join(texts, ", "));
  }

  class Walk {
   public:
    using value_type = T;
    using difference_type = std::ptrdiff_t;

    Walk() = default;
    Walk(const Deque* deque, int index) : deque(deque), index(index), version(deque->version) {}
    const T& operator*() const { return Unchanged().items[deque->Place(index)]; }
    Walk& operator++() {
      Unchanged();
      ++index;
      return *this;
    }
    Walk operator++(int) {
      auto old = *this;
      ++*this;
      return old;
    }
    bool operator==(const Walk& other) const { return index == other.index; }

   private:
    const Deque& Unchanged() const {
      if (version != deque->version) throw InvalidOperation("Invalid Deque version");
      return *deque;
    }
    const Deque* deque = nullptr;
    int index = 0, version = 0;
  };
  Walk begin() const { return {this, 0}; }
  Walk end() const { return {this, size}; }

 private:
  int Capacity() const { return static_cast<int>(items.size()); }
  int Place(int index) const { return (head + index) % Capacity(); }
  int Last() const { return size > 0 ? Place(size - 1) : 0; }
  int Checked(int place) const {
    if (size == 0) throw InvalidOperation("the deque is empty");
    return place;
  }
  void Grow() {
    std::vector<T> grown(ArrayTools::EnsureCapacity(size, size + 1));
    for (int i = 0; i < size; ++i) grown[i] = std::move(items[Place(i)]);
    items.swap(grown);
    head = 0;
    tail = size;
  }

  std::vector<T> items;
  int size = 0, head = 0, tail = 0, version = 0;
};
