/*
 * Fills one row of a fight log and hands on its fight id when the replay button is pressed.
 * SetData has to run first, as it stores the callback, the id and the need for a scene check that
 * FightReplay works with.
 */
#include "features/pvp/records/FightRecordCell.h"

#include "common/SceneChecks.h"
#include "data/player/PlayerData.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/arena.h"
#include "protocol/integral_arena.h"
#include "tables/TableTextBlo.h"
#include "ui/boxes/Confirm.h"

static Class<FightRecordCell> fightRecordCellEntry{"FightRecordCell"};

// A side that is missing or has no player information counts as not own.
static bool IsOwn(const msg::Ref<msg::ArenaFightPlayerData>& side) {
  return side && side->information && side->information->playerId == Me().playerId;
}

void FightRecordCell::SetData(const msg::PVPFightRecord& data, Callback<void(int64_t)> replay, FightType fightType) {
  callback = std::move(replay);
  fightId = data.fightId;
  needsSafety = fightType != FightType::UnionSeaFight;
  const bool tellsWhoBegan = fightType == FightType::Challenge || fightType == FightType::FieldPvP;
  // Only the attacker is compared with the player. If neither side is the player's, the row is
  // laid out as for a defender, with data.defender on the left.
  const bool isAttacker = IsOwn(data.attacker);
  attack.SetActive(tellsWhoBegan && isAttacker);
  define.SetActive(tellsWhoBegan && !isAttacker);
  const auto fill = [=](ArenaPlayerCell& cell, const msg::Ref<msg::ArenaFightPlayerData>& side) {
    cell.node.SetActive(side != nullptr);
    if (!side) return;
    if (fightType == FightType::FieldPvP) {
      cell.SetResult(*side, fightType);
    } else {
      cell.SetFightReplay(*side, fightType != FightType::Challenge);
    }
  };
  fill(*leftInfo, isAttacker ? data.attacker : data.defender);
  fill(*rightInfo, isAttacker ? data.defender : data.attacker);
  const Date time = ServerTimerTool::Java2CSTimeLocale(data.time);
  timeText = T("DayTime", time.Month(), time.Day(), time.Hour(), time.Minute());
}

void FightRecordCell::FightReplay() {
  // Union sea fights skip this scene check, since SetData clears needsSafety for them.
  if (needsSafety && CommonMethod::SceneTypeExistSafe_Unsafe()) return Tip(T("FieldFreedAreaTips"));
  // An id of 0, the value before SetData, starts nothing.
  if (fightId > 0) callback(fightId);
}
