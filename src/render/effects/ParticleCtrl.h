#pragma once
#include "render/effects/NormalParticleCell.h"

// The effects that play on one model or in one view, and a few idle cells of each for the next time.
class ParticleCtrl {
 public:
  static constexpr size_t POOL_MAX_PER_ID = 4;

  explicit ParticleCtrl(Node& mount) : mountTransform(mount) {}

  // On the mount itself where it has no such bone. None for an unknown effect.
  template <class T = NormalParticleCell>
  T* PlayParticle(int particleId, std::string_view boneName = {}, Vec3 offset = {}, Vec3 euler = {},
                  int layer = layers::SceneParticle, std::string_view args = {}) {
    T* cell = mountTransform ? SpawnParticleObj<T>(particleId, layer, args) : nullptr;
    if (cell) Place(*cell, boneName, offset, euler);
    return cell;
  }
  // A cell that is neither placed nor in play yet: `Track` it when it is.
  template <class T = NormalParticleCell>
  T* SpawnParticleObj(int particleId, int layer, std::string_view args = {}) {
    return static_cast<T*>(Spawn(ClassInfo::Of<T>(), particleId, layer, args));
  }
  void Track(ParticleObj& cell);

  void UnSpawnParticleObj(ParticleObj* obj);  // nothing for one that is not in play here
  void UnSpawnParticleObjInternal(ParticleObj* obj);
  void Tick(float deltaTime = 0);  // takes back those that have ended
  void Clear();
  int DestroyPool();  // answers how many idle cells went
  int TrimPool() { return DestroyPool(); }

  void ForceParticleLayer(int layer);
  void ResetParticleLayer();
  void RePlayAllParticle();

  const Handle<Node> mountTransform;
  std::vector<Handle<ParticleObj>> particleCache;  // those in play

 private:
  ParticleObj* Spawn(ClassInfo& kind, int particleId, int layer, std::string_view args);
  ParticleObj* TakeIdle(const ClassInfo& kind, int particleId);
  void Place(ParticleObj& cell, std::string_view boneName, Vec3 offset, Vec3 euler);
  static void Discard(ParticleObj& cell);

  std::unordered_map<int, std::vector<Handle<ParticleObj>>> pool;
  int forceLayer = -1;
};
