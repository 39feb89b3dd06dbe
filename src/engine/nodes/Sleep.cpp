#include "engine/nodes/Sleep.h"

#include "engine/nodes/Life.h"
#include "engine/routines/Routines.h"

bool Sleep::Holds(const Component& component) const {
  if (!IsOn() || !component.Enabled()) return false;
  const Node* above = &component.node;
  while (above && above->Active()) above = above->Parent();
  return room == above;
}

std::shared_ptr<RoutineRun> Sleep::BeginLater(Component& owner, Routine routine) {
  auto run = std::make_shared<RoutineRun>(std::move(routine), owner);
  later.push_back(run);
  return run;
}

void Sleep::End() {
  for (const auto& run : std::exchange(later, {})) {
    if (run->IsDone()) continue;
    if (run->owner && run->owner->IsActive()) {
      run->Start();
    } else {
      run->Stop();
    }
  }
}

void Sleep::Begin(Component& component) {
  if (!component.extras) return;
  for (const auto& run : std::vector(component.extras->runs)) {
    if (run->beginsAnew) run->Stop();
  }
}

void Sleep::EndBelow(Node& node) const {
  if (!IsOn()) return;
  std::vector<Handle<Component>> sleepers;
  node.Walk([&](Node& below) {
    for (Component* component : below.GetAll<Component>()) {
      if (component->asleep || component->extras) sleepers.emplace_back(*component);
    }
    return true;
  });
  for (auto& component : sleepers) {
    if (component) Life::Disable(*component);
  }
}
