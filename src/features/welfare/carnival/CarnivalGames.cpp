#include "features/welfare/carnival/CarnivalGames.h"

#include "data/common/Texts.h"
#include "features/welfare/carnival/TableCarnivalItemBlo.h"
#include "features/welfare/shortcuts/FestivalDrop.h"
#include "ui/pictures/ShowPicture.h"

static Class<CarnivalItem> carnivalItemEntry{"CarnivalItem"};
static Class<CarnivalGames> carnivalGamesEntry{"CarnivalGames"};

namespace {
using enum msg::ActivityAwardConditionType;

struct CarnivalGame {
  int conditionType;
  FestivalDropType mode;  // where it leads
};
constexpr CarnivalGame carnivalGames[] = {
    {CARNIVA_SOLOSWEEP_REWARD_DOUBLE, FestivalDropType::SOLOSWEEP},
    {CARNIVA_SAILLOG_INTIMACY_DOUBLE, FestivalDropType::SAILLOG},
    {CARNIVA_CARNIVA_SAILLOG_ITEM_DOUBLE, FestivalDropType::SAILLOG},
    {CARNIVA_SECRET_RAID_REWARD_DOUBLE, FestivalDropType::SECRET_RAID},
    {CARNIVA_BREAK_RAID_REWARD_DOUBLE, FestivalDropType::BREAK_RAID},
    {CARNIVA_TRAIN_RAID_REWARD_DOUBLE, FestivalDropType::TRAIN_RAID},
    {CARNIVA_COIN_RAID_REWARD_DOUBLE, FestivalDropType::COIN_RAID},
    {CARNIVA_EXP_RAID_REWARD_DOUBLE, FestivalDropType::EXP_RAID},
    {CARNIVA_BLOODYFIGHT_REWARD_DOUBLE, FestivalDropType::BLOODY_FIGHT},
    {CARNIVA_MAZE_REWARD_DOUBLE, FestivalDropType::MAZE},
    {CARNIVA_MSEA_REWARD_DOUBLE, FestivalDropType::MSEA},
    {CARNIVA_BOUNTY_BOSS_REWARD_DOUBLE, FestivalDropType::BOUNTY_BOSS},
    {CARNIVA_WORLDBOSS_REWARD_DOUBLE, FestivalDropType::WORLD_BOSS},
    {CARNIVA_EXPEDITION_REWARD_DOUBLE, FestivalDropType::EXPEDITION},
    {CARNIVA_WILD_GATHER_DOUBLE, FestivalDropType::GATHER},
    {CARNIVA_WILD_KILL_MONSTER_REWARD_DOUBLE, FestivalDropType::KILL_MONSTER},
};

void GoToCarnivalGame(int conditionType) {
  const auto* game = Find(carnivalGames, &CarnivalGame::conditionType, conditionType);
  if (game) FestivalDrop::ButtonAction::CallAction(game->mode);
}
}

void CarnivalItem::InitData(const msg::ActivityAward* stage, int conditionType, Callback<void(int)> action) {
  if (!stage) return Log::Error("ActivityDailyDetail is Null");
  descript = stage->description;
  actType = conditionType;
  goAction = std::move(action);
  goBtn.SetActive(bool(goAction));
  if (const auto* row = TableCarnivalItemBlo::GetCarnivalItemById(conditionType)) {
    ShowPicture(*actIcon, TextureType::CARNIVALGAMES, row->actIconName);
    gameName = std::string(row->actName);
  }
  progress.SetActive(stage->receiveLimit != 0);
  remainNum = std::to_string(stage->remainReceiveCounts);
}

void CarnivalGames::Register() { content = CommonMethod::ConvertEscapeChars(T("CarnivalGamesRule")); }

void CarnivalGames::Refresh(const msg::ActivityDetail& detail) {
  demoItem.Show(detail.awards, [](CarnivalItem& row, const auto& stage) {
    const bool leadsOn = Find(carnivalGames, &CarnivalGame::conditionType, int{stage->conditionType});
    row.InitData(stage.get(), stage->conditionType,
                 leadsOn ? Callback<void(int)>(&GoToCarnivalGame) : Callback<void(int)>());
  });
}
