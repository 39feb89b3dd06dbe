#pragma once
#include <mutex>
#include <string>
#include <vector>

#include "base/Callback.h"
#include "engine/nodes/Component.h"

class Text;

// Changes of state that put up with a missing thing. Parts declared with `Ui` and `Maybe` fit as they are:
//   SetActiveEx(mark, isNew);
inline void SetActiveEx(Node* node, bool value) {
  if (node) node->SetActive(value);
}
inline void SetActiveEx(Component* component, bool value) {
  if (component) component->node.SetActive(value);
}
inline void SetGameObjectActiveEx(Component* component, bool value) { SetActiveEx(component, value); }
inline void SetEnabledEx(Component* component, bool value) {
  if (component) component->SetEnabled(value);
}
template <class Widget>
void AddOnClickListener(const Widget& widget, Callback<void()> call) {
  if (widget && call) widget->onClick.Add(std::move(call));
}

void SetTextEx(Text* text, std::string name);  // also lets a box that fits its contents grow with it

// Empties one list into the end of another; answers how many moved.
template <class T>
int MoveToEx(std::vector<T>& from, std::vector<T>& to) {
  if (&from == &to) return 0;
  const int count = static_cast<int>(from.size());
  to.insert(to.end(), std::make_move_iterator(from.begin()), std::make_move_iterator(from.end()));
  from.clear();
  return count;
}
template <class T, class Lock>
int MoveToEx(std::vector<T>& from, std::vector<T>& to, Lock& locker) {
  std::lock_guard guard(locker);
  return MoveToEx(from, to);
}

template <class List, class T>
bool ContainsEx(const List& list, const T& element) {
  return std::ranges::find(list, element) != std::ranges::end(list);
}

template <class T>
T PopEx(std::vector<T>& list) {
  if (list.empty()) throw InvalidOperation("there is nothing to take from an empty list");
  T last = std::move(list.back());
  list.pop_back();
  return last;
}

// The first element, or the first that passes; else the type's default.
template <class List>
auto FirstOrDefault(const List& list) {
  return std::ranges::empty(list) ? std::ranges::range_value_t<const List>{} : *std::ranges::begin(list);
}
template <class List, class Predicate>
auto FirstOrDefault(const List& list, Predicate&& predicate) {
  const auto found = std::ranges::find_if(list, predicate);
  return found == std::ranges::end(list) ? std::ranges::range_value_t<const List>{} : *found;
}
