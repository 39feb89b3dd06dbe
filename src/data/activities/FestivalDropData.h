#pragma once
#include "data/LoginData.h"
#include "tables/ItemStrings.h"

namespace msg {
struct SCPushAdditionalDropActivity;
struct SCPushFestivalDropActivity;
}

// What can have more drops during a festival.
enum class FestivalDropType {
  DEFAULT = 0,
  SOLOSWEEP = 10037001,
  SAILLOG,
  SECRET_RAID,
  BREAK_RAID,
  EXP_RAID,
  COIN_RAID,
  BLOODY_FIGHT,
  MAZE,
  MSEA,
  EXPEDITION,
  PERSONAL_TASK,
  TEAM_TASK,
  UNION_TASK,
  BOUNTY,
  BOUNTY_BOSS,
  WORLD_BOSS,
  GATHER,
  KILL_MONSTER,
  TRAIN_RAID
};

// The items that festivals add to the rewards of a mode. Each announcement replaces the one before.
class FestivalDropData : public LoginData {
 public:
  using Drops = std::map<FestivalDropType, ItemList>;
  bool state = false, addState = false;
  Drops dropData, addictionalDropData;

  void Listen() override;
  void Reset() override { ClearData(); }
  void ClearData();

  void SetDropData(const msg::SCPushFestivalDropActivity& push);
  void SetAdditionalDropData(const msg::SCPushAdditionalDropActivity& push);
  static FestivalDropType GetFestivalDropType(int type);

  ItemList GetDropItem(FestivalDropType type) const;  // the festival's own first
  bool JudgmentExist(FestivalDropType type) const;
};
