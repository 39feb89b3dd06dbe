#pragma once
#include "base/Log.h"

// Lends objects, and makes new ones only while none is back.
template <class T>
class UGUIObjectPool {
 public:
  using Hook = std::function<void(T&)>;
  explicit UGUIObjectPool(Hook actionOnGet = {}, Hook actionOnRelease = {})
      : actionOnGet(std::move(actionOnGet)), actionOnRelease(std::move(actionOnRelease)) {}

  int CountAll() const { return countAll; }  // that were ever made
  int CountInactive() const { return static_cast<int>(stack.size()); }
  int CountActive() const { return countAll - CountInactive(); }

  std::unique_ptr<T> Get() {
    std::unique_ptr<T> element;
    if (stack.empty()) {
      element = std::make_unique<T>();
      ++countAll;
    } else {
      element = std::move(stack.back());
      stack.pop_back();
    }
    if (actionOnGet) actionOnGet(*element);
    return element;
  }
  void Release(std::unique_ptr<T> element) {
    if (!element) return Log::Error("Internal error. Trying to destroy object that is already released to pool.");
    if (actionOnRelease) actionOnRelease(*element);
    stack.push_back(std::move(element));
  }

 private:
  Hook actionOnGet, actionOnRelease;
  std::vector<std::unique_ptr<T>> stack;
  int countAll = 0;
};

// Empty lists that everybody on the main thread may borrow, with the room that they once had.
template <class T>
class UGUIListPool {
 public:
  using List = std::unique_ptr<std::vector<T>>;
  static List Get() { return Pool().Get(); }
  static void Release(List toRelease) { Pool().Release(std::move(toRelease)); }

 private:
  static UGUIObjectPool<std::vector<T>>& Pool() {
    static UGUIObjectPool<std::vector<T>> pool({}, [](std::vector<T>& list) { list.clear(); });
    return pool;
  }
};
