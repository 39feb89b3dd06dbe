#pragma once
#include <memory>
#include <vector>

// A list that never changes and costs nothing to hand out. Who keeps one, as a routine does that walks it over many
// frames, keeps what it held then, whatever list its owner has made since.
template <class T>
class SharedList {
 public:
  SharedList() : SharedList(std::vector<T>()) {}
  explicit SharedList(std::vector<T> list) : items(std::make_shared<const std::vector<T>>(std::move(list))) {}

  auto begin() const { return items->begin(); }
  auto end() const { return items->end(); }
  size_t size() const { return items->size(); }
  bool empty() const { return items->empty(); }
  const T& operator[](size_t index) const { return items->at(index); }
  operator const std::vector<T>&() const { return *items; }
  friend bool operator==(const SharedList&, const SharedList&) = default;  // the very same list

 private:
  std::shared_ptr<const std::vector<T>> items;
};
