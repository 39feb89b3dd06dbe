/*
 * Erases the last element that the predicate accepts, and leaves the list alone if there is none.
 */
#pragma once
#include <algorithm>
#include <vector>

class ListTools {
 public:
  template <class T, class Predicate>
  static void RemoveLastEx(std::vector<T>& list, Predicate&& predicate) {
    const auto found = std::find_if(list.rbegin(), list.rend(), predicate);
    /* The base() of a reverse iterator lies one past its element, hence the step: in {1, 2, 3} a
       hit on 2 has its base at 3, and next(found) has it at 2. */
    if (found != list.rend()) list.erase(std::next(found).base());
  }
};
