#pragma once
#include "base/The.h"
#include "framework/events/EventTable.h"

// Events whose listeners are filed under groups too, so that a whole group can go at once. Shares nothing with the
// EventManager.
class EventGroupManager {
 public:
  template <class... P>
  static void AddEventListener(int groupID, int eventID, const Callback<void(P...)>& handler) {
    Groups()[groupID].Add(eventID, handler);
  }
  template <class... P>
  static void RemoveEventListener(int groupID, int eventID, const Callback<void(P...)>& handler) {
    Groups()[groupID].Remove(eventID, handler);
  }
  template <class... A>
  static void TriggerEvent(int groupID, int eventID, const A&... arguments) {
    if (!Groups()[groupID].Trigger(eventID, arguments...)) Log::Error("Event Listener is Null");
  }
  static void ClearListener() { Groups().clear(); }
  static void ClearListener(int groupID) { Groups().erase(groupID); }

 private:
  using Table = std::unordered_map<int, EventTable>;
  Table groups;
  static Table& Groups() { return The<EventGroupManager>().groups; }
};
