/*
 * Decides who sleeps and keeps what sleepers are told to run. A component sleeps if it is enabled
 * and the first switched-off node, going up from its own, is a room. Runs from BeginLater wait
 * until End starts, keeps or stops each.
 */
#include "engine/nodes/Sleep.h"

#include "engine/nodes/Life.h"
#include "engine/routines/Routines.h"

static const Node* FirstOff(const Node* node) {
  while (node && node->Active()) node = node->Parent();
  return node;
}

void Sleep::AddRoom(Node& room) {
  std::erase_if(rooms, [](const Handle<Node>& each) { return !each; });
  rooms.emplace_back(room);
}

void Sleep::RemoveRoom(Node& room) {
  if (std::erase(rooms, &room) > 0 && !room.Active()) DisableBelow(room);
}

bool Sleep::IsRoom(const Node* node) const { return node && std::ranges::find(rooms, node) != rooms.end(); }

bool Sleep::Holds(const Component& component) const { return component.Enabled() && IsRoom(FirstOff(&component.node)); }

std::shared_ptr<RoutineRun> Sleep::BeginLater(Component& owner, Routine routine) {
  auto run = std::make_shared<RoutineRun>(std::move(routine), owner);
  later.push_back(run);
  return run;
}

void Sleep::End() {
  // The list is emptied first, as runs whose owner still sleeps go back into `later` during the
  // loop.
  for (const auto& run : std::exchange(later, {})) {
    if (run->IsDone()) continue;
    if (run->owner && run->owner->IsActive()) {
      run->Start();
    } else if (run->owner && Holds(*run->owner)) {
      later.push_back(run);
    } else {
      run->Stop();
    }
  }
}

void Sleep::Begin(Component& component) {
  if (!component.extras) return;
  // A copy, so the loop holds even if stopping a run changes the list.
  for (const auto& run : std::vector(component.extras->runs)) {
    if (run->beginsAnew) run->Stop();
  }
}

void Sleep::EndBelow(Node& node) const {
  // Asks from the parent upwards, so that `node` being off itself does not hide the room above.
  if (IsRoom(FirstOff(node.Parent()))) DisableBelow(node);
}

void Sleep::DisableBelow(Node& node) {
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
