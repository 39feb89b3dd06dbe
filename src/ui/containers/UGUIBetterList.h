#pragma once

// An array that keeps its room when it is emptied, for what is filled again and again.
template <class T>
class UGUIBetterList {
 public:
  using CompareFunc = std::function<int(const T& left, const T& right)>;  // above 0: `left` comes after `right`

  int Size() const { return static_cast<int>(buffer.size()); }
  T& operator[](int i) { return buffer.at(i); }
  const T& operator[](int i) const { return buffer.at(i); }
  auto begin() const { return buffer.begin(); }
  auto end() const { return buffer.end(); }

  void Add(T item) { Insert(Size(), std::move(item)); }
  void Insert(int index, T item) {  // at the end, where there is no such place
    if (buffer.size() == buffer.capacity()) buffer.reserve(std::max<size_t>(buffer.capacity() * 2, 32));
    buffer.insert(Has(index) ? buffer.begin() + index : buffer.end(), std::move(item));
  }

  bool Contains(const T& item) const { return IndexOf(item) >= 0; }
  int IndexOf(const T& item) const {
    const auto found = std::ranges::find(buffer, item);
    return found == buffer.end() ? -1 : static_cast<int>(found - buffer.begin());
  }
  bool Remove(const T& item) {  // the first one
    const int index = IndexOf(item);
    RemoveAt(index);
    return index >= 0;
  }
  void RemoveAt(int index) {
    if (Has(index)) buffer.erase(buffer.begin() + index);
  }
  T Pop() {
    if (buffer.empty()) return {};
    T last = std::move(buffer.back());
    buffer.pop_back();
    return last;
  }

  void Clear() { buffer.clear(); }
  void Release() { buffer = std::vector<T>(); }
  void Trim() { buffer.shrink_to_fit(); }
  const std::vector<T>& ToArray() {
    Trim();
    return buffer;
  }
  void Sort(const CompareFunc& comparer) {  // equal ones keep their order
    std::ranges::stable_sort(buffer, [&](const T& a, const T& b) { return comparer(b, a) > 0; });
  }

 private:
  bool Has(int index) const { return index >= 0 && index < Size(); }
  std::vector<T> buffer;
};
