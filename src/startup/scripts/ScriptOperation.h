#pragma once
#include "engine/templates/Class.h"

// Enters an operation for scripts that takes a name and values of whatever kind, which `Class` cannot pass on.
template <class T>
struct ScriptOperation {
  template <class F>
  ScriptOperation(const char* name, F operation) {
    ClassInfo::Of<T>().operations[name] = [operation](Component& owner, std::span<const Any> arguments) -> Any {
      const auto at = [&](size_t i) { return i < arguments.size() ? arguments[i] : Any(); };
      return detail::CallWithPrefix<Any>(operation, static_cast<T&>(owner), at(0).Text(), at(1), at(2));
    };
  }
};
