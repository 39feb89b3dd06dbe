#pragma once
#include "base/Callback.h"
#include "base/Hearing.h"
#include "base/Scope.h"
#include "engine/nodes/ClassInfo.h"
#include "engine/nodes/Node.h"
#include "engine/routines/Routine.h"

// A piece of behaviour on a node. Made by `node.Add<T>()`, freed by the engine; overrides the calls that it needs.
class Component : public Object, public Hearing {
 public:
  Component();
  ~Component() override;

  Node& node;
  const ClassInfo& Class() const { return info; }

  bool Enabled() const { return enabled; }
  void SetEnabled(bool value);
  bool IsActive() const { return enabled && node.ActiveInTree(); }

  // Starts a routine, whose first stretch runs within this call. It ends with this component's activity, but only
  // sleeps during a talk (engine/nodes/Sleep.h).
  Running Run(Routine routine);
  void StopAll();

  // Scaled time. These live on while the component is inactive, sleep as routines do, and end with it.
  void CallLater(float seconds, Callback<void()> callback);
  void CallEvery(float first, float interval, Callback<void()> callback);
  void CancelCalls();
  void CancelCall(const Callback<void()>& callback);

  // Where registrations belong: what is made in OnCreate lasts until the component is destroyed, what is made
  // later until it is disabled.
  Scope& Lasting();

#define CALL_DECLARATION(name, ...) \
  virtual void name(__VA_ARGS__) {}
  ENGINE_CALLS(CALL_DECLARATION)
#undef CALL_DECLARATION

 private:
  friend class Life;
  friend class Node;
  friend class Sleep;
  friend void BindFields(Component& component);

  ClassInfo& info;
  bool enabled = true;
  bool created = false, started = false, destroyed = false, ended = false;
  bool bound = false;   // its declared members have found their parts
  bool live = false;    // between OnEnable and OnDisable
  bool asleep = false;  // live, but told nothing (engine/nodes/Sleep.h)
  struct Extras;
  std::unique_ptr<Extras> extras;
  Extras& More();
};

struct Component::Extras {
  Scope untilDisabled, untilDestroyed;
  std::vector<std::shared_ptr<RoutineRun>> runs;
};

template <class T>
ClassInfo& ClassInfo::Of() {
  static ClassInfo& info = []() -> ClassInfo& {
    static ClassInfo made;
    made.name = TypeName<T>();
    made.type = &typeid(T);
    if constexpr (!std::is_abstract_v<T> && std::is_default_constructible_v<T>) {
      made.make = []() -> Component* { return new T; };
    }
    if constexpr (requires { T::Order; }) made.order = T::Order;
    if constexpr (requires(Node& node) { T::Blank(node); }) made.blank = [](Node& node) { T::Blank(node); };
    // A private override is one too: then its type cannot be read here, but only a class that has it can hide it.
#define CALL_OVERRIDDEN(name, ...)                                                                          \
  if constexpr (!requires { requires std::same_as<decltype(&T::name), void (Component::*)(__VA_ARGS__)>; }) \
    made.overrides |= uint64_t{1} << static_cast<int>(Call::name);
    ENGINE_CALLS(CALL_OVERRIDDEN)
#undef CALL_OVERRIDDEN
    made.sleeps = !made.Overrides(Call::OnDisable);  // else it is told, as it has something to end there (Sleep.h)
    if constexpr (requires { T::Sleeps; }) made.sleeps = T::Sleeps;
    return made;
  }();
  return info;
}

template <class T>
T& Node::Add() {
  return static_cast<T&>(Add(ClassInfo::Of<T>()));
}

template <class T>
T* Node::Get() const {
  for (Component* component : components) {
    if (auto* found = dynamic_cast<T*>(component)) return found;
  }
  return nullptr;
}

template <class T>
T* Node::GetExact() const {
  for (Component* component : components) {
    if (component->Class().type == &typeid(T)) return static_cast<T*>(component);
  }
  return nullptr;
}

template <class T>
std::vector<T*> Node::GetAll() const {
  std::vector<T*> all;
  for (Component* component : components) {
    if (auto* found = dynamic_cast<T*>(component)) all.push_back(found);
  }
  return all;
}

template <class T>
T& Node::GetOrAdd() {
  T* found = Get<T>();
  return found ? *found : Add<T>();
}

template <class T>
std::vector<T*> Node::GetAllBelow(bool inactiveToo) const {
  std::vector<T*> all;
  Walk([&](Node& node) {
    if (!inactiveToo && !node.ActiveInTree()) return false;
    std::ranges::copy(node.GetAll<T>(), std::back_inserter(all));
    return true;
  });
  return all;
}

template <class T>
T* Node::GetBelow(bool inactiveToo) const {
  if (!inactiveToo && !ActiveInTree()) return nullptr;
  if (T* found = Get<T>()) return found;
  for (Node* child : children) {
    if (T* found = child->GetBelow<T>(inactiveToo)) return found;
  }
  return nullptr;
}

template <class T>
T* Node::GetAbove() const {
  for (const Node* node = this; node; node = node->Parent()) {
    if (T* found = node->Get<T>()) return found;
  }
  return nullptr;
}

// All active ones in the scenes.
template <class T>
std::vector<T*> FindAll() {
  std::vector<T*> all;
  for (Node* top : TopNodes()) std::ranges::copy(top->GetAllBelow<T>(false), std::back_inserter(all));
  return all;
}
