/*
 * Draws one battle record as two sides and a time. The cell looks up both ships in the unit
 * manager, settles colour and winner from the own side, and gives each side its record and, if
 * there is one, its ship. Percentages come from the record; names, levels and pictures need the
 * ship.
 */
#include "features/union_fight/pages/records/UFCombatLogPageCell.h"

#include "data/common/ChatMarkup.h"
#include "features/union_fight/UnionFightBattleCtrl.h"
#include "framework/time/ServerTimerTool.h"
#include "protocol/player.h"
#include "queries/TableShipBlo.h"
#include "tables/TableTextBlo.h"

static Class<UFCombatLogSide> ufCombatLogSideEntry{"UFCombatLogSide"};
static Class<UFCombatLogPageCell> ufCombatLogPageCellEntry{"UFCombatLogPageCell"};

// Of somebody who has left the fight only the record is known.
void UFCombatLogSide::Show(const msg::USFFightRecordPerson& person, const UnionFightPlayer* ship, bool isWinner,
                           bool isBlue) {
  const auto info = ship ? ship->displayInfo : nullptr;
  level = info ? T("Template_Level", info->level) : "";
  playerName = info ? T("UfCombatPagePlayerName", ChatMarkup::OfName(info->nickName), info->serverId) : "";
  haemalStrand = T("UfCombatPagePercent", person.percent);
  // The cast comes before the division, or whole numbers would cut 45 percent to 0 instead of
  // 0.45.
  haemal = static_cast<float>(person.percent) / 100;
  win.SetActive(isWinner);
  lose.SetActive(!isWinner);
  border = isBlue ? "UI_gonghui_war_blueship" : "UI_gonghui_war_redship";
  const auto* row = ship ? TableShipBlo::GetTableShip(ship->shipId) : nullptr;
  if (row) icon = row->shipIcon;
}

void UFCombatLogPageCell::SetData(const msg::USFFightRecordPerson& own, const msg::USFFightRecordPerson& other,
                                  int64_t time) {
  const auto& fight = UnionFightBattleCtrl::Instance();
  const auto shipOf = [&](const msg::USFFightRecordPerson& person) {
    return fight.unitManager ? fight.unitManager->GetUFPlayer(person.playerId) : nullptr;
  };
  const auto* ownShip = shipOf(own);
  // If the own ship is no longer found, the camp of the fight decides. Any camp but red counts as
  // blue, and the other side gets the opposite colour.
  const bool isBlue = (ownShip ? ownShip->camp : fight.SelfCamp) != msg::USFCampType::USF_CAMP_RED;
  // Both results come from own.isWin, so exactly one side is shown as the winner.
  left->Show(own, ownShip, own.isWin, isBlue);
  right->Show(other, shipOf(other), !own.isWin, !isBlue);
  const Date date = ServerTimerTool::Java2CSTimeLocale(time);
  timeText = T("ufcombattime", date.Month(), date.Day(), date.Hour(), date.Minute());
}
