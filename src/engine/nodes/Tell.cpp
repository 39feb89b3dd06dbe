/*
 * Picks a node's hearers as handles, so a caller can notice those destroyed before their turn.
 */
#include "engine/nodes/Tell.h"

std::vector<Handle<Component>> Hearers(const Node& node, Call call) {
  std::vector<Handle<Component>> hearers;
  for (Component* component : node.Components()) {
    if (component->Class().Overrides(call) && component->IsActive()) hearers.emplace_back(*component);
  }
  return hearers;
}
