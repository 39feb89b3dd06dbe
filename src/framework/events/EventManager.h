#pragma once
#include "base/Hearing.h"
#include "base/Scope.h"
#include "base/The.h"
#include "framework/events/EventTable.h"

// Tells everybody who listens that something happened, within the call:
//   EventManager::TriggerEvent(CommonEvent::ON_PLAYER_LEVEL_CHANGE, level);
//   On(CommonEvent::ON_PLAYER_LEVEL_CHANGE, &TownPage::ShowLevel);  // heard while the page is open
// A listener takes what the event carries, or the first of it. What tables and servers name by a number is raised as
//   EventManager::TriggerEvent(GameEvent<SceneEventArgs>{row->eventId}, args);
class EventManager {
 public:
  template <class... T, class C, class Operation>
    requires events::Hears<Operation, T...>
  static void AddEventListener(GameEvent<T...> event, C* object, Operation operation) {
    Table().Add(event, events::Listener<T...>(object, operation));
  }
  template <class... T, class F>
    requires events::Hears<F, T...>
  static void AddEventListener(GameEvent<T...> event, const F& listener) {
    Table().Add(event, events::Listener<T...>(listener));
  }

  // Takes off the one that was added last, if there is one.
  template <class... T, class C, class Operation>
    requires events::Hears<Operation, T...>
  static void RemoveEventListener(GameEvent<T...> event, C* object, Operation operation) {
    Table().Remove(event, events::Listener<T...>(object, operation));
  }
  template <class... T, class F>
    requires events::Hears<F, T...>
  static void RemoveEventListener(GameEvent<T...> event, const F& listener) {
    Table().Remove(event, events::Listener<T...>(listener));
  }

  template <class... T, class... A>
    requires(sizeof...(T) == sizeof...(A) && (events::Fits<A, T> && ...))
  static void TriggerEvent(GameEvent<T...> event, const A&... arguments) {
    if (!Table().Trigger(event, events::As<T>(arguments)...)) Refuse(event.number, typeid(void(T...)));
  }

  static void ClearListener() { Table().Clear(); }
  static size_t ListenerCount() { return Table().ListenerCount(); }

 private:
  EventTable table;
  static EventTable& Table() { return The<EventManager>().table; }

  static void Refuse(int number, const std::type_info& signature);
};

// What `On(event, operation)` means, see base/Hearing.h.
template <class Owner, class... T, class Operation>
  requires events::Hears<Operation, T...>
void Hear(Owner& owner, GameEvent<T...> event, Operation operation) {
  const auto listener = [&] {
    if constexpr (std::is_member_function_pointer_v<Operation>) {
      return events::Listener<T...>(&owner, operation);
    } else {
      return events::Listener<T...>(operation);
    }
  }();
  EventManager::AddEventListener(event, listener);
  owner.Lasting().Add([=] { EventManager::RemoveEventListener(event, listener); });
}
