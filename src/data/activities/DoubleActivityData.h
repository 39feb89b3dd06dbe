#pragma once
#include "data/LoginData.h"

namespace msg {
struct SCPushDoubleActivity;
}

// What can pay double during a festival.
enum class DoubleActivityType {
  DEFAULT = 0,
  SOLOSWEEP = 10022001,
  SAILLOG = 10022002,
  ARENA = 10022003,
  SECRET_RAID = 10022004,
  BREAK_RAID = 10022005,
  BLOODYFIGHT = 10022006,
  MAZE = 10022007,
  MSEA = 10022008,
  BOUNTYBOSS = 10022009,
  WORLDBOSS = 10022010,
  WILD_GATHER = 10022012,
  WILD_KILL = 10022013,
  EXPEDITIONE = 10022014,
  TRAIN_RAID = 10022015,
  COIN_RAID = 10022016,
  EXP_RAID = 10022017,
  UNION_SEAFIGHT = 10022018,
  UNION_DONATE = 10022019,
  COMPOSE_MEDICINE = 10022020,
  DECOMPOSE_MEDICINE = 10022021,
  COMPOSE_SHIP = 10022022,
  DECOMPOSE_SHIP = 10022023,
  CARNIVA_SAILLOG = 10022024
};

class DoubleActivityData : public LoginData {
 public:
  bool state = false;
  std::vector<int> dropData;  // what pays double now

  void Listen() override;
  void Reset() override { ClearData(); }
  void ClearData();

  void SetDropData(const msg::SCPushDoubleActivity& push);
  bool JudgmentExist(DoubleActivityType type) const;
};
