#pragma once
#include "base/Log.h"

// One of several things that are done in a row.
struct Turn {
  const char* what;
  void (*action)();
};

// One that fails is logged, and does not keep the others from their turn.
inline void TakeTurns(std::initializer_list<Turn> turns) {
  for (const auto& [what, action] : turns) Guarded(what, action);
}

// An operation of the one object of its class, if there is one: {"emojis", Do<&EmojiManager::LoadEmojiBundle>}
template <auto operation>
void Do() {
  const auto call = []<class T, class Operation>(Operation T::*) {
    if constexpr (std::is_reference_v<decltype(T::Instance())>) {
      (T::Instance().*operation)();
    } else if (auto* one = T::Instance()) {
      (one->*operation)();
    }
  };
  call(operation);
}
