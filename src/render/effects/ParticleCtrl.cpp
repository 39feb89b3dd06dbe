/*
 * Hands out particle cells, keeping those in play in one list and the idle ones in a pool by
 * effect id. A play goes from Spawn, which prefers an idle cell, through Place to Track. Tick
 * later finds the cell no longer valid and passes it to UnSpawnParticleObjInternal, which pools or
 * destroys it.
 */
#include "render/effects/ParticleCtrl.h"

#include "common/Nodes.h"

ParticleObj* ParticleCtrl::Spawn(ClassInfo& kind, int particleId, int layer, std::string_view args) {
  if (ParticleObj* idle = TakeIdle(kind, particleId)) {
    idle->isPooled = false;
    idle->node.SetActive(true);
    idle->ReuseFromPool(layer, args);
    return idle;
  }
  auto& cell = static_cast<ParticleObj&>(MakeNode(fmt::format("particle_{}", particleId)).Add(kind));
  if (cell.Init(particleId, args, layer)) return &cell;
  DestroyNow(&cell.node);
  return nullptr;
}

ParticleObj* ParticleCtrl::TakeIdle(const ClassInfo& kind, int particleId) {
  for (auto& idle = pool[particleId]; !idle.empty();) {
    // Cells of another class under the same id are discarded on the way, as the caller casts the
    // result to the class it asked for.
    ParticleObj* cell = idle.back();
    idle.pop_back();
    if (cell && &cell->Class() == &kind) return cell;
    if (cell) Discard(*cell);
  }
  return nullptr;
}

void ParticleCtrl::Place(ParticleObj& cell, std::string_view boneName, Vec3 offset, Vec3 euler) {
  Node* bone = boneName.empty() ? nullptr : CommonMethod::GetSubTransformByName(*mountTransform, boneName);
  // A reused cell still hangs on the mount, so the search can reach into it; parenting it to its
  // own part would close a loop.
  if (!bone || bone->IsBelow(cell.node)) bone = mountTransform;  // the effect may have a part of that name itself
  cell.node.SetParent(bone, Keep::Local);
  cell.node.SetLocalPosition(offset);
  cell.node.SetLocalEuler(euler);
  cell.node.SetLocalScale(Vec3::one);
  Track(cell);
}

void ParticleCtrl::Track(ParticleObj& cell) {
  cell.Valid();
  particleCache.emplace_back(cell);
  if (forceLayer > 0) cell.OnForceLayerChange(forceLayer);
}

void ParticleCtrl::UnSpawnParticleObj(ParticleObj* obj) {
  if (obj && std::erase(particleCache, obj)) UnSpawnParticleObjInternal(obj);
}

void ParticleCtrl::UnSpawnParticleObjInternal(ParticleObj* obj) {
  if (!obj) return;
  // Read first, since OnRecycle may set the id to 0.
  const int id = obj->ParticleId();
  // Must be set before OnRecycle, which acts on it and may clear it. With four idle cells of this
  // id already there, a fifth is destroyed.
  obj->isPooled = mountTransform && obj->SupportsPooling() && id > 0 && pool[id].size() < POOL_MAX_PER_ID;
  obj->OnRecycle();
  if (!obj->isPooled) return Destroy(&obj->node);
  obj->node.SetActive(false);
  obj->node.SetParent(mountTransform, Keep::Local);
  pool[id].emplace_back(obj);
}

void ParticleCtrl::Tick(float) {
  // The index moves on only past a kept cell, because erasing brings the next one into the same
  // place.
  for (size_t i = 0; i < particleCache.size();) {
    ParticleObj* cell = particleCache[i];
    if (cell && cell->IsValid()) {
      ++i;
    } else {
      particleCache.erase(particleCache.begin() + i);
      UnSpawnParticleObjInternal(cell);
    }
  }
}

void ParticleCtrl::Discard(ParticleObj& cell) {
  cell.isPooled = false;
  cell.OnRecycle();
  Destroy(&cell.node);
}

void ParticleCtrl::Clear() {
  for (const auto& cell : std::exchange(particleCache, {})) {
    if (cell) Discard(*cell);
  }
  DestroyPool();
}

int ParticleCtrl::DestroyPool() {
  int count = 0;
  for (const auto& [id, idle] : std::exchange(pool, {})) {
    for (const auto& cell : idle) {
      if (!cell) continue;
      Discard(*cell);
      ++count;
    }
  }
  return count;
}

void ParticleCtrl::ForceParticleLayer(int layer) {
  forceLayer = layer;
  for (const auto& cell : particleCache) {
    if (cell) cell->OnForceLayerChange(layer);
  }
}

void ParticleCtrl::ResetParticleLayer() {
  forceLayer = -1;
  for (const auto& cell : particleCache) {
    if (cell) cell->OnForceLayerReset();
  }
}

void ParticleCtrl::RePlayAllParticle() {
  for (const auto& cell : particleCache) {
    if (!cell) continue;
    cell->node.SetActive(false);
    cell->node.SetActive(true);
  }
}
