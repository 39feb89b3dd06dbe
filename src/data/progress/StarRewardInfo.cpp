#include "data/progress/StarRewardInfo.h"

#include "base/Find.h"
#include "data/player/PlayerRoleData.h"
#include "protocol/common.h"
#include "tables/TableRaidSweepStarRewards.h"

StarRewardInfo::StarRewardInfo(const TableRaidSweepStarRewards& row)
    : id(row.id),
      needStar(row.needStar),
      isHard(row.isHard == msg::EpisodeDifficulty::HARD),
      reward(First(CommonMethod::ParseItemBase(row.rewards))) {}

int StarRewardInfo::Stars() const { return Role().GetSweepStarTotalCount(isHard); }

std::string StarRewardInfo::GetNeedString() const {
  if (Stars() < needStar) return fmt::format("<color=#d85252>{}</color>/{}", Stars(), needStar);
  return fmt::format("{}/{}", Stars(), needStar);
}
