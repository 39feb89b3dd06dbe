#pragma once
#include <typeindex>

#include "framework/events/EventTable.h"

enum class ActorEventType {
  ActorEventNone,
  ModelDestroy,
  ModelCreated,
  RefreshRender,
  SetShowState,
  ReplaceMaterial,
  PlayScaleAnim
};

// The components of an actor tell each other what happens. An operation hears an event once, and only what is sent with
// exactly its arguments. A change made while an event is told holds from the next one on.
class ActorEventDispatcher {
 public:
  template <class C, class Operation>
  void AddEventListener(ActorEventType event, C* owner, Operation operation) {
    using Heard = events::TakenBy<Operation>::Listener;
    Add(event, {Heard(owner, operation), typeid(Heard)});
  }
  template <class C, class Operation>
  void RemoveEventListener(ActorEventType event, C* owner, Operation operation) {
    Remove(event, typename events::TakenBy<Operation>::Listener(owner, operation));
  }
  void RemoveAllListenerByOwner(const Object& owner);
  void DestroyAllEventListener();

  template <class... A>
  void SendEvent(ActorEventType event, const A&... data) {
    using Heard = events::Listener<events::Value<A>...>;
    Each(event, typeid(Heard),
         [&](const CallbackData& listener) { Heard::Call(listener, events::As<events::Value<A>>(data)...); });
  }

 private:
  struct Registration {
    CallbackData callback;
    std::type_index kind;
    bool deleted = false;
  };
  struct Listeners {
    std::vector<Registration> entries;
    int running = 0;  // calls of this event that are not over yet
    void Sweep();
  };

  void Add(ActorEventType event, Registration registration);
  void Remove(ActorEventType event, const CallbackData& callback);
  void Each(ActorEventType event, std::type_index kind, const std::function<void(const CallbackData&)>& call);

  std::map<ActorEventType, Listeners> allEventListener;
};
