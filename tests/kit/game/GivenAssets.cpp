#include "kit/game/GivenAssets.h"

#include "engine/nodes/Engine.h"
#include "framework/log_config/GameConfig.h"
#include "startup/assets/AssetManager.h"
#include "startup/assets/InstalledFiles.h"

void GivenAssets() {
  InstalledFiles::CopyFromPackage();  // as if this were not the first start, which clears everything
  GameConfig::Instance().SetPreAppVersion(GameConfig::Instance().AppVersion());
  bool isOver = false;
  AssetManager::Instance().Init([&] { isOver = true; });
  while (!isOver) TheEngine().Frame(0);
}
