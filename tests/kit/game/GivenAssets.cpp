#include "kit/game/GivenAssets.h"

#include "assets/AssetManager.h"
#include "assets/InstalledFiles.h"
#include "engine/nodes/Engine.h"
#include "framework/config/GameConfig.h"

void GivenAssets() {
  InstalledFiles::CopyFromPackage();  // as if this were not the first start, which clears everything
  GameConfig::Instance().SetPreAppVersion(GameConfig::Instance().AppVersion());
  bool isOver = false;
  AssetManager::Instance().Init([&] { isOver = true; });
  while (!isOver) TheEngine().Frame(0);
}
