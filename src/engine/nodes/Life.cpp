#include "engine/nodes/Life.h"

#include "base/Log.h"
#include "base/The.h"
#include "engine/nodes/Engine.h"
#include "engine/nodes/Scene.h"
#include "engine/nodes/Sleep.h"
#include "engine/templates/Field.h"

namespace {
// What was destroyed may still be running one of its own calls: its memory is freed when the frame has ended.
struct Graveyard {
  std::vector<Node*> nodes;
  std::vector<Component*> components;
  ~Graveyard() { Empty(); }
  void Empty() {
    while (!components.empty() || !nodes.empty()) {
      // The last holder of a template takes it along, so more may come; a component still needs its node.
      while (!components.empty()) {
        for (Component* component : std::exchange(components, {})) delete component;
      }
      for (Node* node : std::exchange(nodes, {})) delete node;
    }
  }
};

template <class F>
void GuardedCall(const Component& component, const char* call, F&& action) {
  try {
    action();
  } catch (const std::exception& error) {
    Log::Caught(fmt::format("{}.{}", component.Class().name, call), error);
  }
}

// One undo that throws keeps none of the others.
void EndAll(const Component& component, Scope& scope) {
  while (!scope.IsEmpty()) GuardedCall(component, "end of activity", [&] { scope.End(); });
}
}

void Life::Added(Component& component) {
  if (!component.node.activeInTree) return;
  Create(component);
  Enable(component);
}

void Life::EnabledChanged(Component& component) {
  if (component.enabled) return Enable(component);
  Disable(component);
}

void Life::ActivityChanged(Node& node) {
  const bool value = node.active && (node.parent ? node.parent->activeInTree : node.scene != nullptr);
  if (value == node.activeInTree) {
    if (!value) The<Sleep>().EndBelow(node);
    return;
  }
  std::vector<Handle<Component>> changed;
  Collect(node, value, changed);
  Announce(value, changed);
}

void Life::Enter(Scene& scene, const std::vector<Node*>& tops) {
  std::vector<Handle<Component>> changed;
  for (Node* top : tops) {
    top->scene = &scene;
    scene.roots.push_back(top);
  }
  for (Node* top : tops) {
    if (top->active) Collect(*top, true, changed);
  }
  Announce(true, changed);
}

void Life::Announce(bool value, const std::vector<Handle<Component>>& changed) {
  // Each is tested again just before its call, since the calls switch each other off.
  if (value) {
    for (auto& component : changed) {
      if (component) Create(*component);
    }
    for (auto& component : changed) {
      if (component) Enable(*component);
    }
  } else {
    for (auto& component : changed) {
      if (component) Disable(*component);
    }
  }
}

void Life::Collect(Node& node, bool value, std::vector<Handle<Component>>& changed) {
  node.activeInTree = value;
  for (Component* component : node.components) changed.emplace_back(*component);
  for (Node* child : node.children) {
    if (child->active && child->activeInTree != value) Collect(*child, value, changed);
  }
}

void Life::Create(Component& component) {
  if (component.created || component.ended || !component.node.activeInTree) return;
  component.created = true;
  GuardedCall(component, "declared members", [&] { BindFields(component); });
  if (component.Class().Overrides(Call::OnCreate)) {
    GuardedCall(component, "OnCreate", [&] { component.OnCreate(); });
  }
}

void Life::Enable(Component& component) {
  if (component.asleep && component.IsActive()) {
    component.asleep = false;
    return TheEngine().Join(component, component.started);
  }
  if (component.live || component.ended || !component.IsActive() || component.IsGone()) return;
  if (!component.created) Create(component);
  if (component.live || !component.IsActive() || component.IsGone()) return;
  component.live = true;
  TheEngine().Join(component, component.started);
  if (component.Class().Overrides(Call::OnEnable)) {
    const Enabling enabling(component.Class().sleeps ? nullptr : &component.node);
    GuardedCall(component, "OnEnable", [&] { component.OnEnable(); });
  }
}

void Life::Disable(Component& component) {
  if (component.IsActive()) return;
  const bool isHeld = The<Sleep>().Holds(component);
  if (!component.live && !isHeld) component.StopAll();  // those that slept
  if (!component.live || (isHeld && component.asleep)) return;
  component.live = component.asleep = isHeld && component.Class().sleeps;
  TheEngine().Leave(component);
  isHeld ? Sleep::Begin(component) : component.StopAll();
  if (component.asleep) return;
  if (component.Class().Overrides(Call::OnDisable)) {
    GuardedCall(component, "OnDisable", [&] { component.OnDisable(); });
  }
  if (component.extras && !component.live) EndAll(component, component.extras->untilDisabled);
}

void Life::Start(Component& component) {
  if (component.started || !component.live) return;
  component.started = true;
  if (component.Class().Overrides(Call::OnStart)) {
    GuardedCall(component, "OnStart", [&] { component.OnStart(); });
  }
  if (component.live && !component.IsGone()) TheEngine().Join(component, true);
}

void Life::End(Component& component) {
  if (component.IsGone()) return;
  component.ended = true;
  if (std::exchange(component.created, false) && component.Class().Overrides(Call::OnDestroy)) {
    GuardedCall(component, "OnDestroy", [&] { component.OnDestroy(); });
  }
  if (component.extras) {
    EndAll(component, component.extras->untilDisabled);
    EndAll(component, component.extras->untilDestroyed);
  }
  component.StopAll();  // those that slept
  component.CancelCalls();
}

void Life::Destroy(Node& node) {
  if (node.IsGone() || std::exchange(node.ending, true)) return;
  const Handle<Node> still = node;
  node.active = false;
  node.destroyed = true;
  ActivityChanged(node);
  if (!still) return;  // destroyed by one of its own calls

  std::vector<Node*> all;
  node.Walk([&](Node& below) {
    all.push_back(&below);
    return true;
  });
  std::vector<Component*> ending;
  for (Node* each : all) std::ranges::copy(each->components, std::back_inserter(ending));
  for (Component* component : ending) End(*component);
  if (!still) return;
  // What an OnDestroy has moved elsewhere, as into a pool, has ended with the rest and must not hang on there.
  for (Node* each : all) {
    if (!each->IsGone() && !each->IsBelow(node)) Detach(*each);
  }
  Detach(node);
  Graveyard& graveyard = The<Graveyard>();
  for (Component* component : ending) {
    if (component->IsGone()) continue;
    component->Expire();
    graveyard.components.push_back(component);
  }
  for (Node* each : all) {
    if (each->IsGone()) continue;
    each->Expire();
    graveyard.nodes.push_back(each);
  }
}

void Life::Destroy(Component& component) {
  if (component.IsGone() || std::exchange(component.ended, true)) return;
  const Handle<Component> still = component;
  component.enabled = false;
  Disable(component);
  if (!still) return;
  End(component);
  if (!still) return;
  std::erase(component.node.components, &component);
  component.Expire();
  The<Graveyard>().components.push_back(&component);
}

void Life::FreeMemory() { The<Graveyard>().Empty(); }
