/*
 * Reduces a recorded room to what a result screen needs: the captain of each side, and later the
 * winner. The constructor fills in the captains; SetWinner comes afterwards and keeps them.
 */
#include "battle/results/ReplayResultData.h"

#include "protocol/battle.h"

static ReplayPlayerData PlayerDataOf(const msg::Ref<msg::FightRole>& captain) {
  if (!captain) return {};
  // The portrait comes from the captain's first hero, or is 0 without heroes.
  const int styleId = captain->heros.empty() ? 0 : captain->heros.front()->heroId;
  return {captain->pid, captain->sid, captain->nickName, captain->level, styleId};
}

ReplayResultData::ReplayResultData(const msg::Ref<msg::FightRoom>& data) {
  if (!data) return;
  leftData = PlayerDataOf(GetCaptianRole(*data, FightCampEnum::Left));
  rightData = PlayerDataOf(GetCaptianRole(*data, FightCampEnum::Right));
}

msg::Ref<msg::FightRole> ReplayResultData::GetCaptianRole(const msg::FightRoom& data, FightCampEnum camp) {
  for (const auto& side : camp == FightCampEnum::Left ? data.leftRole : data.rightRole) {
    for (const auto& role : side->roles) {
      // Both ids must match, as pid alone does not settle it. If no role matches, the player data
      // stays at its defaults.
      if (role->pid == side->captainPid && role->sid == side->captainSid) return role;
    }
  }
  return nullptr;
}

void ReplayResultData::SetWinner(Any& resultData, bool isLeftWin) {
  if (!resultData.Is<ReplayResultData>()) return;
  // Changes a copy and stores it back whole.
  ReplayResultData result = resultData.Get<ReplayResultData>();
  result.isLeftWin = isLeftWin;
  resultData = result;
}
