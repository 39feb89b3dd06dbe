#pragma once
#include <memory>
#include <vector>

#include "base/Handle.h"
#include "protocol/Enumerations.h"

namespace msg {
struct USFClientBuffInfo;
}

struct UnionFightFortress : Object {
  int uid = 0, dictId = 0;
  msg::USFCampType camp{};
  msg::USFFortressType fortressType{};
  bool IsPromotioning = false;
  int promotionId = 0, opt_promotion_unit_uid = 0;
  int64_t promotionEndTime = 0;  // of the server, in milliseconds
};

// A ship.
struct UnionFightPlayer : Object {
  int uid = 0;
  int64_t playerId = 0;
  msg::USFCampType camp{};
  int hp = 100;  // per cent
  int currKillCount = 0, diveNumber = 0;
  Handle<UnionFightFortress> garrison, goal;  // where it lies, or else where it sails
  std::vector<std::shared_ptr<msg::USFClientBuffInfo>> buffs;
};

struct PointInfoUIParam {
  Handle<UnionFightFortress> Fortress;
};
