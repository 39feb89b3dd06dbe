#pragma once
#include "engine/nodes/Component.h"

// Makes the life calls in their order. Every change of who is active goes through here.
class Life {
 public:
  // Top nodes that were made apart come into a scene together, so each finds the others when its calls run.
  static void Enter(Scene& scene, const std::vector<Node*>& tops);

  static void Added(Component& component);
  static void EnabledChanged(Component& component);
  static void ActivityChanged(Node& node);  // after a change of `active` or of the parent
  static void Destroy(Node& node);
  static void Destroy(Component& component);
  static bool MarkDestroyed(Node& node) { return !std::exchange(node.destroyed, true); }
  static bool MarkDestroyed(Component& component) { return !std::exchange(component.destroyed, true); }

  static void Start(Component& component);
  static void FreeMemory();

 private:
  friend class Sleep;
  static void Collect(Node& node, bool value, std::vector<Handle<Component>>& changed);
  static void Announce(bool value, const std::vector<Handle<Component>>& changed);
  static void Create(Component& component);
  static void Enable(Component& component);
  static void Disable(Component& component);
  static void End(Component& component);
};
