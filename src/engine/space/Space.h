#pragma once
#include "engine/space/BoxTree.h"
#include "engine/space/Cast.h"

// Knows where all active colliders stand.
class Space {
 public:
  Space();

  void Add(Collider& collider);
  void Remove(Collider& collider);
  void Changed(Collider& collider);
  void BodiesChanged() { bodiesKnown = false; }

  // Calls `visit(collider, hit)` for each hit before `length`, which may be shortened meanwhile.
  template <class F>
  void Along(const Ray& ray, float& length, int mask, bool triggersToo, F&& visit);

 private:
  struct Entry {
    Collider* collider = nullptr;  // none: a place that is free
    Body* body = nullptr;
    Shape shape;
  };
  struct Meeting {
    Handle<Collider> a, b;  // the older one first
    auto operator<=>(const Meeting& o) const {
      return std::pair(a.Serial(), b.Serial()) <=> std::pair(o.a.Serial(), o.b.Serial());
    }
    bool operator==(const Meeting& o) const { return a == o.a && b == o.b; }
  };

  void Update();
  void FindBodies();
  void Step();
  void MeetNear(int place, std::vector<Meeting>& all) const;
  static void TellBoth(const std::vector<Meeting>& all, Call call, void (Component::*operation)(Collider&));

  std::vector<Entry> entries;
  std::vector<Box> boxes;
  std::vector<int> free;
  std::vector<Handle<Node>> moved;
  BoxTree tree;
  bool bodiesKnown = true, refit = false, rebuild = false;
  std::vector<Meeting> meetings;  // of the last step, in order
};

template <class F>
void Space::Along(const Ray& ray, float& length, int mask, bool triggersToo, F&& visit) {
  Update();
  tree.Along(ray, length, [&](int place) {
    Collider* collider = entries[place].collider;
    if (!collider || !(mask >> collider->node.Layer() & 1) || (!triggersToo && collider->Trigger())) return;
    if (const auto hit = collider->Hit(ray, length)) visit(*collider, *hit);
  });
}
