#pragma once
#include <span>
#include <vector>

#include "base/maths/Shapes.h"

// Many boxes, kept so that a ray or a box meets only those near it. An item is known by its place in the list.
class BoxTree {
 public:
  void Build(std::span<const Box> boxes);
  void Refit(std::span<const Box> boxes);  // the same items after they moved a little; builds anew when they moved far

  // Calls `visit(item)` for each box that the ray meets before `length`, near ones first. `visit` may shorten `length`.
  template <class F>
  void Along(const Ray& ray, float& length, F&& visit) const;

  // Calls `visit(item)` for each box that touches `box`.
  template <class F>
  void Near(const Box& box, F&& visit) const;

 private:
  static constexpr int leafSize = 4;

  // In the order of a walk: the first child follows its parent at once.
  struct Branch {
    Box box;
    int first = 0, count = 0;  // items of a leaf
    int second = 0;            // the other child; 0 for a leaf
  };
  struct Slabs;

  int Split(std::span<const Box> boxes, int first, int count);
  float Fit(std::span<const Box> boxes);

  std::vector<Branch> branches;
  std::vector<int> items;
  std::vector<Box> itemBoxes;  // in the order of `items`
  float builtSize = 0;
};

// A ray prepared for many boxes.
struct BoxTree::Slabs {
  Vec3 origin, inverse;

  explicit Slabs(const Ray& ray) : origin(ray.origin) {
    const auto invert = [](float v) { return 1 / (std::abs(v) > 1e-30f ? v : std::copysign(1e-30f, v)); };
    inverse = {invert(ray.direction.x), invert(ray.direction.y), invert(ray.direction.z)};
  }

  // Where the ray enters, or infinity.
  float Enter(const Box& box, float length) const {
    const Vec3 a = (box.min - origin) * inverse, b = (box.max - origin) * inverse, near = Min(a, b), far = Max(a, b);
    const float in = std::max({near.x, near.y, near.z, 0.f}), out = std::min({far.x, far.y, far.z, length});
    return in <= out ? in : std::numeric_limits<float>::infinity();
  }
};

template <class F>
void BoxTree::Along(const Ray& ray, float& length, F&& visit) const {
  if (branches.empty()) return;
  constexpr float never = std::numeric_limits<float>::infinity();
  const Slabs slabs(ray);
  struct Waiting {
    int branch;
    float enter;
  };
  std::array<Waiting, 64> stack;
  int waiting = 0;
  if (const float enter = slabs.Enter(branches[0].box, length); enter < never) stack[waiting++] = {0, enter};
  while (waiting > 0) {
    const auto [at, enter] = stack[--waiting];
    if (enter > length) continue;
    const Branch& branch = branches[at];
    for (int i = branch.first; i < branch.first + branch.count; ++i) {
      if (slabs.Enter(itemBoxes[i], length) < never) visit(items[i]);
    }
    if (branch.second == 0) continue;
    Waiting near{at + 1, slabs.Enter(branches[at + 1].box, length)};
    Waiting far{branch.second, slabs.Enter(branches[branch.second].box, length)};
    if (far.enter < near.enter) std::swap(near, far);
    if (far.enter < never) stack[waiting++] = far;
    if (near.enter < never) stack[waiting++] = near;
  }
}

template <class F>
void BoxTree::Near(const Box& box, F&& visit) const {
  // A branch that is not touched is passed with all below it, since what follows it is its neighbour.
  std::array<int, 64> stack;
  int waiting = 0;
  if (!branches.empty()) stack[waiting++] = 0;
  while (waiting > 0) {
    const int at = stack[--waiting];
    const Branch& branch = branches[at];
    if (!branch.box.Overlaps(box)) continue;
    for (int i = branch.first; i < branch.first + branch.count; ++i) {
      if (itemBoxes[i].Overlaps(box)) visit(items[i]);
    }
    if (branch.second == 0) continue;
    stack[waiting++] = branch.second;
    stack[waiting++] = at + 1;
  }
}
