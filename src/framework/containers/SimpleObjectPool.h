/*
 * Lends references to records that stay in the pool's deque until the pool ends; `idle` holds the
 * addresses of those free for reuse. Get takes any idle one or appends a new one. Nothing comes
 * back by itself, so the holder must call Release and then stop using the reference.
 */
#pragma once
#include "base/Log.h"
#include "base/TypeName.h"

#include <deque>
#include <unordered_set>

// Keeps records to use them again. It owns all that it ever made.
template <class T>
class SimpleObjectPool {
 public:
  using Action = std::function<void(T&)>;

  explicit SimpleObjectPool(Action actionOnGet = {}, Action actionOnRelease = {})
      : actionOnGet(std::move(actionOnGet)), actionOnRelease(std::move(actionOnRelease)) {}

  T& Get() {
    T* element = idle.empty() ? &all.emplace_back() : *idle.begin();
    // A record just made is not in the set, so this does nothing for it.
    idle.erase(element);
    if (actionOnGet) actionOnGet(*element);
    return *element;
  }

  void Release(T& element) {
    if (!idle.insert(&element).second) {
      Log::Error("Pool Internal error. Trying to destroy object that is already released to pool.{}", TextOf(element));
    }
    if (actionOnRelease) actionOnRelease(element);
  }

 private:
  static std::string TextOf(const T& element) {
    if constexpr (requires { element.ToString(); }) {
      return element.ToString();
    } else {
      return TypeName<T>();
    }
  }

  // A deque, because growing at its end moves no element: the addresses in `idle` and the
  // references lent out stay valid.
  std::deque<T> all;
  std::unordered_set<T*> idle;
  Action actionOnGet, actionOnRelease;
};
