/*
 * Passes events between parts of the editing tool over a table of its own, so its listeners and
 * those of the EventManager do not hear each other. A separate component keeps one drawing
 * function and calls it with itself.
 */
#pragma once
#include "base/The.h"
#include "engine/nodes/Component.h"
#include "framework/events/EventTable.h"

// The bus of the tool that edits data such as camera arguments.
class DataEditorEventManager {
 public:
  template <class... T>
  static void AddEventListener(GameEvent<T...> event, const events::Listener<T...>& handler) {
    Table().Add(event, handler);
  }
  template <class... T>
  static void RemoveEventListener(GameEvent<T...> event, const events::Listener<T...>& handler) {
    Table().Remove(event, handler);
  }
  template <class... T>
  static void TriggerEvent(GameEvent<T...> event, const std::type_identity_t<T>&... arguments) {
    // True also where nobody listens. False means that the listeners under this number take other
    // types, and none was called: a number heard with an int but raised with a text ends up in the
    // log.
    if (Table().Trigger(event, arguments...)) return;
    // The number is logged for events that carry one or two values: a GameEvent<int> of 12 adds
    // "EventID:12", a GameEvent<> adds nothing.
    constexpr bool namesEvent = sizeof...(T) == 1 || sizeof...(T) == 2;
    Log::Error("Event Listener is Null{}", namesEvent ? fmt::format("  EventID:{}", event.number) : "");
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
