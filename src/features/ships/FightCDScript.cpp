#include "features/ships/FightCDScript.h"

#include "assets/AssetManager.h"

static Class<FightCDScript> fightCDScriptEntry{"FightCDScript"};

void FightCDScript::ResetFightTipCD(Callback<void()> whenOver, int cdTimes) {
  NOT_BUILT("the count-down's way onto the screen and off it");
  counting.Stop();
  counting = Run(StartCD(cdTimes / 1000, std::move(whenOver)));
}

Routine FightCDScript::StartCD(int cdTime, Callback<void()> cdOver) {
  for (;; --cdTime) {
    timeText = fmt::format("{}S", cdTime);
    if (cdTime < 1) break;
    co_await Seconds(1);
  }
  cdOver();
}

void FightCDScript::OnDestroy() {
  if (!assetPath.empty()) AssetManager::Instance().UnloadAsset(assetPath);
}
