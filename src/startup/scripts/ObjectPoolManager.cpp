#include "startup/scripts/ObjectPoolManager.h"

#include "base/Clock.h"

namespace HotFixPage {
void ObjectPoolManager::OnStart() { lastCheck = TheClock().unscaledTime; }

void ObjectPoolManager::OnLateFrame() {
  if (TheClock().unscaledTime - lastCheck < CHECKCD) return;
  lastCheck = TheClock().unscaledTime;
  for (const auto& pool : std::vector(pools)) {
    if (pool) pool->CheckShrink();
  }
}

void ObjectPoolManager::ReleaseAllPool() {
  for (const auto& pool : std::exchange(pools, {})) {
    if (pool) pool->DestroyPool();
  }
}
}
