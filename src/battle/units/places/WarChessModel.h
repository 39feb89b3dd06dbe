#pragma once
#include "base/Handle.h"
#include "battle/BattleDisplay.h"

class BattleHero;
namespace msg {
struct SCWarChessOperateChess;
}

// The move of war chess that is being played. One against one, it becomes a duel in the nearest arena.
class WarChessModel {
 public:
  enum class WCBattleType { Normal, SinglePK };
  struct WarChessSinglePkData {
    Vec3 singlePKLeftPos, singlePKRightPos;
    std::vector<Handle<BattleHero>> singlePKHeros;
    Vec3 cam2targetSpace;  // from the left one
    Vec3 PosOf(FightCampEnum camp) const { return camp == FightCampEnum::Left ? singlePKLeftPos : singlePKRightPos; }
  };

  void SetData(const msg::SCWarChessOperateChess& move, int mapId, Vec3 targetPos);
  static bool IsNeedSwitchSinglePK(const msg::SCWarChessOperateChess& move);
  static bool IsSingleSkill(int skillId);

  bool IsSinglePK() const { return battleType == WCBattleType::SinglePK; }
  bool IsSinglePKHero(const BattleHero* hero) const;
  BattleHero* GetSinglePkHeroByCamp(FightCampEnum camp) const;

  int skillId = -1;
  WCBattleType battleType = WCBattleType::Normal;
  WarChessSinglePkData warChessSinglePkData;
  Vec3 skillTargetPos;

 private:
  bool SetSinglePKPos(int mapId);  // false on a map without arenas
};
