#pragma once
#include <unordered_map>
#include <vector>

class AMAtlasMesh;
class AMAtlasMeshSprite;

// Hands out the slots of a mesh so that each depth has one run of them, and the runs ascend with the depths.
class AMSpriteManager {
 public:
  static constexpr int DefaultGroupSize = 8, MinSpareIndexCount = 4, SpriteCapacityGrowthFactor = 2;

  explicit AMSpriteManager(AMAtlasMesh& atlasMesh) : _atlasMesh(atlasMesh) {}

  AMAtlasMeshSprite& GetSprite(int id, int depth);  // a known id keeps its sprite and its depth
  void RemoveSprite(int id);
  void SetSpriteDepth(int id, int depth);
  void Clear();

 private:
  struct AMSpriteGroup {
    int depth;
    int start = 0, end = -1;  // the last slot is its own too
    std::vector<int> spareIndexes{};
    int PopSpareIndex();
  };
  struct AMSpriteInfo {
    AMAtlasMeshSprite* sprite;
    int depth;
  };
  using Groups = std::vector<AMSpriteGroup>;

  Groups::iterator GroupFrom(int depth);
  AMSpriteGroup& GetOrAddSpriteGroupByDepth(int depth);  // with a spare slot
  void Grow(Groups::iterator group, int start, int end);
  void SetIndexRange(AMSpriteGroup& group, int start, int end);
  void EnsureCapacity(int capacity);

  AMAtlasMesh& _atlasMesh;
  Groups _spriteGroups;
  std::unordered_map<int, AMSpriteInfo> _spriteInfosById;
};
