/*
 * Hands out heap objects as unique_ptrs whose deleter returns them to the pool's stack instead of
 * deleting them. Get reuses the object that came back last, or makes a new one if the stack is
 * empty. Release and the plain end of a handle both lead to TakeBack, which runs the release
 * action and stores the object. Each handle keeps a raw pointer to its pool, so the pool must
 * outlive its handles.
 */
#pragma once
#include "base/Callback.h"
#include "base/Log.h"

// Keeps used objects for the next who needs one. A taken object goes back by itself when its holder lets go of it.
template <class T>
class ObjectPool {
  struct GiveBack {
    ObjectPool* pool = nullptr;
    void operator()(T* element) const { pool->TakeBack(element); }
  };

 public:
  using Taken = std::unique_ptr<T, GiveBack>;
  using Action = std::function<void(T&)>;

  explicit ObjectPool(Action actionOnGet = {}, Action actionOnRelease = {})
      : actionOnGet(std::move(actionOnGet)), actionOnRelease(std::move(actionOnRelease)) {}
  ObjectPool(const ObjectPool&) = delete;

  Taken Get() {
    // The deleter is set before there is an object, so that one goes back to the pool even if
    // actionOnGet throws.
    Taken element(nullptr, GiveBack{this});
    if (stack.empty()) {
      element.reset(new T);
      ++countAll;
    } else {
      element.reset(stack.back().release());
      stack.pop_back();
    }
    if (actionOnGet) actionOnGet(*element);
    return element;
  }

  // Before its holder ends.
  void Release(Taken& element) {
    if (!element) {
      Log::Error("Internal error. Trying to destroy object that is already released to pool.");
      return;
    }
    element.reset();
  }

  int CountAll() const { return countAll; }
  // With three made and one on the stack, two are out.
  int CountActive() const { return countAll - CountInactive(); }
  int CountInactive() const { return static_cast<int>(stack.size()); }

 private:
  std::vector<std::unique_ptr<T>> stack;
  const Action actionOnGet, actionOnRelease;
  int countAll = 0;

  void TakeBack(T* element) {
    std::unique_ptr<T> idle(element);
    if (actionOnRelease) actionOnRelease(*idle);
    stack.push_back(std::move(idle));
  }
};
