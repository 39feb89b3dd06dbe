#pragma once
#include "engine/templates/Ui.h"

// The rows of a short list: copies of an inner template that are made when they are first needed, and hidden when the
// list gets shorter.
template <class T>
class ReusedCells : public Cell<T> {
 public:
  using Cell<T>::Cell;

  T& Show(size_t index) {
    while (made.size() <= index) made.emplace_back(this->Copy());
    made[index]->node.SetActive(true);
    return *made[index];
  }
  void HideFrom(size_t count) {
    for (size_t i = count; i < made.size(); ++i) made[i]->node.SetActive(false);
  }
  template <class Items, class Fill>
  void Show(const Items& items, Fill fill) {
    for (size_t i = 0; i < items.size(); ++i) fill(Show(i), items[i]);
    HideFrom(items.size());
  }
  T* Shown(size_t index) const {
    return index < made.size() && made[index]->node.Active() ? made[index].Get() : nullptr;
  }
  auto begin() const { return made.begin(); }
  auto end() const { return made.end(); }

 private:
  std::vector<Handle<T>> made;
};
