#include "kit/game/GivenAssets.h"

#include "engine/nodes/Engine.h"
#include "startup/assets/AssetManager.h"

void GivenAssets() {
  bool isOver = false;
  AssetManager::Instance().Init([&] { isOver = true; });
  while (!isOver) TheEngine().Frame(0);
}
