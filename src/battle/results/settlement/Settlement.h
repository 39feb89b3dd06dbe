#pragma once
#include <optional>

#include "data/progress/RaidStarContion.h"

class IBattleTypeResolve;
namespace msg {
struct RaidSettleInfo;
}

// What the many result messages of the modes have in common.
struct Settlement {
  msg::Ref<msg::RaidSettleInfo> commonData{};  // none where the message is missing
  std::optional<RaidStarContion> starContion{};

  static Settlement Of(const IBattleTypeResolve& resolve);  // also tells those who wait for a mode's settlement
};
