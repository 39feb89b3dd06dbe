#pragma once
#include "framework/events/EventManager.h"

class Component;

// What a window tells the page that it was opened from, like the hero who was picked. Pages that sleep below don't hear
// it, as another one has asked; what is so for everybody is a plain `GameEvent`.
template <class... T>
struct AwakeEvent : GameEvent<T...> {};

bool IsOnSleepingPage(const Component& part);

// What `On(event, operation)` means, see base/Hearing.h.
template <std::derived_from<Component> Owner, class... T, class Operation>
  requires events::Hears<Operation, T...>
void Hear(Owner& owner, AwakeEvent<T...> event, Operation operation) {
  Hear(owner, GameEvent<T...>(event), [&owner, operation](events::Passed<T>... told) {
    if (IsOnSleepingPage(owner)) return;
    if constexpr (std::is_member_function_pointer_v<Operation>) {
      events::Listener<T...>{&owner, operation}(told...);
    } else {
      events::Listener<T...>{operation}(told...);
    }
  });
}
