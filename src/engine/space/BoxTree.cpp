#include "engine/space/BoxTree.h"

namespace {

float Size(const Box& box) {
  const Vec3 size = box.Size();
  return size.x + size.y + size.z;
}

int LongestAxis(const Vec3& v) { return v.x >= v.y && v.x >= v.z ? 0 : v.y >= v.z ? 1 : 2; }

}

void BoxTree::Build(std::span<const Box> boxes) {
  branches.clear();
  items.resize(boxes.size());
  std::iota(items.begin(), items.end(), 0);
  if (!boxes.empty()) Split(boxes, 0, static_cast<int>(boxes.size()));
  builtSize = Fit(boxes);
}

void BoxTree::Refit(std::span<const Box> boxes) {
  if (boxes.size() != items.size() || Fit(boxes) > 2 * builtSize) Build(boxes);
}

int BoxTree::Split(std::span<const Box> boxes, int first, int count) {
  const int at = static_cast<int>(branches.size());
  branches.emplace_back();
  if (count <= leafSize) {
    branches[at].first = first;
    branches[at].count = count;
    return at;
  }
  Box centers{boxes[items[first]].Center(), boxes[items[first]].Center()};
  for (int i = first; i < first + count; ++i) centers = centers.With(boxes[items[i]].Center());
  const int axis = LongestAxis(centers.Size()), half = count / 2;
  std::nth_element(
      items.begin() + first, items.begin() + first + half, items.begin() + first + count,
      [&](int a, int b) { return boxes[a].min[axis] + boxes[a].max[axis] < boxes[b].min[axis] + boxes[b].max[axis]; });
  Split(boxes, first, half);
  const int second = Split(boxes, first + half, count - half);
  branches[at].second = second;
  return at;
}

// Children stand behind their parents, so one walk from the end finds every child fitted already.
float BoxTree::Fit(std::span<const Box> boxes) {
  itemBoxes.resize(items.size());
  for (size_t i = 0; i < items.size(); ++i) itemBoxes[i] = boxes[items[i]];
  float size = 0;
  for (int at = static_cast<int>(branches.size()) - 1; at >= 0; --at) {
    Branch& branch = branches[at];
    if (branch.second > 0) {
      branch.box = branches[at + 1].box.With(branches[branch.second].box);
    } else {
      branch.box = itemBoxes[branch.first];
      for (int i = 1; i < branch.count; ++i) branch.box = branch.box.With(itemBoxes[branch.first + i]);
    }
    size += Size(branch.box);
  }
  return size;
}
