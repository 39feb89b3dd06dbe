#pragma once
#include "framework/events/EventTable.h"

enum class ActorActionAttrDef { CURRENT_STATE_ID, CURRENT_AI_STATE, BASE_RUN_SPEED };

// What an actor is about, as values of any type. Each keeps the type that it was first set with.
class ActorActionAttribute {
 public:
  template <class T>
  void SetAttribute(ActorActionAttrDef id, const T& value) {
    const std::optional<T> old = TryGetAttribute<T>(id);
    if (old == value) return;
    values[id] = value;
    listeners.Trigger(GameEvent<T, T>{std::to_underlying(id)}, old.value_or(T()), value);
  }

  template <class T>
  std::optional<T> TryGetAttribute(ActorActionAttrDef id) const {
    const auto found = values.find(id);
    return found == values.end() ? std::nullopt : std::optional<T>(found->second.template Get<T>());
  }
  template <class T>
  T GetAtrribute(ActorActionAttrDef id) const {
    return TryGetAttribute<T>(id).value_or(T());
  }

  // Listeners take the old value and the new one.
  template <class... P>
  void RegAttrChangeEvent(ActorActionAttrDef id, const Callback<void(P...)>& listener) {
    listeners.Add(GameEvent<events::Value<P>...>{std::to_underlying(id)}, listener);
  }
  template <class... P>
  void UnRegAttrChangeEvent(ActorActionAttrDef id, const Callback<void(P...)>& listener) {
    listeners.Remove(GameEvent<events::Value<P>...>{std::to_underlying(id)}, listener);
  }

 private:
  std::map<ActorActionAttrDef, Any> values;
  EventTable listeners;
};
