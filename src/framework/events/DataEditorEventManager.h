#pragma once
#include "base/The.h"
#include "engine/nodes/Component.h"
#include "framework/events/EventTable.h"

// The bus of the tool that edits data such as camera arguments.
class DataEditorEventManager {
 public:
  template <class... P>
  static void AddEventListener(int eventID, const Callback<void(P...)>& handler) {
    Table().Add(eventID, handler);
  }
  template <class... P>
  static void RemoveEventListener(int eventID, const Callback<void(P...)>& handler) {
    Table().Remove(eventID, handler);
  }
  template <class... A>
  static void TriggerEvent(int eventID, const A&... arguments) {
    if (Table().Trigger(eventID, arguments...)) return;
    constexpr bool namesEvent = sizeof...(A) == 1 || sizeof...(A) == 2;
    Log::Error("Event Listener is Null{}", namesEvent ? fmt::format("  EventID:{}", eventID) : "");
  }
  static void ClearListener() { Table().Clear(); }

 private:
  EventTable table;
  static EventTable& Table() { return The<DataEditorEventManager>().table; }
};

// Where that tool draws its guide lines in the scene.
class CameraArgDetailEditWindowGizmosObject : public Component {
 public:
  using Draw = Callback<void(CameraArgDetailEditWindowGizmosObject&)>;
  void SetDrawGizmosFunction(Draw function) { drawGizmos = std::move(function); }
  void DrawGizmos() { drawGizmos(*this); }

 private:
  Draw drawGizmos;
};
