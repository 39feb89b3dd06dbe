#pragma once
#include "engine/nodes/Component.h"

// What a talk, a plot or a story hides for a while sleeps, and so does a page while others have taken its place: its
// routines and delayed calls wait, and go on once it is seen again. What it is told to run meanwhile begins then.
// Whoever has something to end in `OnDisable` ends it all the same, and begins it anew in `OnEnable`; others hear
// nothing. `static constexpr bool Sleeps` in a class says otherwise. What a finger holds is let go (Input.cpp).
class Sleep {
 public:
  // All below a room sleep while it is off.
  void AddRoom(Node& room);
  void RemoveRoom(Node& room);                   // whoever still sleeps there is told that it is off
  bool Holds(const Component& component) const;  // and nothing else has switched it off
  std::shared_ptr<RoutineRun> BeginLater(Component& owner, Routine routine);
  void End();  // a room is on again

  // For a component's life.
  static void Begin(Component& component);
  void EndBelow(Node& node) const;  // of those whom something else has switched off meanwhile

 private:
  bool IsRoom(const Node* node) const;
  static void DisableBelow(Node& node);

  std::vector<Handle<Node>> rooms;
  std::vector<std::shared_ptr<RoutineRun>> later;
};

// Lives while a component is enabled. What begins then on its node, or below it, begins anew each time.
class Enabling {
 public:
  explicit Enabling(const Node* node) : before(std::exchange(enabled, node)) {}
  ~Enabling() { enabled = before; }
  Enabling(const Enabling&) = delete;
  static bool Reaches(const Node& node) { return enabled && node.IsBelow(*enabled); }

 private:
  static inline const Node* enabled = nullptr;
  const Node* before;
};
