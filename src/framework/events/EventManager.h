#pragma once
#include "base/Hearing.h"
#include "base/Scope.h"
#include "base/The.h"
#include "framework/events/CommonEvent.h"
#include "framework/events/EventTable.h"

// Tells everybody who listens that something happened, within the call:
//   EventManager::TriggerEvent(CommonEvent::ON_PLAYER_LEVEL_CHANGE, level);
//   On(CommonEvent::ON_PLAYER_LEVEL_CHANGE, &TownPage::ShowLevel);  // heard while the page is open
// All listeners of an event take the same arguments.
class EventManager {
 public:
  template <class C, class Operation>
  static void AddEventListener(int eventID, C* object, Operation operation) {
    Table().Add(eventID, Listener(object, operation));
  }
  template <class... P>
  static void AddEventListener(int eventID, const Callback<void(P...)>& handler) {
    Table().Add(eventID, handler);
  }

  // Takes off the one that was added last, if there is one.
  template <class C, class Operation>
  static void RemoveEventListener(int eventID, C* object, Operation operation) {
    Table().Remove(eventID, Listener(object, operation));
  }
  template <class... P>
  static void RemoveEventListener(int eventID, const Callback<void(P...)>& handler) {
    Table().Remove(eventID, handler);
  }

  template <class... A>
  static void TriggerEvent(int eventID, const A&... arguments) {
    if (!Table().Trigger(eventID, arguments...)) Refuse(eventID, typeid(void(events::Value<A>...)));
  }

  static void ClearListener() { Table().Clear(); }

  template <class C, class Operation>
  static auto Listener(C* object, Operation operation) {
    return typename events::ListenerOf<Operation>::Type(object, operation);
  }
  static EventTable& Table() { return The<EventManager>().table; }

 private:
  EventTable table;

  [[noreturn]] static void Refuse(int eventID, const std::type_info& signature);
};

// What `On(event, operation)` means, see base/Hearing.h.
template <class Owner, class Operation>
void Hear(Owner& owner, int eventID, Operation operation) {
  const auto listener = [&] {
    if constexpr (std::is_member_function_pointer_v<Operation>) {
      return EventManager::Listener(&owner, operation);
    } else {
      return typename events::ListenerOf<Operation>::Type(operation);
    }
  }();
  EventManager::Table().Add(eventID, listener);
  owner.Lasting().Add([=] { EventManager::Table().Forget(eventID, listener); });
}
