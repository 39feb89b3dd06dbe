/*
 * Lists past fights and starts the replay of a chosen one. DoOpen keeps the fight type from the
 * page's parameter and gives each row a callback; a press comes back with the fight's id, Watch
 * asks for confirmation, and the kept type decides who sends the request.
 */
#include "features/pvp/records/CombatLogPage.h"

#include "data/player/PlayerData.h"
#include "features/pvp/LadderManager.h"
#include "features/pvp/records/FightRecordCell.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "local_servers/state/Things.h"
#include "protocol/arena.h"

static PageClass<CombatLogPage> combatLogPageEntry{"CombatLogPage", PopUp};

static bool HasRecords(FightType type) {
  using enum FightType;
  return type == Challenge || type == FieldPvP || type == LadderArena || type == UnionSeaFight;
}

void CombatLogPage::DoOpen() {
  QXPage::DoOpen();
  auto param = Param<CombatLogPageParam>();
  _curFightType = param.type;
  // Other fight types still open the page, but with an empty list.
  if (!HasRecords(_curFightType)) param.list.clear();
  // The records are expected oldest first, as in Sample, whose hours run from -8 to -3; reversed,
  // the one at -3 stands on top.
  gridTran.Show(param.list | std::views::reverse, [this](FightRecordCell& row, const auto& record) {
    row.SetData(*record, {this, &CombatLogPage::GetFightReplayInfo}, _curFightType);
  });
}

Routine CombatLogPage::Watch(int64_t fightId) {
  const auto isSure = Confirm(
      {.title = T("Tip"), .content = T("arena_LookBattle"), .destorySame = true, .boxType = BoxType::TwoButtom});
  if (!co_await isSure) co_return;
  if (_curFightType == FightType::UnionSeaFight) {
    UnionFightBattleCtrl::Instance().SendFightReplayForUnionSeaFight(fightId, true);
  } else {
    LadderManager::SendFightReplay(fightId);
  }
}

CombatLogPageParam CombatLogPage::Sample() {
  CombatLogPageParam log{.type = FightType::Challenge};
  for (int i = 0; i < 6; ++i) {
    // Of the six fights the player loses those with i at 1 and 4 and attacks where i is odd, so
    // the rows cover a win and a loss on either side.
    const bool isWon = i % 3 != 1;
    auto own = sample::Other(9);
    own.playerId = Me().playerId, own.nickName = Me().playerName;
    const msg::ArenaFightPlayerData mine{own, isWon, 2 + i}, other{sample::Other(i * 3), !isWon, 2 + i};
    log.list.push_back(msg::PVPFightRecord{.fightId = 10 + i,
                                           .attacker = i % 2 ? mine : other,
                                           .defender = i % 2 ? other : mine,
                                           .time = sample::InHours(i - 8)});
  }
  return log;
}
