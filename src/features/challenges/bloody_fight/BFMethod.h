#pragma once
#include "base/Format.h"

class Node;

// Small things that the bloody fight's pages share.
namespace BFMethod {
bool CanEnterGame();  // else the player is told why no fight can begin now

// Its pictures and effects.
inline std::string GetRaidBgName(int raidId) { return fmt::format("UI_xuezhan_fubenpeitu_{}", raidId); }
inline std::string GetTollgateBgName(int raidId, bool first) {
  return fmt::format("UI_xuezhan_guanka_{}{}", raidId, first ? "_01" : "_02");
}
inline std::string GetTollgateInfoTitleBgName(int raidId, bool first) {
  return fmt::format("UI_xuezhan_xuanchuan_{}{}", raidId, first ? "_a" : "_b");
}
inline std::string GetTollgatePannelBgName(int raidId) { return fmt::format("xuezhan_bg_{}", raidId); }
int GetAllFinishEffectId(int raidId);  // that celebrates a beaten raid; 0: the raid has a file of its own
inline std::string GetAllFinishEffectRes(int raidId) {
  return fmt::format("Particles/02_UI/zhujiemian/UI_gongxitongguan_{}", raidId);
}
inline constexpr const char* GetCanSweepEffRes = "Particles/02_UI/zhujiemian/UI_gongxi_kaiqisuzhan";

void Shake(Node& part);
}

// Seconds of what is shown after a fight.
namespace BFEffectTimeControl {
inline constexpr float ShakeAfterClear = 0.25f, AllClear = 0.4f, FinnalClear = 0.8f, PlayMask = 0.5f;
inline constexpr float ShakeAfterStar = 0.2f, StarAfterStar = 0.2f, AutoSelect = 0.4f;
}
