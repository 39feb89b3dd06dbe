#pragma once
#include "base/The.h"
#include "framework/events/EventTable.h"

// Events whose listeners are filed under groups too, so that a whole group can go at once. Shares nothing with the
// EventManager.
class EventGroupManager {
 public:
  template <class... T>
  static void AddEventListener(int groupID, GameEvent<T...> event, const events::Listener<T...>& handler) {
    Groups()[groupID].Add(event, handler);
  }
  template <class... T>
  static void RemoveEventListener(int groupID, GameEvent<T...> event, const events::Listener<T...>& handler) {
    Groups()[groupID].Remove(event, handler);
  }
  template <class... T>
  static void TriggerEvent(int groupID, GameEvent<T...> event, const std::type_identity_t<T>&... arguments) {
    if (!Groups()[groupID].Trigger(event, arguments...)) Log::Error("Event Listener is Null");
  }
  static void ClearListener() { Groups().clear(); }
  static void ClearListener(int groupID) { Groups().erase(groupID); }

 private:
  using Table = std::unordered_map<int, EventTable>;
  Table groups;
  static Table& Groups() { return The<EventGroupManager>().groups; }
};
