/*
 * Divides the slots of the mesh into one run per depth, kept in a vector sorted by depth, and
 * remembers the sprite and depth of each id. Taking a sprite pops a spare slot of its run, and
 * removing it pushes the slot back. A run without spares grows at its end, which pushes later runs
 * upwards and may enlarge the mesh. Sprites stay the same objects while their indexes change, so
 * an index must be read afresh after any growth.
 */
#include "scene/minimap/AMSpriteManager.h"

#include "scene/minimap/AMAtlasMesh.h"

// The list must not be empty; `GetOrAddSpriteGroupByDepth` sees to that.
int AMSpriteManager::AMSpriteGroup::PopSpareIndex() {
  const int index = spareIndexes.back();
  spareIndexes.pop_back();
  return index;
}

AMAtlasMeshSprite& AMSpriteManager::GetSprite(int id, int depth) {
  if (const auto known = _spriteInfosById.find(id); known != _spriteInfosById.end()) return *known->second.sprite;
  auto& sprite = _atlasMesh.GetSprite(GetOrAddSpriteGroupByDepth(depth).PopSpareIndex());
  _spriteInfosById[id] = {&sprite, depth};
  return sprite;
}

void AMSpriteManager::RemoveSprite(int id) {
  // An unknown id yields an empty handle, and nothing happens.
  const auto info = _spriteInfosById.extract(id);
  if (info) GroupFrom(info.mapped().depth)->spareIndexes.push_back(info.mapped().sprite->Index());
}

void AMSpriteManager::SetSpriteDepth(int id, int depth) {
  const auto known = _spriteInfosById.find(id);
  if (known == _spriteInfosById.end() || known->second.depth == depth) return;
  const int to = GetOrAddSpriteGroupByDepth(depth).PopSpareIndex();
  const int from = known->second.sprite->Index();  // only now: making room may have moved it
  _atlasMesh.SwapSprite(from, to);
  // The swap leaves the spare sprite in `from`, which still belongs to the run of the old depth.
  // That run is looked up again because a new group may have shifted the vector.
  GroupFrom(std::exchange(known->second.depth, depth))->spareIndexes.push_back(from);
}

void AMSpriteManager::Clear() {
  _spriteGroups.clear();
  _spriteInfosById.clear();
}

auto AMSpriteManager::GroupFrom(int depth) -> Groups::iterator {
  // Finds the group of this depth or the place to insert it: with depths 10 and 30, asking for 20
  // gives the group of 30.
  return std::ranges::lower_bound(_spriteGroups, depth, {}, &AMSpriteGroup::depth);
}

auto AMSpriteManager::GetOrAddSpriteGroupByDepth(int depth) -> AMSpriteGroup& {
  auto group = GroupFrom(depth);
  if (group == _spriteGroups.end() || group->depth != depth) {
    // A new run begins right behind the one before. Between runs 0-8 and 9-17 it takes 9-17, and
    // the later run moves to 18-26.
    const int start = group == _spriteGroups.begin() ? 0 : std::prev(group)->end + 1;
    group = _spriteGroups.insert(group, {depth});
    Grow(group, start, start + DefaultGroupSize);
  } else if (group->spareIndexes.empty()) {
    Grow(group, group->start, group->end + MinSpareIndexCount);
  }
  return *group;
}

// The later groups make way first, so that each finds its new slots free.
void AMSpriteManager::Grow(Groups::iterator group, int start, int end) {
  const auto next = std::next(group);
  const int overlap = next == _spriteGroups.end() ? 0 : end + 1 - next->start;
  if (overlap > 0) Grow(next, next->start + overlap, next->end + overlap);
  // The slots must exist before sprites are swapped into them.
  EnsureCapacity(end + 1);
  SetIndexRange(*group, start, end);
}

void AMSpriteManager::SetIndexRange(AMSpriteGroup& group, int start, int end) {
  const int oldStart = std::exchange(group.start, start), oldEnd = std::exchange(group.end, end);
  for (int index = std::max(start, oldEnd + 1); index <= end; ++index) group.spareIndexes.push_back(index);
  std::vector<int> held;
  for (int index = oldStart; index <= oldEnd && index < start; ++index) {
    // What is not spare is in use. All lost slots leave the spare list before the first swap, or a
    // sprite could be moved into a slot that the run gives up.
    if (std::erase(group.spareIndexes, index) == 0) held.push_back(index);
  }
  for (const int index : held) _atlasMesh.SwapSprite(index, group.PopSpareIndex());
}

void AMSpriteManager::EnsureCapacity(int capacity) {
  // Starting from at least 1 lets the doubling get anywhere: 16 slots become 32 when 27 are
  // needed.
  int slots = std::max(_atlasMesh.MaxSprites(), 1);
  while (slots < capacity) slots *= SpriteCapacityGrowthFactor;
  if (slots != _atlasMesh.MaxSprites()) _atlasMesh.SetMaxSprites(slots);
}
