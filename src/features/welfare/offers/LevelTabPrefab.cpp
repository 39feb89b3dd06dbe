#include "features/welfare/offers/LevelTabPrefab.h"

#include "base/Find.h"
#include "data/player/PlayerData.h"
#include "data/red_points/RedPointTips.h"

using enum msg::ActivityAwardGetState;

static Class<LevelTabPrefab> levelTabPrefabEntry{"LevelTabPrefab"};

static msg::ActivityAward StepOfLevel(const msg::PlayerLevelRewardData& data) {
  const bool isReached = Me().level >= data.level;
  return {.id = data.level,
          .target = data.level,
          .awards = data.rewards,
          .state = data.isGet == 1 ? GOT
                   : isReached     ? CAN_GET
                                   : NOT_OPEN,
          .doneValue = std::min<int>(Me().level, data.level)};
}

void LevelTabPrefab::Register() {
  On(&LevelTabPrefab::refreshData);
  On(&LevelTabPrefab::refreshSignIN);
}

void LevelTabPrefab::refreshData(const msg::SCGetPlayerLevelRewardInfo& reply) {
  levels.clear();
  for (const auto& level : reply.info) levels.push_back(StepOfLevel(*level));
  ShowLevels();
  ShowRedPoint(msg::RedPointType::ACTIVITY_PLAYER_LEVEL_REWARD, false);
}

void LevelTabPrefab::refreshSignIN(const msg::SCGetPlayerLevelReward& reply) {
  if (auto* level = Find(levels, &msg::ActivityAward::id, int64_t{reply.level})) level->state = GOT;
  ShowLevels();
}

void LevelTabPrefab::ShowLevels() {
  demoItem.Show(levels, [this](ActivityAwardCell& row, const auto& level) { row.InitData(level, welfareType); });
}
